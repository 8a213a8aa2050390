/*
 * Applies the server's replies to two requests: a story was read, or a story's quest begins. The
 * first credits rewards, notes the story as read and opens those that follow. The second fills the
 * quest parameters and the battle stage that the fight is set up from. Both write into the shared
 * UserData and TempData, and the first relies on ViewingStoryID having been set there beforehand.
 */
#include "story/ReadingRequests.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/QuestRecords.h"
#include "data/TutorialDefine.h"
#include "data/UnitParameter.h"
#include "data/eCurrencyId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterStoryDetail.h"
#include "data/master/story/MasterStoryQuestData.h"
#include "network/Api.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserDefine.h"
#include "rules/PresentInfo.h"
#include "rules/StoryUtility.h"

using StoryDefine::StoryDetailType;

FIELDS(StoryViewingPostParam, storyId)
OPTIONAL_FIELDS(StoryViewingReceiveParam, RewardInfo, ReleaseContents, AddPresentCount)
FIELDS(StoryQuestStartPostParam, questId)

// What doesn't fit into his purse is lost.
static List<InventoryInfo> JewelsOf(const Master::StoryDetail& story)
{
    auto user = UserData::Instance();
    constexpr int JEWEL = static_cast<int>(eCurrencyId::FreeJewel);
    // Never below 0, even if he already holds more than the limit. With a limit of 100 and 95
    // held, a reward of 10 has Count 10 and Received 5.
    int room = std::max(0, user->GetLimitValue(UserDefine::eLimitType::FREE_JEWEL, JEWEL) - user->FreeJewel());
    List<InventoryInfo> jewels;
    for (int i = 0; i < MasterStoryDetail::REWARD_COUNT; i++)
        if (int count = story.GetRewardCount(i); story.GetRewardId(i) == JEWEL)
            jewels.Add({.Id = JEWEL,
                        .Type = static_cast<eInventoryType>(story.GetRewardType(i)),
                        .Count = count,
                        .Received = std::min(count, room),
                        .Stock = user->FreeJewel()});
    return jewels;
}

// What the server lists was given whole, but he carries only its Count: the rest lies among his presents.
static List<InventoryInfo> CreditedOf(List<InventoryInfo> rewards)
{
    // A Received of -1 sets no bound, so Count stands. Otherwise 10 with 5 received is credited as
    // 5.
    for (InventoryInfo& reward : rewards)
        if (reward.Received != -1)
            reward.Count = std::min(reward.Count, reward.Received);
    return rewards;
}

// A read story opens what follows it, also of other kinds.
static void OpenWhatFollows(int storyId)
{
    auto user = UserData::Instance();
    auto stories = MasterDataManager::Instance()->masterStoryDetail;
    // A set, so that each kind is updated once, however many of its stories open.
    HashSet<StoryDetailType> changed;
    if (auto story = stories->Get(storyId))
        changed.Add(StoryUtility::GetStoryDetailType(story->story_group_id));
    for (auto story : stories->dictionary()) {
        // Only direct followers open; what comes after them waits until they are read.
        if (story->pre_story_id != storyId)
            continue;
        StoryDetailType type = StoryUtility::GetStoryDetailType(story->story_group_id);
        if (type == StoryDetailType::EVENT)
            user->EventUnlockStoryIdList.Add(story->story_id);
        else if (type == StoryDetailType::TOWER)
            user->TowerUnlockStoryIdList.Add(story->story_id);
        changed.Add(type);
    }
    // Runs after the loop, when the unlock lists are complete.
    for (StoryDetailType type : changed)
        StoryUtility::UpdateStoryStatusDictionary(type, nullptr, true);
}

void StoryViewingReceiveParam::Apply()
{
    auto user = UserData::Instance();
    auto temp = TempData::Instance();
    int storyId = temp->ViewingStoryID;
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
    // The server's list goes first; the master data's jewels stand in when it is empty.
    // StoryRewardData keeps the whole counts, since CreditedOf changes a copy.
    temp->StoryRewardData = RewardInfo.IsEmpty() && story ? JewelsOf(*story) : RewardInfo;

    user->PresentInfo->AddPresentCount(AddPresentCount);
    user->UpdateCurrencyAndAddInventory(nullptr, {CreditedOf(temp->StoryRewardData)});
    user->UpdateReleaseContentData(ReleaseContents);
    // Add tells whether the story is new to the list, which keeps the bonus below to the first
    // reading. It comes before OpenWhatFollows, so the story is already noted as read when the
    // statuses are updated.
    bool isFirstReading = user->ViewingStoryIdList.Add(storyId);
    if (storyId == StoryDefine::INSERT_CHARACTER_SPECIAL_STORY_ID)
        SaveDataManager::Instance()->SetInsertSpecialStory(true);
    else
        OpenWhatFollows(storyId);
    if (isFirstReading)
        StoryUtility::AddCharaStoryBonusParamEachStory(storyId);
}

void StoryQuestStartReceiveParam::Apply()
{
    StoryUtility::SetUpStoryQuest(QuestId, QuestWaveInfo, EnemyList, GuestData);
    // The reply may come without UserInfo; the stamina then stays as it was.
    if (UserInfo)
        UserData::Instance()->UpdateStaminaInfo(UserInfo->UserStamina, UserInfo->StaminaFullRecoveryTime);
}

void StoryUtility::SetUpStoryQuest(int questId, const List<WaveEnemyInfoList>& waves,
                                   const List<Shared<UnitData>>& enemies, const List<Shared<UnitData>>& guests)
{
    QuestStageParameter& quest = *UserData::Instance()->QuestStageParameter;
    // Must come before the stage is filled, which takes its waves and rewards from this quest.
    quest.Init(waves, questId, enemies);
    auto temp = TempData::Instance();
    temp->GuestUnitParameter = guests;

    // The quest needs a row in the master data, as the stage takes its name, music and time limit
    // from there.
    auto row = MasterDataManager::Instance()->masterStoryQuestData->Get(questId);
    BattleStage& stage = *temp->BattleStageData;
    stage.CurrentBattleId = row->story_quest_id;
    stage.CurrentBattleBackgrounds = row->background;
    stage.CurrentBattleBGM = row->Bgm;
    stage.CurrentBattleBGMSheet = row->BgmSheetName;
    bool isTutorial = questId == TutorialDefine::PROLOGUE_2_PART_D_QUEST_ID_1 ||
                      questId == TutorialDefine::PROLOGUE_2_PART_D_QUEST_ID_2;
    stage.CurrentBattleCategory = isTutorial ? eBattleCategory::TUTORIAL : eBattleCategory::STORY;
    stage.BattleLevel = ConstText::Name(eTextId::QUEST_DIFFICULTY_NORMAL);
    stage.BattleName = row->quest_name;
    stage.BattleTimeLimit = static_cast<float>(row->limit_time);
    // Emptied so that no unit is carried over from an earlier battle.
    stage.CurrentContinuousUnit = {};
    stage.CurrentBattleWaves = quest.Waves();
    stage.CurrentBattleReward = OrganizeRewardList(quest.ListUpAllReward());
}

DEFINE_API(StoryViewing)
DEFINE_API(StoryQuestStart)
