// From the button on an extra floor to its first battle: three parties, and whoever is borrowed for one of them.
#pragma once

namespace TowerExChallenge {

void Begin();   // CurrentExQuestId

}
