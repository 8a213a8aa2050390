/*
 * Shows who fought in the replay that is selected in TempData, and lets the player report it. The
 * parameter brings only the title and the button; the rest is read from what QuestReplay::Prepare
 * and the battle's FinishBattle have left in TempData, so both come before this dialog. A report
 * goes from the button through a confirmation to the request, and its answer turns the button off.
 */
#include "modes/quest/replay/PartsDialogQuestReplayPartyDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/unit/MasterUnitData.h"
#include "modes/quest/replay/QuestReplayRequests.h"
#include "network/ApiManager.h"
#include "outgame/party/MyPartyUtility.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/PartsPositionPlate.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogQuestReplayPartyDetail, iconPosList, starList, positionPlateList, playerLvLabel, totalPowerLabel,
       reportButton)

ParamDialogQuestReplayPartyDetail::ParamDialogQuestReplayPartyDetail()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_QUEST_REPLAT_DETAIL)
{
    SetTitle(eTextId::CLEAR_PARTY_DETAIL);
    SetOneButtonParam(eTextId::CLOSE, false);
}

void PartsDialogQuestReplayPartyDetail::InitializeParam(Shared<ParamDialogCommonAbstract>)
{
    auto temp = TempData::Instance();
    // The selected replay must be set by now, as it is read without a fallback.
    const QuestReplayData& replay = *temp->SelectedQuestReplayData;
    ShowParty();
    // With a LatestClearStarNum of 2, the stars at 0 and 1 are shown and the one at 2 is hidden.
    for (int i = 0; i < starList.Count(); i++)
        starList[i]->SetActive(i < temp->LatestClearStarNum);
    playerLvLabel->SetTextNum(replay.TeamLevel, eColorGradation::ParamEmphasisGreen);
    totalPowerLabel->SetTextCurrency(replay.Power, eColorGradation::ParamEmphasisOrange);
    // Only the key reported last is remembered, so a replay with another key gets an enabled
    // button.
    reportButton->SetEnabled(reportedKey != replay.EncKey);
    reportButton->onClick = {Bind(this, &PartsDialogQuestReplayPartyDetail::onClickReport)};
    reportButton->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::ALREADY_REPORTED); })};
}

void PartsDialogQuestReplayPartyDetail::ShowParty()
{
    auto temp = TempData::Instance();
    const List<Shared<UnitParameter>>& party = temp->BattleStageData->ReplayPartyUnits;
    // The icons are created once and used again when the dialog is filled anew; otherwise a second
    // set would be added at the same places.
    if (icons.IsEmpty())
        icons = MyPartyUtility::CreateUnitIcons(iconPosList, eUnitIconScale::NORMAL);
    // Goes over the places, not the party, so that those left over are emptied, too. With five
    // icons and three units, places 3 and 4 get no character and no position plate.
    for (int i = 0; i < icons.Count(); i++) {
        bool isUsed = i < party.Count();
        positionPlateList[i]->SetActive(isUsed);
        icons[i]->SetNonCharacter();
        if (!isUsed)
            continue;
        positionPlateList[i]->SetPosition(UnitUtility::GetUnitPosType(party[i]->MasterData->SearchAreaWidth));
        icons[i]->SetUnitIconFromUnitData(party[i]->UniqueData, false, true);
        // FinishBattle has noted under each unit's id whether it fell. A unit without an entry
        // counts as alive.
        icons[i]->SetDisable(temp->DeadDictionary.Get(party[i]->UniqueData->Id, false));
    }
}

void PartsDialogQuestReplayPartyDetail::onClickReport()
{
    dialogMgr->OpenConfirm(ConstText::Name(eTextId::REPORT_CONFIRM), ConstText::Name(eTextId::REPORT_CONFIRM_DETAIL),
                           Bind(this, &PartsDialogQuestReplayPartyDetail::Report));
}

void PartsDialogQuestReplayPartyDetail::Report()
{
    auto temp = TempData::Instance();
    // The key is kept for the callback, so that the answer marks the replay that was reported,
    // whichever is selected by then.
    std::string key = temp->SelectedQuestReplayData->EncKey;
    apiMgr->AddQuestReplayReportPostParam({.encKey = key, .questId = temp->SelectedQuestId});
    apiMgr->Exec(Bind(this, [this, key] {
        reportedKey = key;
        reportButton->SetEnabled(false);
        dialogMgr->OpenSubmit(ConstText::Name(eTextId::REPORT_CONFIRM),
                              ConstText::Name(eTextId::REPORT_CONFIRM_RESULT));
    }));
}
