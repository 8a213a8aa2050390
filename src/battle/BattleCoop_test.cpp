#include "battle/BattleCoop.h"

#include "TestPlayingGame.h"
#include "battle/TestBattle.h"
#include "engine/base/Format.h"

#include <gtest/gtest.h>

#include <functional>
#include <memory>

constexpr int FIGHTER = 1, HELPER = 2;   // viewer ids

static const std::string PARTY = "seed 7\nlimit 90\nunit 100201 level=12 rarity=3\nunit 100401 level=12 rarity=3\n"
                                 "unit 100601 level=12 rarity=3\n",
                         ENEMIES = "wave 2001003 2002003 2001003\n",
                         HELPERS = "unit 101701 level=12 rarity=3\nunit 102001 level=12 rarity=3\n";

// A device with its own battle. Only one of them goes on at a time, since they share a program here.
struct Device : TestBattle {
    explicit Device(float frameSeconds) : TestBattle(Opening()), frameSeconds(frameSeconds) { Battle().SetEnabled(false); }

    static BattleOpening Opening()
    {
        BattleOpening opening = ReadBattle(PARTY + ENEMIES);
        opening.stage->CurrentBattleCategory = eBattleCategory::COOP;
        opening.partners = {{HELPER, ReadBattle(HELPERS + ENEMIES).party}};
        return opening;
    }

    void Frame()
    {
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
    explicit Exchange(std::vector<float> frames)
    {
        for (float seconds : frames) {
            Device& device = *devices.emplace_back(std::make_unique<Device>(seconds));
            device.Battle().coop.onPropose = Bind(&device, [this](const CoopSkillRecordInfo& skill) { Answer(skill); });
        }
        devices[0]->Battle().coop.onAsk = Bind(devices[0].get(), [this](UnitCtrl& unit) { Ask(unit.UnitId, FIGHTER); });
    }

    void Ask(int unitId, int owner)
    {
        if (std::exchange(isOpen, true))
            return;
        answers = latest = 0;
        Send([=](BattleCoop& coop) { coop.NoticeSkill(unitId, owner); });
    }

    void Answer(const CoopSkillRecordInfo& skill)
    {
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
                Mail arrived = mail[i];
                mail.erase(mail.begin() + static_cast<long>(i));
                arrived.message(arrived.to->Battle().coop);
            } else {
                i++;
            }
        for (const auto& device : devices)
            if (!device->IsOver())
                device->Frame();
    }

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
    std::vector<std::unique_ptr<Device>> devices;
    std::vector<Mail> mail;
    List<CoopSkillRecordInfo> history;
    int round = 0, answers = 0, latest = 0;
    bool isOpen = false;
};

struct SharedBattles : testing::Test, PlayingGame {};

TEST_F(SharedBattles, GoTheSameWayOnSlowAndFastDevices)
{
    Exchange exchange({1.0f / 60, 1.0f / 30, 0.047f});
    exchange.devices[1]->delay = 3;
    exchange.devices[2]->delay = 9;
    exchange.devices[0]->Battle().unionBursts.IsAutoMode = true;
    for (int i = 0; i < 600; i++)
        exchange.Round();
    exchange.Ask(101701, HELPER);
    ASSERT_TRUE(exchange.Play());
    EXPECT_GT(exchange.history.Count(), 1);
    EXPECT_EQ(exchange.devices[0]->course, exchange.devices[1]->course);
    EXPECT_EQ(exchange.devices[0]->course, exchange.devices[2]->course);
    std::cout << exchange.devices[0]->course;
}
