#pragma once

#include "puzzle/rules/cycle/Task.h"

// Every golden shutter of the field counts the diamonds that were erased, wherever they were.
class UpdateGoldenShutterTask : public Task {
public:
    explicit UpdateGoldenShutterTask(int eraseDiamondNum) : _eraseDiamondNum(eraseDiamondNum) {}

protected:
    void act() override;

private:
    int _eraseDiamondNum;
};
