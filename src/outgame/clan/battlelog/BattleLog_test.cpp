/*
 * Checks the chat's battle logs from both ends: the exact JSON that is written, and the card that
 * is made from a text. The fixture BattleCards builds short JSON texts and passes them through
 * ReadBattleLog and BattleLogCard::Of, the way a log takes to become a card. The last test starts
 * from a record of a past clan battle instead.
 */
#include "TestPlayingGame.h"
#include "engine/base/Json.h"
#include "modes/clan_battle/MyLog.h"
#include "outgame/clan/battlelog/BattleLogCard.h"
#include "outgame/clan/battlelog/BattleLogPost.h"

#include <gtest/gtest.h>

// Every program of the clan reads these texts.
TEST(BattleLog, TravelsWithItsMembersInTheirOrder)
{
    ClanChatArenaBattleLog log;
    log.battle_type = static_cast<int>(eClanChatBattleType::ARENA);
    log.unit_data = {{5, 100101, 3, 20, 4, 1, {1}}};
    log.damage_report = {{5, 100101, 3, 4, 1200}};
    log.battle_log_id = 9;
    log.win_or_lose = 1;
    // Compares the whole text, so a renamed, moved or added member fails here. An empty list is
    // written as [], not left out.
    EXPECT_EQ(R"({"battle_type":2,"unit_data":[{"viewer_id":5,"id":100101,"unit_rarity":3,"unit_level":20,)"
              R"("promotion_level":4,"is_dead":1,"unique_equipped_list":[1]}],"damage_report":[{"viewer_id":5,)"
              R"("unit_id":100101,"unit_rarity":3,"promotion_level":4,"damage":1200}],"battle_log_id":9,)"
              R"("enemy_data":[],"win_or_lose":1})",
              ToJson(log));
    auto read = ClanUtility::ReadBattleLog(ToJson(log)).As<ClanChatArenaBattleLog>();
    EXPECT_EQ(1200, read->damage_report[0].damage);
}

struct BattleCards : testing::Test {
    static std::string Party(int count, int unitId = 100101)
    {
        std::string units;
        for (int i = 0; i < count; i++)
            units += (i ? "," : "") + std::string(R"({"viewer_id": 5, "id": )") + std::to_string(unitId) + "}";
        return "[" + units + "]";
    }
    // Empty if the text can't be read as a log, or if the log gives no card; the tests don't tell
    // these apart.
    static std::optional<BattleLogCard> CardOf(const std::string& text)
    {
        auto log = ClanUtility::ReadBattleLog(text);
        return log ? BattleLogCard::Of(*log) : std::nullopt;
    }
    PlayingGame game;
};

TEST_F(BattleCards, LeaveOutWhatNobodyCanRead)
{
    // Type 2 is the arena, which needs no quest, so here only the parties decide.
    EXPECT_TRUE(CardOf(R"({"battle_type": 2, "unit_data": )" + Party(5) + "}"));
    EXPECT_TRUE(CardOf(R"({"battle_type": 2, "unit_data": null, "enemy_data": null})")) << "it is empty";
    // Some of these texts aren't logs at all. Others have the right form but too many units, the
    // unknown unit 999999 or the unknown quest 5, and type 5 comes without a boss.
    for (const std::string& text :
         {std::string(), std::string("Hello"), std::string("[]"), std::string("{}"),
          std::string(R"({"battle_type": "x"})"), std::string(R"({"battle_type": 11})"), R"({"battle_type": 2, "unit_data": )" + Party(20) + "}",
          R"({"battle_type": 2, "unit_data": )" + Party(1, 999999) + "}",
          std::string(R"({"battle_type": 2, "unit_data": 7})"), std::string(R"({"battle_type": 1, "quest_id": 5})"),
          std::string(R"({"battle_type": 8, "quest_id": 5})"), std::string(R"({"battle_type": 5})")})
        EXPECT_FALSE(CardOf(text)) << text;
}

TEST_F(BattleCards, SkipAFightAfterTheMatchWasDecided)
{
    struct Case {
        const char* results;
        bool isWon, isThirdFought;
    };
    // The first two cases are settled after two equal results, so the third entry doesn't count as
    // a fight. One win and one loss make it necessary.
    for (auto [results, isWon, isThirdFought] : {Case{"[1, 1, 1]", true, false}, Case{"[0, 0, 0]", false, false},
                                                 Case{"[1, 0, 1]", true, true}, Case{"[1, 0, 0]", false, true}}) {
        auto card = CardOf(R"({"battle_type": 3, "win_or_lose_list": )" + std::string(results) + "}");
        EXPECT_EQ(isWon, card->isWon) << results;
        EXPECT_EQ(isThirdFought, card->fights[2].wasFought) << results;
    }
    EXPECT_FALSE(CardOf(R"({"battle_type": 3, "win_or_lose_list": [1, 0]})")->isWon.value());
}

TEST_F(BattleCards, TellOfTheBossOfABattleLongPast)
{
    MyLogUnitData unit;
    unit.UnitId = 100101;
    // The unit has no damage set while the boss has 300, yet the boss must come second in the
    // report: it is added after the sorting.
    unit.ViewerId = 5;
    MyLog past{.Units = {unit}, .Enemy = MakeShared<MyLogEnemyData>(MyLogEnemyData{4010102, 300})};
    ClanChatClanBattleLog log = ClanUtility::DescribeClanBattle(past, 1001);
    // The level can only come from the master data, as the record gives just the boss's id and
    // damage.
    EXPECT_EQ(20, log.enemy_data[0].unit_level);
    ASSERT_EQ(2, log.damage_report.Count());
    EXPECT_EQ(5, log.damage_report[0].viewer_id);
    EXPECT_EQ(0, log.damage_report[1].viewer_id);
    EXPECT_EQ(300, log.damage_report[1].damage);
}
