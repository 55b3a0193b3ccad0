#pragma once

// Whether the player has been told of an extra area.
struct AnnounceData {
    static constexpr int NO_ANNOUNCE = 0;
    static constexpr int ANNOUNCE_RESERVATION = 1;
    static constexpr int ANNOUNCE_FINISH = 2;

    static constexpr bool isValidStatus(int status) { return status >= NO_ANNOUNCE && status <= ANNOUNCE_FINISH; }
};
