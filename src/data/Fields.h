#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "platform/data/Json.h"

// How records read a row or an answer. The first key that is there
// counts, also when it holds null, which reads as 0, no or no text.
namespace fields {

using Keys = std::initializer_list<std::string_view>;

int number(const Json& object, Keys keys, int otherwise = 0);
// What is counted, brought between 0 and the most that there can be: counts are added up whatever a server says.
constexpr int MOST = 100'000'000;
int count(const Json& object, Keys keys, int most = MOST);
std::int64_t time(const Json& object, Keys keys, std::int64_t otherwise = 0);
std::string text(const Json& object, Keys keys, std::string_view otherwise = {});
bool flag(const Json& object, Keys keys);  // true for a value above 0

std::vector<std::string> split(std::string_view text);  // at each comma; an empty text is an empty list

template <class List, class ToText>
std::string join(const List& list, ToText toText) {
    std::string text;
    std::string_view between;
    for (const auto& element : list) {
        text.append(between).append(toText(element));
        between = ",";
    }
    return text;
}

}  // namespace fields
