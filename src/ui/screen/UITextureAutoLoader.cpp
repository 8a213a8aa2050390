/*
 * Fills a widget from the pictures that are loaded already, or requests the missing one and fills
 * it when the answer comes. trgIdxLoading holds the index that is waited for, and Show drops
 * answers for others.
 */
#include "ui/screen/UITextureAutoLoader.h"

#include "engine/render/Material.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceManager.h"

UITextureAutoLoader::UITextureAutoLoader(Ref<UITexture> uiTexture, eResourceId resourceId, bool isCacheGetOnly,
                                         bool isNoLoad)
    : uiTexture(uiTexture), resourceId(resourceId), isCacheGetOnly(isCacheGetOnly), isNoLoad(isNoLoad)
{
}

void UITextureAutoLoader::SetTextureWithType(UITexture& widget, Ref<Object> picture)
{
    widget.SetMainTexture(dynamic_cast<Texture*>(picture.Get()));
    widget.SetMaterial(dynamic_cast<Material*>(picture.Get()));
}

bool UITextureAutoLoader::Load(int64_t index)
{
    auto resources = ResourceManager::Instance();
    Ref<Object> picture = resources->Get(resourceId, index);
    // A picture that isn't loaded yet is null here, which empties the widget, so that it doesn't
    // go on showing its former one.
    SetTextureWithType(*uiTexture, picture);
    // Also gives up an earlier request, even if nothing new is loaded below.
    trgIdxLoading = -1;
    // With isNoLoad the index isn't remembered: after LoadEnable, Load has to be called again.
    if (picture || isCacheGetOnly || isNoLoad || index < 0)
        return static_cast<bool>(picture);

    trgIdxLoading = index;
    resources->SetRegistTemporaryAsset(false, resourceId, index);
    resources->AddLoadResourceId(resourceId, index, Bind(this, &UITextureAutoLoader::Show, index), true, false);
    resources->StartLoad();
    return false;
}

void UITextureAutoLoader::Show(int64_t index, Ref<Object> picture)
{
    // After Load(5) and Load(7) the answer for 5 is ignored, however late it comes.
    if (index == trgIdxLoading && uiTexture)
        SetTextureWithType(*uiTexture, picture);
}
