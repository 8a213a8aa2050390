/*
 * Shows the received presents from UserData and asks the server for another page when the plate of
 * the last one is filled. The dialog itself requests nothing on opening, so the first page must be
 * in UserData by then.
 */
#include "outgame/present/PartsDialogPresentHistory.h"

#include "network/ApiManager.h"
#include "outgame/present/PartsPresentPlate.h"
#include "outgame/present/PresentRequests.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"

FIELDS(PartsDialogPresentHistory, presentController, alertObject)

void PartsDialogPresentHistory::InitializeParam(Shared<ParamDialogCommonAbstract>)
{
    bool isEmpty = UserData::Instance()->PresentHistory->PresentList.IsEmpty();
    presentController->SetActive(!isEmpty);
    alertObject->SetActive(isEmpty);
    // With an empty list no plates are created, so no further page is asked for either.
    if (!isEmpty)
        presentController->Init();
}

void PartsPresentHistoryPlateController::Init()
{
    // Page 0 is the one already loaded, so the first request from here asks for page 1.
    pageIndex = 0;
    Create(eResourceId::SCROLL_ITEM_PARTS_PRESENT_PLATE, UserData::Instance()->PresentHistory->PresentList.Count(),
           true);
    ForceItemUpdate();
}

void PartsPresentHistoryPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    const List<PresentParameter>& presents = UserData::Instance()->PresentHistory->PresentList;
    FillContents<PartsPresentPlate>(contents, dataIndex, presents.Count(),
                                    [&](PartsPresentPlate& plate, int index) { plate.ShowReceived(presents[index]); });
    if (dataIndex == presents.Count() - 1)
        requestNextPageHistory();
}

void PartsPresentHistoryPlateController::requestNextPageHistory()
{
    PresentInfo& history = *UserData::Instance()->PresentHistory;
    // Set once a page came short; without this, each return to the end of the list would send
    // another request.
    if (history.IsDataReceiveFinish)
        return;
    ApiManager::Instance()->AddPresentHistoryPostParam({.page = ++pageIndex});
    ApiManager::Instance()->Exec(Bind(this, [this] {
        PresentInfo& history = *UserData::Instance()->PresentHistory;
        // An answer without new presents leaves the plates alone. Otherwise they are created again
        // for the longer list.
        if (!history.LastCountUpdate())
            return;
        Create(eResourceId::SCROLL_ITEM_PARTS_PRESENT_PLATE, history.PresentList.Count(), false);
        ForceItemUpdate();
    }));
}
