// Asks how the clan's battle stands.
#pragma once

#include "data/BaseReceiveParam.h"
#include "modes/clan_battle/ClanBattleTopInfo.h"

struct ClanBattleTopPostParam {
    void Fields(FieldList& list);

    int clan_id;
    int is_first;   // 1: since a new day or new results
    int current_clan_battle_coin;
};
struct ClanBattleTopReceiveParam : BaseReceiveParam, ClanBattleTopInfo {
    void Fields(FieldList& list);
    void Apply();

    List<int> UsedUnit;   // whom the player has sent into it already
    int HpResetCount = 0;
};
