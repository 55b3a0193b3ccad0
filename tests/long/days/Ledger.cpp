/*
 * Works out what the player may own after a day and holds it against the counts of the game and
 * the server. read() turns a diary into entries that are certain or open, and lose() opens more of
 * them when a database is damaged. compare() replays the entries from each possible morning, where
 * an open one leaves a state with it and a state without it. The states that match the game become
 * the next morning, so beginDay() comes first and compare() last.
 */
#include "Ledger.h"

#include <algorithm>
#include <utility>

#include "Diary.h"
#include "data/CoreConfig.h"
#include "data/ItemID.h"
#include "server/Day.h"

namespace {

constexpr std::string_view GIFT_HAD = "had ";  // in front of the name of one that comes only once

Belongings countsOf(const Json& counts) {
    Belongings all;
    for (const auto& [name, count] : counts.members()) all[name] = count.toInt64();
    return all;
}

Belongings after(Belongings all, const Json& deed) {
    // Without its marks a gift that comes once can be added again by a later deed.
    if (deed["forgets"].toBool()) std::erase_if(all, [](const auto& one) { return one.first.starts_with(GIFT_HAD); });
    const std::string once = deed["once"].toText();
    // The mark is set in any case, and its old value decides: the first time the adds below count,
    // the second time the state is returned as it was.
    if (!once.empty() && std::exchange(all[std::string(GIFT_HAD) + once], 1) > 0) return all;
    for (const auto& [name, count] : deed["adds"].members()) all[name] += count.toInt64();
    // A best never lowers what is there: 300 after 500 leaves 500. A name not seen before starts
    // from 0.
    for (const auto& [name, best] : deed["bests"].members()) all[name] = std::max(all[name], best.toInt64());
    return all;
}

// A new server hears again of a play that the lost one may have counted: then its items are taken twice.
Json usesIn(const Json& endedPlay) {
    Json uses = Json::object();
    for (const auto& [name, count] : endedPlay["adds"].members()) {
        if (name.starts_with(ITEM)) uses.set(name, count);
    }
    return Json::object({{"adds", uses}});
}

std::string describeDifference(Belongings here, Belongings other, std::string_view whose) {
    std::int64_t stars = 0;
    for (const auto& [name, count] : other) stars += name.starts_with("stars ") ? count : 0;
    // Stars 3 and 2 of two levels give a total of 5. A total that is already among the counts is
    // kept.
    other.try_emplace("total stars", stars);
    // Gives both sides the same names, so that a thing missing on one side equals a count of 0 on
    // the other.
    for (const auto& [name, count] : other) here.try_emplace(name, 0);
    std::string text;
    for (const auto& [name, count] : here) {
        if (name.starts_with(GIFT_HAD) || other[name] == count) continue;
        text += name + ": the game counts " + std::to_string(count) + ", " + std::string(whose) + " " +
                std::to_string(other[name]) + "\n";
    }
    return text;
}

}  // namespace

void Ledger::beginDay(std::int64_t hours) {
    _time += hours * HOUR;
    _today.clear();
    _endedPlay.reset();
    _story.clear();
    _said.clear();
    _areLivesKnown = true;
    _serverLostAt = 0;
    _heardAgain.clear();
}

void Ledger::read(const std::string& diary) {
    _story += diary + "The game has ended.\n";
    // Text behind the last newline is left out, as a line may be cut off when the game ends. A
    // line that can't be parsed is read as an empty value.
    for (std::size_t begin = 0, end; (end = diary.find('\n', begin)) != diary.npos; begin = end + 1) {
        readLine(Json::parse(diary.substr(begin, end - begin)).value_or(Json()));
    }
    leaveOpen();
}

void Ledger::readLine(const Json& line) {
    // The time never runs backwards, whatever a line says; the next day is counted from the latest
    // one.
    _time = std::max(_time, line["time"].toInt64());
    if (line.contains(Diary::MAY)) {
        // There is room for one open deed: a second one takes the place of the first, which then
        // leaves no entry.
        _open = line[Diary::MAY];
    } else if (line.contains(Diary::TAKEN_BACK)) {
        if (!_today.empty()) _today.back().isCertain = false;
    } else if (line.contains(Diary::UNKNOWN)) {
        leaveOpen();
    } else if (const Json& deed = line[Diary::DID]; !deed.isNull()) {
        // The first outcome closes the open deed; further ones, told after a single announcement,
        // are just added.
        _open = nullptr;
        _today.push_back({deed, true});
        if (deed["keeper"] == Json(MAIN)) _endedPlay = usesIn(deed);
    } else {
        for (const auto& [what, value] : line.members()) _said[what] = value;
        // Who fetches all that the server knows gets his lives back, too.
        const Json& asked = line[Diary::ASKED];
        // Lives that came back in this way can't be worked out from the entries, so compare()
        // leaves them out for this day.
        if (asked[0] == Json("/api/map/eachstage")) _areLivesKnown = false;
        if (asked[0] == Json("/api/item/useitem")) hearAgain(asked[1]);
    }
}

// The lost server may have counted the use and told the game so, while its answer to the use itself was lost. Then the new
// one takes the item once more.
void Ledger::hearAgain(const Json& use) {
    const std::int64_t time = use["use_time"].toInt64();
    // With the server lost at 1000, a use of 900 is noted once, however often it is asked, and one
    // of 1100 is not. Before a loss the limit is 0, which keeps ordinary uses out.
    if (time > _serverLostAt || !_heardAgain.insert(time).second) return;
    const Json taken = Json::object({{nameOf(use["item_id"].toInt()), -use["use_count"].toInt()}});
    _today.push_back({Json::object({{"adds", taken}}), false});
}

void Ledger::leaveOpen() {
    if (!_open.isNull()) _today.push_back({std::exchange(_open, nullptr), false});
}

bool Ledger::isServerAhead() const {
    return _said.contains(Diary::NOT_KEPT);
}

void Ledger::lose(std::string_view keeper) {
    _story += std::string(keeper) + ".db is damaged.\n";
    // Only entries made so far are touched, and one that is open already stays so. What comes
    // after the damage is certain again.
    for (Entry& entry : _today) entry.isCertain &= entry.deed["keeper"] != Json(keeper);
    if (keeper == SERVER) _today.push_back({Json::object({{"forgets", true}}), false});  // unless much came back
    if (keeper == SERVER && _endedPlay) _today.push_back({*_endedPlay, false});
    if (keeper == SERVER) _serverLostAt = _time;
    if (keeper != SERVER) _areLivesKnown = false;
}

std::string Ledger::compare() {
    if (_said.contains(Diary::BROKEN)) return _said[Diary::BROKEN].toText();
    if (!_said.contains(Diary::COUNTS_THERE)) return "the game has ended by itself";
    Belongings here = countsOf(_said[Diary::COUNTS_HERE]), there = countsOf(_said[Diary::COUNTS_THERE]);
    if (!_areLivesKnown) here.erase("lives");
    // The lives are not compared with the server's, only with the ledger's. If they were erased
    // above, both sides get 0 here, which equals the missing ones from evening().
    there["lives"] = here["lives"];
    const std::string fromServer = describeDifference(here, there, "the server");
    if (!fromServer.empty()) return fromServer;
    std::string nearest;
    const std::set<Belongings> possible = evening();
    _morning.clear();
    for (const Belongings& one : possible) {
        const std::string difference = describeDifference(here, one, "he");
        if (difference.empty()) _morning.insert(one);
        // The shortest text stands for the state that is closest to the game's counts, and is
        // reported if none matches.
        if (nearest.empty() || difference.size() < nearest.size()) nearest = difference;
    }
    return _morning.empty() ? nearest : "";
}

// All that he may have after this day.
std::set<Belongings> Ledger::evening() const {
    std::set<Belongings> possible;
    for (Belongings one : _morning) {
        // Each day begins with full lives, whatever was left the evening before; a card in hand
        // raises the limit.
        one["lives"] = one[nameOf(ItemID::LIFE_TIME_CARD)] > 0 ? CoreConfig::INTERNAL_MAX_LIFE : CoreConfig::MAX_LIFE;
        possible.insert(std::move(one));
    }
    for (const Entry& entry : _today) {
        std::set<Belongings> next;
        // From 5 coins, an open use of 1 leaves 4 and 5, and a certain gift of 2 then makes 6 and
        // 7. Equal states fall together in the set.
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
Belongings Ledger::known(Belongings all) const {
    if (!isServerAhead()) return all;
    for (auto& [name, count] : all) {
        // Taken after each deed: an item at 0 that is used stays at 0, and a later gift of 1 makes
        // it 1, not 0.
        if (name.starts_with(ITEM)) count = std::max<std::int64_t>(count, 0);
    }
    return all;
}
