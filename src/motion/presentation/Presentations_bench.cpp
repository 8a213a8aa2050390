// Every presentation there is, each for some seconds. A frame has 33 ms and 60 draw calls, opening one takes at most
// 50 ms, and playing all of them again leaves nothing behind. Times are those of the thread: others work here, too.
#include "TestDrawnGame.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "outgame/login_bonus/LoginBonusManager.h"
#include "ui/dialog/DialogManager.h"

#include <benchmark/benchmark.h>
#include <ctime>

namespace {

// The most that something took, and who took it
struct Most {
    // Only a larger value replaces the old one, so among equals the first type stays. If nothing
    // exceeds 0, the type remains MAX.
    void Add(double value, VexelType of)
    {
        if (value <= most)
            return;
        most = value;
        type = of;
    }
    std::string ToString() const { return Format("{0}: {1}", NameOf(type), std::lround(most)); }

    double most = 0;
    VexelType type = VexelType::MAX;
};

struct PresentationRun : DrawnGame {
    void PlayAll()
    {
        for (int type = 0; type < static_cast<int>(VexelType::MAX); type++)
            Play(static_cast<VexelType>(type));
    }

    // Opens one presentation, steps it until it is ready, samples its frames and clears it away
    // before the next one comes.
    void Play(VexelType type)
    {
        constexpr int FRAMES = 90, FRAMES_FOR_ONE_DRAWN = 6;
        auto dialogs = DialogManager::Instance();
        auto dialog = Open(type);
        double longest = 0;
        // These frames aren't drawn, and the longest of them counts, not their sum: 10, 42 and 15
        // ms give 42.
        while (!dialog->CurrentPlayData().player || dialog->IsProcess())
            longest = std::max(longest, Frame(false));
        opening.Add(longest, type);
        for (int i = 0; i < FRAMES && dialogs->IsOpen(); i++) {
            // Draws frames 0, 6, 12 and so on up to 84, which makes 15 of the 90, or fewer if the
            // dialog closes early. The others just move time on.
            bool isDrawn = i % FRAMES_FOR_ONE_DRAWN == 0;
            double time = Frame(isDrawn);
            if (!isDrawn)
                continue;
            frame.Add(time, type);
            // Read right after the drawn frame, before another one can change the count.
            calls.Add(Renderer::DrawCallCount(), type);
        }
        dialogs->Clear();
        // Closing takes frames of its own. Without them the next presentation would open while
        // this one is still going.
        while (dialogs->IsProcess())
            Frame(false);
    }

    static Ref<DialogVexelPlayer> Open(VexelType type)
    {
        using enum VexelType;
        constexpr int UNIT = 100201;
        if (type >= LOGIN_BONUS && type <= LOGIN_BONUS_CAMPAIGN2_01)
            return OpenCard(type);
        auto info = MakeShared<VexelPlayInfo>();
        info->unitId = UNIT;
        info->pattern = type == RARITY_UP || type == GACHA_MOVIE_REPEAT ? 2 : type == GACHA_MOVIE_APPEAR ? 0 : 1;
        return Dialogs::OpenVexelPlayer(type, nullptr, info);
    }

    // With a gift on each of its days
    static Ref<DialogVexelPlayer> OpenCard(VexelType type)
    {
        // One entry for each type from LOGIN_BONUS to LOGIN_BONUS_CAMPAIGN2_01, in the order of
        // the enum. LOGIN_BONUS_CAMPAIGN_02 lies three behind the first and so gets 3 days. A type
        // put between them needs an entry here, too.
        constexpr int DAYS[] = {7, 7, 1, 3, 5, 7, 10, 14, 16, 7};
        int days = DAYS[static_cast<int>(type) - static_cast<int>(VexelType::LOGIN_BONUS)];
        auto manager = LoginBonusManager::CreateInstance();
        List<InventoryInfo> gifts;
        for (int i = 0; i < days; i++)
            gifts.Add({.Id = 20001 + i % 3, .Type = eInventoryType::Item, .Count = 5});
        Master::LoginBonusDetail today;
        today.login_bonus_id = 2;
        today.count = 1;
        today.reward_type = static_cast<int>(gifts[0].Type);
        today.reward_id = gifts[0].Id;
        today.reward_num = gifts[0].Count;
        // The second campaign type gets today's gift twice, the others once.
        manager->SetCampaignLoginBonusData(
            gifts, List<Master::LoginBonusDetail>(type == VexelType::LOGIN_BONUS_CAMPAIGN2_01 ? 2 : 1, today), "A gift");
        manager->SetNormalLoginBonusData({}, gifts, "A gift", 3, 5, 0, {});
        Dialogs::OpenLoginBonusVexel(type, nullptr, LoginBonusManager::NAVI_CHARACTER_UNIT_ID, 0,
                                     Bind(manager.Get(), &LoginBonusManager::Fill, type));
        return DialogManager::Instance()->ObjectOf(eDialogId::VEXEL_PLAYER)->GetComponent<DialogVexelPlayer>();
    }

    // Steps one frame of 1/30 s and returns the processor time that this thread spent on it, in
    // milliseconds. Time spent waiting isn't in it.
    double Frame(bool isDrawn)
    {
        auto now = [] {
            timespec time;
            clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
            // 2 s and 500,000 ns become 2000.5 ms.
            return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_nsec) / 1e6;
        };
        world.onDraw = isDrawn ? drawing : nullptr;
        double before = now();
        world.Frames(1, 1 / 30.0f);
        return now() - before;
    }

    // Takes the drawing out of the world, so that a frame draws only when Frame puts it back. The
    // base class is built before this member, so its world can be used here.
    Action<> drawing = std::exchange(world.onDraw, nullptr);
    Most opening, frame, calls;
};

}

static void Presentations(benchmark::State& state)
{
    PresentationRun run;
    run.PlayAll();
    run.opening = run.frame = run.calls = {};   // the first time loads what all of them share
    // Measured after the first round, so what that one loaded for good doesn't count as left
    // behind.
    size_t memory = HeldMemory();
    for (auto _ : state)
        run.PlayAll();
    state.counters["opening_ms"] = run.opening.most;
    state.counters["frame_ms"] = run.frame.most;
    state.counters["calls"] = run.calls.most;
    // Converted before the subtraction: the unsigned difference would wrap to a huge number if
    // less memory is held now than before.
    state.counters["kept_bytes"] = static_cast<double>(HeldMemory()) - static_cast<double>(memory);
    state.SetLabel("opening " + run.opening.ToString() + ", frame " + run.frame.ToString() + ", calls " +
                   run.calls.ToString());
}
// With a single iteration, kept_bytes is the growth of one round.
BENCHMARK(Presentations)->Unit(benchmark::kMillisecond)->Iterations(1);
