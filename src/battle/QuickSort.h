// The battle's own way of sorting. Equal entries end where this procedure leaves them, and that decides who is hit: so every
// device must sort in exactly this way.
#pragma once

#include "engine/base/List.h"

#include <utility>

template <class T, class Compare>
void QuickSort(List<T>& list, const Compare& compare, int from, int to)
{
    if (from >= to)
        return;
    T pivot = list[from + (to - from) / 2];
    int i = from, j = to;
    for (;;) {
        while (i < to && compare(list[i], pivot) < 0)
            i++;
        while (j > from && compare(pivot, list[j]) < 0)
            j--;
        if (i > j)
            break;
        std::swap(list[i++], list[j--]);
    }
    QuickSort(list, compare, from, j);
    QuickSort(list, compare, i, to);
}

// `compare` answers below 0 when its first argument comes first.
template <class T, class Compare>
void QuickSort(List<T>& list, const Compare& compare)
{
    QuickSort(list, compare, 0, list.Count() - 1);
}
