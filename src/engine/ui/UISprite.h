// A named picture of an atlas.
#pragma once

#include "engine/ui/UIPicture.h"

class Atlas;

class UISprite : public UIPicture {
public:
    Ref<Atlas> GetAtlas() const { return atlas; }
    void SetAtlas(Ref<Atlas> value);

    // A new name keeps the size; MakePixelPerfect takes the new picture's. A name that the atlas lacks draws nothing.
    const std::string& SpriteName() const { return sprite; }
    virtual void SetSpriteName(const std::string& name);
    bool HasSprite() const;

    void MakePixelPerfect() override;
    Ref<Texture> MainTexture() const override;
    Ref<Material> GetMaterial() const override;

    void Fields(FieldList& list) override;
    Vector2 MakePlain(const std::string& fieldName) override;

protected:
    void OnFill(std::vector<Vertex>& vertices) override;

    Ref<Atlas> atlas;
    std::string sprite;
};
