#pragma once

#include "api/CallAPI.h"
#include "api/MessageAPI.h"
#include "data/MessageContext.h"
#include "social/Presents.h"

// What follows on a message once the server has opened it: a window with its text, and an answer to its sender when the
// player wants to send one. The inbox may be gone by then.
class OpenedMessage {
public:
    using Read = std::function<void()>;
    using Reply = presents::Send;
    using ShowSent = presents::ShowSent;

    OpenedMessage(WindowManager& windows, const MessageContext& message, Read read)
        : _windows(windows), _message(message), _read(std::move(read)) {}

    void show(const CallAPI& answer) const;

private:
    OnResult whenRead(Reply reply, ShowSent showSent) const;

    WindowManager& _windows;
    const MessageContext& _message;
    Read _read;
};
