#include "platform/services/Sharing.h"

#include "platform/flow/RunLoop.h"

Sharing& Sharing::instance() {
    static Sharing sharing;
    return sharing;
}

void Sharing::report(EventType outcome, std::any data) {
    RunLoop::instance().later(*this, [this, outcome, data = std::move(data)] {
        if (outcome == LOGGED_IN) loggedIn = true;
        if (outcome == LOGGED_OUT) loggedIn = false;
        dispatchEventWith(outcome, false, data);
    });
}

void Sharing::login() {
    report(loginOutcome, loginOutcome == LOGIN_FAILED ? std::any(loginFailure) : std::any());
}

void Sharing::logout() {
    report(LOGGED_OUT);
}

void Sharing::openRequestDialog(Request request) {
    requests.push_back(std::move(request));
    report(requestOutcome, requestOutcome == REQUEST_FINISHED ? std::any(invited) : std::any());
}

void Sharing::showTweetSheet(std::string_view message, const Bitmap*) {
    tweets.emplace_back(message);
    report(tweetOutcome);
}
