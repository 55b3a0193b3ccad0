#include "social/LifeGaugeManager.h"

#include "api/LifeAPI.h"
#include "data/CoreConfig.h"
#include "data/SelfStatus.h"
#include "media/StringBuilder.h"

LifeGaugeManager::LifeGaugeManager(Icons icons, TextField& timeField, std::string_view prefix, std::string_view postfix)
    : _icons(std::move(icons)), _timeField(timeField), _prefix(prefix), _postfix(postfix) {
    LifeTimer::getInstance().maxLife = static_cast<int>(_icons.size());
    timeField.setVisible(false);
}

void LifeGaugeManager::show(bool useTransition) {
    if (std::exchange(_isShown, true)) return;
    if (_timeField) _timeField->setVisible(true);
    for (const auto& icon : _icons) icon->show(useTransition);

    LifeSignal& signal = LifeSignal::getInstance();
    signal.addEventListener(LifeEvent::CHANGE, *this, &LifeGaugeManager::lifeChanged);
    signal.addEventListener(LifeEvent::FULL_COUNT, *this, &LifeGaugeManager::lifeFilled);
    signal.addEventListener(LifeEvent::UPDATE_MAX, *this, &LifeGaugeManager::relayLife);
    LifeTimer& timer = LifeTimer::getInstance();
    timer.addEventListener(LifeTimerEvent::UPDATE, *this, &LifeGaugeManager::timerUpdated);
    for (const EventType type : {LifeTimerEvent::START, LifeTimerEvent::COMPLETE, LifeTimerEvent::EXIT}) {
        timer.addEventListener(type, *this, &LifeGaugeManager::relayTimer);
    }

    const int lives = LifeAPI::getInstance().getLife();
    light(lives, useTransition);
    writeClock(0);
    dispatchEventWith(lives == SelfStatus::getInstance().MAX_LIFE() ? CLOSE : OPEN);
}

void LifeGaugeManager::hide(bool useTransition) {
    if (!std::exchange(_isShown, false)) return;
    if (_timeField) _timeField->setVisible(false);
    for (const auto& icon : _icons) icon->hide(useTransition);

    LifeSignal& signal = LifeSignal::getInstance();
    signal.removeEventListener(LifeEvent::CHANGE, *this, &LifeGaugeManager::lifeChanged);
    signal.removeEventListener(LifeEvent::FULL_COUNT, *this, &LifeGaugeManager::lifeFilled);
    signal.removeEventListener(LifeEvent::UPDATE_MAX, *this, &LifeGaugeManager::relayLife);
    LifeTimer& timer = LifeTimer::getInstance();
    timer.removeEventListener(LifeTimerEvent::UPDATE, *this, &LifeGaugeManager::timerUpdated);
    for (const EventType type : {LifeTimerEvent::START, LifeTimerEvent::COMPLETE, LifeTimerEvent::EXIT}) {
        timer.removeEventListener(type, *this, &LifeGaugeManager::relayTimer);
    }
}

void LifeGaugeManager::setIcon(Icons icons) {
    const int before = static_cast<int>(std::exchange(_icons, std::move(icons)).size()), now = static_cast<int>(_icons.size());
    for (const auto& icon : _icons) icon->show();
    LifeTimer& timer = LifeTimer::getInstance();
    timer.maxLife = now;
    timer.start();
    if (now > before) timer._setLife(now - before);
    light(LifeAPI::getInstance().getLife());
}

void LifeGaugeManager::lifeChanged(const LifeEvent& event) {
    light(event.changedLife);
    relayLife(event);
    const int full = SelfStatus::getInstance().MAX_LIFE();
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
    for (std::size_t i = 0; i < _icons.size(); ++i) _icons[i]->setSelected(static_cast<int>(i) < lives, useTransition);
}

void LifeGaugeManager::writeClock(int seconds) {
    if (_timeField) _timeField->setText(_prefix + StringBuilder::lifeClock(seconds) + _postfix);
}
