/*
 * Tries out the stages of the week and of the events and expects three stars to be within reach in
 * each. Stages are numbered from 0 and read until one doesn't exist.
 */
#include <gtest/gtest.h>

#include "app/Content.h"
#include "player/StageOnTrial.h"
#include "server/StageEvent.h"
#include "server/Week.h"

// Those of the week and of the events. For the map's there are stored wins.
class ServedStages : public testing::TestWithParam<std::string> {};

TEST_P(ServedStages, GiveThreeStars) {
    loadContent();
    int count = 0;
    for (StageOnTrial stage(GetParam(), 0); stage.exists(); stage = StageOnTrial(GetParam(), ++count))
        EXPECT_TRUE(stage.givesThreeStars(50)) << "stage " << count << " of " << GetParam() << ".txt";
    // A drawing without stages would skip the loop and pass unnoticed.
    EXPECT_GT(count, 0);
    if (GetParam() == "weekly") EXPECT_EQ(count, WEEK_STAGES.size()) << "each needs a row in server/Week.h";
}

std::vector<std::string> drawings() {
    std::vector<std::string> all{"weekly"};
    // Takes the ids from the event table, so a new event is tested without a change here.
    // GoogleTest asks for them before a test body has called loadContent().
    for (const StageEvent& event : StageEvent::all()) all.emplace_back(event.id);
    return all;
}

INSTANTIATE_TEST_SUITE_P(Drawings, ServedStages, testing::ValuesIn(drawings()));
