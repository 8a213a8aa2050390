/*
 * Plays and draws a figure in the scene. Create comes first, as it sets the data, the material and
 * the color shader that the other methods work on. Each frame Update moves the motion on, unless
 * somebody drives it through SyncUpdate, and LateUpdate then draws the pose that came of it. The
 * helpers at the end tie an object to a bone and swap one part of the figure for another.
 */
#include "skeleton/SkeletonController.h"

#include "engine/scene/World.h"
#include "skeleton/SkeletonManager.h"

void SkeletonController::Create(Ref<SkeletonDataAsset> asset)
{
    skeletonManager = SkeletonManager::Instance();
    SetSkeletonDataAsset(asset);
    ownMaterial = nullptr;
    SetMaterial(&asset->GetMaterial());
    SetActive(true);
    colorShader.Init(this, true);
    defaultShader = &asset->GetMaterial().GetShader();
    SetDepth(0);
}

void SkeletonController::AddMixAnimation(const std::string& fromAnime, const std::string& toAnime, float duration)
{
    GetSkeletonDataAsset()->GetSkeletonData()->SetMix(fromAnime, toAnime, duration);
}

void SkeletonController::ChangeSkin(const std::string& skinName) { GetSkeleton().SetSkin(skinName); }

bool SkeletonController::ChangeSkinWithCheck(eSkeletonSkinId skinId)
{
    const std::string& name = SkeletonDefine::GetSkinName(skinId);
    // A figure without a skin has no name to compare and goes on to the change.
    if (const Skin* current = GetCurrentSkin(); current && current->name == name)
        return false;
    ChangeSkin(name);
    return true;
}

void SkeletonController::StopAnime(int trackIndex)
{
    // The flag falls for whichever track is cleared, even if another one still plays.
    isPlayAnime = false;
    GetState().ClearTrack(trackIndex);
}

void SkeletonController::ChangeShader(const Shader* shader)
{
    // The data's material is shared by the figures of that data, so another shader goes onto a
    // copy of it. Null, or the shader that the shared material has already, drops the copy;
    // ChangeDefaultShader takes this way back.
    Material& common = GetSkeletonDataAsset()->GetMaterial();
    bool isCommon = !shader || shader == &common.GetShader();
    ownMaterial = isCommon ? nullptr : std::make_unique<Material>(common);
    if (ownMaterial)
        ownMaterial->SetShader(shader);
    SetMaterial(isCommon ? &common : ownMaterial.get());
}

void SkeletonController::OnAnimeComplete(const Shared<TrackEntry>& entry)
{
    // Tracks can end separately: only the motion that counts as the current one ends the playing.
    if (entry->animation->name == AnimationName())
        isPlayAnime = false;
}

void SkeletonController::Update()
{
    if (!isSyncUpdate)
        Advance(World::Current().DeltaTime());
}

void SkeletonController::Draw()
{
    drawable.isVisible = CanBeSeen();
    if (!drawable.isVisible)
        return;
    GetState().ShowNew(GetSkeleton());
    drawable.layer = sceneObject->layer;
    drawable.toWorld = sceneObject->ToWorld();
    // AppendQuads adds to what is there, so last frame's quads have to go first.
    drawable.vertices.clear();
    GetSkeleton().AppendQuads(drawable.vertices);
    // Comes last, when layer, place and vertices all belong to this frame.
    drawable.Changed();
}

SkeletonControllerBoneUpdate::SkeletonControllerBoneUpdate(Skeleton& skeleton, Ref<SceneObject> transform,
                                                           const std::string& boneName)
    : transform(transform), boneName(boneName)
{
    // Places the object at once, so it needn't wait for the next Update to reach the bone.
    Update(skeleton);
}

void SkeletonControllerBoneUpdate::Update(Skeleton& skeleton) const
{
    if (const Bone* bone = skeleton.FindBone(boneName); bone && transform)
        transform->SetLocalPosition({bone->worldX, bone->worldY, 0});
}

void AttachmentChangeData::Find(const Skeleton& figure)
{
    // When either slot is missing, AppliedAttachment stays null, and that is what Apply goes by.
    TargetIndex = figure.FindSlotIndex(TargetAttachmentName);
    int applied = figure.FindSlotIndex(AppliedAttachmentName);
    if (TargetIndex < 0 || applied < 0)
        return;
    TargetAttachment = figure.GetAttachment(TargetIndex, TargetAttachmentName);
    // The replacement is looked up in the default skin, in its own slot, but Apply puts it into
    // the target's slot under the target's name.
    AppliedAttachment = figure.Data().DefaultSkin().Find(applied, AppliedAttachmentName);
}

void AttachmentChangeData::Apply(Skeleton& figure, bool isChanged) const
{
    if (!AppliedAttachment)
        return;
    figure.SetAttachment(TargetIndex, TargetAttachmentName, isChanged ? AppliedAttachment : TargetAttachment);
    figure.Show(TargetIndex, TargetAttachmentName);
}

FIELDS(AttachmentChangeData, TargetAttachmentName, AppliedAttachmentName)
