/*
 * Names the kinds of stages as texts and sorts them; `isKnown` relies on `isWeekly`, so a further
 * weekly kind has to be added there to be accepted by both. The comparison is exact, and an empty
 * text is unknown.
 */
#pragma once

#include <string_view>

// What kind of stage is played.
struct GameStageType {
    static constexpr std::string_view NORMAL_STAGE = "normalStage";
    static constexpr std::string_view WEEKLY_STAGE = "weeklyStage";
    static constexpr std::string_view WEEKLY_STAGE_MONEY = "weeklyStageMoney";  // counts the money that is erased
    static constexpr std::string_view SPECIAL_STAGE = "specialStage";

    static constexpr bool isWeekly(std::string_view type) { return type == WEEKLY_STAGE || type == WEEKLY_STAGE_MONEY; }
    static constexpr bool isKnown(std::string_view type) {
        return type == NORMAL_STAGE || type == SPECIAL_STAGE || isWeekly(type);
    }
};
