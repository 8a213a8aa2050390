// A figure in the scene, outside of any panel. What stands in battles, in the room and on maps derives from it.
#pragma once

#include "engine/render/DrawnComponent.h"
#include "engine/skeleton/SkeletonPlayer.h"
#include "skeleton/ColorShader.h"
#include "skeleton/SkeletonResourceLoader.h"

class SkeletonManager;
enum class eShader : int;

class SkeletonController : public DrawnComponent, public SkeletonPlayer {
public:
    virtual void Create(Ref<SkeletonDataAsset> asset);

    const Dictionary<std::string, SkeletonData::Animation>& GetAnimations() const
    {
        return GetSkeleton().Data().Animations();
    }
    // Seconds of the change between two motions, for all figures of this data.
    void AddMixAnimation(const std::string& fromAnime, const std::string& toAnime, float duration);

    void ChangeSkin(const std::string& skinName);   // one that is missing changes nothing
    bool ChangeSkinWithCheck(eSkeletonSkinId skinId);   // false when it wears that one already
    const Skin* GetCurrentSkin() const { return GetSkeleton().GetSkin(); }
    bool FindSkinData(const std::string& skinName) const { return GetSkeleton().Data().FindSkin(skinName); }

    void StopAnime(int trackIndex);

    void ChangeShader(const Shader* shader);
    void ChangeDefaultShader() { ChangeShader(defaultShader); }

    int Depth() const { return colorShader.Depth(); }   // the order among all that is drawn in the scene
    void SetDepth(int depth) { colorShader.SetDepth(depth); }
    Color CurColor() const { return colorShader.CurColor(); }
    void SetCurColor(Color color) { colorShader.SetCurColor(color); }
    Color CurColorOffset() const { return colorShader.CurColorOffset(); }
    void SetCurColorOffset(Color offset) { colorShader.SetCurColorOffset(offset); }
    void FadeIn(float timeMax, Action<> onFinish = nullptr) { colorShader.FadeIn(*this, timeMax, onFinish); }
    void FadeOut(float timeMax, Action<> onFinish = nullptr) { colorShader.FadeOut(*this, timeMax, onFinish); }
    bool IsFadeProccess() const { return colorShader.IsFadeProccess(); }

    // From then on it moves only by SyncUpdate, so that somebody can keep several figures in step.
    void SetUseSyncUpdate(bool value) { isSyncUpdate = value; }
    virtual void SyncUpdate(float time) { Advance(time); }

protected:
    void Update() override;
    void LateUpdate() override { Draw(); }
    void OnDisable() override { drawable.isVisible = false; }
    void OnAnimeComplete(const Shared<TrackEntry>& entry) override;

    void Draw();

    Ref<SkeletonManager> skeletonManager;
    ColorShader colorShader;
    const Shader* defaultShader = nullptr;
    bool isSyncUpdate = false;

private:
    std::unique_ptr<Material> ownMaterial;   // with another shader than its data has
};

// Keeps an object on a bone of the figure that carries it.
struct SkeletonControllerBoneUpdate {
    SkeletonControllerBoneUpdate(Skeleton& skeleton, Ref<SceneObject> transform, const std::string& boneName);
    void Update(Skeleton& skeleton) const;

    Ref<SceneObject> transform;
    std::string boneName;   // one that is missing moves nothing
    bool operator==(const SkeletonControllerBoneUpdate&) const = default;
};

// A part of a figure that looks like another one at times; each lies in the slot of its own name.
struct AttachmentChangeData {
    std::string TargetAttachmentName, AppliedAttachmentName;

    void Find(const Skeleton& figure);   // first of all; what it lacks changes nothing
    void Apply(Skeleton& figure, bool isChanged) const;

    void Fields(FieldList& list);

private:
    int TargetIndex = -1;   // of the slot
    const Attachment *TargetAttachment = nullptr, *AppliedAttachment = nullptr;
};
