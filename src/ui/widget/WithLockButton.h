// A button with what it tells while it is locked, and what when it is not. Locked, it can't be touched at all.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;

class WithLockButton final : public Component {
public:
    void SetEnable(bool isOpen);
    bool Enable() const;

    Ref<CustomUIButton> Button() const { return button; }
    Ref<UISprite> KeySprite() const { return keySprite; }
    Ref<CustomUILabel> LockDetailLabel() const { return lockDetailLabel; }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> button;
    Ref<UISprite> keySprite;
    Ref<CustomUILabel> detailLabel, lockDetailLabel;
};
