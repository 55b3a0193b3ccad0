#pragma once

#include "platform/drawing/Sprite.h"
#include "platform/drawing/Texture.h"
#include "puzzle/model/TimerLogic.h"
#include "puzzle/model/TurnLogic.h"
#include "puzzle/screen/IGameCutin.h"
#include "puzzle/screen/IGameFooter.h"
#include "puzzle/screen/IGameHeader.h"
#include "puzzle/screen/IGameMessageWindow.h"
#include "puzzle/screen/IRetryMessageWindow.h"
#include "puzzle/screen/ITutorialWindow.h"

class GamePartsFactory;
class PuzzleView;

// How the parts of the running play find each other. What is only seen or heard starts as its silent version, so nobody
// tests for null; the game facade puts the real ones in their place.
class GameGlobal {
public:
    GameGlobal() = delete;

    // Null outside a play.
    static inline GamePartsFactory* partsFactory = nullptr;
    static inline PuzzleView* puzzle = nullptr;

    // Both count in every play; the kind of stage decides which of them limits it.
    static inline TurnLogic turnLogic;
    static inline TimerLogic timer;

    static inline TexturePtr bgTexture;     // the background picture; null for the plain one
    static inline TexturePtr tiledTexture;  // a skin's pattern behind the play; may be null

private:
    static inline Sprite _nowhere, _noLayer;  // apart, since the layers are put into the container
    static inline IGameHeader _silentHeader;
    static inline IGameFooter _silentFooter;
    static inline IGameMessageWindow _silentMessageWindow;
    static inline IGameCutin _silentCutin;
    static inline ITutorialWindow _silentTutorialWindow;
    static inline IRetryMessageWindow _silentRetryMessageWindow;

public:
    static inline Sprite* container = &_nowhere;   // the whole game screen, which a blast shakes
    static inline Sprite* bgBase = &_noLayer;      // header and footer, under which pieces come and go
    static inline Sprite* effectBase = &_noLayer;  // these three share the place and scale of the field
    static inline Sprite* effectBaseTop = &_noLayer;
    static inline Sprite* effectBase2 = &_noLayer;  // adds its light
    static inline Sprite* effectBase3 = &_noLayer;  // adds its light, over the whole screen

    static inline IGameHeader* header = &_silentHeader;
    static inline IGameFooter* footer = &_silentFooter;
    static inline IGameMessageWindow* messageWindow = &_silentMessageWindow;
    static inline IGameCutin* cutInEffect = &_silentCutin;
    static inline ITutorialWindow* tutorialWindow = &_silentTutorialWindow;
    static inline IRetryMessageWindow* retryMessageWindow = &_silentRetryMessageWindow;

    static void clear();  // back to what stands outside a play, but for the effect layers, which serve every play
};
