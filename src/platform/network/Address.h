#pragma once

#include <string>
#include <string_view>

// Where a link leads that stands in the page at `base`. Links with a scheme of their own stay as they are.
std::string resolveAddress(const std::string& base, std::string_view link);

// Nobody on the way can read what is asked for there: it is https, or this machine.
bool isPrivateAddress(const std::string& address);

// As it may be shown.
std::string withoutPassword(std::string address);
