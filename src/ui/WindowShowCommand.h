/*
 * Lets a command list wait for a window: executing hands the opener a result handler, whose answer
 * runs one of two optional callbacks and then completes the command.
 */
#pragma once

#include "platform/flow/Command.h"
#include "ui/OnResult.h"

// Opens a window inside a command list and completes when it has closed:
// `std::make_shared<WindowShowCommand>(*this, [&](OnResult result) { windows.showShopWindow(result); })`.
class WindowShowCommand : public Command {
public:
    using Open = std::function<void(OnResult)>;
    using Function = std::function<void()>;

    WindowShowCommand(Owner& owner, Open open, Function submitted = {}, Function closed = {})
        : _owner(owner), _open(std::move(open)), _submitted(std::move(submitted)), _closed(std::move(closed)) {}

protected:
    void _implExecute() override {
        // Completing without a window keeps the list moving when the owner has already gone.
        if (!_owner) return executeComplete();
        _open(OnResult(*this, [this](bool isSubmitted) {
            const Function& function = isSubmitted ? _submitted : _closed;
            if (_owner && function) function();
            // The callback may already have ended this command.
            if (isExecuting()) executeComplete();
        }));
    }

private:
    Ref<Owner> _owner;
    Open _open;
    Function _submitted, _closed;
};
