// Asks before a level-up is stopped, and tells what comes back.
#pragma once

#include "modes/room/data/RoomItemData.h"
#include "modes/room/ui/PartsDialogRoomWithThumbnail.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"

class CustomUILabel;
class PartsDialogListingObject;
class UITexture;

// Carries the item's values and the coins to be returned from the caller to the dialog. The sum is
// worked out by the caller; nothing here computes it.
class ParamDialogRoomLvUpStopConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogRoomLvUpStopConfirm(const RoomItemSetData& item, int returnCoinNum);

    const int ItemId, ItemLevel;
    const std::string ItemName;
    // Also the moment the countdown runs towards.
    const int64_t EndTime;   // then there is nothing to stop any more
    const int ReturnCoinNum;
};

class PartsDialogRoomLvUpStopConfirm final : public PartsDialogRoomWithThumbnail {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void StartShow() override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> headerText, itemName, alertLabel;
    Ref<UITexture> itemThumbnail;
    Ref<PartsDialogListingObject> returnCoin, afterCoin;

    // Set in InitializeParam, which must therefore run before StartShow.
    Shared<ParamDialogRoomLvUpStopConfirm> confirm;
    // Lives from StartShow to StartHide.
    Routine timeLeft;
};
