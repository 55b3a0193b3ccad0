#include "platform/services/PlatformScreens.h"

#include "platform/flow/RunLoop.h"

PlatformScreens& PlatformScreens::instance() {
    static PlatformScreens screens;
    return screens;
}

void PlatformScreens::open(PlatformScreen screen) {
    opened.push_back(screen);
}

void PlatformScreens::open(PlatformScreen screen, Owner& owner, std::function<void()> dismissed) {
    open(screen);
    RunLoop::instance().later(owner, std::move(dismissed));
}

void PlatformScreens::openAccountUpgrade(int grade, Owner& owner, std::function<void()> dismissed) {
    targetGrade = grade;
    open(PlatformScreen::ACCOUNT_UPGRADE, owner, std::move(dismissed));
}
