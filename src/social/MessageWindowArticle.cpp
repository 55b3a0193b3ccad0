/*
 * Builds one row of the inbox: a base image, the sender's picture if there is one, a shortened
 * title and the button to receive. Everything is placed around the middle of the row, 172 / 2 =
 * 86. The callback given to the constructor ends up in the button's listener, which lets it run
 * once.
 */
#include "social/MessageWindowArticle.h"

#include "media/ImageUtil.h"
#include "media/TextureManager.h"
#include "ui/BaseWindow.h"
#include "ui/WindowType.h"

namespace {

constexpr double MIDDLE = MessageWindowArticle::HEIGHT / 2, PICTURE = 82;
constexpr std::size_t TITLE_LENGTH = 36;

// Counts UTF-8 characters, not bytes: a byte of the form 10xxxxxx continues a character and isn't
// counted, so the cut can't split one. A title of 36 characters comes back whole; at the start of
// a 37th the rest is replaced by three dots.
std::string shortened(const std::string& title) {
    std::size_t characters = 0;
    for (std::size_t i = 0; i < title.size(); ++i) {
        const bool isStart = (static_cast<unsigned char>(title[i]) & 0xC0) != 0x80;
        if (isStart && characters++ == TITLE_LENGTH) return title.substr(0, i) + "...";
    }
    return title;
}

}  // namespace

MessageWindowArticle::MessageWindowArticle(double top, const MessageContext& message, std::function<void()> onReceive)
    : ScrollListArticle(top), messageId(message.messageID),
      _base(TextureManager::instance().createImage("window_message_root_article_base", true)),
      _title(shortened(message.title), 280, 120, false, 22),
      _button(WindowButtonType::SMALL, "window_message_root_article_button_label_receive") {
    addChild(*_base);
    _base->setY(MIDDLE);
    addPicture(message.from);
    addTitle();
    addButton(std::move(onReceive));
    setTouchable(true);
}

void MessageWindowArticle::addPicture(const UserContext& sender) {
    // A Facebook ID is enough for a picture, but a Twitter ID needs an icon address with it.
    // Otherwise _picture stays null.
    if (sender.fbID.empty() && (sender.twID.empty() || sender.iconURL.empty())) return;
    _picture = ImageUtil::createImageLoaderWithContext(sender, PICTURE, PICTURE, false, -222, MIDDLE, PICTURE / 2,
                                                       PICTURE / 2, this);
}

void MessageWindowArticle::addTitle() {
    _title.setHAlign(HAlign::LEFT);
    _title.setLineSpacing(1.2);
    _title.setVAlign(VAlign::CENTER);
    _title.moveTo(-164, MIDDLE - 60);
    addChild(_title);
}

void MessageWindowArticle::addButton(std::function<void()> onReceive) {
    _button.moveTo(195, MIDDLE);
    _button.tapSoundId = BaseWindow::SUBMIT_SOUND;
    _button.setTouchable(true);
    _button.addEventListener(ButtonEvent::TAP, *this, [this, onReceive = std::move(onReceive)](const Event&) {
        // The exchange returns the old value, so the first tap finds false and goes on, and later
        // ones find true.
        if (!std::exchange(_isTaken, true)) onReceive();
    });
    addChild(_button);
}
