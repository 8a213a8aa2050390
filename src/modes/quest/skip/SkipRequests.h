// A quest that the player has mastered is over at once, for a ticket a run.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/LevelInfo.h"
#include "data/QuestRecords.h"

struct UserGold;
struct UserStaminaInfo;

struct QuestSkipPostParam {
    void Fields(FieldList& list);

    int questId;
    int randomCount;   // how many runs
    int currentTicketNum;
};
struct QuestSkipReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // what it brought is kept in SkipTicketTempData

    List<QuestResult> QuestResultList;   // of each run
    List<InventoryInfo> BonusRewardList;
    Shared<::LevelInfo> LevelInfo;
    Shared<::UserGold> UserGold;
    List<InventoryInfo> ItemData, ItemList;   // what is left: of other things, of tickets
    Shared<UserStaminaInfo> UserInfo;
    int FlagExchangeTeamExp = 0;   // 1: he can't rise any further, and got something else for it
};
