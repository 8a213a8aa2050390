/*
 * Fills a scrolling list with one plate for each slot of saved layouts. The dialog passes the data
 * from its parameter to the controller, which copies the dictionary's values into an indexed list;
 * each plate is then filled from that list by its index.
 */
#include "modes/room/layout/PartsDialogRoomMyset.h"

#include "modes/room/layout/PartsRoomMysetPlate.h"
#include "resource/ResourceId.h"

FIELDS(PartsDialogRoomMyset, scrollCtrl)

ParamDialogRoomMyset::ParamDialogRoomMyset(Shared<RoomMysetUIData> slots)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_MYSET), slots(slots)
{
}

void PartsDialogRoomMyset::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    if (auto mine = param.As<ParamDialogRoomMyset>())
        scrollCtrl->Init(*mine->slots);
}

void PartsRoomMysetPlateController::Init(const RoomMysetUIData& data)
{
    // Emptied first, so a second Init doesn't show the slots twice.
    slots.Clear();
    for (const auto& [place, slot] : data.MysetParamDict)
        slots.Add(slot);
    Create(eResourceId::SCROLL_ITEM_PARTS_ROOM_MYSET_PLATE, slots.Count(), true);
}

void PartsRoomMysetPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsRoomMysetPlate>(contents, dataIndex, slots.Count(),
                                      [this](PartsRoomMysetPlate& plate, int index) { plate.SetData(slots[index]); });
}
