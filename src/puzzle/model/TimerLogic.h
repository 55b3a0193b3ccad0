#pragma once

#include <functional>
#include <vector>

#include "platform/flow/Owner.h"
#include "puzzle/model/GameConfig.h"

// The time that is left, in frames, so that it stands still whenever the play does. Two counters of what has passed:
// what is shown decides and follows the animations; what is saved takes gains and losses at once.
class TimerLogic : public Owner {
public:
    bool enableGame() const { return counter < _totalCount || _flights > 0; }
    unsigned lifeCount() const { return left(counter); }
    unsigned lifeCount2() const { return left(counterSaveNum); }
    unsigned lifeSecond() const { return (lifeCount() + FPS - 1) / FPS; }
    int getTotalCount() const { return _totalCount; }

    // One that is resumed has used some frames, and may be longer than its stage already.
    void readyGame(unsigned seconds, bool canGrow, int passed = 0, int totalCount = 0);
    void progress();     // a frame has passed
    bool enableBonus();  // uses up a second of bonus time; false when there was none left
    void continueGame(unsigned seconds, bool isTimeUp);  // or a dynamite has ended the play
    void addTimeByOnetimeItem(unsigned seconds) { _totalCount += static_cast<int>(seconds * FPS); }
    // Won by energy, or lost: first for the save, then once more when it arrives.
    void recover(const std::vector<int>& energySet, bool forSaveData = false);

    int counter = 0;
    int counterSaveNum = 0;

    std::function<void()> onTenSeconds;  // only so little is left

private:
    static constexpr unsigned FPS = GameConfig::baseFps;

    unsigned left(int passed) const { return passed < _totalCount ? static_cast<unsigned>(_totalCount - passed) : 0; }
    void recoverSeconds(int seconds, bool forSaveData);

    int _totalCount = 0;
    int _flights = 0;  // of energy, on their way to what is shown; what they bring may still save the play
    bool _canGrow = true;
    bool _hasWarned = false;
    bool _continueVoiceExist = false;  // which the warning would interrupt
};
