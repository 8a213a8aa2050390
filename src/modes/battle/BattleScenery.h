// Where a battle takes place: a picture, and before it what moves there, if the place has such.
#pragma once

#include "engine/scene/Component.h"

class Texture;
class UITexture;

class BattleScenery final : public Component {
public:
    void Show(int background);                    // a missing one leaves the battle where it is
    Ref<Texture> PictureOf(int background) const;   // for a missing one what is shown now

    void Fields(FieldList& list) override;

private:
    Ref<UITexture> picture;
    Ref<SceneObject> stage;    // below which the rest stands, in the units of the drawing, from its middle
    Ref<SceneObject> moving;
    int shown = 0;
};
