// What the mission screen lists, and what badges count of it.
#include "data/QuestDefine.h"
#include "data/RizuzuzDefine.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/emblem/MasterEmblemMissionData.h"
#include "data/master/emblem/MasterRizuzuzEmblemMissionReward.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "data/master/rizuzuz/MasterRizuzuzMissionRewardData.h"
#include "data/master/unit/MasterGuild.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "outgame/home/EventUtility.h"
#include "outgame/mission/MissionData.h"
#include "outgame/mission/MissionUtility.h"
#include "outgame/mission/eMissionCondition.h"
#include "outgame/vote/VoteUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/TowerUtility.h"

using enum eMissionStatusType;

static eMissionCondition ConditionOf(const Master::MissionData& mission)
{
    return static_cast<eMissionCondition>(mission.mission_condition);
}
static eMissionStatusType StatusOf(const UserMissionInfo& info)
{
    return static_cast<eMissionStatusType>(info.MissionStatus);
}

// Relies on the order of the enum: whatever is put between these two values counts as a tower
// mission too.
static bool isTowerMission(eMissionCondition condition)
{
    return condition >= eMissionCondition::TOWER_DAILY_CHALLENGE && condition <= eMissionCondition::TOWER_CLEAR_EX;
}
static bool isClanBattleMission(eMissionCondition condition)
{
    return condition == eMissionCondition::CLAN_BATTLE || condition == eMissionCondition::CLAN_BATTLE_2 ||
           condition == eMissionCondition::CLAN_BATTLE_3;
}

// Missions outside their time, and those for points that nobody can collect yet
static bool isHiddenMission(const Master::MissionData& mission, int64_t now)
{
    // Such missions are dropped before the chains are made, so they can be neither the next step
    // nor the last one of a chain.
    return !TimeUtil::IsWithinTheTimeLimit(now, mission.start_time, mission.end_time) ||
           (MissionUtility::GetRizuzuzSpecialPurpose(mission.mission_condition) == eRizuzuzSpecialPurpose::GET_POINT &&
            !RizuzuzUtility::HasReachedPoints());
}

static bool IsClanBattleRunning(int64_t now)
{
    return ClanBattleUtil::IsClanBattleOpen(false) && ClanBattleUtil::IsClanMissionTerm(now);
}

// Only for who has somebody of the guild
static bool isDispEmblemGuildTotalLoveLevelMission(int guildId)
{
    const List<int>* members = MasterDataManager::Instance()->masterGuild->GetGuildMemberList(guildId);
    // A guild without a list gives null and so false. The list ends at its first 0: of 11, 12, 0,
    // 13 only 11 and 12 are asked for.
    for (int i = 0; members && i < members->Count() && (*members)[i] != 0; i++)
        if (UserData::Instance()->IsMyCharacter((*members)[i]))
            return true;
    return false;
}

static bool IsOfLockedDungeon(const Master::MissionData& mission)
{
    // Only expedition missions that name a quest can be locked by a dungeon. One whose area the
    // master data don't have counts as open.
    if (mission.system_id != static_cast<int>(eSystemId::EXPEDITION_QUEST) || mission.condition_value_1 <= 0)
        return false;
    int areaId = QuestDefine::QuestIdToAreaId(mission.condition_value_1);
    auto area = MasterDataManager::Instance()->masterDungeonAreaData->Get(areaId);
    return area && !UserUtil::IsUnlockQuestClear(area->open_quest_id);
}

// Whether there is nothing for the player in it now. What he has achieved he can nearly always receive.
static bool IsLeftOut(const Master::MissionData& mission, eMissionStatusType status, int64_t now)
{
    auto releases = MasterDataManager::Instance()->masterContentReleaseData;
    bool isEventSystemId = false;
    // The call also fills isEventSystemId. A false result leaves the mission out only if that says
    // that the system belongs to an event.
    bool isReleased = EventUtility::IsReleasedEventContent(static_cast<eSystemId>(mission.system_id), isEventSystemId);
    // These reasons come before the look at the status, so they hide even a mission whose reward
    // is waiting. A mission with an event id shows only while that event is the selected one; 0
    // ties it to none.
    if ((releases->CheckExistSystemId(mission.system_id) && !UserUtil::CheckReleaseContents(mission.system_id)) ||
        IsOfLockedDungeon(mission) ||
        (isEventSystemId && !isReleased) ||
        (mission.EventId() != 0 && mission.EventId() != TempData::Instance()->RizuzuzTemp.SelectedEventId))
        return true;
    eMissionCondition condition = ConditionOf(mission);
    // For tower missions TowerUtility alone decides from here on, by the status. None of the
    // checks below is reached for them.
    if (isTowerMission(condition))
        return !TowerUtility::IsTowerMissionEnable(status);
    // The type of the row tells that it is an emblem mission of the usual tables. These two
    // conditions need a unit or a guild member that the player owns, even if the reward could be
    // received.
    if (dynamic_cast<const Master::EmblemMissionData*>(&mission)) {
        if (condition == eMissionCondition::EMBLEM_UNIT_RARITY_STAR)
            return !UserData::Instance()->IsMyUnit(mission.condition_value_1);
        if (condition == eMissionCondition::EMBLEM_GUILD_MEMBER_TOTAL_LOVE_LEVEL)
            return !isDispEmblemGuildTotalLoveLevelMission(mission.condition_value_1);
    }
    // The reasons below pass again, such as a vote or a battle that isn't running. They hide what
    // is still to be done, but not a reward that has been earned.
    if (status == EnableReceive)
        return false;
    return (condition == eMissionCondition::ROOM_ITEM_LVUP_BY_TOWER && !TowerUtility::IsTowerOpened()) ||
           (isClanBattleMission(condition) && !IsClanBattleRunning(now)) ||
           (condition == eMissionCondition::CHARACTER_VOTE &&
            VoteUtility::GetInSessionVoteId(now, VoteUtility::eVotePeriodType::VOTE) == 0);
}

// Of a chain: everything that can be received, its first open step, and, once all is received, its last one. Daily
// missions stay listed after they were received, and those that only take a login are all listed.
List<Shared<UserMissionInfo>> MissionData::selectMission(const Chain& chain, eMissionType type)
{
    int64_t now = UserData::Instance()->NowUnixTime();
    List<Shared<UserMissionInfo>> chosen;
    bool hasNextStep = false;
    for (int i = 0; i < chain.Count(); i++) {
        const Master::MissionData& mission = *chain[i];
        Shared<UserMissionInfo> info = GetMissionInfo(type)->Get(mission.MissionId(), nullptr);
        // A step that is skipped here doesn't set hasNextStep, so the next open one after it takes
        // its place.
        if (!info || IsLeftOut(mission, StatusOf(*info), now))
            continue;
        eMissionStatusType status = StatusOf(*info);
        bool isDaily = type == eMissionType::Daily;
        // A step whose time to be challenged has ended still counts as open. It can become the one
        // open step that is listed and then holds back those after it.
        bool isOpen = status == NoClear || status == ChallengePeriodEnd;
        // Logins come first so that they don't use up the place of the next step. The exchange
        // returns the old flag and sets it, so it lets one open step through. A chain of
        // AlreadyReceive, EnableReceive, NoClear, NoClear that isn't daily gives its second and
        // third mission; with all four received it gives the fourth.
        if (isDaily && ConditionOf(mission) == eMissionCondition::LOGIN_TIME)
            chosen.Add(info);
        else if (isOpen && !std::exchange(hasNextStep, true))
            chosen.Add(info);
        else if (status == EnableReceive || (status == AlreadyReceive && (isDaily || i == chain.Count() - 1)))
            chosen.Add(info);
    }
    return chosen;
}

// First what can be received, then what is open, then what is done.
static int StatusOrder(eMissionStatusType status)
{
    // ChallengePeriodEnd falls under 3 and so goes to the end.
    return status == EnableReceive ? 0 : status == NoClear ? 1 : status == AlreadyReceive ? 2 : 3;
}

// Gathers the visible rows into chains by display group, has selectMission choose from each chain
// and sorts what was chosen. This isn't a mere query: it also writes the ReceiveStatus of
// missions, RewardStamina and the achievement count of the kind.
List<Shared<UserMissionInfo>> MissionData::CreateDisplayMissionDataList(eMissionType type)
{
    int64_t now = UserData::Instance()->NowUnixTime();
    Dictionary<int, Chain> chains;
    EachMaster(type, [&](const Master::MissionData& mission) {
        auto emblemMission = dynamic_cast<const Master::EmblemMissionData*>(&mission);
        // Rows that aren't EmblemMissionData have no visible_flag to ask for and go straight on to
        // the second test.
        if ((emblemMission && emblemMission->visible_flag != 1) || isHiddenMission(mission, now))
            return;
        if (!chains.ContainsKey(mission.disp_group))
            chains.Add(mission.disp_group, {});
        // The order of the rows in the table becomes the order of the chain, and selectMission
        // takes its first open step and its last step from that.
        chains[mission.disp_group].Add(&mission);
    });

    struct Place {
        Shared<UserMissionInfo> info;
        std::tuple<int, int, int> order;
    };
    List<Place> places;
    // getMissionReceiveStatus adds to this from one mission to the next, so each list has to begin
    // at 0.
    RewardStamina = 0;
    // Starts with all received missions of the kind, listed or not. The loop adds only listed ones
    // that aren't received, so none counts twice: 5 received, with 1 open and 1 to be received in
    // the list, make 7.
    int total = GetMissionNum(type, AlreadyReceive);
    for (const auto& [group, chain] : chains)
        for (const Shared<UserMissionInfo>& info : selectMission(chain, type)) {
            // The chains were made from this same table, so the row is there and needs no check
            // for null.
            auto mission = FindMaster(type, info->MissionId);
            // The stamina adds up in the order of the chains, before the sorting. That order
            // decides which missions become too much together.
            if (StatusOf(*info) == EnableReceive)
                info->ReceiveStatus = static_cast<int>(getMissionReceiveStatus(*mission));
            total += StatusOf(*info) != AlreadyReceive;
            bool isLogin = ConditionOf(*mission) == eMissionCondition::LOGIN_TIME;
            // Logins are placed by the last digit of their id: 123 gets the base plus 3. This
            // orders missions within one group only, as the group is compared before it.
            int key = isLogin ? MissionDefine::SORT_LOGIN_MISSION_ID_BASE + info->MissionId % 10 : info->MissionId;
            places.Add({info, {StatusOrder(StatusOf(*info)), group, key}});
        }
    (type == eMissionType::Daily     ? AchievementDailyNum
     : type == eMissionType::Always  ? AchievementStationaryNum
     : type == eMissionType::Special ? AchievementSpecialNum
                                     : AchievmentEmblemNum) = total;

    // Tuples compare from the left: status, then group, then key. So (0, 7, 3) comes before (1, 2,
    // 1).
    places.Sort([](const Place& a, const Place& b) { return a.order < b.order; });
    List<Shared<UserMissionInfo>> result;
    for (const Place& place : places)
        result.Add(place.info);
    return result;
}

// Logins and votes give stamina. Nobody shall lose any by receiving it: one reward may be too much by itself, several
// of them together.
eMissionReceiveStatus MissionData::getMissionReceiveStatus(const Master::MissionData& mission)
{
    eMissionCondition condition = ConditionOf(mission);
    // Missions with other conditions return here. Their rewards aren't tested and don't count in
    // RewardStamina.
    if (condition != eMissionCondition::CHARACTER_VOTE && condition != eMissionCondition::LOGIN_TIME)
        return eMissionReceiveStatus::BothEnable;
    for (const InventoryInfo& reward : getMissionRewardInfoIterator(mission.mission_reward_id)) {
        if (reward.Type != eInventoryType::Stamina)
            continue;
        // Returns before the sum grows, so a reward that is too much by itself takes no room from
        // the others.
        if (UserUtil::IsStaminaOverLimit(reward.Count))
            return eMissionReceiveStatus::BothDisable;
        // A reward that goes over stays in the sum, so later ones are refused in bulk too. With
        // room for 50, three rewards of 30 make 30, 60 and 90: the first is BothEnable, the other
        // two are BulkDisable.
        RewardStamina += reward.Count;
        if (UserUtil::IsStaminaOverLimit(RewardStamina))
            return eMissionReceiveStatus::BulkDisable;
    }
    return eMissionReceiveStatus::BothEnable;
}

List<InventoryInfo> MissionData::GetRewardInfoIterator(int missionId) const
{
    // An unknown mission or a season pack has no reward id in the wrapper, so 0 is looked up for
    // it.
    return getMissionRewardInfoIterator(CreateMasterDataWrapper(missionId).MissionRewardId);
}

// The rewards lie in the table of their kind, or else in that of the other kind.
List<InventoryInfo> MissionData::getMissionRewardInfoIterator(int rewardId) const
{
    auto master = MasterDataManager::Instance();
    using enum MissionDefine::eMissionRewardTypeHeaderId;
    // The other table is read only if the first one has nothing under the id. Rewards of both are
    // never mixed.
    auto firstOf = [rewardId](auto& table, auto& other) {
        List<InventoryInfo> rewards = table.GetInventoryInfoIterator(rewardId);
        return rewards.IsEmpty() ? other.GetInventoryInfoIterator(rewardId) : rewards;
    };
    auto& usual = *master->masterMissionRewardData;
    auto& emblem = *master->masterEmblemMissionRewardData;
    auto& event = *master->masterRizuzuzMissionRewardData;
    auto& eventEmblem = *master->masterRizuzuzEmblemMissionReward;
    auto kind =
        static_cast<MissionDefine::eMissionRewardTypeHeaderId>(MissionUtility::GetMissionRewardTypeHederId(rewardId));
    // This group doesn't go by the kind of the reward: it tries the usual emblem table and then
    // the event's.
    if (missionGroup == eMissionGroup::EMBLEM)
        return firstOf(emblem, eventEmblem);
    // For the other two groups the kind has to fit the group. An event's reward asked of the usual
    // missions, or the reverse, gives an empty list, as does an unknown kind.
    bool isOfEvent = missionGroup == eMissionGroup::RIZUZUZ;
    switch (kind) {
    case NORMAL_MISSION_DAIRY:
    case NORMAL_MISSION_STATIONARY:
        return isOfEvent ? List<InventoryInfo>() : firstOf(usual, emblem);
    case NORMAL_EMBLEM_MISSION:
        return isOfEvent ? List<InventoryInfo>() : firstOf(emblem, usual);
    case EVENT_MISSION_DAIRY:
    case EVENT_MISSION_STATIONARY:
    case EVENT_MISSION_SPECIAL:
        return isOfEvent ? firstOf(event, eventEmblem) : List<InventoryInfo>();
    case EVENT_EMBLEM_MISSION:
        return isOfEvent ? firstOf(eventEmblem, event) : List<InventoryInfo>();
    default:
        return {};
    }
}

static int CountOf(const List<Shared<UserMissionInfo>>& missions, eMissionStatusType status)
{
    int count = 0;
    for (const Shared<UserMissionInfo>& info : missions)
        count += StatusOf(*info) == status;
    return count;
}

// Counts all that the player has of the kind, also steps that the screen doesn't list. CountOf, in
// contrast, counts within a given list.
int MissionData::GetMissionNum(eMissionType type, eMissionStatusType status) const
{
    // The cast is there because GetMissionInfo isn't const; nothing is changed through it. A type
    // without a dictionary gives 0.
    const Missions* missions = const_cast<MissionData*>(this)->GetMissionInfo(type);
    int count = 0;
    if (missions)
        for (const auto& [missionId, info] : *missions)
            count += StatusOf(*info) == status;
    return count;
}

int MissionData::GetSeasonPackAcceptNum() const
{
    int count = 0;
    for (const auto& [missionId, packs] : SeasonPackData)
        for (const auto& [buyId, pack] : packs)
            count += pack->Received == 0;
    return count;
}

int MissionData::GetMissionAchievementNum(eMissionType type) const
{
    switch (type) {
    case eMissionType::Daily:
        return AchievementDailyNum;
    case eMissionType::Always:
        return AchievementStationaryNum;
    case eMissionType::Special:
        return AchievementSpecialNum;
    case eMissionType::Emblem:
        return AchievmentEmblemNum;
    default:
        return 0;
    }
}

bool MissionData::IsMissionDisableReceiveOnly(eMissionType type) const
{
    // A single waiting season pack is enough for false, whichever type is asked about.
    if (GetSeasonPackAcceptNum() > 0)
        return false;
    bool isBlocked = false;
    // The type has to be one of the four kinds: for others GetMissionInfo returns null, and this
    // line doesn't check it.
    for (const auto& [missionId, info] : *const_cast<MissionData*>(this)->GetMissionInfo(type)) {
        if (StatusOf(*info) != EnableReceive)
            continue;
        // Relies on the order of the enum, with the restricted states above BothEnable.
        // CreateDisplayMissionDataList sets ReceiveStatus, so the answer is as fresh as the last
        // list of this type.
        if (info->ReceiveStatus <= static_cast<int>(eMissionReceiveStatus::BothEnable))
            return false;
        isBlocked = true;
    }
    return isBlocked;
}

int MissionData::UpdateEnableReceiveMissionCount()
{
    EnableReceiveMissionCount = GetSeasonPackAcceptNum();
    for (eMissionType type : {eMissionType::Daily, eMissionType::Always, eMissionType::Special, eMissionType::Emblem})
        EnableReceiveMissionCount += GetMissionAcceptNum(type);
    return EnableReceiveMissionCount;
}

// A login is nothing that one has to do.
int MissionData::UpdateDailyChallengeCount()
{
    // The list has to be stored before the loop, because IsNoticeDailyChallenge searches in
    // dailyUserMissionInfo.
    dailyUserMissionInfo = CreateDisplayMissionDataList(eMissionType::Daily);
    DailyChallengeCount = 0;
    for (const Shared<UserMissionInfo>& info : dailyUserMissionInfo)
        DailyChallengeCount += StatusOf(*info) == NoClear && IsNoticeDailyChallenge(info->MissionId);
    return DailyChallengeCount;
}

void MissionData::updateNoClearMissionCount()
{
    // Uses the daily list as UpdateDailyChallengeCount left it, so that has to run first. The
    // other three lists are made anew here, which also renews their achievement counts.
    NoClearDailyCount = CountOf(dailyUserMissionInfo, NoClear);
    NoClearStationaryCount = CountOf(CreateDisplayMissionDataList(eMissionType::Always), NoClear);
    NoClearSpecialCount = CountOf(CreateDisplayMissionDataList(eMissionType::Special), NoClear);
    NoClearEmblemCount = CountOf(CreateDisplayMissionDataList(eMissionType::Emblem), NoClear);
}

// True for any mission of the last daily list that isn't a login, whatever its status. As long as
// no list was made, it is false for all.
bool MissionData::IsNoticeDailyChallenge(int missionId) const
{
    if (getMissionCondition(missionId) == static_cast<int>(eMissionCondition::LOGIN_TIME))
        return false;
    for (const Shared<UserMissionInfo>& info : dailyUserMissionInfo)
        if (info->MissionId == missionId)
            return true;
    return false;
}

void MissionData::updateNoticeDailyChallengeCount(int missionId)
{
    for (const Shared<UserMissionInfo>& info : dailyUserMissionInfo)
        if (info->MissionId == missionId) {
            // Has to come before the new status is set. A NoClear mission takes 1 off the count; a
            // second call finds EnableReceive and takes off nothing.
            DailyChallengeCount -= StatusOf(*info) == NoClear && IsNoticeDailyChallenge(missionId);
            // The list shares its objects with DailyMissionData, so GetMissionAcceptNum counts the
            // mission from now on. EnableReceiveMissionCount follows with its next update.
            info->MissionStatus = static_cast<int>(EnableReceive);
        }
}
