#pragma once

#include "platform/flow/Command.h"

// Looks for an interrupted play and holds it for resuming.
class SetPuzzleRetryInfoTask : public Command {
public:
    // Versions up to 2.2.0 wrote the file as JSON text.
    explicit SetPuzzleRetryInfoTask(bool isUpdate = false) : _isUpdate(isUpdate) {}

protected:
    void _implExecute() override;

private:
    bool _isUpdate;
};
