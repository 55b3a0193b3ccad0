/*
 * Overwrites the pages of two tables in the player's database file, then opens three lists one
 * after the other. Each must tell in a window of its own that it could not be fetched, and that
 * window is closed before the next list is tried.
 */
#include <fstream>

#include "../ui/VisibleTexts.h"
#include "MapTest.h"
#include "data/AnnounceData.h"
#include "data/tables/ExtraStageInfo.h"
#include "media/texts/Progress.h"
#include "media/texts/SpecialStages.h"
#include "platform/data/Files.h"
#include "ui/IRootView.h"

namespace {

struct DamagedRowsTest : MapTest {
    static void damage(const std::string& table) {
        SqlDatabase& database = ARDatabase::instance().open();
        const int size = database.value("PRAGMA page_size").toInt();
        std::fstream file(Files::player().folder() / "treminoMain.db", std::ios::in | std::ios::out | std::ios::binary);
        for (const Json& page : database.rows("SELECT pageno FROM dbstat WHERE name = ?", {table})) {
            // SQLite numbers its pages from 1, so with pages of 4096 bytes page 3 begins at byte
            // 8192. Pages that dbstat gives for other names, the schema's among them, stay as they
            // were.
            file.seekp(std::int64_t{page["pageno"].toInt() - 1} * size);
            file << std::string(static_cast<std::size_t>(size), '?');
        }
        file.close();
        database.execute("PRAGMA shrink_memory; PRAGMA cache_size = 1");  // or it would not read them again
    }
};

TEST_F(DamagedRowsTest, AreToldInTheWindowThatWouldListThem) {
    // MapTest has put the database in memory, where there is no file to damage, so it moves to
    // files before anything is written.
    ARDatabase::instance().keepInFiles();
    DBInitializer::makeReady();
    newPlayer::reach(30);
    enterMap();
    while (windows().topWindow()) answer(false);
    ExtraStageInfo().update({}, {{"openable_announce_status", AnnounceData::ANNOUNCE_FINISH}});
    damage("levels");
    damage("specialstageinfo");
    const std::pair<std::function<void()>, std::string> lists[]{
        {[] { finger::drag({{320, 920}}); }, StringBuilder::errorGetMapWindowListFailed()},
        {[] { finger::drag({{580, 920}}); }, StringBuilder::errorGetSkinListFailed()},
        {[] { IRootView::instance().openSpecialStageWindow(); }, StringBuilder::errorGetSpecialStageListFailed()},
    };
    for (const auto& [open, told] : lists) {
        open();
        wait(6);
        ASSERT_TRUE(windows().topWindow()) << told;
        EXPECT_EQ(visibleTexts(*windows().topWindow()), told);
        answer(false);
    }
}

}  // namespace
