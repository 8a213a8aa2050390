/*
 * Adds view mode and the player's own buttons to the common room UI. Everything visible follows
 * from two values, the UI type and isViewMode, and SetUIType applies both. ChangeViewMode
 * therefore flips the flag and then sets the same type again. Update looks each frame for
 * furniture that is full and keeps the notification in step.
 */
#include "modes/room/ui/PartsRoomUIMyRoom.h"

#include "engine/ui/UISprite.h"
#include "modes/room/camera/RoomViewModeController.h"
#include "modes/room/ui/PartsRoomSlideMenu.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/header/FooterController.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(PartsRoomUIBase, PartsRoomUIMyRoom, commonObj, viewModeCtrl, viewModeBtn, viewModeShopBtn, viewModeStorageBtn,
          allReceiveBtn, visitFriendBtn, visitRandomBtn, viewModeSprite, viewModeShopNewSprite, visitFriendBtnLockIcon,
          shopNewSprite, contentsNotification, slideMenu)

void PartsRoomUIMyRoom::onInit()
{
    // A room starts outside view mode. The base class has already set the type with the old flag,
    // so this switch also brings the header and sides back.
    if (isViewMode)
        ChangeViewMode();
    slideMenu->Init();
    SetContentsNotificationActive(false);
}

void PartsRoomUIMyRoom::SetContentsNotificationActive(bool isActive)
{
    contentsNotification->SetActive(isActive);
    FooterController::Instance()->SetFooterNoticeIcon(eViewCategory::ROOM, isActive);
}

// Some furniture makes no more until the player has fetched what is ready.
void PartsRoomUIMyRoom::Update()
{
    bool isAnyFull = UserUtil::IsAnyMaxRoomPushNotifyItem(UserData::Instance()->NowUnixTime());
    // Compares with what is shown, so the icon and the footer are touched only when something
    // changes.
    if (isAnyFull != contentsNotification->IsActiveSelf())
        SetContentsNotificationActive(isAnyFull);
}

void PartsRoomUIMyRoom::SetUIType(eRoomUIType type)
{
    PartsRoomUIBase::SetUIType(type);
    bool isNormal = type == eRoomUIType::NORMAL;
    commonObj->SetActive(isNormal);
    // These two stand in for the slide menu's shop and storage, so they need both the normal type
    // and view mode.
    for (Ref<CustomUIButton> button : {viewModeShopBtn, viewModeStorageBtn})
        button->SetActive(isNormal && isViewMode);
    viewModeCtrl->SetActiveViewMode(isViewMode);
    viewModeCtrl->SetActiveUIOnly(type != eRoomUIType::FULLDISP);
}

void PartsRoomUIMyRoom::ChangeViewMode()
{
    // Must come before SetUIType, because HasHeader and HasSides read the flag.
    isViewMode = !isViewMode;
    viewModeSprite->SetSpriteName(isViewMode ? "room_btnicon_view_off" : "room_btnicon_view_on");
    viewModeSprite->MakePixelPerfect();
    viewModeBtn->ChangeEnabledSE(isViewMode ? CustomUIButton::eButtonSE::CANCEL_SMALL
                                            : CustomUIButton::eButtonSE::SMALL);
    SetUIType(UiType());
}

void PartsRoomUIMyRoom::SetShopNewActive(bool isActive)
{
    // The shop has a button in each mode, so both marks are set together and stay right after a
    // switch.
    shopNewSprite->SetActive(isActive);
    viewModeShopNewSprite->SetActive(isActive);
}
