/*
 * Checks who ends up in the party for a clan battle, with and without a lent unit, and for a
 * story. The steps build on each other: the saved party stays the same while clan data, a unit of
 * the player's own and a story unit are added in turn.
 */
#include "modes/battle/PartyOfBattle.h"

#include "data/ePartyType.h"
#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "rules/OwnUnits.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

static List<int> Party(ePartyType type, eBattleCategory mode)
{
    TempData::Instance()->SelectedPartyType = static_cast<int>(type);
    TempData::Instance()->BattleStageData->CurrentBattleCategory = mode;
    List<int> ids;
    for (const Shared<UnitParameter>& unit : PartyOfBattle())
        ids.Add(unit->UniqueData->Id);
    return ids;
}

TEST(PartyOfBattle, HasTheUnitThatSomebodyLendsInItsPlace)
{
    TestWorld world;
    TestMaster();
    TestPlayer player(10, 0);
    auto temp = TempData::CreateInstance();
    player.AddUnit(TestUnit(100101, 5));
    player.AddUnit(TestUnit(100201, 5));
    player.user->SetPartyUnitIdArray(ePartyType::CLAN_BATTLE, {100201, 1, 0, 100101, 0});
    // There is no clan data yet, so the 1 finds nobody and is dropped like the zeros.
    EXPECT_EQ((List<int>{100201, 100101}), Party(ePartyType::CLAN_BATTLE, eBattleCategory::CLAN_BATTLE));

    auto clan = ClanBattleTempData::Init();
    // Two owners lend the same unit, each at a level equal to the owner's number, so level 9 below
    // proves that the owner was matched as well as the id.
    for (int owner : {8, 9}) {
        auto lent = MakeShared<ClanBattleSupportUnit>();
        lent->OwnerViewerId = owner;
        lent->UnitData = MakeShared<UnitData>(TestUnit(100501, owner));
        clan->SupportUnitList.Add(lent);
    }
    clan->SupportUnitId = 100501;
    clan->SupportOwnerId = 9;
    EXPECT_EQ((List<int>{100201, 100501, 100101}), Party(ePartyType::CLAN_BATTLE, eBattleCategory::CLAN_BATTLE));
    EXPECT_EQ(9, PartyOfBattle()[1]->UniqueData->UnitLevel);

    player.AddUnit(TestUnit(100501, 5));   // he has her, too, in a look of his own
    EXPECT_TRUE(UnitUtility::IsLent(PartyOfBattle()[1], eBattleCategory::CLAN_BATTLE));
    EXPECT_FALSE(UnitUtility::IsLent(PartyOfBattle()[0], eBattleCategory::CLAN_BATTLE));
    EXPECT_FALSE(UnitUtility::IsLent(PartyOfBattle()[1], eBattleCategory::QUEST_REPLAY)) << "as they were then";

    // The key 105801 plays no part in the result: the party tells the unit's own id, 100501.
    temp->StoryQuestPartyParameter.Add(105801, MakeShared<UnitParameter>(clan->SupportUnitList[0]->UnitData));
    EXPECT_EQ((List<int>{100501}), Party(ePartyType::STORY, eBattleCategory::STORY));
    // Left in place, it could lend its unit to a later test that expects none.
    ClanBattleTempData::DeleteInstance();
}
