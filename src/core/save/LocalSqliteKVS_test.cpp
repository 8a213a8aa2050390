/*
 * Checks the store on real files. The KeyValueStore tests run twice, with and without the cache,
 * and have to give the same answers; the others kill a writing process and open a damaged file.
 */
#include "core/save/LocalSqliteKVS.h"

#include "engine/app/TestFolder.h"

#include <fstream>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

struct KeyValueStore : testing::TestWithParam<bool> {
    TestFolder folder;
    // The folder "below" doesn't exist yet, so the constructor has to make it.
    std::string path = folder.path + "/below/store.db";
};

INSTANTIATE_TEST_SUITE_P(WithAndWithoutCache, KeyValueStore, testing::Bool());

TEST_P(KeyValueStore, RemembersUntilItIsToldOtherwise)
{
    {
        LocalSqliteKVS store(path, GetParam());
        store.Set("a", "1");
        store.Set("a", "2");
        store.Set("b", "");
        store.Set("c", "3");
        store.Delete("c");
        store.Delete("never there");
    }
    // The first store is closed by now, so these answers come from the file.
    LocalSqliteKVS store(path, GetParam());
    EXPECT_EQ("2", store.Get("a"));
    EXPECT_EQ("", store.Get("b"));
    EXPECT_EQ(std::nullopt, store.Get("c"));
    EXPECT_EQ(List<std::string>({"a", "b"}), store.GetAll());
    store.DisableCache();
    EXPECT_EQ("2", store.Get("a"));
    store.DeleteAll();
    EXPECT_EQ(std::nullopt, store.Get("a"));
    store.Dispose();
    store.Dispose();
}

TEST_P(KeyValueStore, TakesBackWhatAFailedTransactionChanged)
{
    LocalSqliteKVS store(path, GetParam());
    store.Set("kept", "1");
    EXPECT_THROW(store.Transaction([&] {
        store.Set("new", "1");
        store.Delete("kept");
        throw std::runtime_error("expected");
    }),
                 std::runtime_error);
    // With the cache on, this fails if the rollback leaves the cache as the block changed it.
    EXPECT_EQ(std::nullopt, store.Get("new"));
    EXPECT_EQ("1", store.Get("kept"));
    store.Transaction([&] { store.Set("new", "2"); });
    EXPECT_EQ("2", store.Get("new"));
}

TEST_P(KeyValueStore, FindsKeysByTheirBeginning)
{
    LocalSqliteKVS store(path, GetParam());
    for (const char* key : {"a_bc", "axbc", "100%", "1000"})
        store.Set(key, "");
    // Unescaped, "_" would match "axbc" as well, and "%" in the next check "1000".
    EXPECT_EQ(List<std::string>({"a_bc"}), store.FindLike(LocalSqliteKVS::EscapeLikePattern("a_b") + "%"));
    EXPECT_EQ(List<std::string>({"100%"}), store.FindLike(LocalSqliteKVS::EscapeLikePattern("100%")));
    EXPECT_EQ(List<std::string>(), store.FindLike(LocalSqliteKVS::EscapeLikePattern("v/") + "%"));
}

// Whatever the moment: what was there before is there, and the file can be used.
TEST(KeyValueStoreOnDisk, SurvivesAKillWhileItIsWrittenTo)
{
    TestFolder folder;
    std::string path = folder.path + "/store.db";
    {
        // Closed again at the end of the statement, as an open SQLite connection must not be
        // carried across a fork.
        LocalSqliteKVS(path, true).Set("first", "1");
    }
    for (int i = 0; i < 10; i++) {
        pid_t child = fork();
        if (!child) {
            LocalSqliteKVS store(path, true);
            for (int n = 0;; n++)
                store.Transaction([&] {
                    for (int k = 0; k < 50; k++)
                        store.Set("key " + std::to_string(k), std::to_string(n) + std::string(500, 'x'));
                });
        }
        // The kill comes after 20 to 47 milliseconds, to hit different moments of writing.
        usleep(20'000 + i * 3'000);
        kill(child, SIGKILL);
        // Waits until the child is really gone, and its file locks with it.
        waitpid(child, nullptr, 0);
        LocalSqliteKVS store(path, true);
        EXPECT_EQ("1", store.Get("first"));
        // Both keys are written in one transaction, so they match: the same round, or both missing
        // if none was committed.
        EXPECT_EQ(store.Get("key 0"), store.Get("key 49"));
    }
}

TEST(KeyValueStoreOnDisk, TellsADamagedFile)
{
    TestFolder folder;
    std::ofstream(folder.path + "/store.db") << std::string(5000, 'x');
    EXPECT_THROW(LocalSqliteKVS(folder.path + "/store.db", true), DatabaseCorruptionException);
}
