/*
 * Applies the server's reply to a quiz answer. The reply names no quiz, so Apply takes
 * SelectedQuizId as the one answered, and that must not change between sending and applying. What
 * the reply opens is written into the event's temporary data, and a scene that follows from it is
 * reserved there for the map.
 */
#include "modes/rizuzuz/quiz/RizuzuzQuizRequests.h"

#include "data/RizuzuzDefine.h"
#include "data/RizuzuzRecords.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzResults.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "network/Api.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"

using namespace RizuzuzUtility;

FIELDS(RizuzuzQuizAnswerPostParam, eventId, quizId, choice)
FIELDS(RizuzuzQuizAnswerReceiveParam, IsCorrect, Optional(UnlockQuestList), Optional(UnlockQuiz),
       Optional(AddPresentCount))

DEFINE_API(RizuzuzQuizAnswer)

static void RememberSolved(int quizId)
{
    SelectedEvent().SetRizuzuzQuizInfo({.QuizId = quizId, .IsCorrect = 1});
    // The temporary data holds only for now; the save data keeps the solved quiz.
    SaveDataManager::Instance()->SetEventRizuzuzQuizClear(quizId);
    SaveDataManager::Instance()->Save();
}

void RizuzuzQuizAnswerReceiveParam::Apply()
{
    RizuzuzTempData& event = SelectedEvent();
    if (IsCorrect)
        RememberSolved(event.SelectedQuizId);
    for (int questId : UnlockQuestList)
        if (Shared<RizuzuzUserEventQuest> quest = GetUserEventQuestInfo(questId))
            quest->IsUnlocked = 1;
    UnlockQuests(UnlockQuestList);
    for (int quizId : UnlockQuiz)
        event.SetRizuzuzQuizInfo({.QuizId = quizId});
    UserData::Instance()->PresentInfo->AddPresentCount(AddPresentCount);
    // An id of 0 means no scene. Otherwise it waits as a MapEvent tutorial, which
    // EventMapScenes::TakeAfterMapLoad() picks up.
    if (int mapEvent = GetReserveMapEventId(0, UnlockQuiz, IsCorrect ? event.SelectedQuizId : 0))
        event.SetTutorial(RizuzuzDefine::eEventTutorialId::MapEvent, std::to_string(mapEvent));
}
