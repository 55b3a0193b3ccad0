/*
 * Drives a game server inside the test process through ServerClient: a request goes in as a path
 * with Json, and its status or its data is checked. The tests make their own clients, mostly log
 * in as player "7" first, and pass days or weeks by changing client.now. What one request stores
 * is usually read back through another, such as a result sent to /game/registgame through
 * /map/eachstage. Tests about the database file give the client a path, so that several servers
 * can open the same file, one after another or side by side.
 */
#include "server/GameServer.h"

#include <gtest/gtest.h>

#include <map>
#include <thread>

#include "data/ItemID.h"
#include "data/OnetimeItemId.h"
#include "server/ServerClient.h"
#include "server/Week.h"

namespace {

// The stage goes as text and the other numbers as numbers. The server tells plays apart by player,
// stage and start time, so a test that wants two plays of one stage to count must give them
// different starts.
Json result(int stage, int score, int stars, std::int64_t start, std::string_view status = "clear") {
    return Json::object({{"stage", std::to_string(stage)},
                         {"area", 0},
                         {"start_time", start},
                         {"end_time", start + 60000},
                         {"score", score},
                         {"get_star", stars},
                         {"status", status}});
}

TEST(GameServer, KnowsItsPlayersBySession) {
    ServerClient client;
    EXPECT_EQ(client.status("/member/getmember"), "errors.session.expired");
    EXPECT_EQ(
        client.status("/auth/session", Json::object({{"temporary_credential", "made up"}, {"verification_code", "7"}})),
        "errors.auth.failed");

    // Logging in twice in a row stands for an answer that never arrived: the repeated login must
    // still call the player new. The login further down, which follows a request made under the
    // session, no longer does.
    for (const char* answer : {"a lost one", "the next one"}) {
        EXPECT_TRUE(client.logIn("7")["is_new_member"].toBool()) << answer;
    }
    const std::string first = client.session;
    EXPECT_EQ(client.data("/member/getmember")["memid"].toText(), "player.test:7");
    EXPECT_FALSE(client.logIn("7")["is_new_member"].toBool());
    // Goes back to the session saved before the last login, since both must work side by side.
    client.session = first;
    EXPECT_EQ(client.status("/member/getmember"), "0") << "a new session ended the older one";

    // Two days are enough to end a session, which is why tests that jump further log in again.
    // Naming a known memid to the debug path must not bring a session back either.
    client.now += 2 * DAY;
    EXPECT_EQ(client.status("/member/getmember"), "errors.session.expired");
    EXPECT_EQ(client.status("/debug/createsession", Json::object({{"memid", "player.test:7"}})), "errors.none");
}

TEST(GameServer, CountsEachResultOnceAndNeverLowersABest) {
    ServerClient client;
    client.logIn("7");
    const std::int64_t start = ServerClient::START;
    // Three of the six reports count: 5000, 4000 and the lost game's 9000, which make the total of
    // 18000 and the play count of 3. The repeated report adds nothing, and neither do stage 700
    // and the score of -5, though all are answered with "0".
    for (const Json& play : {result(3, 5000, 2, start), result(3, 5000, 2, start),  // the same play, sent twice
                             result(3, 4000, 3, start + 1), result(3, 9000, 0, start + 2, "gameover"),
                             result(700, 1, 1, start + 3), result(4, -5, 1, start + 4)}) {
        EXPECT_EQ(client.status("/game/registgame", play), "0") << "a refused result comes back for ever";
    }
    const Json progress = client.data("/map/eachstage");
    EXPECT_EQ(progress["total_score"].toInt(), 18000);
    // The refused results must leave no stage behind, so stage 3 stands alone. Its best score
    // stays 5000, because the 9000 came from a lost game, while its 3 stars come from the play
    // with 4000: score and stars are kept as separate bests.
    ASSERT_EQ(progress["each_stage"].size(), 1u);
    EXPECT_EQ(progress["each_stage"][0]["high_score"].toInt(), 5000);
    EXPECT_EQ(progress["each_stage"][0]["stars"].toInt(), 3);
    EXPECT_EQ(client.data("/member/getstatus")["total_play_count"].toInt(), 3);
}

TEST(GameServer, AnOlderDatabaseGetsTheColumnsThatItLacks) {
    const std::string file = Files::player().folder() / "server.db";
    // The temporary client makes the complete tables, loses two columns and is gone at the end of
    // the statement. The next client therefore opens a file that lacks them and has to add them
    // before a result can be stored.
    ServerClient(file).server.database().execute(
        "ALTER TABLE levels DROP COLUMN stars; ALTER TABLE weekly_bests DROP COLUMN money");
    ServerClient client(file);
    client.logIn("7");
    EXPECT_EQ(client.status("/game/registgame", result(3, 5000, 2, client.now)), "0");
    EXPECT_EQ(client.data("/map/eachstage")["each_stage"][0]["stars"].toInt(), 2);
}

TEST(GameServer, AFileThatHasGrownForYearsIsSmallAgainAfterTwoStarts) {
    const std::string file = Files::player().folder() / "server.db";
    // The recursive query counts from 1 to 1000 and writes one answer for each number. 2000 zero
    // bytes become 4000 hex characters, so the file grows by about 4 MB. The number serves as
    // start_time, which keeps the rows apart in the table's key.
    ServerClient(file).server.database().run(
        "WITH old (play) AS (SELECT 1 UNION ALL SELECT play + 1 FROM old WHERE play < 1000)"
        " INSERT INTO answers (player, stage, start_time, answer) SELECT '7', -1, play, hex(zeroblob(2000)) FROM old");
    const auto grown = std::filesystem::file_size(file);
    // Each round is a full start, a login, a request and a stop. The size is measured only after
    // the second client is gone.
    for (const char* number : {"7", "8"}) {
        ServerClient client(file);
        client.logIn(number);
        client.data("/member/getmember");
    }
    EXPECT_LT(std::filesystem::file_size(file), grown / 10);
}

TEST(GameServer, ABackupOverTheFilesOfAKilledOneIsWhole) {
    using std::filesystem::copy_options;
    const std::filesystem::path folder = Files::player().folder();
    // Starts a server in a folder of its own and adds coins. The caller decides by keeping or
    // dropping the returned client whether that server goes on running. The folder may exist
    // already, as "now" does below.
    const auto begin = [&folder](const char* name, int coins) {
        std::filesystem::create_directory(folder / name);
        auto client = std::make_unique<ServerClient>(folder / name / "server.db");
        ServerPlayer(client->server.database(), "player.test:7").addItem(ItemID::LIFE_COIN, coins);
        return client;
    };
    // This client is dropped at once, so its database is closed properly. The one in killed stays
    // open while its folder is copied, which leaves the files as a process that ended abruptly
    // would.
    begin("backup", 7);
    const auto killed = begin("killed", 2);
    // The order matters: the backup is copied over the killed server's files, but a file that only
    // the killed one had stays beside the backup's database. Such a leftover must not be applied
    // to it, or the count could differ from the backup's 7 coins.
    for (const char* from : {"killed", "backup"}) {
        std::filesystem::copy(folder / from, folder / "now",
                              copy_options::recursive | copy_options::overwrite_existing);
    }
    const auto now = begin("now", 0);
    EXPECT_EQ(ServerPlayer(now->server.database(), "player.test:7").itemCount(ItemID::LIFE_COIN), 7);
}

TEST(GameServer, TwoOnOneFileAnswerAtTheSameTime) {
    const std::string file = Files::player().folder() / "server.db";
    // Each call opens a server of its own on the shared file. If one couldn't write because the
    // other was writing, it would show as a status other than "0" or as fewer than 100 plays.
    const auto play = [&file](const std::string& player) {
        ServerClient client(file);
        client.logIn(player);
        for (int i = 0; i < 100; ++i) {
            // The minute gives each play its own start; with equal starts the hundred reports
            // would count as one.
            client.now += MINUTE;
            EXPECT_EQ(client.status("/game/registgame", result(3, 5000, 2, client.now)), "0");
        }
        EXPECT_EQ(client.data("/member/getstatus")["total_play_count"].toInt(), 100);
    };
    // The thread has its own copy of play, but that still refers to file, so the thread must be
    // joined before the test returns. Destroying a thread that is still joinable would also end
    // the program.
    std::thread another(play, "8");
    play("7");
    another.join();
}

TEST(GameServer, TakesABackupOnceAndItsTotalAsItIs) {
    ServerClient client;
    client.logIn("7");
    client.data("/game/registgame", result(0, 1000, 1, client.now - 10 * MINUTE));
    // The token that allows a backup comes with the progress and works once: the second, identical
    // backup is refused.
    const Json token = client.data("/map/eachstage")["onetime_token"];
    const Json level = Json::object({{"stage_id", 100002}, {"high_score", 7000}, {"cleared", true}, {"stars", 2}});
    const Json backup = Json::object({{"onetime_token", token},
                                      {"total_score", 8000},
                                      {"latest_unlock_id", 2},
                                      {"backup_stage", Json::array({level})}});
    EXPECT_EQ(client.status("/map/backup", backup), "0");
    EXPECT_NE(client.status("/map/backup", backup), "0");
    // This play began five minutes before the backup was taken, so its 500 are not added again and
    // the total stays 8000 rather than 8500. Its stage is still recorded, which makes the backup's
    // stage 100002 the third in the list, after 0 and 1.
    client.data("/game/registgame", result(1, 500, 1, client.now - 5 * MINUTE));  // it was in the queue meanwhile

    const Json progress = client.data("/map/eachstage");
    EXPECT_EQ(progress["total_score"].toInt(), 8000);
    EXPECT_EQ(progress["latest_unlock_id"].toInt(), 2);
    EXPECT_EQ(progress["each_stage"][2]["stage_id"].toInt(), 100002);
    EXPECT_EQ(client.data("/member/getmember")["cleared_extra_stage"][0]["cleared_stage"].toInt(), 100002);
}

TEST(GameServer, KeepsItemsAndCountsARepeatedUseOnce) {
    ServerClient client;
    client.logIn("7");
    // Returns the total that the player holds after the grant, not the amount that was added.
    const auto grant = [&](int item, int count) {
        return client
            .data("/item/grant", Json::object({{"item_id", item}, {"count", count}}))["items"][0]["total_count"]
            .toInt();
    };
    // The total is not simply the count that was asked for: a count of 2 leaves 6 of this item,
    // from which the use at the end takes 2.
    EXPECT_EQ(grant(10004, 2), 6);
    EXPECT_EQ(grant(30003, 1), 0) << "it takes effect at once";
    // Granting 20001 or 40001 a second time changes nothing, so the totals stay at 1 and 3.
    EXPECT_EQ(grant(20001, 1), 1);
    EXPECT_EQ(grant(20001, 1), 1);
    EXPECT_EQ(grant(40001, 1), 3);
    EXPECT_EQ(grant(40001, 1), 3);
    const Json offers = client.data("/item/itemlist");
    for (const Json& offer : offers["items"].elements()) {
        EXPECT_NE(offer["item_id"].toInt(), 40001) << "the set is offered once";
    }
    // A use is recognised by player, time and item. Sending the same use_time again must give the
    // first answer, 6 - 2 = 4, instead of taking two more.
    const Json use =
        Json::object({{"item_id", 10004}, {"use_count", 2}, {"free_use", false}, {"use_time", client.now}});
    EXPECT_EQ(client.data("/item/useitem", use)["remain_count"].toInt(), 4);
    EXPECT_EQ(client.data("/item/useitem", use)["remain_count"].toInt(), 4);
}

TEST(GameServer, TakesNothingForWhatWasUsedFreely) {
    ServerClient client;
    client.logIn("7");
    client.data("/item/grant", Json::object({{"item_id", 10001}, {"count", 1}}));
    const auto leftAfterPlay = [&client](bool isFree) {
        // The clock moves on by one so that the second play isn't taken for a repeat of the first,
        // which would leave its used items uncounted.
        Json play = result(3, 100000, 3, ++client.now);
        play.set("use_items",
                 Json::array({Json::object({{"item_id", 10001}, {"use_count", 1}, {"free_use", isFree}})}));
        client.data("/game/registgame", play);
        return client.data("/item/getitem")["items"][0]["total_count"].toInt();
    };
    // The free use leaves all 3 in place; the same report without that mark takes one.
    EXPECT_EQ(leftAfterPlay(true), 3);
    EXPECT_EQ(leftAfterPlay(false), 2);
}

TEST(GameServer, ShowsFriendsToLinkedPlayersOnly) {
    ServerClient client;
    client.logIn("7");
    EXPECT_EQ(client.data("/friend/progress")["friends"].size(), 0u);
    client.link("7");
    const Json friends = client.data("/friend/progress")["friends"];
    ASSERT_GE(friends.size(), 6u);
    EXPECT_TRUE(friends[0].contains("twid"));
    EXPECT_FALSE(friends[0].contains("fbid"));

    client.data("/game/registgame", result(3, 100000, 3, client.now));
    const Json ranking = client.data("/stage/rank", Json::object({{"stage", 3}}))["ranking"];
    EXPECT_EQ(ranking[0]["memid"].toText(), "player.test:7");
    EXPECT_EQ(ranking[0]["twid"].toText(), "55");
    EXPECT_GT(ranking.size(), 3u);

    // Each round wins a level, lets a week pass and asks for the ranking of the level after it,
    // where the player is ahead of most friends. At least three entries must remain, yet fewer
    // than there are friends. The new login is needed because a session doesn't last the week.
    for (const int level : {59, 60, 61, 62, 63, 300}) {
        client.data("/game/registgame", result(level, 100000, 3, client.now));
        client.now += 7 * DAY;
        client.logIn("7");
        client.data("/friend/progress");
        const Json next = client.data("/stage/rank", Json::object({{"stage", level + 1}}))["ranking"];
        EXPECT_GE(next.size(), 3u) << "nobody is left alone at the head";
        EXPECT_LT(next.size(), friends.size());
    }
}

TEST(GameServer, GreatPersonsAnswerAfterAWhile) {
    ServerClient client;
    client.logIn("7");
    client.link("7");
    const Json asked = client.data("/message/requestlist")["request_list"];
    // One known and one unknown memid go in the same request. The unknown one gives the single
    // error and doesn't hold up the other, who then disappears from the list of those who can be
    // asked.
    const Json to = Json::object({{"to_memids", Json::array({asked[0]["memid"], "player.test:404"})}});
    EXPECT_EQ(client.ask("/message/sendrequest", to)["error"].size(), 1u) << "nobody has that id";
    EXPECT_EQ(client.data("/message/requestlist")["request_list"].size(), asked.size() - 1);
    EXPECT_EQ(client.data("/message/inbox")["messages"].size(), 0u);

    client.now += 2 * HOUR;
    const Json messages = client.data("/message/inbox")["messages"];
    ASSERT_EQ(messages.size(), 2u) << "the answer, and a present";
    for (const Json& message : messages.elements()) {
        const Json one = Json::object({{"message_id", message["message_id"]}});
        // Opening a message twice gives the same item but counts once: two messages leave 2 items,
        // not 4. Opened messages then leave the inbox.
        EXPECT_EQ(client.data("/message/getitem", one)["item_id"].toInt(), 10005);
        EXPECT_EQ(client.data("/message/getitem", one)["item_id"].toInt(), 10005) << "the first answer was lost";
    }
    EXPECT_EQ(client.data("/item/getitem")["items"][0]["total_count"].toInt(), 2);
    EXPECT_EQ(client.data("/message/inbox")["messages"].size(), 0u);

    // The unlock_id is sent as text here and as a number in the questions about progress; both
    // mean the same checkpoint. Nobody has accepted at first, and both persons have two hours
    // later.
    const Json help =
        Json::object({{"unlock_id", "0"}, {"to_memids", Json::array({asked[0]["memid"], asked[1]["memid"]})}});
    client.ask("/message/sendunlock", help);
    EXPECT_EQ(client.data("/message/unlockprogress", Json::object({{"unlock_id", 0}}))["accept_count"].toInt(), 0);
    client.now += 2 * HOUR;
    EXPECT_EQ(client.data("/message/unlockprogress", Json::object({{"unlock_id", 0}}))["accept_count"].toInt(), 2);
}

TEST(GameServer, TheOperatorWritesOnceAndOnEachWeekendOfTheCampaign) {
    ServerClient client;
    // Starting at the beginning of a week lets the steps below land on known days: 4 days on is
    // Friday, 2 more Sunday, and 5 more the next Friday.
    client.now = Week::at(client.now).begin();
    client.logIn("7");
    client.link("7");
    // Opens the operator's letters, type "M", and writes down each gift's count, followed by "?"
    // if the gift can be answered and by a space if not. "2 " is thus one letter with two items.
    // Opened letters don't come back, so each call shows the new ones only.
    const auto letters = [&client] {
        std::string all;
        const Json inbox = client.data("/message/inbox");
        for (const Json& message : inbox["messages"].elements()) {
            if (message["message_type"] != Json("M")) continue;
            const Json gift = client.data("/message/getitem", Json::object({{"message_id", message["message_id"]}}));
            all += gift["gift_count"].toText() + (gift.contains("gift_token") ? "?" : " ");
        }
        return all;
    };
    EXPECT_EQ(letters(), "") << "he has won nothing yet";
    client.data("/game/registgame", result(10, 1000, 1, client.now));
    // The unread count has to be read before letters(), which empties the inbox.
    EXPECT_EQ(client.data("/member/getmember")["unread_count"].toInt(), 1);
    EXPECT_EQ(letters(), "2 ");
    EXPECT_EQ(client.data("/event/getstatus")["status"].toText(), "N");
    // Sunday brings nothing, because Friday's look already took that weekend's letter.
    for (const auto& [days, gift] : {std::pair{4, "1 "}, {2, ""}, {5, "1 "}}) {  // Friday, Sunday, the next Friday
        client.now += days * DAY;
        client.logIn("7");
        EXPECT_EQ(client.data("/event/getstatus")["status"].toText(), "I");
        EXPECT_EQ(client.data("/app/update")["event_status"].toText(), "I");
        EXPECT_EQ(letters(), gift) << days;
    }
}

TEST(GameServer, WaitsForNoClockThatWasAhead) {
    constexpr std::int64_t YEAR = 365 * DAY;
    ServerClient client;
    // Everything up to the step back is stored with times a year ahead. Once the clock is right
    // again, none of it may hold up new presents or make new plays look older than the backup.
    client.now += YEAR;
    client.logIn("7");
    client.now += HOUR;
    EXPECT_EQ(client.data("/message/inbox")["messages"].size(), 1u);
    const Json token = client.data("/map/eachstage")["onetime_token"];
    EXPECT_EQ(client.status("/map/backup", Json::object({{"onetime_token", token}, {"total_score", 5000}})), "0");

    client.now -= YEAR;
    client.data("/member/getmember");
    // One message is left from the year ahead, so a count of 2 means that a new one has come.
    client.now += 9 * HOUR;
    EXPECT_EQ(client.data("/message/inbox")["messages"].size(), 2u) << "presents come again";
    // A play from before a backup adds nothing to the total, so the backup's future time must not
    // be held against this one: 5000 + 100 = 5100. The report also does without area and get_star.
    client.data("/game/registgame", Json::object({{"stage", "0"},
                                                  {"start_time", client.now - 1},
                                                  {"end_time", client.now},
                                                  {"score", 100},
                                                  {"status", "clear"}}));
    EXPECT_EQ(client.data("/member/getmember")["total_score"].toInt(), 5100);
}

TEST(GameServer, LettersOutlastAClockThatWasAhead) {
    ServerClient client;
    client.logIn("7");
    client.data("/game/registgame", result(10, 1000, 1, client.now));
    client.now += HOUR;
    // Counts the messages without opening them, so they stay in the inbox for the next count.
    const auto letters = [&client] {
        client.logIn("7");
        return client.data("/message/inbox")["messages"].size();
    };
    const std::size_t before = letters();
    EXPECT_GT(before, 1u);
    client.now += 15 * DAY;
    // This look, 15 days ahead, is the one that could drop letters as too old. Back at the right
    // time there must be at least as many as before.
    letters();
    client.now -= 15 * DAY;
    EXPECT_GE(letters(), before);
}

TEST(GameServer, GivesOneCardADay) {
    ServerClient client;
    client.logIn("7");
    EXPECT_FALSE(client.data("/scratch/check")["already_play"].toBool());
    EXPECT_GT(client.data("/scratch/play")["items"].size(), 0U);
    EXPECT_EQ(client.status("/scratch/play"), "errors.scratch.alreadyplay");
    client.now += DAY;
    EXPECT_FALSE(client.data("/scratch/check")["already_play"].toBool());
}

TEST(GameServer, CardsHoldCoinsToKeepAndSomeForTheNextPlay) {
    ServerClient client;
    client.logIn("7");
    const std::string page = client.server.answer("/static/html/scratch_prizes.html", "", client.now).body;
    std::map<int, int> kept, onetime;  // cards by their sets, which are what players see
    // A thousand cards, one for each day, so that sets that are drawn less often turn up as well.
    for (int day = 0; day < 1000; ++day) {
        client.now += DAY;
        client.logIn("7");
        const Json before = client.data("/item/getitem")["items"], card = client.data("/scratch/play");
        const int set = card["item_set_id"].toInt(), item = card["items"][0]["item_id"].toInt();
        const bool isOnetime = card["item_type"].toText() == "onetime";
        EXPECT_EQ(client.data("/item/getitem")["items"] == before, isOnetime) << "the game keeps what is for one play";
        const std::string name = card["item_set_name"].toText();
        // Only the first word of the name is looked for on the page, up to a space or a plus sign.
        // A name with neither is looked for whole, since substr takes npos as the rest of the
        // text.
        EXPECT_NE(page.find(name.substr(0, name.find_first_of(" +"))), page.npos)
            << name << " isn't on the page of prizes";
        ++(isOnetime ? onetime : kept)[set];
        if (!isOnetime) continue;
        EXPECT_EQ(card["items"].size(), 1U);
        EXPECT_TRUE((set == 25 && item == OnetimeItemId::MONEY_1) || (set == 26 && item == OnetimeItemId::DROP_1) ||
                    (set == 27 && item >= OnetimeItemId::TURN_1 && item <= OnetimeItemId::TURN_5))
            << item << " isn't in the picture of set " << set;
    }
    for (const int set : {25, 26, 27}) {
        // A set that was never drawn reads as 0 here, because the map's operator[] adds it. The
        // same set number can occur on both kinds of card, and the kind to keep must be the more
        // frequent.
        EXPECT_GT(onetime[set], 0) << set;
        EXPECT_LT(onetime[set], kept[set]) << set;
    }
    EXPECT_GT(kept[5], 0) << "one of each coin";
}

TEST(GameServer, ServesOnlyItsOwnFolder) {
    ServerClient client;
    EXPECT_EQ(client.server.answer("/assets/manifest/master.json", "", client.now).status, 200);
    // Paths that lead out of the folder, name a folder or name no file all get the same 404. A
    // form that can't be read is answered with 400 instead.
    for (const char* path : {"/assets/../../settings.txt", "//etc/passwd", "/", "", "/assets", "/nothing.png"}) {
        EXPECT_EQ(client.server.answer(path, "", client.now).status, 404) << path;
    }
    EXPECT_EQ(client.server.answer("/api/member/getmember", "data=zz", client.now).status, 400);
}

}  // namespace
