// A day on the card of a special login bonus.
#pragma once

#include "ui/widget/AnimatorFunction.h"

class CustomUILabel;
class TweenPosition;
class UIPanel;
class UITexture;
class UIWidget;
struct InventoryInfo;

class PartsSpecialLoginBonusItem final : public Component {
public:
    void SetData(const InventoryInfo& reward, int stampId, int addDepth);
    void PlayAppearAnimation(Action<> callback);
    void SetEnd();     // it has appeared
    void SetStamp();   // of a day before
    void PlayStampAnimation(Action<> callback);

    void Fields(FieldList& list) override;

private:
    Ref<UITexture> itemIconTexture;
    Ref<CustomUILabel> itemCountLabel;
    Ref<TweenPosition> tweenPosition;
    Ref<UIPanel> stampPanel;
    Ref<SceneObject> stampObject;
    Ref<Animator> stampAnimator;
    Ref<UITexture> stampTexture;
    List<Ref<UIWidget>> depthSetWidgets;
    Ref<AnimatorFunction> stampAnimatorFunction;
};

// Where the days stand: one table for each number of days
class PartsSpecialLoginBonusItemTable final : public Component {
public:
    const List<Ref<SceneObject>>& ItemObjects() const { return itemObjects; }

    void Fields(FieldList& list) override;

private:
    List<Ref<SceneObject>> itemObjects;
};
