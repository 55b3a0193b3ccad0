#pragma once

#include <string>
#include <string_view>
#include <vector>

// Every look-up of a picture, frame family, font or sound that found nothing, once each. The player sees a blank or
// hears silence; a test or a scripted run that ends with one in this list fails.
namespace missingContent {

void note(std::string_view kind, std::string_view name);
const std::vector<std::string>& all();  // "picture item_icon_1"
void forget();

}  // namespace missingContent
