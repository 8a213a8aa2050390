// The tower's extra floors. Three parties fight one after the other, and the game tells of all their battles at once.
#include "server/ClanBattle.h"
#include "server/Household.h"
#include "server/Lenders.h"
#include "server/Presents.h"
#include "server/Replays.h"
#include "server/Rewards.h"
#include "server/Tower.h"

#include "core/util/Random.h"
#include "data/ClanBattleRecords.h"
#include "data/UnitDefine.h"

// The two answers tell how far a fight has come: without begun there is none, with begun alone it
// is running, and with ended it is over and its answer can be repeated.
FIELDS(Tower::ExtraFight, token, questId, Optional(parties), Optional(begun), Optional(ended))

static constexpr ePartyType PARTIES[] = {ePartyType::TOWER_EX_1, ePartyType::TOWER_EX_2, ePartyType::TOWER_EX_3};

List<Shared<TowerExDispatchUnit>> Tower::LendersOfExtra()
{
    const Climb& climb = books.towerClimb;
    // A character rented in an earlier season doesn't count any more, so the choice is free again.
    bool isOfSeason = climb.extraLenderViewerId != 0 && books.towerStatus.LastLoginScheduleId == season;
    List<Shared<TowerExDispatchUnit>> lent;
    for (const Shared<ClanDispatchUnit>& unit : Lenders::Of(visit, Lenders::Purpose::BATTLES)) {
        auto one = MakeShared<TowerExDispatchUnit>(TowerExDispatchUnit{*unit});
        // Once somebody is rented, he alone can be chosen, and he is marked as the current one.
        // Before that, both fields stay as TowerExDispatchUnit sets them.
        if (isOfSeason)
            one->Enable = one->CurrentSupportUnit =
                unit->OwnerViewerId == climb.extraLenderViewerId && unit->UnitData->Id == climb.extraLentUnitId;
        lent.Add(one);
    }
    return lent;
}

Shared<UnitData> Tower::BorrowForExtra(int ownerViewerId, int unitId)
{
    for (const Shared<TowerExDispatchUnit>& unit : LendersOfExtra()) {
        if (unit->OwnerViewerId != ownerViewerId || unit->UnitData->Id != unitId)
            continue;
        if (!unit->Enable)
            throw Refusal("This character can't come along.");
        // Paid for once a season: the ids noted here make LendersOfExtra mark him as current from
        // now on, and the next battle skips this step.
        if (!unit->CurrentSupportUnit) {
            Lenders::Rent(visit, *unit);
            books.towerClimb.extraLenderViewerId = ownerViewerId;
            books.towerClimb.extraLentUnitId = unitId;
        }
        return unit->UnitData;
    }
    throw Refusal("Nobody lends this character any more.");
}

TowerExBattleStartReceiveParam Tower::BeginExtra(const TowerExBattleStartPostParam& request)
{
    RequireSeason();
    // This is a reference into the books, so the new fight assigned at the end is what the
    // caller's Save keeps.
    ExtraFight& fight = books.towerClimb.extraFight;
    // The repeated answer has the same seeds as the first. An empty token never counts as a
    // repetition, or two different starts without one would look alike.
    if (fight.begun && !fight.ended && !request.token.empty() && fight.token == request.token &&
        fight.questId == request.questId)
        return *fight.begun;   // it was sent again
    // An extra floor opens with the ordinary floor of its number: for floor 300, 300 must be
    // cleared, and 299 isn't enough. A 0 counts as locked, too.
    int floor = book.NumberOf("SELECT floor_num FROM tower_ex_quest_data WHERE tower_ex_quest_id = ", request.questId);
    if (floor == 0 || floor > books.towerStatus.ClearedFloorNum)
        throw Refusal("This extra floor is still locked.");

    TowerExBattleStartReceiveParam answer;
    answer.UserPartyList = MakeShared<TowerExPartyInfo>();
    // In the same order as PARTIES, so that one index serves both.
    List<Shared<UnitData>>* answered[] = {&answer.UserPartyList->First, &answer.UserPartyList->Second,
                                          &answer.UserPartyList->Third};
    List<int> all;
    List<TowerClears::Battle> parties;
    for (int i = 0; i < static_cast<int>(std::size(PARTIES)); i++) {
        for (int id : PartyOf(PARTIES[i])) {
            if (all.Contains(id))
                throw Refusal("Nobody can fight in two parties.");
            all.Add(id);
            bool isLent = id == UnitDefine::DISPATCH_UNIT_ID;
            // Whoever the player doesn't own comes back as null and is refused below together with
            // those under the clan battle's level.
            Shared<UnitData> unit = isLent ? BorrowForExtra(request.ownerViewerId, request.supportUnitId) : Owned(id);
            if (!unit || unit->UnitLevel < climber.iniSetting.ClanBattleSetting->BorderUnitLevel)
                throw Refusal("Not everybody in your parties is strong enough.");
            if (!isLent)   // who comes with the bonus of his owner
                unit->BonusParam = book.BonusOf(id, climber.readStoryIds);
            answered[i]->Add(unit);
        }
        if (answered[i]->IsEmpty())
            throw Refusal("Nobody is in one of your parties.");
        // Three numbers in a row from the time of the start: 1000, 1001 and 1002 if that is 1000.
        answer.BattleLogIds.Add(static_cast<int>(visit.time) + i);
        answer.SeedList.Add(Random::Global().Int(1, std::numeric_limits<int>::max()));
        // The seed sent to the game is also kept with its party, since a replay of this clear must
        // begin from the same one.
        parties.Add({.seed = answer.SeedList.Last(), .party = *answered[i], .states = {}});
    }
    answer.VersusUserUnit = TowerClears::EnemiesOf(request.questId);
    answer.UserInfo = Rewards::StaminaOf(climber.userInfo);
    answer.UserGold = Household(visit).Purse();
    Replays::Remember(visit, all, answer.BattleLogIds[0]);
    Replays::Expect(visit, answer.BattleLogIds);
    // The old fight is replaced only here, after the last refusal, so a start that is refused
    // leaves it alone. The empty last value makes the new one count as running.
    fight = {request.token, request.questId, parties, MakeShared<TowerExBattleStartReceiveParam>(answer), nullptr};
    return answer;
}

// The parties have fought in their order, and everybody in his own.
void Tower::RequirePossible(const List<TowerWaveResultInfo>& waves) const
{
    const List<TowerClears::Battle>& parties = books.towerClimb.extraFight.parties;
    // Fewer battles than parties are fine: when the second party wins, the third never fights and
    // two are reported.
    if (waves.IsEmpty() || waves.Count() > parties.Count())
        throw Refusal("There aren't so many parties.");
    for (int i = 0; i < waves.Count(); i++)
        for (const TowerWaveResultUnitInfo& result : waves[i].unitInfoList) {
            bool isThere = false;
            for (const Shared<UnitData>& unit : parties[i].party)
                isThere |= unit->Id == result.unitId;
            // The battles are numbered from 1, so waves[0] must say 1. Each unit has to be in the
            // party of just that battle, not merely in one of the three.
            if (!isThere || waves[i].waveNum != i + 1)
                throw Refusal("Somebody has fought who wasn't in your party.");
        }
}

static bool HasFallen(const UnitData& enemy, const List<TowerQueryUnit>& report)
{
    // An enemy missing from the report counts as still standing, so leaving him out can't win the
    // battle.
    for (const TowerQueryUnit& left : report)
        if (left.identifyNum == enemy.IdentifyNum && left.hp <= 0)
            return true;
    return false;
}

int Tower::RewardExtra(int questId)
{
    constexpr int BOXES = 10;
    Query group = book.master.Query("SELECT " + MasterBook::Columns("reward_type_N, reward_id_N, reward_num_N", BOXES) +
                                    " FROM tower_ex_quest_data JOIN tower_quest_fix_reward_group"
                                    " USING (fix_reward_group_id) WHERE tower_ex_quest_id = " +
                                    std::to_string(questId));
    // A floor without a reward group gives 0 presents, and the game gets this number as
    // AddPresentCount.
    return group.Step() ? Presents::Give(visit, MasterBook::RewardsIn(group, BOXES)) : 0;
}

TowerExBattleFinishReceiveParam Tower::FinishExtra(const TowerExBattleFinishPostParam& report)
{
    RequireSeason();
    ExtraFight& fight = books.towerClimb.extraFight;
    if (!fight.begun || fight.questId != report.questId)
        throw Refusal("This battle hasn't begun.");
    // Asked before the report is checked or anything is given, so a repeated report can't bring
    // the reward twice or add the fallen again.
    if (fight.ended)
        return *fight.ended;   // the first answer was lost on its way
    RequirePossible(report.waveResultList);

    TowerExBattleFinishReceiveParam answer;
    answer.QuestId = report.questId;
    // One enemy left standing is enough to lose. The fight then ends without reward or kept clear,
    // and the next try needs a new start.
    bool isWon = true;
    for (const Shared<UnitData>& enemy : fight.begun->VersusUserUnit)
        isWon &= HasFallen(*enemy, report.versusUserUnit);
    if (isWon) {
        // The parties fight until one has won, so the number of reported battles also tells which
        // one it was.
        int fought = report.waveResultList.Count();
        for (int i = 0; i < fought; i++) {
            // The game reports auto mode once for the whole fight, so the parties that fought
            // share it.
            fight.parties[i].isAuto = report.autoClear;
            for (const TowerWaveResultUnitInfo& unit : report.waveResultList[i].unitInfoList)
                if (!unit.isAlive)
                    fight.parties[i].fallen.Add(unit.unitId);
        }
        // The parties that didn't fight are handed over, too, because the summary shows them. This
        // happens at every win, not just the first.
        TowerClears::Keep(visit, report.questId, fight.parties, fought);
        bool isFirst = true;
        // The rewards and clan points below are given for the first clear alone; one entry with
        // this floor is enough to rule them out.
        for (const ClearedExQuestList& quest : books.towerClimb.exQuests)
            isFirst &= quest.QuestId != report.questId;
        if (isFirst) {
            books.towerClimb.exQuests.Add({report.questId, visit.time});
            answer.AddPresentCount = RewardExtra(report.questId);
            answer.ClanPoint = ClanBattle::Earn(visit, STAMINA_OF_A_QUEST);
        }
    }
    // Read after the rewards, so that the game sees what the player has now.
    answer.UserInfo = Rewards::StaminaOf(climber.userInfo);
    answer.UserGold = Household(visit).Purse();
    answer.IsJoinedClan = IsInClan();
    answer.ClanMemberInfo = ClanMates(false);
    // Kept last, when the answer is complete, as a repeated report gets exactly this copy.
    fight.ended = MakeShared<TowerExBattleFinishReceiveParam>(answer);
    return answer;
}
