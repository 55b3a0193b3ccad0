#include "api/ApiUtil.h"

#include <algorithm>

#include "api/CallAPI.h"
#include "api/ExtraStageInfoAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeTimer.h"
#include "api/SettingAPI.h"
#include "api/UserAPI.h"
#include "data/Param.h"
#include "data/PlayerProgress.h"
#include "data/SelfStatus.h"
#include "data/tables/Level.h"
#include "devkit/CommandUtil.h"
#include "media/texts/SystemDialogs.h"
#include "platform/data/Numbers.h"
#include "platform/flow/Clock.h"
#include "platform/window/AlertDialogs.h"
#include "ui/IRootView.h"
#include "ui/Loading.h"

namespace {

constexpr int FAILURES_BEFORE_A_BACKUP = 5;
constexpr int NEVER_COMPARED = -1;
constexpr int BUSY_FROM = 18, BUSY_PARTS = 3;  // in the evening a third of the players come at a time

// These flows belong to nobody.
Owner& everybody() {
    static Owner owner;
    return owner;
}

bool isThisPlayersHour() {
    const Clock::Calendar now = Clock::instance().local();
    if (now.hour < BUSY_FROM) return true;
    const std::string& memid = SelfStatus::getInstance().memid();
    const std::size_t sign = memid.find("%3A");
    const int number = sign == memid.npos ? 0 : std::max(toInt(std::string_view(memid).substr(sign + 3)), 0);
    return number % BUSY_PARTS == (now.day + now.hour) % BUSY_PARTS;
}

void sendBackup(const std::shared_ptr<CallAPI>& check, const std::function<void(ApiUtil::Backup)>& tell) {
    const Json body = std::any_cast<Json>(check->completeEvent()->data);
    if (body.isNull()) {
        PlayerProgress().clearRegisterScoreFailed();
        tell(ApiUtil::Backup::NEEDLESS);
        return;
    }
    LevelAPI& api = LevelAPI::getInstance();
    const auto backup = std::make_shared<CallAPI>(
        api, [&api, levels = check->completeEvent()->collection(), body] { api.backupToServer(levels, body); });
    CommandUtil::serial(true, everybody(),
                        {backup, [backup, tell] {
                             if (backup->isCompleted()) PlayerProgress().clearRegisterScoreFailed();
                             tell(backup->isCompleted() ? ApiUtil::Backup::SUCCESS : ApiUtil::Backup::FAILED);
                         }});
}

void askAgain(const std::string& message, std::function<void()> retry, std::function<void()> cancel) {
    AlertDialogs::instance().show(everybody(),
                                  {.title = StringBuilder::syncroTitle(),
                                   .message = message,
                                   .cancelLabel = "キャンセル",
                                   .otherLabels = {"リトライ"}},
                                  [retry = std::move(retry), cancel = std::move(cancel)](const AlertAnswer& answer) {
                                      answer.button == "1" ? retry() : cancel();
                                  });
}

void neverClose() {
    AlertDialogs::instance().show(
        everybody(),
        {.title = StringBuilder::syncroTitle(), .message = StringBuilder::syncroSuccess(), .cancelLabel = "OK"},
        [](const AlertAnswer&) { neverClose(); });
}

// Who waits for no result waits under the loading overlay.
void giveUp(const std::function<void(bool)>& onResult) {
    onResult ? onResult(false) : Loading::instance().hide();
}

void recover(const std::function<void(bool)>& onResult) {
    PlayerProgress().clearRegisterScoreFailed();
    LevelAPI& api = LevelAPI::getInstance();
    const auto recovery = std::make_shared<CallAPI>(api, [&api] { api.forceUpdateFromServer(); });
    CommandUtil::serial(true, everybody(), {1, recovery, [recovery, onResult] {
                                                if (!recovery->isCompleted()) {
                                                    askAgain(
                                                        StringBuilder::syncroRecoveryFailed(),
                                                        [onResult] { recover(onResult); },
                                                        [onResult] { giveUp(onResult); });
                                                } else if (onResult) {
                                                    onResult(true);
                                                } else {
                                                    neverClose();
                                                }
                                            }});
}

}  // namespace

int ApiUtil::playerHeadMapId() {
    return std::min(PlayerProgress().getHeadMapID(), CoreConfig::MAX_HEAD_MAP_ID);
}

int ApiUtil::getPlayerNormalStageHeadMapId() {
    return std::min(PlayerProgress().getNormalHeadMapID(), CoreConfig::MAX_HEAD_MAP_ID);
}

int ApiUtil::getPlayerExtraStageHeadMapId(int areaID) {
    return std::min(PlayerProgress().getExtraHeadMapIDofArea(areaID), CoreConfig::MAX_HEAD_MAP_ID);
}

int ApiUtil::headMapIdFor(int areaID) {
    return Param::extraStageMode ? getPlayerExtraStageHeadMapId(areaID) : playerHeadMapId();
}

bool ApiUtil::isTutorialCompleted() {
    return Param::extraStageMode || PlayerProgress().getCleardLevel() >= Param::LAST_TUTORIAL_LEVEL_ID;
}

// The hard mode counts where there is one, up to the last level that was won.
void ApiUtil::refreshTotalStars() {
    const int cleared = PlayerProgress().getNormalCleardLevel();
    const auto levels = Level::fetch(0, cleared + 1);
    if (static_cast<int>(levels.size()) <= cleared) return;
    const auto areas = ExtraStageInfoAPI::getInstance().getContextList();
    int total = 0;
    for (const auto& level : levels) {
        total += level->normalMaxStar;
        const auto area = static_cast<std::size_t>(level->areaID);
        if (area < areas.size() && areas[area].existence) total += level->extraMaxStar;
    }
    SelfStatus::getInstance().setTotalStarsToLocal(total);
}

void ApiUtil::checkBackup(bool isForce, std::function<void(Backup)> onResult) {
    const int failed = PlayerProgress().getRegisterScoreFailed();
    const bool isDue = failed >= FAILURES_BEFORE_A_BACKUP || failed == NEVER_COMPARED;
    if (!isForce && (!isDue || !isThisPlayersHour())) return;

    const auto tell = [onResult = std::move(onResult)](Backup outcome) {
        if (onResult) onResult(outcome);
    };
    LevelAPI& api = LevelAPI::getInstance();
    const auto check = std::make_shared<CallAPI>(api, [&api] { api.checkAllLevelLocalAndServer(); });
    CommandUtil::serial(true, everybody(), {check, [check, failed, tell] {
                                                if (!check->isCompleted()) {
                                                    tell(Backup::FAILED);
                                                    return;
                                                }
                                                if (failed == NEVER_COMPARED)
                                                    PlayerProgress().clearRegisterScoreFailed();
                                                sendBackup(check, tell);
                                            }});
}

void ApiUtil::startSyncro(std::function<void(bool succeeded)> onResult) {
    LifeTimer::getInstance().correctStartTime();
    checkBackup(true, [onResult = std::move(onResult)](Backup outcome) {
        if (outcome != Backup::FAILED) {
            recover(onResult);
            return;
        }
        askAgain(
            StringBuilder::syncroBackupFailed(), [onResult] { startSyncro(onResult); },
            [onResult] { giveUp(onResult); });
    });
}

CommandPtr ApiUtil::saveSetting(const SettingContext& setting, std::function<void(bool)> onResult, bool execute) {
    SettingAPI& api = SettingAPI::getInstance();
    const auto call = std::make_shared<CallAPI>(api, [&api, setting] { api.saveSetting(setting); });
    return CommandUtil::serial(execute, everybody(), {call, [call, onResult = std::move(onResult)] {
                                                          if (onResult) onResult(call->isCompleted());
                                                      }});
}

void ApiUtil::updateMessageBadge() {
    UserAPI& api = UserAPI::getInstance();
    const auto call = std::make_shared<CallAPI>(api, [&api] { api.getUserData(); });
    CommandUtil::serial(true, api, {call, [call] {
                                        if (call->isCompleted()) IRootView::instance().updateMessageCount();
                                    }});
}
