/*
 * These are the rules for which quests a player can reach, how often he may still play them and
 * what they open. Most functions walk a master table and compare it with the user's records, level
 * and clock; IsReachable is the shared test for the quests of the main table. Daily limits run
 * from the quest's kind through RecoveryOf to CalcHardChallengableNum and CanChallengeAnyMore. The
 * last functions also write: the start token and the opened dungeons go to TempData, a dungeon to
 * be announced to the save data.
 */
#include "rules/QuestUtility.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/Random.h"
#include "data/QuestDefine.h"
#include "data/QuestRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "data/master/quest/MasterContentMapData.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/quest/MasterTrainingQuestData.h"
#include "data/master/rizuzuz/MasterRizuzuzQuest.h"
#include "engine/base/Format.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"

using SystemIdDefine::AreaType;

static Ref<const Master::QuestData> QuestOf(int questId)
{
    return MasterDataManager::Instance()->masterQuestData->Get(questId);
}

// Event quests have their records in a dictionary of their own. Null means that the player has no
// record of the quest, which IsReachable takes as locked.
UserQuestInfo* QuestUtility::RecordOf(int questId)
{
    auto user = UserData::Instance();
    return (IsEventQuest(questId) ? user->EventQuestMapParameterDictionary : user->QuestMapParameterDictionary)
        .TryGet(questId);
}

int QuestUtility::GetAreaId(int questId)
{
    auto quest = QuestOf(questId);
    return quest ? quest->area_id : -1;
}

AreaType QuestUtility::GetQuestDiffStateAreaId(int areaId)
{
    // The two training areas are values of AreaType themselves; for the others the kind stands in
    // the upper digits, which the division leaves.
    bool isTraining = areaId == SystemIdDefine::AREA_ID_RUPEE || areaId == SystemIdDefine::AREA_ID_EXP;
    return static_cast<AreaType>(isTraining ? areaId : areaId / QuestDefine::AREA_LOWER_OFFSET);
}

AreaType QuestUtility::getAreaType(int questId)
{
    auto master = MasterDataManager::Instance();
    // The main table is asked first, then events, then training. A quest in none of them gets
    // NONE, with which CanChallengeAnyMore says no.
    if (auto quest = QuestOf(questId))
        return quest->area_type();
    if (auto quest = master->masterRizuzuzQuest->Get(questId))
        return quest->Area_type();
    if (auto quest = master->masterTrainingQuestData->Get(questId))
        return quest->area_type();
    return AreaType::NONE;
}

std::string QuestUtility::CreateMainQuestName(int questId)
{
    // Whatever isn't normal is called hard, so this is for quests on the map, as CreateQuestName
    // makes sure of.
    eTextId difficulty =
        QuestDefine::IsNormalQuest(questId) ? eTextId::QUEST_DIFFICULTY_NORMAL : eTextId::QUEST_DIFFICULTY_HARD;
    return ConstText::Format(eTextId::MAIN_QUEST_NAME_FORMAT, QuestDefine::QuestIdToAreaNumber(questId),
                             QuestDefine::QuestIdToQuestNumber(questId), ConstText::Name(difficulty));
}

std::string QuestUtility::CreateQuestName(int questId)
{
    if (QuestDefine::IsOnMap(questId))
        return CreateMainQuestName(questId);
    if (auto quest = QuestOf(questId))
        return quest->quest_name;
    auto training = MasterDataManager::Instance()->masterTrainingQuestData->Get(questId);
    // An unknown id gives an empty name, not an error.
    return training ? training->quest_name : "";
}

// The last three digits number the quests of an event: from 101 the normal ones, from 201 the hard ones.
std::string QuestUtility::CreateRizuzuzQuestName(int questId)
{
    // For 10203 the rest is 203: 203 / 100 is 2, so it is hard, and 203 % 100 makes it number 3.
    bool isNormal = questId % 1000 / 100 == 1;
    return ConstText::Format(eTextId::EVENT_QUEST_NAME_FORMAT, 1, questId % 100,
                             ConstText::Name(isNormal ? eTextId::QUEST_DIFFICULTY_NORMAL
                                                      : eTextId::QUEST_DIFFICULTY_HARD));
}

// A template, because the rows of different tables share no type but have the same two fields of
// time.
template <class Row>
static bool IsInTime(const Row& row)
{
    return TimeUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), row.start_time, row.end_time);
}

bool QuestUtility::IsReachable(const Master::QuestData& quest)
{
    auto area = MasterDataManager::Instance()->masterQuestAreaData->Get(quest.area_id);
    // The record must exist, the level may equal the limit, and both the area and the quest must
    // be in time. An area without a row sets no limit.
    return RecordOf(quest.quest_id) && UserData::Instance()->UserInfo->TeamLevel >= quest.limit_team_level &&
           (!area || IsInTime(*area)) && IsInTime(quest);
}

bool QuestUtility::IsAreaOpen(int areaId)
{
    for (auto quest : MasterDataManager::Instance()->masterQuestData->dictionary())
        if (quest->area_id == areaId && IsReachable(*quest))
            return true;
    return false;
}

// No area has to be given: if 0 has no row, quests of all maps are compared.
int QuestUtility::GetNewQuestId(AreaType type) { return GetNewQuestId(type, 0); }

int QuestUtility::GetNewQuestId(AreaType type, int areaId)
{
    auto areas = MasterDataManager::Instance()->masterQuestAreaData;
    auto near = areas->Get(areaId);
    int newest = -1;
    for (auto quest : MasterDataManager::Instance()->masterQuestData->dictionary()) {
        // Ids below the best so far are dropped before the costlier test of whether they can be
        // reached.
        if (quest->area_type() != type || quest->quest_id < newest)
            continue;
        auto area = near ? areas->Get(quest->area_id) : nullptr;
        // With a known area only quests on the same map count; a quest whose own area has no row
        // passes as well.
        if ((!area || area->map_type == near->map_type) && IsReachable(*quest))
            newest = quest->quest_id;
    }
    return newest;
}

List<int> QuestUtility::CreateReleaseAreaIdList(bool includeHard)
{
    List<int> areas;
    for (auto quest : MasterDataManager::Instance()->masterQuestData->dictionary()) {
        AreaType type = quest->area_type();
        bool isListed = type == AreaType::NORMAL || (type == AreaType::HARD && includeHard);
        // An area is listed once, at its first reachable quest, so the list follows the order of
        // the table.
        if (isListed && !areas.Contains(quest->area_id) && IsReachable(*quest))
            areas.Add(quest->area_id);
    }
    return areas;
}

int QuestUtility::GetNextAreaReleaseCondition(int areaId)
{
    Ref<const Master::QuestData> first;
    // The smallest id decides, whatever the order of the table. Whether the player can reach the
    // quest plays no part; 0 means that the area has no quests.
    for (auto quest : MasterDataManager::Instance()->masterQuestData->dictionary())
        if (quest->area_id == areaId && (!first || quest->quest_id < first->quest_id))
            first = quest;
    return first ? first->limit_team_level : 0;
}

// Only two kinds have settings of their own. All others share the general one, even those that
// can't be recovered, so ask canRecoverChallengeCount about the kind.
const RecoverChallengeCountSetting& QuestUtility::RecoveryOf(int questId)
{
    AreaType type = getAreaType(questId);
    const InitSettingParameter& settings = *UserData::Instance()->InitSettingParameter;
    return type == AreaType::UNIQUE_EQUIP   ? *settings.EquipRecoverChallengeCount
           : type == AreaType::RIZUZUZ_HARD ? *settings.RizuzuzRecoverChallengeCountSetting
                                            : *settings.RecoverChallengeCountSetting;
}

// Event quests are looked up first. An unknown quest has 0, and for a hard event quest less than 1
// means that its tries aren't counted.
int QuestUtility::GetHardChallengableMaxNum(int questId)
{
    if (auto quest = MasterDataManager::Instance()->masterRizuzuzQuest->Get(questId))
        return quest->daily_limit;
    auto quest = QuestOf(questId);
    return quest ? quest->daily_limit : 0;
}

int QuestUtility::CalcHardChallengableNum(int questId)
{
    const UserQuestInfo* record = RecordOf(questId);
    if (!record)
        return 0;
    int most = GetHardChallengableMaxNum(questId), recovery = RecoveryOf(questId).Recovery;
    // Each recovery adds its set number of tries or, if that is 0, a whole day's worth. With 3 a
    // day, one recovery and 4 clears, 0 gives 3 + 3 - 4 = 2, while a setting of 5 gives 3 + 5 - 4
    // = 4.
    return most + record->DailyRecoveryCount * (recovery != 0 ? recovery : most) - record->DailyClearCount;
}

bool QuestUtility::canRecoverChallengeCount(int questId, AreaType type)
{
    if (type != AreaType::HARD && type != AreaType::UNIQUE_EQUIP && type != AreaType::RIZUZUZ_HARD)
        return false;
    int most = RecoveryOf(questId).RecoveryMaxCount;
    if (most == 0)   // no limit, but events have none to buy
        return type != AreaType::RIZUZUZ_HARD;
    const UserQuestInfo* record = RecordOf(questId);
    // A quest without a record can't be recovered under a limit. With a limit of 2, the second
    // recovery is still possible and the third isn't.
    return record && record->DailyRecoveryCount < most;
}

// True doesn't promise a try that is left now: for the counted kinds it is enough that the tries
// could be recovered.
bool QuestUtility::CanChallengeAnyMore(int questId)
{
    auto user = UserData::Instance();
    switch (AreaType type = getAreaType(questId)) {
    case AreaType::NORMAL:
    case AreaType::RIZUZUZ_NORMAL: return true;
    case AreaType::RIZUZUZ_HARD:
        // This must come before the shared case, where a limit of 0 would leave no tries and
        // forbid the quest.
        if (GetHardChallengableMaxNum(questId) < 1)   // this event doesn't count them
            return true;
        [[fallthrough]];
    case AreaType::HARD:
    case AreaType::UNIQUE_EQUIP:
        return CalcHardChallengableNum(questId) > 0 || canRecoverChallengeCount(questId, type);
    // Training is counted over all quests of its kind together, so the single quest doesn't matter
    // here.
    case AreaType::RUPEE: return user->TrainingQuestCountGold < user->TrainingQuestMaxCountGold;
    case AreaType::EXP: return user->TrainingQuestCountExp < user->TrainingQuestMaxCountExp;
    default: return false;
    }
}

// 0 stands for no condition in these tables and counts as not cleared, so that rows without one
// aren't listed as something to open.
static bool HasCleared(int questId) { return questId != 0 && UserData::Instance()->IsConditionQuestCleared(questId); }

// Possible comes before open: the second quest of the pair must be cleared, while the first need
// only be named. IsTrainingQuestOpen then asks for the first as well.
static bool isTrainingQuestPossibleRelease(const Master::TrainingQuestData& quest)
{
    return quest.unlock_quest_id[0] != 0 && HasCleared(quest.unlock_quest_id[1]) && IsInTime(quest);
}

static bool isCoopQuestPossibleRelease(const Master::CooperationQuestData& quest)
{
    // Rows with difficulty 0 are left out. Unlike training, no period is checked.
    return quest.difficulty_level != 0 && HasCleared(quest.unlock_quest_id[0]);
}

List<int> QuestUtility::CreatePossibleReleaseTrainingQuestList()
{
    List<int> quests;
    for (auto quest : MasterDataManager::Instance()->masterTrainingQuestData->dictionary())
        if (isTrainingQuestPossibleRelease(*quest))
            quests.Add(quest->quest_id);
    return quests;
}

List<int> QuestUtility::CreatePossibleReleaseCoopQuestList()
{
    List<int> quests;
    for (auto quest : MasterDataManager::Instance()->masterCooperationQuestData->dictionary())
        if (isCoopQuestPossibleRelease(*quest))
            quests.Add(quest->quest_id);
    return quests;
}

bool QuestUtility::IsTrainingQuestOpen(int questId)
{
    auto quest = MasterDataManager::Instance()->masterTrainingQuestData->Get(questId);
    // That the first id isn't 0 is already settled by the call before, so it can be asked about
    // directly.
    return quest && isTrainingQuestPossibleRelease(*quest) &&
           UserData::Instance()->IsConditionQuestCleared(quest->unlock_quest_id[0]);
}

bool QuestUtility::IsCoopQuestOpen(int questId)
{
    auto quest = MasterDataManager::Instance()->masterCooperationQuestData->Get(questId);
    return quest && isCoopQuestPossibleRelease(*quest);   // by the same quest
}

// The quest that opens the whole feature is told with that.
List<int> QuestUtility::CreatePossibleReleaseUniqueEquipQuestList()
{
    // The list holds the quests that fulfil a condition, not the places they open. Two places with
    // the same condition put its quest in twice.
    auto master = MasterDataManager::Instance();
    List<int> quests;
    for (auto place : master->masterContentMapData->dictionary()) {
        auto feature = master->masterContentReleaseData->Get(place->system_id);
        // Without a row for the feature nothing is held back.
        if (HasCleared(place->condition_quest_id) && !(feature && feature->quest_id == place->condition_quest_id))
            quests.Add(place->condition_quest_id);
    }
    return quests;
}

List<InventoryInfo> QuestUtility::FetchQuestRewardDataList(int rewardGroupId)
{
    auto group = MasterDataManager::Instance()->masterQuestRewardData->Get(rewardGroupId);
    // A group that doesn't exist gives an empty list, so callers need no check for it.
    return group ? group->Rewards() : List<InventoryInfo>();
}

List<int> QuestUtility::CreateRewardItemList(int itemId)
{
    List<int> quests;
    // The icons shown as rewards decide, and quests the player can't reach are listed too.
    for (auto quest : MasterDataManager::Instance()->masterQuestData->dictionary())
        if (quest->reward_icons.Contains(itemId))
            quests.Add(quest->quest_id);
    return quests;
}

bool QuestUtility::IsExistDropQuest(int itemId) { return !CreateRewardItemList(itemId).IsEmpty(); }

void QuestUtility::CreateQuestStartToken()
{
    std::string& token = TempData::Instance()->QuestStartToken;
    // A token that is there is kept, so repeated calls before a start give the same one. A new one
    // comes only after the old was emptied.
    if (!token.empty())
        return;
    for (int i = 0; i < QuestDefine::QUEST_START_TOKEN_LENGTH; i++)
        token += "0123456789abcdef"[Random::Global().Int(0, 16)];
}

// Two things are gathered in one pass: the dungeons open to the player now, and the one that the
// quest just cleared has opened. IsFirstDungeonRelease calls it with 0 when only the first is
// wanted.
void QuestUtility::CreateTemporaryReleaseDungeon(int firstClearQuestId)
{
    auto temp = TempData::Instance();
    int opened = 0;
    for (auto dungeon : MasterDataManager::Instance()->masterDungeonAreaData->dictionary()) {
        // The period isn't asked about here, in contrast to the list below. If several dungeons
        // hang on the quest, the last one is kept.
        if (dungeon->open_quest_id == firstClearQuestId)
            opened = dungeon->DungeonAreaId;
        if (UserUtil::IsUnlockQuestClear(dungeon->open_quest_id) && IsInTime(*dungeon))
            temp->ReleaseDungeonID.Add(dungeon->DungeonAreaId);
    }
    if (opened != 0) {
        SaveDataManager::Instance()->SetReserveContentReleaseDungeonId(opened);
        // The map is sent to the quest only when exactly one dungeon is open.
        if (temp->ReleaseDungeonID.Count() == 1)
            temp->ViewQuestMapStartId = firstClearQuestId;
    }
    // This marks the list as built, even if it stayed empty, so IsFirstDungeonRelease won't build
    // it again.
    temp->IsInitReleaseDungeonId = true;
}

bool QuestUtility::IsFirstDungeonRelease()
{
    auto temp = TempData::Instance();
    // The list lies in the temporary data and may not have been built yet, while the reserved
    // dungeon is read from the save data. It must be filled before its length is compared.
    if (!temp->IsInitReleaseDungeonId)
        CreateTemporaryReleaseDungeon(0);
    return SaveDataManager::Instance()->ReserveContentReleaseDungeonId() != 0 && temp->ReleaseDungeonID.Count() == 1;
}
