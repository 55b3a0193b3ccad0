#pragma once

#include <string>

#include "platform/data/Json.h"

// A record that crosses layers: a row of a table, an entry of an answer, or what a request says. Each has a `fromObject`
// that fills it; those that are written or sent give an object back.
struct IContext {
    virtual ~IContext() = default;

    virtual Json toObject() const { return nullptr; }
    std::string toJSON() const { return toObject().write(); }
};
