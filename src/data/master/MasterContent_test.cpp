#include "data/master/TestMaster.h"
#include "engine/base/Format.h"
#include "engine/scene/TestWorld.h"
#include "outgame/title/DataUtility.h"

#include <gtest/gtest.h>

// 0 names nothing.
TEST(MasterContent, NamesOnlyWhatExists)
{
    TestWorld world;
    auto master = SceneObject::Create("master")->AddComponent<MasterDataManager>();
    master->CreateInstance();
    ASSERT_TRUE(DataUtility::OpenMasterData());
    struct Case {
        const char* table;
        std::vector<const char*> columns;
        const char *namedTable, *key;
    };
    for (const Case& is : std::vector<Case>{
             {"unit_data", {"guild_id"}, "guild", "guild_id"},
             {"unit_data", {"unit_id"}, "unit_skill_data", "unit_id"},
             {"unit_data", {"unit_id"}, "unit_attack_pattern", "unit_id"},
             {"unit_skill_data",
              {"union_burst", "main_skill_1", "main_skill_2", "ex_skill_1", "main_skill_evolution_1"},
              "skill_data",
              "skill_id"},
             {"skill_data", {"action_1", "action_2", "action_3", "action_4"}, "skill_action", "action_id"},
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
            Query missing = master->Database().Query(
                Format("SELECT {0} FROM {1} WHERE {0} <> 0 AND {0} NOT IN (SELECT {3} FROM {2})", column, is.table,
                       is.namedTable, is.key));
            EXPECT_FALSE(missing.Step()) << is.table << "." << column << " names " << missing.GetText(0)
                                         << ", which isn't in " << is.namedTable;
        }
    }
}
