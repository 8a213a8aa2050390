/*
 * Shows one saved party on a plate and passes taps on to the callbacks its owner has set. SetData
 * keeps the party and redraws the whole plate, so the same plate can be given another party later.
 * ShowUnits works out the total power and the restricted units; the buttons build on these, and
 * ParamOf hands them on with a tap.
 */
#include "outgame/party/PartsCommonMyPartyPlate.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/UnitParameter.h"
#include "engine/ui/UISprite.h"
#include "outgame/party/PartsMyPartyButtonGroup.h"
#include "player/UserData.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsCommonMyPartyPlate, categoryIcon, categoryName, partyNameLabel, totalPowerValue, editButton,
       unitIconNodeList, buttonGroup)

using namespace MyPartyDefine;

void PartsCommonMyPartyPlate::SetData(eMyPartyPlateType type, const Shared<UserMyParty>& party)
{
    userMyParty = party;
    ShowLabel(party->PartyLabelType, *categoryName, *categoryIcon);
    partyNameLabel->SetText(party->PartyName);
    editButton->SetActive(GetFunctionParam(type).NameEdit);
    editButton->onClick = {Bind(this, [this] { onClickNameEdit(userMyParty); })};
    // This must come before ShowButtons: IsEnabled counts the restrictionUnitIdList that is filled
    // here.
    ShowUnits();
    ShowButtons(type);
}

void PartsCommonMyPartyPlate::ShowUnits()
{
    // The icons are made once; later calls of SetData only refill them.
    if (unitIconList.IsEmpty())
        unitIconList = MyPartyUtility::CreateUnitIcons(unitIconNodeList, eUnitIconScale::NORMAL);
    List<int> places = MyPartyUtility::GetUnitIdList(*userMyParty);
    List<int> members = MyPartyUtility::CreateIdListFromMyPartyData(*userMyParty, {});
    currentTotalValue = 0;
    restrictionUnitIdList.Clear();
    for (int i = 0; i < places.Count(); i++) {
        UnitIcon& icon = *unitIconList[i];
        icon.SetUnitIconForUserUnit(places[i]);
        // An empty place takes taps only if the owner has set onClickEmptySlot.
        icon.ButtonObject()->SetCollider(places[i] == 0 && onClickEmptySlot);
        icon.ButtonObject()->onClick = {Bind(this, [this] { onClickEmptySlot(ParamOf(eFunctionType::ORGANIZE)); })};
        auto unit = UserData::Instance()->UnitParameterDictionary.Get(places[i], nullptr);
        // An empty place, or a unit not found among the player's own, adds no power and gets no
        // restriction.
        if (!unit)
            continue;
        currentTotalValue += unit->UniqueData->Power;
        updateUnitIconCondition(icon, members);
        if (icon.BottomSpriteType() != eUnitIconBottomLabel::NONE)
            restrictionUnitIdList.Set(places[i], icon.BottomSpriteType());
    }
    if (currentTotalValue)
        totalPowerValue->SetTextCurrency(currentTotalValue, eColorGradation::ParamEmphasisOrange);
    else
        totalPowerValue->SetText("");
}

void PartsCommonMyPartyPlate::ShowButtons(eMyPartyPlateType type)
{
    List<PartsMyPartyButtonGroup::Setting> buttons;
    // Each handler copies the function type, as button only refers into the list. ParamOf runs at
    // the tap and reports the state of that moment.
    for (const ButtonSetting& button : GetFunctionParam(type).FunctionList)
        buttons.Add({MyPartyUtility::GetPlateButtonText(type, button.FunctionType), button.IsBlue,
                     IsEnabled(button.FunctionType, type),
                     Bind(this, [this, function = button.FunctionType] { onClickButton(ParamOf(function)); }),
                     Bind(this, [this, function = button.FunctionType] { onClickDisabledButton(ParamOf(function)); })});
    buttonGroup->SetButtons(buttons);
}

bool PartsCommonMyPartyPlate::IsEnabled(eFunctionType function, eMyPartyPlateType type) const
{
    int count = MyPartyUtility::GetSetupPartyCount(*userMyParty);
    switch (function) {
    case eFunctionType::SELECT:
        // One unrestricted unit is enough: with a count of 3, two restricted units leave the
        // button on, three turn it off. A count of 0 turns it off too.
        return restrictionUnitIdList.Count() < count;
    case eFunctionType::COPY:
        // This plate type needs selectMyParty. One differing number is enough: tab 1, party 2 can
        // go to tab 2, party 2.
        if (type == eMyPartyPlateType::COPY_PLATE)   // anywhere but onto itself
            return selectMyParty->TabNumber != userMyParty->TabNumber ||
                   selectMyParty->PartyNumber != userMyParty->PartyNumber;
        return count > 0;
    case eFunctionType::CALL:
    case eFunctionType::CLEAR:
        return count > 0;
    default:
        return true;
    }
}

PlateButtonActionParam PartsCommonMyPartyPlate::ParamOf(eFunctionType function) const
{
    return {function, userMyParty, currentTotalValue, restrictionUnitIdList};
}
