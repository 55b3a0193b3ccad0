#pragma once

#include <string_view>

#include "platform/data/Json.h"
#include "platform/network/Http.h"

// The form of a request: one field with all that the server is told, encrypted.
namespace APIDataHelper {

HttpRequest::Values toInputData(const Json& data);  // for what the player has done; always names the session
HttpRequest::Values toOutputData(const Json& data = {}, bool requireSession = true);  // for questions

Json getOSEnviron(std::string_view platform);  // null for one that the server doesn't know

}  // namespace APIDataHelper
