// How a lobby looks wherever the player may join it.
#pragma once

#include "engine/scene/Routine.h"

class Component;
class CustomUILabel;
class UISprite;

namespace LobbyLook {

void ShowScope(int scope, UISprite& sprite, CustomUILabel& label);   // an eCoopLobbyScope: who may join
Routine CountDown(Ref<Component> host, Ref<CustomUILabel> label, int64_t endTime);   // until it closes

}
