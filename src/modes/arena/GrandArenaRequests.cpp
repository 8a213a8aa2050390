/*
 * Lists which fields of each grand arena request and answer travel, and stores what the answers
 * bring. What lasts between requests goes to the player's GrandArenaParameters, reached through
 * Grand(); what belongs to a single fight goes to TempData. Several answers carry a new
 * GrandArenaInfo, and all of these hand it to KeepStanding. A fight runs from Apply, which settles
 * the opponent, over Start, which resets TempData, to Finish, which keeps the records and the
 * reward.
 */
#include "modes/arena/GrandArenaRequests.h"

#include "data/BattleStage.h"
#include "data/CurrencyRecords.h"
#include "data/UnitDataForView.h"
#include "modes/arena/ArenaStage.h"
#include "network/Api.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"

// Fields in Optional may be absent, so Apply has to cope with their initial values, such as empty
// lists or 0 hours.
FIELDS(GrandArenaInfoReceiveParam, GrandArenaInfo, Optional(AttackDeckList), Optional(DefendDeckList), SearchOpponent,
       RewardInfo, Optional(RewardHourNum), IsTimeRewardMax)
FIELDS(GrandArenaSearchReceiveParam, SearchOpponent)
FIELDS(GrandArenaApplyPostParam, battleViewerId, opponentRank)
OPTIONAL_FIELDS(GrandArenaApplyReceiveParam, BattleViewerId, TrueRank)
FIELDS(GrandArenaCancelPostParam, battleViewerId)
FIELDS(GrandArenaStartPostParam, token, battleViewerId, remainBattleNumber)
FIELDS(GrandArenaStartReceiveParam, BattleId, Optional(MyViewerId), BattleViewerId, Optional(BattleSpeed), WaveInfoList)
FIELDS(GrandArenaFinishPostParam, battleId, arenaWaveResultList)
FIELDS(GrandArenaFinishReceiveParam, OldRecord, NewRecord, GrandArenaInfo, Optional(HighestRankReward))
OPTIONAL_FIELDS(GrandArenaCancelIntervalReceiveParam, GrandArenaInfo, UserJewel)
FIELDS(GrandArenaRankingPostParam, limit, page)
FIELDS(GrandArenaRankingReceiveParam, Ranking)
FIELDS(GrandArenaHistoryReceiveParam, GrandArenaHistoryList)
FIELDS(GrandArenaHistoryDetailPostParam, logId)
FIELDS(GrandArenaHistoryDetailReceiveParam, GrandArenaHistoryDetail)
FIELDS(GrandArenaReplayPostParam, logId, round)
FIELDS(GrandArenaReplayReceiveParam, Seed, IsChallenge, UserUnitList, VsUserUnitList)
FIELDS(GrandArenaGetDestinationGroupReceiveParam, GroupList)
FIELDS(GrandArenaMoveGroupPostParam, groupId)
FIELDS(GrandArenaMoveGroupReceiveParam, GrandArenaInfo)

DEFINE_API(GrandArenaInfo)
DEFINE_API(GrandArenaSearch)
DEFINE_API(GrandArenaApply)
DEFINE_API(GrandArenaCancel)
DEFINE_API(GrandArenaStart)
DEFINE_API(GrandArenaFinish)
DEFINE_API(GrandArenaCancelInterval)
DEFINE_API(GrandArenaResetBattleNumber)
DEFINE_API(GrandArenaRanking)
DEFINE_API(GrandArenaHistory)
DEFINE_API(GrandArenaHistoryDetail)
DEFINE_API(GrandArenaReplay)
DEFINE_API(GrandArenaGetDestinationGroup)
DEFINE_API(GrandArenaMoveGroup)
DEFINE_API(GrandArenaTimeRewardAccept)

static GrandArenaParameters& Grand() { return *UserData::Instance()->GrandArenaParameters; }

// A null info leaves the last known standing in place, so an answer without one doesn't wipe it.
static void KeepStanding(const Shared<GrandArenaInfo>& info)
{
    if (info)
        Grand().Info = info;
}

void GrandArenaInfoReceiveParam::Apply()
{
    KeepStanding(GrandArenaInfo);
    UserData::Instance()->UpdateDeckList(AttackDeckList);
    UserData::Instance()->UpdateDeckList(DefendDeckList);
    // This has to come before the assignment, so that Grand() keeps the list as LeaveOutUnknown
    // leaves it.
    ArenaStage::LeaveOutUnknown(SearchOpponent);
    Grand().SearchOpponent = SearchOpponent;
    Grand().RewardInfo = RewardInfo;
    Grand().RewardHourNum = RewardHourNum;
    Grand().IsTimeRewardMax = IsTimeRewardMax;
}

void GrandArenaSearchReceiveParam::Apply()
{
    ArenaStage::LeaveOutUnknown(SearchOpponent);
    Grand().SearchOpponent = SearchOpponent;
}

void GrandArenaApplyReceiveParam::Apply()
{
    // This runs for each answer, before the check below can return.
    ArenaStage::KeepOpponentWaiting(Grand());
    // The two values are taken over only when the server reports a different rank. A
    // BattleViewerId of 0, its initial value, still passes; -1 doesn't.
    if (ResultCode != RC_GRAND_ARENA_RANK_DIFF_ERROR || BattleViewerId < 0)
        return;
    Grand().BattleViewerId = BattleViewerId;
    Grand().TrueRank = TrueRank;
    // A TrueRank of 0 means that none came, and the selected opponent keeps the rank he was listed
    // with.
    if (TrueRank)
        Grand().GetSelectedSearchOpponent()->Rank = TrueRank;
}

void GrandArenaStartReceiveParam::Apply()
{
    auto temp = TempData::Instance();
    // Battles count from 1, as in ArenaBattleWaveStart(1) below. The lists are emptied here
    // because they gather over the battles of one fight, and the last fight's entries would
    // otherwise mix in.
    temp->GrandArenaBattleNo = 1;
    temp->GrandArenaResult.Clear();
    temp->UnitDamageHistoryList.Clear();
    temp->EnemyDamageHistoryList.Clear();
    temp->UnitRemainingHpInfoList.Clear();
    temp->GrandArenaMiliLimitTimeList.Clear();
    temp->BattleStageData = MakeShared<BattleStage>();
    temp->BattleStageData->ArenaBattleId = BattleId;
    // The waves and the new stage are in place before the first wave starts; keep this order.
    Grand().WaveInfoList = WaveInfoList;
    temp->ArenaBattleWaveStart(1);
}

void GrandArenaFinishReceiveParam::Apply()
{
    Grand().OldRecord = OldRecord;
    Grand().NewRecord = NewRecord;
    KeepStanding(GrandArenaInfo);
    Grand().HighestRankReward = HighestRankReward;
    // The present count is raised here by one, however large the reward's own count is.
    if (HighestRankReward)
        UserData::Instance()->PresentInfo->AddPresentCount(1);
}

void GrandArenaCancelIntervalReceiveParam::Apply()
{
    UserData::Instance()->UpdateUserJewel(UserJewel);
    KeepStanding(GrandArenaInfo);
}

void GrandArenaRankingReceiveParam::Apply()
{
    ArenaStage::LeaveOutUnknown(Ranking);
    // The page is added to the ranking known so far instead of replacing it, so a list can be read
    // page by page.
    ArenaStage::AddRankingPage(Grand().RankingList, Ranking);
}

void GrandArenaMoveGroupReceiveParam::Apply() { KeepStanding(GrandArenaInfo); }

void GrandArenaReplayReceiveParam::Apply()
{
    ArenaStage::SetReplay(eBattleCategory::GRAND_ARENA_REPLAY, IsChallenge, UserUnitList, VsUserUnitList);
    // The seed goes in after SetReplay, into the stage data that stands by then. Both places get
    // the same value.
    Grand().Seed = TempData::Instance()->BattleStageData->Seed = Seed;
}
