// What both arenas do with their answers.
#pragma once

#include "data/ArenaParameters.h"
#include "data/eBattleCategory.h"

struct UnitData;
struct UnitParameter;

namespace ArenaStage {

constexpr int ARENA_BACKGROUND = 100001, GRAND_ARENA_BACKGROUND = 100002;
constexpr float TIME_LIMIT = 90;   // in seconds

List<Shared<UnitParameter>> PartyOf(const List<Shared<UnitData>>& units);
void Set(eBattleCategory category, const List<Shared<UnitParameter>>& opponents);

const ArenaWaveInfo& FirstOf(const List<Shared<ArenaWaveInfo>>& battles);

// A fight that is over, seen from the side that attacked
void SetReplay(eBattleCategory category, bool isChallenge, const List<Shared<UnitData>>& own,
               const List<Shared<UnitData>>& others);

void KeepOpponentWaiting(ArenaParametersBase& arena);   // while the player chooses his party
void AcceptTimeReward(const Shared<InventoryInfo>& reward, int addPresentCount);

// Newer games than this one know more units: those are left out here, and in the arena whoever leads no others.
void LeaveOutUnknown(List<Shared<SearchOpponent>>& opponents);
void LeaveOutUnknown(List<Shared<GrandArenaSearchOpponent>>& opponents);
void LeaveOutUnknown(List<Shared<RankingSearchOpponent>>& ranking);
bool IsKnown(int unitId);
bool IsEverybodyKnown();   // on the stage: else a replay would come to another end

// Pages come from the top and from below.
template <class Entry>
void AddRankingPage(List<Shared<Entry>>& ranking, const List<Shared<Entry>>& page)
{
    if (page.IsEmpty())
        return;
    bool isAbove = !ranking.IsEmpty() && page[0]->Rank < ranking[0]->Rank;
    List<Shared<Entry>> whole = isAbove ? page : ranking;
    whole.AddRange(isAbove ? ranking : page);
    ranking = whole;
}

}
