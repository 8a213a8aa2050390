// How a player stands in the modes whose screens ask before they open.
#include "modes/dungeon/DungeonRequests.h"
#include "server/Api.h"

static DungeonInfoReceiveParam TellDungeon(Visit&, const DungeonInfoPostParam&)
{
    DungeonInfoReceiveParam answer;
    answer.RestChallengeCount = {{eDungeonType::NORMAL, 1, 1}};
    return answer;
}

void AddModeAnswers(Api& api)
{
    api.Add("dungeon/info", TellDungeon);
}
