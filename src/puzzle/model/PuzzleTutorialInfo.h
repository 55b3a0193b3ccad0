#pragma once

// Whether the play is a scripted tutorial.
class PuzzleTutorialInfo {
public:
    PuzzleTutorialInfo() = delete;

    static inline bool isPlayingTutorial = false;
};
