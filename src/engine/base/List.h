// A growing array whose indexes are checked and which may change while a loop walks it: loops go by index.
#pragma once

#include <functional>
#include <initializer_list>
#include <vector>

[[noreturn]] void ThrowBadIndex(int index, int count);

// The order 0..count-1 sorted by `isBefore`, equal ones in their old order. An order that contradicts itself gives some
// order, never a crash.
std::vector<int> SortedOrder(int count, const std::function<bool(int, int)>& isBefore);

template <class T>
class List {
public:
    List() = default;
    List(std::initializer_list<T> values) : items(values.begin(), values.end()) {}
    explicit List(int count, const T& value = T()) : items(count, value) {}

    int Count() const { return static_cast<int>(items.size()); }
    bool IsEmpty() const { return items.empty(); }

    T& operator[](int index)
    {
        if (index < 0 || index >= Count())
            ThrowBadIndex(index, Count());
        return reinterpret_cast<T&>(items[index]);
    }
    const T& operator[](int index) const { return const_cast<List&>(*this)[index]; }
    T& Last() { return (*this)[Count() - 1]; }
    const T& Last() const { return (*this)[Count() - 1]; }

    void Add(T value) { items.push_back(std::move(value)); }
    void AddRange(const List& others)
    {
        for (int i = 0, count = others.Count(); i < count; i++)
            Add(others[i]);
    }
    bool AddIfNoContains(const T& value)
    {
        if (Contains(value))
            return false;
        Add(value);
        return true;
    }
    void AddIfNonNull(const T& value)
    {
        if (value)
            Add(value);
    }
    void AddRangeIfNoContains(const List& others)
    {
        for (int i = 0, count = others.Count(); i < count; i++)
            AddIfNoContains(others[i]);
    }
    void Insert(int index, T value)
    {
        if (index < 0 || index > Count())
            ThrowBadIndex(index, Count());
        items.insert(items.begin() + index, std::move(value));
    }

    int IndexOf(const T& value) const
    {
        for (int i = 0; i < Count(); i++)
            if ((*this)[i] == value)
                return i;
        return -1;
    }
    bool Contains(const T& value) const { return IndexOf(value) >= 0; }

    bool Remove(const T& value)
    {
        int index = IndexOf(value);
        if (index < 0)
            return false;
        RemoveAt(index);
        return true;
    }
    void RemoveAt(int index)
    {
        if (index < 0 || index >= Count())
            ThrowBadIndex(index, Count());
        items.erase(items.begin() + index);
    }
    template <class Test>
    int RemoveAll(Test test)
    {
        return static_cast<int>(std::erase_if(items, test));
    }
    void Clear() { items.clear(); }
    void Resize(int count) { items.resize(count); }
    void Reserve(int count) { items.reserve(count); }

    // Stable, so that the same list gives the same order on every device.
    void Sort(const std::function<bool(const T&, const T&)>& isBefore)
    {
        List sorted;
        sorted.Reserve(Count());
        for (int i : SortedOrder(Count(), [&](int a, int b) { return isBefore((*this)[a], (*this)[b]); }))
            sorted.Add(std::move((*this)[i]));
        *this = std::move(sorted);
    }

    bool operator==(const List&) const = default;

    // Elements added by the loop's own body are visited too; removed ones are not.
    template <class Owner, class Item>
    struct Iterator {
        Owner* list;
        int index;
        Item& operator*() const { return (*list)[index]; }
        void operator++() { index++; }
        bool operator!=(std::nullptr_t) const { return index < list->Count(); }
    };
    Iterator<List, T> begin() { return {this, 0}; }
    Iterator<const List, const T> begin() const { return {this, 0}; }
    std::nullptr_t end() const { return nullptr; }

private:
    // A vector of bool hands out no references; bytes of the same size do.
    std::vector<std::conditional_t<std::is_same_v<T, bool>, unsigned char, T>> items;
};
