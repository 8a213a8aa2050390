/*
 * Shows the points, the next reward and the items, and leads into a round. Items and buttons are
 * filled from data at hand, while the points come with the pct/top answer, which the start of the
 * view waits for. Tapping a character stores the unit in MinigamePctTemp and opens the choice of
 * items; the screen of the round reads its start values there. The same store brings back the ids
 * of earned rewards, which are shown after the fade.
 */
#include "modes/pct/ViewMinigamePctTop.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/eInventoryType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/RewardSlots.h"
#include "data/master/pct/MasterPctItempoint.h"
#include "data/master/pct/MasterPctReward.h"
#include "data/master/pct/MasterPctSystem.h"
#include "modes/pct/PctDialogs.h"
#include "modes/pct/PctRequests.h"
#include "network/ApiManager.h"
#include "outgame/reward/PartsDialogMissionRewardAccept.h"
#include "outgame/reward/RewardDialogs.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewMinigamePctTop, howToPlayButton, helpButton, rewardListButton, tollieButton, varenneButton,
          totalPointLabel, nextBonusPointLabel, itemNumLabels, unitPointLabels)

static constexpr int MASTER_KEY_ID = 1;
static constexpr const char* BGM_NAME = "bgm_M189";

void ViewMinigamePctTop::StartView()
{
    apiMgr->AddPctTopPostParam({}, Bind(this, &ViewMinigamePctTop::ShowPoints));
    // The view counts as started only when the requests have succeeded; on failure the player
    // returns to the screen before.
    apiMgr->Exec(callbackStartView, Bind(this, [this](int) { viewMgr->ChangeViewReturn(); }));
    ShowItems();
    ConnectButtons();
    soundMgr->PlayBGM(BGM_NAME);
}

void ViewMinigamePctTop::ConnectButtons()
{
    rewardListButton->onClick = {[] { Dialogs::OpenMinigamePctRewardList(); }};
    howToPlayButton->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::MINIGAME_PCT, nullptr); }};
    helpButton->onClick = {[] { Dialogs::OpenWebView(eUrlId::HELP_EVENT); }};
    // The ids are bound now, not looked up at the tap. Without the row both buttons carry unit 0.
    auto system = masterDataMgr->masterPctSystem->Get(MASTER_KEY_ID);
    varenneButton->onClick = {Bind(this, &ViewMinigamePctTop::SelectCharacter, system ? system->chara1 : 0)};
    tollieButton->onClick = {Bind(this, &ViewMinigamePctTop::SelectCharacter, system ? system->chara2 : 0)};
}

// The first one never runs out.
void ViewMinigamePctTop::ShowItems()
{
    for (int i = 0; i < itemNumLabels.Count(); i++) {
        // Rows count from 1 and labels from 0, so label 2 shows row 3. A label without a row is
        // hidden.
        auto row = masterDataMgr->masterPctItempoint->Get(i + 1);
        itemNumLabels[i]->SetActive(bool(row));
        if (i == 0)
            itemNumLabels[i]->SetText(eTextId::MINIGAME_PCT_INFINITE_NUM);
        else if (row)
            itemNumLabels[i]->SetText(eTextId::MULTIPLICATION_NUM,
                                      UserData::Instance()->SearchPossession(eInventoryType::Item, row->item_id));
    }
}

void ViewMinigamePctTop::ShowPoints(const PctTopReceiveParam& answer)
{
    MinigamePctTempData& temp = TempData::Instance()->MinigamePctTemp;
    temp.TotalPoint = answer.PctPoint;
    totalPointLabel->SetTextCurrency(answer.PctPoint);
    int next = 0;
    // Takes the first row above the total, which is the nearest one as long as the list runs
    // upwards. With rewards at 1000, 2000 and 3000 and a total of 1200 it finds 2000. A reward
    // reached exactly is passed over, and 0 is shown when none is left.
    for (auto reward : masterDataMgr->masterPctReward->GetListWithPctPointType(0))
        if (next == 0 && reward->pct_point > answer.PctPoint)
            next = reward->pct_point;
    nextBonusPointLabel->SetTextCurrency(next);
    for (int i = 0; i < answer.UnitPctPointList.Count(); i++) {
        const PctUnitPointInfo& unit = answer.UnitPctPointList[i];
        // Points are kept for every unit in the answer, even for those beyond the last label. The
        // label goes by place in the list, not by unit.
        temp.UnitPoint.Set(unit.UnitId, unit.PctPoint);
        if (i < unitPointLabels.Count())
            unitPointLabels[i]->SetTextCurrency(unit.PctPoint);
    }
}

void ViewMinigamePctTop::SelectCharacter(int unitId)
{
    // Stored before the dialog opens, since the dialog is given no unit and the request for the
    // start reads it from here.
    TempData::Instance()->MinigamePctTemp.UnitId = unitId;
    Dialogs::OpenMinigamePctItemSelect();
}

// What the last round has earned
void ViewMinigamePctTop::FinishFadeIn()
{
    ViewBase::FinishFadeIn();
    List<InventoryInfo> rewards;
    // Taking the list out leaves an empty one behind, so a reward is shown once and not again at
    // the next visit. Ids without a row are passed over.
    for (int id : std::exchange(TempData::Instance()->MinigamePctTemp.RewardIdList, {}))
        if (auto row = masterDataMgr->masterPctReward->Get(id))
            rewards.AddRange(Master::RewardSlots::RewardsOf(row->reward_type, row->reward_id, row->reward_count));
    // A visit without a finished round brings no ids, and then no dialog opens.
    if (!rewards.IsEmpty())
        Dialogs::OpenRewardAccept(eAcceptType::MINIGAME_PCT, rewards, false, false,
                                  ConstText::Name(eTextId::EARN_REWARD_HEADER_TITLE),
                                  ConstText::Name(eTextId::CLAN_BATTLE_REEWARD_TO_PRESENT), nullptr);
}
