// The room: a house of the player's own, seen from above at an angle. Another floor is the same screen started anew;
// its data stay meanwhile.
#pragma once

#include "ui/screen/ViewBase.h"

class RoomControllerBaseSingleton;

class ViewRoomTop final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override;
    void NotifyDialogOpen(int countVisibleDialog) override;
    void NotifyDialogClose(int countVisibleDialog) override;

private:
    void OnDestroy() override;
    void execRoomStart();
    static void createManagerInstance();
    static void deleteManagerInstance();
    void createController();
    void notifyStartView();
    void OnRefused();   // by the server, which doesn't show this room
    Routine StartAgain();
    void GoHome();

    // What is told once the room is there, one after the other
    void openUpdateNewsDialog();
    void openClearReward();
    void openMaintenanceAnnounceDialog();

    Ref<RoomControllerBaseSingleton> controller;
};
