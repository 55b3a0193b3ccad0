#include <SQLiteCpp/Exception.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <set>

#include "../FullDisk.h"
#include "../HardMode.h"
#include "Chance.h"
#include "api/CallAPI.h"
#include "api/ExtraStageInfoAPI.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/MessageAPI.h"
#include "api/ScratchAPI.h"
#include "api/SkinAPI.h"
#include "api/SpecialStageAPI.h"
#include "api/StatusAPI.h"
#include "api/UserAPI.h"
#include "api/WeeklyStageAPI.h"
#include "app/Velmoran.h"
#include "data/CoreConfig.h"
#include "data/DailyScratchContexts.h"
#include "data/ItemID.h"
#include "data/MapPoints.h"
#include "data/MapType.h"
#include "data/MessageContext.h"
#include "data/Param.h"
#include "data/PlayerProgress.h"
#include "data/SelfStatus.h"
#include "data/tables/ARDatabase.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/EndedPlay.h"
#include "data/tables/Item.h"
#include "data/tables/ItemExchange.h"
#include "data/tables/Level.h"
#include "net/ServerDialogs.h"
#include "net/TaskQueue.h"
#include "platform/data/Files.h"
#include "platform/data/Settings.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/AlertDialogs.h"
#include "player/ChildProcess.h"
#include "player/EventResult.h"
#include "player/Finger.h"
#include "player/TestServer.h"
#include "player/WeeklyResult.h"
#include "server/Day.h"
#include "server/ItemSets.h"
#include "server/Networks.h"
#include "server/ServerHttp.h"
#include "ui/BaseWindow.h"

namespace {

constexpr const char *EVENT = "1_matsuri", *GATES = "gates";
constexpr std::string_view MAIN = CoreConfig::DB_NAME, QUEUE = CoreConfig::DB_QUEUE_NAME, SERVER = "server";

std::filesystem::path databaseOf(std::string_view keeper) {
    return Files::player().folder() / (std::string(keeper) + ".db");
}

// Loses every tenth answer after it was counted, lets some questions fail while they are answered, fills the disk for a
// while, and ends the game with one of its questions.
class BadConnection : public ServerHttp {
public:
    using Watch = std::function<void(std::string_view address, const std::function<void()>& answer)>;

    BadConnection(GameServer& server, std::size_t questions, Watch watch)
        : ServerHttp(server), _server(server), _left(questions), _watch(std::move(watch)) {}

protected:
    void start(int number, Owner& owner, HttpRequest request, Answered answered, Progress progress) override {
        const bool isLast = _left-- == 0;
        if (isLast && below(2) == 0) _exit(0);
        const std::string address = request.address;
        const bool isOfGame = address.find("/api/") != address.npos;
        if (isOfGame && below(10) == 0) _server.misbehave({.kind = Fault::Kind::CUT_SHORT, .times = 1});
        fillDisk();
        const bool fails = isOfGame && below(10) == 0;
        if (fails) failWithin();
        _watch(address,
               [&] { ServerHttp::start(number, owner, std::move(request), std::move(answered), std::move(progress)); });
        if (fails) _server.database().execute("DROP TRIGGER failure");
        if (isLast) _exit(0);
    }

private:
    void fillDisk() {
        if (_disk && below(5) == 0) return _disk.reset();
        if (_disk || below(100) > 0) return;
        const bool hasSomeRoom = below(2) == 0;  // for changes, but not for more rows
        _disk.emplace(hasSomeRoom ? std::filesystem::file_size(databaseOf(MAIN)) : 1);
    }
    // At the first change of one of the tables.
    void failWithin() {
        const Json::Array tables =
            _server.database().rows("SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT LIKE 'sqlite%'");
        _server.database().execute("CREATE TEMP TRIGGER failure BEFORE INSERT ON " +
                                   tables[below(tables.size())]["name"].toText() +
                                   " BEGIN SELECT RAISE(ABORT, 'made to fail'); END");
    }

    std::optional<FullDisk> _disk;
    GameServer& _server;
    std::size_t _left;
    Watch _watch;
};

// What the player has of each thing, by its name, and which gifts he had that come only once.
using Belongings = std::map<std::string, std::int64_t>;

// Something that happens to the player. A gift that comes `once` is the same one however often it is asked for; the
// `keeper` is the only one who knows of it until the server does.
struct Deed {
    Json adds = Json::object(), bests = Json::object();
    std::string once = {};
    std::string_view keeper = {};

    Json toJson() const { return Json::object({{"adds", adds}, {"bests", bests}, {"once", once}, {"keeper", keeper}}); }
};

std::string nameOf(int item) {
    return "item " + std::to_string(item);
}

// One game between its start and its end. It says what may come of what it is about to do, and afterwards what did.
class Game : public Owner {
public:
    Game(int out, std::int64_t time) : _out(out) {
        Clock::instance().setSinceEpoch(time);
        ARDatabase::instance().keepInFiles();
        _server.emplace(databaseOf(SERVER));
        _server->server.heard = [this](std::string_view path, const Json& data) {
            if (path.starts_with("/api/")) say("asked", Json::array({path, data}));
        };
    }

    [[noreturn]] void live(std::size_t questions) {
        Http::replace(std::make_unique<BadConnection>(
            _server->server, questions, [this](auto address, const auto& answer) { watch(address, answer); }));
        start();
        hasRoomFor([this] { tellEndedPlay(); });
        for (int deed = 0; deed < 12; ++deed) {
            hasRoomFor([this] { act(); });
            wait(static_cast<int>(below(5)) + 1);  // two plays of one moment are the same one
        }
        _exit(0);
    }

    // Both sides talk until neither has anything left to tell.
    [[noreturn]] void settle() {
        if (Clock::instance().local().hour >= 18) Clock::instance().setTimeZone(0);  // or he might be compared tomorrow
        start();
        tellEndedPlay();
        const auto isOpen = [] { return TaskQueue::getTaskNum() > 0 || ItemExchange::areCountsDue(); };
        for (int patience = 20; patience > 0 && isOpen(); --patience) {
            TaskQueue::getInstance().fromByOffline();
            wait(5);
        }
        if (isOpen()) say("broken", "the server never hears of all");
        say("game", countsHere());
        say("server", countsThere());
        _exit(0);
    }

private:
    // As the game does it outside of tests.
    bool hasRoomFor(const std::function<void()>& work) const {
        try {
            work();
            return true;
        } catch (const SQLite::Exception&) {
            serverDialogs::showDatabaseError();
            say("taken back", true);
            return false;
        }
    }
    void wait(int seconds) const {
        const auto run = [] { RunLoop::instance().advanceMilliseconds(1000); };
        for (; seconds > 0; --seconds) {
            if (!hasRoomFor(run)) hasRoomFor(run);  // behind the message it goes on
            while (AlertDialogs::instance().current()) AlertDialogs::instance().press(0);
            if (RunLoop::instance().isExiting()) _exit(0);
        }
    }
    void start() {
        _game = make<Velmoran>();
        _game->start();
        for (int second = 0; second < 300 && !Velmoran::initialized(); ++second) wait(1);
        if (!Velmoran::initialized()) say("broken", "the start doesn't end");
        wait(2);  // until the lives are back
        say("begins with", LifeAPI::getInstance().getLife());
    }

    void say(const char* what, Json value) const {
        const Json line = Json::object({{what, std::move(value)}, {"time", Clock::instance().sinceEpoch()}});
        ChildProcess::say(_out, line.write());
    }
    void may(const Deed& deed) const { say("may", deed.toJson()); }
    void did(const Deed& deed) const { say("did", deed.toJson()); }

    // Does something, and goes on once it has its outcome. `done` is called as soon as the game has heard of it.
    template <class API, class Method>
    bool ask(API& api, Method method, std::function<void(const CallAPI&)> done) {
        std::optional<bool> isDone;
        CallAPI::start(*this, api, method, [&](const CallAPI& call) {
            isDone = call.isCompleted();
            if (*isDone) done(call);
        });
        for (int second = 0; !isDone && second < 120; ++second) wait(1);
        if (!isDone) say("broken", "a question has no outcome");
        if (!isDone.value_or(false)) say("unknown", true);
        return isDone.value_or(false);
    }
    template <class API, class Method>
    void ask(API& api, Method method, const Deed& deed) {
        may(deed);
        ask(api, method, [this, deed](const CallAPI&) { did(deed); });
    }

    // What a gift is that chance decides is first known to the server.
    void watch(std::string_view address, const std::function<void()>& answer) {
        constexpr std::array SURPRISES{"/scratch/play", "/weekly/display", "/facebook/sendinvite"};
        const bool isSurprise =
            std::ranges::any_of(SURPRISES, [&](std::string_view path) { return address.ends_with(path); });
        const Json before = isSurprise ? itemsThere() : Json();
        answer();
        if (!isSurprise) return;
        const Json now = itemsThere();
        _surprise = {};
        for (const auto& [name, count] : now.members()) {
            if (count != before[name]) _surprise.adds.set(name, count.toInt() - before[name].toInt());
        }
        may(_surprise);
    }

    void act() {
        using Act = void (Game::*)();
        static constexpr Act ACTS[]{
            &Game::play,        &Game::play,     &Game::play,      &Game::play,        &Game::lose,
            &Game::buy,         &Game::buy,      &Game::scratch,   &Game::openMessage, &Game::openMessage,
            &Game::useLifeCoin, &Game::playWeek, &Game::playEvent, &Game::takePrize,   &Game::takeEventPrize,
            &Game::openGate,    &Game::link,     &Game::invite,    &Game::fillUpLives};
        (this->*ACTS[below(std::size(ACTS))])();
    }

    // Some of those that he has.
    std::vector<ItemContext> chooseItems() const {
        std::vector<ItemContext> chosen;
        for (const int id : {ItemID::MONEY_COIN, ItemID::GRATE_COIN, ItemID::SPECIAL_COLOR_COIN, ItemID::MONEY_UP_COIN,
                             ItemID::SHUFFLE_CARD}) {
            if (Item::getCtx(id).totalCount > 0 && below(3) == 0) chosen.emplace_back(id, 1);
        }
        return chosen;
    }
    static Json usesOf(const std::vector<ItemContext>& items) {
        Json uses = Json::object();
        for (const ItemContext& used : items) {
            if (used.id != ItemID::SHUFFLE_CARD) uses.set(nameOf(used.id), -1);
        }
        return uses;
    }

    void play() {
        const int cleared = PlayerProgress().getNormalCleardLevel();
        auto result = std::make_shared<LevelResultContext>();
        result->levelID = cleared + 1 - static_cast<int>(below(2) * below(static_cast<std::size_t>(cleared) + 2));
        const bool hasHarder = result->levelID <= cleared &&
                               ExtraStageInfoAPI::getInstance().getIsExistence(MapPoints::getAreaID(result->levelID));
        const HardMode mode(hasHarder && below(2) == 0);
        result->isExtraStageMode = Param::extraStageMode;
        const bool isWon = below(4) > 0;
        result->status = isWon ? LevelResultType::CLEAR : LevelResultType::GAMEOVER;
        result->score = static_cast<int>(below(9000)) + 1;
        result->getStar = isWon ? static_cast<int>(below(3)) + 1 : 0;
        result->startTime = result->endTime = Clock::instance().sinceEpoch();
        result->useItems = chooseItems();

        Deed played{.adds = Json::object({{"total score", result->score}})};
        if (isWon) {
            const std::string level =
                std::to_string(result->levelID + (result->isExtraStageMode ? Param::LEVELID_DIFF_EXTRA : 0));
            played.bests = Json::object({{"score " + level, result->score}, {"stars " + level, result->getStar}});
        }
        const Deed uses{.adds = usesOf(result->useItems), .keeper = QUEUE};
        Deed all = played;
        for (const auto& [name, count] : uses.adds.members()) all.adds.set(name, count);
        may(all);
        // It is kept before it is sent.
        Owner listener;
        LevelAPI& api = LevelAPI::getInstance();
        api.addEventListener(GameAPIEvent::COMPLETE, listener, [&](const Event&) {
            did(played);
            did(uses);
        });
        api.addEventListener(GameAPIErrorEvent::ERROR, listener, [&](const Event&) { say("not kept", true); });
        api.registerResult(result);
        say("unknown", true);
    }

    // The life is at stake while he is asked whether to go on.
    void lose() {
        LifeAPI& lives = LifeAPI::getInstance();
        if (lives.getLife() == 0) return;
        lives.setTempUsedLife(1);
        did({.adds = Json::object({{"lives", -1}})});
        ask(
            UserAPI::getInstance(), [](UserAPI& api) { api.getUserData(); }, [](const CallAPI&) {});
        ARModel::Transaction transaction;
        lives.setTempUsedLife(0);
        lives.decrementLife();
        transaction.release();
    }

    void buy() {
        constexpr int ITEMS[]{ItemID::MONEY_COIN, ItemID::GRATE_COIN,     ItemID::SPECIAL_COLOR_COIN,
                              ItemID::FLIP_COIN,  ItemID::LIFE_TIME_CARD, ItemID::SHUFFLE_CARD};
        const int item = ITEMS[below(std::size(ITEMS))];
        const bool isForEver = item == ItemID::LIFE_TIME_CARD || item == ItemID::SHUFFLE_CARD;
        const Json count = Json::object({{nameOf(item), isForEver ? 1 : 3}});
        const auto grant = [item](ItemAPI& api) { api.grantItem(item); };
        ask(ItemAPI::getInstance(), grant, isForEver ? Deed{.bests = count} : Deed{.adds = count});
    }

    void scratch() {
        ask(
            ScratchAPI::getInstance(), [](ScratchAPI& api) { api.playDailyScratch(); },
            [this](const CallAPI& call) {
                Deed gift;
                for (const auto& prize : call.context<DailyScratchPlayContext>()->items) {
                    gift.adds.set(nameOf(prize.itemId), prize.giftCount);
                }
                did(gift);
            });
    }

    void openMessage() {
        std::vector<MessageContext> messages;
        const auto read = [&messages](const CallAPI& call) { messages = call.collection<MessageContext>(); };
        ask(
            MessageAPI::getInstance(), [](MessageAPI& api) { api.getMessageList(); }, read);
        if (messages.empty()) return;
        const MessageContext& message = messages[below(messages.size())];
        if (!message.gift) return;
        const int id = message.messageID;
        const Deed gift{.adds = Json::object({{nameOf(message.gift->item.id), message.gift->giftCount}}),
                        .once = "message " + std::to_string(id)};
        ask(
            MessageAPI::getInstance(), [id](MessageAPI& api) { api.getItem(id); }, gift);
    }

    void useLifeCoin() {
        LifeAPI& lives = LifeAPI::getInstance();
        if (Item::getCtx(ItemID::LIFE_COIN).totalCount == 0 ||
            lives.getLife() >= SelfStatus::getInstance().MAX_LIFE()) {
            return;
        }
        const Deed use{.adds = Json::object({{nameOf(ItemID::LIFE_COIN), -1}, {"lives", 1}}), .keeper = QUEUE};
        may(use);
        ask(
            ItemAPI::getInstance(), [](ItemAPI& api) { api.useItem(ItemContext(ItemID::LIFE_COIN, 1)); },
            [&](const CallAPI&) {
                lives.setLife(lives.getLife() + 1);
                did(use);
            });
    }

    void playWeek() {
        // Last week's prizes are still in what the game tells, long after they were given.
        const auto told = [this](const CallAPI&) { did(_surprise); };
        const auto getWeek = [](WeeklyStageAPI& api) { api.getDisplay(StatusAPI::getInstance().getTotalStars()); };
        if (!ask(WeeklyStageAPI::getInstance(), getWeek, told)) return;
        const auto result = weeklyResult(static_cast<int>(below(5000)) + 1000);
        result->useItems = chooseItems();
        end(*result, result->score, result->useItems);
    }

    void playEvent() {
        const auto result = eventResult(EVENT, static_cast<int>(below(25)), static_cast<int>(below(4)));
        result->startTime = result->endTime = Clock::instance().sinceEpoch();
        result->useItems = chooseItems();
        end(*result, result->score, result->useItems);
    }

    void end(const IContext& result, int score, const std::vector<ItemContext>& items) {
        Json adds = usesOf(items);
        adds.set("total score", score);
        EndedPlay::keep(result);
        did({.adds = adds, .keeper = MAIN});
        tellEndedPlay();
    }

    // The map lets him do nothing else until the server has it.
    void tellEndedPlay() {
        const auto forget = [](std::int64_t play) { return [play](const CallAPI&) { EndedPlay::forget(play); }; };
        for (int tries = 0; const std::shared_ptr<IContext> ended = EndedPlay::latest(); ++tries) {
            if (tries == 50) return say("broken", "the server never takes the result of a play");
            if (const auto week = std::dynamic_pointer_cast<WeeklyStageResultContext>(ended)) {
                const int stars = StatusAPI::getInstance().getTotalStars();
                ask(
                    WeeklyStageAPI::getInstance(), [=](WeeklyStageAPI& api) { api.registGame(week, stars); },
                    forget(week->startTime));
            } else if (const auto event = std::dynamic_pointer_cast<LevelResultContext>(ended)) {
                ask(
                    SpecialStageAPI::getInstance(), [=](SpecialStageAPI& api) { api.registGame(event); },
                    forget(event->startTime));
            }
        }
    }

    // For an area's harder stages, or for a review.
    void takePrize() {
        const Json coins = Json::object({{nameOf(ItemID::LIFE_COIN), 3}});
        const int area = static_cast<int>(below(6));
        if (area == 0) {
            return ask(
                UserAPI::getInstance(), [](UserAPI& api) { api.getReviewPresent(); },
                Deed{.adds = coins, .once = "review"});
        }
        ask(
            StatusAPI::getInstance(), [area](StatusAPI& api) { api.getClearExtraGift(area); },
            Deed{.adds = coins, .once = "area " + std::to_string(area)});
    }

    void takeEventPrize() {
        constexpr int SETS[]{1, 4, 22, 28};
        const int set = SETS[below(std::size(SETS))];
        Deed prize{.once = "prize " + std::to_string(set)};
        for (const int item : ItemSet::find(set)->items) prize.adds.set(nameOf(item), ItemSet::find(set)->pieces);
        ask(
            SkinAPI::getInstance(), [set](SkinAPI& api) { api.openIncentive(EVENT, set); }, prize);
    }

    void openGate() {
        const auto gates = CheckPoint::fetch();
        const auto next = std::ranges::find(gates, false, [](const auto& gate) { return gate->isOpened; });
        if (next == gates.end()) return;
        const int id = (*next)->checkPointID;
        ask(
            LevelAPI::getInstance(), [id](LevelAPI& api) { api.openCheckPoint(id, OpenType::STAR); },
            Deed{.bests = Json::object({{GATES, id + 1}})});
    }

    // Only the first link brings coins; now and then he ends it.
    void link() {
        const std::string account = below(3) == 0 ? "" : "facebook-" + Settings::instance().text("player.id");
        const Deed first{.adds = Json::object({{nameOf(ItemID::LIFE_COIN), 3}}), .once = "link"};
        ask(
            UserAPI::getInstance(), [account](UserAPI& api) { api.setFacebookID(account); },
            account.empty() ? Deed() : first);
    }

    void invite() {
        IPersonContext person;
        person.fbID = networks::strangers()[below(networks::strangers().size())].id;
        ask(
            UserAPI::getInstance(), [person](UserAPI& api) { api.sendInvite({person}); },
            [this](const CallAPI&) { did(_surprise); });
    }

    // While the server takes its time, a second finger leaves the button that closes the window, and a message comes in its
    // place.
    void fillUpLives() {
        LifeAPI& lives = LifeAPI::getInstance();
        const int before = lives.getLife();
        lives.setLife(0);
        did({.adds = Json::object({{"lives", -before}})});
        WindowManager& windows = _game->rootView().windowManager();
        windows.showLifeWindow();
        RunLoop::instance().advanceFrames(120);
        Stage::instance().nativeLayer().setTouchable(false);  // with the title, which lies above all windows
        const BaseWindow& window = *windows.topWindow();
        const Point fillUp = window.toStage({315, 310}), close = window.toStage({582, 48});

        const Deed filled{.bests = Json::object({{"lives", SelfStatus::getInstance().MAX_LIFE()}})};
        may(filled);
        Owner listener;
        ItemAPI::getInstance().addEventListener(GameAPIEvent::COMPLETE, listener, [&](const Event&) { did(filled); });
        _server->server.misbehave({.kind = Fault::Kind::SLOW, .path = "/item/grant", .times = 1, .number = 3000});
        finger::hold(close);
        finger::drag({fillUp});
        finger::lift(close);
        windows.showMessageReceivedExchangeWindow("");
        RunLoop::instance().advanceFrames(600);
        say("unknown", true);
        while (windows.requireClosingCurrentWindow()) wait(1);
    }

    static Json countsHere() {
        Json all = Json::object();
        for (const Json& row : Item().find()) all.set("item " + row["item_id"].toText(), row["total_count"]);
        for (const Json& row : Level().find()) {
            const std::string normal = row["level_id"].toText(),
                              harder = std::to_string(row["level_id"].toInt() + Param::LEVELID_DIFF_EXTRA);
            all.set("score " + normal, row["high_score"]);
            all.set("stars " + normal, row["max_star"]);
            all.set("score " + harder, row["extra_high_score"]);
            all.set("stars " + harder, row["extra_max_star"]);
        }
        for (const auto& gate : CheckPoint::fetch()) {
            if (gate->isOpened) all.set(GATES, gate->checkPointID + 1);
        }
        const UserContext& self = SelfStatus::getInstance().fetch();
        all.set("total score", self.totalScore);
        all.set("total stars", self.totalStars);
        all.set("lives", LifeAPI::getInstance().getLife());
        return all;
    }
    Json itemsThere() const {
        Json all = Json::object();
        for (const Json& row : database().rows("SELECT item, count FROM items")) {
            all.set("item " + row["item"].toText(), row["count"]);
        }
        return all;
    }
    Json countsThere() const {
        constexpr const char* OF_THE_MAP = " FROM levels WHERE stage <= ? OR stage >= ?";
        const Json::Array map{CoreConfig::MAX_MAP_ID, Param::LEVELID_DIFF_EXTRA};
        Json all = itemsThere();
        for (const Json& row : database().rows(std::string("SELECT stage, high_score, stars") + OF_THE_MAP, map)) {
            all.set("score " + row["stage"].toText(), row["high_score"]);
            all.set("stars " + row["stage"].toText(), row["stars"]);
        }
        all.set("total score", database().value("SELECT value FROM players WHERE name = 'total_score'"));
        all.set("total stars", database().value(std::string("SELECT sum(stars)") + OF_THE_MAP, map));
        const Json gate = database().value("SELECT value FROM players WHERE name = 'latest_unlock_id'");
        if (!gate.isNull()) all.set(GATES, gate.toInt() + 1);
        return all;
    }
    SqlDatabase& database() const { return _server->server.database(); }

    int _out;
    mutable std::optional<TestServer> _server;
    Owned<Velmoran> _game;
    Deed _surprise;
};

// The third count: all that the player may have by what he was told. What was under way when the game ended, or got no
// answer, has happened or not.
class Ledger {
public:
    void beginDay(std::int64_t hours) {
        time += hours * HOUR;
        _today.clear();
        _endedPlay.reset();
        story.clear();
        _said.clear();
        _areLivesKnown = true;
    }

    void read(const std::string& lines) {
        story += lines + "The game has ended.\n";
        for (std::size_t begin = 0, end; (end = lines.find('\n', begin)) != lines.npos; begin = end + 1) {
            const Json line = Json::parse(lines.substr(begin, end - begin)).value_or(Json());
            time = std::max(time, line["time"].toInt64());
            if (line.contains("may")) {
                _open = line["may"];
            } else if (line.contains("taken back")) {
                if (!_today.empty()) _today.back().isCertain = false;
            } else if (line.contains("unknown")) {
                leaveOpen();
            } else if (line.contains("did")) {
                _open = nullptr;
                _today.push_back({line["did"], true});
                if (line["did"]["keeper"] == Json(MAIN)) _endedPlay = usesIn(line["did"]);
            } else {
                for (const auto& [what, value] : line.members()) _said[what] = value;
                // Who fetches all that the server knows gets his lives back, too.
                if (line["asked"][0] == Json("/api/map/eachstage")) _areLivesKnown = false;
            }
        }
        leaveOpen();
    }

    // Where a play couldn't be kept here. If the notes to the server were lost as well, neither side would know all.
    bool isServerAhead() const { return _said.contains("not kept"); }

    // What only this one knew is as open as what was under way.
    void lose(std::string_view keeper) {
        story += std::string(keeper) + ".db is damaged.\n";
        for (Entry& entry : _today) entry.isCertain &= entry.deed["keeper"] != Json(keeper);
        if (keeper == SERVER) _today.push_back({Json::object({{"forgets", true}}), false});  // unless much came back
        if (keeper == SERVER && _endedPlay) _today.push_back({*_endedPlay, false});
        if (keeper != SERVER) _areLivesKnown = false;
    }

    // Empty when all three agree, from which the next day goes on.
    std::string compare() {
        if (_said.contains("broken")) return _said["broken"].toText();
        if (!_said.contains("server")) return "the game has ended by itself";
        Belongings here = countsOf(_said["game"]), there = countsOf(_said["server"]);
        if (!_areLivesKnown) here.erase("lives");
        there["lives"] = here["lives"];
        if (const std::string difference = describe(here, there, "the server"); !difference.empty()) return difference;
        std::string nearest;
        const std::set<Belongings> possible = evening();
        _morning.clear();
        for (const Belongings& one : possible) {
            const std::string difference = describe(here, one, "he");
            if (difference.empty()) _morning.insert(one);
            if (nearest.empty() || difference.size() < nearest.size()) nearest = difference;
        }
        return _morning.empty() ? nearest : "";
    }

    std::string story;  // of the day
    std::int64_t time = Clock::instance().sinceEpoch();

private:
    struct Entry {
        Json deed;
        bool isCertain;
    };

    void leaveOpen() {
        if (!_open.isNull()) _today.push_back({std::exchange(_open, nullptr), false});
    }

    std::set<Belongings> evening() const {
        std::set<Belongings> possible;
        for (Belongings one : _morning) {
            one["lives"] =
                one[nameOf(ItemID::LIFE_TIME_CARD)] > 0 ? CoreConfig::INTERNAL_MAX_LIFE : CoreConfig::MAX_LIFE;
            possible.insert(std::move(one));
        }
        for (const Entry& entry : _today) {
            std::set<Belongings> next;
            if (!entry.isCertain) next = possible;
            for (const Belongings& one : possible) next.insert(known(after(one, entry.deed)));
            possible = std::move(next);
        }
        if (_areLivesKnown) return possible;
        std::set<Belongings> rest;
        for (Belongings one : possible) {
            one.erase("lives");
            rest.insert(std::move(one));
        }
        return rest;
    }
    // What was used in a play that only the server has kept can be used once more, until the counts are fetched.
    Belongings known(Belongings all) const {
        if (!isServerAhead()) return all;
        for (auto& [name, count] : all) {
            if (name.starts_with("item ")) count = std::max<std::int64_t>(count, 0);
        }
        return all;
    }
    static Belongings after(Belongings all, const Json& deed) {
        if (deed["forgets"].toBool()) std::erase_if(all, [](const auto& one) { return one.first.starts_with("had "); });
        const std::string once = deed["once"].toText();
        if (!once.empty() && std::exchange(all["had " + once], 1) > 0) return all;
        for (const auto& [name, count] : deed["adds"].members()) all[name] += count.toInt64();
        for (const auto& [name, best] : deed["bests"].members()) all[name] = std::max(all[name], best.toInt64());
        return all;
    }

    // A new server hears again of a play that the lost one may have counted: then its items are taken twice.
    static Json usesIn(const Json& endedPlay) {
        Json uses = Json::object();
        for (const auto& [name, count] : endedPlay["adds"].members()) {
            if (name.starts_with("item ")) uses.set(name, count);
        }
        return Json::object({{"adds", uses}});
    }

    static Belongings countsOf(const Json& counts) {
        Belongings all;
        for (const auto& [name, count] : counts.members()) all[name] = count.toInt64();
        return all;
    }
    static std::string describe(Belongings here, Belongings other, std::string_view whose) {
        std::int64_t stars = 0;
        for (const auto& [name, count] : other) stars += name.starts_with("stars ") ? count : 0;
        other.try_emplace("total stars", stars);
        for (const auto& [name, count] : other) here.try_emplace(name, 0);
        std::string text;
        for (const auto& [name, count] : here) {
            if (name.starts_with("had ") || other[name] == count) continue;
            text += name + ": the game counts " + std::to_string(count) + ", " + std::string(whose) + " " +
                    std::to_string(other[name]) + "\n";
        }
        return text;
    }

    std::set<Belongings> _morning{{}};
    std::vector<Entry> _today;
    Json _open;
    std::optional<Json> _endedPlay;  // the latest
    bool _areLivesKnown = true;
    std::map<std::string, Json> _said;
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
        int status = 0;
        ledger.read(game.readAll(&status));
        ASSERT_EQ(status, 0) << "the game has crashed:\n" << ledger.story;
    }

    void damage(std::string_view keeper) {
        const std::filesystem::path file = databaseOf(keeper);
        if (!std::filesystem::exists(file)) return;
        std::filesystem::resize_file(file, std::filesystem::file_size(file) / 2);
        if (below(2) == 0) std::filesystem::remove(file.string() + "-wal");  // from which much would come back
        ledger.lose(keeper);
    }

    Ledger ledger;
};

TEST_P(RandomDaysTest, EndWithOneCountHereThereAndInHisMemory) {
#ifdef SANITIZED
    GTEST_SKIP() << "the same days take many minutes in this slow build";
#endif
    constexpr int DAYS = 25;
    const unsigned seed = GetParam() + 1000 * static_cast<unsigned>(GTEST_FLAG_GET(random_seed));
    chance.seed(seed);
    for (int day = 0; day < DAYS; ++day) {
        ledger.beginDay(static_cast<std::int64_t>(below(28)) + 3);  // by then all lives are back
        bool isWhole = true;
        for (std::size_t lives = below(3) + 1; lives > 0; --lives) {
            const std::size_t questions = below(60);
            live([questions](Game& game) { game.live(questions); });
            if (isWhole && !ledger.isServerAhead() && below(8) == 0) {
                damage(std::array{MAIN, QUEUE, SERVER}[below(3)]);
                isWhole = false;
            }
        }
        // All is told at the first start, and what only the server has kept comes back at the second.
        for (int start = 0; start < 2; ++start) live([](Game& game) { game.settle(); });
        if (HasFatalFailure()) return;
        const std::string difference = ledger.compare();
        ASSERT_EQ(difference, "") << "on day " << day << " of seed " << seed << ":\n" << ledger.story;
    }
}

INSTANTIATE_TEST_SUITE_P(Players, RandomDaysTest, testing::Range(1U, 9U));

}  // namespace
