/*
 * Crafts by the client's own requests and checks which are refused and what the one success has
 * cost.
 */
#include "outgame/equipment/EquipmentRequests.h"
#include "server/TestQuests.h"

TEST_F(QuestsOfServer, MakeEquipmentOutOfWhatThePlayerHas)
{
    constexpr int JERKIN = 100033, OLD_JERKIN = 100023, BETTER_JERKIN = 100043;   // the first one takes two old ones
    // Returns the error of the request, empty if it went well.
    auto craft = [&](int id, int held) {
        ApiManager::Instance()->AddEquipCraftPostParam({.equipId = id, .equipRecipeList = {}, .currentEquipNum = held});
        return Exec();
    };
    auto stock = [](int id) { return user()->SearchPossession(eInventoryType::Equip, id); };
    ASSERT_EQ(2, stock(OLD_JERKIN));
    int64_t gold = user()->TotalGold();
    EXPECT_NE("", craft(BETTER_JERKIN, 0)) << "takes four of them";
    EXPECT_EQ("", craft(JERKIN, 0));
    EXPECT_NE("", craft(JERKIN, 0)) << "the same request once more";
    // Here the number held is right, but both old ones are used up.
    EXPECT_NE("", craft(JERKIN, 1));
    // Loads the player again before his stock and gold are compared.
    Load();
    EXPECT_EQ(1, stock(JERKIN));
    EXPECT_EQ(0, stock(OLD_JERKIN));
    // Paid once, though four requests were made.
    EXPECT_EQ(gold - 3000, user()->TotalGold());
}
