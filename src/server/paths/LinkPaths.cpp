/*
 * Ties a player to an account on Twitter or Facebook, and lets him invite people for coins. A link
 * starts with a token that is turned into an account, then it is checked who holds that account,
 * and only then are the player's fields written and read back for the answer. Both networks share
 * the fields network, network_id, nickname and icon_url, so a player has one network at a time.
 * Invitations are rows of a table of their own, whose key lets a person count once for each
 * player.
 */
#include <algorithm>

#include "data/ItemID.h"
#include "server/Day.h"
#include "server/GreatPersons.h"
#include "server/ItemKinds.h"
#include "server/Networks.h"
#include "server/PathGroup.h"

namespace {

constexpr int COINS_FOR_THE_FIRST_LINK = 3;
constexpr int COINS_FOR_INVITATIONS = 3;  // a day, one for each

struct Network {
    std::string_view name, id;
    const char *isAnothers, *isOther;  // the account has a player, or the player has the other network
};
// The two networks name the same two errors in opposite order: a player on Facebook who links
// Twitter is told of the fbid, one on Twitter who links Facebook of the twid.
constexpr Network TWITTER{networks::TWITTER, "twid", "errors.member.twidalreadyregist",
                          "errors.member.fbidalreadyregist"};
constexpr Network FACEBOOK{networks::FACEBOOK, "fbid", "errors.member.fbidalreadyregist",
                           "errors.member.twidalreadyregist"};

// Reads the player as he is at this moment, so link calls it after its writes and unlink after the
// network is gone. The id and the picture are empty texts unless the player is on this very
// network, but the nickname is told in either case.
Json describe(const Request& request, const Network& network) {
    const bool isLinked = request.player.get("network") == Json(network.name);
    const auto value = [&](std::string_view name) { return isLinked ? request.player.get(name, "") : Json(""); };
    return Json::object({{"nickname", request.player.get("nickname", "")},
                         {std::string(network.id), value("network_id")},
                         {"icon_url", value("icon_url")}});
}

// Comes from an empty token. A player on the other network keeps his link, and is merely told an
// empty id for this one.
Answer unlink(Request& request, const Network& network) {
    if (request.player.get("network") == Json(network.name)) networks::unlink(request.player);
    return describe(request, network);
}

// Without force_update both conflicts are refused before anything is written. With it, the account
// is taken from its other player, and this player's earlier network is overwritten.
Answer link(Request& request, const Network& network, const networks::Account& account) {
    ServerPlayer& player = request.player;
    const bool isForced = request.data["force_update"].toBool();
    const std::string current = player.get("network", "").toText();
    const std::string owner = networks::playerOf(request.database, network.name, account.id);
    // The same network passes, so that linking again can bring a new name, picture or account.
    if (!isForced && !current.empty() && current != network.name) return Answer::refusal(network.isOther);
    if (!owner.empty() && owner != player.id()) {
        if (!isForced) return Answer::refusal(network.isAnothers);
        // The other player has to let go before the fields below are set, or the account would
        // belong to two players.
        ServerPlayer other(request.database, owner);
        networks::unlink(other);
    }
    player.set("network", network.name);
    player.set("network_id", account.id);
    player.set("nickname", account.name);
    // Who asks for a picture on Facebook does so by the number.
    player.set("icon_url", network.name == networks::TWITTER ? networks::pictureOf(request.setup, account.id) : "");

    Json answer = describe(request, network);
    // The coins hang on was_linked and not on network: who moves from Twitter to Facebook by force
    // has it set already, so he gets no coins and no dist_item in the answer.
    if (!player.get("was_linked").toBool()) {
        player.set("was_linked", request.now);  // formerly a mere 1, see Road.cpp
        player.addItem(ItemID::LIFE_COIN, COINS_FOR_THE_FIRST_LINK);
        answer.set("dist_item",
                   Json::object({{"item_id", ItemID::LIFE_COIN}, {"dist_count", COINS_FOR_THE_FIRST_LINK}}));
    }
    return answer;
}

Answer twitter(Request& request) {
    const std::string token = request.data["twitter_token"].toText();
    if (token.empty()) return unlink(request, TWITTER);
    // Without an account the token is refused, and the player's present link stays as it was.
    const auto account =
        networks::twitterAccount(request.database, token, request.data["twitter_token_secret"].toText());
    return account ? link(request, TWITTER, *account) : Answer::refusal("errors.twitter.invalidtoken");
}

Answer facebook(Request& request) {
    const std::string token = request.data["facebook_token"].toText();
    if (token.empty()) return unlink(request, FACEBOOK);
    const auto account = networks::facebookAccount(request.database, token);
    return account ? link(request, FACEBOOK, *account) : Answer::refusal("errors.facebook.invalidtoken");
}

Answer updateTwitter(Request& request) {
    // The nickname and the picture would belong to the other network if the player were on that
    // one, so this is checked before either is touched.
    if (request.player.get("network") != Json(networks::TWITTER)) return Answer::refusal("errors.twitter.noauth");
    request.player.set("nickname", request.data["nickname"].toText());
    request.player.set("icon_url", request.data["icon_url"].toText());
    return {};
}

// The day isn't asked for, so an invitation of long ago counts like one of today.
bool isInvited(const Request& request, const std::string& id) {
    const Json invitation =
        request.database.value("SELECT 1 FROM invitations WHERE player = ? AND person = ?", {request.player.id(), id});
    return !invitation.isNull();
}

Answer invitable(Request& request) {
    Json list = Json::array();
    for (const networks::Account& person : networks::strangers()) {
        if (isInvited(request, person.id)) continue;
        list.push(Json::object({{"nickname", person.name}, {"fbid", person.id}, {"twid", ""}, {"icon_url", ""}}));
    }
    return Json::object({{"invite_list", list}});
}

// The counterpart of invitable: a stranger is in one of the two lists, depending on whether he was
// invited, while the great persons are excluded from the start.
Answer notInvitable(Request& request) {
    Json list = Json::array();
    for (const GreatPerson& person : greatPersons::all()) list.push(person.number);
    for (const networks::Account& person : networks::strangers()) {
        if (isInvited(request, person.id)) list.push(person.id);
    }
    return Json::object({{"invite_exclude_fbid_list", list}});
}

// False for somebody whom nobody knows, or who was asked before.
bool invite(Request& request, const Json& id, std::int64_t day) {
    const auto strangers = networks::strangers();
    const bool isKnown = std::ranges::find(strangers, id.toText(), &networks::Account::id) != strangers.end();
    // The insert changes no row when the pair is there already, so the number of changed rows
    // tells a new invitation from a repeated one. An unknown id stops before the insert and leaves
    // no row.
    return isKnown && request.database.run("INSERT OR IGNORE INTO invitations (player, person, day) VALUES (?, ?, ?)",
                                           {request.player.id(), id, day}) > 0;
}

Answer inviteAll(Request& request) {
    const std::int64_t today = dayOf(request.now);
    // Has to be counted before the loop, which adds rows of the same day.
    const Json before = request.database.value("SELECT count(*) FROM invitations WHERE player = ? AND day = ?",
                                               {request.player.id(), today});
    int invited = 0;
    Json errors = Json::array();
    for (const Json& id : request.data["to_fbids"].elements()) {
        if (invite(request, id, today)) {
            ++invited;
        } else {
            // Unknown people get the same status as those who were invited before.
            errors.push(Json::object({{"to_fbid", id}, {"status", "errors.facebook.alreadyinvited"}}));
        }
    }
    // What is left of the day's coins, but no more than one for each new invitation. With 2 made
    // earlier today and 4 new ones, 3 - 2 leaves 1 coin; with 5 earlier, -2 becomes 0; with none
    // earlier and 2 new ones, 3 is cut to 2.
    const int coins = std::clamp(COINS_FOR_INVITATIONS - before.toInt(), 0, invited);
    request.player.addItem(ItemID::LIFE_COIN, coins);
    const Json gift = itemKinds::gift(ItemID::LIFE_COIN, coins);
    // Errors are told only if nobody was invited. One success among several failures hides them,
    // and an empty list has none.
    return {gift, invited == 0 && errors.size() > 0 ? errors : Json()};
}

}  // namespace

const PathGroup& linkPaths() {
    static const PathGroup group{
        {
            {"/member/facebookid", facebook},
            {"/member/twitterid", twitter},
            {"/twitter/update", updateTwitter},
            {"/facebook/invitelist", invitable},
            {"/facebook/inviteexlist", notInvitable},
            {"/facebook/sendinvite", inviteAll},
        },
        "CREATE TABLE IF NOT EXISTS invitations (player TEXT, person TEXT, day INTEGER, PRIMARY KEY (player, person))"
        " WITHOUT ROWID;"};
    return group;
}
