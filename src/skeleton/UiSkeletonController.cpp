/*
 * Shows a figure as a widget and plays its motions. The static functions load a
 * SkeletonResourceSet and end in Create, which builds the data and must run before anything else
 * is asked of the figure. From then on Update moves the skeleton and whatever follows its bones.
 * The mesh goes either to the panel through OnFill or to a texture through DrawToRenderTexture,
 * and isDrawToRenderTextureMode decides which.
 */
#include "skeleton/UiSkeletonController.h"

#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/render/RenderTexture.h"
#include "engine/scene/World.h"
#include "skeleton/ShaderDefine.h"
#include "skeleton/SkeletonManager.h"

void UiSkeletonController::LoadCreate(eSkeletonType skeletonType, int unitId, int rarity, Ref<SceneObject> parent,
                                      CreatedCallback callback)
{
    int skin = SkeletonResourceLoader::GetSkinId(skeletonType, unitId, rarity);
    SkeletonResourceLoader::LoadController(skeletonType, skin, 0, parent, callback);
}

Ref<UiSkeletonController> UiSkeletonController::LoadCreateImmidiate(eSkeletonType skeletonType, int unitId, int rarity,
                                                                    Ref<SceneObject> parent, bool isRegistCommon,
                                                                    CreatedCallback callback)
{
    int skin = SkeletonResourceLoader::GetSkinId(skeletonType, unitId, rarity);
    return LoadCreateImmidiateWithoutRarity(skeletonType, skin, skin, 0, parent, isRegistCommon, callback);
}

// What comes in as unitId is used as the skin's id: the set keeps it as SkinId and derives the
// unit from it. The files themselves go by trgIdx0 and trgIdx1.
Ref<UiSkeletonController> UiSkeletonController::LoadCreateImmidiateWithoutRarity(
    eSkeletonType skeletonType, int unitId, int trgIdx0, int trgIdx1, Ref<SceneObject> parent, bool isRegistCommon,
    CreatedCallback callback)
{
    if (isRegistCommon)
        SkeletonResourceLoader::RegistCommon(skeletonType, unitId);
    auto set = SkeletonResourceLoader::LoadImmediately(skeletonType, unitId, trgIdx0, trgIdx1, parent);
    return SkeletonResourceLoader::CreateController(*set, callback);
}

void UiSkeletonController::Create(const SkeletonResourceSet& set)
{
    skeletonManager = SkeletonManager::Instance();
    isDrawToRenderTextureMode = false;
    unitId = set.UnitId;
    skinId = set.SkinId;
    skeletonType = set.Info.skeletonType;
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId);
    motionType = unit ? unit->MotionType : 1;
    // The data must be built before Initialize makes the skeleton from it, and GetSkeleton is used
    // after that.
    set.Build();
    dataAsset = set.Skelton;
    Initialize(true);
    GetSkeleton().SetSkin(SkeletonDefine::GetSkinName(eSkeletonSkinId::NORMAL));   // the default one may lack a face
    SetActive(true);
    MakePixelPerfect();
    if (skeletonType != eSkeletonType::SD_FULL_UI)
        return;
    // A shader that fails the check is replaced first, so that the one remembered below is what
    // ChangeDefaultShader can go back to.
    if (!ShaderDefine::DefaultShaderCheck(GetMaterial()->GetShader().Name()))
        ChangeShader(eShader::VERTEX_COLOR_SEPARATE_UI);
    defaultShader = &GetMaterial()->GetShader();
}

void UiSkeletonController::SetUnloadType(eUnloadType unloadType)
{
    SkeletonResourceLoader::SetUnloadType(skeletonType, skinId, unloadType);
}

void UiSkeletonController::UnloadResource(bool isUnloadTypeNoneOnly)
{
    SkeletonResourceLoader::UnloadResource(skeletonType, skinId, isUnloadTypeNoneOnly);
}

void UiSkeletonController::ChangeSkin(const std::string& skinName)
{
    if (!GetSkeleton().SetSkin(skinName))
        throw std::invalid_argument("the figure " + std::to_string(skinId) + " has no skin '" + skinName + "'");
}

// Loading and removing both take their index from here, so a set is removed under the index with
// which it was loaded. The result may be -1, which the manager takes as no set.
int UiSkeletonController::IndexOf(eSkeletonBinaryAnimationId id) const
{
    return SkeletonManager::SelectResourceIndexFromUnitIdWeaponId(id, unitId, motionType);
}

void UiSkeletonController::LoadAnimationIDImmediately(eSkeletonBinaryAnimationId id)
{
    skeletonManager->LoadAnimationImmediately(id, IndexOf(id), *GetSkeletonDataAsset());
}

void UiSkeletonController::RemoveAnimationIDImmediately(eSkeletonBinaryAnimationId id)
{
    skeletonManager->RemoveAnimationImmediately(id, IndexOf(id), *GetSkeletonDataAsset());
}

void UiSkeletonController::ChangeShader(eShader shader) { SetShader(ShaderDefine::GetShader(shader)); }

void UiSkeletonController::ChangeDefaultShader()
{
    if (defaultShader)
        SetShader(defaultShader);
}

void UiSkeletonController::StartFade(float from, float to, float timeMax, Action<> onFinish)
{
    StopRoutine(fadeIE);
    Routine next = Fade(from, to, timeMax, onFinish);
    // Stored before the start, because Fade clears fadeIE at its end. Should a fade without
    // duration finish within StartRoutine, storing it afterwards would make a finished fade look
    // like the current one.
    fadeIE = next;
    StartRoutine(next);
}

Routine UiSkeletonController::Fade(float from, float to, float timeMax, Action<> onFinish)
{
    Color color = GetColor();   // whoever sets another one meanwhile doesn't change it
    // Without a duration the loop is skipped as well, and the colour goes straight to its last
    // alpha.
    if (timeMax > 0)
        SetColor(color.WithAlpha(from));
    // The last step may overshoot: with a timeMax of 1 and frames of 0.4 the ratios are 0.4, 0.8
    // and 1.2. That is why the exact end value is set after the loop.
    for (float time = 0; timeMax > 0 && time <= timeMax;) {
        time += World::Current().DeltaTime();
        co_await NextFrame();
        SetColor(color.WithAlpha(Lerp(from, to, time / timeMax)));
    }
    SetColor(color.WithAlpha(to));
    // Cleared before the call, so that onFinish can start another fade without losing its handle
    // here.
    fadeIE = nullptr;
    onFinish();
}

UiSkeletonController::BoneUpdate UiSkeletonController::AddBoneUpdate(Ref<SceneObject> transform,
                                                                     const std::string& boneName)
{
    BoneUpdate entry(GetSkeleton(), transform, boneName);
    updateList.Add(entry);
    return entry;
}

void UiSkeletonController::Update()
{
    // The skeleton moves first, so that the followers get the bones' places of this frame and not
    // of the last.
    UiSkeletonWidget::Update();
    if (IsValid())
        for (const BoneUpdate& entry : updateList)
            entry.Update(GetSkeleton());
}

void UiSkeletonController::OnFill(std::vector<Vertex>& vertices)
{
    if (!isDrawToRenderTextureMode)
        UiSkeletonWidget::OnFill(vertices);
}

void UiSkeletonController::SetDrawToRenderTextureMode(bool value)
{
    isDrawToRenderTextureMode = value;
    // The panel may still hold the mesh from before the switch, so it has to be filled anew.
    MarkAsChanged();
}

void UiSkeletonController::DrawToRenderTexture(RenderTexture& target, float renderOffsetY, float renderScale)
{
    const std::vector<Vertex>& mesh = SkeletonMeshGenerator().vertices;
    if (!isDrawToRenderTextureMode || !CanBeSeen())
        return;

    // Of several parts at the same place only the last is drawn, so that half transparent ones don't add up.
    auto isSame = [](Vector3 a, Vector3 b) {
        constexpr float NEAR = SkeletonDefine::SKELETON_POSITION_EPSILON;
        return std::abs(a.x - b.x) <= NEAR && std::abs(a.y - b.y) <= NEAR;
    };
    std::vector<Vertex> drawn;
    // Each part is four vertices in a row. The first and the third are compared, which are
    // opposite corners, and an incomplete group at the end is left out. Each part is checked
    // against those after it until a match is found, so the cost grows with the square of their
    // number.
    for (size_t part = 0; part + 3 < mesh.size(); part += 4) {
        bool isCovered = false;
        for (size_t later = part + 4; later + 3 < mesh.size() && !isCovered; later += 4)
            isCovered = isSame(mesh[part].position, mesh[later].position) &&
                        isSame(mesh[part + 2].position, mesh[later + 2].position);
        for (size_t i = part; i < part + 4 && !isCovered; i++) {
            Vertex vertex = mesh[i];
            // The figure's y points up and the texture's down, hence the subtraction. In a texture
            // of 1414 by 1024 with a scale of 0.74 and no offset, the vertex (100, 200) lands at x
            // = 707 + 74 = 781 and y = 1024 - 148 = 876. A negative offset moves the figure up.
            vertex.position = {target.Width() * 0.5f + vertex.position.x * renderScale,
                               target.Height() - vertex.position.y * renderScale + renderOffsetY};
            drawn.push_back(vertex);
        }
    }
    target.Draw(GetSkeletonDataAsset()->GetTexture(), drawn, GetMaterial().Get());
}
