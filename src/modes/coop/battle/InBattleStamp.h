// A stamp that a member of a co-op battle has sent, over the battle for a second. His plate steps forward meanwhile.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class TweenAlpha;
class TweenScale;
class UISprite;
class UITexture;
class UserCoopStatusObject;

class InBattleStamp final : public Component {
public:
    void Init(const std::string& userName, bool isMine, Ref<UserCoopStatusObject> statusObject);
    void LoadAndDispStamp(int stampId, int depth);
    void Hide();
    bool IsStampActive() const;   // still while it goes

    void Fields(FieldList& list) override;

private:
    Routine HideLater();

    Ref<SceneObject> showStampObject;
    Ref<CustomUILabel> userNameText;
    Ref<UITexture> chatStamp;
    Ref<UISprite> background;
    Ref<TweenScale> tweenScale;
    Ref<TweenAlpha> tweenAlpha;
    Ref<UserCoopStatusObject> myStatusObject;
    Routine hiding;
};
