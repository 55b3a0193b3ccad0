#include "ui/SendAgainQuestion.h"

#include "media/texts/SystemDialogs.h"
#include "ui/WindowManager.h"

void SendAgainQuestion::ask(WindowManager& windows, Owner& owner, std::function<void()> again, std::function<void()> givenUp,
                            std::string_view lastQuestion) {
    const auto askLast = [&windows, &owner, again, givenUp, question = std::string(lastQuestion)] {
        windows.showMessageReceivedRequestWindow(question, {owner, [again, givenUp](bool isGivenUp) {
                                                                if (!isGivenUp) return again();
                                                                if (givenUp) givenUp();
                                                            }});
    };
    windows.showMessageReceivedRequestWindow(StringBuilder::serverErrorMessage(),
                                             {owner, [again, askLast](bool triesAgain) { triesAgain ? again() : askLast(); }});
}
