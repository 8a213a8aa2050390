// What the player has chosen in the jukebox.
#pragma once

#include "data/master/jukebox/MasterMusicContent.h"
#include "sound/MusicIdData.h"

namespace JukeboxUtil {

// The music of a place; null where nothing was chosen, and for music that
// doesn't exist any more.
Ref<const Master::MusicContent> GetJukeboxData(eBGMKey bgmKey);

}   // namespace JukeboxUtil
