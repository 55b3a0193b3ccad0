#pragma once

#include <algorithm>

namespace brambletoft {

struct VectorUtil {
    // Removes the first element that equals the target, if there is one.
    template <class List, class T>
    static void shortenVector(List& list, const T& target) {
        if (const auto found = std::ranges::find(list, target); found != list.end()) list.erase(found);
    }

    template <class List, class T>
    static void addOnce(List& list, const T& element) {
        if (std::ranges::find(list, element) == list.end()) list.push_back(element);
    }
};

}  // namespace brambletoft
