// The player answers one of the event's quizzes.
#pragma once

#include "data/BaseReceiveParam.h"
#include "engine/base/List.h"

struct RizuzuzQuizAnswerPostParam {
    void Fields(FieldList& list);

    int eventId, quizId;
    int choice;   // from 1
};
struct RizuzuzQuizAnswerReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // of the chosen event's selected quiz

    int IsCorrect = 0;
    List<int> UnlockQuestList, UnlockQuiz;   // what the right answer has opened
    int AddPresentCount = 0;
};
