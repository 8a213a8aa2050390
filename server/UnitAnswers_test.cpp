#include "data/UnitUtility.h"
#include "outgame/unit/GrowthRequests.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "server/TestQuests.h"

// He has mastered an island, and got what is found there.
struct GrowingUnits : QuestsOfServer {
    static constexpr int PICO = 100301, SWEET = 20002;
    GrowingUnits() : QuestsOfServer(11002001) {}

    static const UnitData& Pico() { return UnitUtility::OwnUnit(PICO); }
    static int Sweets() { return user()->SearchPossession(eInventoryType::Item, SWEET); }
    std::string Feed(int count, int shown)
    {
        ApiManager::Instance()->AddUseExpItemPostParam({.itemList = {{SWEET, count, shown}}, .unitId = PICO});
        return Exec();
    }
    std::string RaiseBurst(int step, int from)
    {
        constexpr int BURST = static_cast<int>(eSkillLocationCategory::UNION_BURST_SKILL);
        ApiManager::Instance()->AddSkillLevelUpPostParam({.unitId = PICO, .skillLevelupList = {{BURST, step, from}}});
        return Exec();
    }
    std::string RankUp(int shown)
    {
        ApiManager::Instance()->AddUnitPromotionPostParam({.unitId = PICO, .currentPromotionLevel = shown});
        return Exec();
    }
};

TEST_F(GrowingUnits, PayOnceForWhatTheyLearnAndEat)
{
    int level = Pico().UnitLevel, sweets = Sweets();
    EXPECT_EQ("", Feed(2, sweets));
    EXPECT_EQ(sweets - 2, Sweets());
    EXPECT_LT(level, Pico().UnitLevel);
    EXPECT_THAT(Feed(2, sweets), HasSubstr("changed")) << "as if it had come twice";
    EXPECT_THAT(Feed(-1, Sweets()), HasSubstr("that many"));

    int64_t gold = user()->TotalGold();
    int burst = Pico().UnionBurst[0].SkillLevel;
    EXPECT_EQ("", RaiseBurst(2, burst));
    EXPECT_EQ(burst + 2, Pico().UnionBurst[0].SkillLevel);
    int64_t left = user()->TotalGold();
    EXPECT_GT(gold, left);
    EXPECT_THAT(RaiseBurst(2, burst), HasSubstr("can't be raised"));
    EXPECT_THAT(RaiseBurst(99, burst + 2), HasSubstr("can't be raised")) << "no skill rises above its unit";
    std::string before = Possessions();
    Load();
    EXPECT_EQ(before, Possessions());
    EXPECT_EQ(left, user()->TotalGold());
    EXPECT_EQ(burst + 2, Pico().UnionBurst[0].SkillLevel);
}

TEST_F(GrowingUnits, WearAllAtOnceAndRiseInRank)
{
    int rank = Pico().PromotionLevel;
    EXPECT_THAT(RankUp(rank), HasSubstr("worn first"));
    UnitUtility::UpdateUnitEquipmentSlot(PICO);
    UnitUtility::BulkEquipment plan = UnitUtility::CalcBulkEquipment(PICO, false);
    List<int> slots;
    for (const auto& [number, slot] : plan.slots)
        slots.Add(number);
    ASSERT_FALSE(slots.IsEmpty());
    ApiManager::Instance()->AddUnitMultiEquipPostParam(
        {.unitId = PICO,
         .equipSlotNumList = slots,
         .equipRecipeList = UnitUtility::EquipDictionaryToList(plan.materials),
         .itemList = {}});
    EXPECT_EQ("", Exec());
    for (const auto& [pieceId, count] : plan.materials)
        EXPECT_EQ(0, count - 1) << pieceId;
    EXPECT_EQ(6 - slots.Count(), UnitUtility::CalcNonEquipSlotCount(PICO));
    if (UnitUtility::CalcNonEquipSlotCount(PICO) == 0) {
        EXPECT_EQ("", RankUp(rank));
        EXPECT_THAT(RankUp(rank), HasSubstr("changed"));
        EXPECT_EQ(rank + 1, Pico().PromotionLevel);
    }
}
