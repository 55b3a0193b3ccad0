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
constexpr double ROW = 172, TOP = 182, HEIGHT = 654;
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
        : ScrollListArticle(top), messageId(message.messageID), _base(TextureManager::instance().createImage("window_message_root_article_base", true)),
          _title(shortened(message.title), 290, 120, false, 22),
          _button(WindowButtonType::SMALL, "window_message_root_article_button_label_receive") {
        addChild(*_base);
        _base->setY(ROW / 2);
        const UserContext& sender = message.from;
        if (!sender.fbID.empty() || (!sender.twID.empty() && !sender.iconURL.empty())) {
            _picture = ImageUtil::createImageLoaderWithContext(sender, 82, 82, false, -222, ROW / 2, 41, 41, this);
        }
        _title.setHAlign(HAlign::LEFT);
        _title.setLineSpacing(1.2);
        _title.setVAlign(VAlign::CENTER);
        _title.moveTo(-164, ROW / 2 - 60);
        addChild(_title);
        _button.moveTo(202, ROW / 2);
        _button.tapSoundId = BaseWindow::SUBMIT_SOUND;
        _button.setTouchable(true);
        _button.addEventListener(ButtonEvent::TAP, *this, [this, onReceive = std::move(onReceive)](const Event&) {
            if (!std::exchange(_isTaken, true)) onReceive();
        });
        addChild(_button);
        setTouchable(true);
    }

    const int messageId;

private:
    Owned<Image> _base;
    Owned<ImageLoader> _picture;
    EmbedFontText _title;
    LabelBalloonButton _button;
    bool _isTaken = false;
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
        MessageAPI& api = MessageAPI::getInstance();
        const auto call = std::make_shared<CallAPI>(api, [&api] { api.getMessageList(); });
        CommandUtil::serial(true, *this, {call, [this, call] {
                                              if (!isClosing()) showMessages(*call);
                                          }});
    }

    void _onLeave(bool useTransition) override {
        if (_list) _list->hide(useTransition);
    }
    void _onDestroy() override { _list.reset(); }

private:
    void say(const std::string& text) { addDeviceTextField(text, localCenterX(), localCenterY() + 20, 400); }

    void showMessages(const CallAPI& call) {
        if (!call.isCompleted()) {
            if (call.errorCode() != GameError::SNS_CONFLICT) say(StringBuilder::errorGetMessageListFailed());
            return;
        }
        ScrollList::Articles rows;
        for (const auto& record : call.completeEvent()->collection()) {
            const auto message = std::dynamic_pointer_cast<MessageContext>(record);
            if (!message) continue;
            rows.push_back(make<MessageWindowArticle>(static_cast<double>(rows.size()) * ROW, *message, [this, message] { receive(message); }));
        }
        const int count = static_cast<int>(rows.size());
        if (StatusAPI::getInstance().getUnReadMessageCount() < count || count < PAGE) setUnread(count);
        if (count == 0) return say(StringBuilder::noMessage());
        _list = make<ScrollList>(*this, ScrollList::View{.top = TOP, .width = windowWidth(), .height = HEIGHT}, ROW * count, std::move(rows));
        _list->show();
    }

    // What it carries counts as soon as the server has answered, whatever window is in front by then.
    void receive(const std::shared_ptr<MessageContext>& message) {
        MessageAPI& api = MessageAPI::getInstance();
        WindowManager& windows = manager();
        const auto call = std::make_shared<CallAPI>(api, [&api, id = message->messageID] { api.getItem(id); });
        CommandUtil::serial(true, windows, {call, [&windows, message, call, window = Ref<MessageWindow>(*this)] {
                                                open(windows, *message, *call, window);
                                            }});
    }

    static void open(WindowManager& windows, const MessageContext& message, const CallAPI& call, const Ref<MessageWindow>& window) {
        if (!call.isCompleted()) return windows.showErrorDialog(StringBuilder::errorGetItemFailed());
        const auto gone = [window, id = message.messageID] {
            setUnread(StatusAPI::getInstance().getUnReadMessageCount() - 1);
            if (window) window->_removeArticle(id);
        };
        const auto& answer = call.completeEvent()->context();
        const auto gift = std::dynamic_pointer_cast<GiftContext>(answer);
        const auto unlock = std::dynamic_pointer_cast<UnlockTokenContext>(answer);
        if (gift && gift->hasToken) {
            const OnResult onResult{windows, [&windows, gone, token = gift->token](bool isSubmitted) {
                                        gone();
                                        if (isSubmitted) answerWith(windows, [token] { MessageAPI::getInstance().returnGift(token); }, &WindowManager::showMessageReplySentWindow);
                                    }};
            if (message.type == MessageType::LIFE_REQUEST) {
                windows.showMessageReceivedRequestWindow(message.body, onResult);
            } else {
                windows.showMessageReceivedAndReplyWindow(message.body, onResult);
            }
        } else if (unlock && unlock->hasToken) {
            windows.showMessageReceivedRequestWindow(message.body, {windows, [&windows, gone, token = unlock->token](bool isSubmitted) {
                                                                        gone();
                                                                        if (isSubmitted) answerWith(windows, [token] { MessageAPI::getInstance().returnUnlock(token); }, &WindowManager::showMessageReplyUnlockSentWindow);
                                                                    }});
        } else {
            windows.showMessageReceivedWindow(message.body, {windows, gone});
        }
    }

    static void answerWith(WindowManager& windows, std::function<void()> request, void (WindowManager::*showSent)(OnResult)) {
        const auto call = std::make_shared<CallAPI>(MessageAPI::getInstance(), std::move(request));
        CommandUtil::serial(true, windows, {call, [&windows, call, showSent] {
                                                if (call->isCompleted()) return (windows.*showSent)({});
                                                windows.showErrorDialog(StringBuilder::errorGiftFailed());
                                            }});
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
    push<DialogWindow>(std::move(onResult), WindowId::MESSAGE_REPLY_UNLOCK_SENT, TITLE, StringBuilder::messageReplyUnlockSent());
}

void WindowManager::showMessageReplyLifeSentWindow(OnResult onResult) {
    push<DialogWindow>(std::move(onResult), WindowId::MESSAGE_REPLY_LIFE_SENT, TITLE, StringBuilder::messageReplyLifeSent());
}
