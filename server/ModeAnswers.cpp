// How a player stands in the modes whose screens ask before they open.
#include "modes/clan_battle/ClanBattleRequests.h"
#include "server/Api.h"

static ClanBattleTopReceiveParam TellClanBattle(Visit&, const ClanBattleTopPostParam&)
{
    ClanBattleTopReceiveParam answer;
    answer.ClanBattleId = -1;   // none of his clan
    return answer;
}

void AddModeAnswers(Api& api)
{
    api.Add("clan_battle/top", TellClanBattle);
}
