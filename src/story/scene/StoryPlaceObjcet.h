// Tells the reader where the scene plays: the name slides in with its first letter large, and goes.
#pragma once

#include "engine/scene/Component.h"

class Animator;
class CustomUILabel;
class UISprite;

class StoryPlaceObjcet final : public Component {
public:
    void SetPlaceName(const std::string& placeName);
    void StartAnimation(int timeScale);

    void Fields(FieldList& list) override;

private:
    static constexpr int LINE_DECORATION_WIDTH = 80, PLACE_NAME_SEPARATE_SPACE = 3;

    Ref<CustomUILabel> placeHeaderLabel, placeSubLabel;
    Ref<UISprite> lineSprite;
    Ref<Animator> placeObjAnimation;
};
