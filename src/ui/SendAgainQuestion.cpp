/*
 * Asks in up to two windows whether to repeat something that failed: a yes to the first repeats
 * it, a no leads to the second, whose yes gives up and whose no repeats after all.
 */
#include "ui/SendAgainQuestion.h"

#include "media/texts/SystemDialogs.h"
#include "ui/WindowManager.h"

void sendAgainQuestion::ask(WindowManager& windows, Owner& owner, std::function<void()> again,
                            std::function<void()> givenUp, std::string_view lastQuestion) {
    const auto decide = [again, givenUp](bool isGivenUp) {
        if (!isGivenUp) return again();
        if (givenUp) givenUp();
    };
    // The question is copied into a string, because the view's text may be gone when the first
    // window is answered.
    const auto askLast = [&windows, question = std::string(lastQuestion), decided = OnResult(owner, decide)] {
        windows.showMessageReceivedRequestWindow(question, decided);
    };
    const OnResult answered{owner, [again, askLast](bool triesAgain) { triesAgain ? again() : askLast(); }};
    windows.showMessageReceivedRequestWindow(StringBuilder::serverErrorMessage(), answered);
}
