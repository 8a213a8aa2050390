// From the button on a floor to its battle: the party, whoever is borrowed, and the last question.
#pragma once

namespace TowerChallenge {

void Begin();

}
