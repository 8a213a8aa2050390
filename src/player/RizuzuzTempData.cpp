/*
 * Holds what the game knows about events of type RIZUZUZ, above all the selected one: its master
 * rows, the player's quests, bosses and quizzes, and a reserved tutorial. InitializeRizuzuzData
 * selects the event and has to come before GetBossData and the tutorial methods, which go by that
 * choice. SetQuests and SetBosses then bring in the server's part; IsAreaUnlock and
 * SetSelectedBoss work on what they stored. All of this lives in memory except the tutorial, which
 * is also kept on the device as JSON.
 */
#include "player/RizuzuzTempData.h"

#include "data/RizuzuzRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "data/master/rizuzuz/MasterRizuzuzDescription.h"
#include "data/master/rizuzuz/MasterRizuzuzQuest.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestArea.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestCondition.h"
#include "engine/base/Json.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"

#include <charconv>

void RizuzuzTempData::InitEventStatus(const List<Shared<EventStatus>>& statuses)
{
    // Both are built anew, so an event that is no longer in the statuses stops being enabled.
    EventStatusList.Clear();
    eventPeriodDictionary.Clear();
    for (const Shared<EventStatus>& status : statuses)
        if (status->EventType == eEventType::RIZUZUZ) {
            EventStatusList.Add(status);
            SetEventPeriod(status->EventId, status->Period);
        }
}

bool RizuzuzTempData::IsEventEnable(int eventId) const
{
    // Being listed is enough, whatever the period; who needs that asks GetEventPeriod.
    for (const Shared<EventStatus>& status : EventStatusList)
        if (status->EventId == eventId)
            return true;
    return false;
}

eEventPeriod RizuzuzTempData::GetEventPeriod(int eventId) const
{
    return eventPeriodDictionary.Get(eventId, eEventPeriod::INVALID_VALUE);
}

// Resets the choices made within an event. The selected event itself, its quests and its bosses
// stay.
void RizuzuzTempData::AllClear()
{
    SelectedQuestId = SelectedAreaId = SelectedQuizId = ViewRizuzuzMapStartId = -1;
    SelectedAreaType = SystemIdDefine::AreaType::NONE;
    BossSkipReleaseCheckEnable = false;
    IsExecutedRizuzuzTopApi = false;
    ForceOpenBossDialogDifficulity = -1;
    SpecialBattleGaugeDic.Clear();
}

template <class Table, class Row, class Key>
static void KeepRowsOf(int eventId, Table& table, Key Row::*key, Dictionary<int, Ref<const Row>>& rows)
{
    // The caller names the column that becomes the key, since it differs from table to table:
    // quest_id, area_id, boss_id or id.
    rows.Clear();
    for (Ref<const Row> row : table.dictionary())
        if (row->event_id == eventId)
            rows.Add((*row).*key, row);
}

void RizuzuzTempData::InitializeRizuzuzData(int eventId)
{
    // Coming back to the same event keeps its choices and its last top answer. The comparison
    // needs the old id, so it must come before SelectedEventId is set. What follows is done in
    // either case.
    if (eventId != SelectedEventId) {
        AllClear();
        TopReceiveParam = nullptr;   // what the other one still had to give isn't this one's
    }
    SelectedEventId = eventId;
    UnlockStoryId = -1;
    quizInfoDic.Clear();

    auto master = MasterDataManager::Instance();
    KeepRowsOf(eventId, *master->masterRizuzuzQuest, &Master::RizuzuzQuest::quest_id, MasterRizuzuzQuestDic);
    KeepRowsOf(eventId, *master->masterRizuzuzQuestArea, &Master::RizuzuzQuestArea::area_id, MasterRizuzuzQuestAreaDic);
    KeepRowsOf(eventId, *master->masterRizuzuzQuestCondition, &Master::RizuzuzQuestCondition::quest_id,
               MasterRizuzuzQuestConditionDic);
    KeepRowsOf(eventId, *master->masterRizuzuzBoss, &Master::RizuzuzBoss::boss_id, MasterRizuzuzBossDic);
    KeepRowsOf(eventId, *master->masterRizuzuzDescription, &Master::RizuzuzDescription::id,
               MasterRizuzuzDescriptionDic);
}

void RizuzuzTempData::SetQuests(const List<RizuzuzUserEventQuest>& quests)
{
    RizuzuzUserEventQuestDic.Clear();
    RizuzuzAreaTypeQuestAreaIdDic.Clear();
    for (const RizuzuzUserEventQuest& quest : quests) {
        // Looked up in the whole table and not among the selected event's rows, so this doesn't
        // depend on InitializeRizuzuzData.
        auto row = MasterDataManager::Instance()->masterRizuzuzQuest->Get(quest.QuestId);
        if (!row)
            continue;   // of newer master data
        RizuzuzUserEventQuestDic.Set(quest.QuestId, MakeShared<RizuzuzUserEventQuest>(quest));
        // Locked quests are handed on as well, with their state; only the list of areas below
        // leaves them out.
        UserData::Instance()->InitEventQuestInfo(
            {quest.QuestId, quest.ClearFlag, quest.ResultType, quest.DailyClearCount, quest.DailyRecoveryCount},
            quest.IsUnlocked != 0);
        if (!quest.IsUnlocked)
            continue;
        auto type = RizuzuzDefine::GetQuestDiffStateAreaId(row->area_id);
        List<int> areas = RizuzuzAreaTypeQuestAreaIdDic.Get(type, {});
        // Several quests share an area, which must be listed only once. One open quest is enough
        // to put it there, and IsAreaUnlock relies on that.
        areas.AddIfNoContains(row->area_id);
        RizuzuzAreaTypeQuestAreaIdDic.Set(type, areas);
    }
    // The areas were gathered in the order of the server's quests; now they go by id.
    for (auto& [type, areas] : RizuzuzAreaTypeQuestAreaIdDic)
        areas.Sort([](int a, int b) { return a < b; });
}

bool RizuzuzTempData::IsAreaUnlock(int areaId) const
{
    for (const auto& [type, areas] : RizuzuzAreaTypeQuestAreaIdDic)
        if (areas.Contains(areaId))
            return true;
    return false;
}

void RizuzuzTempData::SetBosses(const List<RizuzuzEventBossStatus>& bosses)
{
    RizuzuzEventBossStatusList.Clear();
    for (const RizuzuzEventBossStatus& boss : bosses)
        RizuzuzEventBossStatusList.Add(MakeShared<RizuzuzEventBossStatus>(boss));
}

Ref<const Master::RizuzuzBoss> RizuzuzTempData::GetBossData(eRizuzuzBossDifficulity difficulty) const
{
    // Only the selected event's bosses are searched. The result is null if none has this
    // difficulty.
    for (const auto& [id, boss] : MasterRizuzuzBossDic)
        if (boss->difficulty == static_cast<int>(difficulty))
            return boss;
    return nullptr;
}

void RizuzuzTempData::SetSelectedBoss(int bossId)
{
    SelectedBossId = bossId;
    BeforeSelectedBossKillNum = 0;
    // An id below 1 selects no boss. The total of kills then keeps its last value, while the count
    // for the single boss is already 0.
    if (bossId < 1)
        return;
    BeforeTotalBossKillNum = 0;
    for (const Shared<RizuzuzEventBossStatus>& boss : RizuzuzEventBossStatusList) {
        // A snapshot for later comparison, so SetBosses must have run before. With kills of 3 and
        // 5, choosing the second boss gives a total of 8 and 5 for itself.
        BeforeTotalBossKillNum += boss->KillNum;
        if (boss->BossId == bossId)
            BeforeSelectedBossKillNum = boss->KillNum;
    }
}

void RizuzuzTempData::SetRizuzuzQuizInfo(const EventQuizInfo& quiz)
{
    quizInfoDic.Set(quiz.QuizId, MakeShared<EventQuizInfo>(quiz));
}

void RizuzuzTempData::SetRizuzuzQuizInfos(const List<EventQuizInfo>& quizzes)
{
    // Adds to what is known and replaces equal ids. Quizzes that aren't in the list stay until
    // InitializeRizuzuzData clears them.
    for (const EventQuizInfo& quiz : quizzes)
        SetRizuzuzQuizInfo(quiz);
}

bool RizuzuzTempData::IsQuizClear(int quizId) const
{
    Shared<EventQuizInfo> quiz = GetQuizInfo(quizId);
    // A quiz of which nothing is known counts as not cleared.
    return quiz && quiz->IsCorrect != 0;
}

FIELDS(EventTutorialData, EventId, TutorialId, Param1, Param2)

int EventTutorialData::Param1ToInt() const
{
    int number = 0;
    auto [end, error] = std::from_chars(Param1.data(), Param1.data() + Param1.size(), number);
    // The whole text must be a number that fits an int: 12 gives 12, but 12a, or 12 after a blank,
    // gives 0.
    return error == std::errc() && end == Param1.data() + Param1.size() ? number : 0;
}

struct ReservedTutorials {
    void Fields(FieldList& list);

    List<EventTutorialData> Reserved;
};
// The key must stay the same as in BEFORE_LIST, or the stored tutorials would no longer be found.
FIELDS(ReservedTutorials, Reserved)

// The device keeps [{...},{...}], for early events in a place of its own {...}: our records read it as a field.
static const std::string BEFORE_LIST = R"({"Reserved":)", AFTER_LIST = "}";

static List<EventTutorialData> StoredTutorials(int eventId)
{
    auto save = SaveDataManager::Instance();
    // The place for one holds an object without brackets, so they are added to read both forms
    // alike. If nothing is stored there, this makes an empty list.
    ReservedTutorials stored;
    FromJson(BEFORE_LIST +
                 (RizuzuzDefine::HasPlaceForOne(eventId) ? "[" + save->EventRizuzuzCustomTutorialReserve() + "]"
                                                         : save->EventRizuzuzCustomTutorialReserveList()) +
                 AFTER_LIST,
             stored);   // nothing, if it is unreadable
    return stored.Reserved;
}

static void StoreTutorials(int eventId, const List<EventTutorialData>& tutorials)
{
    auto save = SaveDataManager::Instance();
    std::string list = ToJson(ReservedTutorials{tutorials});
    // Cuts off the 12 characters of BEFORE_LIST and the closing brace, so that only the list
    // remains. This counts on ToJson writing no blanks before the list.
    list = list.substr(BEFORE_LIST.size(), list.size() - BEFORE_LIST.size() - AFTER_LIST.size());
    // Takes off the brackets that StoredTutorials adds again. An empty list leaves an empty text.
    if (RizuzuzDefine::HasPlaceForOne(eventId))
        save->SetEventRizuzuzCustomTutorialReserve(list.substr(1, list.size() - 2));
    else
        save->SetEventRizuzuzCustomTutorialReserveList(list);
    save->Save();
}

static void RemoveTutorialOf(int eventId, List<EventTutorialData>& tutorials)
{
    // A place for one is emptied whichever event its tutorial belongs to. In the shared list the
    // tutorials of other events must survive.
    tutorials.RemoveAll(
        [eventId](const auto& one) { return one.EventId == eventId || RizuzuzDefine::HasPlaceForOne(eventId); });
}

void RizuzuzTempData::SetTutorial(RizuzuzDefine::eEventTutorialId tutorialId, const std::string& param1,
                                  const std::string& param2)
{
    TutorialData = {SelectedEventId, tutorialId, param1, param2};
    List<EventTutorialData> tutorials = StoredTutorials(SelectedEventId);
    // The old one goes first, so that an event has at most one tutorial in reserve.
    RemoveTutorialOf(SelectedEventId, tutorials);
    tutorials.Add(TutorialData);
    StoreTutorials(SelectedEventId, tutorials);
}

bool RizuzuzTempData::LoadTutorialReserve()
{
    // If none is stored for this event, TutorialData isn't touched and may still hold that of
    // another.
    for (const EventTutorialData& tutorial : StoredTutorials(SelectedEventId))
        if (tutorial.EventId == SelectedEventId) {
            TutorialData = tutorial;
            return true;
        }
    return false;
}

void RizuzuzTempData::ResetTutorial()
{
    List<EventTutorialData> tutorials = StoredTutorials(SelectedEventId);
    RemoveTutorialOf(SelectedEventId, tutorials);
    StoreTutorials(SelectedEventId, tutorials);
    // The copy in memory must go too, or IsCustomTutorialReserveMap would still find the tutorial.
    TutorialData = {};
}

bool RizuzuzTempData::IsCustomTutorialReserveMap() const
{
    // The event is compared as well, because selecting another one doesn't reset TutorialData.
    return TutorialData.EventId == SelectedEventId &&
           TutorialData.TutorialId == RizuzuzDefine::eEventTutorialId::OpenAreaFirst;
}
