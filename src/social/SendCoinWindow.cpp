/*
 * Shows a friend's card and asks whether he shall get a coin, with a box by which the player can
 * decline to be asked again. The window works on its own copy of the settings: _onInit() takes it,
 * the box changes it and _onDestroy() stores it. Either the window sends the coin itself or it
 * only reports the yes to the caller, depending on sendCoinAtSubmitted.
 */
#include "api/ApiUtil.h"
#include "api/SettingAPI.h"
#include "data/RankingContext.h"
#include "media/ImageUtil.h"
#include "media/TextureManager.h"
#include "media/texts/Friends.h"
#include "ui/ConfirmEvents.h"
#include "ui/DialogWindow.h"
#include "ui/FriendName.h"
#include "ui/WindowManager.h"

namespace {

constexpr std::string_view TITLE = "window_sendcoin_label_title";
constexpr Rectangle CARD{0, 23, 132, 146};  // of the card that he has under the level windows: without place and score
constexpr double PICTURE = 80, PICTURE_Y = 11, NAME_Y = -50;

TexturePtr cardTexture() {
    const TexturePtr whole = TextureManager::instance().getTexture("ranking_article_base");
    // Without the picture, an empty texture of the same size takes its place, so the card keeps
    // its measures.
    return whole == TextureManager::EMPTY() ? Texture::empty(CARD.width, CARD.height) : Texture::region(whole, CARD);
}

// Asks whether a friend shall get a life coin, until the player has had enough of the question.
class SendCoinWindow : public BaseWindow {
public:
    SendCoinWindow(WindowManager& manager, std::shared_ptr<RankingContext> person, bool sendCoinAtSubmitted)
        : BaseWindow(manager, WindowId::SEND_COIN, WindowType::MODAL), _friend(std::move(person)),
          _sendCoinAtSubmitted(sendCoinAtSubmitted) {}

protected:
    void _onInit() override {
        // Read before the box is added, because the copy decides whether the box starts ticked.
        _setting = SettingAPI::getInstance().getSetting();
        addStaticImage(TITLE, localCenterX(), titleY());
        addCard(localCenterX(), 214);
        addDeviceTextField(StringBuilder::sendCoin(_friend->nickname), localCenterX(), 368, 460);
        const bool isUnwanted = _setting.notReopen.contains(windowId());
        addCheckBox(localCenterX() - 136, 466, isUnwanted, [this](const CheckBoxEvent& event) {
            _setting.notReopen.set(windowId(), true);
            event.pass();
        });
        addStaticImage("window_sendcoin_label_skip", localCenterX() + 24, 466);
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_common_button_label_ok", localCenterX(),
                              buttonBottomY(), [this] { submit(); });
    }

    // Stored here and not in submit(), so that the tick doesn't depend on the OK button.
    void _onDestroy() override { SettingAPI::getInstance().saveKeepingLinks(_setting); }

private:
    void submit() {
        // Set before the coin is sent and the window closes, so that both steps already find it.
        manager().wait = true;  // the answer follows
        // When the flag is false nothing is sent here, and the caller has to act on the result
        // true.
        if (_sendCoinAtSubmitted) ApiUtil::sendCoin(_friend->memid, manager());
        requireClosing(true);
    }

    void addCard(double x, double y) {
        Sprite& card = addEntity(make<Sprite>(), x, y);
        card.addChild(*_card);
        // The loader is handed the card to draw on, and _picture owns it for as long as the window
        // lives.
        _picture = ImageUtil::createImageLoaderWithContext(*_friend, PICTURE, PICTURE, false, 0, PICTURE_Y, PICTURE / 2,
                                                           PICTURE / 2, &card);
        card.create<FriendName>(_friend->nickname).setY(NAME_Y);
    }

    std::shared_ptr<RankingContext> _friend;
    bool _sendCoinAtSubmitted;
    SettingContext _setting;
    Owned<Image> _card = TextureManager::makeImage(cardTexture(), true);
    Owned<ImageLoader> _picture;
};

}  // namespace

void WindowManager::showSendCoinWindow(std::shared_ptr<RankingContext> ranking, bool sendCoinAtSubmitted,
                                       OnResult onResult) {
    push<SendCoinWindow>(std::move(onResult), std::move(ranking), sendCoinAtSubmitted);
}

void WindowManager::showSendCoinSentWindow(OnResult onResult) {
    push<DialogWindow>(std::move(onResult), WindowId::MESSAGE_REPLIED, TITLE, StringBuilder::sendCoinSent());
}
