// The fights of the clan's battle on the screen. Whoever has the server's answer to a start, and has set the stage,
// calls Open; the result follows by itself, and leads back to the bosses.
#pragma once

namespace ClanBattleFight {

void Open();

}
