// What the player does with the jukebox, told to the server.
#pragma once

#include "engine/base/Callback.h"

namespace JukeboxUtil {

void GetJukeboxTop(Action<> onDone);   // for which places he may choose, and what he has
void GetBuy(int musicId, Action<> onDone);
void PostSetList(int tab, int musicId, Action<> onDone);   // 0: the usual music again

}
