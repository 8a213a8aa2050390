/*
 * Checks how the gauges fill and how help is paid for. The fixture gives one member two helpers,
 * both in the battle and in CoopTempData, because Charge() reads the former and
 * ConsumeSupportGauge() the latter. Time passes by calls of Charge() alone; the tests don't step
 * the battle itself.
 */
#include "modes/coop/battle/SupportGauges.h"

#include "TestPlayingGame.h"
#include "battle/TestBattle.h"
#include "battle/unit/UnitCtrl.h"
#include "modes/coop/session/CoopTempData.h"

#include <gtest/gtest.h>

constexpr int HELPER = 2, NOBODY = 3;
constexpr int FIRST = 101701, SECOND = 102001;   // units who can help

struct SupportGaugesOfAWave : testing::Test, PlayingGame {
    SupportGaugesOfAWave()
    {
        // The battle is already open here, as members are made before this body runs; the time
        // still counts, since Charge() reads it anew.
        UserData::Instance()->InitSettingParameter->CoopSetting->SupportSkillGaugeTime = 30;
        gauges.CoopSupportGaugeDictionary = {{HELPER, 0}};
        CoopTempData::CreateInstance()->UpdateUserUnitInfo(HELPER, {{FIRST, {}}, {SECOND, {}}});
    }
    static BattleOpening Opening()
    {
        constexpr char PARTY[] = "unit 100201\nwave 2001003", HELPERS[] = "unit 101701\nunit 102001\nwave 2001003";
        BattleOpening opening = ReadBattle(PARTY);
        opening.partners = {{HELPER, ReadBattle(HELPERS).party}};
        return opening;
    }
    void Pass(float seconds)
    {
        for (int i = 0; i < static_cast<int>(seconds * 60); i++)
            gauges.Charge(battle.Battle());
    }
    float& Gauge() { return gauges.CoopSupportGaugeDictionary[HELPER]; }

    TestBattle battle{Opening()};
    SupportGauges gauges;
};

TEST_F(SupportGaugesOfAWave, FillWithItsTimeUntilNobodyIsLeftToSend)
{
    Pass(15);
    EXPECT_NEAR(0.5f, Gauge(), 0.001f);
    // 115 seconds in all would make about 3.8 charges, so the limit of 3 shows.
    Pass(100);
    EXPECT_EQ(3, Gauge());
    EXPECT_FALSE(gauges.CoopSupportGaugeDictionary.ContainsKey(NOBODY)) << "whose party fights has none";
    for (const Ref<UnitCtrl>& unit : battle.Battle().coop.CoopUnitsDictionary[HELPER])
        unit->SupportSkillUsed = true;
    Pass(0.1f);
    EXPECT_EQ(0, Gauge());
}

TEST_F(SupportGaugesOfAWave, PayForEachUnitOnce)
{
    Gauge() = 2.5f;
    gauges.ConsumeSupportGauge(HELPER, FIRST);
    EXPECT_EQ(1.5f, Gauge());
    gauges.ConsumeSupportGauge(HELPER, FIRST);
    gauges.ConsumeSupportGauge(NOBODY, FIRST);
    EXPECT_EQ(1.5f, Gauge()) << "it has come already";
    Gauge() = 0.4f;   // another device was ahead
    // Less than a charge is left, and the gauge stops at 0 instead of going to -0.6.
    gauges.ConsumeSupportGauge(HELPER, SECOND);
    EXPECT_EQ(0, Gauge());
    EXPECT_TRUE(CoopTempData::Instance()->CoopUnitDic[HELPER][SECOND].IsExercisedSupportSkill);
}
