#pragma once

#include "app/SceneManager.h"

// Plays one level after the other: on after a win, the same again after a loss. The title and the map will take its
// place.
class FirstLevels {
public:
    explicit FirstLevels(int level);

    void start();  // an interrupted play first, if there is one
    SceneManager& scenes() { return _scenes; }
    int level() const { return _level; }

private:
    PlayRequest request() const;

    int _level;
    SceneManager _scenes;
};
