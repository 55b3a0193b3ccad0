#pragma once

#include <string>

#include "platform/flow/Command.h"

class SpecialStageAPI;

// Asks how the player stands in an event, and fetches its levels when they are not the ones that are held. Its caller
// looks afterwards whether both came.
class UpdateSpecialStageCommand : public Command {
public:
    explicit UpdateSpecialStageCommand(std::string eventID) : _eventID(std::move(eventID)) {}

    bool isReady() const { return _errorCode.empty(); }
    const std::string& errorCode() const { return _errorCode; }

protected:
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

private:
    void ask(std::function<void(SpecialStageAPI&)> method, std::function<void()> then);

    std::string _eventID, _errorCode;
    CommandPtr _step;
};
