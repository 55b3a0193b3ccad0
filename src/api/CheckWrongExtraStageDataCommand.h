#pragma once

#include "platform/flow/Command.h"

// Old versions could store results of hard modes that the player had never opened. Clears those of all areas but the
// first, and tells the server.
class CheckWrongExtraStageDataCommand : public Command {
public:
    static constexpr int MIN_WRONG_EXTRA_AREA_ID = 1;

protected:
    void _implExecute() override;

private:
    bool checkWrongData();  // true when there were some
};
