// What lies over the player's own room: menus at its sides, which go while an item is chosen or the player only wants
// to look.
#pragma once

#include "core/ManagerSingleton.h"
#include "modes/room/data/RoomConstants.h"

class CustomUIButton;
class CustomUILabel;
class PartsBanner;
class PartsRoomSlideMenu;
class RoomViewModeController;
class UISprite;

class PartsRoomUIMyRoom final : public Component, private ManagerReferences {
public:
    void Init(int likeNum);
    void SetUIType(eRoomUIType uiType);
    eRoomUIType UiType() const { return uiType; }
    bool IsViewMode() const { return isViewMode; }
    void ChangeViewMode();
    void UpdateNewLikeNum(int likeNum);
    void SetShopNewActive(bool isActive);

    Ref<CustomUIButton> FullDispBtn() const { return fullDispBtn; }
    Ref<CustomUIButton> ViewModeBtn() const { return viewModeBtn; }
    Ref<CustomUIButton> ViewModeShopBtn() const { return viewModeShopBtn; }
    Ref<CustomUIButton> ViewModeStorageBtn() const { return viewModeStorageBtn; }
    Ref<CustomUIButton> AllReceiveBtn() const { return allReceiveBtn; }
    Ref<CustomUIButton> VisitFriendBtn() const { return visitFriendBtn; }
    Ref<UISprite> VisitFriendBtnLockIcon() const { return visitFriendBtnLockIcon; }
    Ref<CustomUIButton> VisitRandomBtn() const { return visitRandomBtn; }
    Ref<CustomUIButton> LikeLogBtn() const { return likeLogBtn; }
    Ref<PartsRoomSlideMenu> SlideMenu() const { return slideMenu; }

    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void initBanner();

    Ref<SceneObject> rightObj, leftObj, commonObj;
    Ref<RoomViewModeController> viewModeCtrl;
    Ref<UISprite> viewModeSprite, viewModeShopNewSprite;
    Ref<CustomUIButton> viewModeShopBtn, viewModeStorageBtn;
    Ref<CustomUIButton> fullDispBtn, viewModeBtn, allReceiveBtn, visitFriendBtn, visitRandomBtn, likeLogBtn;
    Ref<UISprite> visitFriendBtnLockIcon, shopNewSprite;
    Ref<SceneObject> likeNumObj, bannerParent;
    Ref<CustomUILabel> likeNumLabel;
    Ref<PartsRoomSlideMenu> slideMenu;

    eRoomUIType uiType = eRoomUIType::NORMAL;
    bool isViewMode = false;
    Ref<PartsBanner> banner;
};
