#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/data/Json.h"

// One stage: its goal and limits, what its board begins with, and what the refills bring. Cell arrays run row by row; a
// missing entry reads as 0, and an empty `mapData` means that every cell exists.
class LevelVo {
public:
    using Codes = std::vector<unsigned>;

    unsigned level = 0;
    std::string gameClearType = "turn";  // or "time"
    unsigned targetScore = 5000;
    unsigned shutterScore = 0;  // opens the shutters
    unsigned turnNum = 10;
    unsigned totalSecond = 60;
    unsigned colorNum = 3;
    unsigned horizontalNum = 7;
    unsigned verticalNum = 7;
    Codes mapData;
    Codes rollData;
    Codes pieceData;
    Codes enemyData;
    unsigned difficulty = 0;  // the course of a special stage
    // Chances of a refill, in tenths.
    unsigned dynamiteProbability = 0;
    unsigned dynamiteProbability2 = 0;  // over a brick
    unsigned lock1Probability = 0;
    unsigned lock2Probability = 0;
    unsigned energy1Probability = 0;
    unsigned energy2Probability = 0;
    std::string energy1Range = "1,2";
    std::string energy2Range = "-2,-1";
    // In percent.
    unsigned customPieceRatio = 0;
    std::string customPieceDescription = "33,33,33,0";
    unsigned hatenaPieceRatio = 0;
    std::string hatenaPieceDescription = "11,11,11,11,11,11,11,11,11";
    unsigned diamondPieceRatio = 0;
    std::vector<int> gravityData;  // of each column: 1 falls down, anything else up
    std::string condition;         // clear conditions, as JSON text

    // From the stage list, or downloaded since the start.
    static constexpr unsigned DATA_TYPE_EMBED = 0, DATA_TYPE_TEMP = 2;

    std::shared_ptr<const LevelVo> extraLevelVo;  // the hard mode's variant
    unsigned stageDataType = DATA_TYPE_EMBED;

    // Takes every key that the object has; false when one of them can't be taken.
    bool setObj(const Json& object);
    // In the form of stage files it leaves out what a reader restores by itself, and holds the hard variant.
    Json getObj(bool formatObject = false) const;

    bool existCondition() const { return !condition.empty() && condition != "[]"; }
    bool isTimed() const { return gameClearType == "time"; }

private:
    Json compact(Json object) const;
};
