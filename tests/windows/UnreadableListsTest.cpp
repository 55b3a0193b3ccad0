#include <stdexcept>

#include "../ui/VisibleTexts.h"
#include "WindowsTest.h"
#include "api/UpdateAPI.h"
#include "data/ServerClock.h"
#include "media/StringBuilder.h"
#include "media/texts/SpecialStages.h"
#include "ui/IRootView.h"

namespace {

// A map that doesn't answer at first.
struct Map : IRootView {
    Map() { becomeInstance(); }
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

TEST_F(UnreadableListsTest, AreToldInTheirWindow) {
    UpdateAPI& api = UpdateAPI::getInstance();
    ask(api, [&api] { api.update(); });  // which events there are
    serverClock::set(Clock::instance().sinceEpoch());
    const struct {
        std::string table;
        std::function<void()> open;
        std::string told;
    } lists[]{
        {"levels", [this] { windows.showMapWindow({}); }, StringBuilder::errorGetMapWindowListFailed()},
        {"status", [this] { windows.showSkinWindow({}, false); }, StringBuilder::errorGetSkinListFailed()},
        {"updates", [this] { windows.showSpecialStageWindow(); }, StringBuilder::errorGetSpecialStageListFailed()},
    };
    SqlDatabase& database = ARDatabase::instance().open();
    for (const auto& [table, open, told] : lists) {
        database.execute("ALTER TABLE " + table + " RENAME TO unreadable");
        open();
        wait(3);
        EXPECT_EQ(visibleTexts(*windows.topWindow()), told) << table;
        database.execute("ALTER TABLE unreadable RENAME TO " + table);
    }
}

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
