#include "ui/WindowManager.h"

#include "platform/flow/RunLoop.h"

void WindowManager::answer(std::function<void(bool isSubmitted)> act) {
    const bool isSubmitted = !_answers.empty() && _answers.front();
    if (!_answers.empty()) _answers.pop_front();
    RunLoop::instance().later(*this, [act = std::move(act), isSubmitted] { act(isSubmitted); });
}

void WindowManager::showGameSettingWindow(bool, Result result) {
    answer(std::move(result));
}
