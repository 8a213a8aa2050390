/*
 * Sends the requests that make units stronger to a server and checks both its answer and what the
 * player owns afterwards. Each helper queues one request and runs it with Exec, which gives an
 * empty string when all went well and otherwise the text of the refusal. The requests carry the
 * number that the player believes to be current, so a test sends a stale one to stand for a
 * request that comes twice. Several tests compare again after Load.
 */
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
    // The second number is how many sweets the player believes to have before eating.
    std::string Feed(int count, int shown)
    {
        ApiManager::Instance()->AddUseExpItemPostParam({.itemList = {{SWEET, count, shown}}, .unitId = SOLENNE});
        return Exec();
    }
    // Asks for so many levels more, counted from the level that the player sees.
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
    // Both numbers are kept from before the meal, so the second Feed below still shows the old
    // stock and must be refused.
    int level = Solenne().UnitLevel, sweets = Sweets();
    EXPECT_EQ("", Feed(2, sweets));
    EXPECT_EQ(sweets - 2, Sweets());
    EXPECT_LT(level, Solenne().UnitLevel);
    EXPECT_THAT(Feed(2, sweets), HasSubstr("changed")) << "as if it had come twice";
    // The stock is read anew here, so only the negative count can be the reason for the refusal.
    EXPECT_THAT(Feed(-1, Sweets()), HasSubstr("that many"));

    int64_t gold = user()->TotalGold();
    int burst = Solenne().UnionBurst[0].SkillLevel;
    EXPECT_EQ("", RaiseBurst(2, burst));
    EXPECT_EQ(burst + 2, Solenne().UnionBurst[0].SkillLevel);
    int64_t left = user()->TotalGold();
    EXPECT_GT(gold, left);
    // The level shown is the one from before the raise. In the next request it is right, and only
    // the 99 steps are too many.
    EXPECT_THAT(RaiseBurst(2, burst), HasSubstr("can't be raised"));
    EXPECT_THAT(RaiseBurst(99, burst + 2), HasSubstr("can't be raised")) << "no skill rises above its unit";
    // The refused requests must have left no trace: what is owned, the gold and the level have to
    // be the same after loading.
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
    // The rest of the test needs something to put on, so it ends here if the plan has another
    // size.
    ASSERT_EQ(3, slots.Count());
    ApiManager::Instance()->AddUnitMultiEquipPostParam(
        {.unitId = SOLENNE,
         .equipSlotNumList = slots,
         .equipRecipeList = UnitUtility::EquipDictionaryToList(plan.materials),
         .itemList = {}});
    EXPECT_EQ("", Exec());
    // Slot numbers begin with 1 and the list with 0: slot 3 is EquipSlot[2].
    for (int slot : slots)
        EXPECT_TRUE(Solenne().EquipSlot[slot - 1].IsSlot) << slot;
    // The rank shown is the current one, so this refusal is about the equipment and not about a
    // stale number.
    EXPECT_THAT(RankUp(SOLENNE, Solenne().PromotionLevel), HasSubstr("worn first"));

    // Looks for a unit without an empty slot. Of several the last one in the dictionary is taken;
    // 0 would mean that there is none.
    int ready = 0;
    for (const auto& [unitId, unit] : user()->UnitParameterDictionary)
        ready = UnitUtility::CalcNonEquipSlotCount(unitId) == 0 ? unitId : ready;
    // Copied as a number before the request, so that the repeated request still shows the old
    // rank.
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
    // Two stars is the right number by now, so this request gets past the check for stale ones and
    // fails for want of memories.
    EXPECT_NE("", ascend(2)) << "he has too few for the third one";
    Load();
    EXPECT_EQ(2, UnitUtility::OwnUnit(JOSS).UnitRarity);
    // Three requests were sent but just one was granted, so 30 memories and 10000 gold are gone,
    // once.
    EXPECT_EQ(memories - NEEDED, user()->SearchPossession(eInventoryType::Item, MEMORIES));
    EXPECT_EQ(gold - GOLD, user()->TotalGold());
}

// The units as the last test writes them to the server directly, instead of earning them by
// requests.
struct UnitsOfPlayer {
    void Fields(FieldList& list);
    List<UnitData> unitList;
};
FIELDS(UnitsOfPlayer, unitList)

TEST_F(GrowingUnits, UseWhatAnotherFigureOfThemHasLearnt)
{
    using enum eSkillLocationCategory;
    constexpr int MARIN = 101201, HER_TWIN = 101202, SKILL = 1012031;
    auto lend = [this](eSkillLocationCategory place, int from) {
        ApiManager::Instance()->AddSkillSetFreePostParam({.unitId = MARIN,
                                                          .location = static_cast<int>(place),
                                                          .originUnitId = from,
                                                          .originLocation = static_cast<int>(EX_SKILL_1)});
        return Exec();
    };
    UnitsOfPlayer units;
    // All three are copies of Solenne with the same rank and the same skill. They differ by their
    // id alone, so whether a skill may be lent hangs on who they are.
    for (int id : {MARIN, HER_TWIN, SOLENNE}) {
        UnitData unit = Solenne();
        unit.Id = id;
        unit.PromotionLevel = 3;
        unit.ExSkill = {{SKILL, 4, static_cast<int>(EX_SKILL_1)}};
        units.unitList.Add(unit);
    }
    server.Write(user()->UserInfo->ViewerId, units);
    Load();
    EXPECT_THAT(lend(FREE_SKILL_1, SOLENNE), HasSubstr("can't be used"));
    EXPECT_THAT(lend(FREE_SKILL_2, HER_TWIN), HasSubstr("can't be used")) << "her rank is too low";
    EXPECT_EQ("", lend(FREE_SKILL_1, HER_TWIN));
    // Lending the same skill to the same place again is allowed, but must not add a second entry,
    // as the count below shows.
    EXPECT_EQ("", lend(FREE_SKILL_1, HER_TWIN));
    Load();
    ASSERT_EQ(1, UnitUtility::OwnUnit(MARIN).FreeSkill.Count());
    EXPECT_EQ(SKILL, UnitUtility::OwnUnit(MARIN).FreeSkill[0].SkillId);
    ApiManager::Instance()->AddSkillRemoveFreePostParam({.unitId = MARIN, .location = static_cast<int>(FREE_SKILL_1)});
    EXPECT_EQ("", Exec());
    EXPECT_TRUE(UnitUtility::OwnUnit(MARIN).FreeSkill.IsEmpty());
}
