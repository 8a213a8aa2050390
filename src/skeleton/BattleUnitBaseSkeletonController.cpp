/*
 * Ties a figure to its unit: Create keeps the ids and the type of the weapon, and names and
 * indexes of motions are then made from them, so asking for a motion by its id needs Create first.
 * Sets of motions are handed to the skeleton manager for loading and unloading, together with the
 * data asset where the motions are to go in or out. Pausing is a flag beside the time scale of the
 * animation state.
 */
#include "skeleton/BattleUnitBaseSkeletonController.h"

#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "skeleton/ShaderDefine.h"
#include "skeleton/SkeletonManager.h"

void BattleUnitBaseSkeletonController::Create(const SkeletonResourceSet& set)
{
    unitId = set.UnitId;
    skinId = set.SkinId;
    skeletonType = set.Info.skeletonType;
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId);
    // A unit that the master data doesn't know is treated like one without a weapon.
    motionType = unit ? unit->MotionType : 0;
    set.Build();
    Create(set.Skelton);
}

std::string BattleUnitBaseSkeletonController::ConvertAnimeIdToAnimeName(eSkeletonCharacterAnimeId animeId, int index1,
                                                                        int index2, int index3) const
{
    return SkeletonDefine::GetAnimeName(animeId, unitId, motionType, index1, index2, index3);
}

bool BattleUnitBaseSkeletonController::IsAnimation(eSkeletonCharacterAnimeId animeId, int index1, int index2,
                                                   int index3) const
{
    return IsAnimation(ConvertAnimeIdToAnimeName(animeId, index1, index2, index3));
}

int BattleUnitBaseSkeletonController::IndexOf(eSkeletonBinaryAnimationId id) const
{
    return SkeletonManager::SelectResourceIndexFromUnitIdWeaponId(id, unitId, motionType);
}

void BattleUnitBaseSkeletonController::LoadAnimationIDImmediately(eSkeletonBinaryAnimationId id, int index)
{
    // The motions go into the data asset, not into this figure, so others that share the asset get
    // them too, and lose them together when they are removed.
    skeletonManager->LoadAnimationImmediately(id, index, *GetSkeletonDataAsset());
}

void BattleUnitBaseSkeletonController::RemoveAnimationIDImmediately(eSkeletonBinaryAnimationId id, int index)
{
    skeletonManager->RemoveAnimationImmediately(id, index, *GetSkeletonDataAsset());
}

void BattleUnitBaseSkeletonController::UnloadAnimationResourceByIDImmediately(eSkeletonBinaryAnimationId id)
{
    skeletonManager->UnloadAnimationResourceImmediately(id, IndexOf(id));
}

void BattleUnitBaseSkeletonController::UnloadSkeletonResource(bool isUnloadTypeNoneOnly)
{
    SkeletonResourceLoader::UnloadResource(skeletonType, skinId, isUnloadTypeNoneOnly);
}

void BattleUnitBaseSkeletonController::Pause()
{
    isPause = true;
    SetTimeScale(0);
}

void BattleUnitBaseSkeletonController::Resume()
{
    isPause = false;
    // Back to 1, whatever the scale was before Pause.
    SetTimeScale(1);
}

void BattleUnitBaseSkeletonController::ChangeShader(eShader shader) { ChangeShader(ShaderDefine::GetShader(shader)); }

Vector3 BattleUnitBaseSkeletonController::BoneWorldToGlobalPos(const Bone& bone, const SceneObject& parent)
{
    // The parent's rotation plays no part. A bone at height 150 under a parent at height 10 with
    // scale 2 comes out at 310.
    return parent.Position() + Vector3{bone.worldX, bone.worldY} * parent.LossyScale();
}

Vector3 BattleUnitBaseSkeletonController::BoneWorldToLocalPos(const Bone& bone, const SceneObject& parent)
{
    // Relative to the parent's own parent, as LocalPosition is.
    return parent.LocalPosition() + Vector3{bone.worldX, bone.worldY} * parent.LocalScale();
}
