/*
 * Works out which stories and quests are open to the player and which stories he has yet to see.
 * Questions about a kind of story run over the status dictionary that UserUtil picks for it.
 * Quests start from the server's list in InitQuestInfo, and unlockQuest then adds those whose
 * conditions are met. InitTowerStory reads the tower's opening time, cleared floor, last schedule
 * and the viewed stories, so these must be set before it is called.
 */
#include "data/QuestDefine.h"
#include "data/QuestRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestConditionData.h"
#include "data/master/story/MasterTowerStoryDetail.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "data/master/tower/MasterTowerSchedule.h"
#include "player/ReleaseContentData.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/StoryUtility.h"

using StoryDefine::StoryDetailType;

FIELDS(ReleaseContentData, SystemId, DeckList)

void UserData::CreateStoryViewingStatus() { StoryUtility::UpdateAllStoryStatusDictionary(nullptr, true); }

// A story of the tower opens with its floor; an opening also has to have been seen there.
void UserData::InitTowerStory()
{
    if (!IsReached(TowerOpenTime))
        return;
    auto master = MasterDataManager::Instance();
    for (auto story : master->masterTowerStoryDetail->dictionary()) {
        auto quest = master->masterTowerQuestData->Get(story->unlock_quest_id);
        auto opening = master->masterTowerSchedule->GetWithOpeningStoryId(story->story_id);
        // With floor 10 cleared, a story whose quest is on floor 10 opens and one on floor 11 does
        // not. A story that opens no schedule needs the floor alone; one without a quest row can
        // only come in by having been viewed.
        bool isReachedFloor = quest && ClearedTowerFloorNum >= quest->floor_num &&
                              (!opening || TowerLastLoginScheduleId >= opening->tower_schedule_id);
        // A story he has already viewed stays open, whatever floor is recorded.
        if (isReachedFloor || ViewingStoryIdList.Contains(story->story_id))
            TowerUnlockStoryIdList.Add(story->story_id);
    }
}

bool UserData::CheckStoryIsAlreadyViewing(int storyId) const
{
    const UserStory* story = StoryUtility::StatusOfStory(storyId);
    return story && story->State == static_cast<int>(eStoryStatus::VIEWING);
}

bool UserData::CheckStoryIsAlreadyUnlock(int storyId) const { return StoryUtility::IsStoryUnlock(storyId); }

// Stops at the first story that passes. A kind without a dictionary gives false. The test is a
// plain function pointer, so a lambda passed here can't capture anything.
static bool AnyStory(StoryDetailType type, bool (*test)(const UserStory&))
{
    auto* stories = UserUtil::GetUserStoryStatusDic(type);
    if (stories)
        for (const auto& [storyId, story] : *stories)
            if (test(story))
                return true;
    return false;
}

// Compares numbers, so every open state must have a higher value than LOCKED.
static bool IsOpenStory(const UserStory& story) { return story.State > static_cast<int>(eStoryStatus::LOCKED); }

bool UserData::CheckStoryTypeAlreadyUnlock(StoryDetailType type) const { return AnyStory(type, IsOpenStory); }

bool UserData::CheckEventStoryAlreadyUnlock() const
{
    return AnyStory(StoryDetailType::EVENT, [](const UserStory& story) {
        return StoryUtility::IsStoryEventOP(story.StoryId) && IsOpenStory(story);
    });
}

bool UserData::IsUnViewedStory(StoryDetailType type) const
{
    auto isUnviewed = [](const UserStory& story) { return story.State == static_cast<int>(eStoryStatus::UNVIEWED); };
    // NONE stands for the five kinds below taken together. Tower stories are not among them and
    // have to be asked for by their own type.
    if (type != StoryDetailType::NONE)
        return AnyStory(type, isUnviewed);
    for (StoryDetailType each : {StoryDetailType::MAIN, StoryDetailType::CHARACTER, StoryDetailType::GUILD,
                                 StoryDetailType::EXTRA, StoryDetailType::EVENT})
        if (AnyStory(each, isUnviewed))
            return true;
    return false;
}

// Extra stories have a mark of their own.
bool UserData::IsUnViewedAnyStory() const
{
    // The guild's mark counts only once the saved guild tutorial step is above 0; until then it is
    // held back here.
    return UnViewedMainStory || UnViewedCharacterStory || UnViewedEventStory || UnViewedTowerStory ||
           (UnViewedGuildStory && SaveDataManager::Instance()->TutorialGuildStoryAlreadyViewingStep() > 0);
}

int UserData::LatestViewingMainId() const
{
    constexpr int FIRST_MAIN_STORY = 2000001, LAST_MAIN_STORY = 3000999, NONE = 2000;
    int group = NONE;
    // The last id in range wins, by the order of the list and not by size. 2005003 gives group
    // 2005; with no main story viewed the result is 2000.
    for (int storyId : ViewingStoryIdList)
        if (storyId >= FIRST_MAIN_STORY && storyId <= LAST_MAIN_STORY)
            group = storyId / 1000;
    return group;
}

void UserData::InitQuestInfo(const List<UserQuestInfo>& questList, const Shared<TrainingQuestCount>& trainingCount)
{
    // Without a count from the server the earlier numbers stay.
    if (trainingCount) {
        TrainingQuestCountExp = trainingCount->ExpQuest;
        TrainingQuestCountGold = trainingCount->GoldQuest;
    }
    QuestMapParameterDictionary.Clear();
    // -1 means that there is no normal quest in the list; UserUtil::IsUnlockQuestClear tests for
    // it.
    MainStoryArrivalNormalQuestId = -1;
    for (const UserQuestInfo& quest : questList) {
        QuestMapParameterDictionary.Add(quest.QuestId, quest);
        if (QuestDefine::IsNormalQuest(quest.QuestId))
            MainStoryArrivalNormalQuestId = std::max(MainStoryArrivalNormalQuestId, quest.QuestId);
    }
    // Only now, since a condition may name a quest that stands later in the list. The quests
    // opened here don't raise MainStoryArrivalNormalQuestId.
    unlockQuest();
}

bool UserData::IsConditionQuestCleared(int questId) const
{
    const UserQuestInfo* quest = QuestMapParameterDictionary.TryGet(questId);
    // Id 0 is an unused condition and counts as met, so a row may have fewer conditions than its
    // array has places.
    return questId == 0 || (quest && quest->ClearFlg > 0);
}

// The server tells only the quests that were fought. Those that follow from them are open, too.
void UserData::unlockQuest()
{
    for (auto condition : MasterDataManager::Instance()->masterQuestConditionData->dictionary()) {
        // A quest that the server sent keeps its record. The same check stops a second row for one
        // quest from adding it twice; it is enough that one of its rows is met.
        bool isOpen = condition->quest_id != 0 && !QuestMapParameterDictionary.ContainsKey(condition->quest_id);
        // Conditions {5, 0} open the quest as soon as quest 5 is cleared. A quest 5 without a
        // record keeps it closed.
        for (int questId : condition->condition_quest_id)
            isOpen = isOpen && IsConditionQuestCleared(questId);
        if (isOpen) {
            UserQuestInfo quest;
            quest.QuestId = condition->quest_id;
            QuestMapParameterDictionary.Add(quest.QuestId, quest);
        }
    }
}

void UserData::InitEventQuestInfo(const UserQuestInfo& info, bool isUnlocked)
{
    // A quest that is not unlocked is only refreshed if it is known already; otherwise it is left
    // out.
    if (isUnlocked || EventQuestMapParameterDictionary.ContainsKey(info.QuestId))
        EventQuestMapParameterDictionary.Set(info.QuestId, info);
}

void UserData::UpdateReleaseContentData(const List<ReleaseContentData>& releaseList)
{
    constexpr int FIRST_STEP_OF_3F = 10;
    for (const ReleaseContentData& release : releaseList) {
        if (eSystemId(release.SystemId) == eSystemId::ROOM_3F) {
            TempData::Instance()->IsFirstReleaseRoom3F = true;
            SaveDataManager::Instance()->SetRoomTutorialStep3F(FIRST_STEP_OF_3F);
        }
        // Decks that come with a release replace stored parties of the same type, as
        // UpdateDeckList doesn't look for existing ones.
        UpdateDeckList(release.DeckList);
    }
}
