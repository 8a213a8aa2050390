// What the device remembers survives kills, full and read-only disks, and damage.
#include "engine/app/Preferences.h"

#include "engine/app/TestFolder.h"
#include "engine/scene/Assets.h"

#include <csignal>
#include <fstream>
#include <gtest/gtest.h>
#include <random>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

TEST(Preferences, ComeBackAsTheyWereSaved)
{
    TestFolder folder;
    std::string data = folder.path + "/a/b";
    // The last text is given its length, or it would end at the zero byte.
    const std::string texts[] = {"", "two\nlines\tand \\n a \\ backslash", "日本語 한국어", std::string("zero\0byte", 9)};
    {
        // This store must be gone before the next one opens the folder, as it holds the lock until
        // then.
        Preferences preferences(data);
        EXPECT_EQ(7, preferences.GetInt("missing", 7));
        preferences.SetInt("lowest", INT32_MIN);
        preferences.SetFloat("third", 1.0f / 3);
        for (const std::string& text : texts)
            preferences.SetString("text " + text, text);
        preferences.SetInt("gone", 1);
        preferences.Save();
        preferences.DeleteKey("gone");
        preferences.Save();
        preferences.SetInt("never saved", 1);
    }
    Preferences preferences(data);
    EXPECT_EQ(INT32_MIN, preferences.GetInt("lowest"));
    // Compared exactly: the written text must have enough digits to give back the same float.
    EXPECT_EQ(1.0f / 3, preferences.GetFloat("third"));
    EXPECT_EQ(5, preferences.GetInt("third", 5)) << "a value of another kind is not read as this one";
    for (const std::string& text : texts)
        EXPECT_EQ(text, preferences.GetString("text " + text, "missing"));
    EXPECT_FALSE(preferences.HasKey("gone"));
    EXPECT_FALSE(preferences.HasKey("never saved"));

    struct stat info;
    ASSERT_EQ(0, stat(data.c_str(), &info));
    // Only the owner may enter the folder or read the file.
    EXPECT_EQ(0700u, info.st_mode & 0777);
    ASSERT_EQ(0, stat((data + "/preferences").c_str(), &info));
    EXPECT_EQ(0600u, info.st_mode & 0777);
}

// Saves the same number under three keys, again and again, and reports each number that is safe.
static void SaveForEver(const std::string& folder, int reports) noexcept
{
    Preferences preferences(folder);
    // Goes on from the number that the last round left, so numbers only grow from round to round.
    for (int number = preferences.GetInt("first") + 1;; number++) {
        preferences.SetInt("first", number);
        // Makes the file more than 20000 bytes long, which gives a kill more chance to fall into
        // the writing.
        preferences.SetString("filling", std::string(20000, 'x'));
        preferences.SetInt("last", number);
        preferences.Save();
        if (write(reports, &number, sizeof number) != sizeof number)
            _exit(1);
    }
}

TEST(Preferences, HoldAWholeStateAfterAKillAtAnyMoment)
{
    TestFolder folder;
    std::mt19937 random(1);
    int safe = 0;
    for (int round = 0; round < 60; round++) {
        int reports[2];
        ASSERT_EQ(0, pipe(reports));
        pid_t child = fork();
        if (!child)
            SaveForEver(folder.path, reports[1]);
        // With the parent's copy of this end open, the reading loop below would never see the end
        // of the pipe.
        close(reports[1]);
        int number;
        ASSERT_EQ(sizeof number, read(reports[0], &number, sizeof number));   // it is at work
        usleep(random() % 5000);
        kill(child, SIGKILL);
        // Once the child is reaped, its lock on the folder is gone too, so the parent can open it.
        waitpid(child, nullptr, 0);
        // Reads what is left in the pipe; the last number there is the last Save known to have
        // finished.
        do
            safe = number;
        while (read(reports[0], &number, sizeof number) == sizeof number);
        close(reports[0]);

        Preferences preferences(folder.path);
        int found = preferences.GetInt("first");
        // The child may die after the file was replaced but before its report. If 41 was the last
        // report, 42 may already be in the file; 40 would be a loss.
        ASSERT_TRUE(found == safe || found == safe + 1) << found << " is there, " << safe << " was saved";
        ASSERT_EQ(found, preferences.GetInt("last"));
        safe = found;
    }
    EXPECT_FALSE(std::filesystem::exists(folder.path + "/preferences.damaged"));
}

TEST(Preferences, KeepADamagedFileAside)
{
    TestFolder folder;
    std::string path = folder.path + "/preferences";
    {
        Preferences preferences(folder.path);
        preferences.SetString("login", "secret");
        preferences.Save();
    }
    std::string whole = Assets::ReadFile(path);
    std::string flipped = whole;
    // Byte 20 is the "o" of "login": 14 bytes of head, "text" and a tab, then "l". The line stays
    // well formed with the key "lngin", so only the checksum can tell.
    flipped[20] ^= 1;
    int count = 0;
    // Half a file, one flipped bit and an empty file. Each round's store ends with the round and
    // frees the folder for the next.
    for (const std::string& damaged : {whole.substr(0, whole.size() / 2), flipped, std::string()}) {
        std::ofstream(path) << damaged;
        testing::internal::CaptureStderr();
        Preferences preferences(folder.path);
        std::string message = testing::internal::GetCapturedStderr();
        // Gives ".damaged", then "-2" and "-3" behind it, as PutAside counts.
        std::string aside = path + ".damaged" + (count++ ? "-" + std::to_string(count) : "");
        EXPECT_NE(message.npos, message.find(aside)) << message;
        // The warning goes to a log, so it must not show what was stored.
        EXPECT_EQ(message.npos, message.find("secret")) << message;
        EXPECT_FALSE(preferences.HasKey("login"));
        preferences.SetInt("new", 1);
        preferences.Save();
        std::ifstream kept(aside);
        EXPECT_EQ(damaged, std::string(std::istreambuf_iterator<char>(kept), {}));
    }
}

TEST(Preferences, LoseNothingWhenTheDiskIsFull)
{
    TestFolder folder;
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    // Writing past the size limit raises this signal, which would end the test; ignored, it leaves
    // a failed write.
    auto handler = signal(SIGXFSZ, SIG_IGN);
    {
        Preferences preferences(folder.path);
        preferences.SetInt("old", 1);
        preferences.Save();
        preferences.SetString("long", std::string(5000, 'x'));

        // Stands for a full disk, as 5000 characters don't fit in 1000 bytes. Only the soft limit
        // sinks, so it can be raised again.
        rlimit small{1000, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &small);
        EXPECT_THROW(preferences.Save(), FileError);
        setrlimit(RLIMIT_FSIZE, &before);
        EXPECT_EQ(5000u, preferences.GetString("long").size());
    }
    signal(SIGXFSZ, handler);
    Preferences preferences(folder.path);
    // The failed Save has left the earlier file as it was.
    EXPECT_EQ(1, preferences.GetInt("old"));
    preferences.SetString("long", "now it fits");
    preferences.Save();
}

TEST(Preferences, WorkWithoutADiskUntilItCanBeWritten)
{
    TestFolder folder;
    std::string data = folder.path + "/data";
    // Neither making nor opening the folder can work now, yet the constructor only warns.
    std::ofstream(data) << "a file where the folder should be";
    Preferences preferences(data);
    preferences.SetInt("kept", 1);
    EXPECT_THROW(preferences.Save(), FileError);
    EXPECT_EQ(1, preferences.GetInt("kept"));
    std::filesystem::remove(data);
    // The failed Save kept its mark of a change, so this one makes the folder and writes.
    preferences.Save();
    EXPECT_TRUE(std::filesystem::exists(data + "/preferences"));
}

TEST(Preferences, SaveNothingInAReadOnlyFolderAndSayWhy)
{
    TestFolder folder;
    Preferences preferences(folder.path);
    preferences.SetInt("kept", 1);
    chmod(folder.path.c_str(), 0500);
    bool isRoot = geteuid() == 0;   // root may write everywhere
    // Only the effective user changes; the real one stays root, which allows the way back below.
    if (isRoot)
        ASSERT_EQ(0, seteuid(65534));
    try {
        preferences.Save();
        ADD_FAILURE() << "it was saved";
    } catch (const FileError& error) {
        EXPECT_NE(nullptr, strstr(error.what(), "make the folder writable")) << error.what();
    }
    if (isRoot)
        ASSERT_EQ(0, seteuid(0));
    chmod(folder.path.c_str(), 0700);
    preferences.Save();
}

TEST(Preferences, ServeOneProgramAtATime)
{
    TestFolder folder;
    Preferences preferences(folder.path);
    // Two openings of one folder compete for the lock even within a process, so no second program
    // is needed.
    EXPECT_THROW(Preferences(folder.path), FileError);
}
