/*
 * Checks what gacha answers change in the player's state, using a small master table and a test
 * player. The fixture's tests build gachas or rewards, send them through the two tasks and then
 * read UserData or TempData. Several send more than one answer to the same player, to see what is
 * kept and what is replaced. The first test needs no fixture, since a gacha's kind follows from
 * its id alone.
 */
#include "outgame/gacha/GachaAnswers.h"

#include "data/GachaResult.h"
#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"
#include "rules/GachaRecords.h"
#include "rules/GachaUtility.h"
#include "rules/PresentInfo.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

// Only gacha 10001 has a row here, with two free draws; the other ids in the tests are unknown to
// the master data.
static const char* GACHAS = R"(
    gacha_data
    gacha_id | free_gacha_count | ...
    10001    | 2

    unit_promotion
    unit_id | promotion_level | ...
    100101  | 1
)";

struct GachaAnswers : testing::Test {
    using Param = TaskImplUtility::ParamCommonGachaIndex;

    static Shared<GachaParameter> Gacha(int id)
    {
        auto gacha = MakeShared<GachaParameter>();
        gacha->Id = id;
        return gacha;
    }
    // The two helpers differ in both flags: this one allows a reset of the points, TutorialIndex
    // doesn't.
    static void Index(const Param& param) { TaskImplUtility::CommonGachaIndexTask(param, false, true); }
    static void TutorialIndex(const Param& param) { TaskImplUtility::CommonGachaIndexTask(param, true, false); }

    // Members are built in this order, so user has to stay behind player, from which it is taken.
    TestWorld world;
    Ref<MasterDataManager> master = TestMaster(GACHAS);
    TestPlayer player{10, 500};
    Shared<UserData> user = player.user;
};

TEST(Gacha, IsOfTheKindThatItsIdSays)
{
    using enum GachaDefine::eGachaType;
    struct Case {
        int id;
        GachaDefine::eGachaType type;
    };
    // Kinds go by ten thousands, so the cases sit at the edges: 10000 and 19999 are both NORMAL,
    // while 9999 and 80000 fall outside and give MAX.
    for (auto [id, type] : {Case{-1, MAX}, Case{0, MAX}, Case{9999, MAX}, Case{10000, NORMAL}, Case{19999, NORMAL},
                            Case{20001, PLATINUM}, Case{30000, PICKUP}, Case{45000, ANNIVERSARY}, Case{59999, FESTIVAL},
                            Case{60000, START_DASH}, Case{79999, LEGEND}, Case{80000, MAX}, Case{85000, MAX}})
        EXPECT_EQ(type, GachaUtility::GetGachaType(id)) << id;
}

TEST_F(GachaAnswers, PointsAreLostToTheFirstNewExchange)
{
    struct Case {
        List<int> exchangeIds;
        int exchangeId, points;
    };
    // First case: 7 is held already and 0 is no exchange, so the 50 points stay. Second: 8 is the
    // first new one, and 9 comes too late. Third: 9 takes over at once, and the 7 after it doesn't
    // bring the old exchange back.
    for (const Case& is : {Case{{7, 0}, 7, 50}, Case{{0, 7, 8, 9}, 8, 0}, Case{{9, 7}, 9, 0}}) {
        Param param;
        for (int exchangeId : is.exchangeIds) {
            // Counting up gives each gacha its own id, as GachaDictionary is keyed by it.
            param.GachaInfo.Add(Gacha(30001 + param.GachaInfo.Count()));
            param.GachaInfo.Last()->ExchangeId = exchangeId;
        }
        GachaCeilingPointInfo& points = *user->CeilingPointInfo;
        // Set again for each case, because all cases share one player.
        points.ExchangeId = 7;
        points.CurrentPoint = points.AddPoint = 50;
        // The same gachas go through the tutorial first and must leave exchange 7 alone, so the
        // change below is due to Index.
        TutorialIndex(param);
        EXPECT_EQ(7, points.ExchangeId);

        Index(param);
        EXPECT_EQ(is.exchangeId, points.ExchangeId);
        EXPECT_EQ(is.points, points.CurrentPoint);
        EXPECT_EQ(is.points, points.AddPoint);
    }
}

TEST_F(GachaAnswers, FeaturedUnitsAreListedOnceByCharacterInTheirOrder)
{
    auto gacha = Gacha(30001);
    // 100101 and 100102 share order 1, so the id puts 100101 first. Its second entry, with order
    // 3, is dropped.
    gacha->RecommendUnit = {{100201, 2}, {100102, 1}, {100101, 1}, {100101, 3}};
    Index({{gacha, Gacha(20001)}});
    gacha = Gacha(30001);
    // In the second answer 100101 is known already, and 100103 joins the end of its character's
    // list.
    gacha->RecommendUnit = {{100103, 5}, {100101, 4}};
    Index({{gacha}});

    const auto& pickups = TempData::Instance()->GachaTemp.PickupUnitDataDictionary;
    // Gacha 20001 features no units and so gets no entry.
    ASSERT_EQ(1, pickups.Count());
    std::string text;
    for (const auto& [charaId, units] : pickups[30001]) {
        text += std::to_string(charaId) + ":";
        for (const RecommendUnit& unit : units)
            text += " " + std::to_string(unit.UnitId);
        text += "\n";
    }
    EXPECT_EQ("1001: 100101 100102 100103\n1002: 100201\n", text);
}

TEST_F(GachaAnswers, TellWhichSpecialGachasAreOffered)
{
    user->SetCanPullStarLegendGacha(true);
    // Sent twice, since a repeated answer must not take the flag away either.
    for (int time = 0; time < 2; time++) {
        Index({{Gacha(60002), Gacha(70003)}});
        EXPECT_TRUE(user->CanPullStarLegendGacha());
    }
    EXPECT_EQ(60002, user->GachaInfo->InSessionStartDashGachaID);
    EXPECT_EQ(70003, user->GachaInfo->InSessionStarLegendGachaID);

    // An answer without special gachas clears both ids, and the dictionary holds only what this
    // answer brought.
    Index({{Gacha(20001)}});
    EXPECT_EQ(0, user->GachaInfo->InSessionStartDashGachaID);
    EXPECT_EQ(0, user->GachaInfo->InSessionStarLegendGachaID);
    EXPECT_EQ(1, user->GachaInfo->GachaDictionary.Count());
}

TEST_F(GachaAnswers, TheTutorialKnowsWhetherFreeDrawsAreLeft)
{
    // The table's limit is 2, so the cases lie below, on and above it.
    for (int made : {0, 1, 2, 3}) {
        auto gacha = Gacha(10001);
        gacha->FreeExecTimes = made;
        // The unknown gacha comes last, where it would show if it overwrote what the first one
        // set.
        TutorialIndex({{gacha, Gacha(10002)}});   // the master data don't know the other one
        EXPECT_EQ(made < 2, user->IsCanFreeGacha()) << made;
    }
}

TEST_F(GachaAnswers, ADrawGivesUnitsAndGoodsAndShowsUnitsFirst)
{
    using enum eInventoryType;
    // The exchanged reward is an item given in place of unit 100201, which the player is told of
    // through ExchangeData.
    const InventoryInfo equipment{101, Equip, 1, 1, 4}, gold{94002, Gold, 100, 100, 600}, enhancement{5, EquipEnchant},
        unit{.Id = 100101, .Type = Unit, .UnitData = MakeShared<UnitData>(TestUnit(100101, 1, 3))},
        exchanged{.Id = 90005,
                  .Type = Item,
                  .Stock = 30,
                  .ExchangeData = MakeShared<DuplicateUnitInfo>(DuplicateUnitInfo{100201, 2, 1})};
    auto draw = [&](const List<InventoryInfo>& rewards) {
        TaskImplUtility::CommonGachaExecTask({rewards, 2});
        List<int> ids;
        for (const GachaRewardInfo& reward : user->GachaResult->GachaResultList)
            ids.Add(reward.RewardId);
        return ids;
    };

    // Five rewards give four results: the enhancement isn't listed. The unit moves from last place
    // to first.
    EXPECT_EQ((List<int>{100101, 94002, 101, 90005}), draw({exchanged, equipment, enhancement, gold, unit}));
    EXPECT_TRUE(user->IsMyUnit(100101));
    // One piece was received, but the 4 that came with the reward is what the player owns
    // afterwards.
    EXPECT_EQ(4, user->SearchPossession(Equip, 101));
    EXPECT_EQ(30, user->MemoryPieceCoin());
    EXPECT_EQ(500, user->TotalGold());
    EXPECT_EQ(2, user->PresentInfo->PresentCount);
    // The last result is the exchanged one; it still names the unit and rarity it stands for.
    EXPECT_EQ(100201, user->GachaResult->GachaResultList[3].UnitId);
    EXPECT_EQ(2, user->GachaResult->GachaResultList[3].Rarity);

    // Only the new rewards come back, so a draw replaces the results of the one before.
    EXPECT_EQ((List<int>{90005, 100101}), draw({exchanged, unit}));   // only units: as the server has them
}
