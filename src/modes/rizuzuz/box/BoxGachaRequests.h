// A story event's boxes of prizes: which one the player has and what is in it, a draw, the next box, and what all of
// them hold.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/EventBoxGacha.h"
#include "data/InventoryInfo.h"
#include "data/RizuzuzRecords.h"

struct EventGachaIndexPostParam {
    void Fields(FieldList& list);

    int eventId, gachaId;
};
struct EventGachaIndexReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    ::EventGachaInfo EventGachaInfo;
};

struct EventGachaExecPostParam {
    void Fields(FieldList& list);

    int eventId, gachaId;
    int gachaTimes;       // how many
    int currentCostNum;   // the tickets that he believes to have
};
struct EventGachaExecReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<EventBoxGachaHitRewardInfo> DrawResult;
    List<InventoryInfo> RewardInfoList;   // what nobody knew before
    int AddPresentCount = 0;
    List<RizuzuzEventBossStatus> UnlockBosses;
};

struct EventGachaResetPostParam {
    void Fields(FieldList& list);

    int eventId, gachaId;
};
struct EventGachaResetReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    ::EventGachaInfo EventGachaInfo;
};

struct EventGachaLineupPostParam {
    void Fields(FieldList& list);

    int eventId, gachaId;
};
struct EventGachaLineupReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<EventBoxGachaSet> EventGachaLineup;
};
