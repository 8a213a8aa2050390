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

// Reckons all of them by what he has done. Answers those that are done by it, as news for him.
List<MissionNotice> Count(Visit& visit);
void BeginDay(Player& player);   // the daily ones can be done once more

}
