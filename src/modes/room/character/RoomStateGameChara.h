// The player carries somebody through his room. Where the finger lets go, he is put down.
#pragma once

#include "modes/room/RoomControllerBaseSingleton.h"

class RoomStateGameGrabCharaMovingOwn final : public RoomStateGameBase {
public:
    using RoomStateGameBase::RoomStateGameBase;

    static bool Grab(RoomControllerBaseSingleton& controller, Ref<RoomCharacter> chara);   // false: he can't come now

private:
    void Update() override;
    void PutDown();

    bool isTouched = false;   // he was carried over a cell
};
