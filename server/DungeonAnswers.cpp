// The dungeon: going down, fighting from floor to floor, and coming out again.
#include "outgame/party/SupportRequests.h"
#include "server/Dungeon.h"

// Saves nothing. A new day noticed on the way is noticed again at the next visit.
static DungeonInfoReceiveParam TellDungeon(Visit& visit, const DungeonInfoPostParam&)
{
    Dungeon dungeon(visit);
    return {{}, dungeon.AreaId(), dungeon.TriesLeft(), dungeon.OpenAreas(), dungeon.ClearedAreas()};
}

// A refusal leaves Enter as an exception, so Save is passed over and the books stay as they were.
// The other answers that save rely on this order too.
static DungeonEnterAreaReceiveParam EnterDungeon(Visit& visit, const DungeonEnterAreaPostParam& request)
{
    Dungeon dungeon(visit);
    DungeonEnterAreaReceiveParam answer = dungeon.Enter(request.dungeonAreaId);
    dungeon.Save();
    return answer;
}

static DungeonClanDispatchUnitListReceiveParam TellLent(Visit& visit, const DungeonClanDispatchUnitListPostParam&)
{
    // Reads the run because a borrowed character is shown with what he has left.
    return {{}, Dungeon(visit).Lent()};
}

static DungeonBattleStartReceiveParam BeginBattle(Visit& visit, const DungeonBattleStartPostParam& request)
{
    Dungeon dungeon(visit);
    DungeonBattleStartReceiveParam answer = dungeon.Begin(request.questId, request.unitList);
    dungeon.Save();
    return answer;
}

static DungeonBattleFinishReceiveParam EndBattle(Visit& visit, const DungeonBattleFinishPostParam& request)
{
    Dungeon dungeon(visit);
    DungeonBattleFinishReceiveParam answer = dungeon.End(request);
    // Also after a defeat, whose wounds and kept answer must last.
    dungeon.Save();
    return answer;
}

static void GiveUpBattle(Visit& visit, const DungeonBattleRetirePostParam& request)
{
    Dungeon dungeon(visit);
    dungeon.GiveUpBattle(request.questId);
    dungeon.Save();
}

static DungeonResetReceiveParam LeaveDungeon(Visit& visit, const DungeonResetPostParam& request)
{
    Dungeon dungeon(visit);
    dungeon.Leave(request.dungeonAreaId);
    dungeon.Save();
    // Told after leaving, so an area that was opened by this run appears at once.
    return {{}, dungeon.TriesLeft(), dungeon.OpenAreas()};
}

// Ties each address the game asks for to its answer; both sides must spell them alike.
void AddDungeonAnswers(Api& api)
{
    api.Add("dungeon/info", TellDungeon);
    api.Add("dungeon/enter_area", EnterDungeon);
    api.Add("dungeon/clan_dispatch_unit_list", TellLent);
    api.Add("dungeon/battle_start", BeginBattle);
    api.Add("dungeon/battle_finish", EndBattle);
    api.Add("dungeon/battle_retire", GiveUpBattle);
    api.Add("dungeon/reset", LeaveDungeon);
}
