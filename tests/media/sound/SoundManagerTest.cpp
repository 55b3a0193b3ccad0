/*
 * Plays built-in and downloaded music and judges it by the loudest sample that the mixer gives.
 * Time stands still unless a test advances the run loop, while heard() takes a tenth of a second
 * from the mixer without moving the loop. Changes of volume are smoothed, so a test calls heard()
 * once for the transition and once more to measure. A fade between tunes takes 60 frames, which is
 * why many waits are 61 frames long.
 */
#include "media/sound/SoundManager.h"

#include <gtest/gtest.h>

#include "Heard.h"
#include "media/sound/BgmUtil.h"
#include "media/sound/ExternalSoundManager.h"
#include "media/sound/SoundDetecter.h"
#include "media/sound/SoundPackage.h"
#include "media/sound/VoiceUtil.h"
#include "platform/data/Files.h"
#include "platform/flow/RunLoop.h"

namespace {

std::string soundFile(std::string_view name) {
    return Files::builtIn().read("sounds/" + std::string(name) + ".ogg").value();
}

class SoundManagerTest : public testing::Test {
protected:
    // The sounds have to be loaded before a test plays one by name.
    void SetUp() override { sounds.load(); }
    SoundManager& sounds = SoundManager::instance();
    RunLoop& loop = RunLoop::instance();
};

TEST_F(SoundManagerTest, OneLoopGivesWayToTheNext) {
    sounds.playLoop("loop_map", false);
    EXPECT_GT(heard(), 0.01);
    sounds.playLoop("loop_game");
    EXPECT_EQ(sounds.currentLoop(), "loop_game");
    loop.advanceFrames(61);
    sounds.stopLoop("loop_map");
    EXPECT_EQ(sounds.currentLoop(), "loop_game") << "another loop is not concerned";
    sounds.setMusicEnabled(false, false);
    // This stretch still holds the end of the music, so its result is thrown away.
    heard();
    EXPECT_EQ(heard(), 0);
    sounds.setMusicEnabled(true, false);
    heard();
    EXPECT_GT(heard(), 0.01) << "it went on unheard";
}

TEST_F(SoundManagerTest, OneSoundIsHeardOnceInAStep) {
    SoundDetecter& detecter = SoundDetecter::instance();
    EXPECT_TRUE(detecter.playOneshot("game_bom"));
    // The same sound is refused within one step, while another sound still plays. Once the time
    // has moved on, the first may be heard again.
    EXPECT_FALSE(detecter.playOneshot("game_bom"));
    EXPECT_TRUE(detecter.playOneshot("game_rock1"));
    loop.advanceMilliseconds(10);
    EXPECT_TRUE(detecter.playOneshot("game_bom"));
}

TEST_F(SoundManagerTest, VoicesFollowTheirSwitch) {
    EXPECT_TRUE(VoiceUtil::tutorialVoice(0, 3));
    // The result tells whether a voice was started; here it is false although the voices are
    // switched on.
    EXPECT_FALSE(VoiceUtil::tutorialVoice(0, 4));
    sounds.setVoiceSoundEnabled(false);
    EXPECT_FALSE(VoiceUtil::tutorialVoice(1, 0));
}

TEST_F(SoundManagerTest, DownloadedMusicPlaysAndIsForgotten) {
    ExternalSoundManager& music = ExternalSoundManager::instance();
    const std::string package = soundPackage::write({{"track", soundFile("loop_map")}});
    // Both ways of handing over a track, a package of sounds and a bare sound file, have to behave
    // the same.
    for (const bool isPackage : {true, false}) {
        isPackage ? music.setSwfByte(package) : music.setWaveByte(soundFile("loop_map"));
        heard();  // what was stopped dies away
        music.playSound();
        EXPECT_EQ(heard(), 0) << "it takes a moment to open";
        loop.advanceFrames(45);
        EXPECT_GT(heard(), 0.01);
        sounds.playLoop("loop_game_cleared");
        // 36 frames here and 25 below make 61, counted from the first tune that took over. The
        // later playLoop and stopLoop must neither restart nor cancel that countdown.
        loop.advanceFrames(36);
        sounds.playLoop("loop_map");
        sounds.stopLoop({}, false);
        EXPECT_TRUE(music.existSound());
        loop.advanceFrames(25);
        EXPECT_FALSE(music.existSound()) << "a second after the first tune took its place";
        // Lets the remaining fades end, so that the second round starts from silence.
        loop.advanceFrames(61);
    }
}

TEST_F(SoundManagerTest, DownloadedMusicStartsAsTheSwitchStands) {
    ExternalSoundManager& music = ExternalSoundManager::instance();
    music.setWaveByte(soundFile("loop_map"));
    music.playSound();
    loop.advanceFrames(35);
    sounds.setMusicEnabled(false);  // the built-in music still fades when the track starts
    loop.advanceFrames(15);
    heard();
    // The switch was turned off before the track began, so the track has to take it over at its
    // start and run muted.
    EXPECT_EQ(heard(), 0);
    sounds.setMusicEnabled(true);
    heard();
    EXPECT_GT(heard(), 0.01) << "it went on unheard";
}

TEST_F(SoundManagerTest, MusicForTheNextPlaySurvivesTheEndOfTheLast) {
    ExternalSoundManager& music = ExternalSoundManager::instance();
    const std::string track = soundFile("loop_map");
    music.setWaveByte(track);
    music.playSound();
    loop.advanceFrames(45);
    music.stopSound(true);
    // The new track is set while the old one still fades. The end of that fade must not clear it
    // away.
    music.setWaveByte(track);
    loop.advanceFrames(61);
    EXPECT_TRUE(music.existSound());
}

TEST_F(SoundManagerTest, EachPlayHasItsMusic) {
    struct Case {
        const char* stageType;
        int backgroundId;
        const char* skinId;
        // The second value tells the cases without a track apart: a weekly stage then goes without
        // a built-in loop, while a special stage falls back to one.
        bool isDownloaded, isDownloadedWithout;  // when a track is there, and when none is
    };
    for (const Case& one :
         {Case{"normalStage", 0, "default_skin", false, false}, Case{"normalStage", 3, "default_skin", true, true},
          Case{"weeklyStage", 0, "default_skin", true, true}, Case{"specialStage", 0, "default_skin", true, false},
          Case{"normalStage", 0, "0_area_0", false, false}, Case{"normalStage", 0, "0_area_10", true, true},
          Case{"normalStage", 0, "weekly", true, true}, Case{"normalStage", 0, "samurai", true, false}}) {
        for (const bool exists : {true, false}) {
            // Empty bytes mean that there is no track. The other text is no real sound either;
            // only its presence counts here.
            ExternalSoundManager::instance().setWaveByte(exists ? "a track" : "");
            // currentLoop() would otherwise still name the loop of the round before.
            sounds.stopLoop();
            BgmUtil::playGameBgm(one.stageType, one.backgroundId, one.skinId);
            // An empty loop name means that the play was left to the downloaded music.
            EXPECT_EQ(sounds.currentLoop().empty(), exists ? one.isDownloaded : one.isDownloadedWithout)
                << one.stageType << one.skinId;
        }
    }
}

TEST(SoundNode, VolumesMultiplyAndFadesAreCutOff) {
    SoundGroup root, group;
    SoundItem& item = group.addSound(SoundClip::fromBytes(soundFile("game_bom")), 1, 1);
    root.addChild(group);
    item.play(0, 100000);
    const double full = heard();
    root.setVolume(0.5);
    group.setVolume(0.5);
    heard();  // a change takes a moment
    // Starts the sound again from its beginning, so that both measurements cover the same stretch
    // of it. With 0.5 on each level, a quarter of the loudness is left.
    item.stop();
    item.play(0, 100000);
    EXPECT_NEAR(heard() / full, 0.25, 0.02);

    group.fadeOut();
    RunLoop::instance().advanceFrames(30);
    // Halfway through the fade, half of the group's 0.5 is left. The fade in that follows ends at
    // 1, not at the earlier 0.5.
    EXPECT_NEAR(group.volume(), 0.25, 0.02);
    group.fadeIn(0);
    RunLoop::instance().advanceFrames(60);
    EXPECT_EQ(group.volume(), 1);
    EXPECT_GT(heard(), 0.01) << "it was to stop at the end of the fade that never came";
}

TEST(SoundPackage, DamageIsNeverReadBeyond) {
    const std::string package =
        soundPackage::write({{"appear0", std::string(50, 'x')}, {"vanish0", std::string(50, 'y')}});
    EXPECT_EQ(soundPackage::read(package).size(), 2U);
    // However short the cut, the last sound is incomplete and has to be dropped; the first may
    // survive.
    for (std::size_t length = 0; length < package.size(); ++length) {
        EXPECT_LE(soundPackage::read(std::string_view(package).substr(0, length)).size(), 1U);
    }
    std::string wild = package;
    // A changed byte may cost sounds, but must not make the reader find more than the two that
    // were written.
    wild[8] = '\xFF';
    EXPECT_LE(soundPackage::read(wild).size(), 2U);
}

}  // namespace
