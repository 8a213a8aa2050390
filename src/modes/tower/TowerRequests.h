// The tower tells how everybody stands, begins battles and hears how they have ended. Who lends units for them is asked
// with outgame/party/SupportRequests.h.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/ClanRecords.h"
#include "data/CurrencyRecords.h"
#include "data/InventoryInfo.h"
#include "data/LevelInfo.h"
#include "data/TowerRecords.h"

struct LimitedShop;

struct TowerTopPostParam {
    void Fields(FieldList& list);

    int isFirst;   // the program doesn't know anybody's life yet
    int returnClearedExQuest;
};
struct TowerTopReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int NextQuestId = 0;                        // 0: all floors are cleared
    List<Shared<TowerUnit>> UserUnit;           // who have fought in this season
    List<Shared<TowerUnit>> VersusUserUnit;     // the next floor's enemies, if somebody has met them
    List<TowerClanMemberInfo> ClanMemberInfo;
    int RemainResetCount = 0;
    List<int> ClearedExQuestIds;
    int IsJoinedClan = 0;
    int LastLoginScheduleId = 0;   // -1: the floors cleared stay as they are known
};

struct TowerBattleStartPostParam {
    void Fields(FieldList& list);

    int questId;
    std::string token;   // the same one again gets the same answer again
    int ownerViewerId;   // who lends a unit, and which; 0: nobody
    int supportUnitId;
};
struct TowerRehearsalStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // sets the stage

    List<Shared<UnitData>> UserUnit, VersusUserUnit;
    int BattleLogId = 0;
    int Seed = 0;
};
struct TowerBattleStartReceiveParam : TowerRehearsalStartReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<UserStaminaInfo> UserInfo;
    Shared<::UserGold> UserGold;
};
struct TowerRehearsalStartPostParam : TowerBattleStartPostParam {};

struct TowerBattleFinishPostParam {
    void Fields(FieldList& list);

    int questId;
    List<TowerQueryUnit> userUnit, versusUserUnit;
    int remainTime;   // in milliseconds
    int fps;
    int autoClear;    // 1: the player never interfered
};
struct TowerRehearsalFinishPostParam : TowerBattleFinishPostParam {};

// How far the clan has come is told after every battle.
struct TowerClanAnswer : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<TowerClanMemberInfo> ClanMemberInfo;
    int IsJoinedClan = 0;
};
struct TowerBattleFinishReceiveParam : TowerClanAnswer {
    void Fields(FieldList& list);
    void Apply();   // with the same quest again, nothing was won

    int QuestId = 0;   // the floor that comes next; 0: all are cleared
    Shared<::LevelInfo> LevelInfo;
    Shared<UserStaminaInfo> UserInfo;
    Shared<::UserGold> UserGold;
    bool FlagExchangeTeamExp = false;
    List<Shared<LimitedShop>> LimitedShopList;
    List<InventoryInfo> RewardList;
    int AddPresentCount = 0;
    Shared<::ClanPoint> ClanPoint;
};
struct TowerRehearsalFinishReceiveParam : TowerClanAnswer {
    void Apply();
};

struct TowerBattleRetirePostParam {
    void Fields(FieldList& list);

    int questId;
};
struct TowerBattleRetireReceiveParam : TowerClanAnswer {};
struct TowerRehearsalRetirePostParam : TowerBattleRetirePostParam {};
struct TowerRehearsalRetireReceiveParam : TowerClanAnswer {};

// A full recovery of the player's units
struct TowerResetPostParam {};
struct TowerResetReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int RemainResetCount = 0;
};
