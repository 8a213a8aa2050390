// A story event's first screen, its map and its missions ask how they stand.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/CurrencyRecords.h"
#include "data/DeckRecords.h"
#include "data/RizuzuzRecords.h"
#include "data/UserRecords.h"
#include "outgame/mission/MissionAnswers.h"
#include "player/ReleaseContentData.h"

struct RizuzuzTopPostParam {
    void Fields(FieldList& list);

    int eventId;
};
struct RizuzuzTopReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // the chosen event keeps the answer

    List<RizuzuzEventStatus> EventStatus;
    Shared<RizuzuzEventStoryState> Opening, Ending;            // may be empty
    List<RizuzuzEventStoryState> Stories, AdditionalStories;   // its chapters, and others that are read on the map
    Shared<InventoryInfo> BossTicketInfo;                      // may be empty
    List<RizuzuzEventBossStatus> Bosses;
    List<DeckData> EventDecks;
    Shared<RizuzuzLoginBonusData> LoginBonus;   // may be empty
    int AddPresentCount = 0;
    List<Shared<UserMissionInfo>> Missions;
    bool IsHardQuestUnlocked = false;
    Shared<::SpecialBattleInfo> SpecialBattleInfo;   // empty without such a boss
    bool IsReleasePct = false;                       // the event's game of timing is open
    List<EventQuizInfo> Quiz;
};

struct RizuzuzQuestTopPostParam {
    void Fields(FieldList& list);

    int eventId;
};
struct RizuzuzQuestTopReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<RizuzuzUserEventQuest> QuestList;
    List<RizuzuzEventBossStatus> Bosses;   // none: they stand as before
    List<EventQuizInfo> Quiz;
};

struct RizuzuzMissionIndexPostParam {
    void Fields(FieldList& list);

    int eventId;
};
struct RizuzuzMissionIndexReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<UserMissionInfo>> Missions;
    List<Shared<UserSeasonPackInfo>> SeasonPack;
    int64_t DailyResetTime = 0;
};

struct RizuzuzMissionAcceptPostParam {
    void Fields(FieldList& list);

    int eventId;
    int type;    // an eMissionType
    int id;      // 0: all of the type
    int buyId;   // the purchase of a season pack, or -1
};
struct RizuzuzMissionAcceptReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();
    TaskImplUtility::ParamCommonMissionAccept Common() const;

    int TeamLevel = -1, TeamExp = -1;   // -1: not told
    Shared<UserStaminaInfo> StaminaInfo;
    List<InventoryInfo> Rewards;
    bool FlagExchangeTeamExp = false;
    int AddPresentCount = 0;
    List<ReleaseContentData> ReleaseContents;
};
