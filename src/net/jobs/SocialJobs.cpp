/*
 * Keeps the player's friends and his links to Twitter and Facebook in step between the server and
 * the local tables. A friends request is answered from the User table while the stamp
 * latest_friend_synced in the Update row is fresh; otherwise the server is asked, and its list and
 * a new stamp are written together. Both jobs that set a link end in linked(), which writes the
 * player's row and puts the stamp back to 0 when a link changed, so that the next friends request
 * goes to the server again.
 */
#include "net/jobs/SocialJobs.h"

#include <SQLiteCpp/Exception.h>

#include "data/DailyStamp.h"
#include "data/MemberFlags.h"
#include "data/SelfStatus.h"
#include "data/StatusContext.h"
#include "data/tables/Update.h"
#include "data/tables/User.h"
#include "net/APIURLEnum.h"
#include "net/ISNSConnectionObserver.h"
#include "net/jobs/GrantedItem.h"
#include "net/jobs/Records.h"
#include "platform/data/Escape.h"
#include "platform/flow/Clock.h"

namespace {

// In milliseconds: 1,800,000 / 60,000 is 30 minutes. The stamp in the table is in seconds and has
// to be multiplied by 1000 before it is compared with this.
constexpr std::int64_t FRIENDS_STAY_FRESH = 1'800'000;

// Whole seconds, the unit of latest_friend_synced; the rest of the milliseconds is cut off, so
// 1,999 gives 1.
std::int64_t now() {
    return Clock::instance().sinceEpoch() / 1000;
}

// A person fits when he has an id in the network that is connected now and none in the other. With
// both ids, with neither, or with no such connection, the answer is false.
bool fitsLink(const UserContext& person) {
    const std::string_view link = ISNSConnectionObserver::instance().currentConnection();
    if (link == ISNSConnectionObserver::CURRENT_CONNECTION_FACEBOOK) return !person.fbID.empty() && person.twID.empty();
    if (link == ISNSConnectionObserver::CURRENT_CONNECTION_TWITTER) return person.fbID.empty() && !person.twID.empty();
    return false;
}

// Turns an entry of the answer into columns of the User table: "stage" becomes progress, and the
// two life flags become 1 or 0. The memid is not among them, because keepFriend() takes it as an
// argument of its own.
Json::Members rowOf(const Json& entry) {
    return {{"nickname", escapeText(entry["nickname"].toText())},
            {"fbid", entry["fbid"]},
            {"twid", entry["twid"]},
            {"icon_url", entry["icon_url"]},
            {"total_score", entry["total_score"].toInt64()},
            {"progress", entry["stage"].toInt()},
            {"extra_progress",
             StatusContext::getInfoStringFromArray(UserContext::getExtraProgressArray(entry["extra_stage"]))},
            {"life_present", entry["life_present"].toBool() ? 1 : 0},
            {"life_request", entry["life_request"].toBool() ? 1 : 0}};
}

// Who is no longer listed keeps his row, but no link. All of it is kept together with its time, or asked again.
void keepFriends(const Json& friends) {
    const std::string& memid = SelfStatus::getInstance().memid();
    try {
        ARModel::Transaction transaction;
        // The links have to be cleared before the list is written. The other way round, this loop
        // would wipe out the links that the answer has just brought.
        for (const UserContext& known : User::friends()) {
            User().update({{"memid", known.memid}}, {{"fbid", nullptr}, {"twid", nullptr}, {"icon_url", nullptr}});
        }
        for (const Json& entry : friends.elements()) {
            User::keepFriend(escapeText(entry["memid"].toText()), rowOf(entry));
        }
        Update().update({{"memid", memid}}, {{"latest_friend_synced", now()}});
        transaction.release();
    } catch (const SQLite::Exception&) {
        // The next call asks again.
    }
}

// Nobody has both networks; but the end of a link that was not there leaves the other one alone.
std::shared_ptr<ItemContext> linked(Json::Members row, const Json::Members& other, const Json& id, const Json& data) {
    SelfStatus& self = SelfStatus::getInstance();
    // A copy, because fetch() is called again after the row is written and the two states are
    // compared.
    const UserContext before = self.fetch();
    // An empty id means that the link has ended, and then only the columns of this network are
    // written. With a twid of "12" the row also sets fbid to null; with an empty twid, fbid is not
    // touched.
    if (!id.toText().empty()) row.insert(row.end(), other.begin(), other.end());
    User().update({{"memid", self.memid()}}, row);
    const UserContext& player = self.fetch();
    // A stamp of 0 lies decades back, far beyond the half hour, so the friends known under the old
    // link are not given as the answer to the next request.
    if (player.twID != before.twID || player.fbID != before.fbID) {  // others are friends now
        Update().update({{"memid", self.memid()}}, {{"latest_friend_synced", 0}});
    }
    std::shared_ptr<ItemContext> gift;
    // Without an object under "dist_item" there is no gift, and the job completes with a null
    // item.
    if (const Json& item = data["dist_item"]; item.isObject()) {
        gift = keepGrantedItem(item, "dist_count");
        memberFlags::updateNeverLinkToFacebook(false);
    }
    self.update();
    ISNSConnectionObserver::instance().update();
    return gift;
}

// A missing token is sent as null, not as an empty text.
Json textOrNull(const std::string& text) {
    return text.empty() ? Json() : Json(text);
}

}  // namespace

UserFetchFriendProgressAPIJob::UserFetchFriendProgressAPIJob() : BaseAPIJob(Send::GET, APIURLEnum::FRIEND_PROGRESS) {}

void UserFetchFriendProgressAPIJob::execute(bool fromOffLine) {
    const auto state = Update::getCtx(SelfStatus::getInstance().memid());
    // A stamp of 1,000 seconds becomes 1,000,000 ms, so requests before 2,800,000 ms are answered
    // from the table and one at exactly that time goes to the server. Without a row for the player
    // the server is asked as well.
    if (state && timeSince(state->latestFriendSynced * 1000) < FRIENDS_STAY_FRESH) {
        dispatchEvent(_localAnswer());
    } else {
        BaseAPIJob::execute(fromOffLine);
    }
}

void UserFetchFriendProgressAPIJob::_fetchedHandler(const Json& data) {
    // The tables and the stamp stay as they are here, so the next request is not held back by an
    // answer that brought nothing.
    if (!data.contains("friends")) {
        _fail(GameError::RESPONSE_STATUS_ERROR);
        dispatchEvent(_localAnswer());
        return;
    }
    // Kept before the check for a conflict: the friends and their stamp are stored even if the job
    // then does not complete.
    keepFriends(data["friends"]);
    if (!_failsForConflict(data)) _complete(nullptr, recordsFrom<UserContext>(data["friends"]));
}

// Reads the table anew at each call and leaves out those who do not fit the present connection.
// Their rows may still be there, with a link to the other network.
GameAPIEvent UserFetchFriendProgressAPIJob::_localAnswer() {
    GameAPIEvent::Collection friends;
    for (const UserContext& person : User::friends()) {
        if (fitsLink(person)) friends.push_back(std::make_shared<UserContext>(person));
    }
    return GameAPIEvent(GameAPIEvent::COMPLETE, nullptr, std::move(friends), true);
}

UserSetTwitterAPIJob::UserSetTwitterAPIJob(const std::string& accessToken, const std::string& accessSecret, bool force,
                                           int routeId)
    : BaseAPIJob(Send::SEND, APIURLEnum::USER_SET_TWITTER,
                 Json::object({{"force_update", force},
                               {"twitter_token", textOrNull(accessToken)},
                               {"twitter_token_secret", textOrNull(accessSecret)},
                               {"route", routeId}})) {
    _needs();
    _concernsItems();
    _knownRefusals = {{"errors.member.twidalreadyregist", GameError::TWID_HAS_ALREADY},
                      {"errors.member.fbidalreadyregist", GameError::FBID_HAS_ALREADY},
                      {"errors.twitter.invalidtoken", GameError::TW_INVALID_TOKEN},
                      {"errors.twitter.ratelimit", GameError::TW_RATE_LIMIT}};
}

void UserSetTwitterAPIJob::_fetchedHandler(const Json& data) {
    _complete(linked({{"nickname", data["nickname"]}, {"twid", data["twid"]}, {"icon_url", data["icon_url"]}},
                     {{"fbid", nullptr}}, data["twid"], data));
}

UserSetFacebokAPIJob::UserSetFacebokAPIJob(const std::string& token, bool force, int routeId)
    : BaseAPIJob(Send::SEND, APIURLEnum::USER_SET_FACEBOOK,
                 token.empty()
                     ? Json::object({{"force_update", force}, {"facebook_token", nullptr}})
                     : Json::object({{"force_update", force}, {"facebook_token", token}, {"route", routeId}})) {
    _needs();
    _concernsItems();
    _knownRefusals = {{"errors.member.fbidalreadyregist", GameError::FBID_HAS_ALREADY},
                      {"errors.member.twidalreadyregist", GameError::TWID_HAS_ALREADY}};
}

void UserSetFacebokAPIJob::_fetchedHandler(const Json& data) {
    // The picture comes with a Twitter link, so a new Facebook link clears it together with the
    // twid. When the Facebook link ends, linked() leaves both alone.
    _complete(linked({{"nickname", data["nickname"]}, {"fbid", data["fbid"]}},
                     {{"twid", nullptr}, {"icon_url", nullptr}}, data["fbid"], data));
}

UserUpdateTwitterAPIJob::UserUpdateTwitterAPIJob(const std::string& nickname, const std::string& iconURL,
                                                 const std::vector<std::string>& f4fIds)
    : BaseAPIJob(Send::SEND, APIURLEnum::USER_UPDATE_TWITTER,
                 Json::object({{"nickname", nickname}, {"icon_url", iconURL}, {"f4f_ids", Json(f4fIds)}})) {
    _knownRefusals = {{"errors.twitter.noauth", GameError::TW_NO_AUTH}};
}
