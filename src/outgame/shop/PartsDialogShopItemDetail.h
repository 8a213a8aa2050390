// What a good of a shop is. For equipment also what it does, and who can wear it.
#pragma once

#include "outgame/item/ItemDetailInfo.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsEquipmentStatusGrid;
class PartsShopUnitIconListController;
class UITexture;

class ParamDialogShopItemDetail final : public ParamDialogCommonAbstract {
public:
    ParamDialogShopItemDetail(eResourceId layout, int itemId, eInventoryType type)
        : ParamDialogCommonAbstract(layout), ItemInfo(itemId, type)
    {
    }

    const ItemDetailInfo ItemInfo;
};

class PartsDialogShopItemDetail final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> itemNameLabel, discreptionLabel, possessionLabel;
    Ref<UITexture> icon;
    Ref<PartsEquipmentStatusGrid> statusSet;   // these of equipment
    Ref<PartsShopUnitIconListController> unitIconScroll;
    Ref<CustomUILabel> noEquipChara;   // nobody can
};
