/*
 * Checks the built master data itself: that ids lead to existing rows, that equipment, materials
 * and forms can be had, and that quests find their pictures and sounds. The fixture opens the
 * database anew for each test, which then reads it by SQL or through the typed tables. WithinReach
 * first gathers all that can be found or made, and a test holds the tables against that set. The
 * expectations don't stop a test, so one run can report many gaps.
 */
#include "data/master/TestMaster.h"
#include "data/master/enemy/MasterEnemyRewardData.h"
#include "data/master/exp/MasterLoveChara.h"
#include "data/master/inventory/MasterEquipmentCraft.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterUniqueEquipmentCraft.h"
#include "data/master/inventory/MasterUniqueEquipmentEnhanceRate.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterWaveGroupData.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitPromotion.h"
#include "data/master/unit/MasterUnitRarity.h"
#include "data/master/unit/MasterUnitUniqueEquip.h"
#include "engine/base/Format.h"
#include "engine/scene/Assets.h"
#include "engine/scene/TestWorld.h"
#include "outgame/title/DataUtility.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <set>

struct MasterContent : testing::Test {
    MasterContent()
    {
        // OpenMasterData is given no manager, so the instance has to be set before it is called.
        master->CreateInstance();
        if (!DataUtility::OpenMasterData())
            throw std::runtime_error("the build has made no master data");
    }

    // Members are built in the order in which they stand here and destroyed in reverse, so the
    // world is there before the scene object is created and lasts longer than the reference to it.
    TestWorld world;
    Ref<MasterDataManager> master = SceneObject::Create("master")->AddComponent<MasterDataManager>();
};

// 0 names nothing.
TEST_F(MasterContent, NamesOnlyWhatExists)
{
    struct Case {
        // All four parts are pasted into the SQL text below as they stand.
        const char* table;
        // An entry may thus be an expression: action_id / 100 makes 1001002 of 100100201, so an
        // action must carry the id of an existing skill in front of its last two digits.
        std::vector<const char*> columns;
        // The table may also be a query in brackets, as for the enemies of waves, which may come
        // from either of two tables.
        const char *namedTable, *key;
    };
    for (const Case& is : std::vector<Case>{
             {"unit_data", {"guild_id"}, "guild", "guild_id"},
             {"unit_data", {"unit_id"}, "unit_skill_data", "unit_id"},
             {"unit_data", {"unit_id"}, "unit_attack_pattern", "unit_id"},
             {"unit_skill_data",
              {"union_burst", "main_skill_1", "main_skill_2", "ex_skill_1", "main_skill_evolution_1",
               "sp_skill_1"},
              "skill_data",
              "skill_id"},
             {"skill_data",
              {"action_1", "action_2", "action_3", "action_4", "action_5", "action_6", "action_7", "depend_action_1",
               "depend_action_2", "depend_action_3", "depend_action_4"},
              "skill_action",
              "action_id"},
             {"skill_action", {"action_id / 100"}, "skill_data", "skill_id"},
             {"unit_rarity", {"unit_material_id"}, "item_data", "item_id"},
             {"unit_promotion",
              {"equip_slot_1", "equip_slot_2", "equip_slot_3", "equip_slot_4", "equip_slot_5", "equip_slot_6"},
              "equipment_data",
              "equipment_id"},
             {"quest_data", {"area_id"}, "quest_area_data", "area_id"},
             {"quest_data", {"clear_reward_group", "rank_reward_group"}, "quest_reward_data", "reward_group_id"},
             {"quest_data",
              {"wave_group_id_1", "wave_group_id_2", "wave_group_id_3"},
              "wave_group_data",
              "wave_group_id"},
             {"quest_data", {"enemy_image_1", "enemy_image_2", "enemy_image_3"}, "enemy_parameter", "enemy_id"},
             {"wave_group_data",
              {"enemy_id_1", "enemy_id_2", "enemy_id_3", "enemy_id_4", "enemy_id_5"},
              "(SELECT enemy_id FROM enemy_parameter UNION SELECT enemy_id FROM event_enemy_parameter)",
              "enemy_id"},
             {"event_wave_group_data",
              {"enemy_id_1", "enemy_id_2", "enemy_id_3"},
              "event_enemy_parameter",
              "enemy_id"},
             {"tower_wave_group_data",
              {"enemy_id_1", "enemy_id_2", "enemy_id_3"},
              "tower_enemy_parameter",
              "enemy_id"},
             {"tower_quest_data", {"wave_group_id"}, "tower_wave_group_data", "wave_group_id"},
             {"dungeon_quest_data", {"dungeon_area_id"}, "dungeon_area_data", "dungeon_area_id"},
             {"rizuzuz_quest", {"area_id"}, "rizuzuz_quest_area", "area_id"},
             {"rizuzuz_boss", {"wave_group_id_1"}, "wave_group_data", "wave_group_id"},
             {"story_detail", {"story_group_id"}, "story_data", "story_group_id"},
             {"wave_group_data", {"drop_reward_id_1"}, "enemy_reward_data", "drop_reward_id"},
             {"enemy_parameter", {"unit_id"}, "unit_enemy_data", "unit_id"},
             {"enemy_parameter", {"resist_status_id"}, "resist_data", "resist_status_id"}}) {
        for (const char* column : is.columns) {
            // For guild_id this reads: SELECT guild_id FROM unit_data WHERE guild_id <> 0 AND
            // guild_id NOT IN (SELECT guild_id FROM guild). The rows found are the ids that lead
            // nowhere. A NULL in the column is passed over like 0, but the key column must hold no
            // NULL, since NOT IN would then be true for no row.
            Query missing = master->Database().Query(
                Format("SELECT {0} FROM {1} WHERE {0} <> 0 AND {0} NOT IN (SELECT {3} FROM {2})", column, is.table,
                       is.namedTable, is.key));
            // One step is enough, as a single row is already a failure. The message therefore
            // names just the first stray id of a column.
            EXPECT_FALSE(missing.Step()) << is.table << "." << column << " names " << missing.GetText(0)
                                         << ", which isn't in " << is.namedTable;
        }
    }
}

// What the enemies of main quests carry, and what is made of it
static std::set<int> WithinReach(MasterDataManager& master)
{
    // The way goes from quest to wave groups, to waves, to drops, to rewards. A drop without a row
    // is passed over, and a reward with odds of 0 doesn't count, as it never falls. Items and
    // equipment share this one set, so their ids must not overlap.
    std::set<int> things;
    for (auto quest : master.masterQuestData->dictionary())
        for (int group : quest->wave_group_id)
            for (auto wave : master.masterWaveGroupData->GetWaveGroup(group))
                for (int drop : wave->drop_reward_id)
                    if (auto carried = master.masterEnemyRewardData->Get(drop))
                        for (const auto& reward : carried->rewards())
                            if (reward.Odds != 0)
                                things.insert(reward.Id);
    // What is made can be a part of something else, and its recipe may come later, so the rounds
    // go on until one adds nothing. If 1 is found and the recipes are 3 from 2, then 2 from 1, the
    // first round adds 2, the second 3, and the third ends it. The set never shrinks and the
    // recipes are finite, so it does end. With nothing found there is no round at all.
    for (size_t before = 0; before != things.size();) {
        before = things.size();
        for (auto recipe : master.masterEquipmentCraft->dictionary()) {
            // A recipe without parts must not count: the loop below would find nothing against it,
            // and the thing would seem to be made from nothing.
            bool isPossible = recipe->GetConditionEquipmentCount() > 0;
            // It matters whether a part can be had, not how many of it are needed.
            for (int i = 0; i < recipe->GetConditionEquipmentCount(); i++)
                isPossible &= things.contains(recipe->GetConditionEquipmentId(i));
            // Added at once, so recipes further on in the same round can already use it.
            if (isPossible)
                things.insert(recipe->Id);
        }
    }
    return things;
}

// Whatever nobody can have ends somebody's way: a unit stays at its rank, a star never comes, a bond grows no further.
TEST_F(MasterContent, LeavesNothingOutOfReach)
{
    std::set<int> things = WithinReach(*master);
    for (auto equipment : master->masterEquipmentData->dictionary())
        EXPECT_TRUE(things.contains(equipment->Id)) << equipment->Name << " is found nowhere, nor made";
    // A star that costs nothing passes whatever its unit_material_id says.
    for (auto star : master->masterUnitRarity->dictionary())
        EXPECT_TRUE(star->consume_num == 0 || things.contains(star->unit_material_id))
            << "the memories of " << star->unit_id << " are found nowhere";

    std::string settings = Assets::ReadFile(Assets::ContentFolder() + "/player/ini_setting.json");
    // The two true values make parse throw on broken JSON and skip comments in the file. A missing
    // name yields null, which throws when it is turned into an int, so the test can't go on with a
    // rank of 0. The first entry of the list gives the rank that every unit with unique equipment
    // must be able to reach.
    int rank = nlohmann::json::parse(settings, nullptr, true, true)["unique_equip"]["limit_list"][0]["promotion"];
    for (auto own : master->masterUnitUniqueEquip->dictionary()) {
        // Each unit in this table needs at least one promotion row, as the highest is read right
        // away.
        auto highest = master->masterUnitPromotion->GetMaxUnitPromotion(own->unit_id);
        EXPECT_GE(highest->promotion_level, rank) << own->unit_id << " never gets equipment of his own";
        EXPECT_TRUE(master->masterUniqueEquipmentEnhanceRate->HasKey(own->equip_id))
            << own->equip_id << " doesn't grow when it is enhanced";
        // Unique equipment may lack a recipe: the loop then ends before its first step, and
        // nothing is asked of it.
        auto recipe = master->masterUniqueEquipmentCraft->Get(own->equip_id);
        for (int i = 0; recipe && i < recipe->GetConditionEquipmentCount(); i++)
            EXPECT_TRUE(things.contains(recipe->GetConditionEquipmentId(i)))
                << own->equip_id << " needs " << recipe->GetConditionEquipmentId(i) << ", which is found nowhere";
    }

    // Gathers the last two digits of all units, of whatever kind: 100101 and 100102 give 1 and 2.
    std::set<int> forms;
    for (auto unit : master->masterUnitData->dictionary())
        forms.insert(unit->UnitId % 100);
    // 0 is no exception here: each bond level must name a form that at least one unit has.
    for (auto bond : master->masterLoveChara->dictionary())
        EXPECT_TRUE(forms.contains(bond->unlocked_class))
            << "bond level " << bond->love_level << " waits for a form that no character has";
}

// It lies in files that are made by other hands.
TEST_F(MasterContent, HasPicturesAndMusicForEachQuest)
{
    // The first column of the query names fills the {0} in place.
    struct Case {
        const char *names, *place;
    };
    // UNION and DISTINCT drop repeated names, so a file that many quests share is read once for
    // each entry. Here 0 is not left out: a background_2 of 0 asks for battle_0.png. The last
    // entry takes just the areas 12000 to 12999, as 12001 / 1000 = 12.
    for (const Case& is :
         {Case{"SELECT background_1 FROM quest_data UNION SELECT background_2 FROM quest_data UNION "
               "SELECT background_3 FROM quest_data UNION SELECT quest_detail_bg_id FROM quest_data",
               "pictures/backgrounds/battle_{0}.png"},
          Case{"SELECT DISTINCT background_1 FROM quest_data", "templates/effects/fx_battle_bg_{0}.template"},
          Case{"SELECT wave_bgm_sheet_id_1 FROM quest_data UNION SELECT wave_bgm_sheet_id_3 FROM quest_data UNION "
               "SELECT sheet_id FROM quest_area_data UNION SELECT sheet_id FROM worldmap",
               "sounds/b/{0}.acb"},
          Case{"SELECT DISTINCT icon_id FROM quest_data", "pictures/icon_unit_{0}.png"},
          Case{"SELECT DISTINCT reward_image_1 FROM quest_data WHERE area_id / 1000 = 12",
               "pictures/icon_quest_{0}.png"}}) {
        Query name = master->Database().Query(is.names);
        // This goes through all names, so each missing file is reported with its full path.
        while (name.Step())
            EXPECT_TRUE(Assets::ReadContent(Format(is.place, name.GetText(0)))) << Format(is.place, name.GetText(0));
    }
}
