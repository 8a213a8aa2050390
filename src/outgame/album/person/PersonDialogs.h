// What the album opens of a character.
#pragma once

namespace Dialogs {

void OpenLoveRankDialog(int unitId);          // the moments that the player has lived through with her, to see again
void OpenCharacterVoices(int unitId);         // what she has said to him

}
