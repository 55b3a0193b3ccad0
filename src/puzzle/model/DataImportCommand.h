#pragma once

#include "platform/flow/Command.h"

// Takes the stages from the file that was downloaded last, or else those that the game ships.
class DataImportCommand : public Command {
protected:
    void _implExecute() override;
};
