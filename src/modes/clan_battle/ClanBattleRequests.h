// Asks how the clan's battle stands.
#pragma once

#include "data/BaseReceiveParam.h"
#include "modes/clan_battle/ClanBattleTopInfo.h"

struct ClanBattleTopPostParam {
    void Fields(FieldList& list);

    int clanId;
    int isFirst;   // 1: since a new day or new results
    int currentClanBattleCoin;
};
struct ClanBattleTopReceiveParam : BaseReceiveParam, ClanBattleTopInfo {
    void Fields(FieldList& list);
    void Apply();

    List<int> UsedUnit;   // whom the player has sent into it already
    int HpResetCount = 0;
};
