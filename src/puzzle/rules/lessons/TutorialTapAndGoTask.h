#pragma once

#include "platform/flow/CommandList.h"

// Shows a message until the player taps.
class TutorialTapAndGoTask : public SerialList {
public:
    TutorialTapAndGoTask(Owner& owner, int level, int messageIndex, bool isShow, bool isHide);
};
