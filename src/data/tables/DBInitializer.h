#pragma once

#include <functional>
#include <string>

#include "platform/flow/EventDispatcher.h"

// Makes the player's databases ready at the start. Each operation reports one outcome inside the call, "complete" or
// "connection_failed" with a DBErrorEvent, followed by "executed".
class DBInitializer : public EventDispatcher {
public:
    struct Failure {
        const char* errorCode;  // of GameError
        const char* databaseCode;
        const char* message;
    };

    void createDB(bool force = false);           // opens them; forced, all rows go, since they are another player's
    void checkColumn(const std::string& memid);  // no outcome
    void insertUpdateCheck();                    // levels, map and items, when the game brings others than it did
    void insertInitalMetaData();                 // what a new player begins with

    // All of it at once, for what starts without a title. False when it can't be.
    static bool makeReady();

    static bool isFirstPlay();  // the first level was never played

private:
    void report(const Failure& failure, const std::function<void()>& work);
};
