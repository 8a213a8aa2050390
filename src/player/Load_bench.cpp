// Reading a large load response and making the player's state of it, beside the plain library that only decodes. It may
// take twice as long at most.
#include "core/save/TestSave.h"
#include "engine/net/MessagePack.h"
#include "rules/TestPlayer.h"

#include <benchmark/benchmark.h>
#include <msgpack.hpp>

// 500 units, 2,000 items and 3,000 read stories
static std::string LargeLoadAnswer()
{
    // These six records may be bare but must exist, since Apply refuses an answer that lacks one
    // of them.
    LoadIndexReceiveParam answer;
    answer.UserInfo = MakeShared<UserInfo>();
    answer.UserGold = MakeShared<UserGold>();
    answer.UserJewel = MakeShared<UserJewel>();
    answer.IniSetting = MakeShared<InitSettingParameter>();
    answer.Shop = MakeShared<Shop>();
    answer.Shop->Alchemy = MakeShared<Alchemy>();
    answer.LoginBonusList = MakeShared<LoginBonusList>();
    for (int i = 0; i < 500; i++) {
        // The ids run from 100101 to 150001 in steps of 100, so no two units share one.
        UnitData unit = TestUnit(100101 + i * 100, 1 + i % 150, 5, 7);
        unit.EquipSlot = List<EquipSlot>(6, {101011 + i % 9, true, 5, 1000});
        unit.UnionBurst = {{1001 + i, 100}};
        unit.MainSkill = {{1002 + i, 100}, {1003 + i, 100}};
        unit.ExSkill = {{1004 + i, 100}};
        answer.UnitList.Add(MakeShared<UnitData>(unit));
    }
    for (int i = 0; i < 2000; i++) {
        InventoryInfo item{20001 + i, eInventoryType::Item, i};
        item.Stock = i;
        answer.ItemList.Add(item);
    }
    // Eight stories in a row, then the next thousand: i = 7 gives 1001008 and i = 8 gives 1002001.
    for (int i = 0; i < 3000; i++)
        answer.ReadStoryIds.Add(1001001 + i / 8 * 1000 + i % 8);
    return Pack(answer);
}

static void LoadLargePlayer(benchmark::State& state)
{
    TestSave save;
    // Packed outside the loop, so that making the sample isn't timed.
    std::string packed = LargeLoadAnswer();
    for (auto _ : state) {
        // Each round starts without a player, as at the title. Deleting the one from the round
        // before is part of the measured time.
        UserData::DeleteInstance();
        LoadIndexReceiveParam answer;
        Packed(packed).Read(answer);
        answer.Apply();
    }
}

static void OnlyDecodeLargePlayer(benchmark::State& state)
{
    std::string packed = LargeLoadAnswer();
    for (auto _ : state) {
        msgpack::object_handle handle = msgpack::unpack(packed.data(), packed.size());
        // Marks the result as used, or the compiler might drop work whose result nobody reads.
        benchmark::DoNotOptimize(handle);
    }
}

BENCHMARK(LoadLargePlayer)->Unit(benchmark::kMillisecond);
BENCHMARK(OnlyDecodeLargePlayer)->Unit(benchmark::kMillisecond);
