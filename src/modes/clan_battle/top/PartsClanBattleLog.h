// Who of the clan has hit which boss last.
#pragma once

#include "modes/clan_battle/top/PartsAttackLog.h"

class CustomUILabel;

class PartsClanBattleLogPlate final : public CustomUIScrollContentObject {
public:
    void Initialize(const DamageHistory& attack);
    void Fields(FieldList& list) override;

private:
    static void onClickReportButton(int historyId);   // what each unit has done then

    Ref<CustomUILabel> nameLabel, mainLabel, damageaLabel, timeLabel;
    Ref<CustomUIButton> reportButton;
};

class PartsClanBattleLog final : public PartsAttackLog {
public:
    void Initialize();

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
};
