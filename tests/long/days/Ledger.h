#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "Deed.h"
#include "platform/flow/Clock.h"

// What the player has of each thing, by its name, and which gifts he had that come only once.
using Belongings = std::map<std::string, std::int64_t>;

// The third count, beside those of the game and the server: all that the player may have by what he was told. What was
// under way when the game ended, or got no answer, has happened or not, so there may be several.
class Ledger {
public:
    void beginDay(std::int64_t hours);    // after the last one
    void read(const std::string& diary);  // of a game that has ended
    void lose(std::string_view keeper);   // what only this one knew is as open as what was under way
    std::string compare();                // empty when all three agree, from which the next day goes on

    // Where a play couldn't be kept here. If the notes to the server were lost as well, neither side would know all.
    bool isServerAhead() const;

    const std::string& story() const { return _story; }  // of the day
    std::int64_t time() const { return _time; }

private:
    struct Entry {
        Json deed;
        bool isCertain;
    };

    void readLine(const Json& line);
    void hearAgain(const Json& use);
    void leaveOpen();
    std::set<Belongings> evening() const;
    Belongings known(Belongings all) const;

    std::string _story;
    std::int64_t _time = Clock::instance().sinceEpoch();
    std::set<Belongings> _morning{{}};
    std::vector<Entry> _today;
    Json _open;                      // what may be happening
    std::optional<Json> _endedPlay;  // the latest
    bool _areLivesKnown = true;
    std::int64_t _serverLostAt = 0;
    std::set<std::int64_t> _heardAgain;  // by a new server: uses of items, by their times
    std::map<std::string, Json> _said;   // all else
};
