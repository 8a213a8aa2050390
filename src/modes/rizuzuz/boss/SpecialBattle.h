// The special boss fights in rounds. Each has its own aim and its own enemies, and the next one begins at once, with
// the life, the energy and the time that are left.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Shared.h"

#include <string>

class UIProgressBar;
namespace Master {
struct RizuzuzSpecialBattle;
}

namespace RizuzuzUtility {

Ref<const Master::RizuzuzSpecialBattle> GetRizuzuzSpecialBattle();            // the present round; null: there is none
Ref<const Master::RizuzuzSpecialBattle> GetRizuzuzSpecialBattle(int mode);   // of the chosen event

// Once the server has let him begin. Each further round gives the party some seconds more.
void StartRizuzuzSpecialBattle(int mode, float timeLimit);

// The pictures of a boss's gauge: what is left of his life, and what shows behind it. Whoever also shows other bosses
// there has to give them back.
List<std::string> GaugePictures(const UIProgressBar& gauge);
void SetGaugePictures(const UIProgressBar& gauge, const List<std::string>& pictures);

// The gauge of a round runs from where the last one ended to where this one will. Behind it is the colour of the next.
void SetSpecialBattleGaugeColor(UIProgressBar& gauge, int mode);
float GetSpecialBattleGaugeValue(int hp, int mode);

}
