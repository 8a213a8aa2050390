// The small figure of a unit: it knows whose it is, so its motions are asked for by their ids.
#pragma once

#include "skeleton/SkeletonController.h"

class BattleUnitBaseSkeletonController : public SkeletonController {
public:
    using SkeletonController::Create;
    virtual void Create(const SkeletonResourceSet& resourceSkeletonSet);

    int UnitId() const { return unitId; }
    int MotionType() const { return motionType; }   // the type of its weapon; 0 for units without one

    // An index of -1 is not given.
    std::string ConvertAnimeIdToAnimeName(eSkeletonCharacterAnimeId animeId, int index1 = -1, int index2 = -1,
                                          int index3 = -1) const;
    using SkeletonController::IsAnimation;
    bool IsAnimation(eSkeletonCharacterAnimeId animeId, int index1 = -1, int index2 = -1, int index3 = -1) const;

    // Sets of motions. The index follows from the unit and its weapon, unless it is given.
    void LoadAnimationIDImmediately(eSkeletonBinaryAnimationId id) { LoadAnimationIDImmediately(id, IndexOf(id)); }
    void LoadAnimationIDImmediately(eSkeletonBinaryAnimationId id, int index);
    void RemoveAnimationIDImmediately(eSkeletonBinaryAnimationId id) { RemoveAnimationIDImmediately(id, IndexOf(id)); }
    void RemoveAnimationIDImmediately(eSkeletonBinaryAnimationId id, int index);
    void UnloadAnimationResourceByIDImmediately(eSkeletonBinaryAnimationId id);
    void UnloadSkeletonResource(bool isUnloadTypeNoneOnly);

    void Pause();
    void Resume();
    bool IsPause() const { return isPause; }
    void SetTimeScale(float timeScale) { GetState().timeScale = timeScale; }   // a pause stays one

    using SkeletonController::ChangeShader;
    void ChangeShader(eShader shader);
    using SkeletonController::ChangeSkin;
    void ChangeSkin(eSkeletonSkinId skin) { ChangeSkin(SkeletonDefine::GetSkinName(skin)); }

    void Destroy() { sceneObject->Destroy(); }

    // Where a bone of a figure is whose object is the parent.
    static Vector3 BoneWorldToGlobalPos(const Bone& bone, const SceneObject& parent);
    static Vector3 BoneWorldToLocalPos(const Bone& bone, const SceneObject& parent);

protected:
    void OnAnimeComplete(const Shared<TrackEntry>&) override { isPlayAnime = false; }   // whatever has ended

    int skinId = 0;
    eSkeletonType skeletonType{};
    bool isPause = false;

private:
    int IndexOf(eSkeletonBinaryAnimationId id) const;

    int unitId = 0, motionType = 0;
};
