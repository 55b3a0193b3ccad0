#pragma once

#include <any>
#include <optional>
#include <typeinfo>

#include "platform/drawing/MissingContent.h"

// What a view was given by who shows it, or a listener by the window that closes: nothing, or one value of the expected
// type. Another type is a mistake of ours. It is noted, which fails tests, and the player goes on as if nothing had come.
template <class T>
std::optional<T> argument(const std::any& given) {
    if (const T* const expected = std::any_cast<T>(&given)) return *expected;
    if (given.has_value()) missingContent::note("argument", typeid(T).name());
    return {};
}
