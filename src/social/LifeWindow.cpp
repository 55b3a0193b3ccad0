/*
 * Runs the window where a player short of lives can fill them up, use life coins, share or turn to
 * friends. `_onInit` builds the parts, and `_updateButtons` sets them by lives and coins, again at
 * each life change and whenever the window comes to the front. Sharing goes from `share` through
 * `post` to Twitter or LINE and ends in `giveSharedLives`, which hands the gain to `_increaseLife`
 * if the window is still there. `_isFree` and `_checksAgain` carry what was learned at the opening
 * to later presses.
 */
#include "social/LifeWindow.h"

#include <algorithm>
#include <array>

#include "api/CallItemGrantAPI.h"
#include "api/ItemAPI.h"
#include "api/LifeAPI.h"
#include "api/SettingAPI.h"
#include "api/StatusAPI.h"
#include "api/UpdateAPI.h"
#include "data/CoreConfig.h"
#include "data/ItemID.h"
#include "data/SelfStatus.h"
#include "data/TrackerUtil.h"
#include "media/StringBuilder.h"
#include "media/sound/VoiceUtil.h"
#include "platform/flow/RunLoop.h"
#include "platform/services/Sharing.h"
#include "social/LinkFacebook.h"
#include "social/SocialUtils.h"
#include "ui/BitmapTextBalloonButton.h"
#include "ui/LabelBalloonButton.h"
#include "ui/Loading.h"
#include "ui/NativeErrorDialog.h"
#include "ui/SpecifiedCommercialTransactionsButton.h"
#include "ui/WindowManager.h"

namespace {

constexpr double CLOCK_Y = 146, HEARTS_Y = 212, GARLAND_Y = 172, FILLUP_Y = 310, COIN_Y = 412, NOTICE_Y = 782;
constexpr double FILLUP_LOWER = 88, COIN_LOWER = 140;  // where the friends and shares below are left out
constexpr double SHARE_LABEL_Y = 492, SHARE_Y = 550, FRIEND_LABEL_Y = 628, FRIEND_Y = 686, SIDE = 125;

struct HeartRow {
    int count;
    double step, scale;
};
constexpr HeartRow USUAL{5, 96, 1}, RAISED{CoreConfig::INTERNAL_MAX_LIFE, 54, 0.8};

// Serves both the free fill-up and, as `onGranted`, the item that has to be granted first.
void fillUp() {
    LifeAPI::getInstance().setLife(SelfStatus::getInstance().MAX_LIFE());
    VoiceUtil::addLifeCoinVoice();
}

}  // namespace

void WindowManager::showLifeWindow(bool exchangesOthers, std::string_view windowType, OnResult onResult) {
    if (answerIfOpen(WindowId::LIFE, onResult)) return;
    exchangesOthers ? exchange<LifeWindow>(std::move(onResult), windowType)
                    : push<LifeWindow>(std::move(onResult), windowType);
}

void LifeWindow::_onInit() {
    setWindowSize(WindowSize::LARGE);
    loadAtlas("WindowLife");
    LifeSignal::getInstance().addEventListener(LifeEvent::CHANGE, *this, &LifeWindow::_updateButtons);
    // Has to come before `addButtons`, which picks the free or the usual offer for the button by
    // `_isFree`.
    UpdateAPI::getInstance().checkFreeItemPeriod([this](bool isFree) { _isFree = isFree; });  // answers inside the call

    addStaticImage("window_life_root_label_title", localCenterX(), titleY());
    const bool isInReview = UpdateAPI::getInstance().getInReview();
    addButtons(isInReview);
    if (!isInReview) addSocialButtons();
    // The clock comes before the hearts, because the gauge is given the clock to write into.
    addClock();
    addHearts();
    _garland = &addStaticImage("window_life_full", localCenterX(), GARLAND_Y);
    // Follows the gauge, whose `show` makes the clock visible even at full lives, and needs the
    // buttons and the garland to exist.
    _updateButtons();
    LifeAPI::getInstance().checkAvailableIncreaseLifeByShare(
        [window = Ref(*this)](bool isAvailable, bool isServersFault) {
            if (window) window->shareChecked({isAvailable, isServersFault});
        });
}

// One of the two is seen.
void LifeWindow::addClock() {
    Sprite& place = addEntity(make<Sprite>(), localCenterX(), CLOCK_Y);
    _clock = make<EmbedFontText>("", 0, 0, true);
    _full = make<EmbedFontText>(StringBuilder::remainingTimeFull(), 0, 0, true);
    place.addChild(*_clock);
    place.addChild(*_full);
}

void LifeWindow::addHearts() {
    const bool isRaised = ItemAPI::getInstance().getItem(ItemID::LIFE_TIME_CARD).totalCount != 0;
    const HeartRow row = isRaised ? RAISED : USUAL;
    Sprite& place = addEntity(make<Sprite>(), localCenterX(), HEARTS_Y);
    LifeGaugeManager::Icons hearts;
    for (int i = 0; i < row.count; ++i) {
        auto heart = make<LifeIcon>("window_life_root_status_off", "window_life_root_status_on");
        heart->setScale(row.scale);
        // Centres the row: 5 hearts with a step of 96 stand at -192, -96, 0, 96 and 192.
        heart->setX((i - (row.count - 1) / 2.0) * row.step);
        place.addChild(*heart);
        hearts.push_back(std::move(heart));
    }
    _gauge = make<LifeGaugeManager>(std::move(hearts), *_clock, StringBuilder::remainingTimeForRecoverPrefix(),
                                    StringBuilder::remainingTimeForRecoverSuffix());
    _gauge->show(false);
}

void LifeWindow::addButtons(bool isInReview) {
    const ItemContext fillup = ItemAPI::getInstance().getItem(ItemID::LIFE_FILLUP);
    // Without the social part the two buttons move down, to 398 and 552.
    const double fillupY = FILLUP_Y + (isInReview ? FILLUP_LOWER : 0), coinY = COIN_Y + (isInReview ? COIN_LOWER : 0);
    const std::string offer =
        _isFree ? StringBuilder::lifeFillupButtonFreeuse() : StringBuilder::lifeFillupButton(fillup);
    // The text is fixed when the button is made, but `_isFree` is read at the press. Free lives
    // come at once; otherwise `fillUp` waits until the item is granted.
    _fillupButton = &addBitmapTextBalloonButton(WindowButtonType::LARGE, offer, localCenterX(), fillupY, [this] {
        _isFree ? fillUpFreely() : CallItemGrantAPI::start(*this, {.itemId = ItemID::LIFE_FILLUP, .onGranted = fillUp});
    });
    _coinButton = &addLabelBalloonButton(WindowButtonType::LARGE, "window_life_root_button_label_coin", localCenterX(),
                                         coinY, [this] { manager().showLifeCoinWindow(); });
    _coinBadge = &addEntity(make<Badge>(), localCenterX() + 180, coinY - 36);
    _coinBadge->show();

    auto notice = make<SpecifiedCommercialTransactionsButton>();
    addEntity(std::move(notice), localCenterX(), NOTICE_Y);
}

void LifeWindow::addSocialButtons() {
    addStaticImage("window_life_root_label_social", localCenterX(), SHARE_LABEL_Y);
    _shareButtons = {&addImageBalloonButton("window_life_root_button_share_twitter", localCenterX() - SIDE, SHARE_Y,
                                            [this] { share(Network::TWITTER); }),
                     &addImageBalloonButton("window_life_root_button_share_line", localCenterX() + SIDE, SHARE_Y,
                                            [this] { share(Network::LINE); })};
    // Off until `shareChecked` brings the answer to the check that `_onInit` starts last.
    setShareable(false);
    addStaticImage("window_life_root_label_friend", localCenterX(), FRIEND_LABEL_Y);
    addImageBalloonButton("window_life_root_button_request", localCenterX() - SIDE, FRIEND_Y, [this] { askFriends(); });
    addImageBalloonButton("window_life_root_button_invite", localCenterX() + SIDE, FRIEND_Y,
                          [this] { inviteFriends(); });
}

void LifeWindow::_onFront(bool useTransition) {
    BaseWindow::_onFront(useTransition);
    // Coins may have been spent in a window that was in front, so the badge and the buttons have
    // to catch up.
    _updateButtons();
}

void LifeWindow::_updateButtons() {
    const int lives = LifeAPI::getInstance().getLife();
    const bool isFull = lives >= SelfStatus::getInstance().MAX_LIFE();
    const int coins = static_cast<int>(ItemAPI::getInstance().getItem(ItemID::LIFE_COIN).totalCount);
    // The usual fill-up can be pressed at 0 lives only, the free one as soon as a life is missing.
    // With 5 as the maximum, 2 lives and 3 coins, just the coin button works, and in a free period
    // both do.
    _fillupButton->setTouchable(_isFree ? !isFull : lives == 0);
    _coinButton->setTouchable(!isFull && coins > 0);
    _coinBadge->updateCount(coins);
    // Sharing is only ever switched off here; switching it on is left to the methods that know the
    // answer about sharing.
    if (isFull) setShareable(false);
    _clock->setVisible(!isFull);
    _full->setVisible(isFull);
    _garland->setVisible(isFull);
}

void LifeWindow::setShareable(bool isShareable) {
    for (ImageBalloonButton* button : _shareButtons) button->setTouchable(isShareable);
}

void LifeWindow::fillUpFreely() {
    fillUp();
    NativeAlertDialog::show(*this, {.message = StringBuilder::gotLifeByFreeUse()});
    TrackerUtil::sendFreeUseLifeCoinEvent();
}

void LifeWindow::shareChecked(ShareCheck check) {
    // After a fault of the server the buttons can still be pressed, and the next press asks again.
    _checksAgain = check.isServersFault;
    setShareable(check.isAvailable || check.isServersFault);
    // Comes last, so that full lives switch sharing off again.
    _updateButtons();
}

void LifeWindow::share(Network network) {
    // Off first, so that a second press can't start another share.
    setShareable(false);
    if (!_checksAgain) return post(network, {});
    Loading::instance().show();
    // The back key may close this window before the answer comes.
    LifeAPI::getInstance().checkAvailableIncreaseLifeByShare(
        [window = Ref(*this), network](bool isAvailable, bool isServersFault) {
            // Hidden before the window is tested, or the loading sign would stay when the window
            // has closed in the meantime.
            Loading::instance().hide();
            if (window) window->post(network, {isAvailable, isServersFault});
        });
}

void LifeWindow::post(Network network, ShareCheck check) {
    if (check.isServersFault) {
        NativeErrorDialog::showServerError(*this);
        // Nothing was shared, so the player may try again; `_checksAgain` is still set and leads
        // to a new check.
        return setShareable(true);
    }
    // Here the buttons stay off, unlike after a fault.
    if (!check.isAvailable) return manager().showErrorDialog(StringBuilder::shareIsNoAvailableToday());
    if (network == Network::TWITTER) return tweet();
    const StringBuilder::LifeShare line = StringBuilder::shareLineForLife();
    TrackerUtil::sendLineEvent(line.variant, "LIFE");
    // The wait begins before LINE is called, so that the return from it can't be missed.
    _waitComeBackToForegroundForLife();
    SocialUtils::sendLine(line.message);
}

void LifeWindow::tweet() {
    // The level after the last cleared one, but no higher than the last id: 12 cleared give 13,
    // and once all are cleared the last id is used.
    const int level = std::min(StatusAPI::getInstance().getCleardLevel() + 1, CoreConfig::AREA_LEVEL_ID.back());
    const auto total = static_cast<double>(SelfStatus::getInstance().getContext().totalScore);
    const StringBuilder::LifeShare text = StringBuilder::shareTwitterForLife(level, total);
    TrackerUtil::sendTweetEvent(text.variant, "LIFE");
    EventDispatcher* const sheet = SocialUtils::tweet(text.message);
    // Without a sheet there are no events to hear, so the return to the game has to do instead.
    if (!sheet) return _waitComeBackToForegroundForLife();

    // The listener belongs to `LifeAPI`, not to the window, so a finished tweet gives lives even
    // after the window has closed.
    sheet->hearFirst({Sharing::TWEET_FINISHED, Sharing::TWEET_CANCELLED, Sharing::TWEET_FAILED}, LifeAPI::getInstance(),
                     [window = Ref(*this)](const Event& event) {
                         if (event.type() == Sharing::TWEET_FINISHED) giveSharedLives(window);
                         // A cancelled tweet gives no lives, and the buttons work again.
                         if (event.type() == Sharing::TWEET_CANCELLED && window) window->setShareable(true);
                     });
}

void LifeWindow::_waitComeBackToForegroundForLife() {
    LifeAPI& lives = LifeAPI::getInstance();
    // The flag is read again on the return, so if it is cleared in the meantime, no lives are
    // given.
    lives.setIncreaseLifeFlag(true);
    RunLoop::instance().hearFirst({RunLoop::ACTIVATE}, lives, [&lives, window = Ref(*this)](const Event&) {
        if (lives.increaseLifeFlag()) giveSharedLives(window);
    });
}

// The player gets them even if the window has gone by the time that he has shared.
void LifeWindow::giveSharedLives(const Ref<LifeWindow>& window) {
    // Comes before the test of the window, which matters just for showing the result. A rise from
    // 2 to 3 lives passes on 1, a failure 0.
    const LifeAPI::ShareResult result = LifeAPI::getInstance().increaseLifeByShare();
    if (window) window->_increaseLife(result.success ? result.newlife - result.oldlife : 0);
}

void LifeWindow::_increaseLife(int gotLives) {
    // Zero stands for a failure as well as for no gain, and closes the window without a message.
    if (gotLives == 0) return requireClosing(true);
    _updateButtons();
    manager().showMessageReceivedWindow(StringBuilder::gotLifeByShare(gotLives));
    // Sharing stays off after a gain even if lives are still missing, a case in which
    // `_updateButtons` leaves it alone.
    setShareable(false);
}

void LifeWindow::askFriends() {
    // Asking needs `isLinked`, while `inviteFriends` needs `fbConnect`. A player without a link is
    // led to make one, and the request window follows if he submits.
    if (SettingAPI::getInstance().getSetting().isLinked()) return manager().showLifeRequestWindow();
    manager().showSNSConnectWindow(RouteId::LIFE_ONEDARI,
                                   OnResult::ifSubmitted(*this, [this] { manager().showLifeRequestWindow(); }));
}

void LifeWindow::inviteFriends() {
    // Other links don't count here, as the invitation goes through Facebook's own dialog. The
    // player is offered that link first, and the invitation follows on its success.
    if (SettingAPI::getInstance().getSetting().fbConnect) return manager().showLifeInviteWindow();
    linkFacebook(manager(), RouteId::LIFE_INVITE, StringBuilder::errorTryInvideWithTwitter(),
                 OnResult::ifSubmitted(*this, [this] { manager().showLifeInviteWindow(); }));
}
