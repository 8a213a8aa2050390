#include "modes/RegisterModes.h"

#include "engine/scene/Class.h"
#include "modes/coop/PartsLobbyPlayerIcon.h"
#include "modes/sekai/PartsEventRoboLlamaBattleLogPlate.h"

void RegisterModes()
{
    REGISTER(PartsEventRoboLlamaBattleLogPlate);
    REGISTER(PartsLobbyPlayerIcon);
}
