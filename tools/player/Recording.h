#pragma once

#include <array>
#include <iosfwd>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "puzzle/model/PuzzleOperationInfo.h"

// A play as a text: what it started from, a line for each move, and how it ended.
struct Recording {
    struct Move {
        PuzzleOperationInfo::Cells cells;  // or, for an item, none
        int itemId = 0;
        int waited = 0;  // frames that the cycle had waited when the finger was lifted; 0 in a lesson

        bool operator==(const Move&) const = default;
    };
    struct End {
        bool isWin = false;
        int score = 0;
        unsigned nextDraw = 0;  // from the play's generator: any difference on the way shows here

        bool operator==(const End&) const = default;
        friend std::ostream& operator<<(std::ostream& out, const End& end);
    };

    int level = 0;
    bool isExtra = false;  // the harder variant
    unsigned seed = 0;
    std::vector<int> firstItems = {};
    std::string stageType = "normalStage";
    std::array<int, 4> colors{0, 1, 2, 3};  // their order is not drawn from the seed
    End end = {};
    bool isStuck = false;  // it ended because no chain was left; this and the next are not kept
    int shuffles = 0;      // because none was left for the moment
    std::vector<Move> moves = {};

    std::string write() const;
    static std::optional<Recording> read(std::string_view text);
    static std::vector<Recording> storedWins(int area);  // one of each stage, then one of each harder variant
};
