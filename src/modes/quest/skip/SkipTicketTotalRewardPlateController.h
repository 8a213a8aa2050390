// What skipped runs have brought in all: pictures with their numbers, a few in a line.
#pragma once

#include "data/InventoryInfo.h"
#include "ui/widget/CustomUIScrollContentController.h"

class ItemIcon;

class PartsSkipTicketTotalRewardIcon final : public CustomUIScrollContentObject {
public:
    void Initialize(const InventoryInfo& reward);
    void Fields(FieldList& list) override;

private:
    Ref<ItemIcon> itemIcon;
};

class SkipTicketTotalRewardPlateController final : public CustomUIScrollContentController {
public:
    void Init(const List<InventoryInfo>& rewards);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<InventoryInfo> totalRewardList;
};
