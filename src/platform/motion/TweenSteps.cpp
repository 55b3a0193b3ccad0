/*
 * Implements the single steps: motions of an object's values, jolts, waits and function calls,
 * with the functions that make them. Seconds become frames at construction; each advance adds the
 * given time to what has elapsed, until the length is reached and the surplus is returned for the
 * step behind it. begin puts a step back to its start, so that one object can be run repeatedly,
 * and a motion reads its values afresh there. A motion whose target is released still takes its
 * full length, but sets nothing.
 */
#include <cmath>
#include <utility>

#include "platform/data/Random.h"
#include "platform/motion/Tween.h"

namespace {

constexpr double FRAMES_PER_SECOND = 60;

// What a time in seconds loses by rounding: 0.55 of them are 33 frames.
constexpr double NEARLY = 1e-5;

// Ending within the tolerance can give a slightly negative rest, which the caller would take for
// RUNNING; it becomes 0, as does a rest too small to matter.
double leftOver(double time) {
    return time > NEARLY ? time : 0;
}

double valueAt(double progress, double start, std::optional<double> bend, double end) {
    if (!bend) return start + (end - start) * progress;
    // A quadratic curve: the bend pulls the value but isn't reached. From 0 to 0 with a bend of
    // 10, the middle is 2 * 0.5 * 0.5 * 10 = 5.
    const double rest = 1 - progress;
    return rest * rest * start + 2 * rest * progress * *bend + progress * progress * end;
}

class Motion : public Tween {
public:
    Motion(Owner& target, std::vector<TweenValue> values, double seconds, Easing easing)
        : _values(std::move(values)), _starts(_values.size()), _ends(_values.size()), _target(target),
          _length(seconds * FRAMES_PER_SECOND), _seconds(seconds), _easing(std::move(easing)) {}

protected:
    void begin() override {
        _elapsed = 0;
        if (!_target) return;
        for (std::size_t i = 0; i < _values.size(); ++i) {
            // value_or evaluates the getter even when a start is given. That read must stay: its
            // dynamic_cast throws for an object of another class, while the setter casts
            // unchecked.
            _starts[i] = _values[i].start.value_or(_values[i].get(*_target));
            if (_values[i].start) _values[i].set(*_target, _starts[i]);
            // From 10, a relative end of 5 leads to 15. When the motion is repeated it counts from
            // where the value stands then.
            _ends[i] = _values[i].isRelative ? _starts[i] + _values[i].end : _values[i].end;
        }
    }
    double advance(double time, int) override {
        _elapsed += time;
        if (_elapsed >= _length - NEARLY) {
            // The end values are set as they are, not calculated, so neither rounding nor an
            // easing that misses 1 shows in the result. The call is virtual: a jolt returns to its
            // starts here.
            finish();
            return leftOver(_elapsed - _length);
        }
        if (time <= 0 || !_target) return RUNNING;
        // With 15 of 60 frames elapsed the easing gets 0.25; a linear one then puts a way from 0
        // to 100 at 25.
        const double progress = _easing({_elapsed / _length, _seconds});
        for (std::size_t i = 0; i < _values.size(); ++i) {
            _values[i].set(*_target, valueAt(progress, _starts[i], _values[i].bend, _ends[i]));
            // A setter may release the target, so it is tested again before the next value.
            if (!_target) break;
        }
        return RUNNING;
    }
    void finish() override { setAll(_ends); }
    bool moves(const Owner& object) const override { return _target.get() == &object; }
    void collectOwners(Owners& owners) const override {
        Tween::collectOwners(owners);
        owners.add(_target);
    }

    void setAll(const std::vector<double>& values) {
        for (std::size_t i = 0; i < _values.size(); ++i) {
            if (_target) _values[i].set(*_target, values[i]);
        }
    }

    std::vector<TweenValue> _values;
    std::vector<double> _starts, _ends;

private:
    Ref<Owner> _target;
    double _length;  // frames
    double _seconds;
    double _elapsed = 0;
    Easing _easing;
};

// Out and back, each time to another place.
class Jolt : public Motion {
public:
    Jolt(Owner& target, std::vector<TweenValue> distances, double secondsEachWay)
        : Motion(target, std::move(distances), 2 * secondsEachWay,
                 [](EasingTime time) { return 1 - std::abs(1 - 2 * time.u); }) {}

protected:
    void begin() override {
        Motion::begin();
        for (std::size_t i = 0; i < _values.size(); ++i) {
            // Needs the starts that Motion::begin has just read, and replaces its ends. With a
            // start of 100, a distance of 8 and a draw of -0.5 the far place is 96.
            _ends[i] = _starts[i] + _values[i].end * Random::instance().between(-1, 1);
        }
    }
    void finish() override { setAll(_starts); }
};

class Wait : public Tween {
public:
    explicit Wait(double seconds) : _length(seconds * FRAMES_PER_SECOND) {}

protected:
    void begin() override { _elapsed = 0; }
    double advance(double time, int) override {
        _elapsed += time;
        return _elapsed >= _length - NEARLY ? leftOver(_elapsed - _length) : RUNNING;
    }
    void finish() override {}

private:
    double _length;
    double _elapsed = 0;
};

class FrameWait : public Tween {
public:
    explicit FrameWait(int frames) : _frames(frames) {}

protected:
    void begin() override { _left = _frames; }
    double advance(double time, int frames) override {
        if (_frames <= 0) return time;
        // Counts whole frames and ignores their time. Reached in the middle of a frame it gets 0
        // frames, so that one isn't counted, and it leaves no time over at its end.
        _left -= frames;
        return _left <= 0 ? 0 : RUNNING;
    }
    void finish() override {}

private:
    int _frames;
    int _left = 0;
};

class FunctionCall : public Tween {
public:
    FunctionCall(Owner& owner, std::function<void()> function) : _owner(owner), _function(std::move(function)) {}

protected:
    void begin() override {}
    double advance(double time, int) override {
        call(_owner, _function, time);
        return time;
    }
    void finish() override {
        // The function itself may ask to skip to the end; without this test it would be called
        // again from inside its own call.
        if (!isCalling()) call(_owner, _function);
    }
    void collectOwners(Owners& owners) const override {
        Tween::collectOwners(owners);
        owners.add(_owner);
    }

private:
    Ref<Owner> _owner;
    std::function<void()> _function;
};

}  // namespace

TweenPtr tween::to(Owner& target, std::vector<TweenValue> values, double seconds, Easing easing) {
    return std::make_shared<Motion>(target, std::move(values), seconds, std::move(easing));
}

TweenPtr tween::by(Owner& target, std::vector<TweenValue> ways, double seconds, Easing easing) {
    for (TweenValue& way : ways) way.isRelative = true;
    return to(target, std::move(ways), seconds, std::move(easing));
}

TweenPtr tween::jolt(Owner& target, std::vector<TweenValue> distances, double secondsEachWay) {
    return std::make_shared<Jolt>(target, std::move(distances), secondsEachWay);
}

TweenPtr tween::set(Owner& target, std::vector<TweenValue> values) {
    // A length of 0 is reached in the first advance, which sets the ends and hands all the time
    // on.
    return to(target, std::move(values), 0);
}

TweenPtr tween::wait(double seconds) {
    return std::make_shared<Wait>(seconds);
}

TweenPtr tween::waitFrames(int frames) {
    return std::make_shared<FrameWait>(frames);
}

TweenPtr tween::call(Owner& owner, std::function<void()> function) {
    return std::make_shared<FunctionCall>(owner, std::move(function));
}
