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
    std::size_t playing() const;

private:
    friend class Tween;

    void add(std::shared_ptr<Tween> tween);
    void remove(const Tween& tween);

    std::vector<std::shared_ptr<Tween>> _tweens;
};
