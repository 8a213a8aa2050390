// The menu of the player's own room: it slides in from the side with a button for everything that can be done with the
// whole room.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class CustomUIButton;
class UIGrid;
class UITweener;

class PartsRoomSlideMenu final : public Component, private ManagerReferences {
public:
    void Init();   // closed
    void Close();
    bool IsOpen() const { return isOpen; }
    void RepositionButton();   // the music has its place only once there is a jukebox
    void ShowJukebox();        // open to whoever owns one

    Ref<CustomUIButton> ShopBtn() const { return shopBtn; }
    Ref<CustomUIButton> WarehouseBtn() const { return warehouseBtn; }
    Ref<CustomUIButton> RemoveAllBtn() const { return removeAllBtn; }
    Ref<CustomUIButton> GiftStorageBtn() const { return giftStorageBtn; }
    Ref<CustomUIButton> EnchantBtn() const { return enchantBtn; }
    Ref<CustomUIButton> UnitEditBtn() const { return unitEditBtn; }
    Ref<CustomUIButton> HowToPlayBtn() const { return howToPlayBtn; }
    Ref<CustomUIButton> SavePositionBtn() const { return savePositionBtn; }

    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void onClickOpenCloseBtn();
    void PlayTweens(bool isForward);

    Ref<CustomUIButton> openCloseBtn, shopBtn, warehouseBtn, removeAllBtn, giftStorageBtn, enchantBtn, unitEditBtn,
        howToPlayBtn, savePositionBtn, jukeboxBtn;
    Ref<SceneObject> jukeboxLock, jukeboxNew, tweenObject;
    Ref<UIGrid> uiGrid;

    List<Ref<UITweener>> slideTween;
    bool isOpen = false;
};
