#pragma once

#include "platform/flow/Command.h"
#include "platform/motion/Tween.h"
#include "puzzle/rules/cycle/PuzzleMethod.h"
#include "puzzle/view/pieces/IGameResource.h"

// Lets the player trace one prescribed chain, until it is right: a finger shows the way and all other cells are dimmed.
class TutorialExactTrailTask : public Command {
public:
    TutorialExactTrailTask(PuzzleMethod& method, int level, int messageIndex, bool isShow, bool isHide);

protected:
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

private:
    void startTrail();
    void onEndTrail();
    void dimOtherCells(bool isDim) const;
    void startFinger();
    void hideFinger();

    PuzzleMethod& _method;
    int _level, _messageIndex;
    bool _isShow, _isHide;
    PuzzleOperationInfo::Cells _path;
    IGameResource* _finger = nullptr;  // while it shows
    TweenPtr _fingerLoop;
};
