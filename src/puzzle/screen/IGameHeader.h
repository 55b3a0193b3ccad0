#pragma once

// The row of controls along the top of a play, as the rules use it. This version is silent.
class IGameHeader {
public:
    virtual ~IGameHeader() = default;

    virtual void readyGame() {}
    virtual void enableUI(unsigned /*index*/) {}  // 0 locks the controls, 1 unlocks them
    virtual void updateItemNumAtReplay() {}
};
