#include "map/AreaRewards.h"

#include "api/ApiUtil.h"
#include "api/ExtraStageInfoAPI.h"
#include "api/LevelAPI.h"
#include "api/StatusAPI.h"
#include "data/AnnounceData.h"
#include "data/TrackerUtil.h"
#include "data/tables/ARModel.h"
#include "devkit/CommandUtil.h"
#include "ui/WindowManager.h"
#include "ui/WindowShowCommand.h"
#include "windows/SkinApiUtil.h"

AreaRewards::AreaRewards(WindowManager& windows, const LevelResultContext& result) : _windows(windows) {
    const auto level = LevelAPI::getInstance().getLevel(result.levelID);
    if (!result.isCleared() || !level) return;
    _areaID = level->areaID;
    const bool isLast = LevelAPI::getIsLastLevelOfArea(*level);
    _isLastOfArea = isLast && !Param::extraStageMode;
    _endsHarderArea = LevelAPI::endsHarderArea(result);
    if (_endsHarderArea && result.isFirstCleared) TrackerUtil::sendExtraAreaCompleteEvent(_areaID);
    _wasSomewhereElse = !isLast || ApiUtil::playerHeadMapId() != level->mapID;
    if (!isOpenable()) return;
    _opensHarderStages = true;
    ExtraStageInfoAPI& areas = ExtraStageInfoAPI::getInstance();
    ARModel::Transaction transaction;
    areas.setOpenable(_areaID, true);
    areas.setOpenableAnnounceStatus(_areaID, AnnounceData::ANNOUNCE_RESERVATION);
    transaction.release();
}

bool AreaRewards::isOpenable() const {
    return !Param::extraStageMode && !StatusAPI::getInstance().getIsOpenedExtraArea(_areaID) &&
           ExtraStageInfoAPI::getInstance().checkExtraAreaOpenable(_areaID);
}

CommandPtr AreaRewards::askForGift() {
    if (!_endsHarderArea) return nullptr;
    return std::make_shared<WindowShowCommand>(*this, [this](const OnResult& onResult) {
        ApiUtil::getClearExtraGift(_areaID, _windows, [this, onResult](int giftCount) {
            _giftCount = giftCount;
            onResult(true);
        });
    });
}

CommandPtr AreaRewards::openHarderStages() {
    if (!_opensHarderStages) return nullptr;
    return CommandUtil::serial(
        false, *this, [this] { StatusAPI::getInstance().openExtraStage(_areaID); },
        std::make_shared<WindowShowCommand>(
            *this, [this](OnResult onResult) { _windows.showExSplashWindow(std::move(onResult)); }));
}

CommandPtr AreaRewards::winSkin() {
    if (!_isLastOfArea) return nullptr;
    return CommandUtil::serial(
        false, *this, [this] { announceExistence(); },
        std::make_shared<WindowShowCommand>(*this, [this](const OnResult& onResult) {
            SkinApiUtil::openAreaSkin(_windows, _areaID, [onResult] { onResult(true); });
        }));
}

// Who leaves an area hears that it has harder stages, even if he has too few stars for them.
void AreaRewards::announceExistence() const {
    ExtraStageInfoAPI& areas = ExtraStageInfoAPI::getInstance();
    const bool isUntold = areas.getExistenceAnnounceStatus(_areaID) == AnnounceData::NO_ANNOUNCE &&
                          areas.getOpenableAnnounceStatus(_areaID) == AnnounceData::NO_ANNOUNCE;
    if (isUntold && areas.getIsExistence(_areaID) && !StatusAPI::getInstance().getIsOpenedExtraArea(_areaID)) {
        areas.setExistenceAnnounceStatus(_areaID, AnnounceData::ANNOUNCE_RESERVATION);
    }
}

CommandPtr AreaRewards::celebrateHarderArea() {
    return CommandUtil::serial(
        false, *this,
        {std::make_shared<WindowShowCommand>(
             *this, [this](OnResult onResult) { _windows.showExClearSplashWindow(std::move(onResult)); }),
         std::make_shared<WindowShowCommand>(*this, [this](OnResult onResult) {
             _windows.showClearExtraStageWindow(_giftCount, std::move(onResult));
         })});
}

void AreaRewards::showOpenedArea() {
    if (_opensHarderStages && _wasSomewhereElse) _windows.showMapWindow({_areaID});
}
