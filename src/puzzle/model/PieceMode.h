#pragma once

// The numbers for what stands in, over and under a cell, as stages, saves and rules write them. Where a kind has a
// range, its name is the first number; PieceModeUtil tells the ranges apart.
struct PieceMode {
    // What the rules put in place of a piece's own code.
    static constexpr unsigned SPACE_MODE = 0;       // nothing: no piece, no cover, a plain floor
    static constexpr unsigned VANISHING_MODE = 50;  // erased in this step
    static constexpr unsigned VACANT_MODE = 999;    // a hole
    static constexpr unsigned RESTING_BILL = 201, RESTING_DOUBLE_BILL = 301, RESTING_PERSON = 401;

    // Pieces. Those that fire have the bare number while they do.
    static constexpr unsigned NORMAL_MODE = 100;           // a coin, + its color
    static constexpr unsigned EVOLVING_MODE = 200;         // a bill, + 10 × its direction + its color
    static constexpr unsigned EVOLVING_MODE2 = 300;        // a double bill, likewise
    static constexpr unsigned EVOLVING_PERSON_MODE = 400;  // a great person, + its color
    static constexpr unsigned CHANGE_MODE = 600;           // becomes something else when erased, + its color
    static constexpr unsigned ENERGY_MODE = 700;           // + the gain, or + 10 + the loss
    static constexpr unsigned ENERGY_LOSS = 710;           // a request for one that takes
    static constexpr unsigned DYNAMITE_MODE = 800;         // + the turns left
    static constexpr unsigned KEY_ICON_MODE = 900;         // opens walls
    static constexpr unsigned DIAMOND_MODE = 5000;         // opens golden shutters, + its color
    static constexpr unsigned LOCK_DROP_MODE = 1105;       // a falling stone
    static constexpr unsigned LOCK_DROP_MODE2 = 1115;      // a hard one
    static constexpr unsigned LOCK_DROP_MODE2_2 = 1125;    // a hard one, cracked
    static constexpr unsigned SPARED_DROP = 1106, SPARED_DROP2 = 1116;  // made in this step, which can't break it

    // Floor tiles.
    static constexpr unsigned ROLL_MODE = 1000;   // one hit clears it
    static constexpr unsigned ROLL_MODE2 = 1010;  // two do
    static constexpr unsigned ROLL_MODE3 = 1020;  // every hit turns it
    static constexpr unsigned ROLL_MODE4 = 1030;  // turned, which counts as cleared

    // Covers.
    static constexpr unsigned LOCK_MODE = 1100;     // a stone
    static constexpr unsigned LOCK_MODE2 = 1110;    // a hard stone
    static constexpr unsigned LOCK_MODE2_2 = 1120;  // a hard stone, cracked
    static constexpr unsigned LOCK_BRICK_MODE = 1130;
    static constexpr unsigned SHUTTER_MODE = 1200;
    static constexpr unsigned WALL_MODE = 1300;
    static constexpr unsigned FENCE_MODE = 1400;   // + 10 × its type + its rotation
    static constexpr unsigned FENCE_MODE2 = 1500;  // turns, likewise
    static constexpr unsigned GLASS_MODE = 1700;
    static constexpr unsigned GLASS_MODE2 = 1710, GLASS_MODE2_2 = 1720;                        // takes two hits
    static constexpr unsigned GLASS_MODE3 = 1730, GLASS_MODE3_2 = 1740, GLASS_MODE3_3 = 1750;  // takes three
    static constexpr unsigned GOLDEN_SHUTTER_MODE = 6000;  // + the diamonds still needed
    static constexpr unsigned MIRROR_MODE = 9000;
    static constexpr unsigned CAROUSEL_MODE = 10000;  // + 100 counter-clockwise + its rotation

    // What clear conditions name besides these.
    static constexpr unsigned EVOLVING_MODE3 = 90;  // any bill
    static constexpr unsigned ERASED_LOSS = 720;    // an erased piece of energy that took

    // Layers of a cell.
    static constexpr unsigned BG_MODE = 1, FRAME_MODE = 2;
};
