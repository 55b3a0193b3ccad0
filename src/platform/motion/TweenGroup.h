#pragma once

#include "platform/motion/Tween.h"

// A motion made of others.
class TweenGroup : public Tween {
public:
    explicit TweenGroup(std::vector<TweenPtr> steps);

protected:
    void reset() override;
    void halt() override;
    bool isCalling() const override;
    void collectOwners(Owners& owners) const override;

    void start(Tween& step) { step.start(); }
    double run(Tween& step, double time, int frames) { return step.run(time, frames); }
    void runToEnd(Tween& step) { step.runToEnd(); }
    static bool isCut(const Tween& step) { return step._isCut; }
    static bool isOver(const Tween& step) { return step._isOver; }

    // A series, whose steps from the given one on are still to come.
    bool anyMoves(const Owner& object, std::size_t from) const;
    void stopSeries(const Owner& object, std::size_t from);
    void stopBranches(const Owner& object);

    std::vector<TweenPtr> _steps;
};
