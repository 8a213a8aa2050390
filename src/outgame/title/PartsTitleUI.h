// What lies over the title's movie: the logo, the prompt to tap, the versions, and two buttons.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class TweenAlpha;

class PartsTitleUI final : public Component {
public:
    static constexpr float TWEEN_DURATION_AFTER_CLICK = 0.1f;   // the prompt blinks fast once it was obeyed

    void SetLabelTweenDurationAfterClick();

    void Fields(FieldList& list) override;

    Ref<CustomUILabel> ViewerId, VersionId;
    Ref<CustomUIButton> ButtonMenu, ButtonDataMigration;
    Ref<TweenAlpha> LabelTween;   // of the prompt
};
