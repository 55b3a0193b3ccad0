#include "puzzle/model/GameGlobal.h"

// The effect layers stay: they serve every play.
void GameGlobal::clear() {
    partsFactory = nullptr;
    puzzle = nullptr;
    bgTexture = tiledTexture = nullptr;
    container = bgBase = &_nowhere;
    header = &_silentHeader;
    footer = &_silentFooter;
    messageWindow = &_silentMessageWindow;
    cutInEffect = &_silentCutin;
    tutorialWindow = &_silentTutorialWindow;
    retryMessageWindow = &_silentRetryMessageWindow;
}
