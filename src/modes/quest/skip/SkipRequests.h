// A quest that the player has mastered is over at once, for a ticket a run. So is training.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/ClanRecords.h"
#include "data/LevelInfo.h"
#include "data/QuestRecords.h"

struct LimitedShop;
struct UserGold;
struct UserStaminaInfo;

// What both answers bring
struct SkipReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // what it brought is kept in SkipTicketTempData

    List<QuestResult> QuestResultList;   // of each run
    List<InventoryInfo> BonusRewardList;
    Shared<::LevelInfo> LevelInfo;
    Shared<::UserGold> UserGold;
    List<InventoryInfo> ItemData, ItemList;   // what is left: of other things, of tickets
    Shared<UserStaminaInfo> UserInfo;
    int DailyClearCount = 0;
    List<Shared<LimitedShop>> LimitedShopList;
    int AddPresentCount = 0;
};

struct QuestSkipPostParam {
    void Fields(FieldList& list);

    int questId;
    int randomCount;   // how many runs
    int currentTicketNum;
};
struct QuestSkipReceiveParam : SkipReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int DailyChallengeCount = 0;
    bool FlagExchangeTeamExp = false;   // he can't rise any further, and got something else for it
    Shared<::ClanPoint> ClanPoint;
};

struct TrainingQuestSkipPostParam : QuestSkipPostParam {};
struct TrainingQuestSkipReceiveParam : SkipReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    TrainingQuestCount QuestChallengeCount;   // those of today
};
