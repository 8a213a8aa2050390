// A gift is on its way to somebody in the room: the player chooses him, says how many, and sees what it does.
#pragma once

#include "modes/room/RoomControllerBaseSingleton.h"

class RoomController;

class RoomStateGameGiveGiftCharaSelectOwn final : public RoomStateGameBase {
public:
    explicit RoomStateGameGiveGiftCharaSelectOwn(RoomController& owner);

private:
    void Update() override;
    void OnBackKey() override { OnClickItemBtnCancel(); }
    void OnClickItemBtnCancel() override;

    RoomController& ownController;
};

// The reaction, and then the bond: how it has risen, and the stories that open with it
class RoomStateGameGiveGiftRunWaitOwn final : public RoomStateGameBase {
public:
    explicit RoomStateGameGiveGiftRunWaitOwn(RoomController& owner);

private:
    void Update() override;
    void TellStories() const;

    RoomController& ownController;
};
