#include "modes/room/ui/PartsRoomUIMyRoom.h"

#include "modes/room/camera/RoomViewModeController.h"
#include "modes/room/ui/PartsRoomSlideMenu.h"
#include "outgame/home/PartsBanner.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "engine/ui/UISprite.h"
#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRoomUIMyRoom, rightObj, leftObj, commonObj, viewModeCtrl, viewModeSprite, viewModeShopNewSprite,
       viewModeShopBtn, viewModeStorageBtn, fullDispBtn, viewModeBtn, allReceiveBtn, visitFriendBtn, visitRandomBtn,
       likeLogBtn, visitFriendBtnLockIcon, shopNewSprite, likeNumObj, bannerParent, likeNumLabel, slideMenu)

void PartsRoomUIMyRoom::Init(int likeNum)
{
    if (isViewMode)
        ChangeViewMode();
    SetUIType(eRoomUIType::NORMAL);
    UpdateNewLikeNum(likeNum);
    initBanner();
    slideMenu->Init();
    FooterController::Instance()->SetFooterNoticeIcon(eViewCategory::ROOM, false);
}

void PartsRoomUIMyRoom::initBanner()
{
    constexpr bool IN_ROOM = true;
    if (banner)
        return;
    banner = resourceMgr->InstantiateAndGetComponent<PartsBanner>(eResourceId::PARTS_BANNER, bannerParent);
    banner->Init(IN_ROOM);
    banner->SetActive(banner->BannerCount() > 0);
}

// The footer also goes for the buttons of an item, which slide it out by themselves.
void PartsRoomUIMyRoom::SetUIType(eRoomUIType type)
{
    uiType = type;
    bool isNormal = type == eRoomUIType::NORMAL;
    rightObj->SetActive(isNormal && !isViewMode);
    leftObj->SetActive(isNormal && !isViewMode);
    commonObj->SetActive(isNormal);
    for (Ref<CustomUIButton> button : {viewModeShopBtn, viewModeStorageBtn})
        button->SetActive(isNormal && isViewMode);
    viewModeCtrl->SetActiveViewMode(isViewMode);
    viewModeCtrl->SetActiveUIOnly(type != eRoomUIType::FULLDISP);
    HeaderController::Instance()->SetActive(isNormal && !isViewMode);
    FooterController::Instance()->SetActive(type != eRoomUIType::FULLDISP && !isViewMode);
}

void PartsRoomUIMyRoom::ChangeViewMode()
{
    isViewMode = !isViewMode;
    viewModeSprite->SetSpriteName(isViewMode ? "room_btnicon_view_off" : "room_btnicon_view_on");
    viewModeSprite->MakePixelPerfect();
    viewModeBtn->ChangeEnabledSE(isViewMode ? CustomUIButton::eButtonSE::CANCEL_SMALL
                                            : CustomUIButton::eButtonSE::SMALL);
    SetUIType(uiType);
}

void PartsRoomUIMyRoom::UpdateNewLikeNum(int likeNum)
{
    likeNumObj->SetActive(likeNum > 0);
    likeNumLabel->SetText(RewardUtility::GetNotificationNumIconText(likeNum));
}

void PartsRoomUIMyRoom::SetShopNewActive(bool isActive)
{
    shopNewSprite->SetActive(isActive);
    viewModeShopNewSprite->SetActive(isActive);
}
