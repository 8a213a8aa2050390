// The player's own room, where he moves his furniture.
#pragma once

#include "modes/room/RoomControllerBaseSingleton.h"

class RoomController final : public RoomControllerBaseSingleton {
public:
    static Ref<RoomController> Instance();   // null in another player's room

    void StartApiExec(Action<> successCallback, Action<int> refusedCallback) override;
    void FinishView(Action<> finishCallback) override;
    bool TouchCheck() override;
    bool LongPressCheck() override;

    void openItemButtonByAreaItemTouch();         // for the chosen item
    void UpdateSetButton();                       // the lifted one can only be put down where it fits
    void ItemBtnReverse();                        // turns it

private:
    void EntryStateExec() override;
    void create() override;
    void createCallback() override;
    void AddUpdateMineRoomApi(int floorId, bool hasNewBackground);
    void Choose(Ref<RoomItemBase> item);   // shows that it is
};
