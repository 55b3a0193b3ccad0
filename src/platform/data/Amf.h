#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "platform/data/Json.h"

// Values in the AMF 3 encoding, one from the first byte on.
namespace amf {

std::string write(const Json& value);
std::optional<Json> read(std::string_view data);  // nothing when the data is damaged or cut short

}  // namespace amf
