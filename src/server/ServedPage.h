#pragma once

#include <map>
#include <string>

#include "server/PageRequest.h"
#include "server/ServerAnswer.h"

// Pages lie as files with names in them, such as "${new_pieces}", in whose place the server puts what it knows. "${server}"
// is its own address: a link that leaves the game has to name it. What stands between "${if name}" and "${end}" is left
// out where that value is empty.
namespace servedPage {

using Values = std::map<std::string, std::string>;

std::string fill(std::string html, const ServerSetup& setup, Values values = {});
ServerAnswer answer(const PageRequest& request, Values values);

}  // namespace servedPage
