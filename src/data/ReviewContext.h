#pragma once

#include "data/IContext.h"

// How the player is asked for a review.
struct ReviewContext : IContext {
    std::string text;
    std::string attention;
    bool force = false;  // also unasked

    ReviewContext& fromObject(const Json& object);
    Json toObject() const override;
};
