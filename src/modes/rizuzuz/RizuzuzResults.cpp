/*
 * Carries the outcome of a battle or a quiz into the player's data and reserves what the event's
 * screens have to show for it. Quests, stories and units are entered at once, while their scenes
 * wait as marks or reserves. GetReserveMapEventId changes nothing itself: it picks the map event
 * that fits what has just happened and leaves it to the caller.
 */
#include "modes/rizuzuz/RizuzuzResults.h"

#include "data/RizuzuzDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzMapEvent.h"
#include "data/master/rizuzuz/MasterRizuzuzMultiRouteParameter.h"
#include "data/master/rizuzuz/MasterRizuzuzQuiz.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/RizuzuzReserves.h"
#include "rules/UnitNotification.h"

using RizuzuzDefine::eMapEventType;

static bool IsOnNewRoute(int questId)
{
    for (auto parameter : MasterDataManager::Instance()->masterRizuzuzMultiRouteParameter->GetListWithQuestId(questId))
        if (parameter->type == static_cast<int>(RizuzuzDefine::eMultiRouteParamType::Route))
            return true;
    return false;
}

static bool HasHardQuest()
{
    for (const auto& [questId, quest] : UserData::Instance()->EventQuestMapParameterDictionary)
        if (RizuzuzDefine::IsHard(questId))
            return true;
    return false;
}

// Quests already in the dictionary are passed over, so giving the same list twice reserves nothing
// new.
void RizuzuzUtility::UnlockQuests(const List<int>& questIds)
{
    auto& quests = UserData::Instance()->EventQuestMapParameterDictionary;
    for (int questId : questIds) {
        if (quests.ContainsKey(questId))
            continue;
        // Must be asked before the quest is added below, since the quest itself would then count
        // as a hard one. If two hard quests come together, the first sets the mark and the second
        // finds the first.
        if (RizuzuzDefine::IsHard(questId) && !HasHardQuest())
            SetRizuzuzSave(eSaveType::MAP_HARD_UNLOCK_RESERVE);
        if (IsOnNewRoute(questId))
            SetRizuzuzSave(eSaveType::ROUTE_UNLOCK_RESERVE);
        quests.Add(questId, {.QuestId = questId});
    }
}

// An id of -1 means that no story was opened. UnlockStoryId holds one story, so a second call
// replaces the first, while the list keeps both.
void RizuzuzUtility::UnlockStory(int storyId)
{
    if (storyId == -1)
        return;
    UserData::Instance()->EventUnlockStoryIdList.Add(storyId);
    SelectedEvent().UnlockStoryId = storyId;
}

// Null means that no unit has joined.
void RizuzuzUtility::UnlockUnit(const Shared<UnitData>& unit)
{
    if (!unit)
        return;
    UserData::Instance()->UpdateUnitParameter(unit);
    UnitUtility::UpdateUnitNotification(UnitDefine::UnitNotificationType::SPECIFIC_EQUIP, unit->Id, -1, true);
    AddEventTopAdvReserve(EventTopAdvType::UNIT_UNLOCK, unit->Id);
}

void RizuzuzUtility::ReservePresents(const List<int>& presentIds)
{
    for (int presentId : presentIds)
        AddPresentReserve(presentId);
}

// The kept answer has its own count of tickets, which falls behind once some are spent or won. It
// is set again from what the player holds; without an answer or a ticket in it there is nothing to
// do.
void RizuzuzUtility::UpdateBossTickets()
{
    Shared<RizuzuzTopReceiveParam> top = SelectedEvent().TopReceiveParam;
    if (Shared<InventoryInfo> tickets = top ? top->BossTicketInfo : nullptr)
        tickets->Stock = UserData::Instance()->SearchPossession(tickets->Type, tickets->Id);
}

// True also for an event without quizzes, so the caller asks for an answered quiz first.
static bool IsEveryQuizAnswered()
{
    const RizuzuzTempData& event = RizuzuzUtility::SelectedEvent();
    for (auto quiz : MasterDataManager::Instance()->masterRizuzuzQuiz->GetListWithEventId(event.SelectedEventId))
        if (!event.IsQuizClear(quiz->quiz_id))
            return false;
    return true;
}

// An id of 0 says that no quest was cleared or no quiz answered. The answer to a quiz must be
// recorded before this call, because QuizClearAll reads the recorded state.
int RizuzuzUtility::GetReserveMapEventId(int clearedQuestId, const List<int>& openedQuizIds, int answeredQuizId)
{
    auto isDue = [&](const Master::RizuzuzMapEvent& event) {
        switch (eMapEventType(event.event_type)) {
        case eMapEventType::QuestClear:
            return clearedQuestId > 0 && clearedQuestId == event.condition_id;
        case eMapEventType::QuizOpen:
            return openedQuizIds.Contains(event.condition_id);
        case eMapEventType::QuizClear:
            return answeredQuizId > 0 && answeredQuizId == event.condition_id;
        case eMapEventType::QuizClearAll:
            return answeredQuizId > 0 && IsEveryQuizAnswered();
        default:
            return false;
        }
    };
    // If several are due, the last in the table's order wins. Answering the final quiz can make
    // both its own QuizClear and the QuizClearAll due, and the later of the two is returned; 0
    // means that none is.
    int last = 0;
    for (auto event :
         MasterDataManager::Instance()->masterRizuzuzMapEvent->GetListWithTargetEventId(SelectedEvent().SelectedEventId))
        if (isDue(*event))
            last = event->id;
    return last;
}
