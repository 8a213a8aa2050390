/*
 * Answers what is open, cleared or newest among the chosen event's quests and areas. Most
 * questions join two dictionaries of the chosen event by quest id: the master data, which tells
 * what exists, and the player's records, which tell how he stands. A quest without a record counts
 * as neither open nor cleared. The names of conditions and the first quest of a given event come
 * from the whole master tables instead, so they don't depend on which event is chosen.
 */
#include "modes/rizuzuz/RizuzuzQuests.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/RizuzuzRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzBossCondition.h"
#include "data/master/rizuzuz/MasterRizuzuzQuest.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestArea.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestCondition.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/QuestUtility.h"

using namespace RizuzuzUtility;

int RizuzuzUtility::GetAreaId(int questId)
{
    auto quest = SelectedEvent().MasterRizuzuzQuestDic.Get(questId, nullptr);
    return quest ? quest->area_id : -1;
}

// The integer division cuts off the lower digits of the id and leaves the event's id. It doesn't
// look the quest up, so an id that is merely in the event's range passes as well.
bool RizuzuzUtility::IsRizuzuzQuest(int questId)
{
    int eventId = questId / RizuzuzDefine::AREA_HIGHER_OFFSET;
    return eventId == SelectedEvent().SelectedEventId && SelectedEvent().IsEventEnable(eventId);
}

bool RizuzuzUtility::IsRizuzuzArea(int areaId) { return IsRizuzuzQuest(areaId); }   // their ids are made up alike

Shared<RizuzuzUserEventQuest> RizuzuzUtility::GetUserEventQuestInfo(int questId)
{
    return SelectedEvent().RizuzuzUserEventQuestDic.Get(questId, nullptr);
}

bool RizuzuzUtility::IsClearQuest(int questId)
{
    auto quest = GetUserEventQuestInfo(questId);
    return quest && quest->ClearFlag > 0;
}

// A record alone isn't enough: the player can have one whose IsUnlocked is 0.
bool RizuzuzUtility::IsUnlockQuest(int questId)
{
    auto quest = GetUserEventQuestInfo(questId);
    return quest && quest->IsUnlocked == 1;
}

int RizuzuzUtility::GetHardChallengableMaxNum(int questId)
{
    auto quest = SelectedEvent().MasterRizuzuzQuestDic.Get(questId, nullptr);
    return quest ? quest->daily_limit : 0;
}

int RizuzuzUtility::CalcHardChallengableNum(int questId) { return QuestUtility::CalcHardChallengableNum(questId); }

// Quests come first, then bosses. An id of 0 is an empty place in the condition, and ids that the
// master data doesn't know are left out too.
static std::string NamesOfConditions(const List<int>& questIds, const List<int>& bossIds)
{
    List<std::string> names;
    for (int questId : questIds)
        if (questId != 0 && MasterDataManager::Instance()->masterRizuzuzQuest->Get(questId))
            names.Add(QuestUtility::CreateRizuzuzQuestName(questId));
    for (int bossId : bossIds)
        if (bossId != 0 && GetRizuzuzBossInfo(bossId))
            names.Add(CreateRizuzuzBossName(bossId));
    // The separator goes before each name but the first, so one name stands alone and an empty
    // list stays empty.
    std::string list;
    for (const std::string& name : names)
        list += (list.empty() ? "" : ConstText::Name(eTextId::COMMA)) + name;
    return list;
}

// With isBoss set, questId is a boss's id and is looked up in the bosses' conditions. If no name
// is left, the text is not formatted at all, or it would show a sentence with a gap.
std::string RizuzuzUtility::GetQuestConditionText(int questId, bool isBoss, eTextId textId)
{
    auto master = MasterDataManager::Instance();
    std::string names;
    if (isBoss) {
        if (auto condition = master->masterRizuzuzBossCondition->Get(questId))
            names = NamesOfConditions(condition->condition_quest_id, condition->condition_boss_id);
    } else if (auto condition = master->masterRizuzuzQuestCondition->Get(questId))
        names = NamesOfConditions(condition->condition_quest_id, condition->condition_boss_id);
    return names.empty() ? "" : ConstText::Format(textId, names);
}

int RizuzuzUtility::GetQuestUnlockConditionQuestId()
{
    for (const auto& [questId, quest] : SelectedEvent().MasterRizuzuzQuestDic)
        if (quest->quest_seq == 1) {
            // The search ends at the first quest numbered 1 that it meets, even if that one has no
            // condition; the result is then 0.
            auto condition = SelectedEvent().MasterRizuzuzQuestConditionDic.Get(questId, nullptr);
            return condition ? condition->condition_main_quest_id : 0;
        }
    return 0;
}

bool RizuzuzUtility::IsUnlockQuest() { return UserUtil::IsUnlockQuestClear(GetQuestUnlockConditionQuestId()); }

int RizuzuzUtility::GetEventFirstQuestId(int eventId)
{
    for (auto quest : MasterDataManager::Instance()->masterRizuzuzQuest->GetListWithEventId(eventId))
        if (quest->quest_seq == 1)
            return quest->quest_id;
    return 0;
}

int RizuzuzUtility::GetSelectEventFirstQuestId()
{
    auto status = GetSelectEventStatus();
    return status ? GetEventFirstQuestId(status->EventId) : 0;
}

// The highest id counts as the newest. If nothing is open, NONE gives 0 where the other types give
// -1, so a caller must not test for -1 alone.
int RizuzuzUtility::GetNewQuestId(AreaType type)
{
    int newest = type == AreaType::NONE ? 0 : -1;
    for (const auto& [questId, quest] : SelectedEvent().MasterRizuzuzQuestDic)
        if (quest->Area_type() == type && IsUnlockQuest(questId))
            newest = std::max(newest, questId);
    return newest;
}

AreaType RizuzuzUtility::GetNewAreaType()
{
    int newest = -1;
    for (const auto& [questId, quest] : SelectedEvent().MasterRizuzuzQuestDic) {
        auto info = GetUserEventQuestInfo(questId);
        // A daily_limit below 1 means no limit. With a limit of 3, a quest cleared twice today
        // still counts and one cleared three times doesn't. If no quest is left, the normal side
        // is the answer.
        if (info && info->IsUnlocked == 1 && (quest->daily_limit < 1 || info->DailyClearCount < quest->daily_limit))
            newest = std::max(newest, questId);
    }
    return newest < 0 ? AreaType::RIZUZUZ_NORMAL : SelectedEvent().MasterRizuzuzQuestDic[newest]->Area_type();
}

int RizuzuzUtility::GetNewQuestIdFromArea(int areaId)
{
    int newest = -1;
    for (const auto& [questId, quest] : SelectedEvent().MasterRizuzuzQuestDic)
        if (quest->area_id == areaId && IsUnlockQuest(questId))
            newest = std::max(newest, questId);
    return newest;
}

// Here a record is enough, even one that is still locked, which makes this wider than
// IsUnlockQuest. An area with several quests is listed once.
List<int> RizuzuzUtility::CreateReleaseAreaIdList(bool includeHard)
{
    List<int> areas;
    for (const auto& [questId, quest] : SelectedEvent().MasterRizuzuzQuestDic)
        if (GetUserEventQuestInfo(questId) && (includeHard || quest->Area_type() != AreaType::RIZUZUZ_HARD))
            areas.AddIfNoContains(quest->area_id);
    return areas;
}

// The list holds area ids, not quest ids, and takes no account of the player's progress.
List<int> RizuzuzUtility::GetNormalAreaQuestList()
{
    List<int> areas;
    for (const auto& [questId, quest] : SelectedEvent().MasterRizuzuzQuestDic)
        if (RizuzuzDefine::IsNormal(quest->area_id))
            areas.AddIfNoContains(quest->area_id);
    return areas;
}

// Searches the player's records, not the master data, so it stays 0 until he has a hard quest. The
// first one in the dictionary's order is taken.
int RizuzuzUtility::GetFirstHardQuestId()
{
    for (const auto& [questId, quest] : SelectedEvent().RizuzuzUserEventQuestDic)
        if (RizuzuzDefine::IsHard(questId))
            return questId;
    return 0;
}

// Without a hard quest the id is 0, for which there is no record, so the answer is false.
bool RizuzuzUtility::IsReleaseHardQuest() { return IsUnlockQuest(GetFirstHardQuestId()); }

// Each side numbers its quests from 1.
int RizuzuzUtility::GetLastQuestId(AreaType type)
{
    int last = 0, highest = 0;
    // Every type other than RIZUZUZ_NORMAL means the side that isn't normal. With normal quests
    // numbered 1 to 3 and hard ones 1 to 2, the normal side gives the quest numbered 3 and the
    // hard side the one numbered 2.
    for (const auto& [questId, quest] : SelectedEvent().MasterRizuzuzQuestDic)
        if (RizuzuzDefine::IsNormal(questId) == (type == AreaType::RIZUZUZ_NORMAL) && quest->quest_seq > highest) {
            highest = quest->quest_seq;
            last = questId;
        }
    return last;
}

bool RizuzuzUtility::IsClearLastQuest(AreaType type) { return IsClearQuest(GetLastQuestId(type)); }

// The event's id is moved above the digits of map_id, so that maps of two events don't meet as
// long as map_id stays below the factor. The event must have a quest on this side, since the area
// is used without a check.
int RizuzuzUtility::GetLastAreaResourceIndex(AreaType type)
{
    auto area = SelectedEvent().MasterRizuzuzQuestAreaDic[GetAreaId(GetLastQuestId(type))];
    return area->map_id + SelectedEvent().SelectedEventId * RizuzuzDefine::MULTI_MAP_RESOURCE_LOWER_DIGIT;
}
