/*
 * Holds one fixed table with a row for each kind of animated figure and looks rows up in it. A
 * caller gives the kind and gets back everything needed to build the figure: the bundle to open,
 * the skeleton data, the template that plays it, shared movements and the scale. Several kinds use
 * the same skeleton and differ only in the template. The table is constant, so nothing has to be
 * set up before the first call.
 */
#include "resource/ResourceDefineSkeleton.h"

#include <stdexcept>

// Puts the enum names in front, to keep the rows short. The player is only the first part of a
// name: UNIT becomes eResourceId::UNIT_SKELETON_CONTROLLER, BATTLE becomes
// BATTLE_SKELETON_CONTROLLER. A new player therefore needs a resource id with that ending.
#define FIGURE(type, bundle, skeleton, player, animation, scale, isSkinId)                                             \
    {eSkeletonType::type, eBundleId::bundle, eResourceId::skeleton, eResourceId::player##_SKELETON_CONTROLLER,           \
     eResourceId::animation, scale, isSkinId},
// Rows are found by their type, so their order is free, but each type should stand here once: of
// two rows with the same type the second would never be found. SD_NORMAL, SD_NORMAL_BOUND and
// SD_NORMAL_UI show how one skeleton serves several players; SD_ROOM and SD_ROOM_UNIQUE differ
// only in their movements. NONE as animation means that there are no shared movements to load.
static constexpr SkeletonResourceInfo FIGURES[] = {
    FIGURE(SD_NORMAL,             SKELETON_SD_NORMAL,          SKELETON_UNIT_SD_NORMAL_SKELETONDATA,          UNIT,   SKELETON_UNIT_BINARY,                    0.5f,         true)
    FIGURE(SD_NORMAL_BOUND,       SKELETON_SD_NORMAL,          SKELETON_UNIT_SD_NORMAL_SKELETONDATA,          BATTLE, SKELETON_UNIT_BINARY,                    0.5f,         true)
    FIGURE(SD_NORMAL_UI,          SKELETON_SD_NORMAL,          SKELETON_UNIT_SD_NORMAL_SKELETONDATA,          UI,     SKELETON_UNIT_BINARY,                    0.5f,         true)
    FIGURE(SD_SHADOW,             SKELETON_SD_SHADOW,          SKELETON_UNIT_SD_SHADOW_SKELETONDATA,          UNIT,   SKELETON_UNIT_BINARY,                    0.5f,         true)
    FIGURE(SD_SHADOW_BOUND,       SKELETON_SD_SHADOW,          SKELETON_UNIT_SD_SHADOW_SKELETONDATA,          BATTLE, SKELETON_UNIT_BINARY,                    0.5f,         true)
    FIGURE(SD_COLOR_ENEMY,        SKELETON_SD_COLOR_ENEMY,     SKELETON_UNIT_SD_COLOR_ENEMY_SKELETONDATA,     UNIT,   SKELETON_UNIT_BINARY,                    0.5f,         true)
    FIGURE(SD_COLOR_ENEMY_BOUND,  SKELETON_SD_COLOR_ENEMY,     SKELETON_UNIT_SD_COLOR_ENEMY_SKELETONDATA,     BATTLE, SKELETON_UNIT_BINARY,                    0.5f,         true)
    FIGURE(SD_FULL,               SKELETON_FULL,               SKELETON_UNIT_FULL_SKELETONDATA,               UNIT,   NONE,                                    1,            true)
    FIGURE(SD_FULL_UI,            SKELETON_FULL,               SKELETON_UNIT_FULL_SKELETONDATA,               UI,     NONE,                                    1,            true)
    FIGURE(SD_MODE_CHANGE,        SKELETON_SDMODECHANGE,       SKELETON_UNIT_MODE_CHANGE_SKELETONDATA,        BATTLE, NONE,                                    0.5f,         true)
    FIGURE(SD_SHADOW_MODE_CHANGE, SKELETON_SDSHADOWMODECHANGE, SKELETON_UNIT_SHADOW_MODE_CHANGE_SKELETONDATA, BATTLE, NONE,                                    0.5f,         true)
    FIGURE(SD_ROOM,               ROOM_SKELETONUNIT,           ROOM_SKELETONUNIT_SKELETONDATA,                ROOM,   ROOM_SKELETONUNIT_ANIMATION_BASE,        1,            true)
    FIGURE(SD_ROOM_UNIQUE,        ROOM_SKELETONUNIT,           ROOM_SKELETONUNIT_SKELETONDATA,                ROOM,   ROOM_SKELETONUNIT_ANIMATION_BASE_UNIQUE, 1,            true)
    FIGURE(SKILL_EFFECT,          SKELETON_SKILLEFFECT,        SKELETON_SUMMON_SKILL_EFFECT_SKELETONDATA,     BATTLE, NONE,                                    0.01f,        false)
    FIGURE(STILL,                 SKELETON_STILL,              SKELETON_UNIT_STILL_SKELETONDATA,              UNIT,   NONE,                                    1,            false)
    FIGURE(STILL_UI,              SKELETON_STILL,              SKELETON_UNIT_STILL_SKELETONDATA,              UI,     NONE,                                    1,            false)
    FIGURE(STORY_FULL_UI,         SKELETON_STORY_FULL,         SKELETON_UNIT_STORY_FULL_SKELETONDATA,         UI,     NONE,                                    1,            false)
    FIGURE(CHARACTER_EMOTION,     STORYDATA_EMOTION,           STORY_CHARACTER_EMOTION_SKELETONDATA,          UNIT,   NONE,                                    0.6f,         false)
    FIGURE(ROOM_BALLOON_ICON,     ROOM_BALLOON_ICON,           ROOM_BALLOON_ICON,                             UI,     NONE,                                    1,            false)
    FIGURE(UI_ANIMATION,          SKELETON_UI_ANIMATION,       SKELETON_UI_ANIMATION_SKELETONDATA,            UI,     NONE,                                    1,            false)
    FIGURE(BATTLE_FOREGROUND,     SKELETON_FOREGROUND,         SKELETON_FOREGROUND_SKELETONDATA,              BATTLE, NONE,                                    0.005185185f, false)
    FIGURE(BATTLE_MIDDLEGROUND,   SKELETON_MIDDLEGROUND,       SKELETON_MIDDLEGROUND_SKELETONDATA,            BATTLE, NONE,                                    0.005185185f, false)
};
#undef FIGURE

// The reference leads into the table and stays valid for the whole run. A type without a row, such
// as a number cast to the enum, throws instead of giving an empty entry, and
// IsSkinIdSkeletonType() does so too because it asks here. A new eSkeletonType needs its row
// before anybody uses it.
const SkeletonResourceInfo& ResourceDefineSkeleton::GetResource(eSkeletonType type)
{
    for (const SkeletonResourceInfo& figure : FIGURES)
        if (figure.skeletonType == type)
            return figure;
    throw std::invalid_argument("there is no kind of figure " + NameOf(type));
}
