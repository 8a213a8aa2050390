// What was bought or sold.
#pragma once

#include "modes/room/ui/PartsDialogRoomWithThumbnail.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"

class CustomUILabel;
class UITexture;

// Everything in it is const, so the dialog shows the deal exactly as it was when the parameter was
// built.
struct ParamDialogRoomDealResult final : ParamDialogCommonAbstract {
    enum class eType { Buy, Sell };

    ParamDialogRoomDealResult(eType dealType, int itemId, const std::string& itemName, int itemDealNum);

    const eType DealType;
    const int ItemId;
    // A copy, so the caller's string needn't outlive the dialog.
    const std::string ItemName;
    const int ItemDealNum;
};

// Reads the parameter once, in InitializeParam, and keeps no reference to it.
class PartsDialogRoomDealResult final : public PartsDialogRoomWithThumbnail {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> headerLabel;
    Ref<UITexture> itemTexture;
    Ref<CustomUILabel> itemNameLabel;
};
