// The places for which the player chooses music: home, and each floor of his house. A list of his songs has a tab for each.
#pragma once

#include "core/text/TextId.h"
#include "data/MusicIdData.h"
#include "data/SystemIdDefine.h"

namespace JukeboxDefine {

enum class eJukeboxListType : int { CHANGE, PURCHASE };
enum class eJukeboxSortFilterType : int { NAME, RELEASE, PURCHASE };

struct Tab {
    eBGMKey key;
    eTextId name;
    eSystemId feature;   // that opens it
};
constexpr Tab TABS[] = {{eBGMKey::HOME, eTextId::MYPAGE, eSystemId::INVALID_VALUE},
                        {eBGMKey::ROOM_1F, eTextId::JUKEBOX_GUILD_HOUSE_1F, eSystemId::ROOM_1F},
                        {eBGMKey::ROOM_2F, eTextId::JUKEBOX_GUILD_HOUSE_2F, eSystemId::ROOM_2F},
                        {eBGMKey::ROOM_3F, eTextId::JUKEBOX_GUILD_HOUSE_3F, eSystemId::ROOM_3F}};
constexpr int GUILD_HOUSE_2F_INDEX = 2;   // the first one that may still be closed

}
