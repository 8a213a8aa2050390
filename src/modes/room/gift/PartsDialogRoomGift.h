// The player's gifts. The one that he takes is in his hand once the dialog has gone.
#pragma once

#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class RoomWarehouseShopItemController;

class PartsDialogRoomGift final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract>) override {}
    void StartShow() override;
    void FinishHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<RoomWarehouseShopItemController> itemScrollController;
    Ref<CustomUILabel> emptyLabel;
};
