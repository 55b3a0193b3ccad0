#pragma once

#include <concepts>
#include <initializer_list>
#include <type_traits>
#include <vector>

#include "platform/flow/Command.h"

class FunctionCommand;

// What may stand in a command list: a function, a number (wait in seconds), a nested {…} list of the other kind, a
// command, or null, which is skipped. The functions belong to the owner that is given to the list.
class CommandItem {
public:
    using Function = std::function<void(FunctionCommand&)>;

    CommandItem(std::nullptr_t) {}
    template <class Number>
        requires std::is_arithmetic_v<Number>
    CommandItem(Number seconds) : _kind(Kind::WAIT), _seconds(static_cast<double>(seconds)) {}
    template <class Callable>
        requires std::is_invocable_v<Callable&> || std::is_invocable_v<Callable&, FunctionCommand&>
    CommandItem(Callable function) : _kind(Kind::FUNCTION) {
        if constexpr (std::is_invocable_v<Callable&, FunctionCommand&>) {
            _function = std::move(function);
        } else {
            _function = [function = std::move(function)](FunctionCommand&) mutable { function(); };
        }
    }
    template <class T>
        requires std::is_base_of_v<Command, T>
    CommandItem(std::shared_ptr<T> command)
        : _kind(command ? Kind::COMMAND : Kind::NOTHING), _command(std::move(command)) {}
    CommandItem(std::initializer_list<CommandItem> items) : _kind(Kind::LIST), _items(items) {}
    CommandItem(std::vector<CommandItem> items) : _kind(Kind::LIST), _items(std::move(items)) {}

    // Null for an item that is skipped. `insideSerial` decides the kind of a nested list.
    CommandPtr toCommand(const Ref<Owner>& owner, bool insideSerial) const;

private:
    enum class Kind { NOTHING, FUNCTION, WAIT, LIST, COMMAND };

    Kind _kind = Kind::NOTHING;
    double _seconds = 0;
    Function _function;
    CommandPtr _command;
    std::vector<CommandItem> _items;
};

using CommandItems = std::vector<CommandItem>;

template <class T>
concept OneCommandItem = std::convertible_to<T, CommandItem> && !std::same_as<std::remove_cvref_t<T>, CommandItems>;

template <class T>
constexpr bool comesFromCall =
    !std::is_lvalue_reference_v<T> && (std::convertible_to<T, CommandPtr> || std::same_as<T, CommandItem>) &&
    !std::same_as<T, std::nullptr_t>;

// The items of a list that are given one by one, so that the functions among them read from top to bottom.
template <OneCommandItem... Items>
CommandItems oneByOne(Items&&... items) {
    static_assert((comesFromCall<Items> + ... + 0) <= 1,
                  "Compilers make arguments in any order: name these commands before the call, or put them in braces");
    CommandItems all;
    all.reserve(sizeof...(items));
    (all.emplace_back(std::forward<Items>(items)), ...);
    return all;
}
