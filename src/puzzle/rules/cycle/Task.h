#pragma once

#include <utility>

#include "platform/flow/Command.h"

// A rule of the puzzle that changes the play at once: whoever executes it reads the result on the next line. Motions
// that it starts run on.
class Task : public Command {
public:
    template <class T, class... Arguments>
    static void run(Arguments&&... arguments) {
        std::make_shared<T>(std::forward<Arguments>(arguments)...)->execute();
    }

protected:
    virtual void act() = 0;

    void _implExecute() final {
        act();
        executeComplete();
    }
};
