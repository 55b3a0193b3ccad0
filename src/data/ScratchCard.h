#pragma once

// The daily card: the server says whether it was scratched.
struct ScratchCard {
    static inline bool isPlayedToday = true;
};
