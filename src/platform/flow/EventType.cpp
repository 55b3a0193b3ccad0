/*
 * Keeps one copy of each distinct name in a set whose elements never move, so equal types hold the
 * same pointer and compare by address.
 */
#include "platform/flow/EventType.h"

#include <set>

namespace {

const std::string NO_NAME;

const std::string* intern(std::string_view name) {
    static std::set<std::string, std::less<>> names;
    auto found = names.find(name);
    if (found == names.end()) found = names.emplace(name).first;
    return &*found;
}

}  // namespace

EventType::EventType(std::string_view name) : _name(name.empty() ? nullptr : intern(name)) {}

const std::string& EventType::name() const {
    return _name ? *_name : NO_NAME;
}
