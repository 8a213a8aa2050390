// What clans ask the player.
#pragma once

#include "engine/base/Callback.h"
#include "outgame/clan/ClanDefine.h"

namespace Dialogs {

// Whom to look for: one player by his ID, or those of some levels. The callback gets the choice with the group of levels
// and the ID. The list that is on show decides which of the two comes first.
void OpenIDSearchPlayer(Action<ClanDefine::eClanPlayerSearchCondition, int, int> callback, int levelGroupId,
                        ClanDefine::eClanMemberViewType viewType);

}
