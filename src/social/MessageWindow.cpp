/*
 * Shows the inbox and opens the messages in it. Once the window is ready it asks the server for
 * the list, builds a row for each message and corrects the stored unread count. The button of a
 * row fetches that message's content, OpenedMessage shows it, and reading it lowers the count by
 * one and takes the row out. The functions at the end let WindowManager open the inbox and the
 * windows that follow from a message.
 */
#include <algorithm>

#include "api/CallAPI.h"
#include "api/MessageAPI.h"
#include "api/StatusAPI.h"
#include "data/MessageContext.h"
#include "media/StringBuilder.h"
#include "social/MessageWindowArticle.h"
#include "social/OpenedMessage.h"
#include "ui/ConfirmWindow.h"
#include "ui/DialogWindow.h"
#include "ui/IRootView.h"
#include "ui/ScrollList.h"
#include "ui/WindowManager.h"

namespace {

constexpr std::string_view ATLAS = "WindowMessage";
constexpr std::string_view TITLE = "window_message_root_label_title";
constexpr double ROW = MessageWindowArticle::HEIGHT, TOP = 182, HEIGHT = 654;
constexpr int PAGE = 25;  // the server sends no more at once

// Stops at zero: with a stored count of 0, reading a message would give -1, which is kept as 0.
// The root view is told after the count is stored, so that it shows the new one.
void setUnread(int count) {
    StatusAPI::getInstance().setUnReadCount(std::max(count, 0));
    IRootView::instance().updateMessageCount();
}

// What friends and the operator have sent.
class MessageWindow : public BaseWindow {
public:
    explicit MessageWindow(WindowManager& manager) : BaseWindow(manager, WindowId::MESSAGE, WindowType::MENU) {}

protected:
    void _onInit() override {
        loadAtlas(ATLAS);
        addStaticImage(TITLE, localCenterX(), titleY());
        addStaticImage("window_message_root_warning", localCenterX(), titleY() + 54);
    }

    void _onReady(bool) override {
        CallAPI::start(
            *this, MessageAPI::getInstance(), [](MessageAPI& api) { api.getMessageList(); },
            [this](const CallAPI& call) { showMessages(call); });
    }

    void _onLeave(bool useTransition) override {
        if (_list) _list->hide(useTransition);
    }
    void _onDestroy() override { _list.reset(); }

private:
    void say(const std::string& text) {
        addDeviceTextField(text, localCenterX(), localCenterY() + 20, 400);
        fillBelow(0);
    }
    // Starts the scene right under the last row: with 2 messages that is 182 + 2 * 172 = 526, with
    // none 182.
    void fillBelow(std::size_t messages) {
        addScene("window_message_root_scene", TOP + ROW * static_cast<double>(messages));
    }

    void showMessages(const CallAPI& call) {
        // An answer that comes while the window is closing is dropped before anything is added to
        // it.
        if (isClosing()) return;
        if (!call.isCompleted()) {
            // A conflict between networks gets no text here; other errors are told in the middle
            // of the window.
            if (call.errorCode() != GameError::SNS_CONFLICT) say(StringBuilder::errorGetMessageListFailed());
            return;
        }
        ScrollList::Articles rows;
        for (const MessageContext& message : call.collection<MessageContext>()) {
            // Taken from the rows built so far, so the tops run 0, 172, 344 and so on.
            const double top = static_cast<double>(rows.size()) * ROW;
            // The lambda keeps its own copy of the message, so the row can still open it after
            // this loop has ended.
            rows.push_back(make<MessageWindowArticle>(top, message, [this, message] { receive(message); }));
        }
        const int count = static_cast<int>(rows.size());
        // A full page may not be all there is, so its count can only raise the stored one: 25 rows
        // leave a stored 40 alone but lift a stored 10 to 25. A shorter page is the whole inbox,
        // and 3 rows set the count to 3 whatever was stored.
        if (StatusAPI::getInstance().getUnReadMessageCount() < count || count < PAGE) setUnread(count);
        if (count == 0) return say(StringBuilder::noMessage());
        fillBelow(rows.size());
        // Made only when there are messages, so _list stays null for an empty inbox or a failed
        // call; _onLeave and _removeArticle check for that.
        _list = make<ScrollList>(*this, ScrollList::inWindow(*this, TOP, HEIGHT), ROW * count, std::move(rows));
        _list->show();
    }

    // What it carries counts as soon as the server has answered, whatever window is in front by then.
    void receive(const MessageContext& message) {
        // The window is held by a Ref and tested on use, since it may be gone when the message has
        // been read. The message is remembered by its ID because rows move up as others are
        // removed.
        const auto read = [window = Ref(*this), id = message.messageID] {
            setUnread(StatusAPI::getInstance().getUnReadMessageCount() - 1);
            if (window) window->_removeArticle(id);
        };
        // Captures the manager, not this, so the answer can be shown without the inbox. On failure
        // read isn't called, and the count and the row stay as they are.
        const auto opened = [&windows = manager(), message, read](const CallAPI& call) {
            if (!call.isCompleted()) return windows.showErrorDialog(StringBuilder::errorGetItemFailed());
            OpenedMessage(windows, message, read).show(call);
        };
        const auto open = [id = message.messageID](MessageAPI& api) { api.getItem(id); };
        CallAPI::loadingStep(manager(), true, MessageAPI::getInstance(), open, opened)->execute();
    }

    void _removeArticle(int messageId) {
        if (!_list || isClosing()) return;
        ScrollList::Articles& rows = _list->articles();
        // The cast to a reference throws on another type, so this list may hold nothing but
        // MessageWindowArticle rows.
        const auto found = std::ranges::find_if(rows, [messageId](const auto& row) {
            return dynamic_cast<const MessageWindowArticle&>(*row).messageId == messageId;
        });
        if (found == rows.end()) return;
        // Rows below close the gap by one row height. The resting and the current position move by
        // the same 172, which keeps the difference between them. This has to come before the
        // erase, which invalidates found.
        for (auto below = found + 1; below != rows.end(); ++below) {
            (*below)->fixedY -= ROW;
            (*below)->setY((*below)->y() - ROW);
        }
        rows.erase(found);
        _list->scrollEngine().updateContentHeight(ROW * static_cast<double>(rows.size()), false);
        fillBelow(rows.size());
        if (rows.empty()) say(StringBuilder::noMessage());
    }

    Owned<ScrollList> _list;
};

// What follows from a message, which stays in front when the inbox behind it is replaced.
template <class Window>
class OfInbox : public Window {
public:
    using Window::Window;

protected:
    // The atlas comes first, so that the images named from it are there when the wrapped window
    // builds itself.
    void _onInit() override {
        this->loadAtlas(ATLAS);
        Window::_onInit();
    }
};

}  // namespace

// An inbox that is open already takes onResult through answerIfOpen and no second one is made.
// Otherwise the inbox is exchanged in, while the windows below are pushed.
void WindowManager::showMessageWindow(OnResult onResult) {
    if (!answerIfOpen(WindowId::MESSAGE, onResult)) exchange<MessageWindow>(std::move(onResult));
}

void WindowManager::showMessageReceivedAndReplyWindow(std::string_view messageBody, OnResult onResult) {
    push<OfInbox<ConfirmWindow>>(std::move(onResult), WindowId::MESSAGE_RECEIVED_AND_REPLY, TITLE, messageBody,
                                 "window_message_receivedandreply_button_label_reply", "window_common_button_label_ok");
}

void WindowManager::showMessageReplySentWindow(OnResult onResult) {
    push<OfInbox<DialogWindow>>(std::move(onResult), WindowId::MESSAGE_REPLIED, TITLE,
                                StringBuilder::messageReplySent());
}

void WindowManager::showMessageReplyUnlockSentWindow(OnResult onResult) {
    push<OfInbox<DialogWindow>>(std::move(onResult), WindowId::MESSAGE_REPLY_UNLOCK_SENT, TITLE,
                                StringBuilder::messageReplyUnlockSent());
}

void WindowManager::showMessageReplyLifeSentWindow(OnResult onResult) {
    push<OfInbox<DialogWindow>>(std::move(onResult), WindowId::MESSAGE_REPLY_LIFE_SENT, TITLE,
                                StringBuilder::messageReplyLifeSent());
}
