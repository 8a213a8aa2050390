/*
 * Plays one co-op battle on several simulated devices in a single process and checks that their
 * courses stay equal. A Device is a whole battle with its own frame length; Exchange plays the
 * server, whose mail arrives some rounds later. A question goes from Ask to the devices, their
 * steps come back through Answer, and the last answer sends the agreed step to all. Round delivers
 * mail first and then gives each unfinished device one frame.
 */
#include "battle/BattleCoop.h"

#include "TestPlayingGame.h"
#include "battle/TestBattle.h"
#include "engine/base/Format.h"

#include <gtest/gtest.h>

#include <functional>
#include <memory>

constexpr int FIGHTER = 1, HELPER = 2;   // viewer ids

static const std::string PARTY = "seed 7\nlimit 90\nunit 100201 level=3\nunit 100401 level=3\n"
                                 "unit 100601 level=3\n",
                         ENEMIES = "wave 2001003 2002003 2001003 2002003 2001003\n",
                         HELPERS = "unit 101701 level=3\nunit 102001 level=3\n";

// A device with its own battle. Only one of them goes on at a time, since they share a program here.
struct Device : TestBattle {
    explicit Device(float frameSeconds) : TestBattle(Opening()), frameSeconds(frameSeconds)
    {
        // 1000 is SKILL_ENERGY_MAX, so the party has the energy for its bursts from the start.
        for (const Ref<UnitCtrl>& unit : Battle().UnitList)
            unit->SetEnergy(1000, eSetEnergyType::INITIALIZE);
        Battle().SetEnabled(false);
    }

    static BattleOpening Opening()
    {
        BattleOpening opening = ReadBattle(PARTY + ENEMIES);
        opening.stage->CurrentBattleCategory = eBattleCategory::COOP;
        opening.partners = {{HELPER, ReadBattle(HELPERS + ENEMIES).party}};
        return opening;
    }

    void Frame()
    {
        // The skeletons' battle manager is static, so it has to be this device's before the world
        // runs; the other battles are disabled meanwhile and stay at their step.
        BattleSkeletonController::SetBattleManager(&Battle());
        Battle().SetEnabled(true);
        World::Current().Frame(frameSeconds);
        Battle().SetEnabled(false);
    }
    bool IsOver() const { return result != eBattleResult::INVALID_VALUE; }

    float frameSeconds;
    int delay = 0;   // in rounds, until a message from the server arrives
};

// Hands each question on to all, and tells them the latest step that they answer. One question at a time.
struct Exchange {
    explicit Exchange(const std::vector<float>& frames)
    {
        for (float seconds : frames)
            Join(seconds);
        // Only the first device asks by itself, in auto mode, yet its question goes to all.
        devices[0]->Battle().coop.onAsk = Bind(devices[0].get(), [this](UnitCtrl& unit) { Ask(unit.UnitId, FIGHTER); });
        devices[0]->Battle().unionBursts.IsAutoMode = true;
    }

    Device& Join(float frameSeconds)
    {
        Device& device = *devices.emplace_back(std::make_unique<Device>(frameSeconds));
        device.Battle().coop.onPropose = Bind(&device, [this](const CoopSkillRecordInfo& skill) { Answer(skill); });
        return device;
    }

    void Ask(int unitId, int owner)
    {
        // A question during an open one is dropped, not queued; otherwise the reset below would
        // lose answers already counted.
        if (std::exchange(isOpen, true))
            return;
        answers = latest = 0;
        Send([=](BattleCoop& coop) { coop.NoticeSkill(unitId, owner); });
    }

    void Answer(const CoopSkillRecordInfo& skill)
    {
        // Answers of 120 and 126 make 126 the step for all, since a step that has been run can't
        // be taken back.
        latest = std::max(latest, skill.Frame);
        if (++answers < static_cast<int>(devices.size()))
            return;
        isOpen = false;
        history.Add({skill.UnitId, skill.UnitOwnerId, latest});
        Send([agreed = history.Last()](BattleCoop& coop) { coop.InvokeSkill(agreed); });
    }

    void Send(std::function<void(BattleCoop&)> message)
    {
        for (const auto& device : devices)
            mail.push_back({round + device->delay, device.get(), message});
    }

    void Round()
    {
        round++;
        for (size_t i = 0; i < mail.size();)
            if (mail[i].round <= round) {
                // Copied and erased before it is run, since a message may send more mail and make
                // the vector move its elements. The index stays, as the next letter has slid into
                // this place.
                Mail arrived = mail[i];
                mail.erase(mail.begin() + static_cast<long>(i));
                arrived.message(arrived.to->Battle().coop);
            } else {
                i++;
            }
        // One frame each, however long: at 1/30 a device covers two steps in a round, at 1/60 one.
        for (const auto& device : devices)
            if (!device->IsOver())
                device->Frame();
    }

    void Rounds(int count)
    {
        while (count-- > 0)
            Round();
    }

    // The limit makes this return false, instead of running on for ever, when devices keep
    // waiting.
    bool Play(int most = 20'000)
    {
        auto isOver = [&] {
            return std::all_of(devices.begin(), devices.end(), [](const auto& device) { return device->IsOver(); });
        };
        while (!isOver() && most-- > 0)
            Round();
        return isOver();
    }

    struct Mail {
        int round;
        Device* to;
        std::function<void(BattleCoop&)> message;
    };
    // Held by pointer, because mail and bound actions keep a Device's address while Join makes the
    // vector grow.
    std::vector<std::unique_ptr<Device>> devices;
    std::vector<Mail> mail;
    List<CoopSkillRecordInfo> history;
    int round = 0, answers = 0, latest = 0;
    bool isOpen = false;
};

struct SharedBattles : testing::Test, PlayingGame {
    static void ExpectSameCourse(const Exchange& exchange)
    {
        for (const auto& device : exchange.devices)
            EXPECT_EQ(exchange.devices[0]->course, device->course);
    }
};

TEST_F(SharedBattles, GoTheSameWayOnSlowAndFastDevices)
{
    Exchange exchange({1.0f / 60, 1.0f / 30, 0.047f});
    exchange.devices[1]->delay = 3;
    exchange.devices[2]->delay = 9;
    exchange.Rounds(600);
    exchange.Ask(101701, HELPER);
    ASSERT_TRUE(exchange.Play());
    ExpectSameCourse(exchange);
    EXPECT_NE(std::string::npos, exchange.devices[0]->course.find("SKILL_1 1006001"));   // of the party
    EXPECT_NE(std::string::npos, exchange.devices[0]->course.find("SKILL_1 1017001"));   // of who helps
}

TEST_F(SharedBattles, LetBurstsBeginSoonAfterTheTap)
{
    constexpr int SOON = 12;
    Exchange exchange({1.0f / 60, 1.0f / 60});
    exchange.devices[1]->delay = 6;   // a tenth of a second
    exchange.Rounds(100);
    int tap = exchange.devices[0]->Battle().FrameCount, round = exchange.round;
    exchange.Ask(101701, HELPER);
    while (!exchange.devices[1]->Battle().coop.CoopUnitsDictionary[HELPER][0]->SupportSkillUsed)
        exchange.Round();
    EXPECT_LE(exchange.history.Last().Frame - tap, SOON);
    // With a delay of 6 that is 13 rounds: 6 for the question, 6 for the agreed step and one to
    // spare.
    EXPECT_LE(exchange.round - round, 2 * exchange.devices[1]->delay + 1);   // there and back
}

TEST_F(SharedBattles, AreFoughtAgainByWhoComesBack)
{
    Exchange exchange({1.0f / 60, 1.0f / 30});
    exchange.Rounds(500);
    Device& late = exchange.Join(1.0f / 60);
    // The newcomer gets the whole history before its first frame, so that the old bursts are at
    // hand when their steps come.
    late.Battle().coop.Replay(exchange.history);
    late.Battle().coop.CatchUpTo(exchange.devices[0]->Battle().FrameCount);
    late.Frame();
    EXPECT_GE(late.Battle().FrameCount, exchange.devices[0]->Battle().FrameCount);   // within one frame
    ASSERT_TRUE(exchange.Play());
    ExpectSameCourse(exchange);
}

TEST_F(SharedBattles, GoOnAfterAShortAbsenceUnlessTheyWentAnotherWay)
{
    Exchange exchange({1.0f / 60, 1.0f / 30});
    exchange.Rounds(200);
    // Once out of the list it gets no new mail and Answer doesn't count on it, while letters under
    // way still find it alive.
    std::unique_ptr<Device> away = std::move(exchange.devices[1]);
    exchange.devices.pop_back();
    exchange.Rounds(500);
    BattleCoop& coop = away->Battle().coop;
    // A burst in a step that this device has already run without it, so it can't simply go on.
    CoopSkillRecordInfo missed{100201, FIGHTER, away->Battle().FrameCount - 1};
    EXPECT_FALSE(coop.GoOn({missed}));
    EXPECT_TRUE(coop.GoOn(exchange.history));
    coop.CatchUpTo(exchange.devices[0]->Battle().FrameCount);
    exchange.devices.push_back(std::move(away));
    ASSERT_TRUE(exchange.Play());
    ExpectSameCourse(exchange);
}

TEST_F(SharedBattles, WaitForNothingThatCantCome)
{
    Exchange exchange({1.0f / 60, 1.0f / 30});
    exchange.Rounds(100);
    for (int unit : {999999, 101701, 101701}) {   // nobody knows it; he comes; he has come
        exchange.Ask(unit, HELPER);
        exchange.Rounds(200);
        EXPECT_FALSE(exchange.devices[0]->Battle().coop.IsHeld());
    }
    exchange.answers = -100;   // all answer, and the server never does
    // Sent past Ask, which would set the count to 0 again: two answers bring -100 to -98, and
    // Answer never gets as far as 2.
    exchange.Send([](BattleCoop& coop) { coop.NoticeSkill(100201, FIGHTER); });
    exchange.Rounds(200);
    EXPECT_TRUE(exchange.devices[0]->Battle().coop.IsHeld());
    int frame = exchange.devices[0]->Battle().FrameCount;
    exchange.Send([=](BattleCoop& coop) { coop.NoticeDead(frame); });
    exchange.Rounds(2);
    EXPECT_FALSE(exchange.devices[0]->Battle().coop.IsHeld());
}

TEST_F(SharedBattles, TellWhoHasDrawnANumberTooMany)
{
    Exchange exchange({1.0f / 60, 1.0f / 60});
    exchange.Rounds(100);
    // One extra draw shifts the later numbers of this battle. Whether both reach their end isn't
    // checked, only that their courses differ.
    exchange.devices[1]->Battle().random.Int(0, 2);
    exchange.Play();
    EXPECT_NE(exchange.devices[0]->course, exchange.devices[1]->course);
}
