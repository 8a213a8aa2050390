#include "modes/room/ui/PartsRoomUIMyRoom.h"

#include "engine/ui/UISprite.h"
#include "modes/room/ui/PartsRoomSlideMenu.h"
#include "ui/header/FooterController.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(PartsRoomUIBase, PartsRoomUIMyRoom, viewModeBtn, allReceiveBtn, visitFriendBtn, visitRandomBtn,
          visitFriendBtnLockIcon, shopNewSprite, slideMenu)

void PartsRoomUIMyRoom::onInit()
{
    slideMenu->Init();
    FooterController::Instance()->SetFooterNoticeIcon(eViewCategory::ROOM, false);
}

void PartsRoomUIMyRoom::SetShopNewActive(bool isActive) { shopNewSprite->SetActive(isActive); }
