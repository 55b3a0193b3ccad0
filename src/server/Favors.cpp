/*
 * Keeps favors and requests for help as rows in the database, always for the player of the
 * request. Favors carry the day, so a new day starts afresh; help with a checkpoint has no day and
 * is looked up by friend and checkpoint.
 */
#include "server/Favors.h"

#include "server/Day.h"

namespace favors {

bool isDone(const Request& request, const std::string& friendId, std::string_view kind) {
    return !request.database
                .value("SELECT 1 FROM favors WHERE player = ? AND friend = ? AND kind = ? AND day = ?",
                       {request.player.id(), friendId, kind, dayOf(request.now)})
                .isNull();
}

// An ignored insert changes no row, which gives false. This way one statement both checks and
// notes.
bool note(Request& request, const std::string& friendId, std::string_view kind) {
    return request.database.run("INSERT OR IGNORE INTO favors (player, friend, kind, day) VALUES (?, ?, ?, ?)",
                                {request.player.id(), friendId, kind, dayOf(request.now)}) > 0;
}

// True as soon as the request is noted, even before the friend answers.
bool isAsked(const Request& request, const std::string& friendId, int checkpoint) {
    return !request.database
                .value("SELECT 1 FROM unlock_helps WHERE player = ? AND friend = ? AND checkpoint = ?",
                       {request.player.id(), friendId, checkpoint})
                .isNull();
}

bool ask(Request& request, const std::string& friendId, int checkpoint, std::int64_t answeredAt) {
    return request.database.run(
               "INSERT OR IGNORE INTO unlock_helps (player, friend, checkpoint, answered) VALUES (?, ?, ?, ?)",
               {request.player.id(), friendId, checkpoint, answeredAt}) > 0;
}

int answers(const Request& request, int checkpoint) {
    // An answer may be stored with a time still to come; it counts once that moment is reached.
    // `NOT_YET` lies far beyond it.
    return request.database
        .value("SELECT count(*) FROM unlock_helps WHERE player = ? AND checkpoint = ? AND answered <= ?",
               {request.player.id(), checkpoint, request.now})
        .toInt();
}

}  // namespace favors
