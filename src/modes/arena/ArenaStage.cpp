/*
 * Sets the stage for the battles and replays of both arenas and cleans their answers of units that
 * the master data doesn't have. Set puts a fresh BattleStage into TempData, and SetReplay builds
 * on it by adding the attacking party and the side that is seen. IsEverybodyKnown reads that same
 * stage, so it has a meaning only once a replay has been set.
 */
#include "modes/arena/ArenaStage.h"

#include "data/BattleStage.h"
#include "data/UnitDataForView.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "outgame/party/UnitParty.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"

bool ArenaStage::IsKnown(int unitId)
{
    return bool(MasterDataManager::Instance()->masterUnitData->Get(UnitUtility::GetUnitResourceId(unitId)));
}

// MASK_ID may stay although it isn't looked up in the master data. The entries themselves must not
// be null, as their Id is read at once.
template <class Unit>
static void KeepKnown(List<Shared<Unit>>& units)
{
    units.RemoveAll([](const Shared<Unit>& unit) {
        bool isKnown = unit->Id == ArenaDefine::MASK_ID || ArenaStage::IsKnown(unit->Id);
        if (!isKnown)
            Log::Warning(Format("nobody knows the unit {0}, who is in the arena", unit->Id));
        return !isKnown;
    });
}

// The favourite passes through a list of one, so that the same rule and the same warning apply to
// him. He becomes null if he isn't known; a null favourite stays null.
static void KeepKnownFavorite(ArenaOpponent& opponent)
{
    List<Shared<UnitDataForView>> favorite;
    if (opponent.FavoriteUnit)
        favorite.Add(opponent.FavoriteUnit);
    KeepKnown(favorite);
    opponent.FavoriteUnit = favorite.IsEmpty() ? nullptr : favorite[0];
}

// Units go first and opponents after them, so that somebody whose last unit was removed goes too.
// Later opponents move up, so an index into the list holds only after this call.
void ArenaStage::LeaveOutUnknown(List<Shared<SearchOpponent>>& opponents)
{
    opponents.RemoveAll([](const Shared<SearchOpponent>& opponent) {
        KeepKnownFavorite(*opponent);
        KeepKnown(opponent->ArenaDeck);
        return opponent->ArenaDeck.IsEmpty();
    });
}

// Nobody is removed here, even if all three parties end up empty, so the places in the list stay
// the same.
void ArenaStage::LeaveOutUnknown(List<Shared<GrandArenaSearchOpponent>>& opponents)
{
    for (const Shared<GrandArenaSearchOpponent>& opponent : opponents) {
        KeepKnownFavorite(*opponent);
        if (opponent->GrandArenaDeck)
            for (auto party : {&GrandArenaDeck::First, &GrandArenaDeck::Second, &GrandArenaDeck::Third})
                KeepKnown((*opponent->GrandArenaDeck).*party);
    }
}

// An entry stays in the ranking even without a party, as its rank is still true.
void ArenaStage::LeaveOutUnknown(List<Shared<RankingSearchOpponent>>& ranking)
{
    for (const Shared<RankingSearchOpponent>& opponent : ranking) {
        KeepKnownFavorite(*opponent);
        KeepKnown(opponent->ArenaDeck);
    }
}

List<Shared<UnitParameter>> ArenaStage::PartyOf(const List<Shared<UnitData>>& units)
{
    List<Shared<UnitParameter>> party;
    for (const Shared<UnitData>& unit : units)
        party.Add(MakeShared<UnitParameter>(unit));
    return party;
}

// The old stage is replaced as a whole. Whatever else a caller wants on it, such as the seed or
// the battle id, must be set after this call, or it is lost.
void ArenaStage::Set(eBattleCategory category, const List<Shared<UnitParameter>>& opponents)
{
    bool isGrand = category == eBattleCategory::GRAND_ARENA || category == eBattleCategory::GRAND_ARENA_REPLAY;
    auto stage = MakeShared<BattleStage>();
    stage->CurrentBattleCategory = category;
    stage->CurrentBattleBackgrounds = {isGrand ? GRAND_ARENA_BACKGROUND : ARENA_BACKGROUND};
    stage->CurrentBattleWaves = {opponents};
    stage->BattleTimeLimit = TIME_LIMIT;
    TempData::Instance()->BattleStageData = stage;
}

// The battle is found by its number, since the list may come in another order. The reference lives
// no longer than the list's hold on the battle.
const ArenaWaveInfo& ArenaStage::FirstOf(const List<Shared<ArenaWaveInfo>>& battles)
{
    for (const Shared<ArenaWaveInfo>& battle : battles)
        if (battle->WaveNum == 1)
            return *battle;
    throw std::runtime_error("the fight has no first battle");
}

// An empty party counts as not known. Within ArenaStage this needs the leading ::, as the plain
// name would find the function that takes a unit id.
static bool IsKnown(const List<Shared<UnitParameter>>& party)
{
    for (const Shared<UnitParameter>& unit : party)
        if (!unit->MasterData || !unit->SkillData)
            return false;
    return !party.IsEmpty();
}

bool ArenaStage::IsEverybodyKnown()
{
    const BattleStage& stage = *TempData::Instance()->BattleStageData;
    return ::IsKnown(stage.ReplayPartyUnits) && ::IsKnown(stage.CurrentBattleWaves[0]);
}

// With isChallenge false the lists change places: the player's own units become the wave and the
// others the attacking party.
void ArenaStage::SetReplay(eBattleCategory category, bool isChallenge, const List<Shared<UnitData>>& own,
                           const List<Shared<UnitData>>& others)
{
    List<Shared<UnitParameter>> opponents = PartyOf(isChallenge ? others : own);
    // Only the player's own party is sorted, and only if each unit has its master and skill data.
    if (!isChallenge && ::IsKnown(opponents))
        UnitUtility::SortPartyByPosition(opponents);
    Set(category, opponents);
    auto temp = TempData::Instance();
    temp->BattleStageData->IsDefenceMode = !isChallenge;
    temp->BattleStageData->ReplayPartyUnits = PartyOf(isChallenge ? own : others);
    temp->SelectedPartyType = static_cast<int>(ePartyType::REPLAY);
}

void ArenaStage::KeepOpponentWaiting(ArenaParametersBase& arena)
{
    constexpr int SECONDS = 180;
    arena.ArenaApplyLimitTime = UserData::Instance()->NowUnixTime() + SECONDS;
}

// The reward is handed over in one way only: with a count of 3 the presents grow by 3 and the
// inventory isn't touched. With 0 and no reward nothing happens.
void ArenaStage::AcceptTimeReward(const Shared<InventoryInfo>& reward, int addPresentCount)
{
    auto user = UserData::Instance();
    if (addPresentCount > 0)
        user->PresentInfo->AddPresentCount(addPresentCount);
    else if (reward)
        user->UpdateCurrencyAndAddInventory(nullptr, {{*reward}});
}
