/*
 * Brings the player's login, progress, settings, items and lives up at the start. Calls to the
 * server are entered into the list as steps; a failed login ends the start, while the later ones
 * go on with what is kept here. Progress is the delicate part: checkProgress() decides whether the
 * server's copy has to be fetched back, and compareTotal() may decide it again once the server has
 * told the total score. Both can lead to recover(), which sends the queue before it fetches.
 */
#include "app/start/PlayerSteps.h"

#include <algorithm>

#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/LifeTimer.h"
#include "api/ScratchAPI.h"
#include "api/SettingAPI.h"
#include "api/StatusAPI.h"
#include "api/UserAPI.h"
#include "data/MapType.h"
#include "data/SelfStatus.h"
#include "data/UserContext.h"
#include "data/tables/DBInitializer.h"
#include "data/tables/EndedPlay.h"
#include "data/tables/ItemExchange.h"
#include "devkit/CommandUtil.h"
#include "media/sound/SoundManager.h"
#include "media/texts/Loading.h"
#include "media/texts/SystemDialogs.h"
#include "net/Authroizer.h"
#include "net/CallAuthAPI.h"
#include "net/TaskQueue.h"
#include "platform/flow/Clock.h"
#include "ui/IRootView.h"
#include "ui/NativeAlertDialog.h"

namespace {

constexpr std::string_view LAST_WITHOUT_VOICE_SWITCH = "2.0.4", HAD_VOICE_SWITCH = "2.0.2";

}  // namespace

void PlayerSteps::login(CommandList& list) {
    if (DeviceInfo::isDeskTop()) return;
    const auto answered = [](const CallAPI& login, CommandList& rest) {
        if (login.isCompleted()) return;
        NativeAlertDialog::showNeverCloseDialog(StringBuilder::qarvelLoginFailedTitle(),
                                                StringBuilder::qarvelLoginFailedAtStartMessage());
        CommandUtil::insertReturn(&rest);
    };
    list.insert(CallAPI::step(*this, Authroizer::getInstance(), &Authroizer::qarvelLogin, answered));
}

void PlayerSteps::getSession(CommandList& list) {
    // Emptied first, so nothing of an earlier session is left if loading finds none.
    Session& session = SelfStatus::getInstance().session = {};
    session.loadSession();
    // Where this is true the loaded session is kept; otherwise a new one is asked for.
    if (session.checkSessionExpire()) return;
    list.insert(std::make_shared<CallAuthAPI>(_auther, [this] { _auther.auth(); }));
}

void PlayerSteps::checkProgress(CommandList& list) {
    StatusAPI& status = StatusAPI::getInstance();
    status.reformExtraAreaOpenInfo();
    status.reformExtraClearInfo();
    status.reformExtraHeadMapIDofAreaInfo();

    // What an ended play has won may be counted there already, and is here once the player has been told of it.
    const bool isUntold = EndedPlay::latest() != nullptr;
    // Three cases follow. A new member has nothing to fetch back. One with progress here and no
    // unfinished recovery only sends what waits. The others recover. An untold play goes ahead of
    // an unfinished recovery, which compareTotal() then takes up.
    const bool isNew = SelfStatus::getInstance().isNewMember(), hasPlayed = status.hasPlayed() || isUntold;
    if (isNew) {
        if (!hasPlayed) status.clearRegisterScoreFailed();
    } else if (hasPlayed && (isUntold || !status.isRecovering())) {
        IRootView::instance().changeLoadingMessage(StringBuilder::getLoadingInfoText(9));
        // What waits is told first, or the server would count it twice.
        CallAPI::start(*this, TaskQueue::getInstance(), &TaskQueue::fromByOffline,
                       [](const CallAPI&) { ApiUtil::checkBackup(); });
    } else {
        recover(list);
    }
}

// The server first hears of what it doesn't know, or that would be missing in what it tells.
void PlayerSteps::recover(CommandList& list) {
    _hasTriedToRecover = true;
    IRootView::instance().changeLoadingMessage(StringBuilder::getLoadingInfoText(8));
    StatusAPI& status = StatusAPI::getInstance();
    status.setRecovering(true);
    ItemExchange::doubtPresents();
    // Shared by the steps and the comparison, which run after this function has returned.
    const auto isAllAnswered = std::make_shared<bool>(true);
    // An answer from the local copy counts as none, and a single one of that kind turns the whole
    // to false.
    const auto note = [isAllAnswered](const CallAPI& call) {
        *isAllAnswered &= call.isCompleted() && !call.completeEvent()->fromLocal();
    };
    const auto getMember = [](UserAPI& user) { user.getUserData(true); };
    const auto compare = [&status, isAllAnswered] {
        // With something unsent or unanswered the recovering mark stays, and a later start comes
        // back to it.
        if (TaskQueue::getTaskNum() > 0 || !*isAllAnswered) return;
        status.setRecovering(false);
        ItemExchange::doubtCounts();  // the list of items leaves out what he has none of
        // A level that was played before its result came has kept the new one, which may be worse.
        status.compareAgain();
        ApiUtil::checkBackup(true);
    };
    list.insert({CallAPI::step(*this, TaskQueue::getInstance(), &TaskQueue::fromByOffline, note),
                 CallAPI::step(*this, LevelAPI::getInstance(), &LevelAPI::forceUpdateFromServer, note),
                 CallAPI::step(*this, ItemAPI::getInstance(), &ItemAPI::getHaveItemList, note),
                 CallAPI::step(*this, UserAPI::getInstance(), getMember, note), compare});
}

// Who has less here than the server, and has told it all, has got an older copy of his databases back.
void PlayerSteps::compareTotal(std::int64_t told, CommandList& list) {
    // Told 5000 with 4200 here, the player has less. Told 4200 with 5000 here, only a mark left by
    // an earlier start counts, and only if recover() hasn't been tried in this one.
    const bool hasLess = told > SelfStatus::getInstance().fetch().totalScore ||
                         (StatusAPI::getInstance().isRecovering() && !_hasTriedToRecover);
    if (!hasLess) return ApiUtil::checkTotalScore(told);
    const auto sent = [this, told](const CallAPI&, CommandList& rest) {
        // Anything still unsent would be missing in what the server tells, so then the totals are
        // only checked.
        TaskQueue::isAllTold() ? recover(rest) : ApiUtil::checkTotalScore(told);
    };
    list.insert(CallAPI::step(*this, TaskQueue::getInstance(), &TaskQueue::fromByOffline, sent));
}

void PlayerSteps::applySettings(const VersionChange& version) {
    SettingAPI& settings = SettingAPI::getInstance();
    SettingContext setting = settings.getSetting();
    // Coming from 2.0.3 the voice takes over the switch of the sound effects; coming from 2.0.2,
    // which had a switch for the voice, the player's own choice stays.
    if (version.isFromAtMost(LAST_WITHOUT_VOICE_SWITCH) && version.old != HAD_VOICE_SWITCH) {
        setting.voice = setting.effect;
        settings.saveSetting(setting);
    }
    SoundManager& sound = SoundManager::instance();
    // The switches are set before the loop starts, so that it begins under the player's choice.
    sound.setMusicEnabled(setting.bgm, false);
    sound.setSoundEffectEnabled(setting.effect, false);
    sound.setVoiceSoundEnabled(setting.voice, false);
    sound.playLoop("loop_map", false);
}

void PlayerSteps::getMember(CommandList& list) {
    const auto ask = [](UserAPI& user) { user.getUserData(); };
    const auto answered = [this](const CallAPI& call, CommandList& rest) {
        if (!call.isCompleted()) return;
        // A local answer holds no word from the server, so there is nothing to compare it with.
        if (!call.completeEvent()->fromLocal()) compareTotal(call.context<UserContext>()->totalScore, rest);
        UserAPI& user = UserAPI::getInstance();
        SelfStatus& self = SelfStatus::getInstance();
        self.enabledXPromoPopup = self.enabledXPromoOfferwall = user.getEnabledXPromoPopup();
        user.updateLatestLoginTime(Clock::instance().sinceEpoch());
    };
    list.insert(CallAPI::step(*this, UserAPI::getInstance(), ask, answered));
}

void PlayerSteps::getItems(CommandList& list) {
    // Sharing the game has earned lives, and the game ended before they were given.
    if (LifeAPI::getInstance().increaseLifeFlag()) LifeAPI::getInstance().increaseLifeByShare();
    // They are counted again once the queue has been sent.
    if (ItemExchange::areCountsDue()) TaskQueue::getInstance().fromByOffline();
    list.insert(CallAPI::step(*this, ItemAPI::getInstance(), [](ItemAPI& items) { items.getItemList(""); }));
}

void PlayerSteps::refillLives() {
    LifeAPI::getInstance().checkTempUsedLife();
    LifeTimer::getInstance().initialize();
    LifeTimer::getInstance().start();
    LifeTimer::getInstance().correctStartTime();
}

void PlayerSteps::followUpdate(const VersionChange& version) {
    if (!version.isUpdate) return;
    StatusAPI& status = StatusAPI::getInstance();
    status.setLastPlayStageMode(false);
    auto head = LevelAPI::getFromMapID(status.getNormalHeadMapID());
    // The head may be something other than a level; then the one before it is taken, a single step
    // back. If that is no level either, or there is none, the cast below gives null and the last
    // level stays as it was.
    if (head && head->mapType != MapType::LEVEL) head = LevelAPI::getFromMapID(head->prevMapID);
    if (const auto* level = dynamic_cast<const LevelContext*>(head.get())) status.setLastPlayLevel(level->levelID);
    ScratchAPI::getInstance().setOnetimeItem(0);
}
