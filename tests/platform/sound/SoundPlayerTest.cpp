/*
 * Checks decoding and mixing by listening to staircases: sample i of a made WAV is i % STAIRS
 * steps high, so a mixed value tells which sample was played and how loud. Clips are decoded on
 * the Worker, and mix() is called directly, in place of a sound device, so each test decides how
 * many samples pass. The player is shared by all tests here, so what one leaves playing would be
 * heard in the next.
 */
#include "platform/sound/SoundPlayer.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <future>
#include <thread>

#include "platform/data/Files.h"
#include "platform/flow/RunLoop.h"
#include "platform/flow/Worker.h"

namespace {

constexpr float STEP = 100;
// The highest stair is 299 * 100 = 29900, which still fits into a signed sample of 16 bits.
constexpr int STAIRS = 300;

// So many samples that rise from 0 by STEP each, again and again, in one channel.
std::string wave(int length) {
    const auto bytes = [](int value, int count) {
        std::string text;
        // Lowest byte first, as WAV wants it: 300 in two bytes becomes 0x2C, 0x01.
        for (int i = 0; i < count; ++i) text += static_cast<char>(value >> 8 * i);
        return text;
    };
    std::string samples;
    for (int i = 0; i < length; ++i) samples += bytes(i % STAIRS * int(STEP), 2);
    const auto size = static_cast<int>(samples.size());
    // In order: PCM, one channel, samples a second, bytes a second, bytes for each sample, bits
    // for each sample.
    const std::string format = bytes(1, 2) + bytes(1, 2) + bytes(SoundClip::RATE, 4) + bytes(SoundClip::RATE * 2, 4) +
                               bytes(2, 2) + bytes(16, 2);
    return "RIFF" + bytes(36 + size, 4) + "WAVEfmt " + bytes(16, 4) + format + "data" + bytes(size, 4) + samples;
}

std::shared_ptr<const SoundClip> decoded(std::string bytes) {
    const auto clip = SoundClip::fromBytes(std::move(bytes));
    clip->decode();
    // Waits for the decoding, so that a test can play the clip at once and meet no gap.
    Worker::instance().finishAll();
    return clip;
}

std::shared_ptr<const SoundClip> rising(int length) {
    return decoded(wave(length));
}

// The next samples on the left, in steps.
std::vector<int> heard(std::size_t count) {
    std::vector<float> samples(2 * count);
    SoundPlayer::instance().mix(samples.data(), count);
    std::vector<int> steps;
    for (std::size_t i = 0; i < count; ++i) {
        // Left and right alternate, so the left sample of i is at 2 * i. A float of 1 stands for
        // 32768: stair 3 is mixed as 300 / 32768 and comes back as 3.
        steps.push_back(static_cast<int>(std::lround(samples[2 * i] * 32768 / STEP)));
    }
    return steps;
}

TEST(SoundPlayer, RepeatsWithoutAGap) {
    SoundPlayer::instance().play(rising(5), 0, 2);
    EXPECT_EQ(heard(7), (std::vector{0, 1, 2, 3, 4, 0, 1}));
    // Two repeats make three rounds, 15 samples. Seven were heard above, eight follow here, and
    // the last two zeros are silence.
    EXPECT_EQ(heard(10), (std::vector{2, 3, 4, 0, 1, 2, 3, 4, 0, 0}));
}

TEST(SoundPlayer, ALongSoundWaitsWhereItIsNotYetDecodedAndGoesOnThere) {
    const auto clip = SoundClip::fromBytes(wave(3000 * STAIRS));
    SoundPlayer::instance().play(clip, 0, SoundPlayer::ENDLESS, 0.5);
    Worker& worker = Worker::instance();
    worker.beginWithTheRest();
    while (clip->samples().empty()) std::this_thread::yield();
    std::promise<void> isHeldUp, mayGoOn;
    // While this job blocks the worker, decoding stands still, so the size read below holds until
    // the mix is done.
    worker.add([&] {
        isHeldUp.set_value();
        mayGoOn.get_future().wait();
    });
    isHeldUp.get_future().wait();
    const std::size_t there = clip->samples().size();
    const int waited = clip->isWhole() ? 0 : 10;  // a busy machine may have come to the end by now
    heard(there + 10);
    mayGoOn.set_value();
    worker.finishAll();
    // Ten of the samples asked for were not there yet and came out silent without moving the
    // place, so the next one is sample `there`, halved by the volume of 0.5. If the clip was
    // whole, the endless sound began again instead and is ten samples further on.
    EXPECT_EQ(heard(1)[0], (static_cast<int>(there) + 10 - waited) % STAIRS / 2);
}

TEST(SoundClip, MusicIsAsLoudAsItWasMade) {
    const auto music = decoded(Files::builtIn().read("served/assets/game_bgm_1.ogg").value_or(""));
    ASSERT_FALSE(music->samples().empty());
    EXPECT_LT(*std::ranges::max_element(music->samples()), 16'000) << "half as loud as can be";
}

TEST(SoundPlayer, MixesEachPlayFromItsPlaceAndWithItsVolume) {
    SoundPlayer& player = SoundPlayer::instance();
    const auto clip = rising(100);
    const auto channel = player.play(clip, 0.15, 0, 0);
    channel->setVolume(2);
    const std::vector<int> first = heard(3);
    EXPECT_LE(first[0], 2 * 7) << "a fraction of a millisecond is the beginning";
    // The volume was 0 in play() and 2 before the first mix. A slow rise from 0 would make this
    // difference larger than one stair times 2.
    EXPECT_EQ(first[1], first[0] + 2) << "what was set in the same call counts from the first sample on";

    player.play(clip, 1);
    // The first sound goes on by one stair, times 2. The second starts 1 ms in, which is sample
    // 44, at normal volume.
    EXPECT_EQ(heard(1)[0], first[2] + 2 + 44);
    // Takes both sounds past their 100 samples, so that stop() below meets a channel that has
    // already ended and must add no fade.
    heard(100);
    channel->setVolume(1);
    channel->stop();
    EXPECT_EQ(heard(3), (std::vector{0, 0, 0}));
}

TEST(SoundPlayer, FadesWhatIsStoppedAlsoWhenAnotherSoundBegins) {
    const auto clip = rising(300);
    const auto channel = SoundPlayer::instance().play(clip);
    const int last = heard(200).back();
    channel->stop();
    // This clip is a single sample of 0, so all that is heard below is the fade of the stopped
    // one.
    SoundPlayer::instance().play(rising(1));
    const std::vector<int> fading = heard(50);
    for (int before = last; const int now : fading) {
        EXPECT_NEAR(now, before, 10) << "a jump would click";
        before = now;
    }
    EXPECT_NEAR(fading.back(), 0, 10);
}

TEST(SoundPlayer, IsLimitedAndRefusesWhenAllChannelsAreBusy) {
    const auto clip = rising(300);
    std::vector<std::shared_ptr<SoundChannel>> channels;
    for (std::size_t i = 0; i < SoundPlayer::CHANNELS; ++i) {
        channels.push_back(SoundPlayer::instance().play(clip, 0, 9, 2));
    }
    EXPECT_TRUE(channels.back());
    EXPECT_FALSE(SoundPlayer::instance().play(clip));
    const std::vector<int> loud = heard(300);
    EXPECT_TRUE(std::ranges::is_sorted(loud));
    // Full volume is 327.68 steps, which heard() rounds to 328. The sum of the channels would be
    // far above it, and being sorted shows that it never wraps around.
    EXPECT_LE(loud.back(), 32768 / int(STEP) + 1);
    channels.front()->stop();
    EXPECT_TRUE(SoundPlayer::instance().play(clip));
}

TEST(SoundPlayer, ACrowdOfSoundsIsHardlyLouderThanOneAndLeavesTheMusicAlone) {
    const auto powerOf = [clip = rising(20)](int sounds, int repeats) {
        std::vector<std::shared_ptr<SoundChannel>> channels;
        for (int i = 0; i < sounds; ++i) channels.push_back(SoundPlayer::instance().play(clip, 0, repeats));
        heard(SoundClip::RATE);  // after a second the volume stays
        double power = 0;
        for (const int step : heard(5000)) power += step * step;
        for (const auto& channel : channels) channel->stop();
        heard(2 * SoundClip::RATE);
        return power;
    };
    // One repeat short of endless, which is enough to be treated as a sound and not as music.
    constexpr int LONG = SoundPlayer::ENDLESS - 1;
    const double one = powerOf(1, LONG), four = powerOf(4, LONG);
    // Power grows with the square of the loudness: three equal sounds have 9 times the power of
    // one, seven have 49 times. Seven sounds that end stay at the level of four, while seven
    // endless ones reach the full 49.
    EXPECT_NEAR(powerOf(7, LONG) / four, 1, 0.1);
    EXPECT_NEAR(powerOf(3, LONG) / one, 9, 0.1) << "what is quiet is left alone, also after a crowd";
    EXPECT_NEAR(powerOf(7, SoundPlayer::ENDLESS) / one, 49, 1);
}

TEST(SoundPlayer, IsSilentForWhatCantBeRead) {
    for (const auto& clip :
         {SoundClip::fromFile("/no/such/file"), SoundClip::fromBytes("no sound"), std::shared_ptr<const SoundClip>()}) {
        const auto channel = SoundPlayer::instance().play(clip);
        // Even without a clip there is a channel, so callers need not check for null here; null
        // means that all channels are busy.
        ASSERT_TRUE(channel);
        EXPECT_FALSE(channel->isPlaying());
        channel->stop();
    }
    // The head of a FLAC file that tells of 2^36 − 1 samples and has none.
    std::string head("fLaC\x80\0\0\x22\x10\0\x10\0\0\0\0\0\0\0\x0A\xC4\x40\xFF\xFF\xFF\xFF\xFF", 26);
    EXPECT_TRUE(decoded(head + std::string(16, '\0'))->samples().empty());
}

}  // namespace
