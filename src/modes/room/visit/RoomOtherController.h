// Another player's room: the player can look around, and read what things are. Nothing can be changed.
#pragma once

#include "modes/room/RoomControllerBaseSingleton.h"

class RoomOtherController final : public RoomControllerBaseSingleton {
public:
    void StartApiExec(Action<> successCallback, Action<int> refusedCallback) override;
    void FinishView(Action<> finishCallback) override { finishCallback(); }
    bool TouchCheck() override;

private:
    void EntryStateExec() override;
    void create() override;
};
