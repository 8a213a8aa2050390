// The past fights of both arenas: their list, above it one of them with its battles, and each battle with its report
// and once more on the screen. After that the player finds both dialogs as he left them.
#pragma once

namespace ArenaHistory {

void Open(bool isGrand);
void OpenAgain(bool isGrand);   // after a replay

}
