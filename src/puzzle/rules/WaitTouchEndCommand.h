#pragma once

#include "platform/Command.h"
#include "platform/TouchEvent.h"

// Completes when the next finger is lifted, wherever that is.
class WaitTouchEndCommand : public Command {
protected:
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

private:
    void onTouch(const TouchEvent& event);
};
