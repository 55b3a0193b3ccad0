/*
 * Starts the jobs for membership, friends, invitations and linked accounts, and keeps the player's
 * own marks and times. Tokens and the Facebook ID are read from the User table under the current
 * memid, while most marks go through memberFlags. The two promotion checks at the end decide from
 * these stored times and from the Update table, without asking the server.
 */
#include "api/UserAPI.h"

#include "data/MemberFlags.h"
#include "data/SelfStatus.h"
#include "data/tables/Update.h"
#include "data/tables/User.h"
#include "net/jobs/InviteJobs.h"
#include "net/jobs/MemberJobs.h"
#include "net/jobs/SocialJobs.h"
#include "platform/flow/Clock.h"

namespace {

// In milliseconds, 86,400,000, to match the stored times. The 64-bit type also lets 30 * DAY,
// which is 2,592,000,000, fit.
constexpr std::int64_t DAY = 24 * 60 * 60 * 1000;

// Asked anew on each use, so the calls below follow the player who is current at that moment.
const std::string& self() {
    return SelfStatus::getInstance().memid();
}

}  // namespace

UserAPI& UserAPI::getInstance() {
    static UserAPI api;
    return api;
}

void UserAPI::getUserData(bool force) {
    _start(make<UserGetMemberAPIJob>(force));
}

void UserAPI::getFirendProgress() {
    _start(make<UserFetchFriendProgressAPIJob>());
}

void UserAPI::getStatus() {
    _start(make<UserGetStatusAPIJob>());
}

void UserAPI::setFacebookID(const std::string& token, bool force, int routeId) {
    _start(make<UserSetFacebokAPIJob>(token, force, routeId));
}

void UserAPI::setAccessToken(const Token& token, bool force, int routeId) {
    // One part that isn't empty is enough to store both. If both are empty the stored pair stays
    // as it is, yet the job still starts with the empty strings; deleteAccessTokenFromLocal is
    // what clears the stored pair.
    if (!token.key.empty() || !token.secret.empty()) User::setAccessToken(self(), token.key, token.secret);
    _start(make<UserSetTwitterAPIJob>(token.key, token.secret, force, routeId));
}

void UserAPI::updateTwitter(const std::string& nickname, const std::string& iconURL,
                            const std::vector<std::string>& f4fIds) {
    _start(make<UserUpdateTwitterAPIJob>(nickname, iconURL, f4fIds));
}

void UserAPI::getInveiteList() {
    _start(make<UserFetchInvitelistAPIJob>());
}

void UserAPI::getInveiteExList() {
    _start(make<UserFetchInviteExListAPIJob>());
}

void UserAPI::sendInvite(const std::vector<IPersonContext>& persons) {
    _start(make<UserSendInviteAPIJob>(persons));
}

void UserAPI::getReviewText(bool useForce) {
    _start(make<GetReviewTextAPIJob>(useForce));
}

void UserAPI::getReviewPresent() {
    _start(make<UserReviewAPIJob>());
}

std::string UserAPI::getFacebookID() const {
    return User::getCtx(self()).fbID;
}

UserAPI::Token UserAPI::getAccessToken() const {
    const UserContext player = User::getCtx(self());
    return {player.accessKey, player.accessSecret};
}

void UserAPI::deleteAccessTokenFromLocal() {
    // Overwrites both parts with empty strings and starts no job, so getAccessToken then gives an
    // empty pair.
    User::setAccessToken(self(), "", "");
}

void UserAPI::updateNeverLinkToFacebook(bool isTrue, bool synced) {
    memberFlags::updateNeverLinkToFacebook(isTrue, synced);
}

void UserAPI::updateNeverGetReviewPresent(bool isTrue, bool synced) {
    memberFlags::updateNeverGetReviewPresent(isTrue, synced);
}

void UserAPI::updateNotWantReview(bool isTrue, bool synced) {
    memberFlags::write("not_want_review", isTrue ? 1 : 0, synced);
}

void UserAPI::showedBuyLimitedItemWindow(bool synced) {
    memberFlags::write("showed_buy_limited_item_window", 1, synced);
}

void UserAPI::showedWeeklyWindow(bool synced) {
    memberFlags::write("showed_weekly_window", 1, synced);
}

void UserAPI::updateLatestReviewRead(std::int64_t time) {
    // This time and the two below are written with synced as false, whatever the caller does,
    // unlike the marks above, where the caller chooses.
    memberFlags::write("latest_review_read", time, false);
}

void UserAPI::updateLatestLoginTime(std::int64_t time) {
    memberFlags::write("latest_login", time, false);
}

void UserAPI::updateLatestPurchaseTime(std::int64_t time) {
    memberFlags::write("latest_purchase", time, false);
}

std::int64_t UserAPI::getXPromoPopupShownDate() const {
    return User::getCtx(self()).xPromoPopupShownDate;
}

void UserAPI::setXPromoPopupShownDate(std::int64_t date, bool synced) {
    memberFlags::write("xpromo_popup_shown_date", date, synced);
}

// Against the login before this one, which the current player's record still holds.
bool UserAPI::getEnabledXPromoPopup() const {
    const UserContext& player = SelfStatus::getInstance().getContext();
    const std::int64_t now = Clock::instance().sinceEpoch();
    // A login time of 0 means that none is recorded; without that test the span since 0 would pass
    // for a long absence. A purchase time of 0 has no such test, so a player without a recorded
    // purchase does qualify. Both limits are inclusive: a login exactly 259,200,000 ms ago is
    // enough. The popup also needs the offerwall to be enabled.
    return getEnabledXPromoOfferwall() && player.latestLogin != 0 && now - player.latestLogin >= 3 * DAY &&
           now - player.latestPurchase >= 30 * DAY;
}

bool UserAPI::getEnabledXPromoOfferwall() const {
    // Depends on the Update row alone and not on the player's logins or purchases, so the
    // offerwall can be enabled while the popup is not.
    return !Update::isInReview(self());
}
