/*
 * Rubs scratch fields with a simulated finger, first the bare field and then the whole daily card.
 * ScratchTest feeds mouse events straight to a Scratch and reads the erased share back as a number
 * of cells. DailyScratchTest goes through ScratchAPI and its windows, and keeps in its log what
 * the callback reported, so that a test can compare the answers, the window in front and the items
 * held.
 */
#include "windows/Scratch.h"

#include "WindowsTest.h"
#include "api/ItemAPI.h"
#include "api/ScratchAPI.h"
#include "data/ScratchCard.h"
#include "ui/Loading.h"

namespace {

struct ScratchTest : testing::Test {
    // A stroke is a press at the first point, a move to every point including that one, and a
    // release. The path must not be empty, since its front is read.
    void rub(const std::vector<Point>& way) {
        field.onMouseDown(way.front());
        RunLoop::instance().advanceFrame();
        for (const Point place : way) {
            field.onMouseMove(place);
            RunLoop::instance().advanceFrame();
        }
        field.onMouseUp();
    }
    // Turns the rate into cells, 95 being the whole, so that the tests can expect whole numbers: a
    // rate of 6/95 is 6 cells.
    double cells() const { return field.erasedRate() * 95; }

    int completions = 0;
    Scratch field{Bitmap(236, 236), Bitmap(236, 236), [this] { ++completions; }};
};

TEST_F(ScratchTest, CountsWhereTheFingerHasBeenInsideTheDisc) {
    rub({{118, 118}});
    EXPECT_DOUBLE_EQ(cells(), 1);
    // A few pixels further is still the same cell, and a cell that is already free isn't counted
    // again.
    rub({{118, 118}, {122, 120}});
    EXPECT_DOUBLE_EQ(cells(), 1);
    rub({{118, 118}, {218, 118}});  // all cells on the way, though there were only two reports
    EXPECT_DOUBLE_EQ(cells(), 6);
    // Along the edge, and even beyond the 236 pixels of the bitmap, there is nothing to free.
    rub({{5, 5}, {5, 230}, {400, 230}});
    EXPECT_DOUBLE_EQ(cells(), 6);
}

TEST_F(ScratchTest, IsDoneOnceNearlyHalfOfItIsFree) {
    // Eleven strokes from side to side, at y = 18, 38 and so on down to 218. However many of them
    // come after the threshold, the callback may be called only once.
    for (int row = 0; row < 11; ++row) rub({{10, row * 20.0 + 18}, {225, row * 20.0 + 18}});
    EXPECT_EQ(completions, 1);
    EXPECT_GE(field.erasedRate(), Scratch::COMPLETE_THRESHOLD);
    EXPECT_LT(field.erasedRate(), 0.6);
}

// The whole way of a card.
struct DailyScratchTest : WindowsTest {
    void ask(bool isSilent = false) {
        ScratchAPI::getInstance().checkAndOpenDailyScratch(
            windows, isSilent, [this](bool isPlayed) { log += isPlayed ? "played " : "not played "; });
        wait(3);
    }
    // The one-time item counts as one whatever its id, on top of the totals of items 10001 to
    // 10008, so the test needn't know which of them the card gives.
    static int prizes() {
        int count = ScratchAPI::getInstance().onetimeItemId() > 0;
        for (int item = 10001; item <= 10008; ++item) count += ItemAPI::getInstance().getItem(item).totalCount;
        return count;
    }
    std::string front() const { return windows._currentWindowId; }
    std::string log;
};

TEST_F(DailyScratchTest, OneCardADayIsRubbedFree) {
    const int before = prizes();
    ask();
    ASSERT_EQ(front(), WindowId::DAILY_SCRATCH_START);
    tap(315, 422);
    wait(2);
    ASSERT_EQ(front(), WindowId::DAILY_SCRATCH_MAIN);
    // The prize is already booked when the card appears, before anything is rubbed.
    EXPECT_GT(prizes(), before);
    std::vector<Point> way;
    // Ten rows from y = 400 to 562, joined into one path, so the finger zigzags without being
    // lifted.
    for (double y = 400; y < 580; y += 18) {
        way.insert(way.end(), {windows.topWindow()->toStage({210, y}), windows.topWindow()->toStage({430, y})});
    }
    finger::drag(way);
    wait(3);
    tap(320, 845);
    wait(1);
    EXPECT_EQ(log, "played ");
    EXPECT_EQ(front(), "");

    ask();
    ASSERT_EQ(front(), WindowId::DAILY_SCRATCH_START);  // with a word instead of a card
    tap(315, 555);
    EXPECT_EQ(log, "played not played ");
    EXPECT_TRUE(ScratchCard::isPlayedToday);
}

// The card needs half a second to land.
TEST_F(DailyScratchTest, WhoRubsBeforeItHasLandedGetsHisPrize) {
    const auto prize = std::make_shared<DailyScratchPlayContext>();
    prize->items.resize(1);
    // At 60 frames a second the landing takes 30 frames, so the delays of 0, 8, 16 and 24 rub a
    // card that still moves, and 32 one that has just landed.
    for (int late = 0; late < 40; late += 8) {
        bool isTaken = false;
        windows.showDailyScratchMainWindow(prize, {windows, [&isTaken](bool isSubmitted) { isTaken = isSubmitted; }});
        RunLoop::instance().advanceFrames(late);
        std::vector<Point> strokes;
        for (int i = 0; i <= 5; ++i)
            strokes.push_back(windows.topWindow()->toStage({i % 2 ? 425.0 : 215.0, 402 + 34.0 * i}));
        finger::drag(strokes);
        wait(2);
        tap(320, 845);
        EXPECT_TRUE(isTaken) << late;
    }
}

TEST_F(DailyScratchTest, WithoutAServerOnlyWhoHasAskedHearsOfIt) {
    server.setOff(true);
    ask(true);
    // Long enough for the request to be given up. The silent call then only reports to its
    // callback, while the open one below ends at the error window.
    wait(40);
    EXPECT_EQ(log, "not played ");
    EXPECT_EQ(front(), "");
    EXPECT_FALSE(Loading::instance().isShown());
    ask();
    wait(40);
    EXPECT_EQ(front(), WindowId::ERROR);
    EXPECT_FALSE(Loading::instance().isShown());
}

}  // namespace
