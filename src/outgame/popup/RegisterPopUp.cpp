/*
 * Registers DialogPopUp as a scene class through the REGISTER macro.
 */
#include "outgame/popup/RegisterPopUp.h"

#include "engine/scene/Class.h"
#include "outgame/popup/DialogPopUp.h"

void RegisterPopUp() { REGISTER(DialogPopUp); }
