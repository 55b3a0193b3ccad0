#pragma once

#include "app/BackKey.h"
#include "app/RootView.h"

// The game: its root view, its keys, and the list of steps that makes everything ready behind the title.
class Velmoran : public Owner {
public:
    Velmoran();
    ~Velmoran() override;  // ends the play

    void start();

    static bool initialized() { return _initialized; }  // once the title can be left
    RootView& rootView() { return *_rootView; }

private:
    CommandPtr buildStartUp();

    static inline bool _initialized = false;
    Owned<RootView> _rootView;
    Owned<BackKey> _backKey;
};
