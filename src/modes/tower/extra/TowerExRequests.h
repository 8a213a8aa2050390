// The battles of an extra floor: the server hears of all parties at once, when one of them has won or the last has
// lost.
#pragma once

#include "modes/tower/TowerRequests.h"

struct TowerExBattleStartPostParam : TowerBattleStartPostParam {};
struct TowerExBattleStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // sets the stage for the first party

    List<int> BattleLogIds, SeedList;   // of each party
    Shared<TowerExPartyInfo> UserPartyList;
    List<Shared<UnitData>> VersusUserUnit;
    Shared<UserStaminaInfo> UserInfo;
    Shared<::UserGold> UserGold;
};

struct TowerExBattleFinishPostParam {
    void Fields(FieldList& list);

    int questId;
    int totalDamage;
    List<TowerWaveResultInfo> waveResultList;
    List<TowerQueryUnit> versusUserUnit;
    int fps;
    int autoClear;   // 1: the player never interfered, with none of the parties
};
// The program knows by itself what a first victory gives.
struct TowerExBattleFinishReceiveParam : TowerBattleFinishReceiveParam {
    void Apply();
};

struct TowerExBattleRetirePostParam : TowerBattleRetirePostParam {};
struct TowerExBattleRetireReceiveParam : BaseReceiveParam {};
