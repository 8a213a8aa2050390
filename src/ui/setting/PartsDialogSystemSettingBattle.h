// The battle settings, opened from a battle's menu.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/setting/PartsSettingBattle.h"

class CustomUILabel;
class UIScrollView;
enum class eBattleCategory : int;

class ParamDialogSystemSettingBattle final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogSystemSettingBattle(eBattleCategory battle);

    // Const, so a dialog keeps the kind of battle it was opened for.
    const eBattleCategory BattleCategory;
};

class PartsDialogSystemSettingBattle final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    // The one moment at which this dialog stores anything; until then the choices live in the
    // rows.
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    // Held by value, so it lives as long as the dialog, whose Fields lists it.
    PartsSettingBattle partsSettingBattle;
    Ref<UIScrollView> scrollView;
    // Active only outside arenas, so never together with arenaWarningObject.
    Ref<SceneObject> powerConsumptionBadgeObject;   // beside the frame rate
    Ref<SceneObject> arenaWarningObject;            // why it can't be changed
    Ref<CustomUILabel> arenaWarningLabel;
};
