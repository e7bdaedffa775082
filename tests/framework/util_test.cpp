/*
 * Checks small helpers of the framework: random draws, dates, the object pool, the reading of
 * stacks, the frame rate display and the lookup of templates. The tests do not build on one
 * another. Where time matters, they set the wall clock or run the device by hand, so the expected
 * values can be worked out beforehand.
 */
#include "engine/interface/label.h"
#include "engine/services/wall_clock.h"
#include "framework/components/fps_display.h"
#include "framework/util/dates.h"
#include "framework/util/object_pool.h"
#include "framework/util/random_util.h"
#include "framework/util/resources_manager.h"
#include "framework/util/vyr_string.h"
#include "support/device_test.h"

using namespace engine;

namespace {

using UtilTest = DeviceTest;
using Ids = std::vector<int>;

TEST_F(UtilTest, ADrawWithAnExclusionIsEvenOverAllOthers) {
    for (const int excluded : {1, 4, 5}) {
        std::map<int, int> counts;
        // 4000 draws over the four left are 1000 each. Taking the neighbour whenever the excluded
        // one comes up would give it about 1600 and the others 800.
        for (int i = 0; i < 4000; ++i) ++counts[RandomUtil::RandomIntList(Ids{1, 2, 3, 4, 5}, excluded)];
        EXPECT_FALSE(counts.contains(excluded));
        for (const auto& [id, count] : counts) EXPECT_NEAR(count, 1000, 120) << id << " without " << excluded;
    }
}

TEST_F(UtilTest, ADrawEndsAlsoWhenNothingIsLeft) {
    EXPECT_EQ(RandomUtil::RandomIntList(Ids{}, 3), 0);
    EXPECT_EQ(RandomUtil::RandomIntList(Ids{3}, 3), 3);
    // With two lists the excluded one comes first, unlike the calls above, where the excluded
    // number is last.
    EXPECT_EQ(RandomUtil::RandomIntList(Ids{1, 2}, Ids{1, 2, 9}), 9);
    EXPECT_THAT(RandomUtil::RandomIntList(Ids{1, 2}, Ids{1, 2}), testing::AnyOf(1, 2));
}

TEST_F(UtilTest, StampsAreUniversalAndDatesLocal) {
    the<WallClock>().set(DateTime::of(2024, 2, 29, 23, 59, 59), TimeSpan::fromHours(2));
    EXPECT_EQ(Common::DateUtil::GetTimeStamp(true), 1'709'251'199);
    EXPECT_EQ(Common::DateUtil::GetFromTimeStampSeconds(1'709'251'199), DateTime::of(2024, 3, 1, 1, 59, 59));
    EXPECT_EQ(VyrTimeUtils::CurrentTime(true), "2024-03-01 01:59:59 000");

    const double before = double(VyrTimeUtils::CurrentTimeMillis());
    // A day on the wall clock must not count: the span comes from the two seconds the device has
    // run.
    the<WallClock>().advance(TimeSpan::fromDays(1));
    device.run(2);
    EXPECT_NEAR(VyrTimeUtils::GetTimeSpan(before), 2000, 2);
}

TEST_F(UtilTest, APoolLendsAgainWhatCameBackAndNoticesADoubleReturn) {
    Common::ObjectPool<std::string> pool({}, [](std::string& text) { text.clear(); });
    std::string& first = pool.Get();
    first = "used";
    pool.Release(first);
    // Had the second return been accepted, the pool would hold the text twice and lend it to two
    // users at once.
    pool.Release(first);
    EXPECT_THAT(device.takeErrors(), testing::ElementsAre("Trying to release obj that is already released to pool"));
    EXPECT_EQ(&pool.Get(), &first);
    EXPECT_EQ(first, "");
    EXPECT_NE(&pool.Get(), &first);
    EXPECT_EQ(pool.countAll(), 2);
}

TEST_F(UtilTest, StacksAreReadFrameByFrame) {
    using VyrString::StackFrame;
    EXPECT_THAT(VyrString::ParseStackTraceString("Game.Bow.step (int n) (at a/bow.cpp:12)\nno frame\nDevice.step ()\n"),
                testing::ElementsAre(
                    StackFrame{{"class", "Game.Bow"}, {"method", "step"}, {"file", "a/bow.cpp"}, {"line", "12"}},
                    StackFrame{{"class", "Device"}, {"method", "step"}, {"file", ""}, {"line", "0"}}));
    // A last line without a line break is not read, though it looks like a frame.
    EXPECT_TRUE(VyrString::ParseStackTraceString("no frame\nDevice.step ()").empty());
}

TEST_F(UtilTest, TheFrameRateIsShownAlsoInThePause) {
    Object& host = device.make("Host");
    FPSDisplay* display = host.add<FPSDisplay>();
    device.timeScale = 0;
    // 1 / 0.04 = 25, over 30 frames or 1.2 real seconds, while the time scale is 0.
    for (int frame = 0; frame < 30; ++frame) device.frame(0.04f);
    EXPECT_EQ(host.below<Label>()->shown(), "25 FPS");
    display->destroy();
    EXPECT_TRUE(host.children().empty());
}

TEST_F(UtilTest, APathWithoutATemplateGivesNone) {
    EXPECT_TRUE(Common::ResourcesManager::getPrefab("Scenes/Start"));
    EXPECT_FALSE(Common::ResourcesManager::getPrefab("Prefabs/UI/NoSuchPage"));
}

}  // namespace
