#pragma once

#include "puzzle/rules/Task.h"

// Whether the play is won now.
class SetGameResultTask : public Task {
protected:
    void act() override;
};
