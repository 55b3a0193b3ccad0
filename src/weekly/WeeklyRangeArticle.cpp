/*
 * Builds a row of the national ranking from one range: its score limit on the left, the number of
 * players in it on the right, both over a common base picture.
 */
#include "weekly/WeeklyRangeArticle.h"

#include "devkit/StringUtil.h"
#include "media/TextureManager.h"
#include "media/texts/Formats.h"
#include "media/texts/Names.h"
#include "ui/BitmapText.h"
#include "ui/EmbedFontText.h"

namespace {

std::string describe(const WeeklyNationalRangeContext& range, std::string_view stageMode) {
    if (!StringBuilder::isMoneyWeek(stageMode)) return StringBuilder::getTimeString(range.maxScore) + "秒";
    // A maxScore of 5000 is written as an upper limit, with 〜 before the amount. At 0 there is no
    // upper limit, and minScore is written with 〜 behind it.
    return range.maxScore > 0 ? "〜" + StringBuilder::yen(range.maxScore) : StringBuilder::yen(range.minScore) + "〜";
}

}  // namespace

WeeklyRangeArticle::WeeklyRangeArticle(double top, const WeeklyNationalRangeContext& range, std::string_view stageMode)
    : LayeredArticle(top) {
    constexpr double SCORE_X = 25, SCORE_WIDTH = 300, COUNT_X = 320, COUNT_WIDTH = 140, COUNT_SIZE = 26;
    const Image& base =
        addPart(Layer::BASE, TextureManager::instance().createImage("window_weekly_ranking_article_base_range"), 5, 0);
    auto& score = addPart(Layer::SCORE,
                          make<BitmapText>("weeklyScoreFont", describe(range, stageMode), SCORE_WIDTH, base.height()),
                          SCORE_X, 0);
    score.setHAlign(HAlign::LEFT);
    // Right-aligned in a width of 140 from x 320, so numbers of different length end at the same
    // x, 460.
    auto& count = addPart(Layer::TEXT,
                          make<EmbedFontText>(StringUtil::toPriceString(std::to_string(range.count)), COUNT_WIDTH,
                                              base.height(), false, COUNT_SIZE, TextColor::BROWN),
                          COUNT_X, 0);
    count.setHAlign(HAlign::RIGHT);
    setPivotX(base.width() / 2);
}
