// Clears up the floor on the screen: the player chooses what goes to his store, and sees whether it fits.
#pragma once

#include "modes/room/layout/RoomAllReceipt.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class PartsDialogListingObject;
class UIToggle;

struct ParamDialogRoomAllReceipt final : ParamDialogCommonAbstract {
    ParamDialogRoomAllReceipt();

    RoomAllReceipt choice;
};

class PartsDialogRoomAllReceipt final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void onClickToggle(Ref<UIToggle> toggle, bool RoomAllReceipt::*choice);
    void updateDisplayInfo();

    Ref<PartsDialogListingObject> settingNum, afterReceiptNum;
    Ref<CustomUIButton> receiptPlusBtn;
    Ref<UIToggle> floorItemToggle, wallItemToggle, effectItemToggle;

    Shared<ParamDialogRoomAllReceipt> receiptParam;
};

namespace Dialogs {

void OpenRoomAllReceipt();   // or, when the store is full, the way there

}
