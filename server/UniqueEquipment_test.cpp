/*
 * Tests the equipment of a single unit through the game's own requests: making it, putting it on,
 * both at once, and raising its rank. Pieces prepares the books, with the unit at a chosen rank
 * and enough parts and gold. The fixture EquipmentOfOneUnit turns each request into a call that
 * returns the refusal, or an empty string if all went well. Recipes come from the game's own
 * calculation, so the tests also show that game and server agree on the price. Load fetches the
 * player anew, to see what was really saved.
 */
#include "data/ItemUtil.h"
#include "engine/scene/Assets.h"
#include "outgame/equipment/EquipmentRequests.h"
#include "outgame/unit/GrowthRequests.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "server/TestQuests.h"

#include <nlohmann/json.hpp>

static constexpr int SORREL = 101601, ENDLESS_MAP = 130011;

// She has come as far as she must, and the player has what it takes, as often as he likes.
static List<std::string> Pieces(int rank)
{
    std::string sample = Assets::ReadFile(Assets::ContentFolder() + "/player/unit_list.json");
    // The last two arguments let the parser throw on errors and pass over comments in the sample.
    // The second value starts as null and becomes an array with the first push_back.
    nlohmann::json units = nlohmann::json::parse(sample, nullptr, true, true), equipment;
    for (nlohmann::json& unit : units)
        if (unit["id"] == SORREL)
            unit["promotion_level"] = rank;
    // Nineteen kinds of parts, 100011 to 100029, with 99 of each.
    for (int id = 100011; id < 100030; id++)
        equipment.push_back({{"id", id}, {"type", 4}, {"stock", 99}});
    return {"piece unit_list " + units.dump(), "piece user_equip " + equipment.dump(),
            R"(piece material_list [{"id": 31016, "type": 2, "stock": 40}])",
            R"(piece user_gold {"gold_id_pay": 0, "gold_id_free": 900000})"};
}

struct EquipmentOfOneUnit : QuestsOfServer {
    // With rank 7 she may have the equipment; EquipmentOfABeginner passes 1, which is too low.
    explicit EquipmentOfOneUnit(int rank = 7) : QuestsOfServer(0, Pieces(rank)) {}

    // Looked up anew each time, so it also shows the right unit after Load.
    static const UnitData& Sorrel() { return UnitUtility::OwnUnit(SORREL); }
    static int Held() { return user()->SearchPossession(eInventoryType::Equip, ENDLESS_MAP); }

    using Parts = List<UserEquipParameterIdCount>;
    // The game lists all parts together, but the requests want equipment and items apart. The
    // first of the pair is the equipment.
    static std::pair<Parts, Parts> Recipe()
    {
        Parts equipment, items;
        for (const UserEquipParameterIdCount& part : UnitUtility::CreateEquipmentCraftPostData(ENDLESS_MAP))
            (ItemUtil::DecisionItemType(part.id) == eInventoryType::Item ? items : equipment).Add(part);
        return {equipment, items};
    }
    // Always claims to hold none, so a second attempt has to be refused by what the server itself
    // knows.
    std::string Craft()
    {
        auto [equipment, items] = Recipe();
        ApiManager::Instance()->AddUniqueEquipCraftPostParam(
            {.equipId = ENDLESS_MAP, .equipRecipeList = equipment, .itemRecipeList = items, .currentEquipNum = 0});
        return Exec();
    }
    // The parts are handed in, so that a test can also send a wrong list.
    std::string CraftAndPutOn(const Parts& equipment, const Parts& items)
    {
        ApiManager::Instance()->AddUnitCraftEquipUniquePostParam(
            {.unitId = SORREL, .equipSlotNum = 1, .equipRecipeList = equipment, .itemRecipeList = items});
        return Exec();
    }
    std::string PutOn()
    {
        ApiManager::Instance()->AddUnitUniqueEquipPostParam({.unitId = SORREL, .equipSlotNum = 1});
        return Exec();
    }
    // The rank is given apart from the materials, so that a test can send an outdated one.
    std::string Raise(int rank, const UnitUtility::UniqueRankupMaterials& materials)
    {
        ApiManager::Instance()->AddUniqueEquipRankupPostParam({.unitId = SORREL,
                                                               .equipSlotNum = 1,
                                                               .equipRecipeList = materials.equipRecipeList,
                                                               .itemRecipeList = materials.itemRecipeList,
                                                               .currentRank = rank});
        return Exec();
    }
};

TEST_F(EquipmentOfOneUnit, IsMadeOnceAndMakesASkillBetter)
{
    // Remembered before anything is worn, to compare with at the end.
    int skill = Sorrel().MainSkill[0].SkillId;
    EXPECT_THAT(PutOn(), HasSubstr("don't have")) << "she may have it, but he hasn't made it";
    EXPECT_EQ("", Craft());
    EXPECT_EQ(1, Held());
    EXPECT_THAT(Craft(), HasSubstr("already"));
    EXPECT_EQ("", PutOn());
    // The piece has moved from the bag to the unit. That makes the next attempt to craft it a case
    // of its own: the stock is empty, and only the slot tells that he has one.
    EXPECT_EQ(0, Held());
    EXPECT_THAT(PutOn(), HasSubstr("already"));
    EXPECT_THAT(Craft(), HasSubstr("already")) << "another one for the bag";
    Load();
    EXPECT_TRUE(Sorrel().UniqueEquipSlot[0].IsSlot);
    EXPECT_EQ(1, Sorrel().UniqueEquipSlot[0].EnhancementLevel);
    // Checked after Load, so the better skill has been saved and isn't just in the answer.
    EXPECT_EQ(skill + 10, Sorrel().MainSkill[0].SkillId);
}

TEST_F(EquipmentOfOneUnit, IsMadeAndPutOnAtOnceThenRisesAsFarAsItsOwner)
{
    auto [equipment, items] = Recipe();
    EXPECT_THAT(CraftAndPutOn(equipment, {}), HasSubstr("takes")) << "not what it costs";
    int64_t gold = user()->TotalGold();
    EXPECT_EQ("", CraftAndPutOn(equipment, items));
    // One piece takes 30 of the 40. Had the refused attempt spent any, there wouldn't have been
    // enough for this one.
    EXPECT_EQ(10, user()->SearchPossession(eInventoryType::Item, 31016));
    EXPECT_GT(gold, user()->TotalGold());

    // The materials for rising from rank 1 are used for both attempts below; the second fails
    // because the slot is at rank 2 by then.
    auto materials = *UnitUtility::CreateUniqueEquipmentRankupPostData(ENDLESS_MAP, 1);
    gold = user()->TotalGold();
    EXPECT_EQ("", Raise(1, materials));
    EXPECT_EQ(gold - materials.gold, user()->TotalGold());
    EXPECT_THAT(Raise(1, materials), HasSubstr("changed")) << "as if it had come twice";
    // Here the rank is right and only her level is too low.
    EXPECT_THAT(Raise(2, *UnitUtility::CreateUniqueEquipmentRankupPostData(ENDLESS_MAP, 2)), HasSubstr("any further"))
        << "she is too young for that";
    // The price is 40000 for the rise and 3000 for each of the three parts, 49000 together.
    EXPECT_EQ(40000 + 3 * 3000, UnitUtility::CreateUniqueEquipmentRankupPostData(ENDLESS_MAP, 2)->gold)
        << "three parts are made first";
    Load();
    EXPECT_EQ(2, Sorrel().UniqueEquipSlot[0].Rank);
}

struct EquipmentOfABeginner : EquipmentOfOneUnit {
    EquipmentOfABeginner() : EquipmentOfOneUnit(1) {}
};

// The request doesn't tell which rank was shown, but what that takes.
TEST_F(EquipmentOfABeginner, WaitsForRanksThatAreReachedOneByOne)
{
    // He has all the parts, so it is her rank alone that stops him.
    EXPECT_THAT(Craft(), HasSubstr("rank"));
    UnitUtility::UpdateUnitEquipmentSlot(SORREL);
    // Worked out once, for rank 1, and sent twice. The second time she is at rank 2, whose pieces
    // differ from those in the list.
    auto plan = UnitUtility::CalcBulkEquipment(SORREL, false);
    auto rise = [&] {
        ApiManager::Instance()->AddUnitEquipPromotionPostParam(
            {.unitId = SORREL, .equipRecipeList = UnitUtility::EquipDictionaryToList(plan.materials), .itemList = {}});
        return Exec();
    };
    EXPECT_EQ("", rise());
    EXPECT_THAT(rise(), HasSubstr("takes")) << "as if it had come twice";
    // The refused request hasn't raised her a second time.
    EXPECT_EQ(2, Sorrel().PromotionLevel);
}
