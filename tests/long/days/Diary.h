#pragma once

#include "Deed.h"
#include "platform/flow/Clock.h"
#include "player/ChildProcess.h"

// What a game tells the ledger, each thing when it happens, since the game may end at any moment.
class Diary {
public:
    static constexpr const char *MAY = "may", *DID = "did";
    static constexpr const char* UNKNOWN = "unknown";        // whether the last thing that may happen has happened
    static constexpr const char* TAKEN_BACK = "taken back";  // perhaps with the last thing that has happened
    static constexpr const char* NOT_KEPT = "not kept";      // a result, which the server may have all the same
    static constexpr const char* ASKED = "asked";            // the server
    static constexpr const char* BROKEN = "broken";          // what must never be
    static constexpr const char *COUNTS_HERE = "game", *COUNTS_THERE = "server";

    explicit Diary(int out) : _out(out) {}

    void may(const Deed& deed) const { say(MAY, deed.toJson()); }
    void did(const Deed& deed) const { say(DID, deed.toJson()); }
    void say(const char* what, Json value = true) const {
        const Json line = Json::object({{what, std::move(value)}, {"time", Clock::instance().sinceEpoch()}});
        ChildProcess::say(_out, line.write());
    }

private:
    int _out;
};
