#include "data/UnitUtility.h"
#include "outgame/unit/GrowthRequests.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "server/TestQuests.h"

// He has mastered an island, and got what is found there.
struct GrowingUnits : QuestsOfServer {
    static constexpr int SOLENNE = 102301, SWEET = 20002;
    GrowingUnits() : QuestsOfServer(11002001) {}

    static const UnitData& Solenne() { return UnitUtility::OwnUnit(SOLENNE); }
    static int Sweets() { return user()->SearchPossession(eInventoryType::Item, SWEET); }
    std::string Feed(int count, int shown)
    {
        ApiManager::Instance()->AddUseExpItemPostParam({.itemList = {{SWEET, count, shown}}, .unitId = SOLENNE});
        return Exec();
    }
    std::string RaiseBurst(int step, int from)
    {
        constexpr int BURST = static_cast<int>(eSkillLocationCategory::UNION_BURST_SKILL);
        ApiManager::Instance()->AddSkillLevelUpPostParam({.unitId = SOLENNE, .skillLevelupList = {{BURST, step, from}}});
        return Exec();
    }
    std::string RankUp(int unitId, int shown)
    {
        ApiManager::Instance()->AddUnitPromotionPostParam({.unitId = unitId, .currentPromotionLevel = shown});
        return Exec();
    }
};

TEST_F(GrowingUnits, PayOnceForWhatTheyLearnAndEat)
{
    int level = Solenne().UnitLevel, sweets = Sweets();
    EXPECT_EQ("", Feed(2, sweets));
    EXPECT_EQ(sweets - 2, Sweets());
    EXPECT_LT(level, Solenne().UnitLevel);
    EXPECT_THAT(Feed(2, sweets), HasSubstr("changed")) << "as if it had come twice";
    EXPECT_THAT(Feed(-1, Sweets()), HasSubstr("that many"));

    int64_t gold = user()->TotalGold();
    int burst = Solenne().UnionBurst[0].SkillLevel;
    EXPECT_EQ("", RaiseBurst(2, burst));
    EXPECT_EQ(burst + 2, Solenne().UnionBurst[0].SkillLevel);
    int64_t left = user()->TotalGold();
    EXPECT_GT(gold, left);
    EXPECT_THAT(RaiseBurst(2, burst), HasSubstr("can't be raised"));
    EXPECT_THAT(RaiseBurst(99, burst + 2), HasSubstr("can't be raised")) << "no skill rises above its unit";
    std::string before = Possessions();
    Load();
    EXPECT_EQ(before, Possessions());
    EXPECT_EQ(left, user()->TotalGold());
    EXPECT_EQ(burst + 2, Solenne().UnionBurst[0].SkillLevel);
}

TEST_F(GrowingUnits, WearWhatFitsAndRiseInRankOnce)
{
    UnitUtility::UpdateUnitEquipmentSlot(SOLENNE);
    UnitUtility::BulkEquipment plan = UnitUtility::CalcBulkEquipment(SOLENNE, false);
    List<int> slots;
    for (const auto& [number, slot] : plan.slots)
        slots.Add(number);
    ASSERT_EQ(3, slots.Count());
    ApiManager::Instance()->AddUnitMultiEquipPostParam(
        {.unitId = SOLENNE,
         .equipSlotNumList = slots,
         .equipRecipeList = UnitUtility::EquipDictionaryToList(plan.materials),
         .itemList = {}});
    EXPECT_EQ("", Exec());
    for (int slot : slots)
        EXPECT_TRUE(Solenne().EquipSlot[slot - 1].IsSlot) << slot;
    EXPECT_THAT(RankUp(SOLENNE, Solenne().PromotionLevel), HasSubstr("worn first"));

    int ready = 0;
    for (const auto& [unitId, unit] : user()->UnitParameterDictionary)
        ready = UnitUtility::CalcNonEquipSlotCount(unitId) == 0 ? unitId : ready;
    int rank = UnitUtility::OwnUnit(ready).PromotionLevel;
    EXPECT_EQ("", RankUp(ready, rank));
    EXPECT_EQ(rank + 1, UnitUtility::OwnUnit(ready).PromotionLevel);
    EXPECT_THAT(RankUp(ready, rank), HasSubstr("changed")) << "as if it had come twice";
}

TEST_F(GrowingUnits, GetAStarForTheirMemoriesOnce)
{
    constexpr int JOSS = 100201, MEMORIES = 31002, NEEDED = 30, GOLD = 10000;
    auto ascend = [this](int shown) {
        ApiManager::Instance()->AddUnitEvolutionPostParam({.unitId = JOSS, .currentUnitRarity = shown});
        return Exec();
    };
    int memories = user()->SearchPossession(eInventoryType::Item, MEMORIES);
    int64_t gold = user()->TotalGold();
    EXPECT_EQ("", ascend(1));
    EXPECT_THAT(ascend(1), HasSubstr("changed")) << "as if it had come twice";
    EXPECT_NE("", ascend(2)) << "he has too few for the third one";
    Load();
    EXPECT_EQ(2, UnitUtility::OwnUnit(JOSS).UnitRarity);
    EXPECT_EQ(memories - NEEDED, user()->SearchPossession(eInventoryType::Item, MEMORIES));
    EXPECT_EQ(gold - GOLD, user()->TotalGold());
}
