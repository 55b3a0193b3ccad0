#pragma once

#include "net/APIConnecter.h"

// Fetches how many items the player has, as the server counts them, after an answer that may have changed it was lost.
class ItemCounts : public Owner {
public:
    // For who has just heard from the server. What waits in the queue has to be told first; `isQueueTried` says that this
    // was tried.
    static void fetchIfDue(bool isQueueTried = false);

private:
    ItemCounts();
    void fetch();
    void answered();
    void over() { _isAsking = false; }

    APIConnecter _connecter;
    bool _isAsking = false;
    int _moment = 0;
};
