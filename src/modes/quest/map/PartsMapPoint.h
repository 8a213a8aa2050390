// What can be tapped on an area's map: a round picture that falls into its place, perhaps with a lock.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class Animator;
class CustomUIButton;
class UISprite;
class UITexture;
class UIWidget;

class PartsMapPoint : public Component {
public:
    virtual void FallAnimation();
    virtual void ShowPoint();   // there at once
    virtual void Hide();        // until it falls
    Ref<CustomUIButton> QuestPointButton() const { return questPointButton; }

    void Fields(FieldList& list) override;

protected:
    void SetIcon(int iconId);   // 0 for none
    void SetLocked(bool locked);

    Ref<UIWidget> pointWidget;   // shows and hides all of it
    Ref<UITexture> icon;
    Ref<UISprite> commonIconLock;
    Ref<Animator> fallAnimator;
    Ref<CustomUIButton> questPointButton;
};
