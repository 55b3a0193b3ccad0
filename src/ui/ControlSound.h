#pragma once

#include <string>

#include "media/sound/SoundManager.h"

// The sound of a button or a switch; an empty id is silent.
inline void playControlSound(const std::string& id) {
    if (!id.empty()) SoundManager::instance().playOneshot(id);
}
