/*
 * Answers questions about the quizzes of the selected event from the master data and the player's
 * progress, and opens the dialog for a solved quiz's reward. SelectedEventId must be set before
 * the lookups by event.
 */
#include "modes/rizuzuz/quiz/RizuzuzQuizzes.h"

#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzQuiz.h"
#include "data/master/rizuzuz/MasterRizuzuzQuizCondition.h"
#include "data/master/rizuzuz/MasterRizuzuzQuizReward.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "outgame/reward/PartsDialogMissionRewardAccept.h"
#include "outgame/reward/RewardDialogs.h"
#include "player/TempData.h"

bool RizuzuzUtility::IsUnlockQuiz(int quizId)
{
    // The rows are joined by "and", and so are the two conditions within a row. An id of 0 asks
    // for nothing, and a quiz without rows is open.
    for (auto condition : MasterDataManager::Instance()->masterRizuzuzQuizCondition->GetListWithEventIdAndQuizId(
             SelectedEvent().SelectedEventId, quizId))
        if ((condition->condition_quest_id > 0 && !IsClearQuest(condition->condition_quest_id)) ||
            (condition->condition_quiz_id > 0 && !IsQuizClear(condition->condition_quiz_id)))
            return false;
    return true;
}

bool RizuzuzUtility::IsQuizClear(int quizId) { return SelectedEvent().IsQuizClear(quizId); }

Ref<const Master::RizuzuzQuiz> RizuzuzUtility::GetQuestUnlockQuiz(int questId)
{
    // With several quizzes for the same quest, the first in the list is taken.
    for (auto quiz :
         MasterDataManager::Instance()->masterRizuzuzQuiz->GetListWithEventId(SelectedEvent().SelectedEventId))
        if (quiz->release_quest_id == questId)
            return quiz;
    return nullptr;
}

std::string RizuzuzUtility::GetQuizChoiceFromIndex(const Master::RizuzuzQuiz& quiz, int index)
{
    // The choice that is posted counts from 1, so choice 1 is index 0 here.
    return index >= 0 && index < quiz.choice.Count() ? quiz.choice[index] : "";
}

void RizuzuzUtility::OpenQuizRewardDialog(int quizId, Action<> onFinish)
{
    auto reward = MasterDataManager::Instance()->masterRizuzuzQuizReward->Get(quizId);
    if (!reward)
        return onFinish();
    Dialogs::OpenRewardAccept(eAcceptType::RIZUZUZ_QUIZ, reward->Rewards(), false, false, "", "", std::move(onFinish));
}
