/*
 * Checks which tunes and effects the audio classes ask of the engine's `Sound`. Tests call the
 * `AudioManager` and `FightSounds` singletons and read the result from `sound`, while `device.run`
 * and `device.step` move the time on which changes of tune and gaps between effects depend.
 */
#include "engine/sound/sound.h"
#include "framework/audio/audio_manager.h"
#include "framework/audio/fight_sounds.h"
#include "support/device_test.h"

namespace {

struct AudioTest : DeviceTest {
    engine::Sound& sound = engine::the<engine::Sound>();
    Audio::AudioManager& audio = Audio::AudioManager::Instance();
    Audio::FightSounds& fight = Audio::FightSounds::Instance();
};

TEST_F(AudioTest, ATuneEndsWithTheMatchOrWithTheFirstRoundAfterTwoMinutes) {
    struct Asked {
        float after;
        const char* name;
        const char* heard;
    };
    const Asked rounds[] = {
        {0, "", "BattleSong"},
        {119, "BattleSong", "BattleSong"},
        {2, "", "BattleSong2"},
        {119, "NoSuchSong", "BattleSong2"},
        {0, "MainBackgroundSong", "MainBackgroundSong"},
        {0, "", "BattleSong3"},
        {0, "MainBackgroundSong", "MainBackgroundSong2"},
        {0, "", "BattleSong4"},
        {121, "", "BattleSong"},
        {0, "MainBackgroundSong", "MainBackgroundSong"},
    };
    for (const Asked& round : rounds) {
        // Seconds since the last request, so 119 + 2 = 121 of the first tune lead to the next one,
        // while 119 of the second do not. Battle tunes wrap after the fourth, main ones after the
        // second.
        device.run(round.after);
        audio.PlayBGAudio(round.name);
        EXPECT_EQ(sound.music(), round.heard);
    }
}

TEST_F(AudioTest, MutingKeepsTheVolume) {
    audio.SetAudioMute(true);
    audio.SetAudioVolume(4);
    audio.SetBgmVolume(7);
    EXPECT_EQ(sound.effectVolume, 0);
    EXPECT_FLOAT_EQ(sound.musicVolume, 0.7f);
    audio.SetAudioMute(false);
    EXPECT_FLOAT_EQ(sound.effectVolume, 0.4f);
}

TEST_F(AudioTest, ABlowIsHeardOnceAndAsHardAsItIs) {
    fight.PlayHit({.clip = "clash_steel", .strength = 0.09f, .between = {1, 2}});
    EXPECT_TRUE(sound.played().empty());
    fight.PlayHit({.clip = "hurt_blade", .strength = 0.1f, .hurts = true, .between = {1, 2}});
    // The volume is the square root of the strength: 0.1 gives 0.316.
    EXPECT_NEAR(sound.played().back().manner.volume, 0.316, 0.001);
    EXPECT_EQ(sound.timesPlayed("hurt_heavy"), 0);
    // The same pair in the same moment, its order reversed, adds no second blow, just the heavy
    // sound, and that once.
    for (const float strength : {0.8f, 0.9f}) {
        fight.PlayHit({.clip = "hurt_blade", .strength = strength, .hurts = true, .between = {2, 1}});
    }
    EXPECT_EQ(sound.timesPlayed("hurt_blade"), 1);
    EXPECT_EQ(sound.timesPlayed("hurt_heavy"), 1);

    fight.PlayHit({.clip = "hurt_blade", .between = {1, 3}});
    device.run(0.12f);
    fight.PlayHit({.clip = "hurt_blade", .between = {1, 2}});
    EXPECT_EQ(sound.timesPlayed("hurt_blade"), 3);
}

TEST_F(AudioTest, OnlyFastSwingsAreHeardAndNotInEveryStep) {
    // If the first step is heard, 4 times in 50 steps mean a gap of 13 to 16 steps.
    for (int step = 0; step < 50; ++step) {
        fight.PlaySwing({.clip = "swing_big", .speed = 20, .weapon = 1});
        fight.PlaySwing({.clip = "swing_small", .speed = 11, .weapon = 2});
        device.step();
    }
    EXPECT_EQ(sound.timesPlayed("swing_big"), 4);
    EXPECT_EQ(sound.timesPlayed("swing_small"), 0);
}

}  // namespace
