// What missions give.
#include "data/MissionDefine.h"
#include "data/UserRecords.h"
#include "engine/base/Format.h"
#include "modes/room/data/RoomConstants.h"
#include "outgame/mission/MissionRequests.h"
#include "server/MasterBook.h"
#include "server/Missions.h"
#include "server/Presents.h"
#include "server/Rewards.h"
#include "server/SeasonPacks.h"

namespace {

struct Achiever {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    List<UserMissionInfo> missions;
};

struct MissionBook : MasterBook {
    // The daily table is asked first, then that of emblems. An id in neither, even an unknown one,
    // counts as Always.
    eMissionType TypeOf(int missionId)
    {
        if (NumberOf("SELECT COUNT(*) FROM daily_mission_data WHERE daily_mission_id = ", missionId))
            return eMissionType::Daily;
        bool isOfEmblem = NumberOf("SELECT COUNT(*) FROM emblem_mission_data WHERE mission_id = ", missionId);
        return isOfEmblem ? eMissionType::Emblem : eMissionType::Always;
    }

    // Furniture can wait for a mission before it is raised further.
    bool IsOfFurniture(int missionId)
    {
        Query rows = master.Query(
            Format("SELECT 1 FROM room_item_detail WHERE (lvup_trigger_type, lvup_trigger_id) = ({0}, {1})"
                   " OR (lvup_trigger_type_2, lvup_trigger_id_2) = ({0}, {1})",
                   RoomDefine::BY_MISSION_ID, missionId));
        return rows.Step();
    }

    // Emblem missions have a reward table of their own, so the prefix must change together with
    // the inner question. Other ids are looked up among daily and standing missions alike. An
    // unknown id gives an empty list.
    List<InventoryInfo> RewardsOf(int missionId)
    {
        std::string id = std::to_string(missionId), prefix, mission;
        if (TypeOf(missionId) == eMissionType::Emblem) {
            prefix = "emblem_";
            mission = "SELECT mission_reward_id FROM emblem_mission_data WHERE mission_id = " + id;
        } else
            mission =
                "SELECT mission_reward_id FROM daily_mission_data WHERE daily_mission_id = " + id +
                " UNION SELECT mission_reward_id FROM stationary_mission_data WHERE stationary_mission_id = " + id;
        Query rows = master.Query("SELECT reward_type, reward_id, reward_num FROM " + prefix +
                                  "mission_reward_data WHERE mission_reward_id IN (" + mission + ") ORDER BY id");
        List<InventoryInfo> rewards;
        while (rows.Step())
            rewards.Add(RewardIn(rows));
        return rewards;
    }
};

}

FIELDS(Achiever, userInfo, missions)

static MissionAcceptReceiveParam AcceptMission(Visit& visit, const MissionAcceptPostParam& request)
{
    // Works on a copy of the missions, which is stored only after the loop. An id other than 0
    // picks that one mission whatever its type; with 0, the type picks all of its kind. Of these,
    // only missions at EnableReceive count.
    MissionBook book;
    MissionAcceptReceiveParam answer;
    auto accepted = visit.player.Read<Achiever>().missions;
    for (UserMissionInfo& mission : accepted) {
        bool isMeant = request.id ? mission.MissionId == request.id
                                  : static_cast<int>(book.TypeOf(mission.MissionId)) == request.type;
        if (!isMeant || mission.MissionStatus != static_cast<int>(eMissionStatusType::EnableReceive))
            continue;
        // From here on the mission is passed over, so the same request sent again finds no reward
        // in it.
        mission.MissionStatus = static_cast<int>(eMissionStatusType::AlreadyReceive);
        answer.Rewards.AddRange(book.RewardsOf(mission.MissionId));
        if (book.IsOfFurniture(mission.MissionId))
            answer.RoomItemLevelMission.Add(mission.MissionId);
    }
    SeasonPacks packs(visit);
    if (request.type == static_cast<int>(eMissionType::Daily))
        answer.Rewards.AddRange(packs.Receive(request.id, request.buyId));
    packs.Save();
    // Read afresh, so that userInfo isn't put back to what it was before the season packs were
    // received and saved.
    auto player = visit.player.Read<Achiever>();
    player.missions = accepted;
    visit.player.Write(player);
    Missions::Pay(visit, answer);
    return answer;
}

// Experience is added up first and applied once: rewards of 30 and 20 make one step of 50. What
// the last level can't use becomes coins, which go out as presents and also join the list that the
// player is shown.
Missions::Payment Missions::GiveRewards(Visit& visit, List<InventoryInfo>& rewards)
{
    if (rewards.IsEmpty())
        throw Refusal("There is nothing to receive any more.");
    int exp = 0;
    for (const InventoryInfo& reward : rewards)
        if (reward.Type == eInventoryType::TeamExp)
            exp += reward.Count;
        else if (!Rewards::Give(visit.player, reward))
            throw Refusal("You can't carry that much.");
    // Read only after the loop, so that writing it back doesn't undo what Give has changed in the
    // meantime.
    auto player = visit.player.Read<Profile>();
    List<InventoryInfo> coins = Rewards::ForSurplus(MasterBook().AddExperience(player.userInfo, exp));
    visit.player.Write(player);
    int presents = Presents::Give(visit, coins);
    rewards.AddRange(coins);
    // Stocks come last, when everything is handed over: two rewards of the same item both show the
    // final number.
    for (InventoryInfo& reward : rewards)
        reward.Stock = Rewards::StockOf(visit.player, reward);
    return {player.userInfo, !coins.IsEmpty(), presents};
}

// The id 0 asks for all of the type. Season packs are only asked for daily missions, so buyId
// plays no part. When nothing waits, GiveRewards refuses.
MissionAcceptReceiveParam Missions::AcceptStanding(Visit& visit)
{
    return AcceptMission(visit, {.type = static_cast<int>(eMissionType::Always), .id = 0, .buyId = -1});
}

// A mission without an entry counts as not received, which is also true of a daily one after
// BeginDay has removed it.
bool Missions::IsReceived(const Visit& visit, int missionId)
{
    for (const UserMissionInfo& mission : visit.player.Read<Achiever>().missions)
        if (mission.MissionId == missionId)
            return mission.MissionStatus == static_cast<int>(eMissionStatusType::AlreadyReceive);
    return false;
}

void AddMissionAnswers(Api& api) { api.Add("mission/accept", AcceptMission); }
