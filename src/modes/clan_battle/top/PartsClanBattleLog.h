// Who of the clan has hit which boss, and how hard: the last attack, or unfolded all that the server has told.
#pragma once

#include "modes/clan_battle/DamageHistory.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UIWidget;

class PartsClanBattleLogPlate final : public CustomUIScrollContentObject {
public:
    void Initialize(const DamageHistory& attack);
    void Fields(FieldList& list) override;

private:
    static void onClickReportButton(int historyId);   // what each unit has done then

    Ref<CustomUILabel> nameLabel, mainLabel, damageaLabel, timeLabel;
    Ref<CustomUIButton> reportButton;
};

class PartsClanBattleLog final : public CustomUIScrollContentController {
public:
    void Initialize();
    void Fields(FieldList& list) override;

private:
    void onClickStretchButton();
    void Show();
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    Ref<SceneObject> alertLabel, scrollBarNode;
    Ref<UIWidget> bgNode;   // its height changes
    Ref<CustomUIButton> extendButton;
    Ref<SceneObject> buttonIcon;

    List<DamageHistory> damageHistoryList;
    Vector3 openPosition;   // of the list
    bool isExtend = false, isPlayAnimation = false;
};
