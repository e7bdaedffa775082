#include "engine/storage/preferences.h"

#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <ctime>
#include <fstream>

#include "engine/services/format.h"
#include "support/device_test.h"
#include "support/temporary_folder.h"

using namespace engine;
using namespace std::string_literals;

namespace {

struct PreferencesTest : DeviceTest {
    TemporaryFolder folder;
    const std::filesystem::path file = folder.path / "preferences.db";
};

TEST_F(PreferencesTest, AnyTextIsAKeyAndComesBackInTheNextRun) {
    const std::string texts[] = {"", "a\0b"s, "a", "'; DROP TABLE preferences; --", "\xff\xfe", "設定", "12"};
    {
        Preferences before(folder.path);
        before.setInt("cleared", 1);
        before.clear();
        for (const std::string& text : texts) before.setString(text, text);
        before.setString("number", "was a text");
        before.setInt("number", -7);
        before.setFloat("whole", 2);
        before.setFloat("tenth", 0.1f);
        before.setInt("removed", 1);
        before.remove("removed");
    }
    const Preferences after(folder.path);
    for (const std::string& text : texts) EXPECT_EQ(after.getString(text, "missing"), text);
    EXPECT_EQ(after.getInt("number"), -7);
    EXPECT_EQ(after.getFloat("whole"), 2);
    EXPECT_EQ(after.getFloat("tenth"), 0.1f);
    EXPECT_EQ(after.getInt("whole", 5), 5);
    EXPECT_EQ(after.getInt("12", 5), 5);
    EXPECT_FALSE(after.has("removed") || after.has("cleared"));
}

TEST_F(PreferencesTest, AKilledProcessLosesNoWriteThatHadReturned) {
    int returned[2];
    ASSERT_EQ(pipe(returned), 0);
    const pid_t writer = fork();
    if (writer == 0) {
        Preferences preferences(folder.path);
        for (int i = 0;; ++i) {
            preferences.setInt(toText(i), i);
            if (write(returned[1], &i, sizeof i) < 0) _exit(1);
        }
    }
    close(returned[1]);
    int last = -1;
    while (read(returned[0], &last, sizeof last) > 0) {
        if (last == 3000) kill(writer, SIGKILL);
    }
    close(returned[0]);
    waitpid(writer, nullptr, 0);

    ASSERT_GE(last, 3000);
    const Preferences after(folder.path);
    for (int i = 0; i <= last; ++i) ASSERT_EQ(after.getInt(toText(i), -1), i);
}

TEST_F(PreferencesTest, AWriteIsCheap) {
    constexpr int writes = 3000;
    Preferences preferences(folder.path);
    const std::clock_t start = std::clock();
    for (int i = 0; i < writes; ++i) preferences.setInt(toText(i % 200), i);
    EXPECT_LT(1000.0 * double(std::clock() - start) / CLOCKS_PER_SEC / writes, 0.1) << "milliseconds of processor time";
}

TEST_F(PreferencesTest, ADamagedStoreIsSetAsideAndANewOneStarted) {
    int damages = 0;
    for (const int place : {0, 4096}) {  // the file's head, and the table
        Preferences(folder.path).setInt("gold", 5);
        std::fstream(file, std::ios::in | std::ios::out).seekp(place) << std::string(200, '?');
        {
            Preferences fresh(folder.path);
            EXPECT_FALSE(fresh.has("gold"));
            fresh.setInt("level", 2);
        }
        EXPECT_TRUE(std::filesystem::exists(format("{0}.damaged-{1}", file.string(), ++damages)));
        EXPECT_EQ(device.takeErrors().size(), 1u);
        EXPECT_EQ(Preferences(folder.path).getInt("level"), 2);
    }
}

TEST_F(PreferencesTest, WithoutAPlaceToWriteTheGameGoesOnAndSaysSo) {
    std::ofstream(folder.path / "taken") << "a file, not a folder";
    Preferences preferences(folder.path / "taken");
    preferences.setInt("gold", 5);
    EXPECT_EQ(preferences.getInt("gold"), 5);
    EXPECT_EQ(device.takeErrors().size(), 1u);
}

}  // namespace
