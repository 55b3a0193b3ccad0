/*
 * Measures how loud the music is, without playing it aloud. The test takes samples straight from
 * the shared player, piece by piece, and computes one loudness for all that it took. Each
 * measurement goes on where the last one ended, and whatever is sounding is mixed in, so each
 * piece of music has to be stopped before the next.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <set>

#include "Audio.h"
#include "media/sound/ExternalSoundManager.h"
#include "media/sound/SoundManager.h"
#include "platform/data/Files.h"
#include "platform/flow/RunLoop.h"
#include "platform/flow/Worker.h"

namespace {

// Of what is heard next.
double loudness(std::size_t seconds) {
    constexpr std::size_t PIECE = SoundClip::RATE / 10;
    Audio heard;
    for (float samples[2 * PIECE]; heard.size() < seconds * SoundClip::RATE;) {
        // Finishes the waiting background work before each piece, so the result does not depend on
        // the speed of other threads.
        Worker::instance().finishAll();
        SoundPlayer::instance().mix(samples, PIECE);
        // The samples alternate between left and right: a piece of a tenth of a second holds twice
        // PIECE values.
        for (std::size_t i = 0; i < PIECE; ++i) {
            heard.left.push_back(samples[2 * i]);
            heard.right.push_back(samples[2 * i + 1]);
        }
    }
    return loudnessOf(heard);
}

TEST(MusicTest, IsHeardAtOneLoudness) {
    constexpr double LOUDNESS = -24, DIFFERENCE = 0.7, FIRST_DIFFERENCE = 1.5;
    constexpr std::size_t LONG = 60, SHORT = 10;
    SoundManager& sounds = SoundManager::instance();
    sounds.load();
    for (const auto id : {"loop_map", "loop_game", "loop_game_cleared"}) {
        sounds.playLoop(id, false);
        // The first ten seconds may differ by 1.5, from -25.5 to -22.5. The longer measurement
        // below then hears seconds 10 to 70 and is held to 0.7.
        EXPECT_NEAR(loudness(SHORT), LOUDNESS, FIRST_DIFFERENCE) << id << " begins otherwise than it goes on";
        EXPECT_NEAR(loudness(LONG), LOUDNESS, DIFFERENCE) << id;
        sounds.stopLoop({}, false);
    }

    ExternalSoundManager& downloaded = ExternalSoundManager::instance();
    std::set<std::string> heard;  // courses share their music
    for (const auto& file : std::filesystem::directory_iterator(Files::builtIn().folder() / "served/assets")) {
        const std::string name = file.path().filename().string();
        if (name.find("bgm") == std::string::npos) continue;
        const std::string bytes = Files::builtIn().read("served/assets/" + name).value();
        // Files with the same bytes are measured once, whatever their names.
        if (!heard.insert(bytes).second) continue;
        name.ends_with(".swf") ? downloaded.setSwfByte(bytes) : downloaded.setWaveByte(bytes);
        downloaded.playSound();
        RunLoop::instance().advanceFrames(60);
        EXPECT_NEAR(loudness(LONG), LOUDNESS, DIFFERENCE) << name;
        downloaded.stopSound();
    }
    // At least 16 different pieces must have been found; otherwise a missing folder part or a
    // changed name would let the test pass unheard.
    EXPECT_GT(heard.size(), 15U);
}

}  // namespace
