/*
 * Feeds the mixer flat recordings and reads single samples of what comes out, so that gains, fades
 * and limits show as plain numbers. No clock runs here: a voice moves on by the seconds asked of
 * mix(), and their sum tells where it stands. Expected levels are multiples of heard, which
 * belongs to the default height of 1024.
 */
#include "engine/sound/mixer.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

using namespace engine;

namespace {

// 1024 of the 32768 steps of a 16-bit sample make 1/32.
constexpr float heard = 0.7f / 32;  // a steady recording after the master gain

struct MixerTest : testing::Test {
    /// Holds that height for so long.
    Recording& steady(float seconds = 5, int height = 1024) {
        // A deque leaves references to its elements valid when it grows at the end, so earlier
        // recordings stay usable.
        return recordings.emplace_back(
            Recording{std::vector<std::int16_t>(std::size_t(seconds * Mixer::rate), std::int16_t(height))});
    }

    std::vector<float> mix(float seconds, float music = 0) {
        // Left and right alternate, so front() is the first left sample and back() the last right
        // one.
        std::vector<float> stereo(2 * std::size_t(seconds * Mixer::rate), music);
        mixer.mix(stereo);
        return stereo;
    }

    std::deque<Recording> recordings;
    Mixer mixer;
};

TEST_F(MixerTest, VolumeSideAndPitch) {
    mixer.setLevels({.effects = 0.5f});
    // Two halves make a quarter. At pitch 2 the one second lasts 0.5, which falls between the
    // mixes ending at 0.49 and 0.51.
    mixer.start(1, steady(1), {.volume = 0.5f, .pitch = 2, .side = 1});
    const std::vector<float> stereo = mix(0.49f);
    EXPECT_NEAR(stereo[0], heard / 4 * 0.6f, 1e-4);
    EXPECT_NEAR(stereo[1], heard / 4, 1e-4);
    EXPECT_TRUE(mixer.isPlaying(1));
    EXPECT_EQ(mix(0.02f).back(), 0);
    EXPECT_FALSE(mixer.isPlaying(1));
}

TEST_F(MixerTest, ALoopFadesInGoesRoundMakesRoomAndFadesOut) {
    mixer.start(1, steady(0.01f), {.loop = true});
    EXPECT_NEAR(mix(0.025f).back(), heard / 2, 1e-3);
    mix(0.03f);
    // The lowest sample shows that the seams, one each 0.01 seconds, leave no gap.
    EXPECT_NEAR(std::ranges::min(mix(0.9f)), heard, 1e-4);
    mix(2);
    EXPECT_NEAR(std::ranges::min(mix(1)), heard / 2, 1e-4);
    mixer.stop(1);
    EXPECT_NEAR(mix(0.06f).back(), heard / 4, 1e-3);
    mix(0.07f);
    EXPECT_FALSE(mixer.isPlaying(1));
}

TEST_F(MixerTest, TheSoftestOldestGivesWayButNeverAKeptOne) {
    Recording& fanfare = steady();
    fanfare.kept = true;
    mixer.start(1, fanfare, {.volume = 0.1f});
    for (VoiceId id = 2; id <= 16; ++id) mixer.start(id, steady(), {.volume = id == 5 || id == 9 ? 0.5f : 1});
    // All 16 places are taken. Voice 18 then replaces 5, which is as soft as 9 but older; the
    // softer fanfare is kept.
    EXPECT_FALSE(mixer.start(17, steady(), {.minor = true}));
    EXPECT_TRUE(mixer.start(18, steady(), {}));
    for (VoiceId id = 1; id <= 16; ++id) EXPECT_EQ(mixer.isPlaying(id), id != 5) << id;

    mixer.start(19, steady(), {.volume = NAN, .pitch = NAN});
    for (const float sample : mix(0.1f, 3)) ASSERT_TRUE(sample >= 0 && sample < 1) << "limited, not " << sample;
}

TEST_F(MixerTest, OneFileAndOneKindOfHitDoNotPileUp) {
    const Recording& shot = steady();
    EXPECT_TRUE(mixer.start(1, shot, {}));
    mix(0.05f);
    EXPECT_FALSE(mixer.start(2, shot, {}));
    mix(0.02f);
    EXPECT_TRUE(mixer.start(3, shot, {}));
    mix(0.07f);
    EXPECT_TRUE(mixer.start(4, shot, {}));
    // Three starts were accepted, yet two are heard.
    EXPECT_NEAR(mix(0.2f).back(), 2 * heard, 2e-3);

    const auto hit = [&] {
        Recording& recording = steady();
        recording.hitKind = "clash";
        return mixer.start(5, recording, {});
    };
    for (int i = 0; i < 6; ++i) EXPECT_EQ(hit(), i < 4);
    mix(0.11f);
    EXPECT_TRUE(hit());
}

TEST_F(MixerTest, ACrowdIsTakenBackAndASingleBlowIsNot) {
    constexpr int loud = 8192;
    mixer.start(1, steady(0.02f, loud), {});
    EXPECT_NEAR(mix(0.02f).front(), 8 * heard, 1e-3);

    const auto levelOf = [&](VoiceId count) {
        for (VoiceId id = 1; id <= count; ++id) mixer.start(id, steady(4, loud), {});
        // 3.9 seconds pass, so the level is read just before the 4 seconds end.
        for (int block = 0; block < 39; ++block) mix(0.1f);
        const float level = mix(0.05f).front();
        mix(10);
        return level;
    };
    const float one = levelOf(1), eight = levelOf(8);
    EXPECT_GT(eight, one) << "more is still louder";
    EXPECT_LT(eight, 2.5f * one) << "but not eight times";
}

TEST_F(MixerTest, APauseHoldsWhatWasPlayingButNotTheMenusClicks) {
    mixer.start(1, steady(0.1f), {});
    mixer.hold(true);
    mixer.start(2, steady(0.1f), {.volume = 0.5f});
    EXPECT_NEAR(mix(1).front(), heard / 2, 1e-4);
    mixer.hold(false);
    // Voice 1 still has its whole 0.1 seconds, though a second was mixed meanwhile.
    EXPECT_NEAR(mix(0.09f).back(), heard, 1e-4);
}

}  // namespace
