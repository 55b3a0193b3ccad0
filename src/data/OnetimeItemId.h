#pragma once

// Items that are won on the scratch card and help in the next play.
struct OnetimeItemId {
    static constexpr int NONE = 0;
    static constexpr int MONEY_1 = 51001, MONEY_2 = 51002, MONEY_3 = 51003;  // the money counts 1.2, 1.5 or 2 times
    static constexpr int DROP_1 = 52001;                                     // double bills may fall
    static constexpr int DROP_2 = 52002;                                     // and great persons
    static constexpr int TURN_1 = 53001, TURN_2 = 53002, TURN_3 = 53003, TURN_4 = 53004, TURN_5 = 53005;
    static constexpr int TURN_0 = 30001;  // the turn coin is shown under this id

    static constexpr bool isKnown(int id) {
        return id == NONE || (id >= MONEY_1 && id <= MONEY_3) || (id >= DROP_1 && id <= DROP_2) ||
               (id >= TURN_1 && id <= TURN_5);
    }
};
