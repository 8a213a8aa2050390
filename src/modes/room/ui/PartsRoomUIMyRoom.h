// What lies over the player's own room: all that he can do there. In view mode a small map takes the place of the
// menus.
#pragma once

#include "modes/room/ui/PartsRoomUIBase.h"

class PartsRoomSlideMenu;
class RoomViewModeController;
class UISprite;

// Extends the base class through its hooks: onInit for the first state, HasHeader and HasSides for
// view mode. The buttons are handed out by getters, and no click handler for them is set in this
// class.
class PartsRoomUIMyRoom final : public PartsRoomUIBase {
public:
    void SetUIType(eRoomUIType uiType) override;
    bool IsViewMode() const { return isViewMode; }
    // Toggles, so a caller who wants a certain state has to ask IsViewMode first.
    void ChangeViewMode();
    void SetShopNewActive(bool isActive);

    Ref<CustomUIButton> ViewModeBtn() const { return viewModeBtn; }
    Ref<CustomUIButton> ViewModeShopBtn() const { return viewModeShopBtn; }
    Ref<CustomUIButton> ViewModeStorageBtn() const { return viewModeStorageBtn; }
    Ref<CustomUIButton> AllReceiveBtn() const { return allReceiveBtn; }
    Ref<CustomUIButton> VisitFriendBtn() const { return visitFriendBtn; }
    Ref<UISprite> VisitFriendBtnLockIcon() const { return visitFriendBtnLockIcon; }
    Ref<CustomUIButton> VisitRandomBtn() const { return visitRandomBtn; }
    Ref<PartsRoomSlideMenu> SlideMenu() const { return slideMenu; }

    void Fields(FieldList& list) override;

private:
    void onInit() override;
    void Update() override;
    void SetContentsNotificationActive(bool isActive);
    // Read by the base class in each SetUIType call; a change of isViewMode shows only after the
    // next one.
    bool HasHeader() const override { return !isViewMode; }
    bool HasSides() const override { return !isViewMode; }

    Ref<SceneObject> commonObj, contentsNotification;
    Ref<RoomViewModeController> viewModeCtrl;
    Ref<CustomUIButton> viewModeBtn, viewModeShopBtn, viewModeStorageBtn, allReceiveBtn, visitFriendBtn, visitRandomBtn;
    Ref<UISprite> viewModeSprite, viewModeShopNewSprite, visitFriendBtnLockIcon, shopNewSprite;
    Ref<PartsRoomSlideMenu> slideMenu;

    // Independent of the UI type: it outlasts full display and a chosen item, and is reset in
    // onInit.
    bool isViewMode = false;
};
