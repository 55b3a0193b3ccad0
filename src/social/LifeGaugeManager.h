#pragma once

#include <string>
#include <vector>

#include "api/LifeSignal.h"
#include "api/LifeTimer.h"
#include "platform/drawing/TextField.h"
#include "social/LifeIcon.h"

// Keeps a row of hearts and the clock of the next one in step with the player's lives while it is shown. It passes on
// what `LifeSignal` and `LifeTimer` tell, and says itself whether there is anything to wait for.
class LifeGaugeManager : public EventDispatcher {
public:
    static inline const EventType OPEN{"open"};    // lives are missing: the clock matters
    static inline const EventType CLOSE{"close"};  // the lives are full

    using Icons = std::vector<Owned<LifeIcon>>;

    // The icons stand where their maker put them. There can be as many lives as the newest gauge has icons.
    LifeGaugeManager(Icons icons, TextField& timeField, std::string_view prefix = {}, std::string_view postfix = {});

    void show(bool useTransition = true);
    void hide(bool useTransition = true);
    int size() const { return static_cast<int>(_icons.size()); }
    void setIcon(Icons icons);  // after the maximum was raised; new hearts are full at once

private:
    template <class Change>
    void changeListeners(Change change);  // adds or removes them all
    void relayLife(const LifeEvent& event);
    void relayTimer(const LifeTimerEvent& event);
    void lifeChanged(const LifeEvent& event);
    void lifeFilled(const LifeEvent& event);
    void timerUpdated(const LifeTimerEvent& event);

    void light(int lives, bool useTransition = true);
    void writeClock(int seconds);

    Icons _icons;
    Ref<TextField> _timeField;
    std::string _prefix, _postfix;
    bool _isShown = false;
};
