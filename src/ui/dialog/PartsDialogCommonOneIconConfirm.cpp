/*
 * Fills a confirmation with a name, a value and a warning, and for a unit also shows its icon.
 * InitializeParam writes the texts and sets the name to full width; loadUnitIcon then adjusts the
 * name label to the length of the unit's name. This order matters, as the full width would
 * otherwise undo the narrower one. The icon is created once and reused by later openings.
 */
#include "ui/dialog/PartsDialogCommonOneIconConfirm.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/text/Unicode.h"
#include "engine/ui/UISprite.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogCommonOneIconConfirm, itemTitleDiscribe, itemName, itemTitle, itemNum, alertText, cautionExclamation,
       iconNode)

ParamDialogCommonOneIconConfirm::ParamDialogCommonOneIconConfirm()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_COMMON_ONE_ICON_CONFIRM)
{
}

void PartsDialogCommonOneIconConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    constexpr int ITEM_NAME_WIDGET_SIZE = 352;
    auto param = given.As<ParamDialogCommonOneIconConfirm>();
    if (!param)
        return;
    itemTitleDiscribe->SetText(param->ItemTitleDiscribe);
    itemName->SetText(param->ItemName);
    itemName->SetSize(ITEM_NAME_WIDGET_SIZE, itemName->Height());   // that of a short name was narrower
    itemTitle->SetText(param->ItemTitle);
    itemNum->SetText(eTextId::NUM, param->ItemNum);
    alertText->SetText(param->AlertText);
    // The sign belongs to the warning and goes when there is none.
    cautionExclamation->SetActive(!param->AlertText.empty());
    // For an item the icon's node is hidden and Id isn't used.
    bool isUnit = param->IconType == ParamDialogCommonOneIconConfirm::eIconType::UNIT;
    iconNode->SetActive(isUnit);
    if (isUnit)
        loadUnitIcon(param->Id);
}

// A long name stands in the middle and may grow; a short one begins where the other texts do.
void PartsDialogCommonOneIconConfirm::loadUnitIcon(int unitId)
{
    constexpr int UNIT_NAME_WIDGET_SIZE = 162, UNIT_NAME_LENGTH = 8;
    // Created under iconNode on the first call; later calls only give the same icon another unit.
    if (!unitIcon)
        unitIcon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, iconNode);
    unitIcon->SetUnitIconForUserUnit(unitId);
    unitIcon->SetTopLeftSprite(eUnitIconTopLeftSprite::LEVEL);
    unitIcon->SetScale(eUnitIconScale::BIG);
    unitIcon->SetBattlePosIconActive(true);
    auto unit = masterDataMgr->masterUnitData->Get(unitId);
    // The master data serves only to judge the length of the name, whose text came from the
    // parameters. If the unit isn't found, the label stays as it is.
    if (!unit)
        return;
    // Counted in UTF-16 units, so 8 is long and 7 short, and a character outside the basic plane
    // counts as two.
    if (Utf16Length(unit->UnitName) >= UNIT_NAME_LENGTH) {
        itemName->SetAlignment(TextAlignment::CENTER);
        itemName->SetOverflow(TextOverflow::RESIZE_HEIGHT);
    } else {
        itemName->SetAlignment(TextAlignment::LEFT);
        itemName->SetOverflow(TextOverflow::SHRINK_CONTENT);
        // Gives the shrinking text its limit: a short name has to fit into 162 instead of 352.
        itemName->SetSize(UNIT_NAME_WIDGET_SIZE, itemName->Height());
    }
}
