/*
 * Quests from the master data are fought by parties that Parties() puts together, each pair in a
 * PlainBattle of its own that is built from battle file text. A battle that doesn't end is
 * reported with its quest and party, and an error logged on the way fails the test as a whole.
 */
#include "modes/battle/PlainBattle.h"

#include "TestPlayingGame.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "modes/battle/BattleFile.h"

#include <gtest/gtest.h>

struct PlainBattles : testing::Test, PlayingGame {
    // Everybody fights in one of them.
    static std::vector<std::string> Parties()
    {
        std::vector<std::string> parties;
        int count = 0;
        for (const auto& unit : MasterDataManager::Instance()->masterUnitData->dictionary())
            if (UnitUtility::IsUnitTypePersonOnly(unit->UnitId)) {
                // A party begins before the unit is added, at counts 0, 5, 10 and so on, so back()
                // has one to add to. Twelve units would make parties of 5, 5 and 2.
                if (count++ % 5 == 0)
                    parties.emplace_back();
                parties.back() += Format("unit {0} level=12 rarity=3 rank=2\n", unit->UnitId);
            }
        return parties;
    }
};

TEST_F(PlainBattles, EndInEveryQuestForEveryParty)
{
    // The log may hold errors from before, so the count is compared with this one and not with
    // zero.
    int errors = Log::ErrorCount();
    for (const auto& quest : MasterDataManager::Instance()->masterQuestData->dictionary())
        for (const std::string& party : Parties()) {
            PlainBattle battle(ReadBattle(Format("quest {0}\n", quest->quest_id) + party));
            EXPECT_TRUE(battle.Play()) << "quest " << quest->quest_id << " never ends for\n" << party;
        }
    EXPECT_EQ(errors, Log::ErrorCount());
}
