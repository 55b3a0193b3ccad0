/*
 * Plays tweens on clocks that move each of them by one unit per update. play() puts the tween into
 * its clock's list with its present _turn; a later reset() or halt() raises _turn, which makes the
 * entry stale and tells a run() under way that it was disturbed. Time left over at the end of a
 * step is passed through surplusNow, so a tween played in a callback on the same clock starts that
 * much ahead. Stale entries are swept out only after all have moved.
 */
#include "platform/motion/Tween.h"

#include <algorithm>
#include <utility>

#include "platform/flow/Lasting.h"

namespace {

// The time that a step leaves over while it calls back, for what is played in there.
struct Surplus {
    const TweenClock* clock = nullptr;
    double time = 0;
};
Surplus surplusNow;

// Sets the surplus for one scope and puts the former one back, so that calls may nest.
class WithSurplus {
public:
    explicit WithSurplus(Surplus surplus) : _before(std::exchange(surplusNow, surplus)) {}
    ~WithSurplus() { surplusNow = _before; }
    WithSurplus(const WithSurplus&) = delete;

private:
    Surplus _before;
};

}  // namespace

void Tween::play(TweenClock& clock) {
    // Read before the scope below sets it to 0. If a tween ends with 0.4 of an update left, one
    // that its _onComplete plays on the same clock starts 0.4 ahead.
    const double ahead = surplusNow.clock == &clock ? surplusNow.time : 0;
    const WithSurplus scope({&clock, 0});
    const TweenPtr alive = shared_from_this();
    reset();
    _clock = &clock;
    _isPaused = false;
    // Pushed after reset(), since the entry must carry the new _turn to count as current.
    clock._tweens.push_back({alive, _turn});
    start();
    run(ahead, 0);
}

void Tween::stop() {
    // Without a clock there is nothing to stop. Stopping doesn't go through end(), so _onComplete
    // isn't called here.
    if (!std::exchange(_clock, nullptr)) return;
    _isPaused = false;
    halt();
}

void Tween::pause() {
    _isPaused = _clock != nullptr;
}

void Tween::resume() {
    _isPaused = false;
}

bool Tween::isPlaying() const {
    return _clock && !_isPaused;
}

bool Tween::isPaused() const {
    return _isPaused;
}

void Tween::skipToEnd() {
    if (!_clock) return;
    // A callback may let go of the last other pointer to this tween while it is still running.
    const TweenPtr alive = shared_from_this();
    runToEnd();
}

TweenPtr Tween::onComplete(Owner& owner, std::function<void()> function) {
    _onComplete = {owner, std::make_shared<const std::function<void()>>(std::move(function))};
    return shared_from_this();
}

TweenPtr Tween::onUpdate(Owner& owner, std::function<void()> function) {
    _onUpdate = {owner, std::make_shared<const std::function<void()>>(std::move(function))};
    return shared_from_this();
}

void Tween::reset() {
    ++_turn;
    _isCut = false;
}

void Tween::halt() {
    ++_turn;
}

void Tween::collectOwners(Owners& owners) const {
    for (const Callback* callback : {&_onComplete, &_onUpdate}) {
        if (callback->function) owners.add(callback->owner);
    }
}

void Tween::start() {
    _isOver = false;
    begin();
}

double Tween::run(double time, int frames) {
    if (_isCut) return time;
    // Compared after each call out: a changed number means that the tween was stopped or played
    // again, and the rest of this run no longer applies.
    const unsigned turn = _turn;
    // Its own functions may stop it, skip it to its end or play it again.
    const auto isDisturbed = [&] { return _isOver || turn != _turn; };
    const double left = advance(time, frames);
    if (isDisturbed()) return RUNNING;
    // Starting without a surplus passes neither time nor frames, so it reports no update.
    if (time > 0 || frames > 0) callBack(_onUpdate, 0);
    if (left < 0 || isDisturbed()) return RUNNING;
    end(left);
    return turn == _turn ? left : RUNNING;
}

void Tween::runToEnd() {
    if (_isCut || _isOver) return;
    const unsigned turn = _turn;
    finish();
    if (turn == _turn && !_isOver) end(0);
}

void Tween::end(double surplus) {
    // The state is settled before the callback, so that _onComplete may play this tween again
    // without having its new state overwritten.
    _isOver = true;
    _isPaused = false;
    _clock = nullptr;
    callBack(_onComplete, surplus);
}

void Tween::callBack(const Callback& callback, double surplus) {
    if (!callback.function) return;
    // Holds the function while it runs, even if it sets another callback in its own place.
    const auto function = callback.function;
    call(callback.owner, *function, surplus);
}

void Tween::call(const Ref<Owner>& owner, const std::function<void()>& function, double surplus) {
    if (!owner) return;
    // The clock stays the same and only the time changes, so tweens played on another clock start
    // without a surplus.
    const WithSurplus scope({surplusNow.clock, surplus});
    ++_calling;
    function();
    --_calling;
}

bool TweenClock::Playing::isCurrent() const {
    return tween->_clock && tween->_turn == turn;
}

TweenClock& TweenClock::realTime() {
    static auto& clock = makeLasting<TweenClock>();
    return clock;
}

TweenClock& TweenClock::gameFrames() {
    static auto& clock = makeLasting<TweenClock>();
    return clock;
}

void TweenClock::update() {
    const WithSurplus scope({this, 0});
    // What is started meanwhile moves for the first time in the next update. What has ended stays in the list, and so
    // alive, until all have moved.
    const std::size_t count = _tweens.size();
    for (std::size_t i = 0; i < count; ++i) {
        const Playing& playing = _tweens[i];
        if (playing.isCurrent() && !playing.tween->_isPaused) playing.tween->run(1, 1);
    }
    if (++_updates % UPDATES_BETWEEN_SWEEPS == 0) stopDeserted();
    // Paused tweens keep their clock and so stay in the list; ended and stopped ones go.
    std::erase_if(_tweens, [](const Playing& playing) { return !playing.isCurrent(); });
}

void TweenClock::stopDeserted() {
    for (const Playing& playing : _tweens) {
        Tween::Owners owners;
        playing.tween->collectOwners(owners);
        // A tween that names no owners goes on, and so does one with at least one owner alive.
        if (playing.isCurrent() && owners.anyReleased && !owners.anyAlive) playing.tween->stop();
    }
}

void TweenClock::stopAll() {
    // Goes by index and reads the size anew, so entries added while stopping are reached too.
    for (std::size_t i = 0; i < _tweens.size(); ++i) {
        if (_tweens[i].isCurrent()) _tweens[i].tween->stop();
    }
}

void TweenClock::stopTarget(const Owner& object) {
    for (std::size_t i = 0; i < _tweens.size(); ++i) {
        // A copy, which stays valid and keeps the tween alive even if the list changes between
        // these calls.
        const Playing playing = _tweens[i];
        if (playing.isCurrent()) playing.tween->stopTarget(object);
        // For a cut tween run() returns without ending it, so it would stay current if it weren't
        // stopped here.
        if (playing.isCurrent() && playing.tween->_isCut) playing.tween->stop();
    }
}

std::size_t TweenClock::playing() const {
    return static_cast<std::size_t>(std::ranges::count_if(_tweens, &Playing::isCurrent));
}

void tween::stopAll(const Owner& target) {
    for (TweenClock* clock : {&TweenClock::realTime(), &TweenClock::gameFrames()}) clock->stopTarget(target);
}
