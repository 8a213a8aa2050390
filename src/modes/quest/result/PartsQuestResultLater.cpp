/*
 * Fills the second page of a victory, plays its entrance and offers the ways on. One of the
 * Initialize methods comes first: each goes through Begin, which sets rewards, handlers and the
 * poses before the entrance, and then settles which buttons remain. StartAnimation runs Present,
 * which reveals ribbon, reward area and rewards in turn; a tap cuts it short through Finish. Both
 * paths end in ShowButtons, which tells the news or, for a boss, reports to the owner.
 */
#include "modes/quest/result/PartsQuestResultLater.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/InventoryInfo.h"
#include "data/QuestDefine.h"
#include "data/QuestRecords.h"
#include "data/eCurrencyId.h"
#include "data/eItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterTrainingQuestData.h"
#include "engine/animator/Animator.h"
#include "engine/ui/UIGrid.h"
#include "modes/coop/result/CoopResult.h"
#include "modes/quest/QuestStart.h"
#include "modes/quest/detail/DialogQuestDetail.h"
#include "modes/quest/detail/QuestDetailInfo.h"
#include "modes/quest/result/QuestRetry.h"
#include "modes/quest/result/ResultButtons.h"
#include "modes/rizuzuz/quest/RizuzuzQuestDetail.h"
#include "modes/rizuzuz/quest/RizuzuzQuestRequests.h"
#include "modes/tower/battle/TowerBattle.h"
#include "outgame/shop/ShopUtility.h"
#include "outgame/tutorial/TutorialScenes.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/QuestUtility.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsQuestResultLater, ribbonAnimator, rewardAreaAnimator, buttonAnimator, nextButton, rematchButton,
       questDetailButton, reportButton, buttonGrid, nextButtonText, touchArea, rewardMaxAlert, rewardController)

static RewardData DataOf(const InventoryInfo& reward) { return {reward.Id, reward.Type, reward.Count, false}; }

// The memory of a character is what everybody hopes for.
static RewardData FindOf(const InventoryInfo& drop)
{
    bool isMemory = ResourceDefine::GetResourceTypeFromItemType(drop.Id) == static_cast<int>(eItemType::Material);
    return {drop.Id, drop.Type, drop.Count, drop.Type == eInventoryType::Item && isMemory};
}

static PartsResultRewardController::Rewards RewardsOfBattle()
{
    auto temp = TempData::Instance();
    PartsResultRewardController::Rewards rewards;
    for (const InventoryInfo& drop : temp->BattleStageData->CurrentBattleReward)
        rewards.drops.Add(FindOf(drop));
    for (const InventoryInfo& reward : temp->CurrentAdditionalBattleReward)
        if (reward.Id == static_cast<int>(eCurrencyId::CounterStopCoin))   // for what he can't learn any more
            rewards.drops.Add(DataOf(reward));
    QuestDetailInfo quest = QuestDetailInfo::Of(temp->SelectedQuestId);
    // The quest's list holds the first-clear rewards in front and the star rewards behind them.
    // With firstClearRewardItemNum 2 and five rewards, 0 and 1 are for the first clear, 2 to 4 for
    // full stars. A first victory with full stars brings both groups.
    for (int i = 0; i < quest.rewards.Count(); i++) {
        bool isFirst = i < quest.firstClearRewardItemNum;
        if (isFirst && temp->LatestClearStarNum > 0 && !temp->IsAlreadyCleared)
            rewards.first.Add(DataOf(quest.rewards[i]));
        if (!isFirst && temp->LatestClearStarNum == QuestDefine::CLEAR_STAR_MAX && !temp->IsClearThreeStar)
            rewards.rank.Add(DataOf(quest.rewards[i]));
    }
    if (temp->BattleStageData->CurrentBattleCategory == eBattleCategory::RIZUZUZ_BATTLE)
        for (const InventoryInfo& drop : temp->RizuzuzTemp.QuestFinishReceiveParam->Drops())
            rewards.special.Add(DataOf(drop));
    return rewards;
}

// What all kinds of this page share. It hides the report button, so whoever wants it must switch
// it on afterwards.
void PartsQuestResultLater::Begin(int depth, eTextId next, const PartsResultRewardController::Rewards& rewards)
{
    nextButtonText->SetText(next);
    rewardController->Initialize(rewards);
    rewardController->SetDepth(depth);
    // onNext is looked up at the click, not now, so the owner may set it after this call.
    nextButton->onClick = {Bind(this, [this] { onNext(); })};
    touchArea->onClick = {Bind(this, &PartsQuestResultLater::Finish)};
    reportButton->SetActive(false);
    rewardMaxAlert->SetActive(false);
    // Time 1 jumps to the end of each entry clip, so the pieces wait in that pose until their
    // appear clips start.
    ribbonAnimator->Play("QUEST_anime_ribbon_entry", 0, 1);
    rewardAreaAnimator->Play("QUEST_anime_reward_bg_entry", 0, 1);
    buttonAnimator->Play("QUEST_anime_button_entry_twosize", 0, 1);
}

// The tower hands over a single list, so all its rewards count as drops and the other groups stay
// empty.
void PartsQuestResultLater::InitializeTower(int depth)
{
    Begin(depth, eTextId::NEXT, {.first = {}, .win = {}, .rank = {}, .drops = TowerBattle::Rewards()});
    rematchButton->SetActive(false);
    questDetailButton->SetActive(false);
    buttonGrid->Reposition();
}

void PartsQuestResultLater::InitializeCoop(int depth)
{
    Begin(depth, eTextId::NEXT, CoopResult::Rewards());
    rematchButton->SetActive(false);
    questDetailButton->SetActive(false);
    reportButton->SetActive(true);
    reportButton->onClick = {&CoopResult::OpenDamageReport};
    buttonGrid->Reposition();
}

void PartsQuestResultLater::InitializeBoss(int depth, const PartsResultRewardController::Rewards& rewards)
{
    Begin(depth, eTextId::NEXT, rewards);
    // Changes two things later: StartAnimation leaves the tap area off, and ShowButtons calls
    // onShown in place of TellNews.
    isOfBoss = true;
    rematchButton->onClick = {Bind(this, [this] { onRematch(); })};
    questDetailButton->onClick = {Bind(this, [this] { onDetail(); })};
    rematchButton->onDisabledClick = {[] { ViewManager::Instance()->OpenNoticeWindow(eTextId::RIZUZUZ_BOSS_ALERT); }};
}

// A way that exists but isn't open now stays visible and disabled, so that a tap on it can still
// be answered.
void PartsQuestResultLater::SetWays(const Ways& ways)
{
    rematchButton->SetActive(ways.hasRematch);
    rematchButton->SetEnabled(ways.canRematch);
    questDetailButton->SetActive(ways.hasDetail);
    buttonGrid->Reposition();
}

void PartsQuestResultLater::Initialize(int depth, eTextId next)
{
    int questId = TempData::Instance()->SelectedQuestId;
    Begin(depth, next, RewardsOfBattle());
    ResultButtons::TellTutorial(nextButton, TutorialDefine::SceneID::QUEST_1_QUESTWINRESULT_LATER,
                                TutorialDefine::SceneID::QUEST_2_QUESTWINRESULT_LATER);
    rematchButton->onClick = {Bind(this, [this] { onRematch(); })};
    questDetailButton->onClick = {Bind(this, &PartsQuestResultLater::OpenQuestDetail)};
    rematchButton->onDisabledClick = questDetailButton->onDisabledClick = {Bind(this, &PartsQuestResultLater::OnDisabled)};

    const UserQuestInfo* record = QuestUtility::RecordOf(questId);
    bool isEvent = QuestUtility::IsEventQuest(questId);
    // With this flag set in an event quest, both ways back into the quest are hidden.
    bool isLedToBoxes = isEvent && SaveDataManager::Instance()->EventRizuzuzBoxGachaTutorial();
    rematchButton->SetActive(!isLedToBoxes);
    // There may be no record, so it is tested before its stars are read.
    questDetailButton->SetActive(!isLedToBoxes && record && record->ClearFlg == QuestDefine::CLEAR_STAR_MAX);
    buttonGrid->Reposition();
    // Kept in a member because OnDisabled chooses its text by it. A release disables both buttons
    // even if tries are left.
    isContentRelease = TutorialUtility::CheckContentReleaseWithTutorial();
    bool mayFight = !isContentRelease && QuestUtility::CanChallengeAnyMore(questId);
    rematchButton->SetEnabled(mayFight);
    questDetailButton->SetEnabled(mayFight);
}

void PartsQuestResultLater::StartAnimation()
{
    touchArea->SetCollider(!isOfBoss);   // his treasures aren't hurried
    presentation = Present();
    StartRoutine(presentation);
}

// Each step waits for the one before. Finish reaches the same end without waiting, so a new step
// here needs its final state there as well.
Routine PartsQuestResultLater::Present()
{
    ribbonAnimator->Play("QUEST_anime_ribbon_appear", 0, 0);
    co_await Animator::EndOf(ribbonAnimator);
    rewardAreaAnimator->Play("QUEST_anime_reward_bg_appear", 0, 0);
    co_await Animator::EndOf(rewardAreaAnimator);
    co_await rewardController->Show();
    ShowButtons();
}

void PartsQuestResultLater::Finish()
{
    // Stopped first, or the routine would go on behind the finished page and call ShowButtons a
    // second time.
    StopRoutine(std::exchange(presentation, nullptr));
    ribbonAnimator->Play("QUEST_anime_ribbon_appear", 0, 1);
    rewardAreaAnimator->Play("QUEST_anime_reward_bg_appear", 0, 1);
    rewardController->SkipAllAnimation();
    ShowButtons();
}

// Reached from the end of Present or from Finish. Switching off the tap area keeps a late tap from
// running Finish again once the buttons have come.
void PartsQuestResultLater::ShowButtons()
{
    rewardMaxAlert->SetActive(TempData::Instance()->IsSendPresent);
    touchArea->SetCollider(false);
    StartRoutine(ResultButtons::Appear(buttonAnimator, "QUEST_anime_button_appear_twosize"));
    if (isOfBoss)
        onShown();
    else
        TellNews();
}

// Whoever doesn't fight once more hears of the shop on the map.
void PartsQuestResultLater::TellNews() const
{
    // Missions come last: the shop gets this as a callback, and where no shop is to be offered it
    // is called directly.
    Action<> tellMissions = [] { ViewManager::Instance()->OpenMissionNoticeWindow(); };
    if (rematchButton->sceneObject->IsActive() && rematchButton->IsEnabled())
        ShopUtility::OpenLimitedShopIfOpen(tellMissions);
    else
        tellMissions();
}

void PartsQuestResultLater::OpenQuestDetail()
{
    if (UserData::Instance()->TimeData.IsNextDayCheck(true))
        return ViewManager::Instance()->ShowDialogDateChanged();
    int questId = TempData::Instance()->SelectedQuestId;
    // The dialog is given two ways out: go leads to the choice of a party, onSkip comes back to
    // this page.
    Action<> go = [] { QuestStart::ChooseParty(); }, onSkip = Bind(this, &PartsQuestResultLater::OnSkipped);
    if (QuestUtility::IsEventQuest(questId))
        Dialogs::OpenEventQuestDetail({questId}, questId, nullptr, nullptr, go, onSkip);
    else
        Dialogs::OpenQuestDetail({questId}, questId, nullptr, nullptr, go, onSkip);
}

// That may have been the day's last try.
void PartsQuestResultLater::OnSkipped()
{
    ViewManager::Instance()->OpenMissionNoticeWindow();
    // With tries left the buttons stay as they are. Otherwise both are disabled, and a tap on them
    // leads to OnDisabled.
    if (QuestUtility::CanChallengeAnyMore(TempData::Instance()->SelectedQuestId))
        return;
    rematchButton->SetEnabled(false);
    questDetailButton->SetEnabled(false);
}

// Serves both buttons of an ordinary quest. They are disabled for a release or for lack of tries;
// if both apply, the release is what gets told.
void PartsQuestResultLater::OnDisabled()
{
    ViewManager::Instance()->OpenNoticeWindow(isContentRelease ? eTextId::NOTICE_CONTENT_RELEASE_ANNOUNCE
                                               : eTextId::DIALOG_CHARGE_CONTENTS_MAX_BUY_STAMINA);
}
