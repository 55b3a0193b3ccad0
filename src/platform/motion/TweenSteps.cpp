#include <utility>

#include "platform/motion/Tween.h"

namespace {

constexpr double FRAMES_PER_SECOND = 60;

// What a time in seconds loses by rounding: 0.55 of them are 33 frames.
constexpr double NEARLY = 1e-5;

double leftOver(double time) {
    return time > NEARLY ? time : 0;
}

class Motion : public Tween {
public:
    Motion(Owner& target, std::vector<TweenValue> values, double seconds, Easing easing)
        : _target(target), _values(std::move(values)), _starts(_values.size()), _length(seconds * FRAMES_PER_SECOND), _seconds(seconds), _easing(std::move(easing)) {}

protected:
    void begin() override {
        _elapsed = 0;
        if (!_target) return;
        for (std::size_t i = 0; i < _values.size(); ++i) {
            _starts[i] = _values[i].start.value_or(_values[i].get(*_target));
            if (_values[i].start) _values[i].set(*_target, _starts[i]);
        }
    }
    double advance(double time, int) override {
        _elapsed += time;
        if (_elapsed >= _length - NEARLY) {
            finish();
            return leftOver(_elapsed - _length);
        }
        if (time <= 0 || !_target) return RUNNING;
        const double progress = _easing({_elapsed / _length, _seconds});
        for (std::size_t i = 0; i < _values.size(); ++i) {
            _values[i].set(*_target, _starts[i] + (_values[i].end - _starts[i]) * progress);
            if (!_target) break;
        }
        return RUNNING;
    }
    void finish() override {
        for (const TweenValue& value : _values) {
            if (_target) value.set(*_target, value.end);
        }
    }
    bool moves(const Owner& object) const override { return _target.get() == &object; }
    void collectOwners(Owners& owners) const override {
        Tween::collectOwners(owners);
        owners.add(_target);
    }

private:
    Ref<Owner> _target;
    std::vector<TweenValue> _values;
    std::vector<double> _starts;
    double _length;  // frames
    double _seconds;
    double _elapsed = 0;
    Easing _easing;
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

TweenPtr tween::set(Owner& target, std::vector<TweenValue> values) {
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
