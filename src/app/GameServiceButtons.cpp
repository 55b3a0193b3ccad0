/*
 * Switches between a sign-in button and the pair of sign-out and achievements buttons. Taps go to
 * the shared GooglePlayGameHelper, and its SIGNEDIN event, heard from show() until hide(), swaps
 * the buttons. Signing out swaps them back at once, without waiting for an event.
 */
#include "app/GameServiceButtons.h"

#include "api/StatusAPI.h"
#include "social/AchievementUnlockHelper.h"
#include "social/GooglePlayGameHelper.h"

namespace {

constexpr double PITCH = 100;
constexpr std::string_view TAP_SOUND = "effect_submit_0";

}  // namespace

GameServiceButtons::GameServiceButtons() {
    // In and out share one place, so just one of them may be shown at a time; the achievements
    // button sits 100 above.
    _in.simpleSetup("title_service_in", 0, 0, this, true, TAP_SOUND);
    _out.simpleSetup("title_service_out", 0, 0, this, true, TAP_SOUND);
    _achievements.simpleSetup("title_service_cup", 0, -PITCH, this, true, TAP_SOUND);
    _in.addEventListener(ButtonEvent::TAP, *this, [](const Event&) { GooglePlayGameHelper::getInstance().signIn(); });
    _out.addEventListener(ButtonEvent::TAP, *this, &GameServiceButtons::signOut);
    _achievements.addEventListener(ButtonEvent::TAP, *this,
                                   [](const Event&) { GooglePlayGameHelper::getInstance().showAchievements(); });
}

void GameServiceButtons::show(bool useTransition) {
    GooglePlayGameHelper& services = GooglePlayGameHelper::getInstance();
    // Listening starts before signIn() below, so that even an immediate answer is heard.
    services.addEventListener(GooglePlayGameEvent::SIGNEDIN, *this, &GameServiceButtons::signedIn);
    _in.show(useTransition);
    if (StatusAPI::getInstance().getUseGoogleAutoLogin()) services.signIn();
}

void GameServiceButtons::hide() {
    // A sign-in that ends after this must not bring buttons back onto a hidden title.
    GooglePlayGameHelper::getInstance().removeEventListener(GooglePlayGameEvent::SIGNEDIN, *this,
                                                            &GameServiceButtons::signedIn);
    for (TitleButton* button : {&_in, &_out, &_achievements}) button->hide();
}

void GameServiceButtons::signedIn() {
    _in.hide();
    _out.show();
    _achievements.show();
    // Remembered so that the next show() signs in by itself.
    StatusAPI::getInstance().saveUseGoogleAutoLogin(true);
    AchievementUnlockHelper::check();
}

void GameServiceButtons::signOut() {
    GooglePlayGameHelper::getInstance().signOut();
    _in.show();
    _out.hide();
    _achievements.hide();
}
