#pragma once

#include <string>
#include <string_view>

// Letters, digits and @ * _ + - . / stay in the first two forms,
// which agree on ASCII and differ on every Japanese name.

// For texts in records: any other UTF-16 unit becomes %XX or %uXXXX.
std::string escapeText(std::string_view text);
std::string unescapeText(std::string_view escaped);  // a stray % stays as it is

// For names of files: any other byte becomes %XX.
std::string escapeKey(std::string_view key);

// For values in addresses and forms: only letters, digits and - . _ ~ stay.
std::string escapeValue(std::string_view value);
std::string unescapeValue(std::string_view escaped);  // a stray % stays as it is
