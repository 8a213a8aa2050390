// The ribbon that names a boss's skill, or a union burst of the party. A new name takes the place of the old one.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class TweenAlpha;
class TweenPosition;
class UISprite;

class PartsSkillWindow final : public Component {
public:
    void Indicate(const std::string& skillName, bool isBoss);   // an action without a name shows nothing
    void Pause(bool isPaused);

    void Fields(FieldList& list) override;

private:
    void Wake() override;

    Ref<UISprite> skillWindowSprite;   // all of it hangs below
    Ref<CustomUILabel> skillLabel;
    Ref<TweenAlpha> windowTweenAlpha;
    Ref<TweenPosition> windowTweenPosition;   // at its end the ribbon goes
};
