// The quests of story events, and the quizzes on their maps. What is told at the end of a battle is kept until the next one
// begins, since the answer may get lost.
#include "data/ShopRecords.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/quest/RizuzuzQuestRequests.h"
#include "modes/rizuzuz/quiz/RizuzuzQuizRequests.h"
#include "server/EventBosses.h"
#include "server/EventQuests.h"
#include "server/Presents.h"
#include "server/QuestRuns.h"

namespace {

// The answer to the last finished battle, a lost one included. It is empty from a start until the
// finish, and for players who have no such entry yet.
struct LastVictory {
    void Fields(FieldList& list);

    Shared<RizuzuzQuestFinishReceiveParam> eventQuestResult;
};

}

FIELDS(LastVictory, Optional(eventQuestResult))

static RizuzuzQuestTopReceiveParam TellQuests(Visit& visit, const RizuzuzQuestTopPostParam& request)
{
    EventQuests way(visit, request.eventId);
    RizuzuzQuestTopReceiveParam answer;
    answer.QuestList = way.Tell();
    answer.Bosses = EventBosses(visit, request.eventId).Tell();
    answer.Quiz = way.TellQuizzes();
    return answer;
}

static RizuzuzQuestStartReceiveParam Begin(Visit& visit, const RizuzuzQuestStartPostParam& request)
{
    // A quest that isn't open is refused before the kept answer is cleared. The clearing itself is
    // needed because a second victory in the same quest would otherwise get the old answer and no
    // reward.
    EventQuests(visit, request.eventId).RequireOpen(request.questId);
    visit.player.Write(LastVictory());
    return {QuestRuns::Begin(visit, request.questId, request.token, ePartyType::RIZUZUZ)};
}

// From 1, 2, 3 now and 1, 2 before, 3 remains. The first list is taken by value, so the caller's
// own isn't changed.
static List<int> NewIn(List<int> now, const List<int>& before)
{
    now.RemoveAll([&](int id) { return before.Contains(id); });
    return now;
}

// What has begun is paid, even if the event has ended meanwhile.
static RizuzuzQuestFinishReceiveParam Finish(Visit& visit, const RizuzuzQuestFinishPostParam& request)
{
    // A repeated request ends here, before anything is given out a second time.
    auto last = visit.player.Read<LastVictory>();
    if (last.eventQuestResult && last.eventQuestResult->QuestId == request.questId)
        return *last.eventQuestResult;

    // It must be made before the battle is settled, because it stands for the state without this
    // victory; way is made afterwards, and the difference is what has opened.
    EventQuests before(visit, request.eventId);
    RizuzuzQuestFinishReceiveParam answer;
    // Only the part shared with ordinary quests is filled in; the event's own fields follow below.
    static_cast<QuestFinishReceiveParam&>(answer) = QuestRuns::Finish(visit, request.questId, request.unitHpList);
    if (answer.ClearFlag > 0) {
        EventQuests way(visit, request.eventId);
        answer.UnlockQuestList = NewIn(way.Open(), before.Open());
        answer.UnlockQuiz = NewIn(way.OpenQuizzes(), before.OpenQuizzes());
        answer.UnlockBosses = EventBosses(visit, request.eventId).WhoHasCome();
        answer.DropRewards = way.RollDrop(request.questId);
        answer.HasDrop = !answer.DropRewards.IsEmpty();
        // Added to what the common part has already counted, not put in its place.
        answer.AddPresentCount += Presents::Give(visit, answer.DropRewards);
        // before still knows whether this is the first victory; way would already call the quest
        // cleared.
        if (!before.IsCleared(request.questId))
            way.HandOverPresents(answer);
        answer.ExtraRewards.AddRange(answer.Rewards);   // which this answer doesn't tell by themselves
    }
    // Worked out after the last addition to the count, and before the answer is kept, so that a
    // repetition tells the same.
    answer.UpperLimitFlag = answer.AddPresentCount > 0;
    visit.player.Write(LastVictory{MakeShared<RizuzuzQuestFinishReceiveParam>(answer)});
    return answer;
}

static void Retire(Visit& visit, const RizuzuzQuestRetirePostParam&) { QuestRuns::GiveUp(visit.player); }

static RizuzuzQuestSkipReceiveParam Skip(Visit& visit, const RizuzuzQuestSkipPostParam& request)
{
    EventQuests way(visit, request.eventId);
    way.RequireOpen(request.questId);
    RizuzuzQuestSkipReceiveParam answer;
    static_cast<QuestSkipReceiveParam&>(answer) = QuestRuns::Skip(visit, request.questId, request.useTicketNum);
    // Each skipped run rolls its own drop. The run is taken by reference, so that the goods also
    // appear in its list.
    for (QuestResult& run : answer.QuestResultList) {
        List<InventoryInfo> drop = way.RollDrop(request.questId);
        run.RewardList.AddRange(drop);
        answer.AddPresentCount += Presents::Give(visit, drop);
    }
    answer.UpperLimitFlag = answer.AddPresentCount > 0;
    return answer;
}

static RizuzuzQuizAnswerReceiveParam Answer(Visit& visit, const RizuzuzQuizAnswerPostParam& request)
{
    EventQuests way(visit, request.eventId);
    RizuzuzQuizAnswerReceiveParam answer;
    answer.IsCorrect = way.IsRight(request.quizId, request.choice);
    // A wrong choice brings nothing and can be tried again. A right one for a solved quiz is still
    // called right, but gives no more presents.
    if (!answer.IsCorrect || way.IsSolved(request.quizId))
        return answer;
    // Both lists are taken before Solve. The same object is asked again afterwards, so the
    // comparison needs Solve to change what it tells.
    List<int> quests = way.Open(), quizzes = way.OpenQuizzes();
    answer.AddPresentCount = way.Solve(request.quizId);
    answer.UnlockQuestList = NewIn(way.Open(), quests);
    answer.UnlockQuiz = NewIn(way.OpenQuizzes(), quizzes);
    return answer;
}

void AddEventQuestAnswers(Api& api)
{
    api.Add("event/rizuzuz/quest_top", TellQuests);
    api.Add("event/rizuzuz/quest_start", Begin);
    api.Add("event/rizuzuz/quest_finish", Finish);
    api.Add("event/rizuzuz/quest_retire", Retire);
    api.Add("event/rizuzuz/quest_skip", Skip);
    api.Add("event/rizuzuz/quiz_answer", Answer);
}
