/*
 * Pins down how the collections with long keys treat order, repeated keys and missing ones, and
 * what their set operations leave over.
 */
#include "ui/util/LongKeyCollections.h"

#include <gtest/gtest.h>

TEST(LongHashSet, KeepsItsKeysInOrderAndOnce)
{
    LongHashSet set(2);
    for (int64_t key : {5, 7, 5, 3})
        set.Add(key);
    // The second 5 changes nothing, not even the order.
    EXPECT_EQ((List<int64_t>{5, 7, 3}), set.KeyArray());
    set.Remove(7);
    // Removing a key that isn't there does no harm.
    set.Remove(8);
    EXPECT_EQ((List<int64_t>{5, 3}), set.KeyArray());

    LongHashSet wanted(4);
    for (int64_t key : {1, 3, 5, 9})
        wanted.Add(key);
    LongHashSet added(1);
    added.CopyAndExcept(wanted, set);
    // Of 1, 3, 5 and 9, the set already has 3 and 5.
    EXPECT_EQ((List<int64_t>{1, 9}), added.KeyArray());
    set.Concat(wanted);
    EXPECT_EQ((List<int64_t>{5, 3, 1, 9}), set.KeyArray());
    set.ExceptWith(added);
    EXPECT_EQ((List<int64_t>{5, 3}), set.KeyArray());
}

TEST(LongAnyDictionary, ReadsMissingKeysAsNothingAndKeepsValuesBesideTheirKeys)
{
    LongAnyDictionary<int> map, others;
    for (int key : {1, 2, 3})
        map.Set(key, 10 * key);
    map.Set(2, 21);
    EXPECT_EQ(0, map.Get(4));
    EXPECT_EQ(21, map.GetValueByIndex(1));

    others.Set(1, 10);
    others.Set(2, 20);
    // Takes out only pairs that agree in value, too: 1 goes, but 2 stays, as 21 isn't 20.
    // ExceptWith then goes by the key alone.
    map.ExceptWithKeyValue(others);
    EXPECT_EQ(0, map.Get(1));
    EXPECT_EQ(21, map.Get(2));
    map.ExceptWith(others);
    EXPECT_EQ(1, map.Count());
    EXPECT_EQ(30, map.Get(3));
}
