/*
 * Measures what the two result pages cost in time, draw calls and memory. Each round opens a
 * battle, applies an answer made up here, draws both pages for a fixed number of frames and
 * returns home. The first rounds count as loading: the longest frame and the memory are taken
 * without them, while the averages include them.
 */
#include "TestDrawnGame.h"
#include "data/LevelInfo.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "engine/base/Format.h"
#include "modes/battle/BattleFile.h"
#include "modes/battle/ViewBattle.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/QuestResult.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <benchmark/benchmark.h>
#include <ctime>

static void TellOfRewards(const List<int>& party)
{
    auto user = UserData::Instance();
    QuestFinishReceiveParam answer;
    answer.QuestId = 11001001;
    answer.ClearFlag = 3;
    answer.ResultType = 1;
    answer.LevelInfo = MakeShared<LevelInfo>();
    // The team gains nothing and each unit a single point of experience.
    answer.LevelInfo->Team = MakeShared<GaugeInfo>(GaugeInfo{user->UserInfo->TeamLevel, user->UserInfo->TeamExp});
    for (int unitId : party) {
        const UnitData& unit = *user->UnitParameterDictionary[unitId]->UniqueData;
        answer.LevelInfo->Unit.Add({unit.UnitLevel, unit.UnitExp + 1, unitId});
    }
    answer.Apply();
}

constexpr int ROUNDS_TO_LOAD = 3;   // what all later ones use again

static double Milliseconds(clockid_t clock)
{
    // Seconds and nanoseconds are joined: 1 s and 500000000 ns give 1500.
    timespec time;
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_nsec) / 1e6;
}

// A quest of one blow with both pages of its result, of which 30 frames a second are drawn. Each frame has 33 ms and 80 draw
// calls, and thirty quests leave nothing behind.
static void QuestResult(benchmark::State& state)
{
    DrawnGame game;
    List<int> party = UserData::Instance()->FindPartyUnitIdArray(ePartyType::QUEST);
    TempData::Instance()->SelectedQuestId = 11001001;
    std::string text = "quest 11001001\nwave 2001001\n";
    for (int unitId : party)
        text += Format("unit {0} level=12\n", unitId);
    auto page = [] { return DialogManager::Instance()->ObjectOf(eDialogId::QUEST_RESULT_WIN); };

    int calls = 0, frames = 0, rounds = 0;
    double longest = 0, all = 0, own = 0;   // of the processors' time, whoever else uses them; own: without those that draw
    // Drawing is taken out of the game and put back only inside draw, so the frames spent on
    // waiting and changing views aren't drawn.
    auto drawing = std::exchange(game.world.onDraw, nullptr);
    auto draw = [&](int count) {
        game.world.onDraw = drawing;
        for (int i = 0; i < count; i++) {
            // The process clock adds up all threads, the other one counts this thread alone.
            double before = Milliseconds(CLOCK_PROCESS_CPUTIME_ID), ownBefore = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
            game.world.Frames(1, 1 / 30.0f);
            double time = Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - before;
            if (rounds >= ROUNDS_TO_LOAD)
                longest = std::max(longest, time);
            all += time;
            own += Milliseconds(CLOCK_THREAD_CPUTIME_ID) - ownBefore;
            calls = std::max(calls, Renderer::DrawCallCount());
            frames++;
        }
        game.world.onDraw = nullptr;
    };
    size_t memory = 0;
    for (auto _ : state) {
        BattleOpening opening = ReadBattle(text);
        opening.stage->CurrentBattleBackgrounds = {11001};
        ViewBattle::Open(opening, [](BattleManager& battle, eBattleResult result) { ShowQuestResult(battle, result); });
        TellOfRewards(party);
        game.FramesUntil([&] { return bool(page()); }, 6000);
        // At 30 frames a second this is five seconds of the first page; the second gets two.
        draw(150);
        page()->FindDescendant("nextButton")->GetComponent<CustomUIButton>()->onClick[0]();
        draw(60);
        DialogManager::Instance()->ForceCloseOne(eDialogId::QUEST_RESULT_WIN);
        game.Go(eViewId::HOME);
        // Taken once, at the end of the third round, as the level that later rounds are held
        // against.
        if (++rounds == ROUNDS_TO_LOAD)
            memory = HeldMemory();
    }
    state.counters["draw_calls"] = calls;
    state.counters["frame_ms"] = all / frames;
    state.counters["own_ms"] = own / frames;
    state.counters["longest_ms"] = longest;
    // Both are made double before subtracting, as unsigned sizes would wrap around if less memory
    // is held at the end.
    state.counters["kept_bytes"] = static_cast<double>(HeldMemory()) - static_cast<double>(memory);
}
// Three rounds to load and thirty that are compared.
BENCHMARK(QuestResult)->Unit(benchmark::kMillisecond)->Iterations(33);
