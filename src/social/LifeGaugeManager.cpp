/*
 * Draws the player's lives as lit and unlit hearts and writes the time to the next one. While
 * shown, the gauge listens to `LifeSignal` for the hearts and to `LifeTimer` for the clock, and
 * passes their events on to its own listeners. It adds `OPEN` when lives begin to be missing and
 * `CLOSE` when they are full. `_isShown` keeps `show` and `hide` in pairs, so a repeated call does
 * nothing.
 */
#include "social/LifeGaugeManager.h"

#include "api/LifeAPI.h"
#include "data/CoreConfig.h"
#include "data/SelfStatus.h"
#include "media/StringBuilder.h"

LifeGaugeManager::LifeGaugeManager(Icons icons, TextField& timeField, std::string_view prefix, std::string_view postfix)
    : _icons(std::move(icons)), _timeField(timeField), _prefix(prefix), _postfix(postfix) {
    // The timer is shared, so making a gauge changes the maximum for whoever else uses it.
    LifeTimer::getInstance().maxLife = size();
    timeField.setVisible(false);
}

template <class Change>
void LifeGaugeManager::changeListeners(Change change) {
    // Adding and removing go through this one list, so whatever is entered here is also taken out
    // again. The methods take different event types, hence the template.
    LifeSignal& signal = LifeSignal::getInstance();
    change(signal, LifeEvent::CHANGE, &LifeGaugeManager::lifeChanged);
    change(signal, LifeEvent::FULL_COUNT, &LifeGaugeManager::lifeFilled);
    change(signal, LifeEvent::UPDATE_MAX, &LifeGaugeManager::relayLife);
    LifeTimer& timer = LifeTimer::getInstance();
    change(timer, LifeTimerEvent::UPDATE, &LifeGaugeManager::timerUpdated);
    for (const EventType type : {LifeTimerEvent::START, LifeTimerEvent::COMPLETE, LifeTimerEvent::EXIT}) {
        change(timer, type, &LifeGaugeManager::relayTimer);
    }
}

void LifeGaugeManager::show(bool useTransition) {
    if (std::exchange(_isShown, true)) return;
    if (_timeField) _timeField->setVisible(true);
    for (const auto& icon : _icons) icon->show(useTransition);

    changeListeners(
        [this](EventDispatcher& source, EventType type, auto method) { source.addEventListener(type, *this, method); });

    const int lives = LifeAPI::getInstance().getLife();
    // Changes missed while hidden are caught up on here; the clock stays at zero until the timer's
    // next `UPDATE`.
    light(lives, useTransition);
    writeClock(0);
    dispatchEventWith(lives == SelfStatus::getInstance().MAX_LIFE() ? CLOSE : OPEN);
}

void LifeGaugeManager::hide(bool useTransition) {
    if (!std::exchange(_isShown, false)) return;
    if (_timeField) _timeField->setVisible(false);
    for (const auto& icon : _icons) icon->hide(useTransition);

    changeListeners([this](EventDispatcher& source, EventType type, auto method) {
        source.removeEventListener(type, *this, method);
    });
}

void LifeGaugeManager::setIcon(Icons icons) {
    const int before = size();
    _icons = std::move(icons);
    for (const auto& icon : _icons) icon->show();
    LifeTimer& timer = LifeTimer::getInstance();
    // The timer gets its new maximum before it is started, so that it doesn't start with the old
    // one.
    timer.maxLife = size();
    timer.start();
    if (size() > before) timer._setLife(size() - before);
    light(LifeAPI::getInstance().getLife());
}

void LifeGaugeManager::lifeChanged(const LifeEvent& event) {
    light(event.changedLife);
    relayLife(event);
    const int full = SelfStatus::getInstance().MAX_LIFE();
    // With 5 as full, a step from 5 to 4 sends `OPEN`, while 4 to 3 doesn't, as lives were missing
    // already.
    if (event.lastLife == full && event.changedLife < full) dispatchEventWith(OPEN);
}

void LifeGaugeManager::lifeFilled(const LifeEvent& event) {
    writeClock(0);
    relayLife(event);
    dispatchEventWith(CLOSE);
}

// A clock that was set back, or a game that slept, is behind by whole intervals.
void LifeGaugeManager::timerUpdated(const LifeTimerEvent& event) {
    const int whole = CoreConfig::LIFE_INTERVAL();
    // The remainder of a negative number is negative or zero in C++: with an interval of 300, -400
    // leaves -100, and adding 300 gives 200. An exact -300 gives a whole 300. The relayed event
    // keeps the raw value.
    writeClock(event.interval < 0 ? event.interval % whole + whole : event.interval);
    relayTimer(event);
}

void LifeGaugeManager::relayLife(const LifeEvent& event) {
    dispatchEvent(LifeEvent(event));
}

void LifeGaugeManager::relayTimer(const LifeTimerEvent& event) {
    dispatchEvent(LifeTimerEvent(event));
}

void LifeGaugeManager::light(int lives, bool useTransition) {
    // With 3 lives the icons 0 to 2 are lit. The cast keeps the comparison signed, so a negative
    // count lights none.
    for (std::size_t i = 0; i < _icons.size(); ++i) _icons[i]->setSelected(static_cast<int>(i) < lives, useTransition);
}

void LifeGaugeManager::writeClock(int seconds) {
    if (_timeField) _timeField->setText(_prefix + StringBuilder::lifeClock(seconds) + _postfix);
}
