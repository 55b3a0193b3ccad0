/*
 * Runs the start as one serial list: run() builds it whole, and a step may enter further commands
 * when its turn comes. The order carries dependencies: the databases are filled only after the
 * member is checked and the secrets are awaited, checkVersion() fills _version before the steps
 * that ask for it, and the stages are loaded before an interrupted play is looked for. A step
 * without which the game can't go on shows a dialog and gives up the rest, so finish() is reached
 * only by a start that came through.
 */
#include "app/start/StartUp.h"

#include "api/ApiUtil.h"
#include "api/CheckWrongExtraStageDataCommand.h"
#include "api/ExtraStageInfoAPI.h"
#include "api/StatusAPI.h"
#include "api/StatusUpdater.h"
#include "api/UpdateAPI.h"
#include "app/Content.h"
#include "assets/FileUtil.h"
#include "assets/ManifestCommands.h"
#include "assets/ManifestType.h"
#include "assets/PictureCommands.h"
#include "assets/PreloadSkinAssetCommand.h"
#include "data/AppConfig.h"
#include "data/DeviceInfo.h"
#include "data/Param.h"
#include "data/SkinIDUtil.h"
#include "data/Tracker.h"
#include "media/texts/Loading.h"
#include "media/texts/SystemDialogs.h"
#include "net/QarvelConnecter.h"
#include "platform/data/ProtectedStore.h"
#include "platform/data/Settings.h"
#include "platform/flow/Clock.h"
#include "puzzle/model/DataImportCommand.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/rules/cycle/SetPuzzleRetryInfoTask.h"
#include "social/FacebookManager.h"
#include "social/QarvelUserDimension.h"
#include "social/SNSConnectionObserver.h"
#include "social/TwitterManager.h"
#include "ui/NativeErrorDialog.h"

namespace {

// The version itself is included: coming from 2.1.0 or 2.2.0 the two steps for old saves apply,
// coming from 2.2.1 they don't.
constexpr std::string_view LAST_WITH_TEXT_SAVES = "2.2.0";
constexpr double SECONDS_BETWEEN_LOOKS = 0.02;
constexpr std::int64_t PATIENCE_WITH_KEYRING = 5000;  // in milliseconds

}  // namespace

// All messages are made before the first is shown, so the bar knows how many there will be.
void StartUp::run(std::function<void()> finished) {
    _finished = std::move(finished);
    ProtectedStore::instance();  // the keyring answers while pictures and sounds are loaded
    // Counted from here and not from waitForSecrets(), so the steps in between use up part of the
    // 5 seconds.
    _secretsDue = Clock::instance().sinceStart() + PATIENCE_WITH_KEYRING;
    const auto message = [this](int id) { return _root.setLoadingMessage(StringBuilder::getLoadingInfoText(id)); };
    // Wraps a method so that it gets the list it runs in; what it inserts there comes before the
    // next entry. The owner is held by reference and has to outlive the list.
    const auto step = [](auto& owner, auto method) {
        return CommandItem([&owner, method](FunctionCommand& self) { (owner.*method)(*self.parent()); });
    };
    // clang-format off
    CommandUtil::serial(true, *this, {
        [] { loadFirstPictures(); },
        step(*this, &StartUp::showTitle),
        message(0),
        message(1), [] { loadSounds(); }, step(_databases, &DatabaseSteps::create),
        message(2), step(_player, &PlayerSteps::login),
        message(3), step(_databases, &DatabaseSteps::checkMember),
        message(5), step(*this, &StartUp::waitForSecrets),
        step(_databases, &DatabaseSteps::fill), [this] { checkVersion(); },
        message(6), step(_player, &PlayerSteps::getSession),
        message(7), step(_player, &PlayerSteps::checkProgress), [this](FunctionCommand& self) {
            // Asked only when its turn comes, since _version isn't filled yet while the list is
            // built.
            if (_version.isFromAtMost(LAST_WITH_TEXT_SAVES)) {
                self.then({std::make_shared<CheckWrongExtraStageDataCommand>()});
            }
        },
        message(10), [this] { _player.applySettings(_version); },
        message(11), [] {
            Tracker::instance().initTracker(Settings::instance().text("analytics.id"));
            QarvelUserDimension::initialize();
        },
        message(12), [] {
            FacebookManager::initialize();
            TwitterManager::initialize();
            SNSConnectionObserver::instance().update();
        },
        message(13), StatusUpdater::instance().update(false),
        message(16), step(_player, &PlayerSteps::getMember), [] { ApiUtil::refreshTotalStars(); },
        step(_links, &LinkSteps::renewFacebook),
        step(_links, &LinkSteps::renewTwitter),
        message(17), step(_player, &PlayerSteps::getItems), [] { loadCommonContent(); },
        message(18), [this] { _player.refillLives(); },
        step(*this, &StartUp::loadStages),
        message(20), std::make_shared<UpdateMasterManifestCommand>(),
        std::make_shared<UpdateManifestCommand>(ManifestType::GAME_MAP),
        message(21), std::make_shared<UpdateLocalAssetCommand>(ManifestType::GAME_MAP),
        std::make_shared<UpdateManifestCommand>(ManifestType::COMMON), std::make_shared<LoadBannerAssetCommand>(),
        step(*this, &StartUp::preloadSkin),
        message(19), [this] { _player.followUpdate(_version); },
        _root.getReady(), step(*this, &StartUp::findInterruptedPlay),
        message(22), 0.1, [this] { finish(); },
    });
    // clang-format on
}

void StartUp::showTitle(CommandList& list) {
    _root.initialize();
    list.insert(_root.getShow());
}

void StartUp::waitForSecrets(CommandList& list) {
    if (!ProtectedStore::instance().isReading() || Clock::instance().sinceStart() >= _secretsDue) return;
    // It looks again after 0.02 seconds by entering itself anew instead of blocking, so pictures
    // and sounds can go on loading. The whole 5 seconds would make 250 looks.
    list.insert(SECONDS_BETWEEN_LOOKS, [this](FunctionCommand& self) { waitForSecrets(*self.parent()); });
}

// Until the start has come to its end, everything is fetched from the server again.
void StartUp::checkVersion() {
    UpdateAPI& api = UpdateAPI::getInstance();
    // Read before the next line writes the new version over it.
    _version.old = api.getAppVersion();
    _version.isUpdate = api.setAppVersion(AppConfig::VERSION);
    const auto state = api.getContext();
    // finish() clears the mark, so one that is still set comes from a start that broke off. A
    // missing manifest counts as incomplete too.
    const bool isIncomplete = (state && state->forceServer) || !FileUtil::existAsset(Param::LOCAL_MANIFEST_FILE_NAME);
    if (_version.isUpdate || isIncomplete) api.setForceServer(true);
}

void StartUp::loadStages(CommandList& list) {
    // Executed here rather than entered in the list, because the levels are counted right after.
    std::make_shared<DataImportCommand>()->execute();
    if (LevelDao::getItemNum() > 0) {
        ExtraStageInfoAPI::getInstance().setExtraStageInfoData(LevelDao::getExtraStageInfoList());
        return;
    }
    NativeErrorDialog::show(*this, StringBuilder::databaseErrorTitle(), StringBuilder::errorApplicationFailedMessage(),
                            {}, true);
    CommandUtil::insertReturn(&list);
}

void StartUp::preloadSkin(CommandList& list) {
    const std::string skin = StatusAPI::getInstance().getSkinID({}, true);
    if (skin == SkinIDUtil::DEFAULT_SKIN_ID) return;
    list.insert(std::make_shared<PreloadSkinAssetCommand>(skin, PreloadSkinAssetCommand::Options{}));
}

void StartUp::findInterruptedPlay(CommandList& list) {
    // Made at its turn and not in run(), because the old version is known only then.
    list.insert(std::make_shared<SetPuzzleRetryInfoTask>(_version.isFromAtMost(LAST_WITH_TEXT_SAVES)));
}

void StartUp::finish() {
    _root.hideTitleSceneLoadingInfo();
    _root.enableTitleScenePlayButton();
    // Cleared only here, so a start that breaks off earlier leaves the mark for checkVersion() to
    // find.
    UpdateAPI::getInstance().setForceServer(false);
    if (!DeviceInfo::isDeskTop()) QarvelConnecter::initialize().isGameStarted = true;
    // Called last: from here on Velmoran counts as initialized.
    _finished();
}
