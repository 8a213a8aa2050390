// Which items' pictures stay loaded. Those of other floors do, so that a floor that was shown before comes back
// quickly, as far as their common budget reaches.
#pragma once

#include "engine/base/Dictionary.h"
#include "engine/base/List.h"
#include "engine/base/Math.h"

#include <cstdint>
#include <functional>

class RoomItemCache {
public:
    static constexpr int FLOORS = 3;
    static constexpr int KEEP_SIZE_LIMIT = 30 * 1024 * 1024;   // bytes

    // An item at a level as one number
    static int64_t Key(int itemId, int level) { return int64_t(itemId) << 4 | level; }
    static int ItemIdOf(int64_t key) { return static_cast<int>(key >> 4 & 0xFFFF); }
    static int LevelOf(int64_t key) { return static_cast<int>(key & 0xF); }

    void Loaded(int64_t key) { loaded.Add(key); }

    // What a floor needs, counted from 0. In another player's room nothing of the last one is kept.
    void Keep(int viewerId, int floor, const HashSet<int64_t>& keys, const std::function<int(int64_t)>& sizeOf);
    void KeepOnly(int floor, const HashSet<int64_t>& keys) { kept[floor] = keys; }

    List<int64_t> TakeUnused();   // to be unloaded; they count as gone
    bool IsNeeded(int itemId) const;   // at some level

private:
    void Reduce(int floor, const std::function<int(int64_t)>& sizeOf);

    HashSet<int64_t> loaded;
    HashSet<int64_t> kept[FLOORS];
    int currentViewerId = -2;   // whose room; -1 is the player's own
};
