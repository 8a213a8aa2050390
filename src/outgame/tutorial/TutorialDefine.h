// The steps and kinds that the tutorials count in.
#pragma once

#include "engine/base/Fields.h"

namespace TutorialDefine {

NAMED_ENUM(UnitContentID, NONE = -1, SKILL = 1, EQUIP, EVOLUTION, MEMORY_PIECE)

// The moments in the life of screens and dialogs at which a tutorial may go on
NAMED_ENUM(eCallPhaseType, NONE, VIEW_START, VIEW_FADEIN_START, VIEW_FADEIN_FINISH, VIEW_SLIDE_IN, VIEW_SLIDE_OUT,
           VIEW_FADE_BGM, VIEW_FINISH, DIALOG_START_SHOW, DIALOG_FINISH_SHOW, DIALOG_START_HIDE, DIALOG_FINISH_HIDE,
           SPECIFIC)

// The steps in which a button of the home screen is to be pressed
NAMED_ENUM(SceneID,
    NONE = -1, LOGIN_2DAY_MISSION_BUTTON = 7001, DUNGEON_COIN_GET_SHOP_BUTTON = 7502, CLAN_RELEASE_CLAN_BUTTON = 8002,
    LIMITED_SHOP_RELEASE_SHOP_BUTTON = 12002)

}
