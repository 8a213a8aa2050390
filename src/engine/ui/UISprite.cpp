/*
 * Draws one picture of an atlas, found by name. The atlas and the name are all it keeps: the
 * picture is looked up anew for each fill and each natural size, so the two can be set in either
 * order.
 */
#include "engine/ui/UISprite.h"

#include "engine/render/Atlas.h"
#include "engine/render/Material.h"

FIELDS_ON(UIPicture, UISprite, atlas, sprite)

void UISprite::SetAtlas(Ref<Atlas> value)
{
    if (atlas == value)
        return;
    atlas = value;
    MarkAsChanged();
}

void UISprite::SetSpriteName(const std::string& name)
{
    if (sprite == name)
        return;
    sprite = name;
    MarkAsChanged();
}

bool UISprite::HasSprite() const { return atlas && atlas->Find(sprite); }

Ref<Texture> UISprite::MainTexture() const { return atlas ? &atlas->GetTexture() : nullptr; }
Ref<Material> UISprite::GetMaterial() const { return atlas ? &atlas->DefaultMaterial() : nullptr; }

void UISprite::MakePixelPerfect()
{
    // Rounded to whole units: 63.5 becomes 64. Without a picture the size stays as it is.
    if (const Sprite* found = atlas ? atlas->Find(sprite) : nullptr)
        SetSize(std::lround(found->size.x), std::lround(found->size.y));
}

void UISprite::OnFill(std::vector<Vertex>& vertices)
{
    if (const Sprite* found = atlas ? atlas->Find(sprite) : nullptr)
        Fill(vertices, {found->uv, found->size, found->left, found->bottom, found->right, found->top});
}
