/*
 * Checks when a stamp still counts as today's if the day turns at four, or at another hour given
 * as second argument. Each case sets the shared clock first.
 */
#include "data/DailyStamp.h"

#include <gtest/gtest.h>

#include "platform/flow/Clock.h"
#include "server/Day.h"

TEST(DailyStamp, TheDayTurnsAtFour) {
    Clock& clock = Clock::instance();
    clock.setTimeZone(0);
    const auto at = [](int day, int hour, int minute) { return day * DAY + hour * HOUR + minute * MINUTE; };
    struct Case {
        std::int64_t now, stamp;
        bool news, review;
    };
    // Before the turn even an old stamp counts, as in the first case. At 4:30 the day has turned
    // for four but not for five, so the answers differ. A stamp at exactly 5:00 belongs to the new
    // day.
    for (const auto& [now, stamp, news, review] : std::vector<Case>{{at(9, 3, 30), at(2, 12, 0), true, true},
                                                                    {at(9, 4, 30), at(8, 23, 0), false, true},
                                                                    {at(9, 5, 0), at(8, 23, 0), false, false},
                                                                    {at(9, 10, 0), at(9, 2, 0), false, false},
                                                                    {at(9, 10, 0), at(9, 5, 0), true, true}}) {
        clock.setSinceEpoch(now);
        EXPECT_EQ(isStampOfToday(stamp), news) << now;
        EXPECT_EQ(isStampOfToday(stamp, 5), review) << now;
    }
}
