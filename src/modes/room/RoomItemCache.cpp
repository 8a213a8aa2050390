/*
 * Compares the keys that are loaded with those the floors want, and hands out the rest for
 * unloading. Keep or KeepOnly has to set a floor's wishes before TakeUnused is asked, or its keys
 * count as unused.
 */
#include "modes/room/RoomItemCache.h"

void RoomItemCache::Keep(int viewerId, int floor, const HashSet<int64_t>& keys,
                         const std::function<int(int64_t)>& sizeOf)
{
    if (viewerId != currentViewerId)
        for (HashSet<int64_t>& others : kept)
            others.Clear();
    currentViewerId = viewerId;
    kept[floor] = keys;
    Reduce(floor, sizeOf);
}

// Each floor gets a share that is as large as its part of the whole. The one that is shown keeps all.
void RoomItemCache::Reduce(int floor, const std::function<int(int64_t)>& sizeOf)
{
    int64_t sums[FLOORS] = {}, total = 0;
    for (int i = 0; i < FLOORS; i++)
        for (int64_t key : kept[i])
            sums[i] += sizeOf(key);
    for (int64_t sum : sums)
        total += sum;
    if (total < KEEP_SIZE_LIMIT)
        return;
    for (int i = 0; i < FLOORS; i++) {
        if (i == floor)
            continue;
        // Of 40 MB in all, a floor with 20 MB gets 15 MB. With items of 1 MB, 14 stay: the 15th
        // reaches the budget and ends the loop, even if a smaller one would follow.
        int64_t budget = static_cast<int64_t>(float(KEEP_SIZE_LIMIT) / total * sums[i]), used = 0;
        HashSet<int64_t> fitting;
        for (int64_t key : kept[i]) {
            used += sizeOf(key);
            if (used >= budget)
                break;
            fitting.Add(key);
        }
        kept[i] = fitting;
    }
}

List<int64_t> RoomItemCache::TakeUnused()
{
    List<int64_t> unused;
    for (int64_t key : loaded) {
        bool isNeeded = false;
        for (const HashSet<int64_t>& keys : kept)
            isNeeded |= keys.Contains(key);
        if (!isNeeded)
            unused.Add(key);
    }
    // Removed in a second pass, as the first one still walks through the set.
    for (int64_t key : unused)
        loaded.Remove(key);
    return unused;
}

bool RoomItemCache::IsNeeded(int itemId) const
{
    for (const HashSet<int64_t>& keys : kept)
        for (int64_t key : keys)
            if (ItemIdOf(key) == itemId)
                return true;
    return false;
}
