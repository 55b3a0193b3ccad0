#pragma once

// The measures and limits of every play.
struct GameConfig {
    // The field, in its own pixels. Odd columns stand half a row higher.
    static constexpr double PIECE_WIDTH = 110, PIECE_HEIGHT = 95;
    static constexpr double COLUMN_PITCH = PIECE_WIDTH * 0.75;
    static constexpr unsigned maxHorizontalNum = 7, maxVerticalNum = 7;

    // A finger, by the square of its distance.
    static constexpr double PIECE_CIRCLE_WIDTH2 = 2268;     // from the center of the piece that it touches
    static constexpr double PIECE_CIRCLE_WIDTH2_9 = 72900;  // from the last piece, beyond which a chain is dropped

    static constexpr unsigned minTrailNum = 3;
    static constexpr unsigned evolveNum = 4, evolveNum2 = 7, evolveNum3 = 10;  // which coins of a chain become more

    static constexpr double targetScoreRatio2 = 1.5, targetScoreRatio3 = 2;  // of the target, for two and three stars
    static constexpr int starsFor(double score, double target) {
        if (score < target) return 0;
        return score >= targetScoreRatio3 * target ? 3 : score >= targetScoreRatio2 * target ? 2 : 1;
    }
    static constexpr double allEraseBonus = 0.2;

    static constexpr unsigned continueTurn = 5, continueSecond = 10;
    static constexpr int continueAddDynamiteTurn = 5;
    static constexpr unsigned baseFps = 60;
};
