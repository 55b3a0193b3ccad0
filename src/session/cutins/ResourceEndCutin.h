#pragma once

#include "session/cutins/CutinBase.h"

// The play ends without a win: a title, and below it why.
class ResourceEndCutin : public CutinBase {
protected:
    ResourceEndCutin(std::string_view mainId, std::string_view subId);

    TweenPtr showEnd(void (*voice)());

    static constexpr double MAIN_Y = -73;
    FrameClip& _main;
    FrameClip& _sub;  // the target was missed

private:
    FrameClip& _dynamite;
    FrameClip& _notTrail;
};

// The turns are used up.
class TurnEndCutin : public ResourceEndCutin {
public:
    TurnEndCutin() : ResourceEndCutin("turnEnd_main", "turnEnd_sub") {}
    TweenPtr show() override;
};

// The time is up.
class TimeUpCutin : public ResourceEndCutin {
public:
    TimeUpCutin() : ResourceEndCutin("timeUp_main_", "timeUp_sub_") {}
    TweenPtr show() override;
};
