/*
 * Switches the parts over a room on and off by UI type, and shows new likes and the banner. Init
 * sets the normal type first and calls onInit last, so a subclass finds everything ready there.
 * HasHeader and HasSides let it hold parts back even in the normal type.
 */
#include "modes/room/ui/PartsRoomUIBase.h"

#include "outgame/home/PartsBanner.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRoomUIBase, rightObj, leftObj, fullDispBtn, likeLogBtn, likeNumObj, bannerParent, likeNumLabel)

void PartsRoomUIBase::Init(int likeNum)
{
    SetUIType(eRoomUIType::NORMAL);
    UpdateNewLikeNum(likeNum);
    initBanner();
    onInit();
}

void PartsRoomUIBase::initBanner()
{
    constexpr bool IN_ROOM = true;
    // Init can run again for another room; the banner is made once and kept.
    if (banner)
        return;
    banner = resourceMgr->InstantiateAndGetComponent<PartsBanner>(eResourceId::PARTS_BANNER, bannerParent);
    banner->Init(IN_ROOM);
    banner->SetActive(banner->BannerCount() > 0);
}

// The footer also goes for the buttons of an item, which slide it out by themselves.
void PartsRoomUIBase::SetUIType(eRoomUIType type)
{
    uiType = type;
    bool isNormal = type == eRoomUIType::NORMAL;
    rightObj->SetActive(isNormal && HasSides());
    leftObj->SetActive(isNormal && HasSides());
    HeaderController::Instance()->SetActive(isNormal && HasHeader());
    // Only full display or missing sides switch the footer off here.
    FooterController::Instance()->SetActive(type != eRoomUIType::FULLDISP && HasSides());
}

void PartsRoomUIBase::UpdateNewLikeNum(int likeNum)
{
    likeNumObj->SetActive(likeNum > 0);
    likeNumLabel->SetText(RewardUtility::GetNotificationNumIconText(likeNum));
}
