// The chosen event's quizzes: which are open, what they open, and what they give.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Shared.h"

namespace Master {
struct RizuzuzQuiz;
}

namespace RizuzuzUtility {

constexpr int QUIZ_CHOICES = 6;   // at most

bool IsUnlockQuiz(int quizId);
bool IsQuizClear(int quizId);
Ref<const Master::RizuzuzQuiz> GetQuestUnlockQuiz(int questId);   // the one that opens this quest, or null
std::string GetQuizChoiceFromIndex(const Master::RizuzuzQuiz& quiz, int index);   // from 0; empty: there is none
void OpenQuizRewardDialog(int quizId, Action<> onFinish);   // calls back at once where there is nothing to give

}
