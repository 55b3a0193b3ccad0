#pragma once

#include "data/IContext.h"

// One skin that the player has.
struct SkinContext : IContext {
    std::string skinID;

    SkinContext& fromObject(const Json& object);
    Json toObject() const override;
};
