#pragma once

#include "platform/Sprite.h"
#include "puzzle/rules/GameCycle.h"
#include "puzzle/view/GamePartsFactory.h"
#include "puzzle/view/PuzzleView.h"
#include "session/GameFooter.h"
#include "session/GameHeader.h"
#include "session/GameMessageWindow.h"
#include "session/RetryMessageWindow.h"
#include "session/TutorialWindow.h"
#include "session/cutins/GameCutin.h"

// Everything that one play has on the screen, and its rules. Made for each play and gone with it: nothing in it outlives
// its release.
class PlayScreen : public Owner {
public:
    explicit PlayScreen(Sprite& container);
    ~PlayScreen() override { end(); }

    void attachLayers();
    GameCycle& cycle() { return *_cycle; }

protected:
    void onRelease() override { end(); }

private:
    void end();

    Sprite& _container;
    GamePartsFactory _partsFactory;
    Owned<Sprite> _bgBase;
    Owned<PuzzleView> _puzzle;
    Owned<GameCycle> _cycle;
    Owned<GameMessageWindow> _messageWindow;
    Owned<RetryMessageWindow> _retryMessageWindow;
    Owned<TutorialWindow> _tutorialWindow;
    Owned<GameCutin> _cutin;
    Owned<GameFooter> _footer;
    Owned<GameHeader> _header;
};
