#pragma once

#include <string>

// A question to the server whose answer may change what the player has. If the answer is lost, nobody here knows whether
// the server has counted it: its own counts are fetched then, once nothing else is on its way.
class ItemExchange {
public:
    // Before it is sent. What gives a present only once is named, since the server tells of it again when it is asked
    // again: then nobody knows either whether it is counted here.
    explicit ItemExchange(const std::string& present = {});
    ~ItemExchange() { --_open; }
    ItemExchange(const ItemExchange&) = delete;

    // For the transaction that keeps what the answer brings.
    void answered() const;

    static bool areCountsDue();
    static void doubtCounts();
    static void doubtPresents();  // the player came back from the server: he may have had any of them before
    static void countsFetched();

    // Tells whether counts that were asked for are still those of this moment.
    static int moment() { return _moment; }
    static void countsChanged() { ++_moment; }

private:
    static inline int _open = 0, _moment = 0;
    bool _wereCertain;
    int _begin;
};
