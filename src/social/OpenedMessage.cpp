/*
 * Picks the window for an opened message by what the answer carries: a gift token first, then an
 * unlock token, and otherwise just the text. The first two can lead to a reply, which whenRead
 * sends after the window has been answered.
 */
#include "social/OpenedMessage.h"

#include "data/GiftContext.h"
#include "data/MessageType.h"
#include "media/StringBuilder.h"

void OpenedMessage::show(const CallAPI& answer) const {
    const auto gift = answer.context<GiftContext>();
    const auto unlock = answer.context<UnlockTokenContext>();
    if (gift && gift->hasToken) {
        const OnResult thenReply = whenRead([token = gift->token](MessageAPI& api) { api.returnGift(token); },
                                            &WindowManager::showMessageReplySentWindow);
        // Only the window differs for a request for lives; the reply returns the gift's token in
        // both cases.
        _message.type == MessageType::LIFE_REQUEST
            ? _windows.showMessageReceivedRequestWindow(_message.body, thenReply)
            : _windows.showMessageReceivedAndReplyWindow(_message.body, thenReply);
    } else if (unlock && unlock->hasToken) {
        const auto help = [token = unlock->token](MessageAPI& api) { api.returnUnlock(token); };
        _windows.showMessageReceivedRequestWindow(_message.body,
                                                  whenRead(help, &WindowManager::showMessageReplyUnlockSentWindow));
    } else {
        _windows.showMessageReceivedWindow(_message.body, {_windows, _read});
    }
}

OnResult OpenedMessage::whenRead(Reply reply, ShowSent showSent) const {
    // Copies the callback instead of capturing this, since the window outlasts show. The message
    // counts as read even when the player declines to reply.
    return {_windows, [&windows = _windows, read = _read, reply = std::move(reply), showSent](bool isAnswered) {
                read();
                if (isAnswered) presents::send(windows, reply, showSent, StringBuilder::errorGiftFailed());
            }};
}
