/*
 * Signs the player in and out of the phone's game service and asks it for achievements, with a
 * loading sign shown from the request until `answer` or `requestLeaderBoards` takes it away.
 */
#include "social/GooglePlayGameHelper.h"

#include "ui/LoadingForDisplayList.h"

GooglePlayGameHelper& GooglePlayGameHelper::getInstance() {
    static GooglePlayGameHelper helper;
    return helper;
}

void GooglePlayGameHelper::signIn() {
    // Whoever is signed in already gets no `SIGNEDIN` event from this call.
    if (checkSignedIn()) return;
    LoadingForDisplayList::show();
    GameServices::instance().connect();
}

void GooglePlayGameHelper::signOut() {
    if (checkSignedIn()) GameServices::instance().disconnect();
}

void GooglePlayGameHelper::unlockAchievement(std::string_view achievementId) {
    if (checkSignedIn() && !achievementId.empty()) GameServices::instance().unlock(achievementId);
}

void GooglePlayGameHelper::showAchievements() {
    if (!checkSignedIn()) return;
    LoadingForDisplayList::show();
    GameServices::instance().openAchievements();
}

void GooglePlayGameHelper::answer(EventType outcome, std::any data) {
    // The sign goes before the event, so it is down by the time listeners act.
    LoadingForDisplayList::hide();
    dispatchEventWith(outcome, false, std::move(data));
}

void GooglePlayGameHelper::Listener::requestLeaderBoards() {
    LoadingForDisplayList::hide();
}
