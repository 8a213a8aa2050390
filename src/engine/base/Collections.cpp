#include "engine/base/HashIndex.h"
#include "engine/base/List.h"
#include "engine/base/Object.h"

#include <algorithm>
#include <string>

void ThrowBadIndex(int index, int count)
{
    throw ReferenceError("index " + std::to_string(index) + " is outside a list of " + std::to_string(count));
}

void ThrowMissingKey() { throw ReferenceError("the dictionary has no entry for this key"); }
void ThrowDuplicateKey() { throw ReferenceError("the dictionary has an entry for this key already"); }
void ThrowChangedInLoop() { throw ReferenceError("a dictionary was changed inside a loop over it"); }

// Merging needs no consistent order to stay inside its bounds, unlike the standard sorts.
static void MergeSort(int* items, int* spare, int count, const std::function<bool(int, int)>& isBefore)
{
    if (count < 2)
        return;
    int half = count / 2;
    MergeSort(items, spare, half, isBefore);
    MergeSort(items + half, spare, count - half, isBefore);
    std::copy(items, items + half, spare);
    for (int left = 0, right = half, out = 0; left < half; out++) {
        bool takeRight = right < count && isBefore(items[right], spare[left]);
        items[out] = takeRight ? items[right++] : spare[left++];
    }
}

std::vector<int> SortedOrder(int count, const std::function<bool(int, int)>& isBefore)
{
    std::vector<int> order(count), spare(count / 2 + 1);
    for (int i = 0; i < count; i++)
        order[i] = i;
    MergeSort(order.data(), spare.data(), count, isBefore);
    return order;
}

uint32_t HashOf(std::string_view text)
{
    uint32_t hash = 2166136261u;
    for (unsigned char letter : text)
        hash = (hash ^ letter) * 16777619u;
    return hash ^ hash >> 15;
}

int HashIndex::Add(uint32_t hash)
{
    if (slots.size() >= heads.size())
        Rehash(heads.empty() ? 8 : heads.size() * 2);
    int slot = SlotCount();
    if (removed.empty()) {
        slots.emplace_back();
    } else {
        slot = removed.back();
        removed.pop_back();
    }
    int& head = heads[hash & (heads.size() - 1)];
    slots[slot] = {hash, head};
    head = slot;
    count++;
    return slot;
}

void HashIndex::Remove(int slot)
{
    int* link = &heads[slots[slot].hash & (heads.size() - 1)];
    while (*link != slot)
        link = &slots[*link].next;
    *link = slots[slot].next;
    slots[slot].next = FREE;
    removed.push_back(slot);
    count--;
}

void HashIndex::Clear()
{
    heads.clear();
    slots.clear();
    removed.clear();
    count = 0;
}

void HashIndex::Rehash(size_t headCount)
{
    heads.assign(headCount, -1);
    for (int slot = 0; slot < SlotCount(); slot++)
        if (IsUsed(slot)) {
            int& head = heads[slots[slot].hash & (headCount - 1)];
            slots[slot].next = head;
            head = slot;
        }
}
