// What the server tells of clan battles when the game begins.
#pragma once

#include "engine/base/Fields.h"

struct ClanBattleData {
    void Fields(FieldList& list);

    int NowOpen = 0;   // 1: yes
    int IsInterval = 0;
    int64_t NextOpenTime = 0;
};

struct ClanBattleSetting {
    void Fields(FieldList& list);

    int DefaultDifficulty = 0;
    int DefaultChallengeCount = 0;
    int ClanPointCoefficient = 0;
    int SupportRentalCostCoefficient = 0;
    int BorderUnitLevel = 0;   // units below it may not fight
    int GraceTime = 0;
    int DispatchCountBonusLimit = 0;
    int DispatchTimeBonusLimit = 0;
    int HpRecoveryTime = 0;
    int CanUseHpBorder = 0;
    int SupportLvBand = 0;
    int MonsterDetailReloadInterval = 0;   // in seconds; 0: a boss's HP isn't asked for again
};
