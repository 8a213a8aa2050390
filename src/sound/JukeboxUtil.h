// What the player has chosen in the jukebox, and what he can have there.
#pragma once

#include "data/MusicIdData.h"
#include "data/master/jukebox/MasterMusicContent.h"

namespace Master {
struct MusicList;
}

namespace JukeboxUtil {

// The music of a place; null where nothing was chosen, and for music that
// doesn't exist any more.
Ref<const Master::MusicContent> GetJukeboxData(eBGMKey bgmKey);

bool IsJukeboxReleased(int64_t currentTime);
bool IsJukeboxUnlocked();   // the player has one in his room

// What is on sale now, all of it or only what he hasn't bought; and what is
// given: some of it for reading a story.
List<Ref<const Master::MusicList>> GetPurchasableMusicList(bool isPurchasable = false);
List<Ref<const Master::MusicList>> GetPresentMusicList();

// Whether there is music that he hasn't seen yet.
bool IsShowJukeboxNewIcon();
bool IsShowNewChangeButton();     // among what he has bought
bool IsShowNewPurchaseButton();   // among what is on sale

bool IsReleaseFromServer(eBGMKey place);   // he may choose music for it

}   // namespace JukeboxUtil
