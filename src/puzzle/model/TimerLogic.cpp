/*
 * Moves two frame counters towards a common total. progress advances both, while recover changes
 * one at a time, so each gain or loss needs a call for the save and a later one for the display.
 * readyGame sets the total and clears what an earlier play left behind.
 */
#include "puzzle/model/TimerLogic.h"

#include <algorithm>
#include <numeric>

#include "platform/motion/Tween.h"

namespace {

constexpr int MAX_COUNT = 99 * static_cast<int>(GameConfig::baseFps);
constexpr unsigned WARNING_SECONDS = 10;

}  // namespace

void TimerLogic::readyGame(unsigned seconds, bool canGrow, int passed, int totalCount) {
    _canGrow = canGrow;
    _totalCount = std::max(static_cast<int>(seconds * FPS), totalCount);
    counter = counterSaveNum = passed;
    _flights = 0;
    _hasWarned = _continueVoiceExist = false;
}

void TimerLogic::progress() {
    counter = std::min(counter + 1, _totalCount);
    counterSaveNum = std::min(counterSaveNum + 1, _totalCount);
    // Seconds are rounded up, so the warning comes when exactly ten are left, not a frame earlier.
    // It counts as given even when the voice holds it back.
    if (_hasWarned || lifeSecond() > WARNING_SECONDS) return;
    _hasWarned = true;
    if (!_continueVoiceExist && onTenSeconds) onTenSeconds();
}

bool TimerLogic::enableBonus() {
    const bool wasLeft = counter <= _totalCount;
    // The counters may pass the total here; left() then gives 0.
    counter = counterSaveNum = counter + static_cast<int>(FPS);
    return wasLeft;
}

void TimerLogic::continueGame(unsigned seconds, bool isTimeUp) {
    constexpr double VOICE_SECONDS = 1.5;
    _continueVoiceExist = true;
    tween::delayedCall(*this, VOICE_SECONDS, [this] { _continueVoiceExist = false; });
    // After a timeout the new seconds count from nothing left; after a dynamite they add to what
    // remained.
    if (isTimeUp) counter = counterSaveNum = _totalCount;
    recoverSeconds(static_cast<int>(seconds), true);
    recoverSeconds(static_cast<int>(seconds), false);
}

void TimerLogic::recover(const std::vector<int>& energySet, bool forSaveData) {
    if (energySet.empty()) return;
    recoverSeconds(std::accumulate(energySet.begin(), energySet.end(), 0), forSaveData);
    // A saved call without its second one would keep enableGame true after the time is up.
    _flights += forSaveData ? 1 : -1;
}

void TimerLogic::recoverSeconds(int seconds, bool forSaveData) {
    int& passed = forSaveData ? counterSaveNum : counter;
    passed -= seconds * static_cast<int>(FPS);
    // A gain of more time than has passed may make the play longer, up to a limit.
    if (passed < 0 && forSaveData && _canGrow) {
        // With 5 of 60 seconds passed, a gain of 8 leaves the saved counter at 0 and makes the
        // total 63. The outer max keeps a total that is already above the limit.
        _totalCount = std::max(_totalCount, std::min(_totalCount - passed, MAX_COUNT));
    }
    passed = std::clamp(passed, 0, _totalCount);
    if (!forSaveData && lifeSecond() > WARNING_SECONDS) _hasWarned = false;
}
