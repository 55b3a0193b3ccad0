#pragma once

// The kinds of items.
struct ItemID {
    static constexpr int MONEY_COIN = 10001;          // some coins begin as bills
    static constexpr int GRATE_COIN = 10002;          // one begins as a great person
    static constexpr int SPECIAL_COLOR_COIN = 10003;  // one color less at the start
    static constexpr int FLIP_COIN = 10004;
    static constexpr int LIFE_COIN = 10005;
    static constexpr int MONEY_UP_COIN = 10006;
    static constexpr int MONEY_DROP_COIN = 10007;
    static constexpr int TURN_UP_COIN = 10008;
    static constexpr int LIFE_TIME_CARD = 20001;  // more lives, for ever
    static constexpr int SHUFFLE_CARD = 20002;
    static constexpr int CONTINUE = 30001;
    static constexpr int UNLOCK = 30002;  // opens a checkpoint
    static constexpr int LIFE_FILLUP = 30003;
    static constexpr int LIMITED_BEGINNER_SET = 40001;
};
