// The rivals who fill the arenas, by content/people/rivals.json. They become players like everybody else (see People),
// but each only when somebody meets him.
#pragma once

#include "server/Players.h"

namespace ArenaPeople {

struct Rival {
    int viewerId;
    int level;
};
int Groups();
List<Rival> All(int group);   // from 1; the strongest first

Player Meet(Players& players, int viewerId);          // anybody who stands in an arena
void Expect(Players& players, List<int> viewerIds);   // several at once, which is quicker than one by one

}
