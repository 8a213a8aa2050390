// Lets a tiled picture run on for ever: it grows, and falls back by one tile before anybody sees its end.
#pragma once

#include "engine/scene/Component.h"

class UIWidget;

class ScrollUISprite final : public Component {
public:
    void Initialize(int length, float speed);   // so many tiles; units a second
    void Fields(FieldList& list) override;

private:
    void Update() override;

    Ref<UIWidget> sprite;
    int tileSize = 0, tiles = 0;
    float width = 0, speed = 0;
};
