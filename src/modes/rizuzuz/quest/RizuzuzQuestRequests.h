// The quests of a story event: begun, won or lost, given up, skipped, and the tries of a hard one bought back. They are told
// like the quests of the main story, and what the event's map shows of it is kept in the chosen event.
#pragma once

#include "data/RizuzuzRecords.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/skip/SkipRequests.h"

struct RizuzuzQuestStartPostParam {
    void Fields(FieldList& list);

    int eventId, questId;
    std::string token;   // the same one again gets the same answer again
};
struct RizuzuzQuestStartReceiveParam : QuestStartReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // sets the stage for the battle
};

struct RizuzuzQuestFinishPostParam {
    void Fields(FieldList& list);

    int eventId, questId;
    int remainTime;   // in milliseconds
    List<UnitHpInfo> unitHpList;
};
struct RizuzuzQuestFinishReceiveParam : QuestFinishReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // credits what was won, and leaves in the chosen event what its map has to tell
    List<InventoryInfo> Drops() const;   // of the quest itself, besides those of its enemies

    List<RizuzuzEventBossStatus> UnlockBosses;
    int UnlockStoryId = -1;   // none
    List<InventoryInfo> QuestRewards, ExtraRewards;
    bool UpperLimitFlag = false;   // something has become a present, since he can't carry any more
    int HasDrop = 0;
    List<InventoryInfo> DropRewards;   // none: what the quest's row says
    List<int> EventPresentList;
    List<int> UnlockQuiz;
};

struct RizuzuzQuestRetirePostParam {
    void Fields(FieldList& list);

    int eventId, questId;
};
struct RizuzuzQuestRetireReceiveParam : BaseReceiveParam {};

struct RizuzuzQuestSkipPostParam {
    void Fields(FieldList& list);

    int eventId, questId;
    int useTicketNum;   // how many runs
    int currentTicketNum;
};
struct RizuzuzQuestSkipReceiveParam : QuestSkipReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    bool UpperLimitFlag = false;
};

// Jewels buy back the tries of a day.
struct RizuzuzRecoverChallengePostParam {
    void Fields(FieldList& list);

    int questId;
    int currentCurrencyNum;   // the jewels that the player was shown
    int eventId;
};
struct RizuzuzRecoverChallengeReceiveParam : QuestRecoverChallengeReceiveParam {
    void Apply();
};
