// One wave of a quest that several players fight together. The member whose turn it is brings his party, the others send in
// a unit each now and then. It agrees with their devices on when each union burst begins, and hands over at the wave's end:
// to the lobby, where the next wave or the next member's turn begins, or to the result.
#pragma once

#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "modes/coop/battle/SupportGauges.h"
#include "modes/coop/session/CoopDefine.h"

BattleOpening OpenCoopBattle();   // the wave for which the store stands

class CoopBattleProcessor final : public BaseBattleProcessor {
public:
    explicit CoopBattleProcessor(BattleManager& battle);
    static CoopBattleProcessor* Of(const BattleManager& battle);   // null: this battle isn't shared

    // For the panels at the bottom
    bool IsMainPlayer() const;              // whose party fights
    bool IsSupportSkillInactive() const;    // nobody may burst now
    void RequestSupportSkill(UnitCtrl& unit);   // a tap on one of the player's own who wait outside
    eCoopUnionBurstUsingState UnionBurstUsingState{};
    SupportGauges supportGauges;

    void ResumeCoopSameWave();   // after the session was lost for a moment

    int GetSeed() const override;
    int GetFrameRate() const override { return 30; }
    int GetSystemId() const override;
};
