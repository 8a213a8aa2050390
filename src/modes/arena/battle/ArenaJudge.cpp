/*
 * Fights a battle between two given parties without a screen and returns how it ended.
 * JudgeArenaBattle builds a stage from the case, gives PlainBattle a factory for the judging
 * processor and plays to the end. The processor writes straight into the caller's verdict: damage
 * records as they are created, the rest once in FinishBattle.
 */
#include "modes/arena/battle/ArenaJudge.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitParameter.h"
#include "modes/arena/ArenaStage.h"
#include "modes/arena/battle/VersusBattleProcessor.h"
#include "modes/battle/PlainBattle.h"
#include "rules/UnitDamageInfo.h"

FIELDS(ArenaCase, Seed, Attacker, Defender, Party, Opponents)
FIELDS(ArenaVerdict, IsWon, RemainTime, Damages, Units)

namespace {

// Writes down how everybody stands in the moment that ends the battle.
class JudgingProcessor final : public VersusBattleProcessor {
public:
    JudgingProcessor(BattleManager& battle, const ArenaCase& sides, ArenaVerdict& verdict)
        : VersusBattleProcessor(battle), sides(sides), verdict(verdict)
    {
    }

    Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit) const override
    {
        auto record = VersusBattleProcessor::CreateDamageData(unit);
        record->viewerId = OwnerOf(unit);
        // The verdict and the battle share one record, so what is written into it later shows in
        // the verdict too.
        verdict.Damages.Add(record);
        return record;
    }

    void FinishBattle() override
    {
        verdict.IsWon = battleManager.BattleResult == eBattleResult::WIN;
        verdict.RemainTime = battleManager.GetMiliLimitTime();
        for (const List<Ref<UnitCtrl>>* side : {&battleManager.UnitList, &battleManager.EnemyList})
            for (const Ref<UnitCtrl>& unit : *side)
                if (!unit->IsSummonOrPhantom())
                    verdict.Units.Add({OwnerOf(*unit), unit->UnitId, static_cast<int>(unit->Hp)});
        // Live battles get here through their report to the server; nobody is asked in this one,
        // so it goes on at once.
        battleManager.CallbackRequestFinishBattle();
    }

private:
    int OwnerOf(const UnitCtrl& unit) const { return unit.IsOther ? sides.Defender : sides.Attacker; }

    // Both are references: the case and the verdict must outlive the battle. JudgeArenaBattle
    // declares its verdict before the PlainBattle for that reason too, as locals are destroyed in
    // reverse order.
    const ArenaCase& sides;
    ArenaVerdict& verdict;
};

}

ArenaVerdict JudgeArenaBattle(const ArenaCase& battle)
{
    constexpr float FRAME = 1;   // the figures needn't move smoothly
    auto stage = MakeShared<BattleStage>();
    stage->Seed = battle.Seed;
    stage->CurrentBattleCategory = eBattleCategory::ARENA;
    stage->BattleTimeLimit = ArenaStage::TIME_LIMIT;
    stage->CurrentBattleWaves = {ArenaStage::PartyOf(battle.Opponents)};
    ArenaVerdict verdict;
    auto create = [&](BattleManager& manager) -> std::unique_ptr<BaseBattleProcessor> {
        return std::make_unique<JudgingProcessor>(manager, battle, verdict);
    };
    PlainBattle plain({.stage = stage, .party = ArenaStage::PartyOf(battle.Party), .createProcessor = create});
    // A battle without an end has no winner, so the caller gets an exception and not a half-filled
    // verdict.
    if (!plain.Play(FRAME))
        throw std::runtime_error("the battle doesn't come to an end");
    return verdict;
}
