#include <algorithm>

#include "api/CallAPI.h"
#include "api/MessageAPI.h"
#include "api/StatusAPI.h"
#include "data/MessageContext.h"
#include "data/MessageType.h"
#include "media/ImageUtil.h"
#include "media/StringBuilder.h"
#include "media/TextureManager.h"
#include "ui/ConfirmWindow.h"
#include "ui/DialogWindow.h"
#include "ui/IRootView.h"
#include "ui/ScrollList.h"
#include "ui/WindowManager.h"

namespace {

constexpr std::string_view TITLE = "window_message_root_label_title";
constexpr double ROW = 172, TOP = 182, HEIGHT = 654, PICTURE = 82;
constexpr int PAGE = 25;  // the server sends no more at once
constexpr std::size_t TITLE_LENGTH = 36;

void setUnread(int count) {
    StatusAPI::getInstance().setUnReadCount(std::max(count, 0));
    IRootView::instance().updateMessageCount();
}

std::string shortened(const std::string& title) {
    std::size_t characters = 0;
    for (std::size_t i = 0; i < title.size(); ++i) {
        const bool isStart = (static_cast<unsigned char>(title[i]) & 0xC0) != 0x80;
        if (isStart && characters++ == TITLE_LENGTH) return title.substr(0, i) + "...";
    }
    return title;
}

class MessageWindowArticle : public ScrollListArticle {
public:
    MessageWindowArticle(double top, const MessageContext& message, std::function<void()> onReceive)
        : ScrollListArticle(top), messageId(message.messageID), _title(shortened(message.title), 290, 120, false, 22) {
        addChild(*_base);
        _base->setY(ROW / 2);
        addPicture(message.from);
        addTitle();
        addButton(std::move(onReceive));
        setTouchable(true);
    }

    const int messageId;

private:
    void addPicture(const UserContext& sender) {
        if (sender.fbID.empty() && (sender.twID.empty() || sender.iconURL.empty())) return;
        _picture = ImageUtil::createImageLoaderWithContext(sender, PICTURE, PICTURE, false, -222, ROW / 2, PICTURE / 2,
                                                           PICTURE / 2, this);
    }
    void addTitle() {
        _title.setHAlign(HAlign::LEFT);
        _title.setLineSpacing(1.2);
        _title.setVAlign(VAlign::CENTER);
        _title.moveTo(-164, ROW / 2 - 60);
        addChild(_title);
    }
    void addButton(std::function<void()> onReceive) {
        _button.moveTo(202, ROW / 2);
        _button.tapSoundId = BaseWindow::SUBMIT_SOUND;
        _button.setTouchable(true);
        _button.addEventListener(ButtonEvent::TAP, *this, [this, onReceive = std::move(onReceive)](const Event&) {
            if (!std::exchange(_isTaken, true)) onReceive();
        });
        addChild(_button);
    }

    Owned<Image> _base = TextureManager::instance().createImage("window_message_root_article_base", true);
    Owned<ImageLoader> _picture;
    EmbedFontText _title;
    LabelBalloonButton _button{WindowButtonType::SMALL, "window_message_root_article_button_label_receive"};
    bool _isTaken = false;
};

// What follows on a message once the server has opened it: a window with its text, and an answer to its sender when the
// player wants to send one. The inbox may be gone by then.
class OpenedMessage {
public:
    using Read = std::function<void()>;
    using Reply = std::function<void(MessageAPI&)>;
    using ShowSent = void (WindowManager::*)(OnResult);

    OpenedMessage(WindowManager& windows, const MessageContext& message, Read read)
        : _windows(windows), _message(message), _read(std::move(read)) {}

    void show(const CallAPI& answer) const {
        const auto gift = answer.context<GiftContext>();
        const auto unlock = answer.context<UnlockTokenContext>();
        if (gift && gift->hasToken) {
            const OnResult thenReply = whenRead([token = gift->token](MessageAPI& api) { api.returnGift(token); },
                                                &WindowManager::showMessageReplySentWindow);
            _message.type == MessageType::LIFE_REQUEST
                ? _windows.showMessageReceivedRequestWindow(_message.body, thenReply)
                : _windows.showMessageReceivedAndReplyWindow(_message.body, thenReply);
        } else if (unlock && unlock->hasToken) {
            const auto help = [token = unlock->token](MessageAPI& api) { api.returnUnlock(token); };
            _windows.showMessageReceivedRequestWindow(
                _message.body, whenRead(help, &WindowManager::showMessageReplyUnlockSentWindow));
        } else {
            _windows.showMessageReceivedWindow(_message.body, {_windows, _read});
        }
    }

private:
    OnResult whenRead(Reply reply, ShowSent showSent) const {
        return {_windows, [&windows = _windows, read = _read, reply = std::move(reply), showSent](bool isAnswered) {
                    read();
                    if (isAnswered) send(windows, reply, showSent);
                }};
    }
    static void send(WindowManager& windows, const Reply& reply, ShowSent showSent) {
        CallAPI::start(windows, MessageAPI::getInstance(), reply, [&windows, showSent](const CallAPI& call) {
            if (call.isCompleted()) return (windows.*showSent)({});
            windows.showErrorDialog(StringBuilder::errorGiftFailed());
        });
    }

    WindowManager& _windows;
    const MessageContext& _message;
    Read _read;
};

// What friends and the operator have sent.
class MessageWindow : public BaseWindow {
public:
    explicit MessageWindow(WindowManager& manager) : BaseWindow(manager, WindowId::MESSAGE, WindowType::MENU) {}

protected:
    void _onInit() override {
        loadAtlas("WindowMessage");
        addStaticImage(TITLE, localCenterX(), titleY());
        addStaticImage("window_message_root_warning", localCenterX(), titleY() + 54);
    }

    void _onReady(bool) override {
        CallAPI::start(*this, MessageAPI::getInstance(), [](MessageAPI& api) { api.getMessageList(); },
                       [this](const CallAPI& call) { showMessages(call); });
    }

    void _onLeave(bool useTransition) override {
        if (_list) _list->hide(useTransition);
    }
    void _onDestroy() override { _list.reset(); }

private:
    void say(const std::string& text) { addDeviceTextField(text, localCenterX(), localCenterY() + 20, 400); }

    void showMessages(const CallAPI& call) {
        if (isClosing()) return;
        if (!call.isCompleted()) {
            if (call.errorCode() != GameError::SNS_CONFLICT) say(StringBuilder::errorGetMessageListFailed());
            return;
        }
        ScrollList::Articles rows;
        for (const MessageContext& message : call.collection<MessageContext>()) {
            const double top = static_cast<double>(rows.size()) * ROW;
            rows.push_back(make<MessageWindowArticle>(top, message, [this, message] { receive(message); }));
        }
        const int count = static_cast<int>(rows.size());
        if (StatusAPI::getInstance().getUnReadMessageCount() < count || count < PAGE) setUnread(count);
        if (count == 0) return say(StringBuilder::noMessage());
        const ScrollList::View view{.top = TOP, .width = windowWidth(), .height = HEIGHT};
        _list = make<ScrollList>(*this, view, ROW * count, std::move(rows));
        _list->show();
    }

    // What it carries counts as soon as the server has answered, whatever window is in front by then.
    void receive(const MessageContext& message) {
        const auto read = [window = Ref(*this), id = message.messageID] {
            setUnread(StatusAPI::getInstance().getUnReadMessageCount() - 1);
            if (window) window->_removeArticle(id);
        };
        const auto opened = [&windows = manager(), message, read](const CallAPI& call) {
            if (!call.isCompleted()) return windows.showErrorDialog(StringBuilder::errorGetItemFailed());
            OpenedMessage(windows, message, read).show(call);
        };
        CallAPI::start(manager(), MessageAPI::getInstance(),
                       [id = message.messageID](MessageAPI& api) { api.getItem(id); }, opened);
    }

    void _removeArticle(int messageId) {
        if (!_list || isClosing()) return;
        ScrollList::Articles& rows = _list->articles();
        const auto found = std::ranges::find_if(rows, [messageId](const auto& row) {
            return dynamic_cast<const MessageWindowArticle&>(*row).messageId == messageId;
        });
        if (found == rows.end()) return;
        for (auto below = found + 1; below != rows.end(); ++below) {
            (*below)->fixedY -= ROW;
            (*below)->setY((*below)->y() - ROW);
        }
        rows.erase(found);
        _list->scrollEngine().updateContentHeight(ROW * static_cast<double>(rows.size()), false);
        if (rows.empty()) say(StringBuilder::noMessage());
    }

    Owned<ScrollList> _list;
};

}  // namespace

void WindowManager::showMessageWindow(OnResult onResult) {
    if (!isOpen(WindowId::MESSAGE, onResult)) exchange<MessageWindow>(std::move(onResult));
}

void WindowManager::showMessageReceivedAndReplyWindow(std::string_view messageBody, OnResult onResult) {
    push<ConfirmWindow>(std::move(onResult), WindowId::MESSAGE_RECEIVED_AND_REPLY, TITLE, messageBody,
                        "window_message_receivedandreply_button_label_reply", "window_common_button_label_ok");
}

void WindowManager::showMessageReplySentWindow(OnResult onResult) {
    push<DialogWindow>(std::move(onResult), WindowId::MESSAGE_REPLIED, TITLE, StringBuilder::messageReplySent());
}

void WindowManager::showMessageReplyUnlockSentWindow(OnResult onResult) {
    push<DialogWindow>(std::move(onResult), WindowId::MESSAGE_REPLY_UNLOCK_SENT, TITLE,
                       StringBuilder::messageReplyUnlockSent());
}

void WindowManager::showMessageReplyLifeSentWindow(OnResult onResult) {
    push<DialogWindow>(std::move(onResult), WindowId::MESSAGE_REPLY_LIFE_SENT, TITLE,
                       StringBuilder::messageReplyLifeSent());
}
