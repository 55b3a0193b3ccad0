#pragma once

#include "puzzle/model/GameStateData.h"
#include "puzzle/rules/cycle/Task.h"

// Brings all records of the play to its beginning, and builds the board.
class GameInitializeTask : public Task {
public:
    explicit GameInitializeTask(const GameStateData& start) : _start(start) {}

protected:
    void act() override;

private:
    void takeOver();  // what is played

    const GameStateData& _start;
};
