#include "OrdinaryPlays.h"

#include <algorithm>
#include <functional>

#include "platform/flow/Owner.h"
#include "platform/flow/RunLoop.h"
#include "player/Player.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "session/GameManager.h"

namespace {

constexpr int NEVER = -1;  // less than any target

std::vector<std::string> leftUndone() {
    std::vector<std::string> left;
    if (!FieldData::isAllErase()) left.push_back("tiles");
    for (const ConditionItemData& condition : PuzzleClearConditionInfo::getAllConditions()) {
        if (!condition.getResult()) {
            left.push_back(Json::array({condition.mode, condition.colorId, condition.totalNum}).write());
        }
    }
    return left;
}

int turnsOrSecondsLeft() {
    return PuzzlePlayInfo::stageData->isTimed() ? static_cast<int>(GameGlobal::timer.lifeSecond())
                                                : GameGlobal::turnLogic.currentTurnNum;
}

}  // namespace

// Notes whenever there is more money than before and nothing else left to do.
class OrdinaryPlays::Onlooker : public Owner {
public:
    explicit Onlooker(int limit) : _limit(limit) {
        RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, *this, &Onlooker::look);
    }

    Play play;
    std::vector<std::string> left;

private:
    void look() {
        const GameManager& game = GameManager::instance();
        const bool isWaiting = game.isWaitingForTrail();
        if (!isWaiting && (!game.isRunning() || PuzzlePlayInfo::enableGame)) return;
        const int money = PuzzleScoreInfo::totalScore();
        left = leftUndone();
        if (left.empty() && (play.empty() || money > play.back().money)) play.push_back({money, _used});
        if (isWaiting) _used = std::max(_used, _limit - turnsOrSecondsLeft());
    }

    int _limit;
    int _used = NEVER;  // when the last chain was traced
};

OrdinaryPlays::OrdinaryPlays(StageOnTrial& trial, int limit, int times, unsigned firstSeed) : times(times) {
    constexpr int ENDLESS = 2'000'000'000;
    const StageOnTrial::Goal today = trial.goal();
    trial.set({limit, ENDLESS});
    for (int i = 0; i < times; ++i) {
        Onlooker onlooker(limit);
        const Recording play = player::play(trial.level(), firstSeed + static_cast<unsigned>(i), trial.isExtra());
        stuck += play.isStuck;
        shuffles += play.shuffles;
        if (onlooker.play.empty()) {
            for (const std::string& condition : onlooker.left) ++unmet[condition];
        }
        _plays.push_back(std::move(onlooker.play));
        freeReleased();
    }
    trial.set(today);
}

int OrdinaryPlays::wins(StageOnTrial::Goal goal) const {
    const auto isWon = [&](const Play& play) { return targetOf(play, goal.limit) >= goal.target; };
    return static_cast<int>(100 * std::ranges::count_if(_plays, isWon) / times);
}

int OrdinaryPlays::highestTarget(int limit, int percentOfWins) const {
    std::vector<int> targets;
    for (const Play& play : _plays) targets.push_back(targetOf(play, limit));
    std::ranges::sort(targets, std::greater());
    constexpr int ROUND = 100;
    return std::max(0, targets[static_cast<std::size_t>(percentOfWins * (times - 1) / 100)] / ROUND * ROUND);
}

int OrdinaryPlays::targetOf(const Play& play, int limit) const {
    const auto tooLate = std::ranges::find_if(play, [limit](const Reached& reached) { return reached.limit >= limit; });
    return tooLate == play.begin() ? NEVER : std::prev(tooLate)->money;
}
