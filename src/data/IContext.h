#pragma once

#include <memory>
#include <string>

#include "platform/data/Json.h"

// A record that crosses layers: a row of a table, an entry of an answer, or what a request says. Each has a `fromObject`
// that fills it; those that are written or sent give an object back.
struct IContext {
    virtual ~IContext() = default;

    virtual Json toObject() const { return nullptr; }
    std::string toJSON() const { return toObject().write(); }
};

// A new record of one kind, from a row or an entry of an answer.
template <class Record>
std::shared_ptr<Record> recordFrom(const Json& object) {
    auto record = std::make_shared<Record>();
    record->fromObject(object);
    return record;
}
