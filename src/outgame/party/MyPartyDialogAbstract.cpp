/*
 * Runs a list of saved parties: it follows the header's tab and order, sorts the parties of that
 * tab and passes them to the scroll controller, which calls back to have each plate filled.
 * currentTab and sortOrder are the state that every refresh starts from. InitCommon has to come
 * first, since it sets the references that all the other methods use. What a tap on a plate does
 * is left to the subclass.
 */
#include "outgame/party/MyPartyDialogAbstract.h"

#include "outgame/party/PartsCommonMyPartyPlate.h"
#include "outgame/party/PartsMyPartyHeader.h"
#include "outgame/party/PartsMyPartyScrollController.h"
#include "outgame/party/PartyDialogs.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"

void MyPartyDialogAbstract::InitCommon(PartsDialogCommonMyParty& host, Shared<ParamDialogCommonMyParty> dialogParam,
                                       Ref<PartsMyPartyHeader> header, Ref<PartsMyPartyScrollController> scroll)
{
    dialog = &host;
    param = dialogParam;
    headerParts = header;
    scrollController = scroll;
    headerParts->tabChangeCallback = Bind(this, &MyPartyDialogAbstract::HeaderPartsTabChangeCall);
    headerParts->OrderClickCallback = Bind(this, &MyPartyDialogAbstract::HeaderPartsOrderCall);
    headerParts->editClickCallback = Bind(this, &MyPartyDialogAbstract::headerPartsEditCall);
    headerParts->SetupHeaderParts(param->MyPartyTabIndex, sortOrder);
    headerParts->SetupCategoryEditButton(param->IsCategoryEdit);
    // Has to be set before the call below, which gives the list its first data.
    scrollController->fillPlate = Bind(this, &MyPartyDialogAbstract::FillPlate);
    // Called by hand for the tab that is open at the start; until then currentTab is null and
    // UpdateList can't run.
    HeaderPartsTabChangeCall(param->MyPartyTabIndex);
}

void MyPartyDialogAbstract::HeaderPartsTabChangeCall(int tabIndex)
{
    currentTab = MyPartyUtility::GetMyPartyTabFromTabIndex(tabIndex);
    UpdateList(true);
}

void MyPartyDialogAbstract::HeaderPartsOrderCall(UnitSort::eSortOrderType order)
{
    sortOrder = order;
    UpdateList();
}

void MyPartyDialogAbstract::headerPartsEditCall()
{
    // The edit is given the current tab, and the header refreshes its tab names when it is done.
    Dialogs::OpenMyPartyTabNameEdit(currentTab, Bind(headerParts, &PartsMyPartyHeader::UpdateTabInfo));
}

void MyPartyDialogAbstract::UpdateList(bool isReset)
{
    List<Shared<UserMyParty>> parties = UserData::Instance()->UserMyPartyDic[currentTab->TabNumber]->Party;
    bool isAscending = sortOrder == UnitSort::eSortOrderType::ASC;
    // Any order but ASC counts as descending: parties 1, 2, 3 then come as 3, 2, 1.
    parties.Sort([&](const auto& a, const auto& b) {
        return isAscending ? a->PartyNumber < b->PartyNumber : a->PartyNumber > b->PartyNumber;
    });
    scrollController->SetMyPartyData(parties, isReset);
}

void MyPartyDialogAbstract::FillPlate(PartsCommonMyPartyPlate& plate, const Shared<UserMyParty>& party)
{
    plate.onClickButton = Bind(this, &MyPartyDialogAbstract::onClickButton);
    plate.onClickDisabledButton = Bind(this, &MyPartyDialogAbstract::onClickDisableButton);
    // The subclass goes before SetData, so that its settings are on the plate when the data
    // arrives.
    SetupPlate(plate);
    plate.SetData(param->MyPartyPlateType, party);
}
