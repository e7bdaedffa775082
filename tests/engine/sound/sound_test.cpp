/*
 * Checks sound from the request by name down to the samples that a card would get. The SoundTest
 * cases mostly read the log of played effects, so they need no loudspeaker. HeardTest lets SDL
 * write its output to a file and measures peaks in it. The driver is chosen by environment
 * variables, which have to be set before openLoudspeaker().
 */
#include "engine/sound/sound.h"

#include <cstdlib>
#include <thread>

#include "engine/core/json.h"
#include "engine/sound/mixer.h"
#include "engine/sound/sound_source.h"
#include "support/device_test.h"
#include "support/temporary_folder.h"

using namespace engine;

namespace {

using SoundTest = DeviceTest;

TEST_F(SoundTest, ASetNeverGivesTheSameTwiceRunningAndAMissingSoundIsSilence) {
    Sound& sound = the<Sound>();
    // What cannot be found gives 0 instead of a voice and leaves no entry in the log.
    for (const char* missing : {"", "nothing", "jump9", "../BattleSong"}) EXPECT_EQ(sound.play(missing), 0u);
    EXPECT_TRUE(sound.played().empty());

    std::set<std::string> drawn;
    std::string before;
    for (int i = 0; i < 50; ++i) {
        sound.play("jump");
        // The first round compares with an empty name, later ones with the draw before.
        EXPECT_NE(sound.played().back().effect, before);
        before = sound.played().back().effect;
        drawn.insert(before);
    }
    EXPECT_THAT(drawn, testing::ElementsAre("jump1", "jump2", "jump3"));
}

TEST_F(SoundTest, ASourceIsHeardFromItsSideOfTheView) {
    device.build(R"({"at": [100, 0], "components": [{"type": "Camera", "height": 9}]})");
    const auto source = device.build(R"({"components": [{"type": "SoundSource"}]})");
    // Height 9 in the default 16:9 shape is 16 wide, so the edges lie 8 from the middle at 100. 96
    // is 4 to the left, which gives -0.5, and 500 is held at 1.
    for (const auto& [x, side] : {std::pair{96.f, -0.5f}, {100.f, 0.f}, {500.f, 1.f}}) {
        source->setPosition({x, 0});
        source->need<SoundSource>().playOnce("bomb");
        EXPECT_NEAR(the<Sound>().played().back().manner.side, side, 1e-3) << x;
    }
}

TEST_F(SoundTest, WithoutASoundCardTheGameGoesOn) {
    // SDL has no driver of this name, so opening fails, but requests are still counted.
    setenv("SDL_AUDIODRIVER", "none", true);
    EXPECT_FALSE(the<Sound>().openLoudspeaker());
    the<Sound>().playMusic("BattleSong");
    the<Sound>().play("click");
    device.run(0.1f);
    EXPECT_EQ(the<Sound>().timesPlayed("click"), 1);
}

TEST_F(SoundTest, AToolHearsTheNextSecondsAtOnce) {
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Sound& sound = the<Sound>();
    ASSERT_TRUE(sound.openLoudspeaker());
    sound.record(0);  // else the card may begin the sound before it is recorded
    sound.play("bomb");
    const MixReport report = sound.record(0.5f);
    // Half a second at 44100 frames with two samples each.
    EXPECT_EQ(report.stereo.size(), 44100u);
    EXPECT_GT(std::ranges::max(report.stereo), 0.1f);
    EXPECT_EQ(report.effects.at("bomb").times, 1);
}

/// The whole way from the Ogg files to the card, which SDL's "disk" driver replaces by a file.
struct HeardTest : DeviceTest {
    void SetUp() override {
        setenv("SDL_AUDIODRIVER", "disk", true);
        setenv("SDL_DISKAUDIOFILE", file.c_str(), true);
        // Milliseconds between two writes. A short wait lets the file grow faster than real time.
        setenv("SDL_DISKAUDIODELAY", "1", true);
        ASSERT_TRUE(the<Sound>().openLoudspeaker());
    }

    /// The highest sample of the next second that the card plays.
    float listen() {
        // Bytes in a second: 44100 frames of two floats, 352800.
        constexpr std::size_t second = 44100 * 2 * sizeof(float);
        const std::size_t from = heardUpTo;
        const std::size_t until = std::filesystem::file_size(file) + second;
        // Gives up after 5000 waits of 2 ms, about 10 seconds, and then measures what has come.
        for (int tries = 0; tries < 5000 && std::filesystem::file_size(file) < until; ++tries) {
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
        const std::string bytes = readFile(file).value();
        // Counted in whole samples. A sample that is half written is cut off by the division and
        // read by the next call.
        heardUpTo = bytes.size() / sizeof(float);
        float peak = 0;
        // Starts where the last call ended, so what was written between two calls counts too.
        for (std::size_t i = from; i < heardUpTo; ++i) {
            float sample = 0;
            std::memcpy(&sample, bytes.data() + i * sizeof sample, sizeof sample);
            peak = std::max(peak, std::abs(sample));
        }
        return peak;
    }

    /// The same, once fades have had their time.
    float listenSettled() {
        device.run(1);
        // This peak is thrown away: it covers the time since the last call, in which the old sound
        // was still fading.
        listen();
        return listen();
    }

    TemporaryFolder folder;
    // Must be declared after folder, from whose path it is made.
    const std::string file = folder.path / "heard.raw";
    std::size_t heardUpTo = 0;
};

TEST_F(HeardTest, EffectsAndMusicReachTheCard) {
    Sound& sound = the<Sound>();
    EXPECT_EQ(listen(), 0);
    sound.play("hurt_blunt");
    EXPECT_THAT(listen(), testing::AllOf(testing::Gt(0.2f), testing::Lt(0.7f)));

    sound.playMusic("BattleSong");
    EXPECT_GT(listenSettled(), 0.02f);
    sound.setSuspended(true);
    EXPECT_EQ(listenSettled(), 0);
    sound.setSuspended(false);
    sound.playMusic("MainBackgroundSong");
    EXPECT_GT(listenSettled(), 0.02f);
    sound.musicVolume = 0;
    EXPECT_EQ(listenSettled(), 0);
}

TEST_F(HeardTest, ALoopStopsWithThePauseAndWithItsObject) {
    const auto torch = device.build(
        R"({"components": [{"type": "SoundSource", "sound": "burning", "loop": true, "playOnShow": true}]})");
    EXPECT_GT(listenSettled(), 0.02f);
    device.timeScale = 0;
    EXPECT_EQ(listenSettled(), 0);
    device.timeScale = 1;
    EXPECT_GT(listenSettled(), 0.02f);
    torch->setActive(false);
    // Asking a hidden object to play must not bring the loop back.
    torch->need<SoundSource>().play();
    EXPECT_EQ(listenSettled(), 0);
}

}  // namespace
