#pragma once

#include <memory>
#include <vector>

#include "data/IContext.h"

// New records of one kind, from a list in an answer.
template <class Record, class Base = IContext>
std::vector<std::shared_ptr<Base>> recordsFrom(const Json& list) {
    std::vector<std::shared_ptr<Base>> records;
    for (const Json& entry : list.elements()) records.push_back(recordFrom<Record>(entry));
    return records;
}
