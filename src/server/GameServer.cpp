/*
 * Answers each request from one of three sources: a game path with an encrypted envelope, a page,
 * or a file from the served folder. `answer` takes the lock, counts and reports, and
 * `answerOrFail` chooses the source and applies a fault. Game paths and pages run in a transaction
 * of their own, and an exception there becomes a 500. Path groups supply the tables as well as the
 * paths, so the constructor brings the tables up before it reads any player.
 */
#include "server/GameServer.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <exception>

#include "platform/data/Escape.h"
#include "platform/data/Files.h"
#include "server/Networks.h"
#include "server/ServedPage.h"
#include "server/Sessions.h"

namespace {

constexpr int MILLISECONDS_FOR_A_LOCK = 2000;  // of a second server on the same file
constexpr std::string_view FORM_FIELD = "data=";
constexpr auto FILE_TYPES = std::to_array<std::pair<std::string_view, std::string_view>>({
    {".html", "text/html; charset=utf-8"},
    {".css", "text/css"},
    {".json", "application/json"},
    {".xml", "application/xml"},
    {".png", "image/png"},
    {".jpg", "image/jpeg"},
    {".ogg", "audio/ogg"},
});

const std::vector<const PathGroup*>& groups() {
    // Built at the first call, not at program start, so it doesn't depend on the order in which
    // other files set up their statics. The searches take the first match in this order.
    static const std::vector<const PathGroup*> all{&appPaths(),     &sessionPaths(), &playerPaths(),  &settingPaths(),
                                                   &itemPaths(),    &playPaths(),    &mapPaths(),     &friendPaths(),
                                                   &messagePaths(), &scratchPaths(), &weeklyPaths(),  &specialPaths(),
                                                   &linkPaths(),    &twitterPages(), &networkPages(), &newsPaths()};
    return all;
}

void bringTables(SqlDatabase& database) {
    std::string tables(ServerPlayer::TABLES);
    tables += sessions::TABLES;
    for (const PathGroup* group : groups()) tables += group->tables;
    // One transaction for all groups, so that the tables change together.
    SqlDatabase::Transaction transaction(database);
    database.addMissingColumns(tables);  // first, since an index may need them
    database.execute(tables);
    transaction.release();
}

const PathGroup::Path* findPath(std::string_view name) {
    for (const PathGroup* group : groups()) {
        const auto path = std::ranges::find(group->paths, name, &PathGroup::Path::name);
        if (path != group->paths.end()) return &*path;
    }
    return nullptr;
}

// Whether a path fits a name in which "*" stands for one folder.
bool fits(std::string_view path, std::string_view name) {
    const std::size_t star = name.find('*');
    if (star == name.npos) return path == name;
    const std::string_view start = name.substr(0, star), end = name.substr(star + 1);
    // The size test demands at least one character for the star. It also keeps start and end from
    // overlapping, and the subtraction below from going under zero.
    return path.size() > start.size() + end.size() && path.starts_with(start) && path.ends_with(end) &&
           path.substr(start.size(), path.size() - start.size() - end.size()).find('/') == path.npos;
}

const PathGroup::Page* findPage(std::string_view path) {
    for (const PathGroup* group : groups()) {
        const auto page =
            std::ranges::find_if(group->pages, [path](const PathGroup::Page& one) { return fits(path, one.name); });
        if (page != group->pages.end()) return &*page;
    }
    return nullptr;
}

// Empty for a file.
std::string_view gamePath(std::string_view path) {
    return path.starts_with(GameServer::GAME) ? path.substr(GameServer::GAME.size()) : std::string_view();
}

ServerAnswer httpError(int status) {
    return {status, "text/plain", "error " + std::to_string(status)};
}

}  // namespace

GameServer::GameServer(ServerSetup setup)
    : _setup(std::move(setup)), _database(SqlDatabase::openOrRenew(_setup.database, MILLISECONDS_FOR_A_LOCK)),
      _crypter(_setup.key) {
    _database->useJournal();  // the game forgets what was answered
    _database->shrink();
    bringTables(*_database);
    networks::sealOldKeys(*_database);
    // Only a database without players gets the player and items of the setup; later starts leave
    // what is there.
    if (_database->value("SELECT count(*) FROM players").toInt() > 0) return;
    ServerPlayer player(*_database, _setup.player);
    // Adds the difference, so the setup's count is the total: with 3 in hand and 5 wanted, 2 are
    // added.
    for (const auto& [item, count] : _setup.items) player.addItem(item, count - player.itemCount(item));
}

ServerAnswer GameServer::answer(std::string_view path, std::string_view form, std::int64_t now,
                                const PageVisit& visit) {
    // Held for the whole request, including `heard` and `said`, so requests run one after another
    // and the fault taken below stays in place.
    const std::lock_guard guard(_lock);
    // Counted before any fault applies, so a request that is made to fail counts too. Unknown
    // paths aren't counted.
    if (const PathGroup::Path* known = findPath(gamePath(path))) ++_asked[known->name];
    if (heard) heard(path, envelopeIn(form)["data"]);
    ServerAnswer answer = answerOrFail(path, form, now, visit);
    if (said) said(answer);
    return answer;
}

ServerAnswer GameServer::answerOrFail(std::string_view path, std::string_view form, std::int64_t now,
                                      const PageVisit& visit) {
    const Fault* const fault = _faults.take(path, gamePath(path));
    // These two kinds end here, before any path runs, so the database isn't touched. The others
    // spoil an answer whose work is already done and stored.
    if (fault && fault->kind == Fault::Kind::STATUS) return httpError(fault->number);
    if (fault && fault->kind == Fault::Kind::REFUSED) {
        return {.body = Json::object({{"status", fault->text}, {"message", "ただいまメンテナンス中です。"}}).write()};
    }
    const PathGroup::Page* const page = findPage(path);
    ServerAnswer answer = path.starts_with(GAME) ? answerGame(gamePath(path), form, now)
                          : page                 ? answerPage(*page, path, visit, now)
                                                 : sendFile(path);
    return fault ? _faults.spoil(std::move(answer), *fault) : answer;
}

Json GameServer::envelopeIn(std::string_view form) const {
    // A missing field name, a failed decryption and broken JSON all give a null value, which
    // `answerGame` turns into a 400.
    const auto text = form.starts_with(FORM_FIELD) ? _crypter.decrypt(form.substr(FORM_FIELD.size())) : std::nullopt;
    return text ? Json::parse(*text).value_or(Json()) : Json();
}

ServerAnswer GameServer::answerGame(std::string_view path, std::string_view form, std::int64_t now) {
    const Json envelope = envelopeIn(form);
    if (!envelope.isObject()) return httpError(400);
    try {
        SqlDatabase::Transaction transaction(*_database);
        // A refusal returns normally, so what the path wrote before refusing is released as well.
        // Only an exception skips that.
        const Answer answer = answerPath(path, envelope, now);
        transaction.release();
        Json body = Json::object({{"status", answer.status}, {"message", ""}});
        // Only the data is encrypted, and only on success; status and errors stay readable.
        if (answer.status == "0") body.set("data", _crypter.encrypt(answer.data.write()));
        if (!answer.errors.isNull()) body.set("error", answer.errors);
        return {.body = body.write()};
    } catch (const std::exception& error) {
        std::fprintf(stderr, "The game server can't answer %.*s: %s\n", static_cast<int>(path.size()), path.data(),
                     error.what());
        return httpError(500);
    }
}

Answer GameServer::answerPath(std::string_view name, const Json& envelope, std::int64_t now) {
    const PathGroup::Path* const path = findPath(name);
    if (!path) return Answer::refusal("errors.none");
    // The player may be empty on a path that needs no session, so such a path can't count on
    // having one.
    const std::string player = sessions::playerOf(*_database, envelope["session"].toText(), now);
    if (path->needsSession && player.empty()) return Answer::refusal("errors.session.expired");
    Request request{_setup, *_database, ServerPlayer(*_database, player), envelope["data"], now};
    // The first path that needs the session clears the mark before it answers, so its own code
    // already sees false.
    if (path->needsSession && request.player.get(sessions::IS_NEW, false).toBool()) {
        request.player.set(sessions::IS_NEW, false);
    }
    return path->answer(request);
}

ServerAnswer GameServer::answerPage(const PathGroup::Page& page, std::string_view path, const PageVisit& visit,
                                    std::int64_t now) {
    try {
        PageRequest request{_setup,
                            *_database,
                            std::string(path),
                            unescapeValue(visit.query),
                            readValues(visit.query),
                            visit.authorization,
                            now};
        SqlDatabase::Transaction transaction(*_database);
        ServerAnswer answer = page.answer(request);
        transaction.release();
        return answer;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "The game server can't show %.*s: %s\n", static_cast<int>(path.size()), path.data(),
                     error.what());
        return httpError(500);
    }
}

ServerAnswer GameServer::sendFile(std::string_view path) const {
    // Drops the leading slash; the minimum keeps `substr` from throwing on an empty path.
    const std::string_view name = path.substr(std::min<std::size_t>(path.size(), 1));
    auto content = Files(_setup.served).read(name);
    if (!content) return httpError(404);
    if (name.ends_with(".html")) content = servedPage::fill(std::move(*content), _setup);
    // The ending decides the type, and an unknown one is sent as plain bytes.
    const auto type = std::ranges::find_if(FILE_TYPES, [&](const auto& known) { return name.ends_with(known.first); });
    return {.type = std::string(type == FILE_TYPES.end() ? "application/octet-stream" : type->second),
            .body = std::move(*content)};
}

void GameServer::misbehave(Fault fault) {
    const std::lock_guard guard(_lock);
    _faults.add(std::move(fault));
}

void GameServer::behave() {
    // Waits for a running request, which may still hold a pointer into the list.
    const std::lock_guard guard(_lock);
    _faults.clear();
}

int GameServer::asked(std::string_view path) const {
    const std::lock_guard guard(_lock);
    // The name is the one in the path groups, without the game's folder; one never asked gives 0.
    const auto times = _asked.find(path);
    return times == _asked.end() ? 0 : times->second;
}
