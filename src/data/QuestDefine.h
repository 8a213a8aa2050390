// How the ids of quests and areas are made up, and what quest screens have in common.
//
// A quest's id is its area's id x 1000 + its number, an area's id its type x 1000 + its number: 11017014 is quest 14 of
// the 17th normal area. The same quest of the hard areas is 12017014.
#pragma once

#include "engine/base/Fields.h"

enum class eColor : int;
enum class eTextId : int;

NAMED_ENUM(eQuestContentStatus, INVALID_VALUE = -1, Available, Maintenance)

namespace QuestDefine {

NAMED_ENUM(eDifficulty, NORMAL, HARD, VERY_HARD)
NAMED_ENUM(eContentBannerType, STORY_EVENT, TOWER, GLOBAL_RAID, CLAN_BATTLE)

constexpr int MAP_PREFAB = 1000;
constexpr int NORMAL_QUEST_ID = 11000000;
constexpr int HARD_QUEST_ID = 12000000;
constexpr int UNIQUE_EQUIP_QUEST_ID = 18000000;
constexpr int NORMAL_AREA_ID = 11000;
constexpr int HARD_AREA_ID = 12000;
constexpr int UNIQUE_EQUIP_AREA_ID = 18000;
constexpr int NORAML_FIRST_QUEST_ID = 11001001;
constexpr int HARD_FIRST_QUEST_ID = 12001002;   // there is no first one
constexpr int UNIQUE_EQUIP_FIRST_QUEST_ID = 18001001;
constexpr int QUEST_LOWER_OFFSET = 1000000;
constexpr int AREA_LOWER_OFFSET = 1000;
constexpr int NORMAL_AREA_INDEX = 11;
constexpr int HARD_AREA_INDEX = 12;
constexpr int UNIQUE_EQUIP_AREA_INDEX = 18;
constexpr int MAX_MAIN_QUEST_AREA_NUM = 100;
constexpr int MAX_QUEST_NUM_PER_AREA = 100;
constexpr int AREA_ID_NORMAL_TO_HARD_OFFSET = 1000;
constexpr int QUEST_ID_NORMAL_TO_HARD_OFFSET = 1000000;
constexpr int DUNGEON_CLEAR_FLAG = 1;
constexpr int CLEAR_STAR_MAX = 3;
constexpr int SKIP_TICKET_ID = 23001;   // the item that pays for a skipped run

constexpr int DEFAULT_DUNGEON_AREA_ID = 0;   // none, as the next ones
constexpr int INVALID_QUEST_ID = -1;
constexpr int HARD_NON_EFFECT_QUEST_ID = 0;
constexpr int INVALID_MAP_ID = -1;
constexpr int INVALID_QUEST_POINT_IDX = -1;
constexpr int INVALID_WORLD_MAP_POINT = 0;

constexpr bool IsNormalQuest(int questId) { return questId >= NORMAL_QUEST_ID && questId < HARD_QUEST_ID; }
constexpr bool IsHardQuest(int questId) { return questId / QUEST_LOWER_OFFSET == HARD_AREA_INDEX; }
constexpr bool IsUniqueQuet(int questId) { return questId / QUEST_LOWER_OFFSET == UNIQUE_EQUIP_AREA_INDEX; }
constexpr bool IsOnMap(int questId) { return IsNormalQuest(questId) || IsHardQuest(questId); }
constexpr bool IsNormalArea(int areaId) { return areaId / AREA_LOWER_OFFSET == NORMAL_AREA_INDEX; }
constexpr bool IsHardArea(int areaId) { return areaId / AREA_LOWER_OFFSET == HARD_AREA_INDEX; }
constexpr int QuestIdToAreaId(int questId) { return questId / AREA_LOWER_OFFSET; }
constexpr int QuestIdToAreaNumber(int questId) { return questId / AREA_LOWER_OFFSET % AREA_LOWER_OFFSET; }
constexpr int QuestIdToQuestNumber(int questId) { return questId % AREA_LOWER_OFFSET; }

// How a difficulty is shown
struct DifficultyLook {
    const char* sprite;
    eTextId text;
    eColor color;
};
const DifficultyLook& LookOf(eDifficulty difficulty);

// The quest map
constexpr const char* QUEST_POINT_S_DISABLE = "quest_point_s_disable";
constexpr const char* QUEST_POINT_L_DISABLE = "quest_point_l_disable";
constexpr const char* QUEST_POINT_L_HARD = "quest_point_l_hard";
constexpr const char* QUEST_POINT_L_NORMAL = "quest_point_l_normal";
constexpr const char* NUMBER_ICON_BASE = "num_stage_{0}";
constexpr const char* QUEST_POINT_START_ANIMATION = "point_fall";
constexpr const char* QUEST_POINT_START_SOUND_ANIMATION = "point_fall_with_sound";
constexpr const char* QUEST_POINT_APPEAR_ANIMATION = "appear";
constexpr const char* SHOW_ANIMATION = "show";
constexpr const char* HIDE_ANIMATION = "hide";
constexpr const char* QUEST_TITLE_ANIMATION = "QuestTitle";
constexpr float VIGNETTING_EFFECT_OFFSET_Y = 45;
constexpr float STOP_TREASURE_REWARD_SE_FADE_TIME = 1;

// Its walking figure
constexpr float QUEST_AREA_CHANGE_CHARA_MOVE = 450;
constexpr float QUEST_AREA_CHANGE_CHARA_MOVE_TIME = 0.6f;
constexpr Vector3 HARD_QUEST_UNIT_DIFF_POS{-28, 0, 0};
constexpr Vector3 QUEST_MAP_UNIT_SKELETON_SCALE{0.6f, 0.6f, 1};
constexpr Vector3 QUEST_MAP_UNIT_SKELETON_SCALE_REVERSE{-0.6f, 0.6f, 1};
constexpr Vector3 WORLD_MAP_UNIT_SKELETON_POS{0, -40, 0};
constexpr Vector3 QUEST_MAP_UINIT_OUT_POS{3000, 3000, 0};   // out of sight
constexpr Vector3 QUEST_MAP_AREA_CLEAR_UNIT_POS{0, -0.6f, 0};
constexpr Vector2 SELECTED_SOUL_STONE_ICON_POSITION{28.5f, 62.5f};
constexpr Vector2 NONSELECTED_SOUL_STONE_ICON_POSITION{0.5f, 66};

constexpr int QUEST_START_TOKEN_LENGTH = 16;   // as much of it is sent

}
