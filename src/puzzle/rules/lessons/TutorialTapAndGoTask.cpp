/*
 * The constructor queues the steps in playing order, with showing and hiding the window left out
 * unless asked for; the text step copies its values, since it outlives the parameters.
 */
#include "puzzle/rules/lessons/TutorialTapAndGoTask.h"

#include "puzzle/model/GameGlobal.h"
#include "puzzle/rules/cycle/WaitTouchEndCommand.h"

TutorialTapAndGoTask::TutorialTapAndGoTask(Owner& owner, int level, int messageIndex, bool isShow, bool isHide)
    : SerialList(owner) {
    add({[=] { GameGlobal::tutorialWindow->changeText(level, messageIndex, !isShow); }});
    if (isShow) add({[] { GameGlobal::tutorialWindow->show(); }, 0.3});
    add({std::make_shared<WaitTouchEndCommand>()});
    if (isHide) add({[] { GameGlobal::tutorialWindow->hide(); }, 0.4});
}
