// Runs beside the state of something in the room.
#pragma once

class RoomUpdateBase {
public:
    virtual ~RoomUpdateBase() = default;
    virtual void Update() = 0;   // every frame while it is in use
};
