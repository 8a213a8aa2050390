/*
 * Plays a quest of three members by handing it reports as their devices would send them, and
 * checks whose turn it is, which wave runs and what the server believes. Report builds a plausible
 * report from what the quest tells of itself, and the tests spoil single values of it. End opens
 * the wave, hands the report in and returns the decision. The order of the reports matters within
 * a test, as each one meets the life and the turn that the last one left.
 */
#include "server/CoopQuest.h"

#include "data/UnitData.h"
#include "rules/UnitDamageInfo.h"
#include "server/MasterBook.h"

#include <gtest/gtest.h>

using enum eCoopDecideType;

namespace {

constexpr int ANN = 1, BO = 2, CY = 3, FIRST_UNIT = 100101, SECOND_UNIT = 100201;

struct SharedQuest : testing::Test {
    // All three bring the same two units, so what tells them apart in a report is the viewer id.
    static CoopMemberUnit Party(int viewerId)
    {
        MasterBook book;
        return {viewerId, {*book.Newcomer(FIRST_UNIT, 3, 0), *book.Newcomer(SECOND_UNIT, 3, 0)}};
    }
    CoopQuest quest{41001001, {Party(ANN), Party(BO), Party(CY)}, 7};
    // 0 is nobody's id, so everybody is there unless a test says otherwise.
    int away = 0;   // who has lost the connection

    // How much life each enemy of the wave has left; the party has either won or fallen.
    CoopWaveFinishPostParam Report(int enemyHp, int partyHp = 100) const
    {
        // The second unit is left out on purpose: a unit that isn't reported counts as fallen.
        // With partyHp 0 the whole party is therefore down.
        CoopWaveFinishPostParam report{.lobbyId = 8,
                                       .wave = quest.CurrentWave(),
                                       .unitList = {{FIRST_UNIT, partyHp, 200, -1}},
                                       .enemyList = {},
                                       .unitDamageList = {},
                                       .supportSkillGaugeList = {},
                                       .remainTime = 1000};
        List<CoopWaveInfo> waves = quest.TellNow().WaveInfo;
        // CurrentWave is 0 once all are won, which would give the index -1; the first wave serves
        // then. Otherwise wave 2 reads index 1.
        for (const CoopWaveEnemyData& enemy : waves[std::max(report.wave, 1) - 1].EnemyList)
            report.enemyList.Add({enemy.UnitId, enemyHp, 0, enemy.Index});
        return report;
    }
    eCoopDecideType End(const CoopWaveFinishPostParam& report)
    {
        // Without this the quest would still count as decided, and Finish would return true but
        // change nothing.
        quest.BeginWave();
        EXPECT_TRUE(quest.Finish(report, [this](int viewerId) { return viewerId != away; }));
        return static_cast<eCoopDecideType>(quest.Result().DecideType);
    }
    int EnemyHp() const { return quest.TellNow().WaveInfo[quest.CurrentWave() - 1].EnemyList[0].CurrentHp; }
};

}

// Ann falls and leaves the enemies at 50, Bo wins the first two waves, and his third victory wins
// the quest.
TEST_F(SharedQuest, PassesTheTurnToWhoCanStillFight)
{
    EXPECT_EQ(ANN, quest.PlayingViewerId());
    EXPECT_EQ(WAVE_LOSE, End(Report(50, 0)));
    EXPECT_EQ(BO, quest.PlayingViewerId());
    EXPECT_EQ(1, quest.CurrentWave());
    EXPECT_EQ(50, EnemyHp()) << "the next one meets them as they are";
    EXPECT_EQ(WAVE_WIN, End(Report(0)));
    EXPECT_EQ(BO, quest.PlayingViewerId()) << "a winner goes on";
    EXPECT_EQ(WAVE_WIN, End(Report(0)));
    EXPECT_EQ(QUEST_WIN, End(Report(0, 0))) << "even if nobody of his stands any more";
    EXPECT_TRUE(quest.IsWon());
}

// Bo is second in order but away, so the turns go Ann, Cy, Bo. When he falls too, nobody can go
// on.
TEST_F(SharedQuest, IsLostWhenNobodyIsLeft)
{
    away = BO;
    EXPECT_EQ(WAVE_LOSE, End(Report(50, 0)));
    EXPECT_EQ(CY, quest.PlayingViewerId()) << "who isn't there comes last";
    EXPECT_EQ(WAVE_LOSE, End(Report(40, 0)));
    EXPECT_EQ(BO, quest.PlayingViewerId());
    EXPECT_EQ(QUEST_LOSE, End(Report(30, 0)));
    EXPECT_TRUE(quest.IsOver());
    EXPECT_FALSE(quest.IsWon());
}

TEST_F(SharedQuest, BelievesWhatCanBe)
{
    // Spoils one value of a report that would otherwise be accepted. The refusals are the wave
    // after the present one, wave 0, and a unit that the player didn't bring.
    auto refuses = [this](auto change) {
        CoopWaveFinishPostParam report = Report(0);
        change(report);
        return !quest.Finish(report, [](int) { return true; });
    };
    EXPECT_TRUE(refuses([](auto& report) { report.wave = 2; }));
    EXPECT_TRUE(refuses([](auto& report) { report.wave = 0; }));
    EXPECT_TRUE(refuses([](auto& report) { report.unitList[0].unit_id = 100301; }));
    EXPECT_FALSE(quest.IsDecided());

    End(Report(50, 0));
    // Bo's turn now: he claims 999999 for enemies that Ann left at 50, and the lower number
    // stands.
    EXPECT_EQ(WAVE_LOSE, End(Report(999'999, 0)));
    EXPECT_EQ(50, EnemyHp()) << "they don't recover";
    // Cy wins the first wave with more life than a unit can have. Viewer 77 isn't a member, so his
    // damage and gauge are to be dropped.
    CoopWaveFinishPostParam proud = Report(0, 999'999'999);
    proud.unitDamageList = {MakeShared<UnitDamageInfo>(UnitDamageInfo{CY, FIRST_UNIT, 30, 3, nullptr}),
                            MakeShared<UnitDamageInfo>(UnitDamageInfo{77, FIRST_UNIT, 30, 3, nullptr})};
    proud.supportSkillGaugeList = {{ANN, 120}, {BO, 9999}, {77, 5}};
    End(proud);
    const CoopMemberBattleStatus& cy = quest.Result().MemberBattleStatus[2];
    EXPECT_LT(cy.UnitStatus[0].CurrentHp, 100'000);
    EXPECT_EQ(0, cy.UnitStatus[1].CurrentHp) << "nobody has seen her stand";
    EXPECT_EQ(120, quest.Result().MemberBattleStatus[0].SupportSkillGauge);
    // 9999 is cut to 300, the most a gauge holds, while Ann's 120 is kept as reported.
    EXPECT_EQ(300, quest.Result().MemberBattleStatus[1].SupportSkillGauge);

    // The second report of a wave changes nothing.
    EXPECT_TRUE(quest.Finish(Report(0), [](int) { return true; }));
    // It would be 3 if the repeated report had counted.
    EXPECT_EQ(2, quest.CurrentWave());
    End(Report(0));
    CoopWaveFinishPostParam last = Report(0);
    last.unitDamageList = {MakeShared<UnitDamageInfo>(UnitDamageInfo{CY, FIRST_UNIT, 12, 3, nullptr})};
    End(last);
    ASSERT_EQ(1, quest.Result().DamageRanking.Count());
    // Cy's 30 from the first wave and 12 from the last.
    EXPECT_EQ(42, quest.Result().DamageRanking[0]->damage) << "of all waves";
}
