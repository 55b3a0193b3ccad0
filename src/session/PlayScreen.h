#pragma once

#include "platform/drawing/Sprite.h"
#include "puzzle/rules/cycle/GameCycle.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/GamePartsFactory.h"
#include "session/cutins/GameCutin.h"
#include "session/hud/GameFooter.h"
#include "session/hud/GameHeader.h"
#include "session/messages/GameMessageWindow.h"
#include "session/messages/RetryMessageWindow.h"
#include "session/messages/TutorialWindow.h"

// Everything that one play has on the screen, and its rules. Made for each play and gone with it: nothing in it
// outlives its release.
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
