#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <vector>

#include "devkit/SFMT.h"
#include "puzzle/model/LevelVo.h"

// The running play: its stage, its generator, and what the stage makes of colors and chances.
class PuzzlePlayInfo {
public:
    PuzzlePlayInfo() = delete;

    static void readyGame();  // for `stageData`, with the time as the seed, or as it is in a replay
    static void readyGame(unsigned newSeed);
    static void continueGame() {
        isFireDynamite = false;
        enableGame = true;
    }

    static inline std::shared_ptr<const LevelVo> stageData = std::make_shared<LevelVo>();
    static inline bool isReplay = false;  // the play begins with the seed and the order of colors that stand here
    static inline unsigned seed = 0;
    static inline SFMT mt{0};  // every draw of the rules

    static inline int continueCount = 0;       // continues bought in this play
    static inline std::int64_t startTime = 0;  // milliseconds since the epoch

    static inline bool locked = false;          // no trace is being taken
    static inline bool enableGame = false;      // the play can go on
    static inline bool isFireDynamite = false;  // a dynamite has run out and explodes
    static inline bool isNotTrail = false;      // the play ended because no chain was possible
    static inline int shuffles = 0;             // how often one became possible only by a shuffle

    static inline double keyProbability = 0.2;
    static inline std::array<int, 4> colorSet{0, 1, 2, 3};  // in the order in which they are drawn
    static inline std::vector<unsigned> colorProb;          // bounds of the opening coins' colors; empty for none
    static inline std::vector<unsigned> changeModeProb;     // bounds of what a change piece becomes
    static inline bool isUseProb = false;                   // `colorProb` holds, until the board is built
};
