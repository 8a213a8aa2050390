// What a login bonus brought that was told as a story. A tap closes it, once everything has appeared.
#pragma once

#include "ui/dialog/DialogBase.h"

class Animator;
class CustomUIButton;
class CustomUILabel;
class UIGrid;
class UITexture;

class DialogStorySeasonalReward final : public DialogBase {
public:
    void InitParam(Action<> onClosed);
    void Fields(FieldList& list) override;

private:
    void finishShow() override;
    void finishHide() override;
    void onClickScreen();

    Ref<CustomUIButton> touchScreen;
    Ref<Animator> seasonalAnimator;
    Ref<CustomUILabel> getItemListLabel;
    Ref<UIGrid> itemGrid;
    List<Ref<UITexture>> itemIcons;
    List<Ref<CustomUILabel>> itemNumLabels;

    Action<> closeAction;
    bool isEnableTouchAction = false;
};
