// For scripts that want to know who is in the lobby: `print lobby` tells it like "IN_LOBBY: Ada host ready, Ben".
#pragma once

void AddLobbyPrint();
