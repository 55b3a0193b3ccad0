/*
 * Sends made-up sounds through the Ogg encoder and back, and measures what is lost, how loud they
 * are and whether the file stays the same. loop() makes the signal, written() encodes it and
 * returns the bytes, and lossAround() decodes them and compares them with the source. Each call of
 * written() overwrites the same loop.ogg in the player's folder, so two must not run at once.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

#include "Audio.h"
#include "platform/data/Files.h"
#include "platform/flow/Worker.h"
#include "platform/sound/SoundClip.h"

namespace {

constexpr std::size_t LENGTH = 88'323;

// A chord that is struck at the beginning, and goes on there when its end is reached.
Audio loop() {
    Audio audio;
    // The fixed seed gives the same noise in each call, without which two encoded loops could not
    // be equal.
    std::minstd_rand hand(1);
    std::uniform_real_distribution<double> noise(-1, 1);
    for (std::size_t i = 0; i < LENGTH; ++i) {
        const double share = static_cast<double>(i) / LENGTH;
        double value = 0.2 * noise(hand);
        // Whole numbers of waves fit into LENGTH, so each sine goes on smoothly from the end to
        // the beginning.
        for (const double waves : {440, 550, 1320, 5000}) value += std::sin(2 * std::numbers::pi * waves * share);
        audio.add(i, 0.1 * value * (0.3 + std::exp(-5 * share)), 0.2);
    }
    return audio;
}

std::string written(const Audio& audio) {
    writeOgg(Files::player().folder() / "loop.ogg", audio, false, 0.6);
    return Files::player().read("loop.ogg").value();
}

// How far the left side differs from its source around a place, after a way through the file.
double lossAround(std::size_t place, const Audio& source) {
    const auto clip = SoundClip::fromBytes(written(source));
    clip->decode();
    // Decoding has to be finished before the samples are taken.
    Worker::instance().finishAll();
    const SoundClip::Samples samples = clip->samples();
    EXPECT_EQ(samples.size(), 2 * LENGTH) << "a sample more or less would click in each round";
    // EXPECT_EQ doesn't stop, so this keeps the loop below from reading past the end.
    if (samples.size() != 2 * LENGTH) return 1;
    constexpr std::size_t WINDOW = 512;
    double power = 0;
    for (std::size_t i = 0; i < WINDOW; ++i) {
        // The window lies around the place and wraps at the seam. LENGTH is added first because
        // the numbers are unsigned: place 0 starts at 88'067 instead of below zero.
        const std::size_t at = (place + LENGTH - WINDOW / 2 + i) % LENGTH;
        // Left and right samples alternate, so the left one of a place is at twice its index;
        // dividing by 32768 brings it to the range of the source.
        power += std::pow(samples[2 * at] / 32768.0 - source.left[at], 2);
    }
    return std::sqrt(power / WINDOW);
}

TEST(Sounds, ALoopLosesNoMoreAtItsSeamThanInside) {
    const Audio whole = loop();
    Audio turned = whole;  // its middle has the seam, and the encoder knows what comes before and after
    for (std::vector<float>* side : {&turned.left, &turned.right}) {
        std::ranges::rotate(*side, side->begin() + LENGTH / 2);
    }
    // The rotation moves the old beginning to LENGTH - LENGTH / 2, which is 44'162 as LENGTH is
    // odd. The same stretch of sound is measured here and at the seam.
    const double inside = lossAround(LENGTH - LENGTH / 2, turned);
    EXPECT_GT(inside, 0);
    EXPECT_LT(lossAround(0, whole), 1.2 * inside);
}

TEST(Sounds, MusicIsAsLoudAsItIsHeard) {
    const auto tone = [](double hertz, double strength) {
        Audio audio;
        for (std::size_t i = 0; i < 5 * static_cast<std::size_t>(RATE); ++i) {
            audio.add(i, strength * std::sin(2 * std::numbers::pi * hertz * static_cast<double>(i) / RATE), -1);
        }
        return audio;
    };
    EXPECT_NEAR(loudnessOf(tone(997, 1)), -3.01, 0.05) << "a full tone on one side, by the book";
    EXPECT_LT(loudnessOf(tone(50, 1)), -4);
    // A tenth of the full strength is 20 dB less, about -23, so normaliseMusic has to raise it by
    // some 3 dB.
    Audio music = tone(997, 0.1);
    music.resize(3 * music.size());  // silence doesn't count
    music.normaliseMusic(-20);
    EXPECT_NEAR(loudnessOf(music), -20, 0.1);
}

TEST(Sounds, TheSameSoundIsTheSameFile) {
    EXPECT_EQ(written(loop()), written(loop())) << "players would fetch all music again after each build";
}

}  // namespace
