#include "map/AfterPlay.h"

#include "api/ApiUtil.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/SettingAPI.h"
#include "data/ItemID.h"
#include "data/SelfStatus.h"
#include "data/tables/EndedPlay.h"
#include "map/Map.h"
#include "map/OnceADay.h"
#include "ui/WindowManager.h"
#include "ui/WindowShowCommand.h"
#include "windows/GameStartWindow.h"

AfterPlay::AfterPlay(Map& map, ISceneManager& scenes, WayOn& wayOn, std::shared_ptr<LevelResultContext> result,
                     bool isFirstShow)
    : _map(map), _scenes(scenes), _wayOn(wayOn), _result(std::move(result)), _isFirstShow(isFirstShow),
      _level(LevelAPI::getInstance().getLevel(_result->levelID)), _headMapId(ApiUtil::headMapIdFor(_level->areaID)),
      _rewards(scenes.windowManager(), *_result) {}

CommandPtr AfterPlay::getShow() {
    return std::make_shared<WindowShowCommand>(*this, [this](OnResult onResult) {
        _onEnd = std::move(onResult);
        showResult();
        _scenes.windowManager().setMapFree(true);  // what waits for it comes behind the result
    });
}

void AfterPlay::showResult() {
    EndedPlay::forget(_result->startTime);
    WindowManager& windows = _scenes.windowManager();
    if (_result->isCleared()) {
        windows.showGameClearedWindow(_result, OnResult(*this, [this](bool isNext) { afterClear(isNext); }));
    } else if (_result->status == LevelResultType::RESET) {
        const auto offerAgain = [this](FunctionCommand& self) {
            self.then(onceADay());  // above the start window, which needn't wait for it
            retry();
        };
        CommandUtil::serial(true, *this, {windows.untilMapIsFree(), updateCell(), offerAgain});
    } else {
        const OnResult chosen(*this, [this, &windows](bool isRetry) {
            const auto next = [this, isRetry] { isRetry ? retry() : end(); };
            CommandUtil::serial(true, *this, {windows.untilMapIsFree(), onceADay(), updateCell(), next});
        });
        windows.showGameFailedWindow(_result, chosen);
    }
}

void AfterPlay::retry() {
    WindowManager& windows = _scenes.windowManager();
    CommandPtr lives;
    if (LifeAPI::getInstance().getLife() == 0) {
        lives = std::make_shared<WindowShowCommand>(*this, [&windows](OnResult onResult) {
            windows.showLifeWindow(true, WindowType::MODAL, std::move(onResult));
        });
    }
    const auto openStart = [this, &windows] {
        const auto chosen = OnResult::with<std::vector<ItemContext>>(
            *this, [this](bool isSubmitted, const std::vector<ItemContext>& items) {
                isSubmitted ? _wayOn.startPlay(_level, items) : end();
            });
        windows.showGameStartWindow(_level, chosen);
    };
    CommandUtil::serial(true, *this, {windows.untilMapIsFree(), lives, windows.untilMapIsFree(), openStart});
}

// In the order in which the player meets them. Each looks at how things stand when its turn comes, and also waits for
// another play, which the player can begin from a window.
void AfterPlay::afterClear(bool isNext) {
    WindowManager& windows = _scenes.windowManager();
    CommandItems steps;
    for (const auto step : {&AfterPlay::releaseItems, &AfterPlay::askForReview, &AfterPlay::offerNetworks,
                            &AfterPlay::offerBeginnersSet, &AfterPlay::onceADay, &AfterPlay::updateCell,
                            &AfterPlay::raiseStarLevel, &AfterPlay::openHarderStages, &AfterPlay::winSkin}) {
        steps.emplace_back(windows.untilMapIsFree());
        steps.emplace_back([this, step](FunctionCommand& self) { self.then((this->*step)()); });
    }
    steps.emplace_back([this, isNext](FunctionCommand& self) { self.then(goOn(isNext)); });
    steps.emplace_back(windows.untilMapIsFree());
    steps.emplace_back([this] { _rewards.showOpenedArea(); });
    CommandUtil::serial(true, *this, steps);
}

bool AfterPlay::isFirstClearOf(int levelId) const {
    return _result->isFirstCleared && !_result->isExtraStageMode && _level->levelID == levelId;
}

CommandPtr AfterPlay::releaseItems() {
    if (!isFirstClearOf(Param::LAST_TUTORIAL_LEVEL_ID)) return nullptr;
    GameStartWindow::autoSelectedItemId.push_back(ItemID::GRATE_COIN);
    return std::make_shared<WindowShowCommand>(*this, [&windows = _scenes.windowManager()](const OnResult& onResult) {
        windows.showReleaseItemWindow(OnResult(windows, [&windows, onResult](bool isSubmitted) {
            isSubmitted ? windows.showShopWindow(onResult) : onResult(false);
        }));
    });
}

CommandPtr AfterPlay::askForReview() {
    const bool isDue =
        isFirstClearOf(Param::SHOW_REVIEW_CLEARD_LEVEL_ID) && SelfStatus::getInstance().getEnabledReviewWindow(false);
    return isDue ? ApiUtil::checkAndOpenReviewWindow(_scenes.windowManager(), false, false) : nullptr;
}

CommandPtr AfterPlay::offerNetworks() {
    const bool isDue = isFirstClearOf(Param::SHOW_FACEBOOK_CLEARED_LEVEL_ID) &&
                       !SettingAPI::getInstance().getSetting().isLinked() &&
                       SelfStatus::getInstance().fetch().neverLinkToFacebook != 0;
    if (!isDue) return nullptr;
    return std::make_shared<WindowShowCommand>(*this, [&windows = _scenes.windowManager()](OnResult onResult) {
        windows.showSNSConnectWindow(RouteId::MAP, std::move(onResult));
    });
}

CommandPtr AfterPlay::offerBeginnersSet() {
    const bool isDue =
        isFirstClearOf(Param::OPEN_LIMITED_ITEM_CLEARED_LEVEL_ID) && ItemAPI::getInstance().canBuyLimitedBeginnerItem();
    return isDue ? ApiUtil::checkAndOpenLimitedItemWindow(_scenes.windowManager()) : nullptr;
}

CommandPtr AfterPlay::onceADay() {
    return onceADay::show(_scenes.windowManager(), false);
}

CommandPtr AfterPlay::updateCell() {
    return _map.updateContext(LevelAPI::getInstance().getLevel(_level->levelID));
}

CommandPtr AfterPlay::raiseStarLevel() {
    if (!_result->isStarLevelUp) return nullptr;
    return std::make_shared<WindowShowCommand>(*this, [&windows = _scenes.windowManager()](OnResult onResult) {
        windows.showStarLevelUpWindow(SelfStatus::getInstance().getStarLevel(), std::move(onResult));
    });
}

// No way leads on from the last of an area's harder stages.
CommandPtr AfterPlay::goOn(bool isNext) {
    if (_rewards.endsHarderArea()) {
        return CommandUtil::serial(false, *this, _rewards.celebrateHarderArea(), [this] { end(); });
    }
    const auto next = LevelAPI::getFromMapID(_level->nextMapID);
    const bool isNew = next && !next->isOpened && !MapCellButton::getTouchable(*next, _headMapId);
    const bool isUnseen = _isFirstShow && _headMapId == 1 && _level->nextMapID == 1;
    return _wayOn.to(
        _level->nextMapID,
        {.opensStartWindow = isNew && isNext, .isFirstClear = isUnseen, .end = {*this, [this] { end(); }}});
}
