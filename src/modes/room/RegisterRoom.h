// The classes of the room, by the names that templates use.
#pragma once

void RegisterRoom();
