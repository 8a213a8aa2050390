/*
 * Describes the arena's requests: which fields go out and come back, and what an answer changes in
 * the game. Each Apply stores its answer in shared state, mostly the player's ArenaParameters and,
 * for battles and histories, TempData, where other code picks it up. The requests lean on one
 * another: a start takes the opposing party from the opponent selected in an earlier search, so
 * that selection must still stand when the answer arrives.
 */
#include "modes/arena/ArenaRequests.h"

#include "data/BattleStage.h"
#include "data/CurrencyRecords.h"
#include "data/UnitDataForView.h"
#include "data/ePartyType.h"
#include "modes/arena/ArenaStage.h"
#include "network/Api.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"

// The lists repeat the members' names exactly, which begin with a small letter in what is sent and
// a capital in what is received. Optional marks a field that an answer may lack, and
// OPTIONAL_FIELDS does so for a whole list.
FIELDS(ArenaInfoReceiveParam, ArenaInfo, Optional(AttackDeck), Optional(DefendDeck), SearchOpponent, RewardInfo,
       Optional(RewardHourNum), IsTimeRewardMax)
FIELDS(ArenaSearchReceiveParam, SearchOpponent)
FIELDS(ArenaApplyPostParam, battleViewerId, opponentRank)
OPTIONAL_FIELDS(ArenaApplyReceiveParam, BattleViewerId, TrueRank)
FIELDS(ArenaCancelPostParam, battleViewerId)
FIELDS(ArenaStartPostParam, token, battleViewerId, remainBattleNumber)
FIELDS(ArenaStartReceiveParam, Optional(MyViewerId), BattleViewerId, BattleId, Optional(BattleSpeed), WaveInfoList)
FIELDS(ArenaWaveResult, unitDamageList, unitHpList, waveNum, remainTime)
FIELDS(ArenaFinishPostParam, battleId, arenaWaveResultList)
FIELDS(ArenaFinishReceiveParam, OldRecord, NewRecord, ArenaInfo, Optional(HighestRankReward))
FIELDS(ArenaIntervalCancelReceiveParam, ArenaInfo, UserJewel)
FIELDS(ArenaRankingPostParam, limit, page)
FIELDS(ArenaRankingReceiveParam, Ranking)
FIELDS(ArenaHistoryReceiveParam, VersusResultList)
FIELDS(ArenaHistoryDetailPostParam, logId)
FIELDS(ArenaHistoryDetailReceiveParam, VersusResultDetail)
FIELDS(ArenaReplayPostParam, logId)
FIELDS(ArenaReplayReceiveParam, Seed, IsChallenge, UserUnitList, OpponentUnitList)
FIELDS(ArenaMoveGroupPostParam, groupId)
FIELDS(ArenaMoveGroupReceiveParam, ArenaInfo)
FIELDS(ArenaHistoryDamageRankingPostParam, logId)
FIELDS(ArenaHistoryDamageRankingReceiveParam, UserUnitList, OpponentUnitList, DamageList)
FIELDS(ArenaTimeRewardAcceptReceiveParam, RewardInfo, Optional(AddPresentCount))

DEFINE_API(ArenaInfo)
DEFINE_API(ArenaSearch)
DEFINE_API(ArenaApply)
DEFINE_API(ArenaCancel)
DEFINE_API(ArenaStart)
DEFINE_API(ArenaFinish)
DEFINE_API(ArenaIntervalCancel)
DEFINE_API(ArenaResetBattleNumber)
DEFINE_API(ArenaRanking)
DEFINE_API(ArenaHistory)
DEFINE_API(ArenaHistoryDetail)
DEFINE_API(ArenaReplay)
DEFINE_API(ArenaMoveGroup)
DEFINE_API(ArenaHistoryDamageRanking)
DEFINE_API(ArenaTimeRewardAccept)

static ArenaParameters& Arena() { return *UserData::Instance()->ArenaParameters; }

// The screens always need some standing: without a new one the last stays.
static void KeepStanding(const Shared<ArenaInfo>& info)
{
    if (info)
        Arena().ArenaInfo = info;
}

void ArenaInfoReceiveParam::Apply()
{
    KeepStanding(ArenaInfo);
    // Either deck may be missing from the answer; the player's deck of that kind then stays as it
    // was.
    for (const Shared<DeckData>& deck : {AttackDeck, DefendDeck})
        if (deck)
            UserData::Instance()->SetDeckData(*deck);
    // Comes before the list is stored, so that the screens find only opponents that this game can
    // show.
    ArenaStage::LeaveOutUnknown(SearchOpponent);
    Arena().SearchOpponent = SearchOpponent;
    Arena().RewardInfo = RewardInfo;
    Arena().RewardHourNum = RewardHourNum;
    Arena().IsTimeRewardMax = IsTimeRewardMax;
}

void ArenaSearchReceiveParam::Apply()
{
    ArenaStage::LeaveOutUnknown(SearchOpponent);
    Arena().SearchOpponent = SearchOpponent;
}

void ArenaApplyReceiveParam::Apply()
{
    // Done for every answer, before the early return below.
    ArenaStage::KeepOpponentWaiting(Arena());
    // Only a changed rank brings news of the opponent. A negative id counts as none, while 0 would
    // pass.
    if (ResultCode != RC_ARENA_RANK_DIFF_ERROR || BattleViewerId < 0)
        return;
    Arena().BattleViewerId = BattleViewerId;
    Arena().TrueRank = TrueRank;
    // A rank of 0 means that none was told, so the opponent keeps the old one. If he was listed as
    // 10th and TrueRank is 12, he is 12th from here on.
    if (TrueRank)
        Arena().GetSelectedSearchOpponent()->Rank = TrueRank;
}

void ArenaStartReceiveParam::Apply()
{
    const ArenaWaveInfo& battle = ArenaStage::FirstOf(WaveInfoList);
    // The party is that of the selected opponent, as the search had shown it, and not one from
    // this answer.
    ArenaStage::Set(eBattleCategory::ARENA, ArenaStage::PartyOf(Arena().GetSelectedSearchOpponent()->ArenaDeck));
    auto temp = TempData::Instance();
    temp->SelectedPartyType = static_cast<int>(ePartyType::ARENA);
    temp->BattleStageData->ArenaBattleId = BattleId;
    temp->BattleStageData->BattleLogId = battle.BattleLogId;
    // One seed in two places, the arena's and the battle's; they must agree. A replay sets both in
    // the same way.
    Arena().Seed = temp->BattleStageData->Seed = battle.Seed;
}

void ArenaFinishReceiveParam::Apply()
{
    Arena().OldRecord = OldRecord;
    Arena().NewRecord = NewRecord;
    KeepStanding(ArenaInfo);
    // Stored even when empty, or the reward of an earlier fight would show again.
    Arena().HighestRankReward = HighestRankReward;
    // The reward counts as one present, whatever it holds.
    if (HighestRankReward)
        UserData::Instance()->PresentInfo->AddPresentCount(1);
}

void ArenaIntervalCancelReceiveParam::Apply()
{
    UserData::Instance()->UpdateUserJewel(UserJewel);
    KeepStanding(ArenaInfo);
}

void ArenaRankingReceiveParam::Apply()
{
    ArenaStage::LeaveOutUnknown(Ranking);
    ArenaStage::AddRankingPage(Arena().RankingList, Ranking);
}

void ArenaHistoryReceiveParam::Apply() { TempData::Instance()->VersusResultList = VersusResultList; }

void ArenaReplayReceiveParam::Apply()
{
    ArenaStage::SetReplay(eBattleCategory::ARENA_REPLAY, IsChallenge, UserUnitList, OpponentUnitList);
    Arena().Seed = TempData::Instance()->BattleStageData->Seed = Seed;
}

void ArenaMoveGroupReceiveParam::Apply() { KeepStanding(ArenaInfo); }

void ArenaHistoryDamageRankingReceiveParam::Apply()
{
    auto temp = TempData::Instance();
    // Both lists belong to TempData and still hold the fight looked at before.
    temp->UnitDamageInfoList.Clear();
    temp->EnemyDamageInfoList.Clear();
    for (const Shared<UnitDamageInfo>& damage : DamageList) {
        // Whatever does not carry the player's own id goes to the enemy's side.
        if (damage->viewerId != UserData::Instance()->UserInfo->ViewerId) {
            temp->EnemyDamageInfoList.Add(damage);
            continue;
        }
        // A unit listed more than once takes the rarity of its first entry: with 5 in the first
        // and 3 in the second, both end at 5. The search runs before the Add, so an entry never
        // meets itself. It changes the shared record, not a copy.
        for (const Shared<UnitDamageInfo>& before : temp->UnitDamageInfoList)
            if (before->unitId == damage->unitId)
                damage->rarity = before->rarity;
        temp->UnitDamageInfoList.Add(damage);
    }
}

void ArenaTimeRewardAcceptReceiveParam::Apply() { ArenaStage::AcceptTimeReward(RewardInfo, AddPresentCount); }
