/*
 * Adds sets of motions to skeletons and takes them out again. loadedSets remembers, by set and
 * index, which file a set came from and which motions it brought. Remove needs those names, so a
 * set has to leave its skeletons before UnloadAnimationResourceImmediately forgets the entry.
 */
#include "skeleton/SkeletonManager.h"

#include "resource/BuiltInResources.h"
#include "resource/ResourceManager.h"

using Set = eSkeletonBinaryAnimationId;

int64_t SkeletonManager::MakeAnimationKey(Set set, int64_t resourceIndex)
{
    // The set lies above the shift and the index below it. An index must be no less than 0 and fit
    // below the shift, or it would spill into the set; -1 would fill every bit.
    return static_cast<int64_t>(set) << ANIMATIONKEY_SEPARATE_SHIFT | resourceIndex;
}

void SkeletonManager::Load(Set set, int64_t fileIndex, int64_t keyIndex, SkeletonDataAsset& skeleton)
{
    Ref<Object> loaded = resourceMgr->LoadResourceImmediately(SkeletonDefine::GetResourceId(set), fileIndex);
    if (!loaded)
        return;
    // An asset of another type throws std::bad_cast here.
    List<std::string> names = skeleton.AddAnimations(dynamic_cast<FileAsset&>(*loaded).bytes);
    // Another skeleton may load the same set: it gets the motions too, but the first entry stays.
    if (int64_t key = MakeAnimationKey(set, keyIndex); !loadedSets.ContainsKey(key))
        loadedSets.Add(key, {fileIndex, names});
}

void SkeletonManager::LoadAnimationImmediately(Set set, int resourceIndex, SkeletonDataAsset& skeleton)
{
    if (resourceIndex != -1)
        Load(set, resourceIndex, resourceIndex, skeleton);
}

void SkeletonManager::LoadAnimationImmediately(Set set, int index1, int index2, SkeletonDataAsset& skeleton)
{
    // The file and the entry are numbered differently for a pair of indexes, which is why
    // LoadedSet keeps the fileIndex.
    Load(set, ResourceManager::CreateIndex(index1, index2), CreateRoomUniqueAnimationResourceIndex(index1, index2),
         skeleton);
}

void SkeletonManager::Remove(Set set, int64_t keyIndex, SkeletonDataAsset& skeleton)
{
    // The entry stays, so that the same set can still be removed from other skeletons.
    if (const LoadedSet* loaded = loadedSets.TryGet(MakeAnimationKey(set, keyIndex)))
        skeleton.RemoveAnimations(loaded->animationNames);
}

void SkeletonManager::RemoveAnimationImmediately(Set set, int resourceIndex, SkeletonDataAsset& skeleton)
{
    if (resourceIndex != -1)
        Remove(set, resourceIndex, skeleton);
}

void SkeletonManager::RemoveAnimationImmediately(Set set, int index1, int index2, SkeletonDataAsset& skeleton)
{
    Remove(set, CreateRoomUniqueAnimationResourceIndex(index1, index2), skeleton);
}

void SkeletonManager::UnloadAnimationResourceImmediately(Set set, int64_t resourceIndex)
{
    if (resourceIndex == -1)
        return;
    int64_t key = MakeAnimationKey(set, resourceIndex);
    const LoadedSet* loaded = loadedSets.TryGet(key);
    // Comes before the entry is removed, since loaded points into it. Without an entry the index
    // is taken as that of the file.
    resourceMgr->UnloadResourceId(SkeletonDefine::GetResourceId(set), loaded ? loaded->fileIndex : resourceIndex);
    loadedSets.Remove(key);
}

HashSet<int64_t> SkeletonManager::GetLoadedAnimationList(Set set) const
{
    HashSet<int64_t> indexes;
    for (const auto& [key, loaded] : loadedSets)
        if (key >> ANIMATIONKEY_SEPARATE_SHIFT == static_cast<int64_t>(set))
            indexes.Add(key & ANIMATIONKEY_SEPARATE_MASK);
    return indexes;
}

int SkeletonManager::SelectResourceIndexFromUnitIdWeaponId(Set set, int unitId, int motionType)
{
    constexpr int GUEST = 900000;
    switch (set) {
    case Set::COMMON_BATTLE:
        // -1 makes the loading and removing by a single index do nothing.
        return motionType == 0 ? -1 : motionType;
    case Set::COMMON_ROOM:
    case Set::UNIQUE_ROOM:
        return motionType == 0 ? unitId : motionType;
    case Set::LOADING:
        // The guest has a file of its own; other units share one by their type of motion.
        return unitId == GUEST ? GUEST : motionType;
    case Set::BATTLE:
    case Set::ROOM_ITEM:
    case Set::ROOM_ITEM_UNIQUE:
    case Set::POSING:
    case Set::SMILE:
    case Set::EVENT:
    case Set::DEFEAT:
    case Set::MAP:
    case Set::MINIGAME:
    case Set::RUN_JUMP:
    case Set::NO_WEAPON:
    case Set::PAST_EVENT:
    case Set::FUTURE_EVENT:
        return unitId;
    default:
        // ROOM_SYNC, ROOM_SYNC_UNIQUE and EVENT_STORY end here, as neither unit nor weapon tells
        // their file.
        return -1;
    }
}
