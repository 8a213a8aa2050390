// A dialog with a few values by name, such as what somebody has before and after a purchase.
//
//     auto param = MakeShared<ParamDialogListing>();
//     param->MainText = "Buy it?";
//     param->AddItem(eTextId::GOLD, 12000, 9000, true);   "Gold   12,000 > 9,000", the second one in the colour of a loss
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/dialog/PartsDialogListingObject.h"

class UIGrid;

class ParamDialogListing final : public ParamDialogCommonAbstract {
public:
    static constexpr int ITEM_MAX_NUM = 3;   // for so many there is room

    ParamDialogListing();

    void AddItem(const DialogText& title, const std::string& text, eDialogTextColor color);
    void AddItem(const DialogText& title, const std::string& leftText, eDialogTextColor leftColor,
                 const std::string& rightText, eDialogTextColor rightColor);
    void AddItem(const DialogText& title, int64_t before, int64_t after, bool isCurrency);

    int ListingItemCount() const { return listingParamList.Count(); }
    PartsDialogListingObject::Param FetchParam(int index) const;          // empty where there is none
    Ref<PartsDialogListingObject> FecthListItemObject(int index) const;   // to change it while the dialog is open

    std::string MainText, FooterText;

private:
    friend class PartsDialogCommonListing;

    List<PartsDialogListingObject::Param> listingParamList;
    List<Ref<PartsDialogListingObject>> listingObjectRef;   // of the dialog that shows it
};

class PartsDialogCommonListing final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void StartShow() override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> headerText, footerText;
    Ref<UIGrid> listingGrid;
    List<Ref<PartsDialogListingObject>> listingObject;
    Shared<ParamDialogListing> listingParam;
    int gridCellCount = 0;
};
