/*
 * Plays a short sound through SoundManager unless the same id was accepted less than intervalTime
 * ago.
 */
#include "media/sound/SoundDetecter.h"

#include "media/sound/SoundManager.h"
#include "platform/flow/Clock.h"

SoundDetecter& SoundDetecter::instance() {
    static SoundDetecter detecter;
    return detecter;
}

SoundItem* SoundDetecter::playOneshot(std::string_view id, double startTime, double targetVolume) {
    const std::int64_t now = Clock::instance().sinceStart();
    auto last = _times.find(id);
    if (last == _times.end()) {
        last = _times.emplace(id, now).first;
    } else if (enableDetect && now - last->second < intervalTime) {
        return nullptr;
    }
    // Dropped requests do not move this time: of requests at 100, 105 and 112 ms, the first and
    // the last are heard.
    last->second = now;
    SoundItem* const item = SoundManager::instance().playOneshot(id, startTime);
    if (item) item->setVolume(targetVolume);
    return item;
}
