// The kinds of things and of behaviour in the rooms, as the tables and the server number them.
#pragma once

#include "engine/base/Fields.h"

namespace RoomDefine {

// Where an item goes.
NAMED_ENUM(eItemType, None, Floor, Wall, FloorTheme, WallTheme, BgTheme, Max)

}

// The hundreds are the group.
NAMED_ENUM(eRoomItemCategory,
    Init = -1, None, Root = 5, RootLivingWare = 10, RootInteria = 20, RootTheme = 30, LivingWareDesk = 101,
    LivingWareChair, LivingWareShelf, LivingWareBed, LivingWareEtc = 199, InteriaRug = 201, InteriaArt, InteriaPlant,
    InteriaPartition, InteriaEtc = 299, ThemeFloor = 901, ThemeWall, ThemeBg, ThemeUpstair, ThemeEtc = 999)

NAMED_ENUM(eRoomPersonality, DEF, NML, KYAPI, KPT, STYK, KNMN, JUN, VUDIRE, MAX)

// What makes a character speak.
NAMED_ENUM(eRoomCharaCommentTrigger, Auto = 1, Tap, Item)

// When a character says something; None is any time.
NAMED_ENUM(eRoomCharaVoiceTimeZone, None, Morning, Noon, Night, Max)

// Whom a step of a chat moves.
NAMED_ENUM(eRoomChatAffect, None, Self, All, AllIgnoreBefore)
