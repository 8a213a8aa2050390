// What can be done with the chosen item: its name and effect, and up to five buttons below.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Dictionary.h"
#include "modes/room/data/RoomConstants.h"
#include "modes/room/ui/SlideInWithFade.h"

#include <optional>

class CustomUIButton;
class CustomUILabel;
class RoomItemFloorProductItem;
class UIGrid;
class UISprite;
enum class eTextId : int;

class RoomItemButton final : public Component, private ManagerReferences {
public:
    struct ItemButton {
        void Fields(FieldList& list);

        Ref<CustomUIButton> button;
        Ref<UISprite> icon;
        Ref<CustomUILabel> text;
    };

    void Open();
    void Close();
    bool ActiveFlag() const { return activeFlag; }           // open, or on its way
    bool FinishOpenFlag() const { return finishOpenFlag; }   // it has arrived

    void SetTexts(const std::string& top, const std::string& bottom);   // a line without text is hidden
    void ShowRestTimeOf(int itemIndex);   // behind the lower one: when what this item makes is ready
    void SetButtonDataList(const List<eRoomItemButton>& kinds);
    void SetLabel(eRoomItemButton kind, eTextId text);   // other words than its own
    void SetValid(eRoomItemButton kind, bool isValid);   // grey ones take taps, too
    void SetCallbackFuncForButton(eRoomItemButton kind, Action<> callback) { eventDelegateDatas.Set(kind, callback); }
    void SetDisableCallbackFuncForButton(eRoomItemButton kind, Action<> callback)
    {
        eventDisableDelegateDatas.Set(kind, callback);
    }

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void Update() override;
    void setButtonData(int slot, eRoomItemButton kind);

    List<ItemButton> buttons;
    Ref<UIGrid> buttonUIGrid;
    Ref<CustomUILabel> uiLabelTop, uiLabelBottom;

    std::optional<SlideInWithFade> slidePosition;
    bool activeFlag = false, finishOpenFlag = false;
    Ref<RoomItemFloorProductItem> roomItem;   // whose time is shown
    std::string effectName;                   // the lower line without it
    int deliveryTime = 0;
    Dictionary<eRoomItemButton, Action<>> eventDelegateDatas, eventDisableDelegateDatas;
    Dictionary<eRoomItemButton, int> buttonTypeDict;   // the slots of the buttons
};
