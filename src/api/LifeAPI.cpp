/*
 * Keeps the player's lives in the row of the `Life` table that belongs to the current member.
 * Changes of the count are written first and then told to `LifeSignal`, which starts or ends the
 * clock of `LifeTimer`; that order matters, because the clock reads the row again. Lives bought
 * with coins or put at stake in a play can be taken back through `take`, which also restores the
 * clock's start. Questions about the daily share go by the server's time.
 */
#include "api/LifeAPI.h"

#include <SQLiteCpp/Exception.h>

#include <algorithm>
#include <utility>

#include "api/LifeSignal.h"
#include "data/CoreConfig.h"
#include "data/DailyStamp.h"
#include "data/ItemID.h"
#include "data/SelfStatus.h"
#include "data/TrackerUtil.h"
#include "data/tables/Life.h"
#include "net/ServerTime.h"
#include "net/TaskEvent.h"
#include "net/UseItemTask.h"
#include "platform/flow/Clock.h"
#include "ui/WindowType.h"

namespace {

LifeContext row() {
    return Life::getCtx(SelfStatus::getInstance().memid());
}

// Rows are marked as not synced unless the caller says otherwise, so a plain local change resets
// the mark.
void write(Json::Members columns, bool synced = false) {
    columns.emplace_back("synced", synced ? 1 : 0);
    Life().update({{"memid", SelfStatus::getInstance().memid()}}, columns);
}

// Also when the database doesn't tell.
bool hasSharedOn(std::int64_t day) try {
    return isSameDay(day, row().lastShareTime);
} catch (const SQLite::Exception& error) {
    TrackerUtil::sendSQLError(static_cast<int>(RouteId::LIFE_WINDOW), error.getExtendedErrorCode());
    // A day counts as shared when in doubt, so a failing database gives no extra lives.
    return true;
}

}  // namespace

LifeAPI& LifeAPI::getInstance() {
    static LifeAPI api;
    return api;
}

int LifeAPI::getLife() const {
    return row().life;
}

int LifeAPI::setLife(int count, bool synced) {
    const int before = getLife();
    // With a maximum of 5, a count of 7 is kept as 5 and -1 as 0. Callers must go by the value
    // returned, not by what they asked for.
    const int life = std::clamp(count, 0, SelfStatus::getInstance().MAX_LIFE());
    Json::Members columns{{"life", life}};
    // Only a gain sets this time, and in seconds, while `temp_used_life_time` below is in
    // milliseconds.
    if (before < life) columns.emplace_back("life_recoverd_time", Clock::instance().sinceEpoch() / 1000);
    write(std::move(columns), synced);
    LifeSignal::getInstance().change(before, life);
    return life;
}

int LifeAPI::decrementLife() {
    const int before = getLife();
    const int life = std::max(before - 1, 0);
    write({{"life", life}});
    LifeSignal::getInstance().change(before, life);
    return life;
}

void LifeAPI::setTempUsedLife(int count) {
    Json::Members columns{{"temp_used_life", count}};
    if (count > 0) columns.emplace_back("temp_used_life_time", Clock::instance().sinceEpoch());
    write(std::move(columns));
}

// The lives come with the use, and go only if the server refuses it. Then a clock that they have ended goes on.
void LifeAPI::useCoins(int count) {
    const LifeContext before = row();
    const bool isFilledUp = before.life + count >= SelfStatus::getInstance().MAX_LIFE();
    // Filling the gauge makes `LifeSignal` end the clock and clear its start, so the old start is
    // kept in case of a refusal. With a maximum of 5 and 3 lives, 2 coins keep it; 1 coin leaves
    // the clock running, and 0 will do.
    const std::int64_t since = isFilledUp ? before.lifeCounterStartTime : 0;
    const std::shared_ptr<Todo> use = make<UseItemTask>(ItemContext(ItemID::LIFE_COIN, static_cast<unsigned>(count)));
    use->addEventListener(TaskEvent::START, *this, [this, count](const Event&) { setLife(getLife() + count); });
    // Takes the whole count back, which is right only if all of it was added. As `setLife` stops
    // at the maximum, at least `count` lives must be missing beforehand.
    use->addEventListener(GameAPIErrorEvent::ERROR, *this, [=, this](const Event&) { take(count, since); });
    _start(use);
}

// The next one comes an interval after `since`, unless one is on its way.
void LifeAPI::take(int count, std::int64_t since) {
    // Must come before `setLife`, which starts the clock by way of `LifeSignal`: the clock takes
    // up a start that it finds in the row, and begins a new interval if that is 0.
    if (row().lifeCounterStartTime == 0) write({{"life_counter_start_time", since}}, true);
    setLife(getLife() - count);
}

// Taken and forgotten together, or a sudden end would take two.
void LifeAPI::checkTempUsedLife() {
    const LifeContext now = row();
    if (now.tempUsedLife == 0) return;
    ARModel::Transaction transaction;
    // The interval is in seconds and the stored time in milliseconds. A life at stake for longer
    // than one interval is only forgotten, since it would have come back by now.
    if (timeSince(now.tempUsedLifeTime) < CoreConfig::LIFE_INTERVAL() * 1000) {
        take(1, now.tempUsedLifeTime / 1000);
    }
    setTempUsedLife(0);
    transaction.release();
}

void LifeAPI::checkAvailableIncreaseLifeByShare(const Available& callback) {
    // The first callback runs with the server's time, the second when that can't be had, which is
    // then told as the server's fault.
    serverTime::ask(
        *this, [callback](std::int64_t now) { callback(!hasSharedOn(now), false); },
        [callback] { callback(false, true); });
}

void LifeAPI::updateLastShareTime() {
    serverTime::ask(*this, [](std::int64_t now) { write({{"last_share_time", now}}); });
}

bool LifeAPI::increaseLifeFlag() const {
    return row().increaseLifeFlag;
}

void LifeAPI::setIncreaseLifeFlag(bool isDue) {
    write({{"increase_life_flag", isDue ? 1 : 0}});
}

LifeAPI::ShareResult LifeAPI::increaseLifeByShare() {
    ARModel::Transaction transaction;
    setIncreaseLifeFlag(false);
    const int before = getLife();
    const int life = setLife(before + ADDED_LIFE_BY_SHARE);
    transaction.release();
    // With full lives nothing was added, so the day's share isn't used up, though the flag is
    // cleared. With 4 of 5 lives the three added are cut to one, and the result is 5 new and 4
    // old.
    if (life == before) return {};
    updateLastShareTime();
    return {true, life, before};
}
