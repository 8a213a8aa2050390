// The rivals who fill the arenas, by content/people/rivals.json. They become players like everybody else (see People), but
// each only when somebody meets him.
#pragma once

#include "server/Players.h"

namespace ArenaPeople {

struct Rival {
    int viewerId;
    int level;
};
List<Rival> All();   // the strongest first

Player Meet(Players& players, int viewerId);   // anybody who stands in an arena

}
