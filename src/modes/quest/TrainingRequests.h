// Training is fought and told like the quests of the main story, but counted for all quests of its kind together: so many
// a day for gold, and so many for experience.
#pragma once

#include "modes/quest/QuestRequests.h"

struct TrainingQuestStartPostParam {
    void Fields(FieldList& list);

    int questId;
    std::string token;   // the same one again gets the same answer again
};
struct TrainingQuestStartReceiveParam : QuestStartReceiveParam {
    void Apply();
};

struct TrainingQuestFinishPostParam {
    void Fields(FieldList& list);

    int questId;
    int remainTime;   // in milliseconds
    List<UnitHpInfo> unitHpList;
};
struct TrainingQuestFinishReceiveParam : QuestFinishReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<TrainingQuestCount> QuestChallengeCount;   // those of today
};

struct TrainingQuestRetirePostParam {
    void Fields(FieldList& list);

    int questId;
};
struct TrainingQuestRetireReceiveParam : BaseReceiveParam {};
