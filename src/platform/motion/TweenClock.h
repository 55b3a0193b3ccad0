#pragma once

#include <memory>
#include <vector>

class Tween;
class Owner;

// What moves tweens on. There are two: one moves in every frame, the other only when the turn cycle moves it.
class TweenClock {
public:
    static TweenClock& realTime();
    static TweenClock& gameFrames();

    void update();  // by exactly one frame, 1/60 s
    void stopAll();
    void stopTarget(const Owner& object);  // every motion of this object
    std::size_t playing() const;

private:
    friend class Tween;

    struct Playing {
        std::shared_ptr<Tween> tween;
        unsigned turn;
        bool isCurrent() const;
    };

    static constexpr unsigned UPDATES_BETWEEN_SWEEPS = 64;
    void stopDeserted();  // motions whose objects are all gone

    unsigned _updates = 0;
    std::vector<Playing>
        _tweens;  // in the order in which they were started; what has ended is dropped in the next update
};
