#include <gtest/gtest.h>
#include <unistd.h>

#include <set>

#include "Chance.h"
#include "api/CallAPI.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/MessageAPI.h"
#include "api/UserAPI.h"
#include "app/Velmoran.h"
#include "data/CoreConfig.h"
#include "data/ItemID.h"
#include "data/LevelResultContext.h"
#include "data/MessageContext.h"
#include "data/Param.h"
#include "data/PlayerProgress.h"
#include "data/SelfStatus.h"
#include "data/tables/ARDatabase.h"
#include "data/tables/Item.h"
#include "data/tables/ItemExchange.h"
#include "data/tables/Level.h"
#include "net/TaskQueue.h"
#include "platform/data/Files.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/AlertDialogs.h"
#include "player/ChildProcess.h"
#include "player/TestServer.h"
#include "server/Day.h"
#include "server/ServerHttp.h"

namespace {

std::filesystem::path serverDatabase() {
    return Files::player().folder() / "server.db";
}

// Loses every tenth answer after it was counted, and ends the game with one of its questions.
class BadConnection : public ServerHttp {
public:
    BadConnection(GameServer& server, int questions) : ServerHttp(server), _server(server), _left(questions) {}

protected:
    void start(int number, Owner& owner, HttpRequest request, Answered answered, Progress progress) override {
        const bool isLast = _left-- == 0, isCounted = below(2) == 0;
        if (isLast && !isCounted) _exit(0);
        const bool isForGame = request.address.find("/api/") != std::string::npos;
        if (isForGame && below(10) == 0) _server.misbehave({.kind = Fault::Kind::CUT_SHORT, .times = 1});
        ServerHttp::start(number, owner, std::move(request), std::move(answered), std::move(progress));
        if (isLast) _exit(0);
    }

private:
    GameServer& _server;
    int _left;
};

// What the player has, by name, and which gifts that come once he had.
using Belongings = std::map<std::string, std::int64_t>;

Json itemChange(int item, int count) {
    return Json::object({{"item " + std::to_string(item), count}});
}

// One game between its start and its end. It tells what may happen before it does something, and afterwards what did.
class Game : public Owner {
public:
    Game(int out, std::int64_t time) : _out(out) {
        Clock::instance().setSinceEpoch(time);
        ARDatabase::instance().keepInFiles();
        _server.emplace(serverDatabase());
        _server->server.heard = [this](std::string_view path, const Json& data) {
            if (path.starts_with("/api/")) tell("asked", Json::array({path, data}));
        };
    }

    void start() {
        _game = make<Velmoran>();
        _game->start();
        for (int second = 0; second < 300 && !Velmoran::initialized(); ++second) wait(1);
        if (!Velmoran::initialized()) tell("broken", "the start doesn't end");
    }

    [[noreturn]] void live(int questions) {
        Http::replace(std::make_unique<BadConnection>(_server->server, questions));
        start();
        for (int deed = 0; deed < 12; ++deed) {
            act();
            wait(static_cast<int>(below(5)) + 1);  // two plays of one moment are the same one
        }
        _exit(0);
    }

    // Both sides talk until neither has anything left to tell.
    [[noreturn]] void settle() {
        start();
        for (int patience = 20; patience > 0 && (TaskQueue::getTaskNum() > 0 || ItemExchange::areCountsDue());
             --patience) {
            TaskQueue::getInstance().fromByOffline();
            wait(5);
        }
        if (TaskQueue::getTaskNum() > 0) tell("broken", "results never reach the server");
        if (ItemExchange::areCountsDue()) tell("broken", "the counts of items are never fetched");
        tell("game", hereOf());
        tell("server", thereOf());
        _exit(0);
    }

private:
    void wait(int seconds) {
        for (; seconds > 0; --seconds) {
            RunLoop::instance().advanceMilliseconds(1000);
            while (AlertDialogs::instance().current()) AlertDialogs::instance().press(0);
        }
    }
    void tell(const char* what, Json value) const {
        ChildProcess::say(_out,
                          Json::object({{what, std::move(value)}, {"time", Clock::instance().sinceEpoch()}}).write());
    }
    // `once` names a gift that comes a single time, however often it is asked for.
    static Json deed(Json adds, const std::string& once = "") {
        return Json::object({{"adds", std::move(adds)}, {"once", once}});
    }
    void may(Json deed) const { tell("may", Json::array({std::move(deed)})); }
    void did(Json deed) const { tell("did", std::move(deed)); }

    bool ask(EventDispatcher& api, std::function<void()> method) {
        _call = std::make_shared<CallAPI>(api, std::move(method));
        _call->execute();
        for (int second = 0; _call->isExecuting() && second < 120; ++second) wait(1);
        if (_call->isExecuting()) tell("broken", "a question has no outcome");
        return _call->isCompleted();
    }

    void act() {
        switch (below(5)) {
        case 0:
        case 1: return play();
        case 2: return buy();
        case 3: return openMessage();
        case 4: return useLifeCoin();
        }
    }

    void play() {
        auto result = std::make_shared<LevelResultContext>();
        result->levelID =
            static_cast<int>(below(static_cast<std::size_t>(PlayerProgress().getNormalCleardLevel()) + 2));
        const bool isWon = below(4) > 0;
        result->status = isWon ? LevelResultType::CLEAR : LevelResultType::GAMEOVER;
        result->score = static_cast<int>(below(9000)) + 1;
        result->getStar = isWon ? static_cast<int>(below(3)) + 1 : 0;
        result->startTime = result->endTime = Clock::instance().sinceEpoch();
        Json adds = Json::object({{"total score", result->score}});
        for (const int item : {ItemID::MONEY_COIN, ItemID::GRATE_COIN, ItemID::SPECIAL_COLOR_COIN}) {
            if (Item::getCtx(item).totalCount == 0 || below(3) > 0) continue;
            result->useItems.emplace_back(item, 1);
            adds.set("item " + std::to_string(item), -1);
        }
        Json played = deed(adds);
        if (isWon) {
            const std::string level = std::to_string(result->levelID);
            played.set("bests", Json::object({{"score " + level, result->score}, {"stars " + level, result->getStar}}));
        }
        may(played);
        LevelAPI::getInstance().registerResult(result);
        did(played);
    }

    void buy() {
        constexpr int ITEMS[]{ItemID::MONEY_COIN, ItemID::GRATE_COIN,     ItemID::SPECIAL_COLOR_COIN,
                              ItemID::FLIP_COIN,  ItemID::LIFE_TIME_CARD, ItemID::SHUFFLE_CARD};
        const int item = ITEMS[below(std::size(ITEMS))];
        const bool isForEver = item == ItemID::LIFE_TIME_CARD || item == ItemID::SHUFFLE_CARD;
        const Json bought = deed(itemChange(item, isForEver ? 1 : 3), isForEver ? "card " + std::to_string(item) : "");
        may(bought);
        ItemAPI& items = ItemAPI::getInstance();
        if (ask(items, [&items, item] { items.grantItem(item); })) did(bought);
    }

    void openMessage() {
        MessageAPI& api = MessageAPI::getInstance();
        if (!ask(api, [&api] { api.getMessageList(); })) return;
        const auto messages = _call->collection<MessageContext>();
        if (messages.empty()) return;
        const MessageContext& message = messages[below(messages.size())];
        if (!message.gift) return;
        const Json gift = deed(itemChange(message.gift->item.id, message.gift->giftCount),
                               "message " + std::to_string(message.messageID));
        may(gift);
        if (ask(api, [&api, &message] { api.getItem(message.messageID); })) did(gift);
    }

    void useLifeCoin() {
        if (Item::getCtx(ItemID::LIFE_COIN).totalCount == 0) return;
        const Json used = deed(itemChange(ItemID::LIFE_COIN, -1));
        may(used);
        ItemAPI& items = ItemAPI::getInstance();
        if (ask(items, [&items] { items.useItem(ItemContext(ItemID::LIFE_COIN, 1)); })) did(used);
    }

    static void add(Json& all, const std::string& name, const Json& count) {
        if (count.toInt64() != 0) all.set(name, count.toInt64());
    }
    static Json hereOf() {
        Json all = Json::object();
        for (const Json& row : Item().find()) add(all, "item " + row["item_id"].toText(), row["total_count"]);
        int stars = 0;
        for (const Json& row : Level().find()) {
            add(all, "score " + row["level_id"].toText(), row["high_score"]);
            add(all, "stars " + row["level_id"].toText(), row["max_star"]);
            stars += row["max_star"].toInt();
        }
        add(all, "total score", SelfStatus::getInstance().fetch().totalScore);
        add(all, "total stars", SelfStatus::getInstance().fetch().totalStars);
        return all;
    }
    Json thereOf() {
        SqlDatabase& database = _server->server.database();
        Json all = Json::object();
        for (const Json& row : database.rows("SELECT item, count FROM items"))
            add(all, "item " + row["item"].toText(), row["count"]);
        for (const Json& row : database.rows("SELECT stage, high_score, stars FROM levels")) {
            add(all, "score " + row["stage"].toText(), row["high_score"]);
            add(all, "stars " + row["stage"].toText(), row["stars"]);
        }
        add(all, "total score", database.value("SELECT value FROM players WHERE name = 'total_score'"));
        add(all, "total stars", database.value("SELECT sum(stars) FROM levels"));
        return all;
    }

    int _out;
    std::optional<TestServer> _server;
    Owned<Velmoran> _game;
    std::shared_ptr<CallAPI> _call;
};

// The third count: all that the player may have by what he was told. What was under way when the game ended, or got no
// answer, has happened or not.
class Ledger {
public:
    void read(const std::string& lines) {
        story += lines + "The game has ended.\n";
        for (std::size_t begin = 0, end; (end = lines.find('\n', begin)) != lines.npos; begin = end + 1) {
            const Json line = Json::parse(lines.substr(begin, end - begin)).value_or(Json());
            time = std::max(time, line["time"].toInt64());
            if (line.contains("may")) {
                leaveOpen();
                _open = line["may"];
            } else if (line.contains("did")) {
                _open = nullptr;
                happen(line["did"], false);
            } else {
                for (const auto& [what, value] : line.members()) _said[what] = value;
            }
        }
        leaveOpen();
    }

    // Empty when all three agree, from which the next day goes on.
    std::string compare() {
        if (_said.contains("broken")) return _said["broken"].toText();
        if (!_said.contains("server")) return "the game has ended by itself";
        const Belongings here = read(_said["game"]), there = read(_said["server"]);
        const std::string difference = describe(here, there, "server");
        if (!difference.empty()) return difference;
        _said.clear();
        const Belongings told = *_possible.begin();
        std::erase_if(_possible, [&here](const Belongings& one) { return !describe(here, one, "").empty(); });
        if (_possible.empty()) return describe(here, told, "told");
        story.clear();
        return "";
    }

    std::string story;  // of the day
    std::int64_t time = Clock::instance().sinceEpoch();

private:
    static Belongings read(const Json& counts) {
        Belongings all;
        for (const auto& [name, count] : counts.members()) all[name] = count.toInt64();
        return all;
    }
    static Belongings visible(Belongings all) {
        std::int64_t stars = 0;
        for (const auto& [name, count] : all) {
            if (name.starts_with("stars ")) stars += count;
        }
        all.try_emplace("total stars", stars);
        std::erase_if(all, [](const auto& one) { return one.second == 0 || one.first.starts_with("once "); });
        return all;
    }
    // What differs between the game and another count.
    static std::string describe(const Belongings& here, const Belongings& other, std::string_view whose) {
        Belongings one = visible(here), two = visible(other);
        std::string text;
        for (const auto& [name, count] : one) {
            if (two[name] != count)
                text += name + ": game " + std::to_string(count) + ", " + std::string(whose) + " " +
                        std::to_string(two[name]) + "\n";
        }
        for (const auto& [name, count] : two) {
            if (!one.contains(name))
                text += name + ": game 0, " + std::string(whose) + " " + std::to_string(count) + "\n";
        }
        return text;
    }
    static Belongings after(Belongings all, const Json& deed) {
        const std::string once = deed["once"].toText();
        if (!once.empty() && all["once " + once]++ > 0) {
            all["once " + once] = 1;
            return all;
        }
        for (const auto& [name, count] : deed["adds"].members()) all[name] += count.toInt64();
        for (const auto& [name, best] : deed["bests"].members()) all[name] = std::max(all[name], best.toInt64());
        return all;
    }
    void happen(const Json& deed, bool isOpen) {
        std::set<Belongings> next;
        if (isOpen) next = _possible;
        for (const Belongings& one : _possible) next.insert(after(one, deed));
        _possible = std::move(next);
    }
    void leaveOpen() {
        const Json open = std::exchange(_open, nullptr);
        for (const Json& deed : open.elements()) happen(deed, true);
    }

    std::map<std::string, Json> _said;
    std::set<Belongings> _possible{{}};
    Json _open;
};

class RandomDaysTest : public testing::TestWithParam<unsigned> {
protected:
    void live(const std::function<void(Game&)>& how) {
        const auto fate = static_cast<unsigned>(chance());
        const auto game = ChildProcess::start([&](int out) {
            chance.seed(fate);
            Game game(out, ledger.time + 1000);
            how(game);
        });
        ledger.read(game.readAll());
    }

    Ledger ledger;
};

TEST_P(RandomDaysTest, EndWithOneCountHereThereAndInHisMemory) {
    constexpr int DAYS = 25;
    const unsigned seed = GetParam() + 1000 * static_cast<unsigned>(GTEST_FLAG_GET(random_seed));
    chance.seed(seed);
    for (int day = 0; day < DAYS; ++day) {
        ledger.time += static_cast<std::int64_t>(below(28) + 2) * HOUR;
        for (std::size_t lives = below(3) + 1; lives > 0; --lives) {
            const int questions = static_cast<int>(below(60));
            live([questions](Game& game) { game.live(questions); });
        }
        live([](Game& game) { game.settle(); });
        const std::string difference = ledger.compare();
        ASSERT_EQ(difference, "") << "on day " << day << " of seed " << seed << ":\n" << ledger.story;
    }
}

INSTANTIATE_TEST_SUITE_P(Players, RandomDaysTest, testing::Range(1U, 9U));

}  // namespace
