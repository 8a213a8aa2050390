// The list of layouts that the player has saved, or can.
#pragma once

#include "modes/room/layout/RoomMysetUIData.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

struct ParamDialogRoomMyset final : ParamDialogCommonAbstract {
    // It keeps a share of the data, so the slots live at least as long as the parameter.
    explicit ParamDialogRoomMyset(Shared<RoomMysetUIData> slots);

    const Shared<RoomMysetUIData> slots;
};

class PartsRoomMysetPlateController final : public CustomUIScrollContentController {
public:
    void Init(const RoomMysetUIData& data);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    // The scroll contents ask by a running index and not by a slot's key, hence this flat list.
    // The entries are shared, so what a plate changes in its slot is changed here too.
    List<Shared<RoomMysetUIData::Param>> slots;
};

class PartsDialogRoomMyset final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // The list sorts one step above its dialog: a depth of 10 gives 11.
    void SetDepth(int depth) override { scrollCtrl->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsRoomMysetPlateController> scrollCtrl;
};
