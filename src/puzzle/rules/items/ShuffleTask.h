#pragma once

#include "puzzle/rules/cycle/PausableTask.h"

class Piece;

// Shuffles the running play: by itself when no chain is possible, or as an item.
class ShuffleTask : public PausableTask {
public:
    // With the sub-message it is the automatic one, which leaves a field with a chain as it is.
    explicit ShuffleTask(bool enableSubMessage) : _enableSubMessage(enableSubMessage) {}

    bool result() const { return _result; }

protected:
    void _implExecute() override;

private:
    void present();
    double moveToCell(Piece& piece);  // gives the seconds until it is there

    bool _enableSubMessage;
    bool _result = false;
};
