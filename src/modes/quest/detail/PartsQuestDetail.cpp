/*
 * Shows a quest's name, stars, enemies, drops and rewards, and what another run would cost.
 * Settings draws it anew for each quest that the dialog turns to. The part for skipping gets
 * UpdateConsumeInfo as a callback, which redraws stamina, tries and the edit button for the chosen
 * number of runs. A press on that button then leads on to the battle or to an offer of what is
 * lacking.
 */
#include "modes/quest/detail/PartsQuestDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/QuestDefine.h"
#include "data/UnitUtility.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "modes/quest/detail/PartsQuestSkip.h"
#include "modes/quest/detail/PartsQuestStaminaDisplay.h"
#include "modes/quest/detail/QuestShortage.h"
#include "modes/quest/replay/QuestReplay.h"
#include "outgame/popup/PopUpDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/CampaignData.h"
#include "rules/QuestUtility.h"
#include "rules/eCampaignCategory.h"
#include "ui/unit/UnitIcon.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

FIELDS_ON(PartsQuestDetailBase, PartsQuestDetail, questNumberLabel, stars, enemyParent, dropParent, IsBossLabelObject,
          firstCompleteItemAlpha, secondCompleteItemAlpha, staminaDisplay, limitLabel, questCaptureButton, skip)

using AreaType = SystemIdDefine::AreaType;

void PartsQuestDetail::Init()
{
    questCaptureButton->onClick = {Bind(this, [this] { QuestReplay::OpenList(thisQuestId); })};
}

void PartsQuestDetail::Settings(int questId, const QuestDetailCallbacks& given)
{
    PartsQuestDetailBase::Settings(questId, given);
    info = QuestDetailInfo::Of(questId);
    areaType = info.areaType;
    const UserQuestInfo* record = QuestUtility::RecordOf(questId);
    // A quest without a record counts as never cleared, so it has no stars and none of its rewards
    // is marked as obtained.
    clearFlag = record ? record->ClearFlg : 0;

    questNumberLabel->SetText(QuestDefine::IsOnMap(questId) ? QuestUtility::CreateMainQuestName(questId) : "");
    questNameLabel->SetText(info.name);
    stars->SetStars(clearFlag, "common_star_l_on", "common_star_l_off");
    loadBgTexture(info.backgroundId, info.backgroundPosition);
    ShowEnemies(info.enemies, enemyParent);
    // The first enemy alone decides, and the list is asked for being empty before that one is
    // read.
    IsBossLabelObject->SetActive(!info.enemies.IsEmpty() && UnitUtility::JudgeIsBoss(info.enemies[0]));
    ShowDrops();
    ShowRewards();
    questCaptureButton->SetActive(QuestReplay::IsOffered(questId));
    setCampaignIcon();
    // Comes last, since its callback reads info, which has to be that of the new quest by then.
    skip->Settings(info, clearFlag, Bind(this, &PartsQuestDetail::UpdateConsumeInfo), callbacks.skip);
}

void PartsQuestDetail::FinishShow()
{
    using enum TutorialDefine::SceneID;
    // Waits until the dialog is fully shown before the tutorial gets the button to point at.
    if (TutorialState::IsStartTutorial())
        tutorialMgr->SetTutorialButtonInfo(
            {TutorialUtility::CheckCurrentStep(TutorialDefine::TutorialStep::QUEST_1) ? QUEST_1_QUEST_DETAIL
                                                                                      : QUEST_2_QUEST_DETAIL,
             editButton});
}

void PartsQuestDetail::ShowDrops()
{
    // Counts the icons apart from the places in the list, so that zeros leave no gaps: of {0, a,
    // 0, b} the icons 0 and 1 are used.
    int count = 0;
    for (int id : info.drops) {
        if (id == 0)
            continue;
        ItemIcon& icon = itemIcons.At(count++, dropParent);
        // The type comes from the id as it is in the data, before ShownCurrencyId may put another
        // one in its place.
        eInventoryType type = ResourceDefine::GetResourceTypeFromRewardId(id);
        icon.SetId(ResourceDefine::ShownCurrencyId(id), type);
        Dialogs::TellWhenHeld(icon, type);
    }
    itemIcons.HideFrom(count);
}

void PartsQuestDetail::ShowRewards()
{
    constexpr int CROSSFADE_SETTING_ITEM_NUM = 5;
    // Icons are kept from quest to quest, so both pages are cleared before the new ones appear.
    firstCompleteItems.HideFrom(0);
    secondCompleteItems.HideFrom(0);
    for (int i = 0; i < info.rewards.Count(); i++) {
        // Of 7 rewards, 0 to 4 go onto the first page, and 5 and 6 become icons 0 and 1 of the
        // second.
        bool isOnFirst = i < CROSSFADE_SETTING_ITEM_NUM;
        ItemIcon& icon = isOnFirst ? firstCompleteItems.At(i, firstCompleteItemAlpha->sceneObject)
                                   : secondCompleteItems.At(i - CROSSFADE_SETTING_ITEM_NUM,
                                                            secondCompleteItemAlpha->sceneObject);
        bool isForFirstClear = i < info.firstClearRewardItemNum;
        // The list begins with the rewards for the first clear, the rest are for three stars. If
        // two are for the first clear and the quest was won with one star, 0 and 1 are obtained
        // and those from 2 on are still to be won.
        bool isObtained = isForFirstClear ? clearFlag > 0 : clearFlag == QuestDefine::CLEAR_STAR_MAX;
        icon.SetId(info.rewards[i].Id, info.rewards[i].Type);
        Dialogs::TellWhenHeld(icon, info.rewards[i].Type);
        icon.SetUseNum(info.rewards[i].Count);
        icon.SetForceEnabled(!isObtained);
        icon.SetLeftTopLabel(ConstText::Name(isObtained        ? eTextId::QUEST_REWARD_OBTAINED
                                             : isForFirstClear ? eTextId::QUEST_REWARD_FIRST_CLEAR
                                                               : eTextId::QUEST_REWARD_THREE_STARS));
    }
    // Both are put back to their start together, so that they fade in step. With five rewards or
    // fewer they stand still there, and the empty second page never takes its turn.
    for (Ref<TweenAlpha> page : {firstCompleteItemAlpha, secondCompleteItemAlpha}) {
        page->ResetToBeginning();
        page->SetEnabled(info.rewards.Count() > CROSSFADE_SETTING_ITEM_NUM);
    }
}

// Told every second
void PartsQuestDetail::NotifyChangeStamina()
{
    // Compares with the stamina last drawn, which UpdateConsumeInfo notes, so that the seconds
    // without a change cost nothing.
    if (currentUserStamina != UserData::Instance()->UserInfo->UserStamina)
        skip->Refresh();
}

void PartsQuestDetail::UpdateConsumeInfo()
{
    currentUserStamina = UserData::Instance()->UserInfo->UserStamina;
    // The price of all chosen runs together: at 10 stamina, three tickets show 30.
    staminaDisplay->Initialize(info.stamina * skip->UseTicketNum());
    QuestDetailInfo::DailyTries tries = info.Tries();
    // Chooses another text for the same two numbers, and just for training while its campaign
    // runs.
    bool hasMoreTries = QuestUtility::IsTrainingQuest(thisQuestId) &&
                        UserData::Instance()->CampaignData->IsOpenCampaign(eCampaignCategory::CHALLENGE_NUM_TRAINING);
    if (tries.isLimited)
        limitLabel->SetText(hasMoreTries ? eTextId::CAMPAIGN_PROGRESS_PARAM : eTextId::PROGRESS_PARAM, tries.left,
                            tries.most);
    else
        limitLabel->SetText(eTextId::INFINITY_MARK_GRA);
    // A disabled button still answers, through onEditButtonDisabled, which sorts out which of
    // these two conditions failed.
    editButton->SetEnabled(QuestUtility::CanChallengeAnyMore(thisQuestId) && skip->UseTicketNum() == 1);
}

void PartsQuestDetail::onEditButton()
{
    // Tries come before stamina, because stamina would be of no use without a try left.
    if (info.Tries().IsUsedUp())
        QuestShortage::OfferTries(thisQuestId, Bind(this, [this] {
                                      // The choice of runs was made for the old number of tries,
                                      // so it is reset before whoever opened the dialog is told.
                                      skip->Reset();
                                      callbacks.updateLimitLess();
                                  }));
    else if (currentUserStamina < info.stamina)
        QuestShortage::OfferStamina();
    else
        callbacks.edit();
}

// Either there is no way any more today, or he has chosen several runs, which only tickets can take at once.
void PartsQuestDetail::onEditButtonDisabled()
{
    // No callback here, unlike in onEditButton.
    if (!QuestUtility::CanChallengeAnyMore(thisQuestId))
        QuestShortage::OfferTries(thisQuestId, nullptr);
    else
        skip->AskForReset();
}
