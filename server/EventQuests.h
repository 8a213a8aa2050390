// How far a player has come on the way through a story event. What is open follows from what he has cleared and solved, and
// is worked out each time.
//
//     EventQuests way(visit, request.eventId);   refused while the event doesn't run
//     way.RequireOpen(request.questId);
#pragma once

#include "modes/rizuzuz/quest/RizuzuzQuestRequests.h"
#include "server/Adventurer.h"

struct Visit;

class EventQuests {
public:
    EventQuests(Visit& visit, int eventId);   // refused unless it runs, or has just ended

    void RequireOpen(int questId);   // also by the clock: nobody begins anything after its end
    bool IsCleared(int questId) { return player.RecordOf(questId).ClearFlg > 0; }
    int WinsToday();
    List<int> Open();   // quests
    List<RizuzuzUserEventQuest> Tell();
    void HandOverPresents(RizuzuzQuestFinishReceiveParam& answer);   // that wait for this quest
    List<InventoryInfo> RollDrop(int questId);   // what a quest gives besides its enemies; with some luck

    bool IsSolved(int quizId) const { return solved.Contains(quizId); }
    bool IsRight(int quizId, int choice);   // refused while that quiz isn't open
    List<int> OpenQuizzes();
    List<EventQuizInfo> TellQuizzes();
    int Solve(int quizId);   // answers how many presents that brings

private:
    struct Solved {
        void Fields(FieldList& list);

        List<int> solvedQuizIds;
    };

    List<int> IdsIn(const char* table, const char* id);   // of this event
    bool IsOpen(int questId);

    Visit& visit;
    const int eventId;
    bool isOver = false;
    Adventurer player;
    List<int> solved;
};
