// The look of widgets in a template that nobody has drawn yet: light plates that bear their fields' names.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"

namespace Plain {

// New children of the object, in front of what it has.
Ref<UISprite> AddPlate(SceneObject& object, Vector2 size, const std::string& sprite = "plate");
Ref<UILabel> AddText(SceneObject& object, const std::string& text, Vector2 size);

void MakePlate(UISprite& sprite, Vector2 size);

}
