/*
 * Lists the levels of the training chosen before, with the tries left and the time until the daily
 * reset. StartView settles isGold first, because the titles, FindQuests and ShowTriesLeft go by
 * it. FindQuests then fills the list once, and Refresh draws it. Refresh is also the scroll
 * controller's callback, so counter and plates can be drawn again without a new search.
 */
#include "modes/quest/training/ViewQuestSpecialSelectLevel.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/CampaignData.h"
#include "rules/eCampaignCategory.h"
#include "ui/header/HeaderController.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewQuestSpecialSelectLevel, scrollController, trainingChallengeCountLabel,
          trainingChallengeCountResetTimeLabel)

using SystemIdDefine::AreaType;

void ViewQuestSpecialSelectLevel::StartView()
{
    auto user = UserData::Instance();
    isGold = TempData::Instance()->SelectedAreaType == AreaType::RUPEE;
    headerInstance->SetTitleText(ConstText::Name(isGold ? eTextId::QUEST_SPECIAL_GOLD_TITLE
                                                        : eTextId::QUEST_SPECIAL_EXP_TITLE));
    headerInstance->SetDetailText(ConstText::Name(isGold ? eTextId::QUEST_SPECIAL_GOLD_DETAIL
                                                         : eTextId::QUEST_SPECIAL_EXP_DETAIL));
    // FindQuests adds to questDataList without emptying it, so it belongs here and not in Refresh,
    // which may run many times.
    FindQuests();
    Refresh();
    user->TimeData.StartTimeLeft(this, user->DailyResetTime,
                                 Bind(this, &ViewQuestSpecialSelectLevel::ShowTimeLeft));
    callbackStartView();
}

// Null when the player has no record of the quest, which callers have to test.
static const UserQuestInfo* RecordOf(int questId)
{
    return UserData::Instance()->QuestMapParameterDictionary.TryGet(questId);
}

// Those above the player's level only show once all else is done.
static bool IsListed(const Master::TrainingQuestData& quest)
{
    auto user = UserData::Instance();
    const UserQuestInfo* last = RecordOf(quest.unlock_quest_id[1]);
    // Either the team level is high enough, or the first unlock quest has a record and the second
    // is cleared. With a limit of 60, a player at 50 needs both of those, while one at 60 needs
    // neither. The time limit holds in both cases.
    bool isNear = user->UserInfo->TeamLevel >= quest.limit_team_level ||
                  (RecordOf(quest.unlock_quest_id[0]) && last && last->ClearFlg != 0);
    return isNear && TimeUtil::IsWithinTheTimeLimit(user->NowUnixTime(), quest.start_time, quest.end_time);
}

void ViewQuestSpecialSelectLevel::FindQuests()
{
    auto user = UserData::Instance();
    AreaType type = isGold ? AreaType::RUPEE : AreaType::EXP;
    for (auto quest : masterDataMgr->masterTrainingQuestData->dictionary()) {
        if (quest->area_type() != type || !IsListed(*quest))
            continue;
        // Inserting at the front turns the order of the table round. A listed quest whose first
        // unlock quest isn't cleared gets no plate, but still gets its record below.
        if (user->IsConditionQuestCleared(quest->unlock_quest_id[0]))
            questDataList.Insert(0, quest);
        // IsListed looks at records too, so quests that come later in this loop see the ones added
        // here.
        if (!RecordOf(quest->quest_id))
            user->QuestMapParameterDictionary.Add(quest->quest_id, {.QuestId = quest->quest_id});
    }
}

void ViewQuestSpecialSelectLevel::Refresh()
{
    ShowTriesLeft();
    scrollController->Initialize(questDataList, Bind(this, &ViewQuestSpecialSelectLevel::Refresh));
}

void ViewQuestSpecialSelectLevel::ShowTriesLeft()
{
    auto user = UserData::Instance();
    int most = isGold ? user->TrainingQuestMaxCountGold : user->TrainingQuestMaxCountExp;
    int left = most - (isGold ? user->TrainingQuestCountGold : user->TrainingQuestCountExp);
    bool isCampaign = user->CampaignData->IsOpenCampaign(eCampaignCategory::CHALLENGE_NUM_TRAINING);
    // With 5 tries at most and 2 used, the label gets 3 and 5. The campaign's text gives way to
    // the ordinary one once no try is left.
    trainingChallengeCountLabel->SetText(
        isCampaign && left > 0 ? eTextId::CAMPAIGN_PROGRESS_PARAM : eTextId::PROGRESS_PARAM, left, most);
}

// In the last minute it stays at one.
void ViewQuestSpecialSelectLevel::ShowTimeLeft(TimeUtil::TimeLeftParam left)
{
    CustomUILabel& label = *trainingChallengeCountResetTimeLabel;
    // Only the largest unit above zero is shown, so 1 day and 5 hours reads as 1 day. With all at
    // zero and isEnd unset no branch applies, and the label keeps its text.
    if (left.isEnd)
        label.SetText(eTextId::QUEST_SPECIAL_RESET_TIME_LEFT_MINUTE, 0);
    else if (left.day > 0)
        label.SetText(eTextId::REMAINING_DAYS_TO_RESET_MAP, left.day);
    else if (left.hour > 0)
        label.SetText(eTextId::QUEST_SPECIAL_RESET_TIME_LEFT_HOUR, left.hour);
    else if (left.minute > 0)
        label.SetText(eTextId::QUEST_SPECIAL_RESET_TIME_LEFT_MINUTE, left.minute);
}

void ViewQuestSpecialSelectLevel::FinishView() { callbackFinishView(); }
