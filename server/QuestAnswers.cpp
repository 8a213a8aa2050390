// The quests of the main story and of training.
#include "modes/quest/TrainingRequests.h"
#include "rules/QuestUtility.h"
#include "server/Adventurer.h"
#include "server/QuestRuns.h"

// Story and training share QuestRuns but have their own requests and answers. This runs first in
// the handlers that name a quest, so one of the wrong kind is refused before anything is begun,
// paid or given.
static void RequireKind(int questId, bool isTraining)
{
    if (QuestUtility::IsTrainingQuest(questId) != isTraining)
        throw Refusal("This quest isn't open.");
}

static QuestStartReceiveParam BeginQuest(Visit& visit, const QuestStartPostParam& request)
{
    RequireKind(request.questId, false);
    // The token lets a repeated start be recognised: the same one again gives the same seed and
    // costs no more stamina.
    return QuestRuns::Begin(visit, request.questId, request.token);
}

static QuestStartReceiveParam BeginTraining(Visit& visit, const TrainingQuestStartPostParam& request)
{
    RequireKind(request.questId, true);
    return QuestRuns::Begin(visit, request.questId, request.token);
}

static QuestFinishReceiveParam FinishQuest(Visit& visit, const QuestFinishPostParam& request)
{
    RequireKind(request.questId, false);
    // autoClear comes as a number, and only 1 counts as yes. Training passes false.
    return QuestRuns::Finish(visit, request.questId, request.unitHpList, request.autoClear == 1);
}

static TrainingQuestFinishReceiveParam FinishTraining(Visit& visit, const TrainingQuestFinishPostParam& request)
{
    RequireKind(request.questId, true);
    // The braces fill the shared part from Finish and leave the count null. The count is read in
    // the next statement, after Finish, so that it can include this run.
    TrainingQuestFinishReceiveParam answer{QuestRuns::Finish(visit, request.questId, request.unitHpList, false), nullptr};
    answer.QuestChallengeCount = MakeShared<TrainingQuestCount>(Adventurer(visit.player, visit.time).TrainingToday());
    // Finish can leave LevelInfo null; the training answer then carries an empty one instead.
    if (!answer.LevelInfo)   // a defeat is told, too
        answer.LevelInfo = MakeShared<LevelInfo>();
    return answer;
}

// Neither handler reads its request: what is given up is the run that the player has, so no quest
// id is compared.
static void RetireFromQuest(Visit& visit, const QuestRetirePostParam&) { QuestRuns::GiveUp(visit.player); }
static void RetireFromTraining(Visit& visit, const TrainingQuestRetirePostParam&) { QuestRuns::GiveUp(visit.player); }

static QuestSkipReceiveParam SkipQuest(Visit& visit, const QuestSkipPostParam& request)
{
    RequireKind(request.questId, false);
    return QuestRuns::Skip(visit, request.questId, request.randomCount);
}

static TrainingQuestSkipReceiveParam SkipTraining(Visit& visit, const TrainingQuestSkipPostParam& request)
{
    RequireKind(request.questId, true);
    TrainingQuestSkipReceiveParam answer;
    // The cast assigns just the part that both skip answers share. The training count is set
    // afterwards, when the skipped runs are over.
    static_cast<SkipReceiveParam&>(answer) = QuestRuns::Skip(visit, request.questId, request.randomCount);
    answer.QuestChallengeCount = Adventurer(visit.player, visit.time).TrainingToday();
    return answer;
}

// The handlers are local to this file and are reached only by the paths given here.
void AddQuestAnswers(Api& api)
{
    api.Add("quest/start", BeginQuest);
    api.Add("quest/finish", FinishQuest);
    api.Add("quest/retire", RetireFromQuest);
    api.Add("quest/quest_skip", SkipQuest);
    api.Add("training_quest/start", BeginTraining);
    api.Add("training_quest/finish", FinishTraining);
    api.Add("training_quest/retire", RetireFromTraining);
    api.Add("training_quest/quest_skip", SkipTraining);
}
