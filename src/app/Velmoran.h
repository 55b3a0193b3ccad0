#pragma once

#include "app/BackKey.h"
#include "app/RootView.h"
#include "app/start/StartUp.h"

// The game as a whole: what is seen, how it comes up, and what it does when the system turns to it or away from it.
class Velmoran : public Owner {
public:
    Velmoran();
    ~Velmoran() override;  // ends the play

    static bool initialized() { return _initialized; }  // the start has come to its end

    void start();
    static void run();  // until it ends
    RootView& rootView() { return *_rootView; }

private:
    void invoked(const Event& event);
    void activated();
    void deactivated();
    void graphicsLost();

    static inline bool _initialized = false;

    Owned<RootView> _rootView;
    Owned<BackKey> _backKey;
    Owned<StartUp> _startUp;
};
