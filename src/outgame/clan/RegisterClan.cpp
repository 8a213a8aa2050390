#include "outgame/clan/RegisterClan.h"

#include "engine/scene/Class.h"
#include "outgame/clan/PartsDialogIdSearchPlayer.h"

void RegisterClan() { REGISTER(PartsDialogIdSearchPlayer); }
