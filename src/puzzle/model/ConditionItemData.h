#pragma once

#include <algorithm>

// One thing that has to be erased often enough before a play is won.
class ConditionItemData {
public:
    static constexpr int ALL_COLOR = 10;
    static constexpr int MOST = 1'000'000;

    ConditionItemData(int mode, int colorId, int totalNum, int eraseNum = 0)
        : mode(mode), colorId(colorId), totalNum(std::clamp(totalNum, 0, MOST)), eraseNum(std::max(eraseNum, 0)) {}

    void update() { eraseNum = std::min(eraseNum + 1, totalNum); }
    bool getResult() const { return eraseNum >= totalNum; }
    int getRemainNum() const { return std::max(0, totalNum - eraseNum); }
    bool isAllColor() const { return colorId == ALL_COLOR; }
    bool matchByColor(int color) const { return isAllColor() || colorId == color; }
    bool matchByMode(unsigned erasedMode) const;

    int mode;  // the code of what counts
    int colorId;
    int totalNum;
    int eraseNum;
};
