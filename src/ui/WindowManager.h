#pragma once

#include <deque>
#include <functional>
#include <string_view>

#include "platform/flow/Owner.h"

// Opens windows over a play. None exists yet, so an answer stands in place of each: "closed", unless a script has said
// beforehand what the player will choose. It comes on a later turn, as that of a real window does.
class WindowManager : public Owner {
public:
    using Result = std::function<void(bool isSubmitted)>;

    void showGameSettingWindow(bool isGiveUp, Result result);
    void showPurchaseItemWindow(int itemId, Result result);
    void showGameContinueWindow(std::string_view gameType, int score, int numSquare, Result result);

    void answerNext(bool isSubmitted) { _answers.push_back(isSubmitted); }

private:
    void answer(std::function<void(bool isSubmitted)> act);

    std::deque<bool> _answers;
};
