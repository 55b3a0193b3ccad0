/*
 * Puts the shared pointers back to null or to their silent versions, so that calls made after a
 * play still find a target.
 */
#include "puzzle/model/GameGlobal.h"

void GameGlobal::clear() {
    partsFactory = nullptr;
    puzzle = nullptr;
    bgTexture = tiledTexture = nullptr;
    container = &_nowhere;
    bgBase = &_noLayer;
    header = &_silentHeader;
    footer = &_silentFooter;
    messageWindow = &_silentMessageWindow;
    cutInEffect = &_silentCutin;
    tutorialWindow = &_silentTutorialWindow;
    retryMessageWindow = &_silentRetryMessageWindow;
}
