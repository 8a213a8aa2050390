/*
 * Applies the server's answers to the tower's shared state. While IsFirst is set, the top answer
 * fills TowerTempData with units, enemies and cleared extra quests; later ones refresh the floor,
 * the resets, the clan and the units' HP limits. The answer to a battle's start puts the stage
 * into TempData, and the one to its finish moves CurrentQuestId on if the floor was won, then
 * applies rewards and unlocks. New stories reach the player through RegisteredOpeningId or
 * UnlockedStoryIdList.
 */
#include "modes/tower/TowerRequests.h"

#include "core/SingletonTree.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/ShopRecords.h"
#include "data/UnitParameter.h"
#include "data/UnitRecords.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterTowerStoryDetail.h"
#include "data/master/tower/MasterTowerAreaData.h"
#include "data/master/tower/MasterTowerExQuestData.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "data/master/tower/MasterTowerSchedule.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/TaskImplUtility.h"
#include "modes/tower/TowerStage.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "network/Api.h"
#include "outgame/shop/ShopUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"
#include "rules/StoryUtility.h"
#include "rules/TowerUtility.h"
#include "story/StoryReading.h"

class TowerTask;

FIELDS(TowerTopPostParam, isFirst, returnClearedExQuest)
FIELDS(TowerTopReceiveParam, NextQuestId, Optional(UserUnit), Optional(VersusUserUnit), Optional(ClanMemberInfo),
       RemainResetCount, Optional(ClearedExQuestIds), Optional(IsJoinedClan), LastLoginScheduleId)
FIELDS(TowerBattleStartPostParam, questId, token, ownerViewerId, supportUnitId)
FIELDS(TowerRehearsalStartReceiveParam, UserUnit, VersusUserUnit, BattleLogId, Seed)
FIELDS_ON(TowerRehearsalStartReceiveParam, TowerBattleStartReceiveParam, UserInfo, Optional(UserGold))
FIELDS(TowerBattleFinishPostParam, questId, userUnit, versusUserUnit, remainTime, fps, autoClear)
OPTIONAL_FIELDS(TowerClanAnswer, ClanMemberInfo, IsJoinedClan)
FIELDS_ON(TowerClanAnswer, TowerBattleFinishReceiveParam, QuestId, Optional(LevelInfo), Optional(UserInfo),
          Optional(UserGold), Optional(FlagExchangeTeamExp), Optional(LimitedShopList), Optional(RewardList),
          Optional(AddPresentCount), Optional(ClanPoint))
FIELDS(TowerBattleRetirePostParam, questId)
FIELDS(TowerResetReceiveParam, RemainResetCount)

DEFINE_API(TowerTop)
DEFINE_API(TowerBattleStart)
DEFINE_API(TowerBattleFinish)
DEFINE_API(TowerBattleRetire)
DEFINE_API(TowerRehearsalStart)
DEFINE_API(TowerRehearsalFinish)
DEFINE_API(TowerRehearsalRetire)
DEFINE_API(TowerReset)

static TowerTempData& Tower() { return *CreateSingletonTree<TowerTask>().Get<TowerTempData>(); }

// Floor 0, for an id that the master data doesn't know, is below all real ones, which count from
// 1.
static int FloorOf(int questId)
{
    auto quest = MasterDataManager::Instance()->masterTowerQuestData->Get(questId);
    return quest ? quest->floor_num : 0;
}

// The highest floor of the season. One that is still to come may open more of them.
static int GetNewestQuestId()
{
    auto master = MasterDataManager::Instance();
    auto season = TowerUtility::GetCurrentSchedule();
    if (!season)
        season = TowerUtility::GetLatestSchedule();
    auto area = season ? master->masterTowerAreaData->Get(season->max_tower_area_id) : nullptr;
    auto quest = area ? master->masterTowerQuestData->GetWithFloorNum(area->max_floor_num) : nullptr;
    return quest ? quest->tower_quest_id : 0;
}

static void SetNextQuest(TowerTempData& tower, int questId)
{
    // Id 0 stands for a finished tower. CurrentQuestId then names the highest floor, so that
    // lookups of its floor still have one to find.
    tower.IsClearedTop = questId == 0;
    tower.CurrentQuestId = tower.IsClearedTop ? GetNewestQuestId() : questId;
}

// Not every answer tells the extra floors that the others have cleared. Those known from before stay.
static void SetClanMemberInfo(TowerTempData& tower, const List<TowerClanMemberInfo>& members, bool isJoined)
{
    tower.ClanMemberInfoList = members;
    for (TowerClanMemberInfo& member : tower.ClanMemberInfoList) {
        int viewerId = member.ClearedData.ViewerId;
        // An empty list may just mean that the answer left it out, so it doesn't overwrite what is
        // remembered: a member known with two extra quests keeps both until a filled list comes.
        if (!member.ClearedExQuestList.IsEmpty())
            tower.ClearedExQuestDic.Set(viewerId, member.ClearedExQuestList);
        else
            member.ClearedExQuestList = tower.ClearedExQuestDic.Get(viewerId, {});
    }
    // The latest clear comes first. The viewer id settles equal times, so that the order doesn't
    // hang on how the server listed the members.
    tower.ClanMemberInfoList.Sort([](const TowerClanMemberInfo& a, const TowerClanMemberInfo& b) {
        const TowerClearedUserInfo &first = a.ClearedData, &second = b.ClearedData;
        return first.ClearedTime != second.ClearedTime ? first.ClearedTime > second.ClearedTime
                                                       : first.ViewerId < second.ViewerId;
    });
    // Set when the server counts the player in a clan that the local data lacks. A later answer
    // doesn't take the mark away here.
    tower.IsNeedClanInfo |= isJoined && !UserData::Instance()->IsInClan();
}

static void UnlockStory(int storyId)
{
    UserData::Instance()->TowerUnlockStoryIdList.Add(storyId);
    StoryUtility::UpdateStoryStatusDictionary(StoryDefine::StoryDetailType::TOWER);
}

// What a season begins with opens when the player has come far enough. It is played at once, unless he would miss what
// happened before.
static void UnlockOpeningStory(TowerTempData& tower, int storyId)
{
    auto user = UserData::Instance();
    auto story = MasterDataManager::Instance()->masterTowerStoryDetail->Get(storyId);
    // ClearedTowerFloorNum must be up to date here; TowerTopReceiveParam::Apply sets it before it
    // begins the season. The check of the list keeps a story from being unlocked twice.
    if (!story || user->TowerUnlockStoryIdList.Contains(storyId) ||
        user->ClearedTowerFloorNum < FloorOf(story->unlock_quest_id))
        return;
    if (StoryUtility::CheckIsAlreadyViewing(story->pre_story_id))
        tower.RegisteredOpeningId = storyId;
    else
        tower.UnlockedStoryIdList.Add(storyId);
    UnlockStory(storyId);
}

static void BeginSeason(TowerTempData& tower, const Master::TowerSchedule& season)
{
    auto user = UserData::Instance();
    // From here on the season counts as begun, and later answers in it don't come back to this
    // function.
    user->TowerLastLoginScheduleId = season.tower_schedule_id;
    if (user->IsPartyRegistered(ePartyType::TOWER))
        user->ClearPartyUnitIdArray(ePartyType::TOWER);
    // The very first story is left to PrepareFirstStory.
    if (season.opening_story_id != TowerDefine::OP_STORY_ID)
        UnlockOpeningStory(tower, season.opening_story_id);
}

// Who has come past an extra floor before needs no lesson about it.
static void SetExTutorialFlag()
{
    // Without extra quests this stays at the maximum, and the flag becomes false. With the lowest
    // on floor 10, a player who has cleared floor 10 counts as past it.
    int lowest = std::numeric_limits<int>::max();
    for (auto quest : MasterDataManager::Instance()->masterTowerExQuestData->dictionary())
        lowest = std::min(lowest, quest->floor_num);
    bool isReleased = UserData::Instance()->ClearedTowerFloorNum >= lowest;
    auto save = SaveDataManager::Instance();
    if (isReleased == save->TutorialTowerExRelease())
        return;
    save->SetTutorialTowerExRelease(isReleased);
    save->Save();
}

static void PrepareFirstStory(TowerTempData& tower)
{
    if (StoryUtility::CheckIsAlreadyViewing(TowerDefine::OP_STORY_ID))
        return;
    UnlockStory(TowerDefine::OP_STORY_ID);
    // Replaces an opening that BeginSeason may just have registered.
    tower.RegisteredOpeningId = TowerDefine::OP_STORY_ID;
}

// A season begins with the day, and that leads to the title: what it begins with may still be unheard.
static void PrepareUnheardOpening(TowerTempData& tower, int storyId)
{
    auto story = MasterDataManager::Instance()->masterTowerStoryDetail->Get(storyId);
    // BeginSeason doesn't run again once the season is stored, so an opening that was unlocked but
    // not viewed is picked up here.
    if (story && UserData::Instance()->TowerUnlockStoryIdList.Contains(storyId) &&
        !StoryUtility::CheckIsAlreadyViewing(storyId) && StoryUtility::CheckIsAlreadyViewing(story->pre_story_id))
        tower.RegisteredOpeningId = storyId;
}

void TowerTopReceiveParam::Apply()
{
    TowerTempData& tower = Tower();
    auto user = UserData::Instance();
    // Comes first, since the floor reckoned below rests on CurrentQuestId and IsClearedTop.
    SetNextQuest(tower, NextQuestId);
    tower.RemainResetCount = RemainResetCount;
    SetClanMemberInfo(tower, ClanMemberInfo, IsJoinedClan);
    // With floor 8 next, 7 are cleared; with all of 50 cleared, CurrentQuestId is floor 50 itself
    // and nothing is taken off.
    if (LastLoginScheduleId != -1)
        user->ClearedTowerFloorNum = FloorOf(tower.CurrentQuestId) - !tower.IsClearedTop;
    auto season = TowerUtility::GetCurrentSchedule();
    if (!season)
        return;
    if (season->tower_schedule_id != user->TowerLastLoginScheduleId)
        BeginSeason(tower, *season);
    // After the first answer the program keeps track of units and enemies itself, and the lists in
    // the answer are not used.
    if (!tower.IsFirst) {
        TowerUtility::InitUnusedUnit(tower);
        return TowerUtility::UpdateUsedUnitMaxHp(tower);
    }
    SetExTutorialFlag();
    PrepareFirstStory(tower);
    PrepareUnheardOpening(tower, season->opening_story_id);
    TowerUtility::UpdateUnitsDictionary(tower, UserUnit);
    if (!tower.IsClearedTop)
        TowerUtility::UpdateEnemyList(tower, VersusUserUnit);
    tower.ClearedExQuestIdList = ClearedExQuestIds;
    // Not reached without a season, so the next request then asks as the first one again.
    tower.IsFirst = false;
}

static void UpdateStamina(const Shared<UserStaminaInfo>& info)
{
    // The info may be missing from an answer; the stamina then stays as it is.
    if (info)
        UserData::Instance()->UpdateStaminaInfo(info->UserStamina, info->StaminaFullRecoveryTime);
}

// The enemies come as they were left, and look as the master data says.
static void SetStage(TowerTempData& tower, eBattleCategory category, const TowerRehearsalStartReceiveParam& begun)
{
    // The loop below goes over TowerBattle's enemies, so the answer has to be taken in first. An
    // enemy whose IdentifyNum has no match keeps the colour it has.
    tower.TowerBattle.Begin(begun.UserUnit, begun.VersusUserUnit);
    for (const Shared<UnitParameter>& enemy : tower.TowerBattle.EnemyUnitList)
        for (const Shared<TowerUnit>& known : tower.EnemyUnitList)
            if (known->IdentifyNum == enemy->UniqueData->IdentifyNum)
                enemy->EnemyColor = known->EnemyColor;

    Shared<BattleStage> stage = TowerUtility::CreateStage(category, tower.CurrentQuestId);
    stage->CurrentBattleWaves = {tower.TowerBattle.EnemyUnitList};
    stage->CurrentContinuousUnit = {UnitUtility::ConvertTowerUnitListToContinuous(tower.EnemyUnitList)};
    stage->BattleLogId = begun.BattleLogId;
    stage->Seed = begun.Seed;
    TempData::Instance()->BattleStageData = stage;
}

// A rehearsal sets the same stage under its own category, but touches neither gold nor stamina.
void TowerRehearsalStartReceiveParam::Apply() { SetStage(Tower(), eBattleCategory::TOWER_REHEARSAL, *this); }

void TowerBattleStartReceiveParam::Apply()
{
    SetStage(Tower(), eBattleCategory::TOWER, *this);
    UserData::Instance()->UpdateCurrencyAndInventory(UserGold, {});
    UpdateStamina(UserInfo);
}

void TowerClanAnswer::Apply() { SetClanMemberInfo(Tower(), ClanMemberInfo, IsJoinedClan); }

void TowerRehearsalFinishReceiveParam::Apply()
{
    TowerClanAnswer::Apply();
    TaskImplUtility::RememberLevels();   // nobody has gained anything
    Tower().RewardInfoList.Clear();
    // Both ids end up equal and the rewards empty, since a rehearsal doesn't move the player on,
    // even when it is won.
    Tower().BeforeQuestId = Tower().CurrentQuestId;
}

static void AnnounceWhatOpened(TowerTempData& tower, int clearedQuestId)
{
    auto master = MasterDataManager::Instance();
    // Or-ed in, so that an animation still waiting to be shown isn't lost to a later floor without
    // an extra quest.
    tower.IsPlayExUnlockAnim |= bool(master->masterTowerExQuestData->GetWithFloorNum(FloorOf(clearedQuestId)));
    int64_t now = UserData::Instance()->NowUnixTime();   // later seasons have their own stories
    // A story opens when the quest just cleared is its key and the present time lies within its
    // dates. It goes into the player's unlocked list and into the one that OpenUnlockedStory
    // empties.
    for (auto story : master->masterTowerStoryDetail->dictionary())
        if (story->unlock_quest_id == clearedQuestId &&
            TimeUtil::IsWithinTheTimeLimit(now, story->start_time, story->end_time)) {
            UnlockStory(story->story_id);
            tower.UnlockedStoryIdList.Add(story->story_id);
        }
    for (const InventoryInfo& reward : tower.RewardInfoList)
        if (reward.Type == eInventoryType::RoomItem)
            tower.GotRoomItemReward.Add(reward.Id);
}

void TowerBattleFinishReceiveParam::Apply()
{
    TowerTempData& tower = Tower();
    auto user = UserData::Instance();
    TowerClanAnswer::Apply();
    TaskImplUtility::RememberLevels();
    // Must be decided before SetNextQuest overwrites CurrentQuestId. After a battle on floor 12,
    // its own quest sent back means that nothing was won; floor 13's quest, or 0, means a win.
    bool isWon = QuestId != tower.CurrentQuestId;
    tower.RewardInfoList = isWon ? RewardList : List<InventoryInfo>();
    TempData::Instance()->CurrentAdditionalBattleReward = tower.RewardInfoList;
    // Keeps the floor just fought, as SetNextQuest replaces it below; the lookups further down
    // need it.
    tower.BeforeQuestId = tower.CurrentQuestId;
    if (!isWon)
        return;
    SetNextQuest(tower, QuestId);
    tower.IsStartFirstTutorial = tower.IsClearedTop;
    tower.IsPlayFloorMovingAnim = !tower.IsClearedTop;
    // Runs after SetNextQuest, when CurrentQuestId already names the new floor.
    if (!tower.IsClearedTop)
        TowerUtility::InitializeEnemyList(tower);
    user->ClearedTowerFloorNum = FloorOf(tower.BeforeQuestId);

    UpdateTeamExpExchanged(FlagExchangeTeamExp);
    // RememberLevels has to come before this, so that what it keeps is from before the battle's
    // gains.
    TaskImplUtility::UpdateLevelInfo(LevelInfo);
    UpdateStamina(UserInfo);
    user->PresentInfo->AddPresentCount(AddPresentCount);
    TempData::Instance()->IsSendPresent = AddPresentCount > 0;
    user->UpdateCurrencyAndAddInventory(nullptr, {RewardList});
    user->UpdateCurrencyAndInventory(UserGold, {});
    // Gets the floor that was cleared, not CurrentQuestId, which has moved on by now.
    // RewardInfoList must already hold this battle's rewards.
    AnnounceWhatOpened(tower, tower.BeforeQuestId);
    TaskImplUtility::UpdateReleaseContent();
    UpdateClanPoint(ClanPoint);
    ShopUtility::UpdateLimitedShopList(LimitedShopList);
}

void TowerResetReceiveParam::Apply()
{
    TowerTempData& tower = Tower();
    tower.RemainResetCount = RemainResetCount;
    tower.UsedUnitIdList.Clear();
    tower.KnockedOutUnitIdList.Clear();
    // Follows the two clears, so that it starts from a state in which nobody is used or knocked
    // out.
    TowerUtility::InitUnusedUnit(tower);
}
