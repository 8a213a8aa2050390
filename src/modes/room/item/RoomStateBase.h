// What the room, an item or a character does at the moment. Each is made once and entered many times.
#pragma once

class RoomStateBase {
public:
    virtual ~RoomStateBase() = default;

    virtual void Init() = 0;     // it begins
    virtual void After() {}      // another one follows
    virtual void Update() = 0;   // every frame
};

// Somebody else moves the object.
class RoomStateEmpty final : public RoomStateBase {
public:
    void Init() override {}
    void Update() override {}
};
