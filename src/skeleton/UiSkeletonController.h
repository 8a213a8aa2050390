// A character or another figure among widgets: loaded by what it is and whose, and moved by the ids of motions. It can
// also stay invisible there and be drawn into a texture instead (UiSkeletonRenderTexture).
#pragma once

#include "skeleton/SkeletonController.h"
#include "skeleton/UiSkeletonWidget.h"

class RenderTexture;
enum class eShader : int;

class UiSkeletonController : public UiSkeletonWidget {
public:
    using CreatedCallback = Action<Ref<UiSkeletonController>>;

    static void LoadCreate(eSkeletonType skeletonType, int unitId, int rarity, Ref<SceneObject> parent,
                           CreatedCallback callback);
    // `isRegistCommon` keeps its data over changes of the screen.
    static Ref<UiSkeletonController> LoadCreateImmidiate(eSkeletonType skeletonType, int unitId, int rarity,
                                                         Ref<SceneObject> parent, bool isRegistCommon = false,
                                                         CreatedCallback callback = nullptr);
    static Ref<UiSkeletonController> LoadCreateImmidiateWithoutRarity(eSkeletonType skeletonType, int unitId, int trgIdx0,
                                                                      int trgIdx1, Ref<SceneObject> parent,
                                                                      bool isRegistCommon = false,
                                                                      CreatedCallback callback = nullptr);
    void Create(const SkeletonResourceSet& resourceSet);
    void Destroy() { sceneObject->Destroy(); }
    void SetUnloadType(eUnloadType unloadType);
    void UnloadResource(bool isUnloadTypeNoneOnly);

    int UnitId() const { return unitId; }
    int SkinId() const { return skinId; }
    int MotionType() const { return motionType; }   // the type of its weapon; 1 for whoever is no unit

    void ChangeSkin(const std::string& skinName);   // one that is missing is an error
    void ChangeSkin(eSkeletonSkinId skin) { ChangeSkin(SkeletonDefine::GetSkinName(skin)); }
    void SetSlotsToSetupPose() { GetSkeleton().SetSlotsToSetupPose(); }
    void StopAnime(int trackIndex) { GetState().ClearTrack(trackIndex); }

    // Motions by their ids; an index of -1 is not given. PlayAnimeEx lets the motion go on that began last.
    using UiSkeletonWidget::EntryAnime;
    using UiSkeletonWidget::IsAnimation;
    using UiSkeletonWidget::PlayAnime;
    void PlayAnime(eSkeletonCharacterAnimeId animeId, bool loop) { PlayAnime(NameOf(animeId), loop); }
    void PlayAnime(eSkeletonCharacterAnimeId animeId, int index1, bool loop) { PlayAnime(NameOf(animeId, index1), loop); }
    void PlayAnime(eSkeletonCharacterAnimeId animeId, int index1, int index2, bool loop)
    {
        PlayAnime(NameOf(animeId, index1, index2), loop);
    }
    void PlayAnime(eSkeletonCharacterAnimeId animeId, int index1, int index2, int index3, bool loop)
    {
        PlayAnime(NameOf(animeId, index1, index2, index3), loop);
    }
    void PlayAnime(int trackIndex, eSkeletonCharacterAnimeId animeId, bool loop, int index1 = -1, int index2 = -1,
                   int index3 = -1)
    {
        PlayAnime(trackIndex, NameOf(animeId, index1, index2, index3), loop);
    }
    void PlayAnimeEx(const std::string& name, bool loop) { PlayAnimeNoOverlap(name, loop); }
    void PlayAnimeEx(eSkeletonCharacterAnimeId animeId, bool loop, int index1 = -1, int index2 = -1, int index3 = -1)
    {
        PlayAnimeNoOverlap(NameOf(animeId, index1, index2, index3), loop);
    }
    void EntryAnime(eSkeletonCharacterAnimeId animeId, float delay = 0, int index1 = -1, int index2 = -1, int index3 = -1)
    {
        EntryAnime(NameOf(animeId, index1, index2, index3), delay);
    }
    bool IsAnimation(eSkeletonCharacterAnimeId animeId, int index1 = -1, int index2 = -1, int index3 = -1) const
    {
        return IsAnimation(NameOf(animeId, index1, index2, index3));
    }
    void LoadAnimationIDImmediately(eSkeletonBinaryAnimationId binaryAnimationId);
    void RemoveAnimationIDImmediately(eSkeletonBinaryAnimationId binaryAnimationId);

    void ChangeShader(eShader shader);
    void ChangeDefaultShader();   // only SD_FULL_UI has one

    // The alpha goes from 0 to 1, or back. A new fade replaces the running one, whose onFinish is never called.
    void FadeIn(float timeMax, Action<> onFinish = nullptr) { StartFade(0, 1, timeMax, onFinish); }
    void FadeOut(float timeMax, Action<> onFinish = nullptr) { StartFade(1, 0, timeMax, onFinish); }
    bool IsFadeProccess() const { return fadeIE.IsRunning(); }

    // Objects that follow a bone, from now on.
    using BoneUpdate = SkeletonControllerBoneUpdate;
    BoneUpdate AddBoneUpdate(Ref<SceneObject> transform, const std::string& boneName);
    void RemoveBoneUpdate(const BoneUpdate& entry) { updateList.Remove(entry); }
    void ClearUpdateList() { updateList.Clear(); }

    // Its panel shows nothing of it then.
    bool IsDrawToRenderTextureMode() const { return isDrawToRenderTextureMode; }
    void SetDrawToRenderTextureMode(bool value);
    // Draws into a texture of that size. The figure stands in the middle of its lower edge, moved down by the offset.
    void DrawToRenderTexture(RenderTexture& target, float renderOffsetY, float renderScale);

protected:
    void Update() override;
    void OnFill(std::vector<Vertex>& vertices) override;

private:
    std::string NameOf(eSkeletonCharacterAnimeId animeId, int index1 = -1, int index2 = -1, int index3 = -1) const
    {
        return SkeletonDefine::GetAnimeName(animeId, unitId, motionType, index1, index2, index3);
    }
    int IndexOf(eSkeletonBinaryAnimationId binaryAnimationId) const;
    void StartFade(float from, float to, float timeMax, Action<> onFinish);
    Routine Fade(float from, float to, float timeMax, Action<> onFinish);

    List<BoneUpdate> updateList;
    Ref<SkeletonManager> skeletonManager;
    int unitId = 0, skinId = 0, motionType = 1;
    eSkeletonType skeletonType{};
    const Shader* defaultShader = nullptr;
    Routine fadeIE;
    bool isDrawToRenderTextureMode = false;
};
