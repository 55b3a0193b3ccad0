#include <algorithm>
#include <vector>

#include "Figure.h"
#include "api/WeeklyStageAPI.h"
#include "app/Content.h"
#include "data/TextureName.h"
#include "media/TextureManager.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/TouchInput.h"
#include "platform/window/Window.h"
#include "player/IdleGpu.h"
#include "ui/WindowManager.h"
#include "weekly/WeeklyNationalRankings.h"
#include "weekly/WeeklyRankingData.h"

// A finger draws the ranking of the whole country up and down.
namespace {

constexpr int FRAMES = 200, RUNS = 5;

WeeklyStageContext::Rankings rows(int first, int last) {
    auto set = std::make_shared<WeeklyRankingContextSet>();
    for (int rank = first; rank <= last; ++rank) {
        auto row = std::make_shared<WeeklyRankingContext>();
        row->rank = rank;
        row->nickname = "さすらいの億万長者";
        row->score = 1'234'567 - rank;
        row->iconID = rank % 10;
        row->starLevel = rank;
        set->collection.push_back(std::move(row));
    }
    return set;
}

void holdWeek() {
    auto week = std::make_shared<WeeklyStageContext>();
    week->thisWeekStageMode = GameStageType::WEEKLY_STAGE_MONEY;
    week->thisWeekTopNationalRankings = rows(1, 30);
    week->thisWeekNationalRankings = rows(500, 504);
    week->thisWeekNationalRanges.emplace(6);
    WeeklyStageAPI::setStageContext(std::move(week));
}

std::vector<double> scroll() {
    std::vector<double> frames;
    TouchInput& touches = TouchInput::instance();
    touches.began(0, {300, 400});
    for (int i = 0; i < FRAMES; ++i) {
        touches.moved(0, {300, 400.0 + (i < FRAMES / 2 ? -i : i - FRAMES) * 8});
        frames.push_back(millisecondsOf([] { RunLoop::instance().advanceFrame(); }, 1));
    }
    touches.ended(0, {300, 400});
    RunLoop::instance().advanceFrames(60);
    return frames;
}

const Figure SCROLLING("a frame of a ranking of 35 rows that scrolls, 99 of 100", 1, "ms", [] {
    const Window window({.isHidden = true});
    idleGpu::begin();
    loadContent();
    TextureManager::instance().loadTextureAtlas(TextureName::WINDOW_WEEKLY);
    holdWeek();
    Sprite layer;
    Stage::instance().root().addChild(layer);
    WindowManager windows({layer, layer, layer, layer});
    WeeklyNationalRankings page(windows, WeeklyRankingData::THIS_WEEK_RANKING);
    layer.addChild(page);
    page.show();
    RunLoop::instance().advanceFrames(200);

    std::vector<double> best = scroll();
    for (int run = 1; run < RUNS; ++run) {
        std::ranges::transform(best, scroll(), best.begin(), [](double a, double b) { return std::min(a, b); });
    }
    std::ranges::sort(best);
    return best[best.size() * 99 / 100];
});

}  // namespace
