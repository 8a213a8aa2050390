// A picture of its own: a background, a thumbnail, what a camera has drawn.
#pragma once

#include "engine/ui/UIPicture.h"

#include <memory>

class UITexture : public UIPicture {
public:
    NAMED_ENUM_IN_CLASS(Aspect, FREE, BY_WIDTH, BY_HEIGHT)   // BY_WIDTH: the height follows the width

    UITexture();
    ~UITexture() override;

    // A texture alone is shown as it is. A material may bring its own texture; one without is given this one.
    Ref<Texture> MainTexture() const override;
    virtual void SetMainTexture(Ref<Texture> value);
    Ref<Material> GetMaterial() const override { return material; }
    virtual void SetMaterial(Ref<Material> value);

    // The part that is shown, from the lower left corner. Beyond 1 a texture that repeats does so.
    Rect UVRect() const { return {uvPosition.x, uvPosition.y, uvSize.x, uvSize.y}; }
    void SetUVRect(Rect value);

    void SetSize(int width, int height) override;
    void SetAspect(Aspect value);

    void MakePixelPerfect() override;

    void Fields(FieldList& list) override;
    Vector2 MakePlain(const std::string& fieldName) override;

protected:
    void OnFill(std::vector<Vertex>& vertices) override;
    Ref<Material> MaterialToDraw() override;

    Ref<Texture> texture;
    Ref<Material> material;
    Vector2 uvPosition, uvSize{1, 1};
    Aspect aspect = Aspect::FREE;

private:
    Ref<Texture> lent;   // to the material
    std::unique_ptr<Material> copy;
};
