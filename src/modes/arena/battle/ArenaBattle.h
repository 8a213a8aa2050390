// The battles of both arenas on the screen. Whoever has the server's answer to a start calls Open; the further battles
// of a grand arena fight and the result follow by themselves, and lead back to the arena. So does the end of a replay.
#pragma once

namespace ArenaBattle {

void Open();

// Of the grand arena: two battles decide it, and one that ran out of time is lost.
bool IsFightOver();

}
