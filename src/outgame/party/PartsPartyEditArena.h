// Chooses the party that attacks in the arena, or the three that attack or defend in the grand arena. An opponent waits
// only so long.
#pragma once

#include "outgame/party/PartsPartyEditThreeParties.h"

struct GrandArenaSearchOpponent;
struct SearchOpponent;

class PartsPartyEditArena final : public PartsPartyEditThreeParties {
public:
    using eType = ePartyEditArena;

    PartsPartyEditArena() : PartsPartyEditThreeParties(ePartyEdit::ARENA) {}
    void InitArena(const Shared<SearchOpponent>& opponent);
    void InitGrandArena(const Shared<GrandArenaSearchOpponent>& opponent);   // null: the parties that defend

    void OnStartShow() override;
    void OnHide() override;
    void OnClickDecide() override;

protected:
    void onInit() override;
    Choice Chosen() override { return {nobody, nobody}; }
    List<Shared<ClanDispatchUnit>> LentUnits() override { return {}; }

private:
    bool IsRankKept() const;   // a win against somebody further below doesn't help those on top

    eType type = eType::ARENA;
    Shared<SearchOpponent> arenaSearchOpponent;
    Shared<GrandArenaSearchOpponent> grandArenaSearchOpponent;
    int nobody = 0;
};
