#pragma once

#include <filesystem>

// An empty folder in place of the player's own, for as long as it lives: what a tool plays changes nobody's progress.
class PlayerFolder {
public:
    PlayerFolder();
    ~PlayerFolder();
    PlayerFolder(const PlayerFolder&) = delete;
    PlayerFolder& operator=(const PlayerFolder&) = delete;

private:
    std::filesystem::path _before;
    std::filesystem::path _folder;
};
