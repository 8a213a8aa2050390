// Counts what missions ask for, and tells the player of it.
#pragma once

#include "player/Notification.h"
#include "server/Api.h"
#include "server/Rewards.h"

struct MissionAcceptReceiveParam;

namespace Missions {

// All that wait among the standing ones
MissionAcceptReceiveParam AcceptStanding(Visit& visit);

// How the player stands then, and whether he got coins for experience that he can't use
struct Payment {
    UserInfo user;
    bool isExpExchanged = false;
    int presents = 0;
};

// Hands over what they bring, whole or not at all.
Payment GiveRewards(Visit& visit, List<InventoryInfo>& rewards);
template <class Answer>
void Pay(Visit& visit, Answer& answer)
{
    Payment payment = GiveRewards(visit, answer.Rewards);
    answer.TeamLevel = payment.user.TeamLevel;
    answer.TeamExp = payment.user.TeamExp;
    answer.StaminaInfo = Rewards::StaminaOf(payment.user);
    answer.FlagExchangeTeamExp = payment.isExpExchanged;
    answer.AddPresentCount = payment.presents;
}

bool IsReceived(const Visit& visit, int missionId);   // its reward was taken

// Reckons all of them by what he has done. Answers those that are done by it, as news for him.
List<MissionNotice> Count(Visit& visit);
void BeginDay(Player& player);   // the daily ones can be done once more

}
