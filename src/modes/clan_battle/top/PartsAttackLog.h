// Who has hit a boss that many fight, and how hard: the last attack, or unfolded all that the server has told.
#pragma once

#include "modes/clan_battle/DamageHistory.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class UIWidget;

class PartsAttackLog : public CustomUIScrollContentController {
public:
    void Fields(FieldList& list) override;

protected:
    void ShowAttacks(eResourceId plate, const List<DamageHistory>& attacks);   // the newest first

    List<DamageHistory> damageHistoryList;

private:
    void onClickStretchButton();
    void Show();

    Ref<SceneObject> alertLabel, scrollBarNode;
    Ref<UIWidget> bgNode;   // its height changes
    Ref<CustomUIButton> extendButton;
    Ref<SceneObject> buttonIcon;

    eResourceId plateResource{};
    Vector3 openPosition;   // of the list
    bool isExtend = false, isPlayAnimation = false;
};
