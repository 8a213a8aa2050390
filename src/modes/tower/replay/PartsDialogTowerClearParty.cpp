/*
 * Lists how others have cleared a floor. The dialog shows either a notice or the scrolling list,
 * depending on whether there are clears at all. The list controller keeps the data it is given and
 * fills a plate whenever the scroll view asks for one by its index.
 */
#include "modes/tower/replay/PartsDialogTowerClearParty.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "modes/tower/replay/PartsTowerClearPartyPlate.h"
#include "resource/ResourceId.h"

FIELDS(PartsDialogTowerClearParty, scrollController, alertObject)

ParamDialogTowerClearParty::ParamDialogTowerClearParty(const List<TowerReplaySummary>& clears, int questId,
                                                       bool isExtra, const std::string& floorName)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_TOWER_CLEAR_PARTY), ReplayDataList(clears), QuestId(questId),
      IsExtra(isExtra)
{
    SetTitle(ConstText::Format(eTextId::CLEAR_PARTY_LIST_SUFFIX, floorName));
    SetOneButtonParam(eTextId::CLOSE, false);
}

void PartsTowerClearPartyListController::Initialize(const ParamDialogTowerClearParty& param)
{
    // Kept before the list is built, because callbackContentSetData reads these fields and
    // building the list may already call it.
    questCaptureList = param.ReplayDataList;
    questId = param.QuestId;
    isExtra = param.IsExtra;
    List<int> heights;
    // Plates differ in height from clear to clear, so each gets its own entry, with the gap to the
    // next included.
    for (const TowerReplaySummary& clear : questCaptureList)
        heights.Add(PartsTowerClearPartyPlate::HeightOf(clear, isExtra) + PartsTowerClearPartyPlate::GAP);
    CreateVariable(eResourceId::SCROLL_ITEM_TOWER_CLEAR_PARTY_PLATE, heights.Count(), heights, true);
    ForceItemUpdate();
}

void PartsTowerClearPartyListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsTowerClearPartyPlate>(
        contents, dataIndex, questCaptureList.Count(),
        [this](auto& plate, int index) { plate.SetData(questCaptureList[index], questId, isExtra); });
}

void PartsDialogTowerClearParty::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // A parameter of another type gives null here, and the dialog stays as it was.
    auto param = given.As<ParamDialogTowerClearParty>();
    if (!param)
        return;
    bool isEmpty = param->ReplayDataList.IsEmpty();
    alertObject->SetActive(isEmpty);
    scrollController->SetActive(!isEmpty);
    // Without clears the controller isn't set up at all, only hidden.
    if (!isEmpty)
        scrollController->Initialize(*param);
}
