#pragma once

#include <memory>
#include <vector>

#include "data/IContext.h"
#include "platform/data/Json.h"

// What the server answers, as the records that the game works with.
template <class Context>
std::shared_ptr<Context> recordOf(const Json& data) {
    auto record = std::make_shared<Context>();
    record->fromObject(data);
    return record;
}

template <class Context, class Base = IContext>
std::vector<std::shared_ptr<Base>> recordsOf(const Json& list) {
    std::vector<std::shared_ptr<Base>> records;
    for (const Json& entry : list.elements()) records.push_back(recordOf<Context>(entry));
    return records;
}
