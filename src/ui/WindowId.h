/*
 * Gives each kind of window a text that serves as its id. `WindowManager` keeps such ids in
 * `_currentWindowId`, `_nextWindowId` and `_coming` and compares them as whole texts, so two kinds
 * must not share one. An empty id is reserved there for "no window" and must not be used here. The
 * constants are views of string literals, so they stay valid for the whole run and need no
 * allocation.
 */
#pragma once

#include <string_view>

// Every kind of window. The spellings are part of what others compare with.
namespace WindowId {

// While GAME_CONTINUE is on top, `requireClosingCurrentWindow` returns false, so the back key
// leaves that window open.
constexpr std::string_view GAME_START = "game_start", GAME_CLEARED = "game_cleared", GAME_SETTING = "game_setting",
                           GAME_CONTINUE = "game_continue", GAME_FAILED = "game_failed",
                           GAME_ALL_CLEARED = "game_all_cleared", CLEAR_EXTRA_STAGE = "clear_extra_stage";

// Names and texts differ in places: MESSAGE_RECEIVED stands for `message_recived`, and
// `message_receivedAndReply` mixes underscores with capitals. Compare through the constants, since
// a literal typed after the name may not match.
constexpr std::string_view MESSAGE = "message", MESSAGE_RECEIVED = "message_recived",
                           MESSAGE_RECEIVED_AND_REPLY = "message_receivedAndReply",
                           MESSAGE_RECEIVED_REQUEST = "message_received_request", MESSAGE_REPLIED = "message_replied",
                           MESSAGE_REPLIED_UNLOCK = "message_replied_unlock",
                           MESSAGE_REPLY_UNLOCK_SENT = "message_reply_unlock_sent",
                           MESSAGE_REPLY_LIFE_SENT = "message_reply_life_sent";

// `life` is the beginning of every other text in this group, so a test by prefix would take
// `life_coin` for LIFE as well.
constexpr std::string_view LIFE = "life", LIFE_COIN = "life_coin", LIFE_REQUEST = "life_request",
                           LIFE_REQUEST_SENT = "life_request_sent", LIFE_INVITE = "life_invite",
                           LIFE_INVITE_SELECT = "life_invite_select", LIFE_INVITE_SENT = "life_invite_sent";

constexpr std::string_view UNLOCK = "unlock", UNLOCK_REQUEST = "unlock_request",
                           UNLOCK_REQUEST_SENT = "unlock_request_sent", UNLOCK_STAR = "unlock_star",
                           UNLOCK_SUCCESS = "unlock_success";

// The names say WEEKRY and the texts weekly, so a search for one spelling does not find the other.
constexpr std::string_view WEEKRY_OPEN = "weekly_open", WEEKRY_INTRO = "weekly_intro",
                           WEEKRY_RANKING = "weekly_ranking", WEEKRY_LAST_RANKING = "weekly_last_ranking",
                           WEEKRY_LAST_RANKING_RESULT = "weekly_last_ranking_result", WEEKRY_MANUAL = "weekly_manual",
                           WEEKRY_GAME_START = "weekly_game_start", WEEKRY_GAME_CLEAR = "weekly_game_clear",
                           WEEKRY_GAME_FAILED = "weekly_game_failed", WEEKRY_BEST_SCORE = "weekly_best_score",
                           WEEKRY_FRIEND_OVERTAKE = "weekly_friend_overtake",
                           WEEKRY_SETTING_FOR_FIRST = "weekly_setting_for_first", WEEKRY_PRESENT = "weekly_present",
                           WEEKRY_OFF = "weekly_off";

// Case counts in a comparison: SPECIAL_STAGE_SELECT is `specialstageSelect` with a small s, unlike
// the other texts here.
constexpr std::string_view SPECIAL_STAGE = "specialStage", SPECIAL_STAGE_OPENING_SPLASH = "specialStageOpeningSplash",
                           SPECIAL_STAGE_ABOUT = "specialStageAbout", SPECIAL_STAGE_COURSE = "specialStageCourse",
                           SPECIAL_STAGE_SELECT = "specialstageSelect",
                           SPECIAL_STAGE_GAME_START = "specialStageGameStart",
                           SPECIAL_STAGE_GAME_CLEARED = "specialStageGameCleared",
                           SPECIAL_STAGE_GAME_FAILED = "specialStageGameFailed",
                           OPEN_SKIN_SPECIAL_STAGE = "specialStageOpenSkin";

constexpr std::string_view MAJOR_VERSION_UPDATE = "major_version_update", MAP = "map", EXSPLASH = "exsplash",
                           EXSPLASH_CLEAR = "exsplash_clear", SKIN = "skin", OPEN_AREA_SKIN = "openAreaSkin",
                           STAR_LEVEL_UP = "starLevelUp", DAILY_SCRATCH_START = "dailyScratchStart",
                           DAILY_SCRATCH_MAIN = "dailyScratchMain", DAILY_SCRATCH_LIST = "dailyScratchList";

constexpr std::string_view FACEBOOK_CONNECT = "facebookConnect", SNS_CONNECT = "snsConnect",
                           SNS_CANCEL_CONFIRM = "snsCancelConfirm", SEND_COIN = "send_coin", SHARE = "share",
                           GENERAL_SHARE = "general_share", REVIEW = "review", NEWS = "news", CAMPAIGN = "campaign";

// ITEM_PURCHASE is the other id, besides GAME_CONTINUE, that `requireClosingCurrentWindow` turns
// down.
constexpr std::string_view SHOP = "shop", ITEM_PURCHASE = "item_purchase", ITEM_RELEASE = "item_release",
                           TRY_ITEM = "try_item", LIMITED_ITEM = "limited_item", STATUS = "status", SETTING = "setting",
                           HELP = "help", OTHERS = "others", HOWTO = "howto", ERROR = "error";

}  // namespace WindowId
