/*
 * Checks enhancing through the requests of the game itself: each helper queues a request with
 * ApiManager, and Exec returns an empty string or the reason of a refusal. The fixtures build on
 * one another, from a player with an ordinary staff to one with spare equipment and one whose unit
 * wears a unique piece. The tests compare points, levels, gold, jewels and materials before and
 * after. Steps within a test depend on each other, because a request that brings materials has to
 * name the points that the piece has by then.
 */
#include "engine/scene/Assets.h"
#include "outgame/equipment/EnhanceRequests.h"
#include "outgame/unit/GrowthRequests.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "server/TestQuests.h"

#include <nlohmann/json.hpp>

using enum eInventoryType;

// She wears a staff of the second grade: 20 points for the first star, 40 for the next, at 200 gold or 10 jewels each.
struct EnhancingPlayer : QuestsOfServer {
    explicit EnhancingPlayer(const List<std::string>& orders = {}) : QuestsOfServer(0, orders) {}

    // STAFF and EMPTY are slot numbers, counted from 1; the others are ids.
    static constexpr int UNIT = 100101, STAFF = 1, EMPTY = 4, THREAD = 22001, SPARE_CAP = 100015, BUTTON = 21001;

    static const EquipSlot& Staff() { return UnitUtility::OwnUnit(UNIT).EquipSlot[STAFF - 1]; }
    static int Threads() { return user()->SearchPossession(Item, THREAD); }
    // shown is the number of points that the player believes the piece to have; a wrong one is
    // refused.
    std::string Enhance(const List<InventoryInfoPost>& materials, int shown, int slot = STAFF)
    {
        ApiManager::Instance()->AddEquipEnhancePostParam(
            {.unitId = UNIT, .equipSlotNum = slot, .itemList = materials, .currentEnhancementPt = shown});
        return Exec();
    }
    std::string EnhanceToTop()
    {
        ApiManager::Instance()->AddEquipEnhanceMaxPostParam({.unitId = UNIT, .equipSlotNum = STAFF});
        return Exec();
    }
};

TEST_F(EnhancingPlayer, PaysForEachPointOnceAndNotForWhatIsTooMuch)
{
    int threads = Threads(), caps = user()->SearchPossession(Equip, SPARE_CAP);
    int64_t gold = user()->TotalGold();
    EXPECT_EQ("", Enhance({{THREAD, Item, 2}, {SPARE_CAP, Equip, 1}}, 0));   // 2 x 10 and 5
    EXPECT_EQ(25, Staff().EnhancementPt);
    EXPECT_EQ(1, Staff().EnhancementLevel);
    EXPECT_EQ(threads - 2, Threads());
    EXPECT_EQ(caps - 1, user()->SearchPossession(Equip, SPARE_CAP));
    EXPECT_EQ(gold - 25 * 200, user()->TotalGold());

    // From here up to the next Load every request is refused, and the possessions must end as they
    // are now.
    std::string before = Possessions();
    EXPECT_THAT(Enhance({{THREAD, Item, 2}}, 0), HasSubstr("already")) << "as if it had come twice";
    struct Case {
        const char* reason;
        List<InventoryInfoPost> materials;
    };
    // Two threads are gone by now, so asking for the number from the beginning is two too many.
    // The thread is also tried as equipment, where its id brings no points.
    for (const auto& [reason, materials] : {Case{"that many", {{THREAD, Item, -1}}},
                                            {"that many", {{THREAD, Item, 0}}},
                                            {"that many", {{THREAD, Item, threads}}},
                                            {"No material", {}},
                                            {"twice", {{THREAD, Item, 1}, {THREAD, Item, 1}}},
                                            {"nothing", {{BUTTON, Item, 1}}},
                                            {"nothing", {{THREAD, Equip, 1}}}})
        EXPECT_THAT(Enhance(materials, 25), HasSubstr(reason));
    // The slot is looked up before the points are compared, so the outdated 0 doesn't matter here.
    for (int slot : {-1, 0, EMPTY, 7})
        EXPECT_THAT(Enhance({{THREAD, Item, 1}}, 0, slot), HasSubstr("worn")) << slot;
    Load();
    EXPECT_EQ(before, Possessions());

    gold = user()->TotalGold();
    // Ten threads bring 100 points, but 25 + 35 = 60 is the top: 35 are paid for and 65 are lost.
    EXPECT_EQ("", Enhance({{THREAD, Item, 10}}, 25));
    EXPECT_EQ(60, Staff().EnhancementPt);
    EXPECT_EQ(2, Staff().EnhancementLevel);
    EXPECT_EQ(gold - 35 * 200, user()->TotalGold()) << "only 35 of the 100 were missing";
    EXPECT_THAT(Enhance({{THREAD, Item, 1}}, 60), HasSubstr("further"));
    EXPECT_THAT(EnhanceToTop(), HasSubstr("further"));
}

TEST_F(EnhancingPlayer, PractisesForNothing)
{
    constexpr int PRACTICE_THREAD = 99001;
    int64_t gold = user()->TotalGold();
    // The 20 points of the first level are reached and the gold stays as it is, because practice
    // threads count as free.
    EXPECT_EQ("", Enhance({{PRACTICE_THREAD, Item, 2}}, 0));
    EXPECT_EQ(1, Staff().EnhancementLevel);
    EXPECT_EQ(gold, user()->TotalGold());
}

TEST_F(EnhancingPlayer, GoesToTheTopForJewels)
{
    int64_t jewels = user()->TotalJewelNum();
    // One thread leaves the staff at 10 of 60 points, so 50 remain to be bought with jewels.
    EXPECT_EQ("", Enhance({{THREAD, Item, 1}}, 0));
    EXPECT_EQ("", EnhanceToTop());
    Load();
    EXPECT_EQ(60, Staff().EnhancementPt);
    EXPECT_EQ(2, Staff().EnhancementLevel);
    EXPECT_EQ(jewels - 50 * 10, user()->TotalJewelNum());
}

struct WellEquippedPlayer : EnhancingPlayer {
    WellEquippedPlayer()
        : EnhancingPlayer({R"(piece user_equip [{"id": 100026, "type": 4, "stock": 1},
                                                                  {"id": 100028, "type": 4, "stock": 1}])"})
    {
    }
};

TEST_F(WellEquippedPlayer, GetsThreadBackForWhatAUnitLeavesBehind)
{
    int threads = Threads(), returned = 0;
    // Three threads make 30 points. The promotion gives three threads back, so their number ends
    // where it began.
    EXPECT_EQ("", Enhance({{THREAD, Item, 3}}, 0));
    UnitUtility::UpdateUnitEquipmentSlot(UNIT);
    ApiManager::Instance()->AddUnitEquipPromotionPostParam(
        {.unitId = UNIT,
         .equipRecipeList = UnitUtility::EquipDictionaryToList(UnitUtility::CalcBulkEquipment(UNIT, false).materials),
         .itemList = {}},
        Bind(ApiManager::Instance(), [&returned](const UnitEquipPromotionReceiveParam& answer) {
            // Adds up all refunds, whatever they are; the comparison with Threads below shows that
            // they are threads.
            for (const InventoryInfo& item : answer.RefundItems)
                returned += item.Received;
        }));
    EXPECT_EQ("", Exec());
    EXPECT_EQ(3, returned);
    EXPECT_EQ(threads, Threads());
    EXPECT_EQ(0, Staff().EnhancementPt) << "the next piece is another one";
}

// Sorrel wears what belongs to her alone. Its first rank allows two levels; she begins with the first.
struct PlayerWithUniqueEquipment : EnhancingPlayer {
    static constexpr int SORREL = 101601;

    PlayerWithUniqueEquipment() : EnhancingPlayer({"piece unit_list " + UnitsWithItWorn()}) {}
    // Takes the unit list of the content folder and changes only Sorrel's first unique slot, which
    // becomes worn at level 1. The last argument of parse lets the JSON contain comments.
    static std::string UnitsWithItWorn()
    {
        auto units = nlohmann::json::parse(Assets::ReadFile(Assets::ContentFolder() + "/player/unit_list.json"),
                                           nullptr, true, true);
        for (auto& unit : units)
            if (unit["id"] == SORREL)
                unit["unique_equip_slot"][0].update({{"is_slot", true}, {"enhancement_level", 1}});
        return units.dump();
    }
    static const EquipSlot& Map() { return UnitUtility::OwnUnit(SORREL).UniqueEquipSlot[0]; }
    std::string EnhanceMap(int count, int shown)
    {
        ApiManager::Instance()->AddUniqueEquipEnhancePostParam({{.unitId = SORREL,
                                                                 .equipSlotNum = 1,
                                                                 .itemList = {{THREAD, Item, count}},
                                                                 .currentEnhancementPt = shown}});
        return Exec();
    }
};

TEST_F(PlayerWithUniqueEquipment, RaisesItsLevelAsFarAsItsRankAllows)
{
    int64_t gold = user()->TotalGold();
    // 30 points cost 1500 gold and don't reach level 2 yet. Of the next 40 only 10 fit below 40,
    // the top of this rank, for 500 more.
    EXPECT_EQ("", EnhanceMap(3, 0));
    EXPECT_EQ(1, Map().EnhancementLevel);
    EXPECT_EQ("", EnhanceMap(4, 30));
    EXPECT_EQ(2, Map().EnhancementLevel);
    EXPECT_EQ(40, Map().EnhancementPt) << "the rest would come for nothing after the next rank";
    EXPECT_EQ(gold - 40 * 50, user()->TotalGold());
    EXPECT_THAT(EnhanceMap(1, 40), HasSubstr("further"));
}
