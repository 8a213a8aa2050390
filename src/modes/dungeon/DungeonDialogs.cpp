/*
 * Opens the dialogs on the way into a dungeon. Each confirmation fills a parameter object with
 * texts and button callbacks and gives it to DialogManager. The one for a dungeon still in
 * progress has a parameter class of its own, whose texts InitializeParam later copies into the
 * labels. The quest detail goes through the common detail dialog instead.
 */
#include "modes/dungeon/DungeonDialogs.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/DungeonTempData.h"
#include "data/eBattleCategory.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "modes/dungeon/PartsDungeonDetail.h"
#include "modes/quest/detail/DialogQuestDetail.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogQuestGotoDungeonConfirm, description, alertText1, alertText2)

void Dialogs::OpenDungeonAreaConfirm(const std::string& areaName, Action<> callback)
{
    auto param = MakeShared<ParamDialogCommonText>(eDialogSize::Small);
    param->SetTitle(eTextId::DUNGEON_AREA_CONFIRM_TITLE);
    param->MainText = ConstText::Format(eTextId::DUNGEON_AREA_CONFIRM_MAIN_TEXT, areaName);
    param->SetAlert(eTextId::DUNGEON_AREA_CONFIRM_ALERT);
    // Cancel has no callback, so the caller hears only of an OK.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(callback));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_SMALL_TEXT, param);
}

ParamDialogQuestGotoDungeonConfirm::ParamDialogQuestGotoDungeonConfirm(std::string description, std::string alert1,
                                                                       std::string alert2)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_QUEST_GOTO_DUNGEON_CONFIRM),
      Description(std::move(description)), AlertText1(std::move(alert1)), AlertText2(std::move(alert2))
{
}

void PartsDialogQuestGotoDungeonConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    // The cast gives nothing for parameters of another type, and the labels then keep their texts.
    auto parameter = param.As<ParamDialogQuestGotoDungeonConfirm>();
    if (!parameter)
        return;
    description->SetText(parameter->Description);
    alertText1->SetText(parameter->AlertText1);
    alertText2->SetText(parameter->AlertText2);
}

static std::string Alert(eTextId text) { return ColorUtil::EnchantCode(eColorGradation::Alert, ConstText::Name(text)); }

void Dialogs::OpenQuestGotoDungeonConfirm(int nowDungeonAreaId, Action<> okCallback, Action<> cancelCallback)
{
    auto area = MasterDataManager::Instance()->masterDungeonAreaData->Get(nowDungeonAreaId);
    // For an unknown area no dialog opens and neither callback runs, so a caller must not count on
    // getting one of them.
    if (!area)
        return;
    auto param = MakeShared<ParamDialogQuestGotoDungeonConfirm>(
        ConstText::Format(eTextId::QUEST_GOTO_DUNGEON_CONFIRM, area->DungeonName, area->DungeonName),
        Alert(eTextId::DUNGEON_RETURN_ALERT), Alert(eTextId::CHALLENGE_COUNT_USE_ALERT));
    param->SetTitle(eTextId::DUNGEON_AREA_CONFIRM_TITLE);
    param->SetTwoButtonParam(eTextId::CANCEL, std::move(cancelCallback), eTextId::OK, std::move(okCallback));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::QUEST_GOTO_DUNGEON_CONFIRM, param);
}

void Dialogs::OpenDungeonBossStartConfirm(Action<> onParty, Action<> onBattle)
{
    auto param = MakeShared<ParamDialogCommonText>(eDialogSize::Small);
    param->SetTitle(eTextId::DUNGEON_BOSS_START_CONFIRM_TITLE);
    param->MainText = ConstText::Name(eTextId::DUNGEON_BOSS_START_CONFIRM_TEXT);
    // Only the choice of a party and the battle report back; cancelling does not.
    param->SetThreeButtonParam(eTextId::CANCEL, nullptr, eTextId::DUNGEON_CHOOSE_PARTY, std::move(onParty), eTextId::BATTLE,
                               std::move(onBattle));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::DUNGEON_BOSS_START_CONFIRM, param);
}

// There is nothing beside it: floors come one after the other.
void Dialogs::OpenDungeonQuestDetail(const DungeonDetailData& data)
{
    // The empty list and the id 0 leave the common dialog without a quest to show or to move to.
    // What is shown comes from data in the next step.
    auto dialog = OpenQuestDetail(eBattleCategory::DUNGEON, {}, 0, {.edit = data.RightButtonCallback});
    // Relies on the dialog having made a PartsDungeonDetail for this category. The cast is to a
    // reference, so any other panel would throw std::bad_cast.
    dynamic_cast<PartsDungeonDetail&>(*dialog->QuestDetail()).SetDungeonDetailData(data);
}
