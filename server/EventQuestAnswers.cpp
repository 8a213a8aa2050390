// The quests of story events, and the quizzes on their maps.
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "server/EventQuests.h"
#include "server/QuestRuns.h"

static RizuzuzQuestTopReceiveParam TellQuests(Visit& visit, const RizuzuzQuestTopPostParam& request)
{
    EventQuests way(visit, request.eventId);
    RizuzuzQuestTopReceiveParam answer;
    answer.QuestList = way.Tell();
    answer.Quiz = way.TellQuizzes();
    return answer;
}

void AddEventQuestAnswers(Api& api) { api.Add("event/rizuzuz/quest_top", TellQuests); }
