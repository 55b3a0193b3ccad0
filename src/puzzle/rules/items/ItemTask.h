#pragma once

#include "puzzle/rules/cycle/PausableTask.h"

// An item acts on the running play: its cut-in, its effect, and then a save, so that a resumed play neither repeats it
// nor loses what it did.
class ItemTask : public PausableTask {
protected:
    void _implExecute() final;

    virtual void prepare() {}
    virtual TweenPtr cutin() = 0;
    virtual double apply() = 0;  // gives the seconds that it takes
    virtual void finish() {}
};
