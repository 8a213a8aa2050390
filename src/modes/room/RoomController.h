// The player's own room, where he moves his furniture.
#pragma once

#include "modes/room/RoomControllerBaseSingleton.h"

struct RoomItemSetData;
namespace Master {
struct RoomItem;
}

class RoomController final : public RoomControllerBaseSingleton {
public:
    static Ref<RoomController> Instance();   // null in another player's room

    void StartApiExec(Action<> successCallback, Action<int> refusedCallback) override;
    void FinishView(Action<> finishCallback) override;
    bool TouchCheck() override;
    bool LongPressCheck() override;

    void openItemButtonByAreaItemTouch();         // for the chosen item
    void UpdateSetButton();                       // the lifted one can only be put down where it fits
    void ItemBtnReverse();                        // turns it

    // What comes from the warehouse or the shop, and goes back there (RoomControllerStore.cpp)
    void CreateItem(eRoomDialogType dialogType, int itemId, int level, RoomPos selectedPos,
                    RoomDefine::DirType dirType);
    void PutDownNewItem();     // where the player has carried it
    void PutBackNewItem();     // as if it had never been taken out
    void AskToReceiptItem();   // whether the chosen item goes to the warehouse
    void SendLayout();         // at once

    // Levels of the chosen item (RoomControllerWork.cpp)
    void AskToLevelUp();
    void AskToStopLevelUp();

    // Gifts (gift/RoomControllerGift.cpp)
    void ChangeToGiveGiftCharaSelectState(int itemID);   // the player looks for who gets it
    void CallbackGivePresentCharaSelectWait(int giftItemId);
    void CancelGiveGiftDialog();   // whom he had chosen gets none
    void CallbackGivePresentRunConf(int selectGiftItemId, int giveNum, bool isSkipAnime);
    void giveHeartToGivePresentUi();   // all of it was seen
    void EndGiveGift();

    int GiveGiftItemId = -1;
    bool IsGivePrsentAnimeSkip = false;
    int SelectItemID = -1, SelectItemLevel = -1;   // of what was taken out last

private:
    void EntryStateExec() override;
    void create() override;
    void createCallback() override;
    void AddUpdateMineRoomApi(int floorId, bool hasNewBackground);
    void Choose(Ref<RoomItemBase> item);   // shows that it is
    void CreateItemOne(eRoomDialogType dialogType, const Master::RoomItem& item, RoomPos selectedPos);
    void execReceiptItem();
    void callbackGiveHeartConnect();

    // Collect what is ready, and answer whether something was
    bool touchCheckIcon();
    bool touchCheckObject(Ref<RoomItemBase> item);
    void execProductItemReceiveSingleApi(Ref<RoomItemBase> item);
    void execLevelUpEndApi(Ref<RoomItemBase> item);
    void levelUpComplete(Ref<RoomItemBase> item);
    void execLevelUpStartApi();
    void execLevelUpStopApi();
    void itemSelectOffByLevelUpStop();
    static bool canItemLevelUp(const RoomItemSetData& item);
};
