#pragma once

#include "puzzle/rules/cycle/PausableTask.h"
#include "puzzle/rules/cycle/Task.h"

// Bonus time spends up to three turns or seconds, a double bill for each.
class EvolveByResourceTask : public Task {
protected:
    void act() override;
};

// Bonus time fires what the field holds: bills first, then double bills, then persons.
class EnforceFirePieceTask : public Task {
protected:
    void act() override;
};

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
