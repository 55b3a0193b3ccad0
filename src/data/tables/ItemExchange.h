#pragma once

// A question to the server whose answer may change what the player has. If the answer is lost, nobody here knows whether
// the server has counted it: its own counts are fetched then, once nothing else is on its way.
class ItemExchange {
public:
    ItemExchange();  // before it is sent
    ~ItemExchange() { --_open; }
    ItemExchange(const ItemExchange&) = delete;

    // For the transaction that keeps what the answer brings.
    void answered() const;

    static bool areCountsDue();
    static void doubtCounts();
    static void countsFetched();  // a lost answer may still be given again, so each later one makes them due

    // Tells whether counts that were asked for are still those of this moment.
    static int moment() { return _moment; }
    static void countsChanged() { ++_moment; }

private:
    static inline int _open = 0, _moment = 0;
    bool _wereCertain;
    int _begin;
};
