/*
 * Joins the tabs, the name button and the order button to the three public callbacks. These are
 * read only at the moment of a click, so the owner may set them after SetupHeaderParts, but before
 * the first click.
 */
#include "outgame/party/PartsMyPartyHeader.h"

#include "outgame/party/MyPartyDefine.h"
#include "player/UserData.h"
#include "ui/unit/PartsOrderButton.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsMyPartyHeader, tabButtonObject, editButton, orderButton)

void PartsMyPartyHeader::SetupHeaderParts(int tabIndex, UnitSort::eSortOrderType order)
{
    tabButtonObject->SetTabButtonCallback(Bind(this, [this](int tab) { tabChangeCallback(tab); }));
    tabButtonObject->SetSelectedTab(tabIndex);
    editButton->onClick = {Bind(this, [this] { editClickCallback(); })};
    orderButton->ChangeObject(order);
    orderButton->Button()->onClick = {Bind(this, [this] {
        // The button is switched first and read afterwards, so the callback gets the new order and
        // not the one that was clicked.
        orderButton->ChangeObject(UnitSort::Opposite(orderButton->SortOrderType()));
        OrderClickCallback(orderButton->SortOrderType());
    })};
    UpdateTabInfo();
}

void PartsMyPartyHeader::SetupCategoryEditButton(bool isShown) { editButton->SetActive(isShown); }

void PartsMyPartyHeader::UpdateTabInfo()
{
    for (const auto& [number, info] : UserData::Instance()->UserMyPartyDic)
        tabButtonObject->SetTabLabel(MyPartyDefine::GetFromTabNumber(number), info->Tab->TabName);
}
