// Asks before a level-up is stopped, and tells what comes back.
#pragma once

#include "modes/room/data/RoomItemData.h"
#include "modes/room/ui/PartsDialogRoomWithThumbnail.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"

class CustomUILabel;
class PartsDialogListingObject;
class UITable;
class UITexture;
enum class eInventoryType : int;

class ParamDialogRoomLvUpStopConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogRoomLvUpStopConfirm(const RoomItemSetData& item, eInventoryType currencyType);

    const int ItemId, ItemLevel;
    const std::string ItemName;
    const int64_t EndTime;   // then there is nothing to stop any more
    const eInventoryType CurrencyType;
    int ReturnCoinNum = 0, AfterCoinNum = 0;   // what comes back, and what he has now
    std::string HeaderText, AlertText;
};

class PartsDialogRoomLvUpStopConfirm final : public PartsDialogRoomWithThumbnail {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void StartShow() override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    void ShowCurrency(eInventoryType type);

    Ref<CustomUILabel> headerText, itemName, alertLabel;
    Ref<UITexture> itemThumbnail;
    Ref<PartsDialogListingObject> returnCoin, afterCoin;
    Ref<UITable> footerTable;

    Shared<ParamDialogRoomLvUpStopConfirm> confirm;
    Routine timeLeft;
};
