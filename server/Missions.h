// Counts what missions ask for, and tells the player of it.
#pragma once

#include "player/Notification.h"
#include "server/Api.h"
#include "server/Rewards.h"

struct MissionAcceptReceiveParam;

namespace Missions {

// All that wait among the standing ones
MissionAcceptReceiveParam AcceptStanding(Visit& visit);

// Hands over what they bring, whole or not at all, and tells how the player stands then.
UserInfo GiveRewards(Visit& visit, List<InventoryInfo>& rewards);
template <class Answer>
void Pay(Visit& visit, Answer& answer)
{
    UserInfo user = GiveRewards(visit, answer.Rewards);
    answer.TeamLevel = user.TeamLevel;
    answer.TeamExp = user.TeamExp;
    answer.StaminaInfo = Rewards::StaminaOf(user);
}

bool IsReceived(const Visit& visit, int missionId);   // its reward was taken

// Some only ask to come after a certain hour. Answers those that are done by it, as news for the player.
List<MissionNotice> CountLogin(Visit& visit);

}
