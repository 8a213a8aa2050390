// The server is told which stories were read, and begins the battles within them.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/CurrencyRecords.h"
#include "data/InventoryInfo.h"
#include "data/QuestRecords.h"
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
struct StoryQuestStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<WaveEnemyInfoList> QuestWaveInfo;
    int LimitTime = 0;
    int QuestId = 0;
    List<Shared<UnitData>> EnemyList;
    Shared<UserStaminaInfo> UserInfo;
    List<Shared<UnitData>> GuestData;   // who fight in the player's place
};

namespace StoryUtility {

// Sets the stage for a story's battle. Who fights in it is left in TempData.
void SetUpStoryQuest(int questId, const List<WaveEnemyInfoList>& waves, const List<Shared<UnitData>>& enemies,
                     const List<Shared<UnitData>>& guests);

}
