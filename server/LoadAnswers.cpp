// The player's state, as the title and home ask for it.
#include "data/player/LoadRequests.h"
#include "server/Api.h"

static std::string LoadIndex(Visit& visit, const LoadIndexPostParam&)
{
    return visit.player.Pack<LoadIndexReceiveParam>();
}

void AddLoadAnswers(Api& api) { api.Add("load/index", LoadIndex); }
