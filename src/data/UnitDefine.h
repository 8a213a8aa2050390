// Names and numbers that describe units.
#pragma once

#include "engine/base/Fields.h"

class SceneObject;
enum class eParamType : int;
enum class eTextId : int;

namespace UnitDefine {

constexpr int INVALID_UNIT_ID = 0;    // an empty place in a party
constexpr int DISPATCH_UNIT_ID = 1;   // the place of a unit that another player lends
constexpr int PARTY_UNIT_NUM = 5;
constexpr int EQUIP_MAX_SLOT_NUM = 6;
constexpr int UNKNOWN_EQUIPMENT_ID = 999999;          // nobody knows yet what belongs there
constexpr int CHECK_FOR_QUEST_MONSTER_ID = 1000000;   // enemies begin here
constexpr int SHADOW_UNIT_ADD_ID = 500000;
constexpr int SKIN_CHANGE_RARITY = 3;   // the stars with which a unit looks different
constexpr int USER_DATA_RARITY = -2;    // as many stars as the player's own has
constexpr int UNIT_INITIALIZE_POWER = -1;
constexpr int MINIMUM_ENHANCE_USE_GOLD = 120;   // for each point
constexpr int MINIMUM_PARTY_COUNT = 2;
constexpr int BULK_EQUIP_SLOT_ID = -1;          // all places at once
constexpr int PASSIVE_SKILL_ACTION_TYPE = 99;
constexpr int MAX_ENERGY = 1000;
constexpr int UNIT_WIN_LOSE_VOICE_START_INDEX = 1;   // of the lines after a battle
constexpr int UNIT_WIN_LOSE_VOICE_NUM = 3;
constexpr int UNIT_BIRTHDAY_VOICE_ID = 901;

NAMED_ENUM(UnitEquipmentStatus,
    NO_POSSESION, NO_POSSESION_CANNOT_CRAFT, CAN_EQUIP, CAN_CRAFT, LV_SHORTAGE, EQUIPPED, CAN_EQUIP_LV_SHORTAGE,
    CAN_CRAFT_LV_SHORTAGE, UNKNOWN, RANK_SHORTAGE)
NAMED_ENUM(eUnitClassId, INVALID_CLASS_ID, CLASS_1, CLASS_2, CLASS_3)
NAMED_ENUM(eUnitRarity, INVALID_RARITY, RARITY_1, RARITY_2, RARITY_3, RARITY_4, RARITY_5)
NAMED_ENUM(FreeSkillReleaseLevel, FREE_SKILL_1 = 3, FREE_SKILL_2, FREE_SKILL_3)
NAMED_ENUM(eSkinType, Icon, Sd, Still, Motion)
NAMED_ENUM(UnitType,
    NONE, PERSON, MONSTER, BOSS, SUMMON_PERSON, SUMMON_MONSTER, GUEST = 9, SKILL_EFFECT)
NAMED_ENUM(SupportUnitStatus, NOT_USE, CURRENT, USED)
NAMED_ENUM(UniqueEquipOverLimitStatus, IMPOSSIBLE, POSSIBLE, MAX)
NAMED_ENUM(UnitContentsCategory,
    NONE, EQUIP, PROMOTION, EVOLUTION, UNLOCK, SKILL, ENHANCE, EQUIP_ALL, LEVEL_UP, NORMAL_EQUIP, UNIQUE_EQUIP,
    UNIQUE_ENHANCE, UNIQUE_OVER_LIMIT, UNIQUE_ALL)
NAMED_ENUM(UnitNotificationType, ALL, EQUIP, SPECIFIC_EQUIP, RARITY, UNLOCK, SKILL, SKILL_TARGET_UNIT, LEVEL_UP)

NAMED_ENUM(eFaceId,
    INVALID, NORMAL, JOY, ANGER, SAD, SHY, SURPRISED, SPECIAL_A, SPECIAL_B, SPECIAL_C, SPECIAL_D, SPECIAL_E, NO_FACE)
NAMED_ENUM(eCharacterHeightNumber, INVALID, HIGH, MIDDLE, LOW, SUPER_HIGH)
NAMED_ENUM(eResultMotion, INVALID, COMMON, CHARACTER)

// The face before a unit's background, by the face type of its row in unit_background; 0 without such a row
struct UnitBgFaceType {
    eFaceId FaceId;
    const char *EyeAnimation, *MouthAnimation;
};
inline constexpr UnitBgFaceType BG_FACE_TYPE_LIST[] = {
    {eFaceId::NORMAL,    "eye_open",  "mouth_open"},
    {eFaceId::ANGER,     "eye_open",  "mouth_open"},
    {eFaceId::NORMAL,    "eye_open",  "mouth_close"},
    {eFaceId::NORMAL,    "eye_open",  "mouth_idle"},
    {eFaceId::NORMAL,    "eye_open",  "mouth_open"},
    {eFaceId::SAD,       "eye_open",  "mouth_open"},
    {eFaceId::SHY,       "eye_open",  "mouth_open"},
    {eFaceId::SPECIAL_A, "eye_close", "mouth_close"},
    {eFaceId::SPECIAL_A, "eye_close", "mouth_idle"},
    {eFaceId::SPECIAL_A, "eye_close", "mouth_open"},
    {eFaceId::SURPRISED, "eye_open",  "mouth_open"},
    {eFaceId::NORMAL,    "eye_close", "mouth_close"},
    {eFaceId::ANGER,     "eye_open",  "mouth_close"},
    {eFaceId::ANGER,     "eye_open",  "mouth_idle"},
    {eFaceId::SAD,       "eye_open",  "mouth_idle"},
    {eFaceId::SAD,       "eye_open",  "mouth_close"},
    {eFaceId::SHY,       "eye_open",  "mouth_idle"},
    {eFaceId::SHY,       "eye_open",  "mouth_close"},
    {eFaceId::JOY,       "eye_open",  "mouth_open"},
    {eFaceId::JOY,       "eye_open",  "mouth_idle"},
    {eFaceId::JOY,       "eye_open",  "mouth_close"},
    {eFaceId::SURPRISED, "eye_open",  "mouth_idle"},
    {eFaceId::SURPRISED, "eye_open",  "mouth_close"},
    {eFaceId::NORMAL,    "eye_close", "mouth_close"},
};

// A character whose bond is shown to grow
struct UnitLoveData {
    int UnitId = 0;
    int LoveLevel = 0;
    Vector2 position;
    Ref<SceneObject> object;   // that shows it
};

// What an icon says by turns: of a unit that a rehearsal may use all the same, and of a lent one
extern const List<eTextId> PRODUCTION_USED_TEXTS_IN_CHOICE, PRODUCTION_USED_SUPPORT_TEXTS;

// The labels of the status values, in the order in which screens list them
const Dictionary<eParamType, eTextId>& ParameterKindDictionary();

}
