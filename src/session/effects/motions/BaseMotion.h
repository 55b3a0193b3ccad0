#pragma once

#include "platform/data/Random.h"

class EffectBase;

// How one effect moves. Its effect calls `update` once in each step; all values count by the step, in the coordinates
// of the effect's layer. The effect sets the fields after `init`.
class BaseMotion {
public:
    virtual ~BaseMotion() = default;

    virtual void init(EffectBase& effect);
    void update(EffectBase& effect) {
        if (!_isCompleted) step(effect);
    }
    void completeForce(EffectBase& effect);  // ends the effect now, once

    bool enableBoundary = true;
    double top = 0, bottom = 960, left = 0, right = 640;
    bool fadeOut = false;
    double ix = 0, iy = 0;  // an anchor
    double px = 0, py = 0;  // the place
    double dx = 0, dy = 0;
    double da = -0.01;  // of a counter that falls from 1 and times the end
    double scale = 1, dscale = -0.01;
    double dr = 0;
    int delayCount = 0;
    int type = 0;
    int duration = 0;

protected:
    static double rnd() { return Random::instance().next(); }
    static double rndSign() { return rnd() > 0.5 ? 1 : -1; }

    virtual void step(EffectBase& effect) = 0;

    void moveOn(EffectBase& effect);
    void turn(EffectBase& effect) const;
    bool isBeside(double x) const;
    // Ends the effect beyond the bottom or a side.
    bool endOutside(EffectBase& effect, double x, double y);

    double _counter = 1;

private:
    bool _isCompleted = false;
};
