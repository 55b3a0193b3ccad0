#pragma once

#include <string>
#include <string_view>
#include <vector>

// Every look-up of a picture, frame family, font or sound that found nothing, once each. The player sees a blank or
// hears silence; a test or a scripted run that ends with one in this list fails.
class MissingContent {
public:
    static void note(std::string_view kind, std::string_view name);
    static const std::vector<std::string>& all() { return _all; }  // "picture item_icon_1"
    static void forget() { _all.clear(); }

private:
    static inline std::vector<std::string> _all;
};
