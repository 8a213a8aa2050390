/*
 * Builds the figure of a character from its skin, loads and removes its sets of motions, and plays
 * them by name. Create stores the unit and the skin, which the later loading and unloading go by.
 * To play, a motion, nature, timing and direction become a name, setAnimationMix may arrange a
 * blend from the motion before, and the base class plays it. The overloads differ in whether they
 * fall back to the common nature and whether they blend.
 */
#include "modes/room/character/RoomSkeletonController.h"

#include "data/UnitDataForView.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/scene/World.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSkin.h"

using Set = eSkeletonBinaryAnimationId;

int RoomSkeletonController::UnitDataForViewToSkinId(const UnitDataForView& unit)
{
    bool isOther = RoomAllDataManager::Instance()->IsOtherRoom();
    int look = UnitUtility::GetSetSkinNo(unit, UnitDefine::eSkinType::Sd, isOther);
    return SkeletonResourceLoader::GetSkinId(eSkeletonType::SD_ROOM, unit.Id, look);
}

bool RoomSkeletonController::HasOwnSkeleton(int unitId)
{
    return ResourceManager::IsExistResource(eResourceId::ROOM_SKELETONUNIT_ANIMATION_BASE_UNIQUE, unitId);
}

// Loading and unloading both ask here, so a figure is released under the type it was loaded with.
static eSkeletonType TypeOf(int skinId)
{
    bool isOwn = RoomSkeletonController::HasOwnSkeleton(UnitUtility::SkinIdToUnitId(skinId));
    return isOwn ? eSkeletonType::SD_ROOM_UNIQUE : eSkeletonType::SD_ROOM;
}

Ref<RoomSkeletonController> RoomSkeletonController::LoadCreateImmidiateBySkinId(int skinId, Ref<SceneObject> parent)
{
    auto set = SkeletonResourceLoader::LoadImmediately(TypeOf(skinId), skinId, skinId, 0, parent);
    return SkeletonResourceLoader::CreateController<RoomSkeletonController>(*set, nullptr);
}

void RoomSkeletonController::Create(const SkeletonResourceSet& set)
{
    UnitId = set.UnitId;
    skinId = set.SkinId;
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(UnitId);
    // A unit that isn't in the master data gets motion type 0.
    MotionType = unit ? unit->MotionType : 0;
    set.Build();
    Create(set.Skelton);
}

void RoomSkeletonController::UnloadResource() { SkeletonResourceLoader::UnloadResource(TypeOf(skinId), skinId, false); }

// The index depends on UnitId and MotionType, so Create must have run.
void RoomSkeletonController::LoadAnimationIDImmediately(Set binaryAnimationId)
{
    int index = SkeletonManager::SelectResourceIndexFromUnitIdWeaponId(binaryAnimationId, UnitId, MotionType);
    skeletonManager->LoadAnimationImmediately(binaryAnimationId, index, *GetSkeletonDataAsset());
}

// Some have motions of their own for an item.
static bool IsUnique(eResourceId resource, int id, int unitId)
{
    return ResourceManager::IsExistResource(resource, ResourceManager::CreateIndex(id, unitId));
}

void RoomSkeletonController::LoadItemAnimationImmediately(int itemId)
{
    // The old set goes first, while itemAnimationId still names it. The same item again is removed
    // and loaded anew.
    RemoveItemAnimationImmediately();
    itemAnimationId = itemId;
    if (IsUnique(eResourceId::ROOM_SKELETONUNIT_ANIMATION_EACH_UNIQUE, itemId, UnitId))
        skeletonManager->LoadAnimationImmediately(Set::ROOM_ITEM_UNIQUE, itemId, UnitId, *GetSkeletonDataAsset());
    else
        skeletonManager->LoadAnimationImmediately(Set::ROOM_ITEM, itemId, *GetSkeletonDataAsset());
}

void RoomSkeletonController::RemoveItemAnimationImmediately()
{
    // Resetting the id at once makes a second call do nothing; -1 stands for no set.
    int itemId = std::exchange(itemAnimationId, -1);
    if (itemId == -1)
        return;
    // The same question as on loading, with the same id and unit, so it is the set that was loaded
    // which goes.
    if (IsUnique(eResourceId::ROOM_SKELETONUNIT_ANIMATION_EACH_UNIQUE, itemId, UnitId))
        skeletonManager->RemoveAnimationImmediately(Set::ROOM_ITEM_UNIQUE, itemId, UnitId, *GetSkeletonDataAsset());
    else
        skeletonManager->RemoveAnimationImmediately(Set::ROOM_ITEM, itemId, *GetSkeletonDataAsset());
}

// Kept apart from the item's set by an id of its own, so both can be loaded at the same time.
void RoomSkeletonController::LoadSyncAnimationImmediately(int syncAnimeId)
{
    RemoveSyncAnimationImmediately();
    syncAnimationId = syncAnimeId;
    if (IsUnique(eResourceId::ROOM_SYNC_ANIME_UNIQUE, syncAnimeId, UnitId))
        skeletonManager->LoadAnimationImmediately(Set::ROOM_SYNC_UNIQUE, syncAnimeId, UnitId, *GetSkeletonDataAsset());
    else
        skeletonManager->LoadAnimationImmediately(Set::ROOM_SYNC, syncAnimeId, *GetSkeletonDataAsset());
}

void RoomSkeletonController::RemoveSyncAnimationImmediately()
{
    int syncAnimeId = std::exchange(syncAnimationId, -1);
    if (syncAnimeId == -1)
        return;
    if (IsUnique(eResourceId::ROOM_SYNC_ANIME_UNIQUE, syncAnimeId, UnitId))
        skeletonManager->RemoveAnimationImmediately(Set::ROOM_SYNC_UNIQUE, syncAnimeId, UnitId,
                                                    *GetSkeletonDataAsset());
    else
        skeletonManager->RemoveAnimationImmediately(Set::ROOM_SYNC, syncAnimeId, *GetSkeletonDataAsset());
}

std::string RoomSkeletonController::ConvertAnimeIdToAnimeName(Id animeId, Personality personality, Timing animeTiming,
                                                              Dir animeDir)
{
    return SkeletonDefine::GetRoomAnimeName(animeId, static_cast<int>(personality), static_cast<int>(animeTiming),
                                            static_cast<int>(animeDir));
}

bool RoomSkeletonController::IsAnimation(Id animeId, Personality personality, Timing animeTiming, Dir animeDir) const
{
    return IsAnimation(ConvertAnimeIdToAnimeName(animeId, personality, animeTiming, animeDir));
}

// If JUN lacks a motion, the name for DEF comes back. Whether that one exists isn't checked.
std::string RoomSkeletonController::NameWithFallback(Id animeId, Personality personality, Timing timing, Dir dir) const
{
    bool isOwn = IsAnimation(animeId, personality, timing, dir);
    return ConvertAnimeIdToAnimeName(animeId, isOwn ? personality : Personality::DEF, timing, dir);
}

// What has a blend of its own: steps and gestures. Poses beyond the tenth begin at once, as does all after an item.
void RoomSkeletonController::setAnimationMix(Id playAnimeId, Dir playAnimeDir, const std::string& playAnimeName)
{
    // Asked for both the old and the new motion. At the start the old one is NONE, so the first
    // motion begins without a blend.
    auto isFadeable = [](Id id) {
        return id != Id::NONE && id != Id::ROOM_DISAPPEAR && id != Id::ROOM_ITEM && id != Id::PCT;
    };
    auto isBetween = [playAnimeId](Id first, Id last) { return playAnimeId >= first && playAnimeId <= last; };
    bool isBlended = isBetween(Id::ROOM_IDOL, Id::ROOM_POSE10) || isBetween(Id::ROOM_CALL, Id::ROOM_PRANK10) ||
                     isBetween(Id::ROOM_GRAB, Id::ROOM_SMILE05);
    if (isBlended && isFadeable(playAnimeId) && isFadeable(oldPlayAnimeId) && playAnimeDir == oldPlayAnimeDir)
        AddMixAnimation(oldPlayAnimeName, playAnimeName, MOTION_BLEND);
    // Remembered even when nothing was blended, since the next motion compares itself with this
    // one. For that, the name has to be the one that is really played, after any fallback.
    oldPlayAnimeId = playAnimeId;
    oldPlayAnimeDir = playAnimeDir;
    oldPlayAnimeName = playAnimeName;
}

// Goes by way of the direction, so there is no fallback: the name is made for this nature whether
// or not it has the motion.
void RoomSkeletonController::PlayAnime(Id animeId, Personality personality, bool playLoop)
{
    PlayAnime(animeId, personality, Dir::N, playLoop);
}

void RoomSkeletonController::PlayAnime(Id animeId, Personality personality, Timing animeTiming, bool playLoop)
{
    std::string name = NameWithFallback(animeId, personality, animeTiming, Dir::N);
    // The blend is arranged before the motion starts, as in the other overloads that blend.
    setAnimationMix(animeId, Dir::N, name);
    PlayAnime(name, playLoop);
}

// Unlike PlayAnimeNoOverlap with a direction, this takes the name as it is, without falling back
// to DEF.
void RoomSkeletonController::PlayAnime(Id animeId, Personality personality, Dir animeDir, bool playLoop)
{
    std::string name = ConvertAnimeIdToAnimeName(animeId, personality, Timing::NONE, animeDir);
    setAnimationMix(animeId, animeDir, name);
    PlayAnime(name, playLoop);
}

void RoomSkeletonController::PlayAnimeNoOverlap(Id animeId, Personality personality, bool playLoop)
{
    std::string name = ConvertAnimeIdToAnimeName(animeId, personality, Timing::NONE, Dir::N);
    setAnimationMix(animeId, Dir::N, name);
    PlayAnimeNoOverlap(name, playLoop);
}

void RoomSkeletonController::PlayAnimeNoOverlap(Id animeId, Personality personality, Timing animeTiming, bool playLoop)
{
    std::string name = NameWithFallback(animeId, personality, animeTiming, Dir::N);
    setAnimationMix(animeId, Dir::N, name);
    PlayAnimeNoOverlap(name, playLoop);
}

void RoomSkeletonController::PlayAnimeNoOverlap(Id animeId, Personality personality, Dir animeDir, bool playLoop,
                                                bool execMotionMix)
{
    std::string name = NameWithFallback(animeId, personality, Timing::NONE, animeDir);
    // Without the blend the motion isn't remembered either, so the next one is compared with the
    // motion before this one.
    if (execMotionMix)
        setAnimationMix(animeId, animeDir, name);
    PlayAnimeNoOverlap(name, playLoop);
}

// Falls back to DEF, but neither blends nor changes what setAnimationMix remembers.
void RoomSkeletonController::PlayAnimeNoOverlapPersonality(Id animeId, Personality personality, Timing timing,
                                                           bool playLoop)
{
    PlayAnimeNoOverlap(NameWithFallback(animeId, personality, timing, Dir::N), playLoop);
}

void RoomSkeletonController::EntryAnime(Id animeId, Personality personal, bool playLoop, float delay)
{
    EntryAnime(animeId, personal, Dir::N, playLoop, delay, true);
}

// Queues the motion on track 0 behind what plays there, without a fallback. It is remembered
// already now, before it begins, so several motions queued in a row blend from one to the next.
void RoomSkeletonController::EntryAnime(Id animeId, Personality personal, Dir dir, bool playLoop, float delay,
                                        bool execMotionMix)
{
    std::string name = ConvertAnimeIdToAnimeName(animeId, personal, Timing::NONE, dir);
    if (execMotionMix)
        setAnimationMix(animeId, dir, name);
    GetState().AddAnimation(0, name, playLoop, delay);
}

void RoomSkeletonController::PlayItemAnime(const std::string& playAnimeName, bool playLoop)
{
    // ROOM_ITEM can't be faded, so this call arranges no blend; it is there to be remembered, so
    // that the motion after the item begins at once, too.
    setAnimationMix(Id::ROOM_ITEM, Dir::N, playAnimeName);
    PlayAnime(playAnimeName, playLoop);
}

// The caller gets the entry back to hand it to RemoveBoneUpdate later.
SkeletonControllerBoneUpdate RoomSkeletonController::AddBoneUpdate(Ref<SceneObject> transform,
                                                                   const std::string& boneName)
{
    updateList.Add({GetSkeleton(), transform, boneName});
    return updateList.Last();
}

void RoomSkeletonController::SyncUpdate(float time)
{
    // The bones move first, so that the followers take the pose of this frame and not of the last
    // one.
    SkeletonController::SyncUpdate(time);
    for (const SkeletonControllerBoneUpdate& follower : updateList)
        follower.Update(GetSkeleton());
}

void RoomSkeletonController::Update()
{
    // With isSyncUpdate set, time passes only through calls of SyncUpdate from elsewhere;
    // otherwise the motion would advance twice in a frame.
    if (!isSyncUpdate)
        SyncUpdate(World::Current().DeltaTime());
}
