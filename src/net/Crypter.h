#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "platform/data/Json.h"

// JSON in the cipher that the game and its server share.
namespace Crypter {

std::string fromObj(const Json& value);
std::optional<Json> uncrypt(std::string_view cipherText);  // nothing when any of it is wrong

}  // namespace Crypter
