/*
 * OpenBattleMenu packs the quest's name, the party and three buttons into a param and has the
 * dialog manager open the dialog with it. InitializeParam takes the same param back and spreads
 * the party over a fixed row of icons, each filled by ShowUnit. A press on a locked button ends in
 * TellWhyLocked, which chooses its notice by the kind of battle.
 */
#include "modes/battle/PartsDialogBattleMenu.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/eBattleCategory.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "rules/UnitSkin.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/setting/SettingDialogs.h"
#include "ui/unit/UnitIconGauge.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

using eButtonSE = CustomUIButton::eButtonSE;
using eButtonEffect = CustomUIButton::eButtonEffect;

FIELDS(PartsDialogBattleMenu, unitIconParents, questNameLabel)

ParamDialogBattleMenu::ParamDialogBattleMenu() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BATTLE_MENU) {}

// Nobody retires from an arena; elsewhere the buttons are only locked for now.
static void TellWhyLocked(eBattleCategory battle)
{
    using enum eBattleCategory;
    if (battle == ARENA || battle == ARENA_REPLAY)
        ViewManager::Instance()->OpenNoticeWindow(eTextId::DISABLE_RETIRE_CONTENTS, ConstText::Name(eTextId::BATTLE_ARENA));
    else if (battle == GRAND_ARENA || battle == GRAND_ARENA_REPLAY)
        ViewManager::Instance()->OpenNoticeWindow(eTextId::DISABLE_RETIRE_CONTENTS, ConstText::Name(eTextId::GRAND_ARENA));
    else
        ViewManager::Instance()->OpenNoticeWindow(eTextId::DISABLE_PAUSE_BUTTON);
}

void Dialogs::OpenBattleMenu(eBattleCategory battle, const List<Ref<UnitCtrl>>& party, const BattleMenu& menu)
{
    auto param = MakeShared<ParamDialogBattleMenu>();
    // Both actions keep their own copy of the category, since they run long after this function
    // has returned.
    auto onSetting = Bind(DialogManager::Instance(), [battle] { OpenSystemSettingBattleDialog(battle); });
    auto onLocked = Bind(DialogManager::Instance(), [battle] { TellWhyLocked(battle); });
    param->SetTitle(eTextId::MENU);
    param->SetThreeButtonParam(eTextId::RETURN, menu.onReturn, eTextId::SET, onSetting, eTextId::RETIRE, menu.onRetire);
    param->left.isBlue = true;
    param->left.enabledSe = eButtonSE::CANCEL;
    param->left.effect = eButtonEffect::CANCEL;
    param->center.isEnabled = menu.isSettingEnabled;
    param->right.isEnabled = menu.isRetireEnabled;
    // Settings and retire are set up alike, and only here is a disabledCallback given, so the way
    // back has no notice for a locked state.
    for (DialogButton* button : {&param->center, &param->right}) {
        button->isBlue = false;
        button->isAutoClose = false;
        button->isShowLockIcon = true;
        button->disabledCallback = onLocked;
        button->enabledSe = eButtonSE::OK;
        button->effect = eButtonEffect::OK;
    }
    param->QuestName = ConstText::Format(eTextId::QUEST_FULL_NAME_FORMAT, menu.questName, menu.questDifficulty);
    param->UnitCtrlArray = party;
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BATTLE_MENU, param);
}

void PartsDialogBattleMenu::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogBattleMenu>();
    // A param of another kind leaves the dialog as it is.
    if (!param)
        return;
    questNameLabel->SetText(param->QuestName);
    // The icons are made once, one under each parent, and used again by later calls; without the
    // check each call would add another row.
    if (unitIconList.IsEmpty())
        for (const Ref<SceneObject>& parent : unitIconParents)
            unitIconList.Add(resourceMgr->InstantiateAndGetComponent<UnitIconGauge>(eResourceId::PARTS_UNIT_ICON_GAUGE, parent));
    // The row decides the count: a party of three on five places leaves two as non-characters, and
    // so does a null within the party. Units beyond the last place aren't shown.
    for (int i = 0; i < unitIconList.Count(); i++) {
        Ref<UnitCtrl> unit = i < param->UnitCtrlArray.Count() ? param->UnitCtrlArray[i] : nullptr;
        if (unit)
            ShowUnit(*unitIconList[i], *unit);
        else
            unitIconList[i]->SetNonCharacter();
        // Filled and empty places alike lose their collider, so that they don't take taps.
        unitIconList[i]->ButtonObject()->SetCollider(false);
    }
}

// The unit needs its UnitParameter with UniqueData; neither is checked here.
void PartsDialogBattleMenu::ShowUnit(UnitIconGauge& icon, const UnitCtrl& unit) const
{
    const UnitData& data = *unit.UnitParameter->UniqueData;
    // Whether a unit counts as lent depends on the kind of battle too, and it has a say in which
    // icon skin is chosen.
    bool isLent = UnitUtility::IsLent(unit.UnitParameter, unit.Battle().BattleCategory);
    icon.SetUnitIcon(unit.UnitId, unit.Rarity, UnitUtility::GetSetSkinNo(data, UnitDefine::eSkinType::Icon, isLent),
                     data.PromotionLevel, UnitUtility::GetUniqueEquipInfo(data));
    // Someone who has fallen shows no energy, whatever the unit still holds, and the icon is
    // disabled.
    bool isDown = unit.Hp <= 0;
    icon.SetGaugeValues(static_cast<int>(unit.Hp), static_cast<int>(unit.MaxHp),
                        isDown ? 0 : static_cast<int>(unit.Energy()));
    icon.SetDisable(isDown);
}
