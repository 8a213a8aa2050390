// An old fight of the arena, once more: the server isn't told, and its end leads back to where it was chosen. An attack
// on the player is seen from his side.
#pragma once

#include "modes/arena/battle/VersusBattleProcessor.h"

enum class eViewId : int;

class ArenaReplayBattleProcessor : public VersusBattleProcessor {
public:
    explicit ArenaReplayBattleProcessor(BattleManager& battle);

    int GetFrameRate() const override { return 30; }
    bool IsLogged() const override { return false; }
    Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit) const override;
    void FinishBattle() override;

protected:
    virtual eViewId ReturnView() const;
};

class GrandArenaReplayBattleProcessor final : public ArenaReplayBattleProcessor {
public:
    using ArenaReplayBattleProcessor::ArenaReplayBattleProcessor;
    eResourceId getVexelResourceId() const override;

protected:
    eViewId ReturnView() const override;
};
