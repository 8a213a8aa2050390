// Asks for the player's clan, and for others.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/ClanRecords.h"
#include "player/InventoryController.h"

struct UserGold;

struct ClanInfoPostParam {
    void Fields(FieldList& list);

    int clanId;         // 0: the player's own
    int getUserEquip;   // 1: he hasn't been told of his equipment since the title
};

struct ClanInfoReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<ClanData> Clan;   // empty without one
    eUserClanJoinStatus ClanStatus = eUserClanJoinStatus::INVALID_VALUE;
    List<InventoryInfoShort> UserEquip;   // what there is of it
    int HaveJoinRequest = 0;
    int UnreadLikedCount = 0;
    int IsEquipRequestFinishChecked = 0;
    int AddPresentCount = 0;
    Shared<::UserGold> UserGold;
    int64_t LatestRequestTime = 0;   // for equipment
    int CurrentPeriodRanking = 0, LastTotalRanking = 0, GradeRank = 0, ClanPoint = 0, RemainingCount = 0;
};

struct OtherClanInfoPostParam {
    void Fields(FieldList& list);

    int clanId;
};

struct OtherClanInfoReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<OtherClanData> Clan;
};
