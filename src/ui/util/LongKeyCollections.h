// Small sets and maps of 64-bit ids that are rebuilt every frame: which things are wanted now, which were there before.
// Arrays in the order of insertion, searched one by one, that keep their memory when they are cleared.
#pragma once

#include "engine/base/List.h"

#include <cstdint>

class LongKeyCollectionBase {
public:
    explicit LongKeyCollectionBase(int capacity) { keyArray.Reserve(capacity); }
    virtual ~LongKeyCollectionBase() = default;

    int Count() const { return keyArray.Count(); }
    int64_t GetKeyByIndex(int index) const { return keyArray[index]; }
    int IndexOf(int64_t key) const { return keyArray.IndexOf(key); }   // or -1
    bool ContainsKey(int64_t key) const { return keyArray.Contains(key); }
    const List<int64_t>& KeyArray() const { return keyArray; }

    virtual void Clear() { keyArray.Clear(); }
    void Remove(int64_t key)
    {
        if (int index = IndexOf(key); index >= 0)
            RemoveAt(index);
    }
    void ExceptWith(const LongKeyCollectionBase& others)
    {
        for (int i = others.Count() - 1; i >= 0; i--)
            Remove(others.keyArray[i]);
    }

protected:
    virtual void RemoveAt(int index) { keyArray.RemoveAt(index); }

    List<int64_t> keyArray;
};

class LongHashSet final : public LongKeyCollectionBase {
public:
    using LongKeyCollectionBase::LongKeyCollectionBase;

    void Add(int64_t key) { keyArray.AddIfNoContains(key); }
    void NoCheckAdd(int64_t key) { keyArray.Add(key); }   // for a key that is surely new
    void Concat(const LongKeyCollectionBase& others) { keyArray.AddRangeIfNoContains(others.KeyArray()); }
    void Initialize(const LongKeyCollectionBase& others) { keyArray = others.KeyArray(); }

    void CopyAndExcept(const LongKeyCollectionBase& from, const LongKeyCollectionBase& except)
    {
        Clear();
        for (int64_t key : from.KeyArray())
            if (!except.ContainsKey(key))
                Add(key);
    }
};

template <class T>
class LongAnyDictionary final : public LongKeyCollectionBase {
public:
    static constexpr int DEFAULT_ARRAY_LENGTH = 64;

    explicit LongAnyDictionary(int capacity = DEFAULT_ARRAY_LENGTH) : LongKeyCollectionBase(capacity)
    {
        valueArray.Reserve(capacity);
    }

    T Get(int64_t key) const   // T() for a missing one
    {
        int index = IndexOf(key);
        return index >= 0 ? valueArray[index] : T();
    }
    void Set(int64_t key, T value)
    {
        if (int index = IndexOf(key); index >= 0) {
            valueArray[index] = std::move(value);
            return;
        }
        keyArray.Add(key);
        valueArray.Add(std::move(value));
    }
    const T& GetValueByIndex(int index) const { return valueArray[index]; }

    void Clear() override
    {
        keyArray.Clear();
        valueArray.Clear();
    }
    void Initialize(const LongAnyDictionary& others) { *this = others; }

    // Removes what the other one holds with the same value.
    void ExceptWithKeyValue(const LongAnyDictionary& others)
    {
        for (int i = others.Count() - 1; i >= 0; i--)
            if (int index = IndexOf(others.keyArray[i]); index >= 0 && valueArray[index] == others.valueArray[i])
                RemoveAt(index);
    }

private:
    void RemoveAt(int index) override
    {
        keyArray.RemoveAt(index);
        valueArray.RemoveAt(index);
    }

    List<T> valueArray;
};
