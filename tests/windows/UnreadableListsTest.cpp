/*
 * Opens the map window over a map whose area can't be read at first, and checks whether the window
 * gets built in the end or shows the error text.
 */
#include <stdexcept>

#include "../ui/VisibleTexts.h"
#include "WindowsTest.h"
#include "media/StringBuilder.h"
#include "ui/IRootView.h"

namespace {

// A map that doesn't answer at first.
struct Map : IRootView {
    Map() { becomeInstance(); }
    // Each failing call uses up one failure: with 5 set, the sixth call answers, and with 6 it
    // still throws.
    int getCurrentAreaID() const override {
        if (failures == 0) return 0;
        --failures;
        throw std::runtime_error("not now");
    }
    mutable int failures = 0;
};

struct UnreadableListsTest : WindowsTest {
    Map map;
};

TEST_F(UnreadableListsTest, AreTriedAnewFiveTimes) {
    for (const auto& [failures, isBuilt] : {std::pair{5, true}, std::pair{6, false}}) {
        map.failures = failures;
        windows.showMapWindow({});
        wait(3);
        EXPECT_EQ(visibleTexts(*windows.topWindow()) != StringBuilder::errorGetMapWindowListFailed(), isBuilt);
        windows.topWindow()->requireClosing();
        wait(1);
    }
}

}  // namespace
