#pragma once

#include "data/IContext.h"
#include "data/IErrorContext.h"
#include "data/IPersonContext.h"

// Somebody on a social network who can be invited. He has no member id yet.
struct InviteContext : IContext, IPersonContext {
    InviteContext& fromObject(const Json& object);
    Json toObject() const override;
};

// Somebody who could not be invited.
struct InviteErrorContext : IContext, IErrorContext {
    std::string fbid;
    std::string error;  // what the server says

    InviteErrorContext& fromObject(const Json& object);
    Json toObject() const override;
};
