#pragma once

#include <functional>
#include <type_traits>

#include "platform/flow/Owner.h"
#include "ui/Argument.h"

// Hears how a window closed: submitted or not, and what it hands back. It names the owner of the function and is silent
// once that is gone: `windows.showShopWindow(OnResult(*this, [this](bool isSubmitted) { … }))`.
class OnResult {
public:
    OnResult() = default;
    OnResult(std::nullptr_t) {}
    template <class Function>
    OnResult(Owner& owner, Function function) : _owner(owner) {
        if constexpr (std::is_invocable_v<Function&, bool>) {
            _function = [function = std::move(function)](bool isSubmitted, const std::any&) mutable {
                function(isSubmitted);
            };
        } else {
            _function = [function = std::move(function)](bool, const std::any&) mutable { function(); };
        }
    }

    // For who needs what the window hands back, such as the items that were chosen. Without any it is a new T.
    template <class T, class Function>
    static OnResult with(Owner& owner, Function function) {
        OnResult heard(owner, [] {});
        heard._function = [function = std::move(function)](bool isSubmitted, const std::any& result) mutable {
            function(isSubmitted, argument<T>(result).value_or(T()));
        };
        return heard;
    }

    // For who only goes on when the player has agreed.
    template <class Function>
    static OnResult ifSubmitted(Owner& owner, Function function) {
        return {owner, [function = std::move(function)](bool isSubmitted) mutable {
                    if (isSubmitted) function();
                }};
    }

    explicit operator bool() const { return _function && _owner; }
    void operator()(bool isSubmitted, const std::any& result = {}) const {
        if (*this) _function(isSubmitted, result);
    }

private:
    Ref<Owner> _owner;
    std::function<void(bool, const std::any&)> _function;
};
