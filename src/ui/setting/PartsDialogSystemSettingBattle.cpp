/*
 * Opens the battle settings for one battle category and stores them when the dialog starts to
 * hide. The category travels in the parameter object; InitializeParam reads it, fills the rows and
 * locks the frame rate for both kinds of arena. Reading and writing the single values is left to
 * partsSettingBattle.
 */
#include "ui/setting/PartsDialogSystemSettingBattle.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/eBattleCategory.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/setting/SettingDialogs.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogSystemSettingBattle, partsSettingBattle, scrollView, powerConsumptionBadgeObject, arenaWarningObject,
       arenaWarningLabel)

ParamDialogSystemSettingBattle::ParamDialogSystemSettingBattle(eBattleCategory battle)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SYSTEM_SETTING_BATTLE), BattleCategory(battle)
{
}

void Dialogs::OpenSystemSettingBattleDialog(eBattleCategory battle)
{
    auto param = MakeShared<ParamDialogSystemSettingBattle>(battle);
    param->SetTitle(eTextId::VIEW_MENU_TOP_SYSTEM);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::UNIT_PROFILE, param);
}

void PartsDialogSystemSettingBattle::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogSystemSettingBattle>();
    // With a parameter of another type, the rows and notices stay untouched.
    if (!param)
        return;
    bool isGrand = param->BattleCategory == eBattleCategory::GRAND_ARENA;
    bool isArena = isGrand || param->BattleCategory == eBattleCategory::ARENA;
    // Init has to come first, since it selects the stored rate. FixFrameRate then puts 30 in its
    // place; the other way round, a locked row would show a stored 60.
    partsSettingBattle.Init();
    partsSettingBattle.FixFrameRate(isArena);
    powerConsumptionBadgeObject->SetActive(!isArena);
    arenaWarningObject->SetActive(isArena);
    arenaWarningLabel->SetText(eTextId::ARENA_SYSTEM_BATTLE_MENU_WARNING_TEXT,
                               ConstText::Name(isGrand ? eTextId::GRAND_ARENA : eTextId::ARENA_TOP_TITLE));
}

void PartsDialogSystemSettingBattle::SetDepth(int depth)
{
    auto panel = scrollView->GetComponent<UIPanel>();
    panel->SetDepth(depth + 1);
    panel->SetSortingOrder(depth + 1);
}

void PartsDialogSystemSettingBattle::StartHide()
{
    partsSettingBattle.SaveBattleSetting();
    // SaveBattleSetting only sets the changed values, so Save has to follow it.
    saveDataMgr->Save();
}
