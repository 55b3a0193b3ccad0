#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <vector>

#include "platform/flow/Owner.h"
#include "platform/motion/Easing.h"
#include "platform/motion/TweenClock.h"

class Tween;
using TweenPtr = std::shared_ptr<Tween>;

// One number of an object on its way to a value. Any getter and setter pair serves:
// `toValue<&TimeText::time, &TimeText::setTime>(0)`. Common ones stand below in `tween`.
struct TweenValue {
    double (*get)(const Owner&);
    void (*set)(Owner&, double);
    double end;
    std::optional<double> start = {};  // read when the step starts, unless given
    bool isRelative = false;           // the end counts from the start
    std::optional<double> bend = {};   // the way there is drawn toward it, into a curve
};

namespace detail {
template <class>
struct SetterOf;
template <class C, class R, class N>
struct SetterOf<R (C::*)(N)> {
    using Class = C;
    using Number = std::remove_cvref_t<N>;
};

// A whole-number field takes the value cut toward zero.
template <class Number>
Number valueFor(double value) {
    if constexpr (std::is_integral_v<Number>) {
        return static_cast<Number>(static_cast<std::int64_t>(value));
    } else {
        return static_cast<Number>(value);
    }
}
}  // namespace detail

template <auto Getter, auto Setter>
TweenValue toValue(double end, std::optional<double> start = {}) {
    using Class = typename detail::SetterOf<decltype(Setter)>::Class;
    using Number = typename detail::SetterOf<decltype(Setter)>::Number;
    // Each step reads the value first, which finds out whether the object is of that class.
    return {[](const Owner& object) { return static_cast<double>((dynamic_cast<const Class&>(object).*Getter)()); },
            [](Owner& object, double value) { (static_cast<Class&>(object).*Setter)(detail::valueFor<Number>(value)); },
            end, start};
}

// A motion: a step, or a group of steps. Build it with the functions in `tween`, then play it. While it plays, its clock
// keeps it alive. What belongs to a released object is passed over, and the rest of the group goes on.
class Tween : public Owner, public std::enable_shared_from_this<Tween> {
public:
    // Whatever lies at time 0 runs inside the call; a tween without length also completes inside it.
    void play(TweenClock& clock = TweenClock::realTime());
    void stop();  // leaves all values where they are and reports nothing
    void pause();
    void resume();
    void skipToEnd();  // runs all that is left, in order, then the completion, inside the call
    bool isPlaying() const;
    bool isPaused() const;

    // Both belong to the owner given with them.
    TweenPtr onComplete(Owner& owner, std::function<void()> function);
    TweenPtr onUpdate(Owner& owner, std::function<void()> function);  // once in every frame in which it runs

protected:
    friend class TweenClock;
    friend class TweenGroup;

    static constexpr double RUNNING = -1;

    virtual void begin() = 0;  // anew, from its start; called through `start`
    // Moves on and returns the time that is left over once it has ended, or RUNNING. Time counts in frames and parts of
    // them, so that any number of frames adds up exactly.
    virtual double advance(double time, int frames) = 0;
    virtual void finish() = 0;  // runs all that is left
    virtual void reset();       // before it is played again
    virtual void halt();        // perhaps in the middle of one of its own steps

    // A series ends when a motion of the object is still before it; a group only loses that branch.
    virtual bool moves(const Owner& /*object*/) const { return false; }
    virtual void stopTarget(const Owner& object) { _isCut |= moves(object); }
    virtual bool isCalling() const { return _calling > 0; }

    // Whom its steps and callbacks belong to. Once all of them are gone, an endless motion has no sense either.
    struct Owners {
        bool anyAlive = false;
        bool anyReleased = false;
        void add(const Ref<Owner>& owner) { (owner ? anyAlive : anyReleased) = true; }
    };
    virtual void collectOwners(Owners& owners) const;

    void start();
    double run(double time, int frames);  // advances and calls back
    void runToEnd();                      // finishes and calls back
    void call(const Ref<Owner>& owner, const std::function<void()>& function, double surplus = 0);

    unsigned _turn = 0;    // grows when it is halted or played again, so that a running pass notices
    bool _isOver = false;  // since its start
    bool _isCut = false;   // by stopTarget, until it is played again

private:
    struct Callback {
        Ref<Owner> owner;
        std::shared_ptr<const std::function<void()>> function;  // shared with its own call, in which it may be replaced
    };
    void callBack(const Callback& callback, double surplus);
    void end(double surplus);

    TweenClock* _clock = nullptr;  // set while it plays
    int _calling = 0;
    bool _isPaused = false;
    Callback _onComplete;
    Callback _onUpdate;
};

namespace tween {

TweenPtr to(Owner& target, std::vector<TweenValue> values, double seconds, Easing easing = easing::linear);
TweenPtr by(Owner& target, std::vector<TweenValue> ways, double seconds,
            Easing easing = easing::linear);  // from its place on
// All of them alike: `toAll(coins, {alpha(0)}, 0.3)` for a list of references, pointers or owners.
template <class Objects>
TweenPtr toAll(const Objects& objects, const std::vector<TweenValue>& values, double seconds,
               const Easing& easing = easing::linear);
// To another place up to so far away on each of the values, and back.
TweenPtr jolt(Owner& target, std::vector<TweenValue> distances, double secondsEachWay);
TweenPtr set(Owner& target, std::vector<TweenValue> values);
TweenPtr wait(double seconds);
TweenPtr waitFrames(int frames);
TweenPtr call(Owner& owner, std::function<void()> function);
TweenPtr serial(std::vector<TweenPtr> steps);    // null steps are skipped
TweenPtr parallel(std::vector<TweenPtr> steps);  // ends with its longest member
TweenPtr delay(double seconds, TweenPtr step);
TweenPtr repeat(int times, TweenPtr step);  // 0 = without end
// The test is made when the step is reached; a false one is skipped, or replaced by the other step.
TweenPtr when(Owner& owner, std::function<bool()> test, TweenPtr step, TweenPtr otherwise = nullptr);

// Stops every motion of this object, on both clocks: each series that moves it now or later ends without end values,
// but not the series whose own step is calling.
void stopAll(const Owner& target);

// Runs in the first frame that lies at least this far ahead, never inside the call. The number cancels it.
int delayedCall(Owner& owner, double seconds, std::function<void()> function);
void cancelDelayedCall(int call);
void updateDelayedCalls();  // by one frame

template <class Objects>
TweenPtr toAll(const Objects& objects, const std::vector<TweenValue>& values, double seconds, const Easing& easing) {
    std::vector<TweenPtr> steps;
    for (const auto& object : objects) {
        if constexpr (requires { *object; }) {
            steps.push_back(to(*object, values, seconds, easing));
        } else {
            steps.push_back(to(object, values, seconds, easing));
        }
    }
    return parallel(std::move(steps));
}

}  // namespace tween
