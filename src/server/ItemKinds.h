#pragma once

#include <string_view>

#include "platform/data/Json.h"

// What the server says of the kinds of items. Which there are tells `ItemID`.
namespace itemKinds {

std::string_view name(int item);
std::string_view description(int item);
Json gift(int item, int count);  // as answers name it

// Owned for ever; effective at once, so that nobody holds any; or only for the next play.
constexpr bool isForEver(int item) {
    return item / 10000 == 2;
}
constexpr bool isInstant(int item) {
    return item / 10000 == 3;
}
constexpr bool isOnetime(int item) {
    return item / 10000 == 5;
}

}  // namespace itemKinds
