#pragma once

#include <map>
#include <string>

#include "server/PageRequest.h"
#include "server/ServerAnswer.h"

// Pages lie as files with names in them, such as "${server}", in whose place the server puts what it knows.
namespace servedPage {

using Values = std::map<std::string, std::string>;

std::string fill(std::string html, const Values& values);
ServerAnswer answer(const PageRequest& request, const Values& values);

}  // namespace servedPage
