/*
 * Collects named values as rows and shows them in a grid between a header and an optional footer.
 * The AddItem overloads all end in one list, which InitializeParam copies into the row widgets. It
 * also keeps the parameters, because StartShow needs them again to place header and footer, and
 * hands the widgets back to them so that callers can reach a row of the open dialog. StartShow
 * therefore relies on InitializeParam having run.
 */
#include "ui/dialog/PartsDialogCommonListing.h"

#include "core/util/ColorUtil.h"
#include "engine/ui/UIGrid.h"
#include "resource/ResourceId.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogCommonListing, headerText, Optional(footerText), listingGrid, listingObject)

ParamDialogListing::ParamDialogListing() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_COMMON_LISTING) {}

void ParamDialogListing::AddItem(const DialogText& title, const std::string& text, eDialogTextColor color)
{
    // A single value takes the right side, and the left one stays empty.
    AddItem(title, "", eDialogTextColor::None, text, color);
}

void ParamDialogListing::AddItem(const DialogText& title, const std::string& leftText, eDialogTextColor leftColor,
                                 const std::string& rightText, eDialogTextColor rightColor)
{
    listingParamList.Add({title.text, leftText, leftColor, rightText, rightColor});
}

// The former value is grey and the new one coloured by direction: 12000 to 9000 is a Decrement.
// Equal values count as an Increment.
void ParamDialogListing::AddItem(const DialogText& title, int64_t before, int64_t after, bool isCurrency)
{
    auto write = [isCurrency](int64_t value) { return isCurrency ? ToStringCurrency(value) : std::to_string(value); };
    AddItem(title, write(before), eDialogTextColor::Gray, write(after),
            after < before ? eDialogTextColor::Decrement : eDialogTextColor::Increment);
}

PartsDialogListingObject::Param ParamDialogListing::FetchParam(int index) const
{
    // Only the upper end is checked; the index must not be negative.
    return index < ListingItemCount() ? listingParamList[index] : PartsDialogListingObject::Param();
}

Ref<PartsDialogListingObject> ParamDialogListing::FecthListItemObject(int index) const
{
    // The list is filled by InitializeParam, so before the first opening this gives null. It holds
    // the hidden rows too.
    return index < listingObjectRef.Count() ? listingObjectRef[index] : nullptr;
}

void PartsDialogCommonListing::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    listingParam = param.As<ParamDialogListing>();
    if (!listingParam)
        return;
    headerText->SetText(ColorUtil::EnchantCode(eColor::GRAY, listingParam->MainText));
    if (footerText) {
        footerText->SetActive(!listingParam->FooterText.empty());
        footerText->SetText(ColorUtil::EnchantCode(eColor::GRAY, listingParam->FooterText));
    }
    // Whichever is fewer: five items with three row widgets show the first three. StartShow uses
    // this number for the height, not that of the items.
    gridCellCount = std::min(listingParam->ListingItemCount(), listingObject.Count());
    for (int i = 0; i < listingObject.Count(); i++) {
        listingObject[i]->SetActive(i < gridCellCount);
        if (i < gridCellCount)
            listingObject[i]->UpdateText(listingParam->FetchParam(i));
    }
    listingParam->listingObjectRef = listingObject;
}

void PartsDialogCommonListing::SetDepth(int depth)
{
    for (const auto& row : listingObject)
        row->SetDepth(depth);
}

// The header carries the rows and the footer. All of it moves up so that it stands in the middle.
void PartsDialogCommonListing::StartShow()
{
    constexpr int CELL_HEIGHT = 40, FONT_SPACE_PADDING = 5;
    if (!listingParam)
        return;
    // After InitializeParam has switched the rows on or off, so that the grid is laid out for
    // those now in use.
    listingGrid->Reposition();
    int gridY = static_cast<int>(listingGrid->sceneObject->LocalPosition().y);
    int height = listingParam->CalcAlertRiviseHeight() + gridCellCount * CELL_HEIGHT;
    if (footerText && !listingParam->FooterText.empty()) {
        // Below the rows: with the grid at -40 and two rows, -40 - 80 - 20 = -140.
        float y = static_cast<float>(gridY - gridCellCount * CELL_HEIGHT - CELL_HEIGHT / 2);
        footerText->sceneObject->SetLocalPosition({0, y, 1});
        height += DialogUtil::CalcLabelSpacingSize(*footerText) * DialogUtil::CalcLabelLineCount(*footerText);
    }
    // The distance from the header to the top of the first row, taken twice without a main text.
    // With the grid at -40, two rows, and neither alerts nor footer, it is 60, and the header goes
    // to (80 + 60 + 5) / 2 = 72. Without a main text it is 120 and the header goes to 102.
    int header = (CELL_HEIGHT / 2 - gridY) * (listingParam->MainText.empty() ? 2 : 1);
    headerText->sceneObject->SetLocalPosition({0, static_cast<float>((height + header + FONT_SPACE_PADDING) / 2), 1});
}
