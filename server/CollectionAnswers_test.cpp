/*
 * Unlocks units and changes their looks through the client's own requests, and loads the player
 * again to see what has been kept.
 */
#include "data/UnitUtility.h"
#include "outgame/unit/CollectionRequests.h"
#include "rules/OwnUnits.h"
#include "server/TestQuests.h"

struct CollectedUnits : QuestsOfServer {
    static constexpr int MARZI = 100401, MEMORY_OF_MARZI = 31004, CORVIN = 102401, LISSEL = 100101,
                         JOSS = 100201, SORREL = 101601;

    static int Memories() { return user()->SearchPossession(eInventoryType::Item, MEMORY_OF_MARZI); }
    std::string Unlock(int unitId)
    {
        ApiManager::Instance()->AddUnlockUnitPostParam({.unitId = unitId});
        return Exec();
    }
    std::string Dress(const SkinDataForRequest& looks)
    {
        ApiManager::Instance()->AddChangeSkinPostParam({looks});
        return Exec();
    }
};

// The second Unlock of the same unit must succeed and cost nothing: the memories fall by 90 once,
// not by 180.
TEST_F(CollectedUnits, ComeForTheirMemoriesAndArePaidForOnce)
{
    constexpr int PRICE = 90;
    int memories = Memories();
    ASSERT_FALSE(user()->IsMyUnit(MARZI));
    EXPECT_EQ("", Unlock(MARZI));
    EXPECT_EQ(memories - PRICE, Memories());
    EXPECT_EQ(2, UnitUtility::OwnUnit(MARZI).UnitRarity);
    EXPECT_EQ("", Unlock(MARZI)) << "as if the first answer had been lost";
    EXPECT_EQ(memories - PRICE, Memories());

    // One fails for want of memories, the other because the master data offer no such unit.
    // Neither may leave a unit behind.
    EXPECT_THAT(Unlock(CORVIN), HasSubstr("enough memories"));
    EXPECT_THAT(Unlock(999999), HasSubstr("can't come"));
    EXPECT_FALSE(user()->IsMyUnit(CORVIN));
    Load();
    EXPECT_TRUE(user()->IsMyUnit(MARZI));
    EXPECT_EQ(memories - PRICE, Memories());
}

TEST_F(CollectedUnits, KeepTheLooksThatTheyHave)
{
    EXPECT_EQ("", Dress({.unitId = LISSEL, .iconSkinId = 1, .sdSkinId = 3, .stillSkinId = 1, .motionId = 0}));
    EXPECT_EQ("", Dress({.unitId = SORREL, .iconSkinId = 3, .sdSkinId = 3, .stillSkinId = 3, .motionId = 2}));
    // Look 3 exists, so Joss is refused for his stars. Look 2 doesn't exist, motion 2 is beyond a
    // unit without motions of its own, and -1 is below the range.
    for (const SkinDataForRequest& wrong :
         {SkinDataForRequest{.unitId = JOSS, .iconSkinId = 3}, SkinDataForRequest{.unitId = LISSEL, .sdSkinId = 2},
          SkinDataForRequest{.unitId = LISSEL, .motionId = 2}, SkinDataForRequest{.unitId = LISSEL, .motionId = -1}})
        EXPECT_THAT(Dress(wrong), HasSubstr("no such looks")) << wrong.unitId;
    EXPECT_THAT(Dress({.unitId = CORVIN, .iconSkinId = 1}), HasSubstr("don't have"));
    Load();
    // Still 1, 3 and 1, as first chosen: the refused requests for the same unit have changed
    // nothing.
    const SkinData& looks = *UnitUtility::OwnUnit(LISSEL).SkinData;
    EXPECT_EQ(1, looks.IconSkinId);
    EXPECT_EQ(3, looks.SdSkinId);
    EXPECT_EQ(1, looks.StillSkinId);
}
