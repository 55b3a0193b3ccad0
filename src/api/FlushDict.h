#pragma once

#include <any>
#include <string>

// Values that one screen leaves for another, which takes each once.
namespace FlushDict {

void add(std::string key, std::any value);
std::any flush(const std::string& key);  // empty when there is none

}  // namespace FlushDict
