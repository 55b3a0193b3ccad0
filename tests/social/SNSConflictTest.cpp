/*
 * Checks without a server how a changed link is recognised: the ids known before, the ids seen now
 * and the two switches of the settings go in, and one state comes out. The second test also takes
 * the ids from JSON answers, by the persons named in them, and compares the player with a friend.
 */
#include "social/SNSConflict.h"

#include <gtest/gtest.h>

namespace {

SettingContext setting(bool twitter, bool facebook) {
    SettingContext setting;
    setting.twConnect = twitter;
    setting.fbConnect = facebook;
    return setting;
}

TEST(SNSConflict, TheServersLinkIsComparedWithWhatWasKnown) {
    struct {
        // Both hold the Twitter id first and the Facebook id second. With Twitter on, {"1", ""}
        // turning into {"2", ""} is another account of the same network, and turning into {"",
        // "5"} is a move to the other one, TWITTER_FACEBOOK.
        snsConflict::Ids known, now;
        bool twitterOn, facebookOn;
        std::string_view state;
    } const cases[]{
        {{}, {}, false, false, snsConflict::NONE},
        {{"1", ""}, {"1", ""}, true, false, snsConflict::NONE},
        {{"1", ""}, {"2", ""}, true, false, snsConflict::TWITTER_ANOTHER},
        {{"1", ""}, {"1", ""}, false, false, snsConflict::TWITTER_CONNECT},
        {{"1", ""}, {"", ""}, true, false, snsConflict::TWITTER_CANCEL},
        {{"", ""}, {"", ""}, false, true, snsConflict::FACEBOOK_CANCEL},
        {{"1", ""}, {"", "5"}, true, false, snsConflict::TWITTER_FACEBOOK},
        {{"", "5"}, {"1", ""}, false, true, snsConflict::FACEBOOK_TWITTER},
        {{"", ""}, {"", "5"}, true, false, snsConflict::FACEBOOK_CONNECT},  // Twitter's end says less
    };
    for (const auto& one : cases) {
        EXPECT_EQ(snsConflict::between(one.known, one.now, setting(one.twitterOn, one.facebookOn)), one.state)
            << one.known.twitter << one.known.facebook << " " << one.now.twitter << one.now.facebook;
    }
}

TEST(SNSConflict, AnswersTellByTheirPersonsWhichNetworkCounts) {
    // The player's own id goes in encoded, as p%3A1, but stands in the answers as p:1 or sb.p:1.
    const auto find = [](const char* json) { return snsConflict::findPerson(*Json::parse(json), "p%3A1"); };
    using Kind = snsConflict::Finding::Kind;
    const auto kindOf = [&find](const char* json) { return find(json).kind; };
    EXPECT_EQ(kindOf(R"({"a":[{"memid":"p:2","twid":"2"},{"memid":"sb.p:1","fbid":"5"},{"memid":"p:3","twid":"3"}]})"),
              Kind::OWN);
    // Nested lists are searched too: the Facebook id comes from the inner person.
    EXPECT_EQ(find(R"({"a":[{"memid":"p:2","twid":"2"},{"b":[{"memid":"p:3","fbid":"3"}]}]})").ids.facebook, "3");
    // A person with ids of both networks doesn't tell which one counts, and the player's own entry
    // without an id doesn't either.
    EXPECT_EQ(
        kindOf(R"({"a":[{"memid":"p:2","twid":"2","fbid":"2"},{"memid":"ijin_yen","twid":"9"}],"c":{"memid":"p:1"}})"),
        Kind::NONE);

    // The friend's ids come first, then the player's. Different ids on the same network are no
    // conflict; a friend on the other network is one.
    EXPECT_EQ(snsConflict::withFriend({"2", ""}, {"1", ""}, setting(true, false)), snsConflict::NONE);
    EXPECT_EQ(snsConflict::withFriend({"", "2"}, {"1", ""}, setting(true, false)), snsConflict::FACEBOOK_CONNECT);
    EXPECT_EQ(snsConflict::withFriend({"2", ""}, {"", "5"}, setting(false, true)), snsConflict::FACEBOOK_CANCEL);
}

}  // namespace
