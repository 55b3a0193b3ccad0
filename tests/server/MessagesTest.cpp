/*
 * Plays through weeks of visits to check which messages reach the inbox, from whom and how often.
 * The fixture holds one logged-in client; look() makes the requests of a daily visit, win() and
 * backUp() bring progress, and letters() opens everything and returns the titles of the operator's
 * letters. Tests move client.now between visits and compare what was opened with the coins, titles
 * or friends' places that result.
 */
#include "server/Messages.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <set>

#include "data/CoreConfig.h"
#include "data/ItemID.h"
#include "server/ServerClient.h"
#include "server/Week.h"

namespace {

constexpr const char* PLAYER = "player.test:7";

struct MessagesTest : testing::Test {
    MessagesTest() {
        // The fixed weekday lets tests count to the weekend: four days on is Friday.
        client.now = Week::at(client.now).begin() + 16 * HOUR;  // Monday evening
        client.logIn("7");
    }

    // As the game does when it is open on a new day, and the inbox is opened.
    Json::Array look() {
        client.logIn("7");
        const int unread = client.data("/member/getmember")["unread_count"].toInt();
        client.data("/friend/progress");
        const Json inbox = client.data("/message/inbox")["messages"];
        // The inbox shows at most 25 messages at once, so 30 unread ones would still give 25.
        EXPECT_EQ(static_cast<int>(inbox.size()), std::min(unread, 25));
        return inbox.elements();
    }
    Json open(const Json& message) {
        return client.data("/message/getitem", Json::object({{"message_id", message["message_id"]}}));
    }
    void win(int from, int to) {
        client.logIn("7");
        for (int level = from; level <= to; ++level) {
            client.data("/game/registgame", Json::object({{"stage", std::to_string(level)},
                                                          {"start_time", client.now + level},
                                                          {"end_time", client.now + level + 1},
                                                          {"score", 100},
                                                          {"status", "clear"}}));
        }
    }
    // What the game has kept and the server doesn't know.
    void backUp(int from, int to) {
        Json::Array levels;
        for (int level = from; level <= to; ++level) {
            levels.push_back(
                Json::object({{"stage_id", level}, {"high_score", 7000}, {"cleared", true}, {"stars", 2}}));
        }
        // Each backup uses up its token, so a new one is fetched every time.
        const Json token = client.data("/map/eachstage")["onetime_token"];
        client.data("/map/backup", Json::object({{"onetime_token", token}, {"backup_stage", levels}}));
    }
    // The titles of Tobbin's letters that are new, each opened.
    std::vector<std::string> letters() {
        std::vector<std::string> titles;
        for (const Json& message : look()) {
            if (message["message_type"] == Json("M")) titles.push_back(message["message_title"].toText());
            // Messages of other kinds are opened too, so that the next call finds only what has
            // come since.
            open(message);
        }
        return titles;
    }
    // Gives the level where the friend stands now, or -1 if the sender isn't among the friends.
    int placeOf(const Json& sender) {
        const Json friends = client.data("/friend/progress")["friends"];
        const auto found = std::ranges::find(friends.elements(), sender["memid"],
                                             [](const Json& one) -> const Json& { return one["memid"]; });
        return found == friends.elements().end() ? -1 : (*found)["stage"].toInt();
    }
    int coins() { return ServerPlayer(client.server.database(), PLAYER).itemCount(ItemID::LIFE_COIN); }
    void unlink() { ServerPlayer(client.server.database(), PLAYER).set("network", ""); }

    ServerClient client;
};

TEST_F(MessagesTest, FriendsGiveAndAskByTurnsHoweverOftenOneLooks) {
    // The bounds follow from the time that passes: 180 visits at 8 hours are 60 days, the same as
    // 60 daily ones, so both have the same limits. Twelve visits with at most one new question
    // each can't give more than 12.
    struct {
        const char* name;
        std::int64_t pause;
        int visits;
        bool opens;
        std::size_t fewestQuestions, mostQuestions;
    } const players[]{{"each evening", DAY, 60, true, 15, 25},
                      {"three times a day", 8 * HOUR, 180, true, 15, 25},
                      {"once a fortnight", 14 * DAY, 12, true, 8, 12},
                      {"never opens any", DAY, 60, false, 1, 25}};
    client.link("7");
    std::map<std::string, std::int64_t> mayAsk;  // on that day again
    for (const auto& player : players) {
        std::set<std::string> givers;
        std::map<int, std::int64_t> questions;
        for (int visit = 0; visit < player.visits; ++visit) {
            std::set<std::string> gives, asks;
            client.now += player.pause;
            for (const Json& message : look()) {
                const std::string type = message["message_type"].toText(), from = message["memid"].toText();
                if (type == "S") gives.insert(from);
                if (type == "R" || type == "U") {
                    asks.insert(from);
                    // emplace succeeds only when a question is seen for the first time, so one
                    // that lies unopened isn't counted again. exchange then compares today with
                    // the day noted for its sender and notes today + 14: who asks on day 100 may
                    // ask again from day 114. A new sender starts at 0 and passes.
                    if (questions.emplace(message["message_id"].toInt(), dayOf(client.now)).second) {
                        EXPECT_GE(dayOf(client.now), std::exchange(mayAsk[from], dayOf(client.now) + 14)) << from;
                    }
                    // On every other visit the question stays unopened, so later visits meet it
                    // again.
                    if (visit % 2 == 0) continue;  // it lies there for a while
                }
                if (player.opens) open(message);
            }
            EXPECT_LE(asks.size(), 1U) << player.name;
            for (const std::string& one : asks) EXPECT_FALSE(gives.contains(one)) << player.name;
            givers.merge(gives);
        }
        EXPECT_EQ(givers.size(), 12U) << player.name;
        EXPECT_GE(questions.size(), player.fewestQuestions) << player.name;
        EXPECT_LE(questions.size(), player.mostQuestions) << player.name;
        std::set<std::int64_t> days;
        for (const auto& [id, day] : questions) days.insert(day);
        // Equal sizes mean that no day brought two new questions.
        EXPECT_EQ(days.size(), questions.size()) << player.name << ": two on one day";
    }
}

TEST_F(MessagesTest, EachAnswerCountsOnceAndSomeComeBack) {
    client.link("7");
    std::map<std::string, int> answered;
    int returned = 0, letters = 0;
    for (int day = 0; day < 60; ++day) {
        client.now += DAY;
        // Five levels a day, from 0 to 4 on the first day up to 295 to 299 on the last.
        win(day * 5, day * 5 + 4);
        for (const Json& message : look()) {
            const std::string type = message["message_type"].toText();
            returned += type == "O";
            if (type == "M") letters += message["gift_count"].toInt();
            const Json opened = open(message);
            EXPECT_EQ(open(message), opened) << "the first answer was lost";
            const bool isHelp = type == "U";
            // The friend's place has to be read before the answer, as the answer moves him on.
            // Sent twice, it must move him by one level only.
            const int before = isHelp ? placeOf(message) : 0;
            const char* const token = isHelp ? "unlock_token" : "gift_token";
            // Only messages that can be answered carry a token; the others are done once opened.
            if (!opened.contains(token)) continue;
            ++answered[type];
            for (const char* answer : {"a lost one", "the next one"}) {
                EXPECT_EQ(client.status(isHelp ? "/message/returnunlock" : "/message/returngift",
                                        Json::object({{token, opened[token]}})),
                          "0")
                    << answer;
            }
            if (isHelp) EXPECT_EQ(placeOf(message), before + 1) << "he is through";
        }
    }
    EXPECT_EQ(answered.size(), 3U);
    const int all = answered["S"] + answered["R"] + answered["U"];
    EXPECT_GT(returned, all / 5);
    EXPECT_LT(returned, all / 2);
    // Coins come from presents ("S"), from answers that came back ("O") and from letters.
    // Questions and calls for help bring the player none, and neither opening nor answering twice
    // adds any.
    EXPECT_EQ(coins(), answered["S"] + returned + letters);
}

TEST_F(MessagesTest, WithoutANetworkAllComesFromTobbin) {
    client.link("7");
    client.now += 3 * DAY;
    ASSERT_EQ(look().size(), 2U) << "a present and a question";
    // The present and the question that already wait must now come from Tobbin as well.
    unlink();
    int returned = 0;
    std::set<std::string> texts;
    for (int day = 0; day < 12; ++day, client.now += DAY) {
        for (const Json& message : look()) {
            EXPECT_EQ(message["nickname"].toText(), "トビン");
            EXPECT_TRUE(message["icon_url"].toText().ends_with("tobbin.png"));
            const Json gift = open(message);
            EXPECT_EQ(gift["gift_count"].toInt(), 1);
            returned += !gift.contains("gift_token");
            if (gift.contains("gift_token")) texts.insert(message["message_body"].toText());
            client.data("/message/returngift", Json::object({{"gift_token", gift["gift_token"]}}));
        }
    }
    EXPECT_GT(returned, 0);
    // One coin for each of the 12 days, and one more for each gift that came back.
    EXPECT_EQ(coins(), 12 + returned);
    EXPECT_EQ(texts.size(), 8U);
}

TEST_F(MessagesTest, EachLandThatIsWonBringsALetterOnce) {
    client.link("7");
    std::set<std::string> titles;
    int first = 0;
    for (const int last : CoreConfig::AREA_LEVEL_ID) {
        // The ranges join without a gap, each from the level after the last land's end to the end
        // of the next.
        win(first, last);
        first = last + 1;
        const auto letter = letters();
        EXPECT_FALSE(letter.empty()) << last;
        titles.insert(letter.begin(), letter.end());
        EXPECT_TRUE(letters().empty()) << last;
    }
    EXPECT_EQ(titles.size(), 17U) << "those of the lands, and three on the way";
}

TEST_F(MessagesTest, EachOfSeveralLandsWonSinceOneLookedBringsItsLetter) {
    client.link("7");
    // The look before any win matters: it sets what the player has seen, so that each later land
    // counts as news.
    EXPECT_TRUE(letters().empty());
    win(0, 99);
    EXPECT_EQ(letters().size(), 4U) << "Japan and America, and two on the way";
    // These levels reach the server by the backup alone, without results of their own, and must
    // still lead to a letter in the right order.
    backUp(100, 139);  // of a week without a connection
    win(140, 239);
    EXPECT_EQ(letters(),
              (std::vector<std::string>{"トビンから\nスペインを一周したぞ！", "トビンから\n南アメリカを一周したぞ！",
                                        "トビンから\nカリブ海を一周したぞ！"}));
}

TEST_F(MessagesTest, WhoComesWithManyLandsReadsOfTheLastOnly) {
    client.link("7");
    EXPECT_TRUE(letters().empty());
    // The latest level arrives first and all those before it come afterwards in one backup. Only
    // the last land may be written about, not each one that the backup completes.
    win(419, 419);  // it still waited to be sent
    backUp(0, 418);
    EXPECT_EQ(letters(), std::vector<std::string>{"トビンから\nイタリアを一周したぞ！"});
    // Clears the mark of what he has read, as in a database made before it was kept. Old letters
    // must not come again, while the next land still brings its own.
    ServerPlayer(client.server.database(), PLAYER).set("letters_seen", nullptr);
    EXPECT_TRUE(letters().empty()) << "an older database doesn't say what he has seen";
    win(420, 439);
    EXPECT_EQ(letters(), std::vector<std::string>{"トビンから\nアフリカを一周したぞ！"});
}

TEST_F(MessagesTest, TheWeekendsLetterIsAnotherEachWeek) {
    client.link("7");
    win(0, 5);
    // Takes away the letters for the levels just won, so that the loop collects only those of the
    // weekends.
    letters();
    std::set<std::string> texts;
    client.now += 4 * DAY;
    // Each step of seven days lands on a Friday again, and six visits must give six different
    // texts.
    for (int week = 0; week < 6; ++week, client.now += 7 * DAY) {
        for (const Json& message : look()) {
            if (message["message_type"] == Json("M")) texts.insert(message["message_body"].toText());
            open(message);
        }
    }
    EXPECT_EQ(texts.size(), 6U);
}

}  // namespace
