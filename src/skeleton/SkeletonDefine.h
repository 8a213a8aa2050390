// What figures have in common: their skins, the sets of motions that are loaded when they are needed, and the names of
// single motions. A character's motion is asked for by its id; SkeletonDefine::GetAnimeName makes the name that it has in
// the character's skeleton.
#pragma once

#include "engine/base/Fields.h"
#include "resource/ResourceDefineSkeleton.h"

// Faces; DEFAULT has the rest of the body. The last three show how full an item of the room is.
NAMED_ENUM(eSkeletonSkinId,
    ANGER, JOY, NORMAL, SAD, SHY, SURPRISED, SPECIAL_A, SPECIAL_B, SPECIAL_C, SPECIAL_D, SPECIAL_E, DEFAULT,
    QUANTITY_EMPTY, QUANTITY_HALF, QUANTITY_MAX)

enum class eSkeletonBinaryId : int { NONE, CHARA_BASE, MAX };

// Sets of motions
NAMED_ENUM(eSkeletonBinaryAnimationId,
    NONE, COMMON_BATTLE, COMMON_ROOM, UNIQUE_ROOM, BATTLE, ROOM_ITEM, ROOM_ITEM_UNIQUE, ROOM_SYNC, ROOM_SYNC_UNIQUE,
    POSING, SMILE, LOADING, EVENT, EVENT_STORY, DEFEAT, MAP, MINIGAME, RUN_JUMP, NO_WEAPON, PAST_EVENT, FUTURE_EVENT,
    MAX)

enum class eSkeletonCharacterAnimeId : int {
    NONE,
#define ANIMATION(id, ...) id,
#include "skeleton/Animations.inc"
};
const EnumNames& NamesOf(eSkeletonCharacterAnimeId);

enum class eSkeletonUIAnimationId : int { EVENT_BANNER_ANIMATION };

namespace SkeletonDefine {

// The common motions of battles go by the type of the weapon.
constexpr int SKELETON_UNIT_ANIME_COMMON_BATTLE_INDEX_START = 1, SKELETON_UNIT_ANIME_COMMON_BATTLE_INDEX_END = 8;
constexpr float SKELETON_POSITION_EPSILON = 0.01f;
constexpr int EYE_ANIMATION_PLAY_TRACK = 0, MOUTH_ANIMATION_PLAY_TRACK = 1;
constexpr eSkeletonSkinId ProductQuantitySkinArray[] = {
    eSkeletonSkinId::QUANTITY_EMPTY, eSkeletonSkinId::QUANTITY_HALF, eSkeletonSkinId::QUANTITY_MAX};

extern const Dictionary<eSkeletonBinaryId, eResourceId> SkeletonBinaryResourceIdDic;
extern const Dictionary<eSkeletonBinaryAnimationId, eResourceId> SkeletonBinaryAnimationDic;
eResourceId GetResourceId(eSkeletonBinaryAnimationId id);   // an id without a file is an error

const std::string& GetSkinName(eSkeletonSkinId id);   // an unknown one is an error
eSkeletonSkinId GetSkinId(const std::string& skinName);   // in any case; NORMAL when there is none

// By the name or the number of the id; NONE when it is neither.
eSkeletonCharacterAnimeId GetCharacterAnimeId(const std::string& idName);

// An index of -1 is not given. The weapon is the unit's type of motion.
std::string GetAnimeName(eSkeletonCharacterAnimeId animeId, int unitId, int weaponId, int index1 = -1, int index2 = -1,
                         int index3 = -1);

// In the room they also go by the character's nature, the part of the motion, the side and a variant. An index outside
// of its table is an error.
std::string GetRoomAnimeName(eSkeletonCharacterAnimeId animeId, int personality, int animeTiming, int animeDir);
std::string GetRoomItemAnimeName(int itemAnimeId, int personality, int animeIdx, int animeTiming, int dirType,
                                 bool isRandom);
std::string GetRoomSyncItemAnimeName(int itemAnimeId, int personality, int patternIndex, int animeIdx, int animeTiming,
                                     bool isRandom);

}
