// Emblems: what a player has earned, and how far he is with those that he hasn't.
#pragma once

#include "player/Notification.h"
#include "server/Api.h"

namespace Emblems {

bool IsOwned(const Player& player, int emblemId);

// Reckons the missions for emblems by what the player has now. Answers those that are done by it, as news for him.
List<MissionNotice> CountMissions(Visit& visit);

}
