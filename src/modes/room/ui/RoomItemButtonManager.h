// Shows the buttons of the chosen item. Whoever opens them says first which ones, and which of them are grey. Two
// panels take turns: one slides out while the other comes in.
#pragma once

#include "core/Singleton.h"
#include "modes/room/ui/RoomItemButton.h"

class RoomGiftInfomationSimple;

class RoomItemButtonManager final : public SingletonComponent<RoomItemButtonManager> {
public:
    void Create();   // for a new room: nothing is open

    void SetItemParam(int itemId, int itemLevel, int itemIndex);   // an index of -1: it isn't placed
    void SetButtonGroup(eRoomItemButtonGroup group);
    void SetRoomItemButtonValid(eRoomItemButton kind, bool isEnable);   // now, and at the next opening
    void SetCallbackFuncForButton(eRoomItemButton kind, Action<> callback);
    void SetDisableCallbackFuncForButton(eRoomItemButton kind, Action<> callback);

    void OpenRoomItemButton(bool showRestItemNum);   // with how many more are in store
    void OpenRoomMysetButton(const std::string& mysetName, const std::string& alert);   // for one that is tried on
    void OpenGiveGiftButton(int giftId);                                                // for whom the player chooses
    void SetCallbackFuncForGiftCancel(Action<> callback);
    void CloseRoomItemButton(bool showRoomUI);
    void CloseRoomItemButtonAll() { CloseRoomItemButton(true); }
    bool canCloseRoomItemButton() const;             // not while they are on their way
    bool IsActiveItemButton() const { return roomItemButton[nowUseIdx]->ActiveFlag(); }

    static const List<eRoomItemButton>& ButtonsOf(eRoomItemButtonGroup group);

    void Fields(FieldList& list) override;

private:
    struct ButtonParam {
        List<eRoomItemButton> ButtonGroupArray;
        HashSet<eRoomItemButton> Invalid;
        int ItemId = -1, ItemLevel = -1, ItemIndex = -1;
    };

    void ChangePanel();
    void updateRoomItemButton(bool showRestItemNum);

    List<Ref<RoomItemButton>> roomItemButton;
    Ref<RoomGiftInfomationSimple> roomGiftInfo;
    int nowUseIdx = 0;
    ButtonParam buttonParam;   // for the next opening
};
