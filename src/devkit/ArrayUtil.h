#pragma once

#include <utility>
#include <vector>

#include "platform/data/Numbers.h"
#include "platform/data/Random.h"

// Lists for layouts and motions. Chance comes from the general random source.
class ArrayUtil {
public:
    ArrayUtil() = delete;

    static std::vector<double> step(std::size_t size, double start = 0, double step = 1) {
        std::vector<double> numbers(size);
        for (std::size_t i = 0; i < size; ++i) numbers[i] = start + step * static_cast<double>(i);
        return numbers;
    }

    template <class List>
    static auto chooose(List& list, bool splice = false) {
        const std::size_t place = pick(list.size());
        auto chosen = list[place];
        if (splice) list.erase(list.begin() + static_cast<std::ptrdiff_t>(place));
        return chosen;
    }

    // No element keeps its place, so that what is laid out by the order always looks mixed.
    template <class List>
    static List shuffle(List list) {
        for (std::size_t i = list.size(); i-- > 1;) std::swap(list[i], list[pick(i)]);
        return list;
    }

private:
    static std::size_t pick(std::size_t count) {
        return toUint(Random::instance().next() * static_cast<double>(count));
    }
};
