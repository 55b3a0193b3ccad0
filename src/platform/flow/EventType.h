#pragma once

#include <string>
#include <string_view>

// The text type of an event, kept once for the whole run so that comparing and sending cost no allocation.
class EventType {
public:
    EventType() = default;
    EventType(std::string_view name);
    EventType(const char* name) : EventType(std::string_view(name)) {}
    EventType(const std::string& name) : EventType(std::string_view(name)) {}

    const std::string& name() const;
    bool isEmpty() const { return _name == nullptr; }
    bool operator==(const EventType& other) const = default;

private:
    const std::string* _name = nullptr;  // null for the empty text
};
