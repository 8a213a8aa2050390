// What every screen of the game counts on: it is downloaded first, loaded once and kept.
#pragma once

#include "engine/base/Callback.h"
#include "resource/ResourceId.h"

// Three fixed lists of ids and the three static methods that work through them; there is no state
// here, what is loaded is kept by the ResourceManager. The first two lists belong together: one
// method loads them and another checks that they are downloaded. The third stands apart, since it
// has to work before the download. Adding an id to a list is enough to have it loaded, but in the
// first two it also becomes something that the game waits for.
class ResourceCommon {
public:
    // Whole bundles, registered and queued ahead of the single resources below. They are asked for
    // without an index, so a bundle whose path has a place for a number doesn't fit in here unless
    // the default index is the one that is meant.
    static constexpr eBundleId bundleIdAndIndexToRegistLoadArray[] = {
        eBundleId::UI_MATERIALSET_PARTSHEADER, eBundleId::BATTLE_EFFECT_MATERIAL_UI, eBundleId::FX_UI_HEADER_BUTTON,
        eBundleId::UI_MATERIALSET_FX_UI_BADGE_NEW};

    // Single resources, queued after the bundles without a callback of their own: only the end of
    // the whole load is reported. Like the bundles they go without an index. If the file of just
    // one of them is missing, CheckInitializeResourcesAreDownloaded() says false for all.
    static constexpr eResourceId resourceToRegistAndLoadArray[] = {eResourceId::UI_ATLAS_COMMON,
                                                                   eResourceId::UI_ATLAS_COMMON_ADD,
                                                                   eResourceId::PARTS_HEADER,
                                                                   eResourceId::PARTS_FOOTER,
                                                                   eResourceId::PARTS_NOTICE_WINDOW,
                                                                   eResourceId::PARTS_MISSION_NOTIFICATION,
                                                                   eResourceId::PARTS_NAVI_CHARA,
                                                                   eResourceId::PARTS_UNIT_SKELETON,
                                                                   eResourceId::SKELETON_UNIT_BINARY,
                                                                   eResourceId::UI_SKELETON_CONTROLLER,
                                                                   eResourceId::SKELETON_CONTROLLER,
                                                                   eResourceId::UNIT_SKELETON_CONTROLLER,
                                                                   eResourceId::FX_GACHA_NORMAL_BG_EFFECT,
                                                                   eResourceId::FX_GACHA_BUTTON,
                                                                   eResourceId::UI_PARTS_GACHA_BUTTON,
                                                                   eResourceId::SCROLL_ITEM_PARTS_UNIT_PLATES,
                                                                   eResourceId::PARTS_UNIT_PLATE,
                                                                   eResourceId::VIEW_HOME,
                                                                   eResourceId::VIEW_MENU,
                                                                   eResourceId::VIEW_QUEST_TOP,
                                                                   eResourceId::VIEW_STORY_TOP,
                                                                   eResourceId::VIEW_GACHA_TOP,
                                                                   eResourceId::VIEW_UNIT_TOP,
                                                                   eResourceId::TWEEN_PATTERN_SLIDE_IN_R,
                                                                   eResourceId::TWEEN_PATTERN_SLIDE_IN_L,
                                                                   eResourceId::TWEEN_PATTERN_SLIDE_IN_B,
                                                                   eResourceId::TWEEN_PATTERN_SCALE_IN,
                                                                   eResourceId::TWEEN_PATTERN_ALPHA_ANIM_LOOP,
                                                                   eResourceId::TWEEN_PATTERN_BALLOON_ANIM_LOOP,
                                                                   eResourceId::TWEEN_PATTERN_SERIF_BALLOON_ANIM,
                                                                   eResourceId::TWEEN_PATTERN_VIEW_SLIDE_IN_R,
                                                                   eResourceId::TWEEN_PATTERN_VIEW_SLIDE_IN_L,
                                                                   eResourceId::TWEEN_PATTERN_VIEW_FADE_OUT,
                                                                   eResourceId::TWEEN_PATTERN_WIDGET_OFF,
                                                                   eResourceId::TWEEN_PATTERN_WIDGET_ON};

    // What every dialog and tap needs, also before the download
    static constexpr eResourceId regidentPreinResourceLoadAtFirstArray[] = {eResourceId::PARTS_DIALOG_COMMON_TEXT,
                                                                            eResourceId::BUTTON_EFFECT_OK_LEFT,
                                                                            eResourceId::BUTTON_EFFECT_OK_RIGHT,
                                                                            eResourceId::BUTTON_EFFECT_CANCEL_LEFT,
                                                                            eResourceId::BUTTON_EFFECT_CANCEL_RIGHT,
                                                                            eResourceId::EFFECT_PARTY_EDIT_SELECT,
                                                                            eResourceId::EFFECT_TAP_NORMAL,
                                                                            eResourceId::EFFECT_TAP_BUTTON,
                                                                            eResourceId::EFFECT_TAP_TRAIL,
                                                                            eResourceId::DIALOG_COMMON_BIG,
                                                                            eResourceId::DIALOG_COMMON_FULLSIZE,
                                                                            eResourceId::DIALOG_COMMON_MIDDLE,
                                                                            eResourceId::DIALOG_COMMON_SMALL,
                                                                            eResourceId::DIALOG_COMMON_WIDE,
                                                                            eResourceId::DIALOG_COMMON_WIDE_SMALL};

    // Marks each resource of regidentPreinResourceLoadAtFirstArray as resident and loads it before
    // going on to the next, so all have been asked for when it returns. An id in that list must
    // not depend on a download. The check below doesn't look at it.
    static void SetupRegidentPreinResourceAtGameInitialize();
    // Registers and queues both common lists and starts the load. The end is told through
    // finishCallback, so don't take the return of this method as a sign that the resources are
    // there. The callback may be left out when nobody needs to know.
    static void CreateInstanceAndLoadInitialize(Action<> finishCallback = nullptr);
    // True if each id of both common lists has a handle that doesn't ask for a new download; it
    // stops at the first one that fails. It tells about the files only, not whether they are
    // loaded, so it can be asked before CreateInstanceAndLoadInitialize().
    static bool CheckInitializeResourcesAreDownloaded();
};
