// All that something would use up, under headings: gold, items and equipment, the best of each kind first.
#pragma once

#include "data/eInventoryType.h"
#include "outgame/item/ItemIconRow.h"
#include "rules/UnitCraft.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;

struct PromotionItemLine {
    eInventoryType type;
    UnitUtility::Materials items = {};   // none: the heading of its type
    int gold = 0;
};
List<PromotionItemLine> PromotionItemLines(const UnitUtility::CraftPlan& needed);

class PartsPromotionItemPlate final : public CustomUIScrollContentObject {
public:
    static constexpr int ITEM_ONLY_DATA_SIZE = 7;   // icons beside each other

    void SetUp(const PromotionItemLine& line);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> headerLabel, goldCostLabel, goldTotalLabel;
    Ref<SceneObject> headerObject, goldObject, itemContents;
    ItemIconRow icons;
};

class PartsPromotionItemScrollController final : public CustomUIScrollContentController {
public:
    void InitPromotionItemList(const UnitUtility::CraftPlan& needed);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<PromotionItemLine> itemList;
};
