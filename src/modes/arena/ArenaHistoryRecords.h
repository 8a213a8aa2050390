// The fights that are over, as their history tells them.
#pragma once

#include "data/ArenaRecords.h"
#include "rules/UnitDamageInfo.h"

// One fight of the arena, with all that is known of it
struct VersusResultDetail {
    void Fields(FieldList& list);

    int LogId = 0;
    int IsChallenge = 0;   // 0: the player was attacked
    int VsUserTeamLevel = 0;
    std::string VsUserName;
    int WinOrLose = 0;   // an ArenaDefine::eArenaResult, from the player's side
    Shared<EmblemData> Emblem;
    List<Shared<UnitDataForView>> UserArenaDeck, VsUserArenaDeck;
    List<Shared<UnitDamageInfo>> DamageList;
};

struct GrandArenaOppnentUserInfo : OpponentUser {};

struct GrandArenaHistoryInfo {
    void Fields(FieldList& list);

    int LogId = 0;
    int64_t VersusTime = 0;
    int IsChallenge = 0;
    int WinOrLose = 0;
    Shared<EmblemData> Emblem;
    int WinNumber = 0, LoseNumber = 0;   // battles of the fight
    Shared<GrandArenaOppnentUserInfo> OpponentUser;
};

// A fight can end after two battles.
struct GrandArenaDamageInfo {
    void Fields(FieldList& list);

    List<Shared<UnitDamageInfo>> FirstResult, SecondResult, ThirdResult;
};

struct GrandArenaHistoryDetailInfo {
    void Fields(FieldList& list);

    int LogId = 0;
    int IsChallenge = 0;
    int VsUserViewerId = 0;
    int VsUserTeamLevel = 0;
    std::string VsUserName;
    List<int> WinOrLose;   // of each battle
    Shared<EmblemData> Emblem;
    Shared<GrandArenaDeck> UserGrandArenaDeck, VsUserGrandArenaDeck;
    Shared<GrandArenaDamageInfo> DamageList;
};
