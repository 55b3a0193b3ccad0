/*
 * Surrounds each answer of ServerHttp with chance faults, which are set up before it and, for a
 * failing insert, taken back after it.
 */
#include "BadConnection.h"

#include <unistd.h>

#include "Deed.h"
#include "long/Chance.h"

void BadConnection::start(int number, Owner& owner, HttpRequest request, Answered answered, Progress progress) {
    // Compares before it counts down, so 3 questions pass and the fourth is the last. The game
    // then ends either before the answer or after it.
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

void BadConnection::fillDisk() {
    // A full disk gets its room back at one question in five, and fills at one in a hundred.
    if (_disk && below(5) == 0) return _disk.reset();
    if (_disk || below(100) > 0) return;
    const bool hasSomeRoom = below(2) == 0;  // for changes, but not for more rows
    _disk.emplace(hasSomeRoom ? std::filesystem::file_size(databaseOf(MAIN)) : 1);
}

// At the first change of one of the tables.
void BadConnection::failWithin() {
    const Json::Array tables =
        _server.database().rows("SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT LIKE 'sqlite%'");
    // A temporary trigger belongs to the connection and is not stored in the file, so a game that
    // ends here leaves none behind.
    _server.database().execute("CREATE TEMP TRIGGER failure BEFORE INSERT ON " +
                               tables[below(tables.size())]["name"].toText() +
                               " BEGIN SELECT RAISE(ABORT, 'made to fail'); END");
}
