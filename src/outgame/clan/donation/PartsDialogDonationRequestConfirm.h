// Shows which equipment the player is about to ask his clan for.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class ItemIcon;
class UISprite;

// Carries texts that are ready to show, so the dialog needs no lookup of its own for them.
class ParamDialogDonationRequestConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogDonationRequestConfirm();

    std::string TopConfirmText, ItemName, ItemTitle, CautionText;
    // The id is used for the icon, as equipment; the number belongs to ItemTitle.
    int ItemId = 0, ItemNum = 0;
};

class PartsDialogDonationRequestConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> topConfirmText, itemName, itemTitle, itemNum, cautionText;
    Ref<ItemIcon> itemIcon;
    // Active just when CautionText isn't empty.
    Ref<UISprite> cautionExclamation;
};
