// The picture of a saved layout, or what stands there instead.
#pragma once

#include "engine/scene/Component.h"

class Texture;
class UISprite;
class UITexture;

class PartsRoomMysetIcon final : public Component {
public:
    void SetIconByTexture(Ref<Texture> picture);   // null: there is none
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> screenShotIcon;
    Ref<UISprite> emptyIcon;
};
