/*
 * Shows its own texture or, without one, that of its material. Whatever can change the proportions
 * goes through SetSize, which derives one side from the other unless the aspect is free.
 * MaterialToDraw brings texture and material together without changing a material that already
 * shows something else.
 */
#include "engine/ui/UITexture.h"

#include "engine/render/Material.h"

FIELDS_ON(UIPicture, UITexture, Optional(texture), Optional(material), uvPosition, uvSize, aspect)

UITexture::UITexture() = default;
UITexture::~UITexture() = default;

Ref<Texture> UITexture::MainTexture() const { return !texture && material ? material->GetTexture() : texture; }

void UITexture::SetMainTexture(Ref<Texture> value)
{
    // Two references can compare equal and still differ in IsSet; that counts as a change, too.
    if (texture == value && texture.IsSet() == value.IsSet())
        return;
    texture = value;
    MarkAsChanged();
    // The same numbers again, but the new texture may have other proportions.
    SetSize(width, height);
}

void UITexture::SetMaterial(Ref<Material> value)
{
    if (material == value && material.IsSet() == value.IsSet())
        return;
    material = value;
    MarkAsChanged();
    SetSize(width, height);
}

Ref<Material> UITexture::MaterialToDraw()
{
    if (!material)
        return texture ? &texture->DefaultMaterial() : nullptr;
    Ref<Texture> present = material->GetTexture();
    if (!texture || present == texture)
        return material;
    // An empty material, or one that still has what this widget lent it, is written to directly.
    // Remembering the loan lets the next texture replace it without a copy.
    if (!present || present == lent) {
        lent = texture;
        material->SetTexture(texture);
        return material;
    }
    copy = std::make_unique<Material>(*material);   // others show another texture with it
    copy->SetTexture(texture);
    return copy.get();
}

void UITexture::SetUVRect(Rect value)
{
    if (UVRect() == value)
        return;
    uvPosition = {value.x, value.y};
    uvSize = {value.width, value.height};
    MarkAsChanged();
}

void UITexture::SetAspect(Aspect value)
{
    aspect = value;
    SetSize(width, height);
}

void UITexture::SetSize(int newWidth, int newHeight)
{
    // By width, a texture of 400 x 300 at width 200 gets the height 150. A texture without a size
    // is passed over, as it would divide by zero.
    if (Ref<Texture> shown = aspect == Aspect::FREE ? nullptr : MainTexture();
        shown && shown->Width() > 0 && shown->Height() > 0) {
        if (aspect == Aspect::BY_WIDTH)
            newHeight = std::lround(static_cast<float>(newWidth) * shown->Height() / shown->Width());
        else
            newWidth = std::lround(static_cast<float>(newHeight) * shown->Width() / shown->Height());
    }
    UIPicture::SetSize(newWidth, newHeight);
}

void UITexture::MakePixelPerfect()
{
    if (Ref<Texture> shown = MainTexture())
        SetSize(shown->Width(), shown->Height());
}

void UITexture::OnFill(std::vector<Vertex>& vertices)
{
    // The y is flipped: position 0.1 with size 0.3 becomes 1 - 0.1 - 0.3 = 0.6. A negative uvSize
    // mirrors the picture, so its size takes the absolute value.
    if (Ref<Texture> shown = MainTexture())
        Fill(vertices, {.uv = {uvPosition.x, 1 - uvPosition.y - uvSize.y, uvSize.x, uvSize.y},
                        .size = {shown->Width() * std::abs(uvSize.x), shown->Height() * std::abs(uvSize.y)}});
}
