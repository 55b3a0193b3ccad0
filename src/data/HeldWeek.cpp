/*
 * Holds the current week and the stages of its file, and works out the remaining time and the
 * scores from them. The week and the file arrive separately; each setter stores its part and calls
 * `link`, which puts the stages into the week once the file names agree. The score methods use
 * only the result passed to them and round down through `capped` at each step.
 */
#include "data/HeldWeek.h"

#include <limits>

#include "data/SelfStatus.h"
#include "platform/data/Escape.h"
#include "platform/data/Settings.h"
#include "platform/flow/Clock.h"

namespace {

// Whole yen, at most what a score can be. A rate that is no number adds nothing.
int capped(double score) {
    constexpr int MOST = std::numeric_limits<int>::max();
    // The limits are checked before the cast, which is undefined for a double out of range. NaN
    // fails both comparisons and ends as 0.
    return score >= MOST ? MOST : score > 0 ? static_cast<int>(score) : 0;
}

// The player's number in an id of the social platform; empty for any other id.
std::string_view numberOf(std::string_view memid) {
    // With a prefix setting of "p", the id "p:42" gives "42". The result is a view into `memid`,
    // which must outlive it.
    const std::string prefix = Settings::instance().text("player.prefix") + ":";
    const std::size_t begin = memid.find(prefix);
    return begin == memid.npos ? std::string_view() : memid.substr(begin + prefix.size());
}

}  // namespace

void HeldWeek::setStageContext(std::shared_ptr<WeeklyStageContext> week) {
    // Has to happen before `_week` is replaced, as the old week is the source.
    if (_week && week) week->takeLastWeek(*_week);
    _week = std::move(week);
    link();
}

void HeldWeek::setLevelVoSet(std::string fileName, Levels levels) {
    _fileName = std::move(fileName);
    _levels = std::move(levels);
    link();
}

// The file of another week has other stages at the same places.
void HeldWeek::link() {
    // Without a match the week keeps the stage pointers that it has.
    if (!_week || _week->weeklyGamedata != _fileName) return;
    const auto at = [](int place) {
        // A place of -1 or one behind the end of the file gives null.
        return place >= 0 && place < static_cast<int>(_levels.size()) ? _levels[static_cast<std::size_t>(place)]
                                                                      : nullptr;
    };
    _week->levelVo = at(_week->stageID);
    _week->lastLevelVo = at(_week->lastStageID);
}

void HeldWeek::setThisWeekNationalRankAndRange(const Json& answer) {
    if (_week) _week->setThisWeekNationalRankAndRange(answer);
}

void HeldWeek::setLastWeekNationalRankAndRange(const Json& answer) {
    if (_week) _week->setLastWeekNationalRankAndRange(answer);
}

bool HeldWeek::isMyRanking(const WeeklyRankingContext& row) {
    const std::string memid = unescapeText(SelfStatus::getInstance().memid());
    // Without the check for empty, two ids that both lack the prefix would count as the same
    // player.
    return !numberOf(memid).empty() && numberOf(memid) == numberOf(row.memid);
}

std::int64_t HeldWeek::getWeeklyPeriodTime() {
    if (!_week) return 0;
    // The server's time is moved on by what has passed here since it was told, so a wrong local
    // clock cancels out. Told 1000 at local 900, it is 1050 at local 950.
    const std::int64_t now = _week->serverTime + (Clock::instance().sinceEpoch() - _week->localTime);
    return _week->thisWeekStageEndTime - now;
}

int HeldWeek::getBonusScore(const WeeklyStageResultContext& result) {
    double sum = 0;
    for (const auto& [kind, rate] : result.thisWeekScoreRate) {
        // A kind without a count in the result adds nothing.
        if (const auto count = result.useCoins.find(kind); count != result.useCoins.end()) sum += count->second * rate;
    }
    return capped(result.score * sum);
}

int HeldWeek::getStarLevelBonusScore(int normalAndBonusScore, const WeeklyStageResultContext& result) {
    return capped(normalAndBonusScore * result.starLevelRate);
}

int HeldWeek::getTotalScore(const WeeklyStageResultContext& result) {
    // The star level applies to score and bonus together. A score of 1000 with two coins at a rate
    // of 0.25 makes 1500; a star rate of 0.5 adds 750, which gives 2250.
    const int score = capped(static_cast<double>(result.score) + getBonusScore(result));
    return capped(static_cast<double>(score) + getStarLevelBonusScore(score, result));
}

int HeldWeek::getMoneyUpScore(int resultScore, double scoreRatio) {
    // Dividing takes the ratio out again: 1500 at a ratio of 1.5 was 1000 before, so 500 were
    // added.
    return capped(resultScore - resultScore / scoreRatio);
}
