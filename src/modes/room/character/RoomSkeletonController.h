// The figure of somebody in the room. Its motions go by the character's nature, the part of the motion and the side
// from which it is seen; most of them blend into each other. Those for items are there only while somebody uses one.
#pragma once

#include "modes/room/data/RoomConstants.h"
#include "skeleton/SkeletonController.h"

struct UnitDataForView;

class RoomSkeletonController final : public SkeletonController {
public:
    using Id = eSkeletonCharacterAnimeId;
    using Personality = eRoomPersonality;
    using Timing = eRoomAnimeTiming;
    using Dir = eRoomAnimeDir;

    static int UnitDataForViewToSkinId(const UnitDataForView& unit);
    static bool HasOwnSkeleton(int unitId);   // most share one

    // At once. Null without the figure's files.
    static Ref<RoomSkeletonController> LoadCreateImmidiateBySkinId(int skinId, Ref<SceneObject> parent);
    using SkeletonController::Create;
    void Create(const SkeletonResourceSet& set);
    void UnloadResource();
    void Destroy() { sceneObject->Destroy(); }

    int UnitId = 0, MotionType = 0;

    // Sets of motions; of items and of synchronised items it has one at a time.
    void LoadAnimationIDImmediately(eSkeletonBinaryAnimationId binaryAnimationId);
    void LoadItemAnimationImmediately(int itemId);
    void RemoveItemAnimationImmediately();
    void LoadSyncAnimationImmediately(int syncAnimeId);
    void RemoveSyncAnimationImmediately();

    // Where a nature has no motion of its own, that of everybody is played if a timing is given.
    using SkeletonController::PlayAnime;
    void PlayAnime(Id animeId, Personality personality, bool playLoop);
    void PlayAnime(Id animeId, Personality personality, Timing animeTiming, bool playLoop);
    void PlayAnime(Id animeId, Personality personality, Dir animeDir, bool playLoop);
    using SkeletonController::PlayAnimeNoOverlap;   // these go on when it plays already
    void PlayAnimeNoOverlap(Id animeId, Personality personality, bool playLoop);
    void PlayAnimeNoOverlap(Id animeId, Personality personality, Timing animeTiming, bool playLoop);
    void PlayAnimeNoOverlap(Id animeId, Personality personality, Dir animeDir, bool playLoop, bool execMotionMix);
    void PlayAnimeNoOverlapPersonality(Id animeId, Personality personality, Timing timing, bool playLoop);
    using SkeletonController::EntryAnime;   // after the present one
    void EntryAnime(Id animeId, Personality personal, bool playLoop, float delay);
    void EntryAnime(Id animeId, Personality personal, Dir dir, bool playLoop, float delay, bool execMotionMix);
    void PlayItemAnime(const std::string& playAnimeName, bool playLoop);

    using SkeletonController::IsAnimation;
    bool IsAnimation(Id animeId, Personality personality, Timing animeTiming, Dir animeDir) const;
    static std::string ConvertAnimeIdToAnimeName(Id animeId, Personality personality, Timing animeTiming, Dir animeDir);

    // Objects that go along with a bone
    SkeletonControllerBoneUpdate AddBoneUpdate(Ref<SceneObject> transform, const std::string& boneName);
    void RemoveBoneUpdate(const SkeletonControllerBoneUpdate& follower) { updateList.Remove(follower); }
    void SyncUpdate(float time) override;

private:
    static constexpr float MOTION_BLEND = 0.2f;

    void Update() override;
    std::string NameWithFallback(Id animeId, Personality personality, Timing timing, Dir dir) const;
    void setAnimationMix(Id playAnimeId, Dir playAnimeDir, const std::string& playAnimeName);

    int skinId = 0;
    int itemAnimationId = -1, syncAnimationId = -1;
    Id oldPlayAnimeId = Id::NONE;
    Dir oldPlayAnimeDir = Dir::NONE;
    std::string oldPlayAnimeName;
    List<SkeletonControllerBoneUpdate> updateList;
};

namespace RoomSkeletonDefine {

constexpr int SKLETON_ADD_ANIMATION_CATEGORY_START = 9000, SKLETON_ADD_ANIMATION_CATEGORY_END = 9099;
constexpr int BASIC_ANIMATION_CATEGORY_START = 9100, BASIC_ANIMATION_CATEGORY_END = 9999;

constexpr bool IsSkeletonAddAnime(int category)
{
    return category >= SKLETON_ADD_ANIMATION_CATEGORY_START && category <= SKLETON_ADD_ANIMATION_CATEGORY_END;
}
constexpr bool IsBasicAnime(int category)
{
    return category >= BASIC_ANIMATION_CATEGORY_START && category <= BASIC_ANIMATION_CATEGORY_END;
}

}
