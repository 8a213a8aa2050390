// Where the entries of a Dictionary or HashSet lie: slots in the order in which they were filled, a removed one reused
// first. One class for all key types keeps the templates above it small.
#pragma once

#include <cstdint>
#include <string_view>
#include <type_traits>
#include <vector>

uint32_t HashOf(std::string_view text);
template <class K>
    requires(std::is_integral_v<K> || std::is_enum_v<K>)
uint32_t HashOf(K key)
{
    uint64_t mixed = static_cast<uint64_t>(key) * 0x9E3779B97F4A7C15u;
    return static_cast<uint32_t>(mixed >> 32);
}

class HashIndex {
public:
    int Count() const { return count; }
    int SlotCount() const { return static_cast<int>(slots.size()); }
    bool IsUsed(int slot) const { return slots[slot].next != FREE; }

    // The slots that hold this hash, one after the other; -1 ends them.
    int First(uint32_t hash) const { return heads.empty() ? -1 : Match(heads[hash & (heads.size() - 1)], hash); }
    int Next(int slot) const { return Match(slots[slot].next, slots[slot].hash); }

    int Add(uint32_t hash);
    void Remove(int slot);
    void Clear();

private:
    static constexpr int FREE = -2;
    struct Slot {
        uint32_t hash;
        int next;   // of the same head, -1 at the end
    };

    int Match(int slot, uint32_t hash) const
    {
        while (slot >= 0 && slots[slot].hash != hash)
            slot = slots[slot].next;
        return slot;
    }
    void Rehash(size_t headCount);

    std::vector<int> heads;
    std::vector<Slot> slots;
    std::vector<int> removed;   // the last one is reused first
    int count = 0;
};

[[noreturn]] void ThrowMissingKey();
[[noreturn]] void ThrowDuplicateKey();
[[noreturn]] void ThrowChangedInLoop();
