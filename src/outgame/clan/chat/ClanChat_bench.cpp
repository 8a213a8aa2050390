// As many messages as are kept scroll at the full frame rate, with no more cells than fit. A poll without news costs less
// than a millisecond, one with a full page less than ten, and an hour of talk leaves nothing behind.
#include "TestDrawnGame.h"
#include "data/UnitDataForView.h"
#include "engine/app/ScriptNames.h"
#include "outgame/clan/chat/ClanChatController.h"
#include "outgame/clan/chat/ClanChatRequests.h"
#include "outgame/clan/chat/PartsClanChatTemplate.h"
#include "server/TestGameServer.h"

#include <benchmark/benchmark.h>
#include <ctime>

namespace {

struct Reader {
    Reader()
    {
        server.Obey("clan 1");
        game.LogIn();
        game.Go(eViewId::CLAN_TOP);
        game.FramesUntil([this] {
            auto object = ScriptNames::Find("chatController").object;
            list = object ? object->GetComponent<ClanChatController>() : nullptr;
            return list && !list->ItemParamList().IsEmpty();
        });
    }
    // What the next members say: texts of all lengths, a stamp now and then
    ClanChatInfoListReceiveParam Next(int count)
    {
        ClanChatInfoListReceiveParam page;
        for (int i = 0; i < 10; i++) {
            ChatMemberInfo member;
            member.ViewerId = 5 + i;
            member.Name = "Member " + std::to_string(i);
            member.FavoriteUnit = MakeShared<UnitDataForView>();
            member.FavoriteUnit->Id = 100101 + i * 100;
            member.FavoriteUnit->UnitRarity = 1 + i % 5;
            page.Users.Add(member);
        }
        for (int i = 0; i < count; i++) {
            ChatMessageInfo message;
            message.MessageId = nextId++;
            message.ViewerId = 5 + nextId * 7 % 10;
            bool isStamp = nextId % 9 == 0;
            message.MessageType = isStamp ? eClanChatMessageType::STAMP : eClanChatMessageType::MESSAGE;
            for (int word = 0; word < nextId * 5 % 23 && !isStamp; word++)
                message.Message += "word" + std::to_string(word * nextId % 97) + " ";
            if (isStamp)
                message.Message = std::to_string(1 + nextId % 6);
            page.ClanChatMessage.Add(message);
        }
        return page;
    }

    TestGameServer server;
    DrawnGame game;
    Ref<ClanChatController> list;
    int nextId = 1000;
};

// Of this thread: the server has others.
double CpuMilliseconds()
{
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_nsec) / 1e6;
}

}

// They fly past by a message in each frame, which has 16 ms.
static void ClanChatScrolled(benchmark::State& state)
{
    Reader reader;
    for (int i = 0; i < 4; i++)
        reader.list->Initialize(reader.Next(50), false);
    reader.game.world.Frames(30);
    FlyingList flying{reader.list->CurUIScrollContent()->CurUIScrollView(), 100, 200 * 100 - 400};
    double all = 0, longest = 0;
    for (auto _ : state) {
        double start = CpuMilliseconds();
        flying.GoOn();
        reader.game.world.Frames(1, 1 / 60.0f);
        double time = CpuMilliseconds() - start;
        all += time;
        longest = std::max(longest, time);
    }
    state.counters["frame_ms"] = all / double(state.iterations());
    state.counters["longest_ms"] = longest;
    state.counters["rows"] = reader.list->ItemParamList().Count();
    state.counters["cells"] = reader.list->CurUIScrollContent()->CacheContentNum();
    state.counters["draw_calls"] = Renderer::DrawCallCount();
}
BENCHMARK(ClanChatScrolled)->Unit(benchmark::kMillisecond)->Iterations(300);

// What the answer costs, on top of frames in which nothing comes
static void ClanChatPolled(benchmark::State& state)
{
    Reader reader;
    reader.game.world.onDraw = nullptr;
    int count = static_cast<int>(state.range(0));
    double time = 0;
    for (auto _ : state) {
        ClanChatInfoListReceiveParam page = reader.Next(count);
        std::string packed = Pack(page);
        double start = CpuMilliseconds();
        ClanChatInfoListReceiveParam answer;
        Packed(packed).Read(answer);
        answer.Apply();
        if (count > 0)
            reader.list->Initialize(answer, false);
        else
            reader.list->UpdateChatRequests(answer);
        time += CpuMilliseconds() - start;
        reader.game.world.Frames(30);
    }
    state.counters["poll_ms"] = time / double(state.iterations());
}
BENCHMARK(ClanChatPolled)->Arg(0)->Arg(1)->Arg(50)->Unit(benchmark::kMillisecond)->Iterations(40);

// A message every ten seconds, for an hour at a time
static void ClanChatHour(benchmark::State& state)
{
    constexpr int POLLS = 360;
    Reader reader;
    reader.game.world.onDraw = nullptr;
    auto talk = [&] {
        for (int i = 0; i < POLLS; i++) {
            reader.list->Initialize(reader.Next(1), false);
            reader.game.world.Frames(20);
        }
    };
    talk();
    auto before = static_cast<double>(HeldMemory());
    for (auto _ : state)
        talk();
    state.counters["bytes_left_per_hour"] =
        (static_cast<double>(HeldMemory()) - before) / static_cast<double>(state.iterations());
}
BENCHMARK(ClanChatHour)->Unit(benchmark::kMillisecond)->Iterations(24);
