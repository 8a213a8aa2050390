// The interface over the room: the tabs of its floors, its menus, and what their buttons do.
#pragma once

#include "core/ManagerSingleton.h"
#include "core/Singleton.h"
#include "engine/base/Callback.h"
#include "modes/room/data/RoomConstants.h"
#include "modes/room/ui/PartTabActiveController.h"

class PartsRoomUIBase;
class PartsRoomUIMyRoom;
class PartsRoomUIOtherRoom;

class RoomUIManager final : public SingletonComponent<RoomUIManager>, private ManagerReferences {
public:
    enum class eButtonType { VIEW_MODE, FULL_DISP };

    void Initialize(bool isMyRoom, int releaseFloorNum);   // for a room that was built
    void SetCallbackFuncForButton(eButtonType type, Action<> callback);

    void ShowJukebox();   // after a purchase: it may be the first one

    void UpdateUIType(eRoomUIType type);
    bool IsViewMode() const;
    void ChangeViewMode();
    bool GetRightObjectIsShow() const;   // the menus are there
    bool IsOpenSlideMenu() const;
    void CloseSlideMenu();

    // Marks the floor's tab. With `changeView` the screen builds the floor; the player's music plays on where it is the
    // same.
    void FloorChange(eRoomFloor floor, bool changeView, bool changeRoom);

    // `isReOpenByAlreadyOpen`: after something was taken out and put back
    void OpenWarehouseDialog(bool isReOpenByAlreadyOpen);
    void OpenShopDialog(bool isReOpenByAlreadyOpen);

    // Visits (visit/RoomVisits.cpp). A viewer id of 0 leads to anybody.
    void ToOtherRoom(int targetViewerId);
    void ReturnMyRoom();
    void OpenExecLikeResultDialog(int afterAddRupee, int increaseRupee);   // a like has arrived

    Ref<CustomUIButton> AllReceiveButton() const;
    const List<PartTabActiveController::TabParam>& FloorMoveTabList() const { return floorTab->TabList(); }

    void Fields(FieldList& list) override;

private:
    void OnAwake() override;
    void setButtonAction();
    void onFloorChange(eRoomFloor floor);
    void onClickAllReceiveProductItem();
    void ShowFloorTab();
    void updateFloorEnable(int releaseFloorNum);
    void coverChange();

    void setVisitButtonAction();
    void onOpenRandomVisitDialog();
    void onOpenClanMemberDialog();
    void onClickLikeLog();
    void OpenLikeLogDialog();
    void onClickLikeExec();
    void OnClickOtherUserProfile();

    Ref<PartTabActiveController> floorTab;
    Ref<PartsRoomUIMyRoom> uiMyRoom;
    Ref<PartsRoomUIOtherRoom> uiOtherRoom;
    Ref<PartsRoomUIBase> currentUiRoom;   // one of them
    eRoomFloor currentFloor = eRoomFloor::FIRST;
};
