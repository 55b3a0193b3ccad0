#pragma once

// What the rules do to a board while it is built. This version leaves it as the stage has it.
class IBoardRules {
public:
    virtual ~IBoardRules() = default;

    virtual int tutorialColor(int /*cell*/) const { return 0; }  // of a coin in a tutorial
    virtual void sortDepth() {}
    virtual void shuffle(bool /*useRetry*/) {}  // only when no chain is possible; nothing moves on screen
};
