/*
 * Holds one background picture at a time, loads the material and effect that belong to it, and
 * fades it by its alpha. LoadTexture empties the holder first and leaves the new picture
 * transparent until FadeIn runs. An id of 0 or below means empty: nothing is loaded, and there is
 * nothing to release. The two fades use different sorting orders, so that a picture coming in lies
 * in front of one that is leaving.
 */
#include "ui/screen/BgData.h"

#include "engine/render/Material.h"
#include "engine/render/Texture.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITexture.h"
#include "resource/EffectObject.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "resource/StillDisplayOffsetAsset.h"
#include "ui/screen/UITextureFitting.h"
#include "ui/util/FadeUtil.h"

FIELDS(BgData, bgPanel, bgTexture)

// Each has its effect in front of it.
static constexpr int SHOWN_ORDER = -30001, LEAVING_ORDER = -30003;

void BgData::Start()
{
    FindManagers();
    bgTexture->SetAlpha(0);
}

void BgData::LoadTexture(eResourceId resource, int id)
{
    DestoryResource(false);
    bgTexture->SetAlpha(0);
    ResBgId = resource;
    BgId = id;
    // The ids are stored by now, so IsSameRes answers for an empty picture, too.
    if (id <= 0)
        return;
    bgTexture->SetMainTexture(resourceMgr->LoadResourceImmediately<::Texture>(resource, id));
    resourceMgr->RegistCommonAsset(resource, id);
    if (resource == eResourceId::BG) {
        LoadMaterial(eResourceId::BG_MATERIAL);
        LoadEffect(eResourceId::BG_EFFECT);
    } else if (resource == eResourceId::UNIT_STILL) {
        LoadedUnitStillDisplayOffsetY = StillDisplayOffsetAsset::LoadAndGetOffsetY(id);
        LoadMaterial(eResourceId::UNIT_STILL_MATERIAL);
        LoadEffect(eResourceId::UNIT_STILL_EFFECT);
    }
}

void BgData::LoadMaterial(eResourceId resource)
{
    Ref<Object> loaded = resourceMgr->LoadResourceImmediatelyNoPreload(resource, BgId, false, false);
    tmpBufMaterial = dynamic_cast<Material*>(loaded.Get());
    if (tmpBufMaterial) {
        tmpBufMaterial->SetTexture(bgTexture->MainTexture());
        bgTexture->SetMaterial(tmpBufMaterial);
    }
}

void BgData::LoadEffect(eResourceId resource)
{
    Ref<Object> loaded = resourceMgr->LoadResourceImmediatelyNoPreload(resource, BgId, false, false);
    if (auto* original = dynamic_cast<SceneObject*>(loaded.Get())) {
        // The loaded object serves as a template. Its copy hangs under the picture, and
        // DestoryResource destroys that copy.
        EffectObj = SceneObject::Instantiate(*original, bgTexture->sceneObject)->AddComponent<EffectObject>();
        EffectObj->Init();
    }
}

void BgData::DestoryResource(bool isUnload)
{
    // The exchange empties the holder at once, so a second call finds id 0 and returns early,
    // while the old values remain at hand for unloading.
    eResourceId resource = std::exchange(ResBgId, eResourceId::NONE);
    int id = std::exchange(BgId, 0);
    tmpBufMaterial = nullptr;
    if (id <= 0)
        return;
    bgTexture->SetMaterial(nullptr);
    bgTexture->SetMainTexture(nullptr);
    if (EffectObj)
        EffectObj->sceneObject->Destroy();
    // The list covers the extras of both BG and UNIT_STILL, as nothing records which of them were
    // loaded.
    if (isUnload)
        for (eResourceId part :
             {resource, eResourceId::BG_EFFECT, eResourceId::BG_MATERIAL, eResourceId::BG_MASK,
              eResourceId::UNIT_STILL_EFFECT, eResourceId::UNIT_STILL_MATERIAL, eResourceId::UNIT_STILL_MASK})
            resourceMgr->UnloadResourceId(part, id);
}

// A shown picture at -30001 has its effect at -30000. A leaving one at -30003 has its effect at
// -30002, still behind the new picture.
void BgData::SetOrder(int order)
{
    bgPanel->SetSortingOrder(order);
    if (EffectObj)
        EffectObj->SetSortOrder(order + 1);
}

Routine BgData::FadeIn(float seconds)
{
    SetOrder(SHOWN_ORDER);
    // An empty picture has nothing to fade, so it takes no time whatever the caller asked for.
    co_await FadeUtil::Fade(0, 1, BgId > 0 ? seconds : 0, Bind(bgTexture, &UITexture::SetAlpha));
    if (EffectObj)
        EffectObj->PlayLocalPositionZero(SHOWN_ORDER + 1);
}

Routine BgData::FadeOut(float seconds, Action<> finished)
{
    SetOrder(LEAVING_ORDER);
    co_await FadeUtil::Fade(1, 0, seconds, Bind(bgTexture, &UITexture::SetAlpha));
    finished();
}

void BgData::SetEffectValid(bool isValid)
{
    bgTexture->SetMaterial(isValid ? tmpBufMaterial : nullptr);
    if (EffectObj)
        EffectObj->SetActive(isValid);
}

// Uses the width of this moment: call it again after the width changes or another effect is
// loaded.
void BgData::SetEffectScale()
{
    float scale = UITextureFitting::CalcEffectScale(bgTexture->Width());
    if (EffectObj)
        EffectObj->sceneObject->SetLocalScale({scale, scale, scale});
}
