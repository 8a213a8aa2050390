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
        scrollCtrl->Init(mine->slots);
}

void PartsRoomMysetPlateController::Init(Shared<RoomMysetUIData> newSlots)
{
    slots = newSlots;
    Create(eResourceId::SCROLL_ITEM_PARTS_ROOM_MYSET_PLATE, slots->MysetParamDict.Count(), true);
}

void PartsRoomMysetPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsRoomMysetPlate>(
        contents, dataIndex, slots->MysetParamDict.Count(),
        [this](PartsRoomMysetPlate& plate, int index) { plate.SetData(slots->MysetParamDict[index + 1]); });
}
