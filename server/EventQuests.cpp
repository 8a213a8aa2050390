/*
 * Works out which quests and quizzes of one story event are open to a player, what they bring him,
 * and which quizzes he has solved. The ids come from the master tables, the progress from his
 * records. The constructor must accept the event first, and it reads the solved ids once; from
 * then on quests may wait for solved quizzes, and quizzes for cleared quests or other solved
 * quizzes. Solve alone writes the solved ids back. It doesn't look at the answer, so IsRight has
 * to be asked before it.
 */
#include "server/EventQuests.h"

#include "core/util/Random.h"
#include "data/RizuzuzDefine.h"
#include "data/ShopRecords.h"
#include "server/Api.h"
#include "server/EventBook.h"
#include "server/Presents.h"

FIELDS(EventQuests::Solved, Optional(solvedQuizIds))

static constexpr int REWARDS = 5;   // of a present or a quiz, at most

EventQuests::EventQuests(Visit& visit, int eventId)
    : visit(visit), eventId(eventId), player(visit.player, visit.time),
      solved(visit.player.Read<Solved>().solvedQuizIds)
{
    // A teaser falls through to the refusal, as if the event weren't there. After the event has
    // closed the object can still be built, with isOver set: it tells its state, but RequireOpen
    // and IsRight refuse.
    for (const EventStatus& event : EventBook::Running(visit.time))
        if (event.EventId == eventId && event.Period != eEventPeriod::TEASER) {
            isOver = event.Period != eEventPeriod::OPEN;
            return;
        }
    throw Refusal("This event is closed.");
}

// Table and column become part of the statement as they are, so pass fixed words, never text from
// a request.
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
    // A 0 means that no quiz releases this quest; then the player's own progress decides alone.
    int quiz = player.book.NumberOf("SELECT quiz_id FROM rizuzuz_quiz WHERE release_quest_id = ", questId);
    return (quiz == 0 || IsSolved(quiz)) && player.IsOpen(questId);
}

void EventQuests::RequireOpen(int questId)
{
    if (isOver)
        throw Refusal("This event is over.");
    // The quotient without its remainder is the event a quest belongs to. Without this test, a
    // quest of another event could be begun through this one.
    if (questId / RizuzuzDefine::AREA_HIGHER_OFFSET != eventId || !IsOpen(questId))
        throw Refusal("This quest isn't open.");
}

int EventQuests::WinsToday()
{
    int wins = 0;
    for (int questId : IdsIn("rizuzuz_quest", "quest_id"))
        wins += player.RecordOf(questId).DailyClearCount;
    return wins;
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
    // Closed quests are told too, with IsUnlocked false; Open leaves them out.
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

// The map hands them over with a scene.
void EventQuests::HandOverPresents(RizuzuzQuestFinishReceiveParam& answer)
{
    Query row = player.book.master.Query(
        "SELECT id, " + MasterBook::Columns("item_type_N, item_id_N, item_num_N", REWARDS) +
        " FROM rizuzuz_present WHERE condition_quest_id = " + std::to_string(answer.QuestId));
    while (row.Step()) {
        answer.EventPresentList.Add(row.GetInt(0));
        // Column 0 is the present's id, then come five groups of type, id and number, so they
        // begin at 1, 4, 7, 10 and 13. An item with id 0 is an empty place.
        for (int i = 0; i < REWARDS; i++)
            if (InventoryInfo item = MasterBook::RewardIn(row, 1 + 3 * i); item.Id != 0)
                answer.ExtraRewards.Add(item);
    }
    answer.AddPresentCount += Presents::Give(visit, answer.ExtraRewards);
}

List<InventoryInfo> EventQuests::RollDrop(int questId)
{
    Query row = player.book.master.Query(
        "SELECT drop_reward_type, drop_reward_id, drop_reward_num, drop_reward_odds FROM rizuzuz_quest WHERE quest_id = " +
        std::to_string(questId));
    // Int leaves out its upper end: with odds of 30 the numbers 0 to 29 win, and odds of 100 can't
    // fail.
    if (!row.Step() || row.GetInt(1) == 0 || Random::Global().Int(0, 100) >= row.GetInt(3))
        return {};
    return {MasterBook::RewardIn(row)};
}

List<int> EventQuests::OpenQuizzes()
{
    List<int> open = IdsIn("rizuzuz_quiz", "quiz_id");
    // One unmet condition closes a quiz. A 0 in either column asks for nothing, and a quiz without
    // conditions is open.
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

bool EventQuests::IsRight(int quizId, int choice)
{
    if (isOver)
        throw Refusal("This event is over.");
    if (!OpenQuizzes().Contains(quizId))
        throw Refusal("This quiz isn't open.");
    return choice == player.book.NumberOf("SELECT answer FROM rizuzuz_quiz WHERE quiz_id = ", quizId);
}

// Expects a quiz that isn't solved yet, since a second call would bring the presents again.
int EventQuests::Solve(int quizId)
{
    constexpr int RIGHT_ANSWER = 40;
    solved.Add(quizId);
    visit.player.Write(Solved{solved});
    Query row = player.book.master.Query(
        "SELECT " + MasterBook::Columns("reward_type_N, reward_id_N, reward_num_N", REWARDS) +
        " FROM rizuzuz_quiz_reward WHERE quiz_id = " + std::to_string(quizId));
    List<InventoryInfo> rewards = row.Step() ? MasterBook::RewardsIn(row, REWARDS) : List<InventoryInfo>();
    for (const InventoryInfo& reward : rewards)
        Presents::Add(visit, reward, RIGHT_ANSWER);
    return rewards.Count();
}
