// The two kinds of main quests. As long as the hard ones are closed, a lock lies on theirs, and a tap tells why.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class UISprite;

class PartsQuestMapDifficultyTab final : public Component {
public:
    void SetOnClickNormalButton(Action<> callback);
    void SetOnClickHardButton(Action<> callback);
    void SetOnClickDisabledHardButton(Action<> callback);

    void ChangeDifficultyTabNormal(bool isHardReleased);
    void ChangeDifficultyTabHard();
    void SetCollider(bool enabled);

    Ref<CustomUIButton> HardButton() const { return hardButton; }
    Ref<UISprite> HardButtonLockIsonSprite() const { return hardButtonLockIsonSprite; }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> normalButton, hardButton;
    Ref<UISprite> normalButtonSprite, hardButtonSprite, hardButtonLockIsonSprite;
};
