/*
 * Hands addresses of the permitted kinds to xdg-open and finds out whether that worked. Each
 * process started goes into _openers, and one repeating timer calls look() until the list is
 * empty. An answer comes when the process ends or has run for PATIENCE, whichever is first. In
 * silent mode note() takes the place of all this.
 */
#include "platform/services/Browser.h"

#include <sys/wait.h>

#include <algorithm>
#include <array>
#include <string_view>
#include <utility>

#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "platform/services/Program.h"
#include "platform/window/TouchInput.h"

namespace {

constexpr std::array<std::string_view, 3> KINDS{"http://", "https://", "mailto:"};
constexpr int MILLISECONDS_BETWEEN_LOOKS = 50;
constexpr std::int64_t PATIENCE = 3000;  // some browsers only return when they are closed

bool isOurs(const std::string& address) {
    return std::ranges::any_of(KINDS, [&](std::string_view kind) { return address.starts_with(kind); });
}

}  // namespace

Browser& Browser::instance() {
    static Browser browser;
    return browser;
}

int Browser::start(const std::string& address) {
    return isOurs(address) ? startProgram("xdg-open", address) : 0;
}

bool Browser::open(const std::string& address) {
    if (isSilent) return note(address);
    const int process = start(address);
    // Watched even though nobody waits for an answer: a process that has ended stays in the
    // system's table until waitpid() fetches it.
    if (process) watch({process, Clock::instance().sinceStart(), {}, {}});
    return process != 0;
}

void Browser::open(const std::string& address, Owner& owner, std::function<void(bool)> answered) {
    const int process = isSilent ? 0 : start(address);
    if (process) return watch({process, Clock::instance().sinceStart(), owner, std::move(answered)});
    const bool isTaken = isSilent && note(address);
    RunLoop::instance().later(owner, [isTaken, answered = std::move(answered)] { answered(isTaken); });
}

bool Browser::note(const std::string& address) {
    TouchInput::instance().noteChange();
    (isOurs(address) ? opened : refused).push_back(address);
    return isOurs(address) && takes;
}

void Browser::watch(Opener opener) {
    TouchInput::instance().noteChange();
    _openers.push_back(std::move(opener));
    if (_timer == 0) {
        _timer = RunLoop::instance().setTimer(*this, MILLISECONDS_BETWEEN_LOOKS, [this] { look(); }, true);
    }
}

void Browser::look() {
    std::vector<Opener> waiting;
    // The list is emptied first, so a callback may open another address: that one goes into the
    // new list, and those still waiting join it after the loop.
    for (Opener& opener : std::exchange(_openers, {})) {
        int status = 0;
        const bool hasEnded = waitpid(opener.process, &status, WNOHANG) != 0;
        const bool isPatient = Clock::instance().sinceStart() - opener.started < PATIENCE;
        // Taken out of the opener, so it is called once at most. A process that still runs after
        // 3000 milliseconds counts as a success and is watched on without a callback.
        const auto answered = hasEnded || !isPatient ? std::exchange(opener.answered, {}) : nullptr;
        // Copied before the opener may move away in the next line.
        const Ref<Owner> owner = opener.owner;
        if (!hasEnded) waiting.push_back(std::move(opener));
        if (answered && owner) answered(!hasEnded || (WIFEXITED(status) && WEXITSTATUS(status) == 0));
    }
    std::ranges::move(waiting, std::back_inserter(_openers));
    if (_openers.empty()) RunLoop::instance().cancelTimer(std::exchange(_timer, 0));
}
