// What lies over the player's own room: all that he can do there.
#pragma once

#include "modes/room/ui/PartsRoomUIBase.h"

class PartsRoomSlideMenu;
class UISprite;

class PartsRoomUIMyRoom final : public PartsRoomUIBase {
public:
    void SetShopNewActive(bool isActive);

    Ref<CustomUIButton> ViewModeBtn() const { return viewModeBtn; }
    Ref<CustomUIButton> AllReceiveBtn() const { return allReceiveBtn; }
    Ref<CustomUIButton> VisitFriendBtn() const { return visitFriendBtn; }
    Ref<UISprite> VisitFriendBtnLockIcon() const { return visitFriendBtnLockIcon; }
    Ref<CustomUIButton> VisitRandomBtn() const { return visitRandomBtn; }
    Ref<PartsRoomSlideMenu> SlideMenu() const { return slideMenu; }

    void Fields(FieldList& list) override;

private:
    void onInit() override;

    Ref<CustomUIButton> viewModeBtn, allReceiveBtn, visitFriendBtn, visitRandomBtn;
    Ref<UISprite> visitFriendBtnLockIcon, shopNewSprite;
    Ref<PartsRoomSlideMenu> slideMenu;
};
