/*
 * Builds the names by which motions and skins are found in a skeleton, and maps sets of motions to
 * their resources. GetAnimeName takes the motion and its NameForm from
 * SkeletonConverterDefine::DataDic and puts unit, weapon and indexes around it. The room functions
 * join parts from fixed tables instead. These names have to keep the shapes that the check
 * functions of SkeletonConverterDefine look for, or a motion would be sought in the wrong set.
 */
#include "skeleton/SkeletonDefine.h"

#include "data/UnitUtility.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "skeleton/SkeletonConverterDefine.h"

using Anime = eSkeletonCharacterAnimeId;

const Dictionary<eSkeletonBinaryId, eResourceId> SkeletonDefine::SkeletonBinaryResourceIdDic{
    {eSkeletonBinaryId::CHARA_BASE, eResourceId::SKELETON_UNIT_BINARY}};

const Dictionary<eSkeletonBinaryAnimationId, eResourceId> SkeletonDefine::SkeletonBinaryAnimationDic{
#define SET(set, resource) {eSkeletonBinaryAnimationId::set, eResourceId::resource},
    SET(COMMON_BATTLE, SKELETON_UNIT_ANIME_COMMON_BATTLE)
    SET(COMMON_ROOM, ROOM_SKELETONUNIT_ANIMATION_COMMON)
    SET(UNIQUE_ROOM, ROOM_SKELETONUNIT_ANIMATION_UNIQUE)
    SET(BATTLE, SKELETON_UNIT_ANIME_BATTLE)
    SET(ROOM_ITEM, ROOM_SKELETONUNIT_ANIMATION_EACH)
    SET(ROOM_ITEM_UNIQUE, ROOM_SKELETONUNIT_ANIMATION_EACH_UNIQUE)
    SET(ROOM_SYNC, ROOM_SYNC_ANIME)
    SET(ROOM_SYNC_UNIQUE, ROOM_SYNC_ANIME_UNIQUE)
    SET(POSING, SKELETON_UNIT_ANIME_POSING)
    SET(SMILE, SKELETON_UNIT_ANIME_SMILE)
    SET(LOADING, SKELETON_UNIT_ANIME_LOADING)
    SET(EVENT, SKELETON_UNIT_ANIME_EVENT)
    SET(EVENT_STORY, SKELETON_UNIT_ANIME_EVENT_STORY)
    SET(DEFEAT, SKELETON_UNIT_ANIME_DEFEAT)
    SET(MAP, SKELETON_UNIT_ANIME_MAP)
    SET(MINIGAME, SKELETON_UNIT_ANIME_MINIGAME)
    SET(RUN_JUMP, SKELETON_UNIT_ANIME_RUN_JUMP)
    SET(NO_WEAPON, SKELETON_UNIT_ANIME_NO_WEAPON)
    SET(PAST_EVENT, SKELETON_UNIT_ANIME_OLDER_EVENT)
    SET(FUTURE_EVENT, SKELETON_UNIT_ANIME_FUTURE_EVENT)
#undef SET
};

eResourceId SkeletonDefine::GetResourceId(eSkeletonBinaryAnimationId id) { return SkeletonBinaryAnimationDic[id]; }

// The names are in lower case, as GetSkinId lowers only what it is given: Special_A finds
// SPECIAL_A.
static const Dictionary<eSkeletonSkinId, std::string> SKINS{
    {eSkeletonSkinId::ANGER, "anger"},
    {eSkeletonSkinId::JOY, "joy"},
    {eSkeletonSkinId::NORMAL, "normal"},
    {eSkeletonSkinId::SAD, "sad"},
    {eSkeletonSkinId::SHY, "shy"},
    {eSkeletonSkinId::SURPRISED, "surprised"},
    {eSkeletonSkinId::SPECIAL_A, "special_a"},
    {eSkeletonSkinId::SPECIAL_B, "special_b"},
    {eSkeletonSkinId::SPECIAL_C, "special_c"},
    {eSkeletonSkinId::SPECIAL_D, "special_d"},
    {eSkeletonSkinId::SPECIAL_E, "special_e"},
    {eSkeletonSkinId::DEFAULT, "default"},
    {eSkeletonSkinId::QUANTITY_EMPTY, "empty"},
    {eSkeletonSkinId::QUANTITY_HALF, "half"},
    {eSkeletonSkinId::QUANTITY_MAX, "max"},
};

const std::string& SkeletonDefine::GetSkinName(eSkeletonSkinId id) { return SKINS[id]; }

eSkeletonSkinId SkeletonDefine::GetSkinId(const std::string& skinName)
{
    std::string name = LowerCase(skinName);
    for (const auto& [id, known] : SKINS)
        if (known == name)
            return id;
    return eSkeletonSkinId::NORMAL;
}

Anime SkeletonDefine::GetCharacterAnimeId(const std::string& idName)
{
    // The number serves as the fallback for text that is no name of an id. It isn't checked
    // against the table, so a number without a motion comes back as it is; other text gives 0,
    // which is NONE.
    return ParseEnum(idName, static_cast<Anime>(ParseInt(idName).value_or(0)));
}

// Join(100101, 1, N) gives 100101_1_N; with -1 the index and its underscore are left out:
// 100101_N.
static std::string Join(int unitId, int index, const std::string& motion)
{
    return Format(index == -1 ? "{0:D6}_{2}" : "{0:D6}_{1}_{2}", unitId, index, motion);
}

std::string SkeletonDefine::GetAnimeName(Anime animeId, int unitId, int weaponId, int index1, int index2, int index3)
{
    using enum SkeletonConverterDefine::NameForm;
    // Without a weapon a guest's typed names start with the unit instead of a weapon type.
    if (UnitUtility::JudgeIsGuest(unitId))
        weaponId = 0;
    // Has to come before the lookup, so that both the motion and its form are those of WALK.
    if (animeId == Anime::RUN && UnitUtility::IsEnemyUnit(unitId))
        animeId = Anime::WALK;
    const auto& [motion, category, check, form] = SkeletonConverterDefine::DataDic()[animeId];
    // Weapon 2 gives 02_N, weapon 0 gives 100101_N. Several forms fall back on this when their
    // index isn't given.
    std::string typed = weaponId != 0 ? Format("{0:D2}_{1}", weaponId, motion) : Join(unitId, -1, motion);
    switch (form) {
    case MOTION:
        return index1 == -1 ? typed : Join(unitId, index1, motion);
    case OWN:
        return Join(unitId, index1, motion);
    case PLAIN:
        return motion;
    case TYPED:
        return typed;
    case ATTACK:
        // Only index3 counts for attacks; index1 and index2 are ignored.
        return index3 == -1 ? typed : Join(unitId, index3, motion);
    case DEATH:
        // Both indexes are tested first, as each alone puts its number elsewhere. For unit 100101,
        // index1 = 1 and index2 = 2 give 100101_1_N_2; index1 = 1 alone gives 100101_N_1, and
        // index2 = 2 alone 100101_2_N.
        if (index1 != -1 && index2 != -1)
            return Join(unitId, index1, motion) + "_" + std::to_string(index2);
        if (index1 != -1)
            return Join(unitId, -1, motion) + "_" + std::to_string(index1);
        return index2 != -1 ? Join(unitId, index2, motion) : typed;
    case SKILL: {
        // index1 follows the motion directly and must be given, since -1 would be written into the
        // name. With 1, 2 and 3 as the indexes the result is 100101_3_N1_2.
        std::string name = Join(unitId, index3, motion) + std::to_string(index1);
        return index2 == -1 ? name : name + "_" + std::to_string(index2);
    }
    case EFFECT:
        // Neither unit nor weapon is in the name: index1 = 12 gives 0000012_N.
        return Format("{0:D7}_{1}", index1, motion);
    case NAMELESS:
        break;
    }
    return "";
}

// The arguments of the room functions are positions in these lists, so a new entry may only go at
// the end. Timing 0 adds nothing.
static const List<std::string> PERSONALITIES{"_def", "_nml", "_kyapi", "_kpt", "_styk", "_knmn", "_jun", "_vudire"},
    TIMINGS{"", "_in", "_mid", "_out"}, DIRECTIONS{"_N", "_B", "_L", "_R"},
    PATTERNS{"_A", "_B", "_C", "_D", "_E", "_F", "_G", "_H", "_I", "_J"};

std::string SkeletonDefine::GetRoomAnimeName(Anime animeId, int personality, int animeTiming, int animeDir)
{
    const std::string& motion = SkeletonConverterDefine::DataDic()[animeId].AnimeName;
    // All three are read before the motion is looked at, so the indexes must be in range even for
    // PCT, which uses none of them.
    std::string nature = PERSONALITIES[personality], timing = TIMINGS[animeTiming], direction = DIRECTIONS[animeDir];
    if (animeId == Anime::PCT)
        return motion;
    // Relies on the order in Animations.inc: the motions of the room must stand between these two.
    if (animeId < Anime::ROOM_IDOL || animeId > Anime::ROOM_SMILE05)
        return "";
    // Only these motions come in parts. With nature 1, timing 1 and direction 0, ROOM_RUN gets
    // _nml_in_N after its motion; one without parts gets _nml_N.
    bool hasParts = animeId == Anime::ROOM_RUN || animeId == Anime::ROOM_CALL || animeId == Anime::ROOM_GRAB ||
                    animeId == Anime::ROOM_GRAB_PANIC;
    return motion + nature + (hasParts ? timing : "") + direction;
}

// Nature 1 with variant 3 gives _nml03 when random; otherwise the variant is dropped and _nml
// remains.
static std::string NatureOf(int personality, int animeIdx, bool isRandom)
{
    return PERSONALITIES[personality] + (isRandom ? Format("{0:D2}", animeIdx) : "");
}

std::string SkeletonDefine::GetRoomItemAnimeName(int itemAnimeId, int personality, int animeIdx, int animeTiming,
                                                 int dirType, bool isRandom)
{
    // Item 100200 with nature 1, timing 1 and direction 0, not random, is itm_100200_nml_in_N.
    return Format("itm_{0:D6}", itemAnimeId) + NatureOf(personality, animeIdx, isRandom) + TIMINGS[animeTiming] +
           DIRECTIONS[dirType];
}

std::string SkeletonDefine::GetRoomSyncItemAnimeName(int itemAnimeId, int personality, int patternIndex, int animeIdx,
                                                     int animeTiming, bool isRandom)
{
    // The pattern comes right after the number, where the check for ROOM_SYNC expects it:
    // sync_100200_A_nml for pattern 0, nature 1 and timing 0. There is no direction.
    return Format("sync_{0:D6}", itemAnimeId) + PATTERNS[patternIndex] + NatureOf(personality, animeIdx, isRandom) +
           TIMINGS[animeTiming];
}
