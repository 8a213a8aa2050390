/*
 * The three public openers differ in dialog id, title and category, and share Open for the buttons
 * and their sounds. The param carries the player's choice both ways: the caller's value sets the
 * check box, the check box writes back into DispCheckFlag, and the battle button hands that to the
 * callback. InitializeParam picks the texts by category and arranges the dialog by whether there
 * is an alert.
 */
#include "modes/battle/PartsDialogBattleStartConfirm.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/input/UIToggle.h"
#include "resource/ResourceId.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogBattleStartConfirm, detailLabel, alertlabel, alertIconSprite, checkBox)

ParamDialogBattleStartConfirm::ParamDialogBattleStartConfirm(eBattleCategory category, bool isNotToAskAgain,
                                                             int carryOverType)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BATTLE_START_CONFIRM), BattleCategory(category),
      CarryOverType(carryOverType), DispCheckFlag(isNotToAskAgain)
{
}

static void Open(eDialogId id, eTextId title, Shared<ParamDialogBattleStartConfirm> param, Action<bool> callback)
{
    param->SetTitle(title);
    // The action is kept in param's own button, so it captures the bare pointer; a Shared would
    // have param hold itself. The flag is read at the press, so the last tick counts. Cancel has
    // no action: the callback isn't called, and a tick made before it goes unreported.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::BATTLE, Bind(param.Get(), [param = param.Get(), callback] {
                                 callback(param->DispCheckFlag);
                             }));
    param->left.enabledSe = CustomUIButton::eButtonSE::CANCEL;
    param->right.enabledSe = CustomUIButton::eButtonSE::LARGE;
    DialogManager::Instance()->OpenSmallCommon(id, param);
}

void Dialogs::OpenClanBattleStartConfirm(Action<bool> callback, bool isNotToAskAgain, int carryOverType)
{
    Open(eDialogId::CLAN_BATTLE_START_CONFIRM, eTextId::CLAN_BATTLE_START_CONFIRM,
         MakeShared<ParamDialogBattleStartConfirm>(eBattleCategory::CLAN_BATTLE, isNotToAskAgain, carryOverType),
         std::move(callback));
}

void Dialogs::OpenTowerStartConfirm(Action<bool> callback, bool isNotToAskAgain)
{
    Open(eDialogId::TOWER_START_CONFIRM, eTextId::TOWER_START_CONFIRM_TITLE,
         MakeShared<ParamDialogBattleStartConfirm>(eBattleCategory::TOWER, isNotToAskAgain), std::move(callback));
}

void Dialogs::OpenDungeonStartConfirm(Action<bool> callback, bool isNotToAskAgain)
{
    Open(eDialogId::DUNGEON_START_CONFIRM, eTextId::DUNGEON_START_CONFIRM_TITLE,
         MakeShared<ParamDialogBattleStartConfirm>(eBattleCategory::DUNGEON, isNotToAskAgain), std::move(callback));
}

void PartsDialogBattleStartConfirm::InitOnAwake()
{
    checkBox->onChange = {Bind(this, [this] {
        // Before a param has come, or when the value is the one already stored, nothing is written
        // and no sound is played.
        if (!parameter || parameter->DispCheckFlag == checkBox->Value())
            return;
        parameter->DispCheckFlag = checkBox->Value();
        soundMgr->PlayToggleSe(checkBox->Value());
    })};
}

struct StartTexts {
    eTextId detail, alert;
};

static StartTexts TextsOf(const ParamDialogBattleStartConfirm& param)
{
    switch (param.BattleCategory) {
    case eBattleCategory::CLAN_BATTLE:
        // Only zero or not matters here: every other carry-over type gets the same pair of texts.
        if (param.CarryOverType != 0)
            return {eTextId::CLAN_BATTLE_START_CONFIRM_ALERT_CARRY_OVER,
                    eTextId::CLAN_BATTLE_CHALLENGE_COUNT_ALERT_CARRY_OVER};
        return {eTextId::CLAN_BATTLE_START_CONFIRM_ALERT, eTextId::CLAN_BATTLE_CHALLENGE_COUNT_ALERT};
    case eBattleCategory::TOWER: return {eTextId::TOWER_START_CONFIRM_TEXT, eTextId::TOWER_START_CONFIRM_ALERT};
    case eBattleCategory::DUNGEON: return {eTextId::DUNGEON_START_CONFIRM_TEXT, eTextId::NONE};
    // Other categories get no texts, and NONE as the alert also moves the detail and hides the
    // icon in InitializeParam.
    default: return {eTextId::NONE, eTextId::NONE};
    }
}

void PartsDialogBattleStartConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    constexpr float DETAIL_Y = 76, DETAIL_Y_ALONE = 56;
    constexpr int ICON_GAP = 24;
    parameter = param.As<ParamDialogBattleStartConfirm>();
    if (!parameter)
        return;
    // The param is stored before this, so should onChange run now, it finds equal values and stays
    // silent.
    checkBox->SetValue(parameter->DispCheckFlag, false);
    StartTexts texts = TextsOf(*parameter);
    bool hasAlert = texts.alert != eTextId::NONE;
    detailLabel->SetText(texts.detail);
    // Without an alert below it the detail sits 20 lower, at 56 instead of 76.
    detailLabel->sceneObject->SetLocalPosY(hasAlert ? DETAIL_Y : DETAIL_Y_ALONE);
    alertlabel->SetText(ColorUtil::EnchantCode(eColorGradation::Alert, ConstText::Name(texts.alert)));
    alertIconSprite->SetActive(hasAlert);
    // The width is that of the text just set, so this has to follow SetText. A label 200 wide puts
    // the icon at -100 - 24 = -124.
    alertIconSprite->sceneObject->SetLocalPosX(-static_cast<float>(alertlabel->Width()) / 2 - ICON_GAP);
}
