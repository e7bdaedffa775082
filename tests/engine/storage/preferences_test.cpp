/*
 * Checks that saved values survive kills, full disks, missing rights and damage. A test writes
 * through one Preferences, lets it end or dies with it, and opens another on the same folder to
 * see what was really stored. Whatever kills the process or gives up rights runs in a forked
 * child, so that the test itself lives on. Changes are stored by commit(), by the end of a frame
 * or when the object is destroyed, which is why many objects here live in a block of their own or
 * for a single line.
 */
#include "engine/storage/preferences.h"

#include <sqlite3.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <fstream>

#include "engine/services/format.h"
#include "engine/storage/folder_lock.h"
#include "support/device_test.h"
#include "support/full_disk.h"
#include "support/temporary_folder.h"

using namespace engine;
using namespace std::string_literals;

namespace {

/// How it has ended: 0 if `run` said true.
int inOtherProcess(const std::function<bool()>& run) {
    const pid_t other = fork();
    // _exit leaves without running the destructors and exit handlers that the child has copied
    // from the test.
    if (other == 0) _exit(run() ? 0 : 1);
    int ended = -1;
    waitpid(other, &ended, 0);
    // The raw status of waitpid, not an exit code: a child that returns false gives 256, and one
    // that was killed is read with WTERMSIG.
    return ended;
}

/// For good. Root may write anything, so it becomes somebody else.
void loseRightToWrite(const std::filesystem::path& folder) {
    constexpr uid_t nobody = 65534;
    // The files come first, while the folder can still be changed. 0555 then lets anyone enter and
    // read it, but create nothing there, not even a log beside the database.
    for (const auto& file : std::filesystem::directory_iterator(folder)) chmod(file.path().c_str(), 0444);
    chmod(folder.c_str(), 0555);
    // There is no way back from this, so it may be called only in a child. Code 2 makes the
    // caller's check fail if the change of user is refused.
    if (geteuid() == 0 && setuid(nobody) != 0) _exit(2);
}

struct PreferencesTest : DeviceTest {
    TemporaryFolder folder;
    const std::filesystem::path file = folder.path / "preferences.db";
};

TEST_F(PreferencesTest, AnyTextIsAKeyAndComesBackInTheNextRun) {
    // "a" and "a\0b" differ only behind a zero byte, so a key cut there would make them one.
    // "\xff\xfe" is not valid UTF-8.
    const std::string texts[] = {"", "a\0b"s, "a", "'; DROP TABLE preferences; --", "\xff\xfe", "設定", "12"};
    {
        Preferences before(folder.path);
        before.setInt("cleared", 1);
        before.commit();
        before.clear();
        for (const std::string& text : texts) before.setString(text, text);
        before.setString("number", "was a text");
        before.setInt("number", -7);
        before.setFloat("whole", 2);
        before.setFloat("tenth", 0.1f);
        before.setInt("removed", 1);
        before.commit();
        // Nothing commits this removal but the end of the block.
        before.remove("removed");
    }
    const Preferences after(folder.path);
    for (const std::string& text : texts) EXPECT_EQ(after.getString(text, "missing"), text);
    EXPECT_EQ(after.getInt("number"), -7);
    EXPECT_EQ(after.getFloat("whole"), 2);
    EXPECT_EQ(after.getFloat("tenth"), 0.1f);
    // A value keeps its type: neither a float nor a text that looks like a number is read as an
    // int, so the fallback of 5 comes back.
    EXPECT_EQ(after.getInt("whole", 5), 5);
    EXPECT_EQ(after.getInt("12", 5), 5);
    EXPECT_FALSE(after.has("removed") || after.has("cleared"));
}

TEST_F(PreferencesTest, AKilledGameHasEachFrameWholeOrNotAtAll) {
    // The last thing that happens in a frame is the start of a scene that has come with it.
    struct Buyer : Behaviour {
        void start() override { the<Preferences>().setInt("goods", the<Preferences>().getInt("paid")); }
    };
    // The first round dies after the frame and leaves 100 and 100. The second sets paid to 200 but
    // dies within the frame, before goods follows, so both must still be 100.
    for (const bool insideFrame : {false, true}) {
        const int ended = inOtherProcess([&] {
            Device game({.dataFolder = folder.path});
            const Device::Use use(game);
            the<Scenes>().onLoaded.add(nullptr, [&] {
                if (insideFrame) raise(SIGKILL);
                game.make("Buyer").add<Buyer>();
            });
            the<Preferences>().setInt("paid", the<Preferences>().getInt("paid") + 100);
            // A step alone must not store the new value of paid, or the second round would find
            // 200.
            game.step();
            the<Scenes>().load("");
            game.frame(0);
            return raise(SIGKILL) == 0;
        });
        EXPECT_EQ(WTERMSIG(ended), SIGKILL);
        const Preferences after(folder.path);
        EXPECT_EQ(after.getInt("paid"), 100);
        EXPECT_EQ(after.getInt("goods"), 100);
    }
}

TEST_F(PreferencesTest, AFirstStartThatIsKilledLeavesNothingThatLooksDamaged) {
    for (const int bytes : {0, 512, 4096, 8192}) {  // each lets it come further
        SCOPED_TRACE(bytes);
        const std::filesystem::path save = folder.path / std::to_string(bytes);
        const int ended = inOtherProcess([&] {
            const FullDisk full(bytes);
            // The system sends SIGXFSZ when a write passes the limit on file size. Turning it into
            // SIGKILL ends the child at that very write, with the store half made.
            std::signal(SIGXFSZ, [](int) { raise(SIGKILL); });
            return Preferences(save).isSaving();
        });
        EXPECT_EQ(WTERMSIG(ended), SIGKILL);
        const Preferences after(save);
        // What the killed start left behind must be taken up as new, not set aside as damaged.
        EXPECT_TRUE(after.isSaving() && !after.startedAnew());
    }
}

TEST_F(PreferencesTest, WhatAFullDiskRefusedIsStoredTogetherOnceThereIsRoom) {
    Preferences preferences(folder.path);
    preferences.setInt("gold", 100);
    preferences.commit();
    {
        // The limit counts from the present length of SQLite's write-ahead log. Gold fits into
        // 8192 more bytes, the prize of 50,000 does not.
        const FullDisk full(std::filesystem::file_size(file.string() + "-wal") + 8192);  // room for the price alone
        preferences.setInt("gold", 0);
        preferences.setString("prize", std::string(50'000, 'x'));
        preferences.commit();
    }
    EXPECT_FALSE(preferences.isSaving());
    EXPECT_EQ(device.takeErrors().size(), 1u);
    // Gold at 0 without the prize would be half a purchase, so the whole commit has to be missing.
    EXPECT_EQ(Preferences(folder.path).getInt("gold"), 100);

    preferences.setInt("later", 1);
    preferences.commit();
    EXPECT_TRUE(preferences.isSaving());
    // The next commit brings along what was refused before.
    EXPECT_THAT(Preferences(folder.path).keys(), testing::ElementsAre("gold", "later", "prize"));
}

TEST_F(PreferencesTest, ADiskThatIsFullAtTheStartLosesNothingThatIsPlayedAfterwards) {
    for (const bool hasSave : {false, true}) {
        const std::filesystem::path save = folder.path / (hasSave ? "old" : "new");
        if (hasSave) Preferences(save).setInt("level", 28);
        // Optional, so that the limit can be lifted in the middle of the round while the game
        // keeps running.
        std::optional<FullDisk> full(std::in_place, 0);
        Device game({.dataFolder = save});
        const Device::Use use(game);
        the<Preferences>().setInt("gold", 5);
        game.run(10);
        const bool wasSaving = the<Preferences>().isSaving();
        full.reset();  // before anything is printed
        EXPECT_FALSE(wasSaving);
        EXPECT_EQ(std::filesystem::exists(save / "preferences.db"), hasSave) << "an empty file would look damaged";

        game.run(3.1f);  // without another change
        // The store tries again by itself within these 3.1 seconds.
        EXPECT_TRUE(the<Preferences>().isSaving());
        const Preferences after(save);
        EXPECT_EQ(after.getInt("gold"), 5);
        EXPECT_EQ(after.getInt("level"), hasSave ? 28 : 0);
    }
}

TEST_F(PreferencesTest, ASaveThatAppearsLaterIsNotWrittenOver) {
    const std::filesystem::path away = folder.path / "away", save = folder.path / "save";
    Preferences(away).setInt("level", 28);
    // A file where the folder should be keeps fresh from opening its store.
    std::ofstream(save) << "not mounted";
    {
        Preferences fresh(save);
        std::filesystem::remove(save);
        std::filesystem::rename(away, save);
        // Now there is a real save at the path, which fresh has never read. Writing its level of 1
        // would destroy the 28.
        fresh.setInt("level", 1);
    }
    EXPECT_EQ(Preferences(save).getInt("level"), 28);
    EXPECT_EQ(device.takeErrors().size(), 1u);
}

TEST_F(PreferencesTest, ASaveIsReadWhereNothingCanBeWritten) {
    namespace fs = std::filesystem;
    // The child may become another user, who has to pass through this folder to reach the save.
    fs::permissions(folder.path, fs::perms::group_exec | fs::perms::others_exec, fs::perm_options::add);
    for (const bool killed : {false, true}) {  // which leaves its newest progress in the log
        for (const bool diskIsFull : {false, true}) {
            // Percent, question mark and hash have a meaning of their own in a URI, so the path
            // must be escaped if it is put into one.
            const fs::path save = folder.path / format("100%? #{0}{1}", int(killed), int(diskIsFull));
            SCOPED_TRACE(save);
            inOtherProcess([&] {
                Preferences before(save);
                before.setInt("level", 28);
                before.commit();
                // Unless killed, the child closes the store in order as it returns. Its status
                // does not matter here.
                return killed && raise(SIGKILL);
            });
            // SQLite keeps the index of its log here. It cannot be made anew where nothing can be
            // written.
            fs::remove(save / "preferences.db-shm");
            const int ended = inOtherProcess([&] {
                std::optional<FullDisk> full;
                if (diskIsFull) full.emplace(0);
                else loseRightToWrite(save);
                const Preferences after(save);
                return after.getInt("level") == 28 && !after.isSaving() && !after.startedAnew();
            });
            EXPECT_EQ(ended, 0);
            // Without the right to write, the files in it could not be removed afterwards.
            fs::permissions(save, fs::perms::owner_all);
        }
    }
}

TEST_F(PreferencesTest, AFolderIsForOneGameAtATime) {
    const std::filesystem::path save = folder.path / "not" / "there";
    std::optional<FolderLock> first(std::in_place, save);
    EXPECT_FALSE(first->isTaken());
    // Both locks are held by one process, so a lock that counts per process would not notice the
    // second.
    EXPECT_TRUE(FolderLock(save).isTaken());
    EXPECT_FALSE(FolderLock(folder.path).isTaken());
    first.reset();
    EXPECT_FALSE(FolderLock(save).isTaken());
}

TEST_F(PreferencesTest, ADamagedStoreIsSetAsideAndANewOneStarted) {
    const auto scrawlAt = [&](int place) {
        // Opened for reading and writing, the file keeps its length and the rest of its bytes. The
        // place is captured by value because the parameter is gone when the damage is done.
        return [&, place] { std::fstream(file, std::ios::in | std::ios::out).seekp(place) << std::string(200, '?'); };
    };
    const auto cutTo = [&](int bytes) { return [&, bytes] { std::filesystem::resize_file(file, bytes); }; };
    const std::pair<const char*, std::function<void()>> damages[] = {
        {"its head", scrawlAt(0)},
        {"the table's rows", scrawlAt(4096)},
        {"empty", cutTo(0)},
        {"one byte", cutTo(1)},  // which SQLite takes for empty, and so for new
        {"no table", [&] {
             sqlite3* database = nullptr;
             sqlite3_open(file.c_str(), &database);
             sqlite3_exec(database, "DROP TABLE preferences", nullptr, nullptr, nullptr);
             sqlite3_close(database);
         }}};
    int number = 0;
    for (const auto& [name, damage] : damages) {
        SCOPED_TRACE(name);
        // Ends at once, so gold is in the file before the damage. From the second round on this is
        // the store that replaced the last damaged one.
        Preferences(folder.path).setInt("gold", 5);
        damage();
        // Measured before the next opening, which moves the file away.
        const auto bytes = std::filesystem::file_size(file);
        {
            Preferences fresh(folder.path);
            EXPECT_FALSE(fresh.has("gold"));
            EXPECT_TRUE(fresh.startedAnew() && fresh.isSaving());
            fresh.setInt("level", 2);
        }
        // The number rises from 1 to 5, since files set aside in earlier rounds are still there
        // and must not be replaced.
        const std::filesystem::path aside = format("{0}.damaged-{1}", file.string(), ++number);
        ASSERT_TRUE(std::filesystem::exists(aside));
        EXPECT_EQ(std::filesystem::file_size(aside), bytes);
        EXPECT_EQ(device.takeErrors().size(), 1u);
        EXPECT_EQ(Preferences(folder.path).getInt("level"), 2);
    }
}

TEST_F(PreferencesTest, WithoutAPlaceToWriteTheGameGoesOnAndSaysSo) {
    std::ofstream(folder.path / "taken") << "a file, not a folder";
    Preferences preferences(folder.path / "taken");
    preferences.setInt("gold", 5);
    // The value is kept in memory, though it cannot be stored.
    EXPECT_EQ(preferences.getInt("gold"), 5);
    EXPECT_FALSE(preferences.isSaving());
    EXPECT_EQ(device.takeErrors().size(), 1u);
}

}  // namespace
