// One run among the results of those that were skipped, or all of them together.
#pragma once

#include "modes/quest/skip/SkipPlate.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class Animator;
class CustomUIButton;
class CustomUILabel;
class UISprite;

class PartsSkipTicketResultPlate final : public CustomUIScrollContentObject {
public:
    static int HeightFor(const SkipPlate& plate);

    // One that isn't presented yet stays hidden.
    void SetData(int newIndex, const SkipPlate& plate, bool isPresented);
    Routine Appear(float speed);
    int Index() const { return index; }   // of the plate that it shows

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void ShowRewards(const List<InventoryInfo>& rewards);

    Ref<Animator> mainAnimator;
    Ref<UISprite> bgSprite;
    Ref<SceneObject> rewardTransform, icons;
    Ref<CustomUILabel> indexLabel, expLabel, goldLabel, notGetRewardLabel;
    Ref<SceneObject> expGroup, goldGroup;
    Ref<CustomUIButton> totalDialogButton;   // in place of the last rewards, when there are too many

    List<Ref<ItemIcon>> itemIcons;
    int index = -1;
    bool isFlyingIn = false;
};
