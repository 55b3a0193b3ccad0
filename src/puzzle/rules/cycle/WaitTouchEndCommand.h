#pragma once

#include "platform/flow/Command.h"
#include "platform/window/TouchEvent.h"

// Completes when the next finger is lifted, wherever that is.
class WaitTouchEndCommand : public Command {
protected:
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

private:
    void onTouch(const TouchEvent& event);
};
