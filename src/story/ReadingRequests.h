// The server is told which stories were read, and begins the battles within them.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/InventoryInfo.h"
#include "data/TutorialRecords.h"
#include "player/ReleaseContentData.h"

struct StoryViewingPostParam {
    void Fields(FieldList& list);

    int storyId;
};
struct StoryViewingReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // for the story that TempData names as ViewingStoryID

    List<InventoryInfo> RewardInfo;   // empty: jewels, as the story's own row has them
    List<ReleaseContentData> ReleaseContents;
    int AddPresentCount = 0;
};

struct StoryQuestStartPostParam {
    void Fields(FieldList& list);

    int questId;
};
struct StoryQuestStartReceiveParam : BaseReceiveParam, TutorialStoryQuestStart {
    void Apply();
};

namespace StoryUtility {

// Sets the stage for a story's battle. Who fights in it is left in TempData.
void SetUpStoryQuest(int questId, const List<WaveEnemyInfoList>& waves, const List<Shared<UnitData>>& enemies,
                     const List<Shared<UnitData>>& guests);

}
