// Adds sets of motions to skeletons when they are needed, and remembers which motions each set has brought, so that they
// can go again. A set has an index: a unit, a type of weapon, or two numbers.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/skeleton/SkeletonDataAsset.h"
#include "skeleton/SkeletonDefine.h"

class SkeletonManager final : public ManagerSingleton<SkeletonManager> {
public:
    // An index of -1 stands for no set. What has the wrong class is an error.
    void LoadAnimationImmediately(eSkeletonBinaryAnimationId set, int resourceIndex, SkeletonDataAsset& skeleton);
    void LoadAnimationImmediately(eSkeletonBinaryAnimationId set, int index1, int index2, SkeletonDataAsset& skeleton);
    void RemoveAnimationImmediately(eSkeletonBinaryAnimationId set, int resourceIndex, SkeletonDataAsset& skeleton);
    void RemoveAnimationImmediately(eSkeletonBinaryAnimationId set, int index1, int index2, SkeletonDataAsset& skeleton);

    // Gives the file back. Skeletons keep the motions that they have. Two numbers come as their ResourceIndex below.
    void UnloadAnimationResourceImmediately(eSkeletonBinaryAnimationId set, int64_t resourceIndex);

    HashSet<int64_t> GetLoadedAnimationList(eSkeletonBinaryAnimationId set) const;   // the indexes
    void ResetAllData() { loadedSets.Clear(); }

    // The index with which a character's set is loaded, or -1 when it has none. The type is that of its weapon.
    static int SelectResourceIndexFromUnitIdWeaponId(eSkeletonBinaryAnimationId set, int unitId, int motionType);

    // Two numbers in one: the lower 20 bits are the second.
    static constexpr int64_t CreateRoomUniqueAnimationResourceIndex(int64_t index1, int64_t index2)
    {
        return index1 << UNIQUE_ANIMATIONKEY_SHIFT | index2;
    }
    static constexpr std::pair<int64_t, int64_t> SeparateRoomUniqueAnimationResourceIndex(int64_t resourceIndex)
    {
        return {resourceIndex >> UNIQUE_ANIMATIONKEY_SHIFT, resourceIndex & UNIQUE_ANIMATIONKEY_SEPARATE_MASK};
    }

private:
    static constexpr int ANIMATIONKEY_SEPARATE_SHIFT = 40, UNIQUE_ANIMATIONKEY_SHIFT = 20;
    static constexpr int64_t ANIMATIONKEY_SEPARATE_MASK = 0xFFFFFFFFFF, UNIQUE_ANIMATIONKEY_SEPARATE_MASK = 0xFFFFF;

    static int64_t MakeAnimationKey(eSkeletonBinaryAnimationId set, int64_t resourceIndex);

    void onInit() override { ResetAllData(); }
    void Load(eSkeletonBinaryAnimationId set, int64_t fileIndex, int64_t keyIndex, SkeletonDataAsset& skeleton);
    void Remove(eSkeletonBinaryAnimationId set, int64_t keyIndex, SkeletonDataAsset& skeleton);

    struct LoadedSet {
        int64_t fileIndex;   // two numbers make another one in a file's index than in a set's
        List<std::string> animationNames;
    };
    Dictionary<int64_t, LoadedSet> loadedSets;
};
