#pragma once

#include "app/BackKey.h"
#include "app/RootView.h"

// Plays without title, map and server: one level after the other, on after a win, the same again after a loss. Tests,
// tools and `--level` use it. Whoever gives a function says what follows each play.
class FirstLevels {
public:
    using Next = std::function<PlaySetup(const PlayEnd&)>;

    explicit FirstLevels(int level, Next next = {});
    ~FirstLevels();  // ends the play

    void start();       // an interrupted play first, if there is one
    void startLevel();  // whatever was interrupted
    SceneManager& scenes() { return _root->sceneManager(); }
    int level() const { return _level; }

private:
    PlaySetup after(const PlayEnd& end);

    int _level;
    Owned<RootView> _root;
    BackKey _backKey;
};
