// What a player does that ends in a result.

#include "Acts.h"
#include "HardMode.h"
#include "api/ExtraStageInfoAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/SpecialStageAPI.h"
#include "api/StatusAPI.h"
#include "api/UserAPI.h"
#include "api/WeeklyStageAPI.h"
#include "data/ItemID.h"
#include "data/MapPoints.h"
#include "data/Param.h"
#include "data/PlayerProgress.h"
#include "data/tables/EndedPlay.h"
#include "data/tables/Item.h"
#include "long/Chance.h"
#include "player/EventResult.h"
#include "player/WeeklyResult.h"

namespace {

// Some of those that he has.
std::vector<ItemContext> chooseItems() {
    std::vector<ItemContext> chosen;
    for (const int id : {ItemID::MONEY_COIN, ItemID::GRATE_COIN, ItemID::SPECIAL_COLOR_COIN, ItemID::MONEY_UP_COIN,
                         ItemID::SHUFFLE_CARD}) {
        // One of a kind at most, so a use can't take more than he has.
        if (Item::getCtx(id).totalCount > 0 && below(3) == 0) chosen.emplace_back(id, 1);
    }
    return chosen;
}

Json usesOf(const std::vector<ItemContext>& items) {
    Json uses = Json::object();
    for (const ItemContext& used : items) {
        // A shuffle card can be among the items of the result, but its use is not told to the
        // ledger.
        if (used.id != ItemID::SHUFFLE_CARD) uses.set(nameOf(used.id), -1);
    }
    return uses;
}

// Of the next level, or of one that he has won, perhaps in the harder mode.
std::shared_ptr<LevelResultContext> anyResult() {
    const int cleared = PlayerProgress().getNormalCleardLevel();
    auto result = std::make_shared<LevelResultContext>();
    // If below(n) gives 0 to n - 1 and the last level won is 10, half of the results are for level
    // 11 and the others take 0 to 11 off it. Level 0 is among them.
    result->levelID = cleared + 1 - static_cast<int>(below(2) * below(static_cast<std::size_t>(cleared) + 2));
    // The next level is never played in the harder mode, and a level already won only if its area
    // has one.
    const bool hasHarder = result->levelID <= cleared &&
                           ExtraStageInfoAPI::getInstance().getIsExistence(MapPoints::getAreaID(result->levelID));
    result->isExtraStageMode = hasHarder && below(2) == 0;
    const bool isWon = below(4) > 0;
    result->status = isWon ? LevelResultType::CLEAR : LevelResultType::GAMEOVER;
    result->score = static_cast<int>(below(9000)) + 1;
    result->getStar = isWon ? static_cast<int>(below(3)) + 1 : 0;
    // The start time is also the key by which tellEndedPlay() has the play forgotten.
    result->startTime = result->endTime = Clock::instance().sinceEpoch();
    result->useItems = chooseItems();
    return result;
}

Deed whatIsWonBy(const LevelResultContext& result) {
    Deed won{.adds = Json::object({{"total score", result.score}})};
    // A lost play still adds to the total score, but sets no best score and no stars.
    if (!result.isCleared()) return won;
    // The harder mode has its level numbers shifted, so its bests stand beside those of the normal
    // mode instead of replacing them.
    const std::string level =
        std::to_string(result.levelID + (result.isExtraStageMode ? Param::LEVELID_DIFF_EXTRA : 0));
    won.bests = Json::object({{"score " + level, result.score}, {"stars " + level, result.getStar}});
    return won;
}

}  // namespace

void Acts::play() {
    const auto result = anyResult();
    const HardMode mode(result->isExtraStageMode);
    // Two deeds, because they are kept in different places: damage to the queue's database makes
    // the uses uncertain, but not the score.
    const Deed won = whatIsWonBy(*result), uses{.adds = usesOf(result->useItems), .keeper = QUEUE};
    Deed all = won;
    for (const auto& [name, count] : uses.adds.members()) all.adds.set(name, count);
    // Told as one deed, since the ledger holds a single open one and a second announcement would
    // push out the first.
    _diary.may(all);
    // It is kept before it is sent.
    Owner listener;
    LevelAPI& api = LevelAPI::getInstance();
    // Both listeners are in place before registerResult(), so an outcome that comes during the
    // call is not missed.
    api.addEventListener(GameAPIEvent::COMPLETE, listener, [&](const Event&) {
        _diary.did(won);
        _diary.did(uses);
    });
    api.addEventListener(GameAPIErrorEvent::ERROR, listener, [&](const Event&) { _diary.say(Diary::NOT_KEPT); });
    api.registerResult(result);
    // Said in either case. After the two outcomes nothing is open and it changes nothing; without
    // them the whole play becomes an open entry.
    _diary.say(Diary::UNKNOWN);
    tellEndedPlay();
}

// The life is at stake while he is asked whether to go on.
void Acts::lose() {
    LifeAPI& lives = LifeAPI::getInstance();
    if (lives.getLife() == 0) return;
    lives.setTempUsedLife(1);
    // Told before the question, so the life counts as gone even if the game ends while he is
    // asked.
    _diary.did({.adds = Json::object({{"lives", -1}})});
    _game.ask(UserAPI::getInstance(), [](UserAPI& api) { api.getUserData(); }, [](const CallAPI&) {});
    // The stake is cleared and the life taken in one transaction. With the first alone kept,
    // nothing would be left of the loss that the diary has already told.
    ARModel::Transaction transaction;
    lives.setTempUsedLife(0);
    lives.decrementLife();
    transaction.release();
}

void Acts::playWeek() {
    // Last week's prizes are still in what the game tells, long after they were given.
    const auto told = [this](const CallAPI&) { _diary.did(_game.surprise()); };
    const auto getWeek = [](WeeklyStageAPI& api) { api.getDisplay(StatusAPI::getInstance().getTotalStars()); };
    // No deed is announced here: Game::watch() does so while the server answers, and sets the
    // surprise that is read in told. Without an outcome ask() leaves it open and no play follows.
    if (!_game.ask(WeeklyStageAPI::getInstance(), getWeek, told)) return;
    const auto result = weeklyResult(static_cast<int>(below(5000)) + 1000);
    result->useItems = chooseItems();
    end(*result, result->score, result->useItems);
}

void Acts::playEvent() {
    if (!SpecialStageAPI::getInstance().getSpecialStageInfoContext(EVENT)) return;  // it is away this week
    const auto result = eventResult(EVENT, static_cast<int>(below(25)), static_cast<int>(below(4)));
    result->startTime = result->endTime = Clock::instance().sinceEpoch();
    result->useItems = chooseItems();
    end(*result, result->score, result->useItems);
}

void Acts::end(const IContext& result, int score, const std::vector<ItemContext>& items) {
    Json adds = usesOf(items);
    adds.set("total score", score);
    EndedPlay::keep(result);
    // Told once the play is kept. The keeper also makes the ledger remember this as the latest
    // ended play, whose uses a new server may take again.
    _diary.did({.adds = adds, .keeper = MAIN});
    tellEndedPlay();
}

// The map lets him do nothing else until the server has it.
void Acts::tellEndedPlay() {
    // Runs only when the question has succeeded. Otherwise the play stays the latest one, and the
    // loop asks again.
    const auto forget = [](std::int64_t play) { return [play](const CallAPI&) { EndedPlay::forget(play); }; };
    for (int tries = 0; const std::shared_ptr<IContext> ended = EndedPlay::latest(); ++tries) {
        // Both failed questions and plays that were taken count as tries; after 50 the day is told
        // as broken instead of going on forever.
        if (tries == 50) return _diary.say(Diary::BROKEN, "the server never takes the result of a play");
        if (const auto week = std::dynamic_pointer_cast<WeeklyStageResultContext>(ended)) {
            const int stars = StatusAPI::getInstance().getTotalStars();
            _game.ask(
                WeeklyStageAPI::getInstance(), [=](WeeklyStageAPI& api) { api.registGame(week, stars); },
                forget(week->startTime));
        } else if (const auto event = std::dynamic_pointer_cast<LevelResultContext>(ended); !event->isSpecialStage) {
            // A normal level has gone through LevelAPI::registerResult() in play(), so it is
            // dropped here without a question.
            EndedPlay::forget(event->startTime);
        } else {
            _game.ask(
                SpecialStageAPI::getInstance(), [=](SpecialStageAPI& api) { api.registGame(event); },
                forget(event->startTime));
        }
    }
}
