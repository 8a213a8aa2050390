#include "server/EventQuests.h"

#include "data/RizuzuzDefine.h"
#include "server/Api.h"
#include "server/EventBook.h"

FIELDS(EventQuests::Solved, Optional(solvedQuizIds))

EventQuests::EventQuests(Visit& visit, int eventId)
    : visit(visit), eventId(eventId), player(visit.player, visit.time),
      solved(visit.player.Read<Solved>().solvedQuizIds)
{
    for (const EventStatus& event : EventBook::Running(visit.time))
        if (event.EventId == eventId && event.Period != eEventPeriod::TEASER) {
            isOver = event.Period != eEventPeriod::OPEN;
            return;
        }
    throw Refusal("This event is closed.");
}

List<int> EventQuests::IdsIn(const char* table, const char* id)
{
    Query row = player.book.master.Query(std::string("SELECT ") + id + " FROM " + table +
                                         " WHERE event_id = " + std::to_string(eventId) + " ORDER BY " + id);
    List<int> ids;
    while (row.Step())
        ids.Add(row.GetInt(0));
    return ids;
}

// Some wait for the answer to a quiz as well.
bool EventQuests::IsOpen(int questId)
{
    int quiz = player.book.NumberOf("SELECT quiz_id FROM rizuzuz_quiz WHERE release_quest_id = ", questId);
    return (quiz == 0 || IsSolved(quiz)) && player.IsOpen(questId);
}

void EventQuests::RequireOpen(int questId)
{
    if (isOver)
        throw Refusal("This event is over.");
    if (questId / RizuzuzDefine::AREA_HIGHER_OFFSET != eventId || !IsOpen(questId))
        throw Refusal("This quest isn't open.");
}

List<int> EventQuests::Open()
{
    List<int> open = IdsIn("rizuzuz_quest", "quest_id");
    open.RemoveAll([this](int questId) { return !IsOpen(questId); });
    return open;
}

List<RizuzuzUserEventQuest> EventQuests::Tell()
{
    List<RizuzuzUserEventQuest> quests;
    for (int questId : IdsIn("rizuzuz_quest", "quest_id")) {
        const UserQuestInfo record = player.RecordOf(questId);
        quests.Add({.QuestId = questId,
                    .ClearFlag = record.ClearFlg,
                    .ResultType = record.ResultType,
                    .IsUnlocked = IsOpen(questId),
                    .LimitTime = player.book.Of("limit_time", questId),
                    .WavePatternIds = player.book.PatternsOf(questId, player.User().TeamLevel),
                    .DailyClearCount = record.DailyClearCount,
                    .DailyRecoveryCount = record.DailyRecoveryCount});
    }
    return quests;
}

List<int> EventQuests::OpenQuizzes()
{
    List<int> open = IdsIn("rizuzuz_quiz", "quiz_id");
    open.RemoveAll([this](int quizId) {
        Query condition = player.book.master.Query(
            "SELECT condition_quest_id, condition_quiz_id FROM rizuzuz_quiz_condition WHERE quiz_id = " +
            std::to_string(quizId));
        while (condition.Step())
            if ((condition.GetInt(0) != 0 && !IsCleared(condition.GetInt(0))) ||
                (condition.GetInt(1) != 0 && !IsSolved(condition.GetInt(1))))
                return true;
        return false;
    });
    return open;
}

List<EventQuizInfo> EventQuests::TellQuizzes()
{
    List<EventQuizInfo> quizzes;
    for (int quizId : OpenQuizzes())
        quizzes.Add({quizId, IsSolved(quizId)});
    return quizzes;
}

void EventQuests::Solve(int quizId)
{
    solved.Add(quizId);
    visit.player.Write(Solved{solved});
}
