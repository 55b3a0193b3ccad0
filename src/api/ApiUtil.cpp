/*
 * Offers helpers around the player's progress and the server: the head map, the total of stars,
 * the backup of local levels, settings and the message badge. checkBackup decides whether a backup
 * is due, has the levels compared and sends what the comparison returns. startSyncro forces this
 * and then updates from the server, with a dialog for a retry after each failure. The steps follow
 * one another through callbacks, and the count of failed score registrations in PlayerProgress
 * links them, as it makes a backup due.
 */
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
#include "data/tables/OffLineQueue.h"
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
constexpr int AFTER_THE_BACKUP = 1;            // seconds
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
    // The number behind the encoded colon in memid sorts the players into parts. Without a colon
    // it is 0, and max keeps the remainder from going negative.
    const int number = sign == memid.npos ? 0 : std::max(toInt(std::string_view(memid).substr(sign + 3)), 0);
    // Number 7 belongs to part 1: with day 10 its turn comes at 18 and 21, as 28 and 31 both leave
    // 1. Between 18 and 23 each part gets two hours.
    return number % BUSY_PARTS == (now.day + now.hour) % BUSY_PARTS;
}

void sendBackup(const GameAPIEvent& comparison, const std::function<void(ApiUtil::Backup)>& tell) {
    const Json body = std::any_cast<Json>(comparison.data);
    // A null body means there is nothing to send, which settles the counted failures, too.
    if (body.isNull()) {
        PlayerProgress().clearRegisterScoreFailed();
        tell(ApiUtil::Backup::NEEDLESS);
        return;
    }
    // Holds copies of the levels and the body, since the event is only borrowed from the caller.
    const auto send = [levels = comparison.collection(), body](LevelAPI& api) { api.backupToServer(levels, body); };
    CallAPI::start(everybody(), LevelAPI::getInstance(), send, [tell](const CallAPI& backup) {
        // The count is cleared only after success; a failed backup leaves it as it is.
        if (backup.isCompleted()) PlayerProgress().clearRegisterScoreFailed();
        tell(backup.isCompleted() ? ApiUtil::Backup::SUCCESS : ApiUtil::Backup::FAILED);
    });
}

// Who waits for no result waits under the loading overlay.
void giveUp(const std::function<void(bool)>& onResult) {
    onResult ? onResult(false) : Loading::instance().hide();
}

void askAgain(const std::string& message, std::function<void()> retry, const std::function<void(bool)>& onResult) {
    const AlertDialog question{.title = StringBuilder::syncroTitle(),
                               .message = message,
                               .cancelLabel = "キャンセル",
                               .otherLabels = {"リトライ"}};
    const auto answered = [retry = std::move(retry), onResult](const AlertAnswer& answer) {
        // Button 1 is the retry. Any other answer counts as giving up.
        answer.button == "1" ? retry() : giveUp(onResult);
    };
    AlertDialogs::instance().show(everybody(), question, answered);
}

// Shows the message again after each answer, so the player cannot get past it. recover ends here
// when it succeeds and nobody waits for the result.
void neverClose() {
    AlertDialogs::instance().show(
        everybody(),
        {.title = StringBuilder::syncroTitle(), .message = StringBuilder::syncroSuccess(), .cancelLabel = "OK"},
        [](const AlertAnswer&) { neverClose(); });
}

void recover(const std::function<void(bool)>& onResult) {
    PlayerProgress().clearRegisterScoreFailed();
    const auto answered = [onResult](const CallAPI& recovery) {
        if (recovery.isCompleted()) return onResult ? onResult(true) : neverClose();
        // A retry repeats only the recovery, since the backup before it has not failed.
        askAgain(StringBuilder::syncroRecoveryFailed(), [onResult] { recover(onResult); }, onResult);
    };
    // The pause applies to each retry as well, because recover builds the whole series again.
    CommandUtil::serial(
        true, everybody(), AFTER_THE_BACKUP,
        CallAPI::step(everybody(), LevelAPI::getInstance(), &LevelAPI::forceUpdateFromServer, answered));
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

// areaID matters only in extra stage mode; otherwise the head map is that of the player's whole
// progress.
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
    // With 10 levels cleared, at least 11 rows have to come back. Otherwise the stored total
    // stays, rather than being replaced by one that is too low.
    if (static_cast<int>(levels.size()) <= cleared) return;
    const auto areas = ExtraStageInfoAPI::getInstance().getContextList();
    int total = 0;
    for (const auto& level : levels) {
        total += level->normalMaxStar;
        // A negative areaID becomes a huge index here and fails the range test below.
        const auto area = static_cast<std::size_t>(level->areaID);
        if (area < areas.size() && areas[area].existence) total += level->extraMaxStar;
    }
    SelfStatus::getInstance().setTotalStarsToLocal(total);
}

void ApiUtil::checkBackup(bool isForce, std::function<void(Backup)> onResult) {
    const int failed = PlayerProgress().getRegisterScoreFailed();
    const bool isDue = failed >= FAILURES_BEFORE_A_BACKUP || failed == NEVER_COMPARED;
    // onResult hears nothing in this case, so whoever needs an outcome has to pass isForce.
    if (!isForce && (!isDue || !isThisPlayersHour())) return;

    const auto tell = [onResult = std::move(onResult)](Backup outcome) {
        if (onResult) onResult(outcome);
    };
    const auto compare = [](LevelAPI& api) { api.checkAllLevelLocalAndServer(); };
    CallAPI::start(everybody(), LevelAPI::getInstance(), compare, [failed, tell](const CallAPI& comparison) {
        if (!comparison.isCompleted()) return tell(Backup::FAILED);
        // The first comparison has taken place, so the mark goes even if the backup after it
        // fails. From then on it is the number of failures that makes a backup due.
        if (failed == NEVER_COMPARED) PlayerProgress().clearRegisterScoreFailed();
        sendBackup(*comparison.completeEvent(), tell);
    });
}

void ApiUtil::checkTotalScore(std::int64_t told) {
    const std::int64_t here = SelfStatus::getInstance().fetch().totalScore;
    // With 1000 here and a score of 200 in the offline queue, 800 to 1000 is accepted, while 799
    // or 1001 forces a backup.
    if (told > here || told < here - OffLineQueue::score()) checkBackup(true);
}

void ApiUtil::startSyncro(std::function<void(bool succeeded)> onResult) {
    LifeTimer::getInstance().correctStartTime();
    // Forced, because an unforced check may return without an outcome, and the player would go on
    // waiting.
    checkBackup(true, [onResult = std::move(onResult)](Backup outcome) {
        // Updating from the server after a failed backup could lose progress that is only on the
        // device, so FAILED must not lead to recover. NEEDLESS may, as there was nothing to send.
        if (outcome != Backup::FAILED) return recover(onResult);
        askAgain(StringBuilder::syncroBackupFailed(), [onResult] { startSyncro(onResult); }, onResult);
    });
}

CommandPtr ApiUtil::saveSetting(const SettingContext& setting, std::function<void(bool)> onResult, bool execute) {
    // The step keeps its own copy of the setting, so the caller's may change or go away before the
    // command runs.
    const auto save = [setting](SettingAPI& api) { api.saveSetting(setting); };
    const auto saved = [onResult = std::move(onResult)](const CallAPI& call) {
        if (onResult) onResult(call.isCompleted());
    };
    return CommandUtil::single(execute, CallAPI::step(everybody(), SettingAPI::getInstance(), save, saved));
}

void ApiUtil::updateMessageBadge() {
    const auto ask = [](UserAPI& api) { api.getUserData(); };
    CallAPI::start(everybody(), UserAPI::getInstance(), ask, [](const CallAPI& call) {
        // A failed call leaves the badge as it was.
        if (call.isCompleted()) IRootView::instance().updateMessageCount();
    });
}
