/*
 * Decides from ids and settings whether the player's links to Twitter and Facebook have changed,
 * and names the change as a state. Each network is first judged alone, then one of the two states
 * is picked, because only one question can be asked. Persons are read out of a server's answer for
 * the same purpose, and question() turns a state into the text for the player. Nothing is kept
 * between calls; the caller holds what it remembers.
 */
#include "social/SNSConflict.h"

#include <algorithm>
#include <array>

#include "media/texts/Linking.h"
#include "platform/data/Escape.h"

namespace {

// The states of one network.
struct States {
    std::string_view another, cancel, connect, other;
};
constexpr States TWITTER{snsConflict::TWITTER_ANOTHER, snsConflict::TWITTER_CANCEL, snsConflict::TWITTER_CONNECT,
                         snsConflict::TWITTER_FACEBOOK};
constexpr States FACEBOOK{snsConflict::FACEBOOK_ANOTHER, snsConflict::FACEBOOK_CANCEL, snsConflict::FACEBOOK_CONNECT,
                          snsConflict::FACEBOOK_TWITTER};

// Judges one network: remembered is the id of the last check, row the id stored now, isOn the
// setting, and hasOther tells whether the row has an id of the other network.
std::string_view compare(const std::string& remembered, const std::string& row, bool isOn, bool hasOther,
                         const States& states) {
    // Without a remembered id, a new one in the row is a link made elsewhere. No id at all while
    // the setting is on means that the link has gone.
    if (remembered.empty()) return !row.empty() ? states.connect : isOn ? states.cancel : snsConflict::NONE;
    if (row.empty()) return hasOther ? states.other : states.cancel;
    if (row != remembered) return states.another;
    // The ids agree, so only a setting that is off still differs from the row.
    return isOn ? snsConflict::NONE : states.connect;
}

// Empty where a friend's link agrees with the player's own.
std::string_view compareWithFriend(bool isFriendLinked, bool isLinked, bool isOn, const States& states) {
    if (isFriendLinked) return isLinked && isOn ? "" : states.connect;
    return isLinked || isOn ? states.cancel : "";
}

// Makes ids comparable with and without the prefix: "sb.12" and "12" both give "12".
std::string_view withoutPrefix(std::string_view memid) {
    constexpr std::string_view SANDBOX = "sb.";
    return memid.starts_with(SANDBOX) ? memid.substr(SANDBOX.size()) : memid;
}

snsConflict::Finding read(const Json& person, std::string_view memid) {
    using Kind = snsConflict::Finding::Kind;
    constexpr std::string_view RIVALS = "ijin";
    snsConflict::Finding finding{
        Kind::NONE, {person["twid"].toText(), person["fbid"].toText()}, person["icon_url"].toText()};
    const bool hasTwitter = !finding.ids.twitter.empty(), hasFacebook = !finding.ids.facebook.empty();
    const std::string id = escapeText(person["memid"].toText());
    // A record with both ids keeps the kind NONE, so callers pass over it even if it is the
    // player's own.
    if (hasTwitter && hasFacebook) return finding;
    if (withoutPrefix(id) == withoutPrefix(memid)) {
        // His own record counts also without any id, since that is how an unlinking shows.
        finding.kind = Kind::OWN;
    } else if (!id.starts_with(RIVALS) && (hasTwitter || hasFacebook)) {
        finding.kind = Kind::OTHER;
    }
    return finding;
}

}  // namespace

std::string_view snsConflict::between(const Ids& remembered, const Ids& row, const SettingContext& setting) {
    const std::string_view twitter =
        compare(remembered.twitter, row.twitter, setting.twConnect, !row.facebook.empty(), TWITTER);
    const std::string_view facebook =
        compare(remembered.facebook, row.facebook, setting.fbConnect, !row.twitter.empty(), FACEBOOK);
    // Twitter is on without an id while Facebook has one in the row. With Facebook going from ""
    // to "9", the states are TWITTER_CANCEL and FACEBOOK_CONNECT, and the question is about
    // Facebook.
    const bool isMoved = twitter == TWITTER_CANCEL && (facebook == FACEBOOK_ANOTHER || facebook == FACEBOOK_CONNECT);
    return twitter == NONE || facebook == FACEBOOK_TWITTER || isMoved ? facebook : twitter;
}

// The player's own record counts before those of others, of which the last one does.
snsConflict::Finding snsConflict::findPerson(const Json& answer, std::string_view memid) {
    // An object with a memid is taken as a person itself, and its lists aren't searched.
    if (answer.contains("memid")) return read(answer, memid);
    Finding found;
    for (const auto& [name, list] : answer.members()) {
        if (!list.isArray()) continue;
        for (const Json& element : list.elements()) {
            Finding finding = findPerson(element, memid);
            if (finding.kind == Finding::Kind::OWN) return finding;
            if (finding.kind == Finding::Kind::OTHER) found = std::move(finding);
        }
    }
    return found;
}

std::string_view snsConflict::withFriend(const Ids& ofFriend, const Ids& row, const SettingContext& setting) {
    const std::string_view twitter =
        compareWithFriend(!ofFriend.twitter.empty(), !row.twitter.empty(), setting.twConnect, TWITTER);
    const std::string_view facebook =
        compareWithFriend(!ofFriend.facebook.empty(), !row.facebook.empty(), setting.fbConnect, FACEBOOK);
    // Where both networks differ from the friend's, Facebook's state wins.
    return !facebook.empty() ? facebook : !twitter.empty() ? twitter : NONE;
}

snsConflict::Question snsConflict::question(std::string_view state) {
    struct Entry {
        std::string_view state;
        std::string (*text)();
    };
    constexpr auto ENTRIES = std::to_array<Entry>({
        {TWITTER_ANOTHER, StringBuilder::twitterConflictAnother},
        {TWITTER_CANCEL, StringBuilder::twitterConflictCancel},
        {TWITTER_CONNECT, StringBuilder::twitterConflictConnect},
        {TWITTER_FACEBOOK, StringBuilder::twitterConflictFacebook},
        {FACEBOOK_ANOTHER, StringBuilder::facebookConflictAnother},
        {FACEBOOK_CANCEL, StringBuilder::facebookConflictCancel},
        {FACEBOOK_CONNECT, StringBuilder::facebookConflictConnect},
        {FACEBOOK_TWITTER, StringBuilder::facebookConflictTwitter},
    });
    const auto found = std::ranges::find(ENTRIES, state, &Entry::state);
    // A state without an entry, NONE among them, gives an empty text, which means that there is
    // nothing to ask.
    if (found == ENTRIES.end()) return {};
    return {found->text(), state == TWITTER_FACEBOOK || state == FACEBOOK_TWITTER};
}
