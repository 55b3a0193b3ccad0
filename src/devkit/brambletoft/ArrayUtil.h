#pragma once

#include <utility>

#include "platform/data/Numbers.h"
#include "platform/data/Random.h"

namespace brambletoft {

struct ArrayUtil {
    // Every order is as likely as any other. Chance comes from the general random source.
    template <class List>
    static List&& getShuffleArray(List&& list) {
        for (std::size_t i = list.size(); i > 1; --i) {
            std::swap(list[i - 1], list[toUint(Random::instance().next() * static_cast<double>(i))]);
        }
        return std::forward<List>(list);
    }
};

}  // namespace brambletoft
