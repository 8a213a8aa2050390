// Which piece of equipment the player asks his clan for: all that he has had and that may be asked for, with what each
// gives.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsItemDetail;
class PartsItemListScrollController;
class PartsItemListSortButton;
class PartsOrderButton;

class ParamDialogItemRequest final : public ParamDialogCommonAbstract {
public:
    ParamDialogItemRequest();

    int SelectedEquipmentId = 0;
};

class PartsDialogItemRequest final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    void Select(int equipmentId);   // 0: there is none

    Ref<PartsItemListScrollController> itemList;
    Ref<PartsOrderButton> orderButton;
    Ref<PartsItemListSortButton> sortButton;
    Ref<PartsItemDetail> selectedItem;
    Ref<CustomUILabel> requestNumLabel;

    Shared<ParamDialogItemRequest> itemRequestParam;
};
