#pragma once

#include "net/APIConnecter.h"

// Fetches how many items the player has, as the server counts them, after an answer that may have changed it was lost.
class ItemCounts : public EventDispatcher {
public:
    static ItemCounts& instance();
    static inline const EventType FETCHED{"itemCountsFetched"};  // who shows them may have to show others now

    // For who has just heard from the server. What waits in the queue has to be told first; `isQueueTried` says that this
    // was tried.
    static void fetchIfDue(bool isQueueTried = false);
    static void fetchSoon();  // for whose answer was lost: perhaps it was only that one

private:
    static constexpr int MILLISECONDS_AFTER_A_LOSS = 1000;

    ItemCounts();
    void fetch();
    void answered();
    void over() { _isAsking = false; }

    APIConnecter _connecter;
    bool _isAsking = false;
    int _moment = 0;
};
