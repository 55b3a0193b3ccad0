#pragma once

#include <string_view>

struct LevelResultContext;
struct WeeklyStageResultContext;

// What statistics would like to know of a play. There is no
// such service on the desktop, so nothing is collected or sent.
namespace TrackerUtil {

inline void sendGameResult(const LevelResultContext&) {}
inline void sendGameProgress(int /*levelId*/) {}
inline void sendAreaCompleteEvent(int /*areaId*/) {}
inline void sendExtraAreaOpenEvent(int /*areaId*/) {}
inline void sendExtraAreaCompleteEvent(int /*areaId*/) {}
inline void sendLifeRequest() {}
inline void sendScratchItem(int /*itemId*/, int /*count*/) {}
inline void sendBuyUnlockItem(int /*checkpointId*/) {}
inline void sendUseLifeCoinItem() {}
inline void sendFreeUseLifeCoinEvent() {}
inline void sendWebViewEvent(std::string_view /*path*/, std::string_view /*label*/) {}
inline void sendTweetEvent(std::string_view /*text*/, std::string_view /*label*/) {}
inline void sendLineEvent(std::string_view /*text*/, std::string_view /*label*/) {}
inline void sendNotificationRecieved(std::string_view /*message*/, std::string_view /*label*/) {}
inline void sendOpenSkinEvent(std::string_view /*skinId*/) {}
inline void sendOpenIncentiveEvent(std::string_view /*incentiveId*/) {}
inline void sendIncentiveItem(int /*itemId*/, int /*count*/) {}
inline void sendSettingSkinID(std::string_view /*skinId*/) {}
inline void sendTabID(std::string_view /*category*/, std::string_view /*tabId*/) {}
inline void sendStarLevelUpEvent(int /*starLevel*/) {}
inline void sendWindowInitializeEvent(std::string_view /*windowId*/) {}
inline void sendSQLError(int /*routeId*/, int /*detailId*/) {}

}  // namespace TrackerUtil

namespace TrackerUtilForWeeklyStage {

inline void sendGameResult(const WeeklyStageResultContext&) {}
inline void sendSettingIcon(int /*iconId*/) {}

}  // namespace TrackerUtilForWeeklyStage

namespace TrackerUtilForSpecialStage {

inline void sendGameResult(const LevelResultContext&) {}
inline void sendGameProgress(int /*levelId*/, int /*eventStartStageId*/) {}
inline void sendSpecialStageOpenEvent(std::string_view /*eventId*/) {}
inline void sendSpecialStageAboutEvent(std::string_view /*eventId*/) {}
inline void sendSpecialStageCourseClearEvent(std::string_view /*eventId*/, int /*courseId*/) {}
inline void sendSpecialStageCompleteEvent(std::string_view /*eventId*/) {}

}  // namespace TrackerUtilForSpecialStage
