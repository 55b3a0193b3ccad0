#pragma once

#include "puzzle/rules/cycle/Task.h"

// Opens all shutters, once the score has been reached.
class UnlockShutterTask : public Task {
protected:
    void act() override;
};

// Every golden shutter of the field counts the diamonds that were erased, wherever they were.
class UpdateGoldenShutterTask : public Task {
public:
    explicit UpdateGoldenShutterTask(int eraseDiamondNum) : _eraseDiamondNum(eraseDiamondNum) {}

protected:
    void act() override;

private:
    int _eraseDiamondNum;
};
