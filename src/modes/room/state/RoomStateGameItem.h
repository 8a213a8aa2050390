// The player has chosen a piece of furniture, and moves it. Lifted, it takes turns between two states: it waits for a
// tap on another place or for its buttons, or it follows the finger that has grabbed it.
#pragma once

#include "modes/room/state/RoomStateGameBase.h"

class RoomController;

class RoomStateGameSelectItemFromArea final : public RoomStateGameBase {
    using RoomStateGameBase::RoomStateGameBase;
    void Update() override;
    void OnBackKey() override;
    void OnClickItemBtnInfo() override;
    void OnClickItemBtnMove() override;
    void OnClickItemBtnLevelUp() override { TellLater(); }
    void OnClickItemBtnReceipt() override { TellLater(); }
    void OnClickItemBtnLvUpStop() override { TellLater(); }
    void OnClickItemBtnJukebox() override;
    void TellLater();   // that this is still to come
};

class RoomStateGameSelectItemEnableMoveFromAreaOwn final : public RoomStateGameBase {
public:
    explicit RoomStateGameSelectItemEnableMoveFromAreaOwn(RoomController& owner);
    static void Grab(RoomController& controller);   // the finger takes the lifted item along

private:
    void Update() override;
    void OnBackKey() override { OnClickItemBtnCancel(); }
    void OnClickItemBtnReverse() override;
    void OnClickItemBtnSet() override;
    void OnClickItemBtnCancel() override;

    RoomController& ownController;
};

class RoomStateGameGrabItemMovingFromAreaOwn final : public RoomStateGameBase {
public:
    explicit RoomStateGameGrabItemMovingFromAreaOwn(RoomController& owner);

private:
    void Update() override;

    RoomController& ownController;
};
