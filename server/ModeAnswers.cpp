// How a player stands in the modes whose screens ask before they open.
#include "modes/clan_battle/ClanBattleRequests.h"
#include "modes/dungeon/DungeonRequests.h"
#include "server/Api.h"

static ClanBattleTopReceiveParam TellClanBattle(Visit&, const ClanBattleTopPostParam&)
{
    ClanBattleTopReceiveParam answer;
    answer.ClanBattleId = -1;   // none of his clan
    return answer;
}

static DungeonInfoReceiveParam TellDungeon(Visit&, const DungeonInfoPostParam&)
{
    DungeonInfoReceiveParam answer;
    answer.RestChallengeCount = {{eDungeonType::NORMAL, 1, 1}};
    return answer;
}

void AddModeAnswers(Api& api)
{
    api.Add("clan_battle/top", TellClanBattle);
    api.Add("dungeon/info", TellDungeon);
}
