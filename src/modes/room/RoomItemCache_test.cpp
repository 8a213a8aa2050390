/*
 * Checks how the cache shares its budget between floors, tells levels of an item apart and starts
 * anew for another viewer. Each test reports keys as loaded, sets what floors need and compares
 * what TakeUnused gives back.
 */
#include "modes/room/RoomItemCache.h"

#include <gtest/gtest.h>

static constexpr int MB = 1024 * 1024;

// Items of one megabyte each, numbered from `first`
static HashSet<int64_t> Items(int first, int count)
{
    HashSet<int64_t> keys;
    for (int i = 0; i < count; i++)
        keys.Add(RoomItemCache::Key(first + i, 1));
    return keys;
}

static void Load(RoomItemCache& cache, const HashSet<int64_t>& keys)
{
    for (int64_t key : keys)
        cache.Loaded(key);
}

TEST(RoomItemCaches, KeepOtherFloorsAsFarAsTheirShareReaches)
{
    RoomItemCache cache;
    auto sizeOf = [](int64_t) { return MB; };
    HashSet<int64_t> first = Items(100, 10), second = Items(200, 15), third = Items(300, 10);
    // Floors 0 and 2 make 20 MB, below the limit, so only the last call, for floor 1, cuts
    // anything. Floor 1 is the shown one then and keeps its 15 items.
    for (int floor : {0, 2, 1}) {
        const HashSet<int64_t>& keys = floor == 0 ? first : floor == 1 ? second : third;
        Load(cache, keys);
        cache.Keep(-1, floor, keys, sizeOf);
    }
    // 35 MB want to stay, 30 may. A floor of 10 MB has a share of 8.57.
    List<int64_t> unused = cache.TakeUnused();
    EXPECT_EQ((List<int64_t>{RoomItemCache::Key(108, 1), RoomItemCache::Key(109, 1), RoomItemCache::Key(308, 1),
                             RoomItemCache::Key(309, 1)}),
              unused);
    // The first call has already forgotten those keys.
    EXPECT_TRUE(cache.TakeUnused().IsEmpty());
}

TEST(RoomItemCaches, KnowThatAnItemIsStillThereAtAnotherLevel)
{
    RoomItemCache cache;
    for (int level : {1, 2})
        cache.Loaded(RoomItemCache::Key(100, level));
    cache.KeepOnly(0, {RoomItemCache::Key(100, 2)});
    EXPECT_EQ((List<int64_t>{RoomItemCache::Key(100, 1)}), cache.TakeUnused());
    EXPECT_TRUE(cache.IsNeeded(100));
    cache.KeepOnly(0, {});
    EXPECT_FALSE(cache.IsNeeded(100));
}

TEST(RoomItemCaches, ForgetEverythingInAnotherPlayersRoom)
{
    RoomItemCache cache;
    auto sizeOf = [](int64_t) { return 1; };
    Load(cache, Items(100, 3));
    cache.Keep(-1, 0, Items(100, 3), sizeOf);
    // Item 102 is now wanted by two floors, so replacing the set of floor 0 alone would not free
    // it.
    cache.Keep(-1, 1, Items(102, 1), sizeOf);
    EXPECT_TRUE(cache.TakeUnused().IsEmpty());
    cache.Keep(4711, 0, Items(101, 1), sizeOf);
    EXPECT_EQ((List<int64_t>{RoomItemCache::Key(100, 1), RoomItemCache::Key(102, 1)}), cache.TakeUnused());
    // The largest id and level that fit into the 16 and 4 bits read back from a key.
    EXPECT_EQ(65535, RoomItemCache::ItemIdOf(RoomItemCache::Key(65535, 15)));
    EXPECT_EQ(15, RoomItemCache::LevelOf(RoomItemCache::Key(65535, 15)));
}
