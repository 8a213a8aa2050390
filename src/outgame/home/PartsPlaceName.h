// Tells where a character is, for a moment.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class TweenAlpha;

class PartsPlaceName final : public Component {
public:
    void SetPlaceName(const std::string& name);
    void StartAnimation();

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> placeLabel;
    Ref<TweenAlpha> placeObjAnimation;
};
