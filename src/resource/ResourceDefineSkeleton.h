// Which bundle, skeleton, movements and template belong to each kind of animated figure.
#pragma once

#include "engine/base/Fields.h"
#include "resource/ResourceId.h"

NAMED_ENUM(eSkeletonType,
    SD_NORMAL, SD_NORMAL_BOUND, SD_NORMAL_UI, SD_SHADOW, SD_SHADOW_BOUND, SD_COLOR_ENEMY, SD_COLOR_ENEMY_BOUND,
    SD_FULL, SD_FULL_UI, SD_MODE_CHANGE, SD_SHADOW_MODE_CHANGE, SD_ROOM, SD_ROOM_UNIQUE, SKILL_EFFECT, STILL,
    STILL_UI, STORY_FULL_UI, CHARACTER_EMOTION, ROOM_BALLOON_ICON, UI_ANIMATION, BATTLE_FOREGROUND,
    BATTLE_MIDDLEGROUND)

struct SkeletonResourceInfo {
    eSkeletonType skeletonType;
    eBundleId bundleId;
    eResourceId skelton;      // the skeleton's data
    eResourceId controller;   // the template that plays it
    eResourceId animation;    // movements that it shares with others, or NONE
    float animationScale;

    // Its resources go by the unit's skin, not by the unit: the characters, whose looks depend on their rarity.
    bool IsSkinId() const { return skeletonType <= eSkeletonType::SD_ROOM_UNIQUE; }
};

class ResourceDefineSkeleton {
public:
    static const SkeletonResourceInfo& GetResource(eSkeletonType type);
    static bool IsSkinIdSkeletonType(eSkeletonType type) { return GetResource(type).IsSkinId(); }
};
