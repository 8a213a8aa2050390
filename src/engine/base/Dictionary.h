// A map and a set that are walked in the order of insertion, because results depend on that order in many places.
// Changing one inside a loop over it raises an error.
#pragma once

#include "engine/base/HashIndex.h"

#include <utility>
#include <variant>
#include <vector>

template <class K, class V>
class Dictionary {
public:
    struct Entry {
        K key{};
        V value{};
    };

    Dictionary() = default;
    Dictionary(std::initializer_list<Entry> entries)
    {
        for (const Entry& entry : entries)
            Add(entry.key, entry.value);
    }

    int Count() const { return index.Count(); }
    bool ContainsKey(const K& key) const { return Find(key) >= 0; }

    // A key that is there already is an error; Set overwrites.
    V& Add(const K& key, V value)
    {
        if (Find(key) >= 0)
            ThrowDuplicateKey();
        return Insert(key, std::move(value));
    }
    V& Set(const K& key, V value)
    {
        if (int slot = Find(key); slot >= 0)
            return entries[slot].value = std::move(value);
        return Insert(key, std::move(value));
    }

    // A missing key is an error; TryGet answers null.
    V& operator[](const K& key)
    {
        int slot = Find(key);
        if (slot < 0)
            ThrowMissingKey();
        return entries[slot].value;
    }
    const V& operator[](const K& key) const { return const_cast<Dictionary&>(*this)[key]; }
    V* TryGet(const K& key)
    {
        int slot = Find(key);
        return slot < 0 ? nullptr : &entries[slot].value;
    }
    const V* TryGet(const K& key) const { return const_cast<Dictionary&>(*this).TryGet(key); }
    V Get(const K& key, V otherwise) const
    {
        const V* found = TryGet(key);
        return found ? *found : otherwise;
    }

    bool Remove(const K& key)
    {
        int slot = Find(key);
        if (slot < 0)
            return false;
        index.Remove(slot);
        entries[slot] = Entry();
        changes++;
        return true;
    }
    void Clear()
    {
        index.Clear();
        entries.clear();
        changes++;
    }

    template <class Owner, class Item>
    struct Iterator {
        Owner* dictionary;
        int slot;
        int changes;

        Item& operator*() const { return dictionary->entries[slot]; }
        void operator++()
        {
            if (changes != dictionary->changes)
                ThrowChangedInLoop();
            slot = dictionary->UsedFrom(slot + 1);
        }
        bool operator!=(std::nullptr_t) const { return slot < dictionary->index.SlotCount(); }
    };
    Iterator<Dictionary, Entry> begin() { return {this, UsedFrom(0), changes}; }
    Iterator<const Dictionary, const Entry> begin() const { return {this, UsedFrom(0), changes}; }
    std::nullptr_t end() const { return nullptr; }

private:
    int Find(const K& key) const
    {
        int slot = index.First(HashOf(key));
        while (slot >= 0 && !(entries[slot].key == key))
            slot = index.Next(slot);
        return slot;
    }
    V& Insert(const K& key, V value)
    {
        int slot = index.Add(HashOf(key));
        if (slot == static_cast<int>(entries.size()))
            entries.emplace_back();
        entries[slot] = {key, std::move(value)};
        changes++;
        return entries[slot].value;
    }
    int UsedFrom(int slot) const
    {
        while (slot < index.SlotCount() && !index.IsUsed(slot))
            slot++;
        return slot;
    }

    HashIndex index;
    std::vector<Entry> entries;
    int changes = 0;
};

template <class T>
class HashSet {
public:
    HashSet() = default;
    HashSet(std::initializer_list<T> values)
    {
        for (const T& value : values)
            Add(value);
    }

    int Count() const { return values.Count(); }
    bool Contains(const T& value) const { return values.ContainsKey(value); }
    bool Add(const T& value)
    {
        if (Contains(value))
            return false;
        values.Add(value, {});
        return true;
    }
    bool AddIfNoContains(const T& value) { return Add(value); }
    bool Remove(const T& value) { return values.Remove(value); }
    void Clear() { values.Clear(); }

    struct Iterator {
        typename Dictionary<T, std::monostate>::template Iterator<const Dictionary<T, std::monostate>,
                                                                  const typename Dictionary<T, std::monostate>::Entry>
            entry;
        const T& operator*() const { return (*entry).key; }
        void operator++() { ++entry; }
        bool operator!=(std::nullptr_t end) const { return entry != end; }
    };
    Iterator begin() const { return {values.begin()}; }
    std::nullptr_t end() const { return nullptr; }

private:
    Dictionary<T, std::monostate> values;
};
