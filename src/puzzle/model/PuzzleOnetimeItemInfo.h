#pragma once

#include <string>

#include "data/OnetimeItemId.h"

// The item from the scratch card that helps in the running play.
class PuzzleOnetimeItemInfo {
public:
    PuzzleOnetimeItemInfo() = delete;

    static int getAdditionalTurn(int id);
    static int getAdditionalSecond(int id) { return 2 * getAdditionalTurn(id); }
    static double scoreRatio();
    static bool existItem() { return itemId != OnetimeItemId::NONE; }
    static bool existEvolveDrop() { return itemId == OnetimeItemId::DROP_1 || itemId == OnetimeItemId::DROP_2; }
    static unsigned evolvePieceMode();  // the code of a refilled coin, by the play's generator

    static inline int itemId = OnetimeItemId::NONE;
    static inline bool awaitsTurns = false;  // its turns or seconds are still to be added
    static inline std::string itemName;      // as the card called it; empty in a resumed play
};
