/*
 * Runs steps one after another, beside each other, repeatedly or by a test, and offers the
 * functions that build such groups. A group starts a step, runs it with the frame's time and gets
 * back what the step left over, or a negative number while it still runs. In a series the rest
 * goes to the next step within the same frame, so no time is lost at the joints. A callback may
 * halt or replay a group in the middle of a pass, which shows in a changed _turn.
 */
#include <algorithm>

#include "platform/motion/TweenGroup.h"

namespace {

class Series : public TweenGroup {
public:
    using TweenGroup::TweenGroup;

protected:
    void begin() override {
        _current = 0;
        if (!_steps.empty()) start(*_steps[0]);
    }
    double advance(double time, int frames) override {
        while (_current < _steps.size()) {
            // A step with half a frame to go takes 0.5 of a time of 1, and the next one starts
            // with the other 0.5.
            time = run(*_steps[_current], time, frames);
            if (time < 0) return RUNNING;
            // The frame itself is used up by the step that has ended, so a wait for frames behind
            // it counts from the next one.
            frames = 0;
            next();
        }
        return time;
    }
    void finish() override {
        const unsigned turn = _turn;
        while (_current < _steps.size()) {
            runToEnd(*_steps[_current]);
            // The series was halted or replayed from within the step; _current then belongs to
            // another run and must not be moved.
            if (turn != _turn) return;
            next();
        }
    }
    bool moves(const Owner& object) const override { return anyMoves(object, _current); }
    void stopTarget(const Owner& object) override { stopSeries(object, _current); }

private:
    void next() {
        if (++_current < _steps.size()) start(*_steps[_current]);
    }

    std::size_t _current = 0;
};

class Parallel : public TweenGroup {
public:
    using TweenGroup::TweenGroup;

protected:
    void begin() override {
        for (const TweenPtr& step : _steps) start(*step);
    }
    double advance(double time, int frames) override {
        const unsigned turn = _turn;
        double left = time;
        for (const TweenPtr& step : _steps) {
            if (isOver(*step)) continue;
            // RUNNING is -1, so one running member makes the minimum negative. When the last ones
            // end together, the longest leaves the least: 0.7 and 0.2 give 0.2.
            left = std::min(left, run(*step, time, frames));
            if (turn != _turn) return RUNNING;
        }
        return left;
    }
    void finish() override {
        const unsigned turn = _turn;
        for (const TweenPtr& step : _steps) {
            runToEnd(*step);
            if (turn != _turn) return;
        }
    }
    // moves keeps its default here, false, so a series around this group isn't cut on its account
    // but hands the stop down to the branches.
    void stopTarget(const Owner& object) override { stopBranches(object); }
};

class Repeat : public TweenGroup {
public:
    Repeat(int times, TweenPtr step) : TweenGroup({std::move(step)}), _times(times) {}

protected:
    void begin() override {
        _done = 0;
        if (!_steps.empty()) start(*_steps[0]);
    }
    double advance(double time, int frames) override {
        while (!_steps.empty() && !isCut(*_steps[0])) {
            const double left = run(*_steps[0], time, frames);
            if (left < 0 || _isOver) return RUNNING;
            if (++_done == _times) return left;
            start(*_steps[0]);
            // Passes that take no time would go on for ever within this frame.
            if (_times == 0 && left >= time) return RUNNING;
            time = left;
            frames = 0;
        }
        return time;
    }
    void finish() override {
        // Three times with one done leaves two: the pass under way and a new one. An endless
        // repetition only finishes its present pass.
        const int passes = _times == 0 ? 1 : _times - _done;
        const unsigned turn = _turn;
        for (int pass = 0; pass < passes && !_steps.empty() && turn == _turn; ++pass) {
            if (pass > 0) start(*_steps[0]);
            runToEnd(*_steps[0]);
        }
    }
    bool moves(const Owner& object) const override { return anyMoves(object, 0); }
    void stopTarget(const Owner& object) override { stopSeries(object, 0); }

private:
    int _times;  // 0 is without end
    int _done = 0;
};

class Choice : public TweenGroup {
public:
    Choice(Owner& owner, std::function<bool()> test, TweenPtr step, TweenPtr otherwise)
        : TweenGroup({step, otherwise}), _owner(owner), _test(std::move(test)), _step(step), _otherwise(otherwise) {}

protected:
    void begin() override {
        // A released owner counts as a false test, and the test isn't called. Without a step for
        // the result _chosen is null, and advance hands the time on whole.
        _chosen = _owner && _test() ? _step : _otherwise;
        if (_chosen) start(*_chosen);
    }
    double advance(double time, int frames) override { return _chosen ? run(*_chosen, time, frames) : time; }
    void finish() override {
        if (_chosen) runToEnd(*_chosen);
    }
    // Both steps count, whichever is chosen, since the test may not have been made yet.
    bool moves(const Owner& object) const override { return anyMoves(object, 0); }
    void stopTarget(const Owner& object) override { stopSeries(object, 0); }

private:
    Ref<Owner> _owner;
    std::function<bool()> _test;
    TweenPtr _step, _otherwise, _chosen;
};

}  // namespace

TweenPtr tween::serial(std::vector<TweenPtr> steps) {
    return std::make_shared<Series>(std::move(steps));
}

TweenPtr tween::parallel(std::vector<TweenPtr> steps) {
    return std::make_shared<Parallel>(std::move(steps));
}

TweenPtr tween::delay(double seconds, TweenPtr step) {
    return serial({wait(seconds), std::move(step)});
}

TweenPtr tween::repeat(int times, TweenPtr step) {
    return std::make_shared<Repeat>(times, std::move(step));
}

TweenPtr tween::when(Owner& owner, std::function<bool()> test, TweenPtr step, TweenPtr otherwise) {
    return std::make_shared<Choice>(owner, std::move(test), std::move(step), std::move(otherwise));
}
