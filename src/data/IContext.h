#pragma once

#include <memory>
#include <string>

#include "platform/data/Json.h"

// A record that crosses layers: a row of a table, an entry of an answer, or what a request says. Each has a `fromObject`
// that fills it; those that are written or sent give an object back.
struct IContext {
    virtual ~IContext() = default;

    virtual Json toObject() const { return nullptr; }
    std::string toJSON() const {  // empty for a record that gives no object
        const Json object = toObject();
        return object.isNull() ? std::string() : object.write();
    }
};

// A new record of one kind, from a row or an entry of an answer.
template <class Record>
std::shared_ptr<Record> recordFrom(const Json& object) {
    auto record = std::make_shared<Record>();
    record->fromObject(object);
    return record;
}

// What each of them gives, in their order. The list holds records or pointers to them.
template <class Records>
Json objectsOf(const Records& records) {
    Json objects = Json::array();
    for (const auto& record : records) {
        if constexpr (requires { record->toObject(); }) {
            objects.push(record->toObject());
        } else {
            objects.push(record.toObject());
        }
    }
    return objects;
}
