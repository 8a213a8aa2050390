// The grid of the room on the screen.
#pragma once

#include "core/Singleton.h"
#include "modes/room/data/RoomMapDataController.h"

class RoomMapDataManager final : public Singleton<RoomMapDataManager>, public RoomMapDataController {};
