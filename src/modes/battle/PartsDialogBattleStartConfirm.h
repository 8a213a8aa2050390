// Asks before a battle that can't be taken back. The player may have it never ask again.
#pragma once

#include "data/eBattleCategory.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class UISprite;
class UIToggle;

class ParamDialogBattleStartConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogBattleStartConfirm(eBattleCategory category, bool isNotToAskAgain, int carryOverType = 0);

    const eBattleCategory BattleCategory;
    const int CarryOverType;   // of a clan battle: 0 without time that an earlier one left
    bool DispCheckFlag;        // he doesn't want to be asked again
};

class PartsDialogBattleStartConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;

    Ref<CustomUILabel> detailLabel, alertlabel;
    Ref<UISprite> alertIconSprite;   // before the alert
    Ref<UIToggle> checkBox;

    Shared<ParamDialogBattleStartConfirm> parameter;
};

namespace Dialogs {

// The callback gets whether he doesn't want to be asked again.
void OpenClanBattleStartConfirm(Action<bool> callback, bool isNotToAskAgain, int carryOverType);
void OpenTowerStartConfirm(Action<bool> callback, bool isNotToAskAgain);
void OpenDungeonStartConfirm(Action<bool> callback, bool isNotToAskAgain);

}
