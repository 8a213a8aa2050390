// What the server's referee needs for a battle. The player waits for it: a whole answer has 300 ms.
#include "TestPlayingGame.h"
#include "data/UnitParameter.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "modes/arena/battle/ArenaJudge.h"
#include "rules/UnitDamageInfo.h"

#include <benchmark/benchmark.h>

// Five who only heal and shield against five others, to the last second
static void JudgedBattle(benchmark::State& state)
{
    PlayingGame game;
    auto party = [](const List<int>& ids) {
        List<Shared<UnitData>> units;
        for (int id : ids) {
            auto unit = MakeShared<UnitData>(*UserData::Instance()->UnitParameterDictionary[100101]->UniqueData);
            auto skills = MasterDataManager::Instance()->masterUnitSkillData->Get(id);
            unit->Id = id;
            unit->UnitParam = nullptr;
            unit->UnionBurst = {{skills->UnionBurstIds()[0], 30}};
            unit->MainSkill = {{skills->MainSkillIds[0], 30}, {skills->MainSkillIds[1], 30}};
            units.Add(unit);
        }
        return units;
    };
    ArenaCase battle{7, 1, 2, party({100401, 101201, 101001, 100101, 101901}),
                     party({100601, 102101, 102301, 100101, 101901})};
    ArenaVerdict verdict;
    for (auto _ : state)
        verdict = JudgeArenaBattle(battle);
    state.counters["seconds"] = 90 - verdict.RemainTime / 1000.0;
}
BENCHMARK(JudgedBattle)->Unit(benchmark::kMillisecond);
