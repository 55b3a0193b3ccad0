#pragma once

// Sizes, limits and switches that many parts of the game share.
class Param {
public:
    static constexpr int CONTENT_W = 640;
    static inline int CONTENT_H = 960;  // the layout is higher on one kind of screen
    static constexpr int FPS = 60;

    static constexpr int LAST_TUTORIAL_LEVEL_ID = 4;
    static constexpr int LEVELID_DIFF_EXTRA = 100000;  // on top of the id of a level in the hard mode, on the wire

    // Off on weak devices.
    static inline bool MAP_SIZE_USE_RETINA = true;
    static inline bool GAME_SIZE_USE_RETINA = true;
    static inline bool GAME_DOUBLE_PERSON_EFFECT_LAYER = true;  // one layer for each half of the field

    static inline bool extraStageMode = false;  // map and plays are in the hard mode
};
