// Reading a large answer: deciphering, decoding and filling the records, beside the plain library that only decodes.
#include "engine/net/MessagePack.h"
#include "network/Envelope.h"

#include <benchmark/benchmark.h>
#include <msgpack.hpp>

namespace {

struct BenchSkill {
    void Fields(FieldList& list);

    int SkillId = 0;
    int SkillLevel = 0;
};
FIELDS(BenchSkill, SkillId, SkillLevel)

struct BenchUnit {
    void Fields(FieldList& list);

    // AnswerOfOneMegabyte fills these by position, so their order must match its braces; two
    // swapped int fields would still compile.
    int Id = 0;
    int64_t GetTime = 0;
    int UnitRarity = 0;
    int UnitLevel = 0;
    int UnitExp = 0;
    int PromotionLevel = 0;
    std::string Name;
    List<BenchSkill> MainSkill;
    List<int> EquipSlot;
};
FIELDS(BenchUnit, Id, GetTime, UnitRarity, UnitLevel, UnitExp, PromotionLevel, Name, MainSkill, EquipSlot)

struct BenchAnswer {
    void Fields(FieldList& list);

    List<BenchUnit> UnitList;
};
FIELDS(BenchAnswer, UnitList)

const std::string BENCH_UDID = "01234567-89ab-4def-8123-456789abcdef";

std::string AnswerOfOneMegabyte()
{
    BenchAnswer answer;
    // The numbers vary with i: the last unit, 4199, gets rarity 5, level 199 and UnitExp 155363,
    // and its four skills are alike.
    for (int i = 0; i < 4200; i++)
        answer.UnitList.Add({100000 + i, 1700000000 + i, i % 6, i % 200, i * 37, i % 20, "unit " + std::to_string(i),
                             List<BenchSkill>(4, {100000 + i, i % 200}), {101, 102, 0, 104, 105, 106}});
    return Pack(answer);
}

void ReadOneMegabyte(benchmark::State& state)
{
    // Sealing happens once, outside the timed loop, which then measures opening and reading alone.
    std::string text = Envelope::SealAnswer("\x80", AnswerOfOneMegabyte(), BENCH_UDID);
    for (auto _ : state) {
        // A fresh record each time, so no pass starts with the units of the one before.
        BenchAnswer answer;
        std::string packed = Envelope::OpenAnswer(text, BENCH_UDID);
        Packed(packed)["data"].Read(answer);
        benchmark::DoNotOptimize(answer);
    }
    // Counts the sealed text, while OnlyDecodeOneMegabyte counts the packed bytes, so the two
    // rates rest on different buffers.
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * text.size()));
}

void OnlyDecodeOneMegabyte(benchmark::State& state)
{
    std::string packed = AnswerOfOneMegabyte();
    for (auto _ : state) {
        // Yields the library's generic objects; nothing is deciphered and no BenchUnit is filled.
        msgpack::object_handle handle = msgpack::unpack(packed.data(), packed.size());
        benchmark::DoNotOptimize(handle);
    }
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * packed.size()));
}

}

BENCHMARK(ReadOneMegabyte);
BENCHMARK(OnlyDecodeOneMegabyte);
