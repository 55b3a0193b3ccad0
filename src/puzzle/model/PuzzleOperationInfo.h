#pragma once

#include <vector>

// The move that the rules are working on.
class PuzzleOperationInfo {
public:
    PuzzleOperationInfo() = delete;

    struct Cell {
        int xId, yId;
        unsigned mark = 0;  // 1 for a cell that an exploding dynamite hits
        bool operator==(const Cell&) const = default;
    };
    using Cells = std::vector<Cell>;

    enum KeyIconState : unsigned { KEY_ICON_NONE, KEY_ICON_EXIST, KEY_ICON_FIRE };

    static void readyGame();

    static inline bool result = false;                     // the last trace was accepted
    static inline Cells xySet;                             // the traced chain, or the cells of the current step
    static inline Cells xyRollSet, xyLockSet, xyGlassSet;  // whose tile, stone or mirror, and glass take a hit
    static inline int colorId = 0;
    static inline unsigned personNum = 0;  // colors still to be wiped
    static inline bool existFirePiece = false, existFirePerson = false, existFireDynamite = false;
    static inline KeyIconState keyIconState = KEY_ICON_NONE;
    static inline bool lockShutter = false;  // there are closed shutters
    static inline bool allErase = false;     // nothing was left to erase
    static inline double dropWaitTime = 0;   // seconds
    static inline double evolvePieceWaitTime = 0;
};
