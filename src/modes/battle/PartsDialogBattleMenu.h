// The menu of a paused battle: which quest it is, how the party stands, and the ways on: back, to the settings, or home.
#pragma once

#include "engine/base/List.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class UnitCtrl;
class UnitIconGauge;
enum class eBattleCategory : int;

struct BattleMenu {
    std::string questName = "", questDifficulty = "";
    Action<> onReturn = nullptr, onRetire = nullptr;
    bool isSettingEnabled = true, isRetireEnabled = true;
};

namespace Dialogs {

void OpenBattleMenu(eBattleCategory battle, const List<Ref<UnitCtrl>>& party, const BattleMenu& menu);

}

class ParamDialogBattleMenu final : public ParamDialogCommonAbstract {
public:
    ParamDialogBattleMenu();

    std::string QuestName;
    List<Ref<UnitCtrl>> UnitCtrlArray;
};

class PartsDialogBattleMenu final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void ShowUnit(UnitIconGauge& icon, const UnitCtrl& unit) const;

    List<Ref<SceneObject>> unitIconParents;
    Ref<CustomUILabel> questNameLabel;
    List<Ref<UnitIconGauge>> unitIconList;
};
