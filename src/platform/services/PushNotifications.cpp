/*
 * Keeps the switch in memory and answers on a later turn, with its state or, when error is set,
 * with that code.
 */
#include "platform/services/PushNotifications.h"

#include "platform/flow/RunLoop.h"

PushNotifications& PushNotifications::instance() {
    static PushNotifications notifications;
    return notifications;
}

void PushNotifications::read(Owner& owner, Answered answered, Failed failed) {
    answer(owner, std::move(answered), std::move(failed));
}

void PushNotifications::set(bool isEnabled, Owner& owner, Answered answered, Failed failed) {
    // Changed before answer() copies it, so the caller hears the new state; a refusal leaves the
    // old one.
    if (error.empty()) _isEnabled = isEnabled;
    answer(owner, std::move(answered), std::move(failed));
}

void PushNotifications::answer(Owner& owner, Answered answered, Failed failed) const {
    RunLoop::instance().later(
        owner, [isEnabled = _isEnabled, code = error, answered = std::move(answered), failed = std::move(failed)] {
            code.empty() ? answered(isEnabled) : failed(code);
        });
}
