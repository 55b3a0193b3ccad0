#pragma once

#include <optional>

#include "data/GiftContext.h"
#include "data/IContext.h"
#include "data/IErrorContext.h"
#include "data/UserContext.h"

// With it the player agrees to help a friend open a checkpoint.
struct UnlockTokenContext : IContext {
    std::string token;
    bool hasToken = false;

    UnlockTokenContext& fromObject(const Json& object);
    Json toObject() const override;
};

// One message in the inbox.
struct MessageContext : IContext {
    int messageID = 0;
    UserContext from;
    std::string title;  // in the list
    std::string body;   // in the dialog that opens it
    std::string type;   // of MessageType; empty for a notice of the operator
    double expire = 0;  // seconds since the epoch
    bool read = false;
    bool isSynced = false;
    std::optional<GiftContext> gift;
    std::optional<UnlockTokenContext> unlock;

    MessageContext& fromObject(const Json& object);
    Json toObject() const override;
    MessageContext& setFromData(const Json& entry);  // the sender as the server describes him
};

// Somebody to whom a request could not be sent.
struct MessageErrorContext : IContext, IErrorContext {
    std::string memid;
    UserContext user;
    std::string error;  // what the server says

    MessageErrorContext& fromObject(const Json& object);
    Json toObject() const override;
};

// The page with news.
struct NewsContext : IContext {
    std::string url;
    bool force = false;

    NewsContext& fromObject(const Json& object);
    Json toObject() const override;
};
