/*
 * Runs the stored function as the step between listening and completing, and holds the variables
 * that the commands share.
 */
#include "devkit/Func.h"

#include <unordered_map>
#include <utility>

namespace {

std::unordered_map<std::string, std::any>& variables() {
    // Made at the first call, so it is ready however early another static object asks.
    static std::unordered_map<std::string, std::any> all;
    return all;
}

}  // namespace

void Func::_act() {
    if (_owner) {
        func(*this);
    } else {
        stopListening();  // nobody is left who would send the event
    }
}

void Func::listen(EventDispatcher* dispatcher, EventType type) {
    // Must come before the new values, since removal needs the old dispatcher and type.
    stopListening();
    _dispatcher = dispatcher;
    _type = type;
    startListening();
}

void Func::unlisten() {
    listen(nullptr, {});
}

std::any Func::getVar(const std::string& name) {
    const auto found = variables().find(name);
    return found == variables().end() ? std::any() : found->second;
}

void Func::setVar(const std::string& name, std::any value) {
    variables()[name] = std::move(value);
}
