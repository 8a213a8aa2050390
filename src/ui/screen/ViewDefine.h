// The ids of all screens, and what each says about coming and going: see Views.inc.
#pragma once

#include "engine/base/Fields.h"

enum class eBGM : int;
enum class eMovieType : int;
enum class eNaviComment : int;
enum class eResourceId : int;
enum class eTextId : int;

enum class eViewId : int {
#define VIEW(id, ...) id,
#define NO_VIEW(id) id,
#include "ui/screen/Views.inc"
};
const EnumNames& NamesOf(eViewId);

NAMED_ENUM(eViewCategory, NONE, TITLE, ASSETDOWNLOAD, HOME, UNIT, QUEST, GACHA, ROOM, MENU, STORY, SHOP, MISSION, EVENT,
           CARTOON, JUKEBOX, MINIGAME, VOTE)

namespace ViewDefine {

struct ViewData {
    eViewCategory viewCategory;   // the button that the footer lights up
    eBGM bgm;                     // NONE: the screen sees to its music itself
    eTextId titleTextId;          // in the header
    eResourceId resourceId;
    bool isMissionNotice = true;    // achieved missions may be announced here
    bool isShowForceFade = false;   // always comes and goes under the loading cover
    bool isPlayBackKeySe = true;
    bool isResourceClear = true;       // gives back what is loaded; not so between two that both say no
    bool isEnableReturn = true;        // the back key may lead here again
    bool isSdUnitSkeleton = false;     // keeps the small figure of the background
    eNaviComment naviCharaComment{};   // what the navigator says; NONE: there is no navigator
    eMovieType movieType{};            // behind the screen
    bool isUseBand = false;            // covers what lies beside 16:9
    bool isNonstopVoice = false;       // who is speaking may finish before the screen goes
    bool resetStarAnimation = false;
};

// All but the ids that no screen has.
extern const Dictionary<eViewId, ViewData> viewDataDic;

constexpr int BASE_GAME_SCREEN_WIDTH = 1280;
constexpr int BASE_GAME_SCREEN_HEIGHT = 720;
constexpr float BASE_GAME_SCREEN_ASPECT_RATIO = 1.7777778f;
constexpr float MAX_GAME_SCREEN_ASPECT_RATIO = 2.1658201f;

}
