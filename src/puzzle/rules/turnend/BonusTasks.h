#pragma once

#include "puzzle/rules/cycle/PausableTask.h"

// One step of bonus time: what is left of a won play turns into money.
class BonusMoneyTask : public PausableTask {
protected:
    void _implExecute() override;

private:
    void fire();
};

// A fifth more, for a move that has left nothing on the field.
class AllEraseBonusTask : public PausableTask {
protected:
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

private:
    TweenPtr _cutin;
};
