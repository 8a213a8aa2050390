// Counts what missions ask for, and tells the player of it.
#pragma once

#include "player/Notification.h"
#include "server/Api.h"

struct MissionAcceptReceiveParam;

namespace Missions {

// All that wait among the standing ones
MissionAcceptReceiveParam AcceptStanding(Visit& visit);

bool IsReceived(const Visit& visit, int missionId);   // its reward was taken

// Some only ask to come after a certain hour. Answers those that are done by it, as news for the player.
List<MissionNotice> CountLogin(Visit& visit);

}
