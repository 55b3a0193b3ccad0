#pragma once

#include <vector>

// Turns what was erased into money.
class ScoreLogic {
public:
    ScoreLogic() = delete;

    static void updateScore(const std::vector<unsigned>& codes, bool chainBonus = false);
    static void scaleScore(double ratio);  // adds this part of the total

private:
    static void add(double money, bool isBonus = false);
};
