// The player has chosen a piece of furniture, and moves it. Lifted, it takes turns between two states: it waits for a
// tap on another place or for its buttons, or it follows the finger that has grabbed it.
#pragma once

#include "modes/room/RoomControllerBaseSingleton.h"

class RoomController;

class RoomStateGameSelectItemFromArea final : public RoomStateGameBase {
    using RoomStateGameBase::RoomStateGameBase;
    void Update() override;
    void OnBackKey() override;
    void OnClickItemBtnInfo() override;
    void OnClickItemBtnMove() override;
    void OnClickItemBtnLevelUp() override;
    void OnClickItemBtnReceipt() override;
    void OnClickItemBtnLvUpStop() override;
    void OnClickItemBtnJukebox() override;
};

class RoomStateGameSelectItemEnableMoveFromAreaOwn : public RoomStateGameBase {
public:
    using eState = RoomControllerBaseSingleton::eState;

    explicit RoomStateGameSelectItemEnableMoveFromAreaOwn(RoomController& owner,
                                                          eState grabbed = eState::GrabItemMovingFromArea);

    // The finger takes the lifted item along.
    static void Grab(RoomController& controller, eState grabbed = eState::GrabItemMovingFromArea);

protected:
    void Update() override;
    void OnBackKey() override { OnClickItemBtnCancel(); }
    void OnClickItemBtnReverse() override;
    void OnClickItemBtnSet() override;
    void OnClickItemBtnCancel() override;

    RoomController& ownController;

private:
    const eState grabbed;
};

class RoomStateGameGrabItemMovingFromAreaOwn final : public RoomStateGameBase {
public:
    using eState = RoomControllerBaseSingleton::eState;

    RoomStateGameGrabItemMovingFromAreaOwn(RoomController& owner, eState released);

private:
    void Update() override;

    RoomController& ownController;
    const eState released;
};
