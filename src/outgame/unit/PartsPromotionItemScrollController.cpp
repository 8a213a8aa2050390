/*
 * Turns the gold and materials of a craft plan into a flat list of rows and draws them in a
 * scroll. InitPromotionItemList keeps the rows and gives the scroll one height for each; the
 * scroll then asks for a row by its index, and the plate shows it as a heading, a gold line or a
 * line of icons. No row stores which of the three it is: neither gold nor items means a heading.
 * The heights and SetUp both read it that way, so they have to change together.
 */
#include "outgame/unit/PartsPromotionItemScrollController.h"

#include "core/text/TextId.h"
#include "data/ItemUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPromotionItemPlate, headerLabel, goldCostLabel, goldTotalLabel, headerObject, goldObject, itemContents)

static int GradeOf(eInventoryType type, int id)
{
    if (type == eInventoryType::Equip)
        return ItemUtil::GetEquipmentData(id)->PromotionLevel;
    auto item = MasterDataManager::Instance()->masterItemData->Get(id);
    // An item without master data counts as level 0, so it sorts behind all with a higher one.
    return item ? item->PromotionLevel : 0;
}

List<PromotionItemLine> PromotionItemLines(const UnitUtility::CraftPlan& needed)
{
    List<PromotionItemLine> lines;
    // Two rows: the heading, which carries no gold, and then the sum itself.
    if (needed.gold > 0)
        lines.AddRange({{eInventoryType::Gold}, {.type = eInventoryType::Gold, .gold = needed.gold}});
    for (eInventoryType type : {eInventoryType::Item, eInventoryType::Equip}) {
        List<std::pair<int, int>> items;
        for (const auto& [id, count] : needed.materials)
            if (ItemUtil::DecisionItemType(id) == type)
                items.Add({id, count});
        items.Sort([type](const auto& a, const auto& b) { return GradeOf(type, a.first) > GradeOf(type, b.first); });
        if (!items.IsEmpty())
            lines.Add({type});
        for (int i = 0; i < items.Count(); i++) {
            // The heading above must stay without items, so even the first item opens a row of its
            // own. Nine items give a heading, a row with items 0 to 6 and a row with 7 and 8.
            if (i % PartsPromotionItemPlate::ITEM_ONLY_DATA_SIZE == 0)
                lines.Add({type});
            lines.Last().items.Add(items[i].first, items[i].second);
        }
    }
    return lines;
}

void PartsPromotionItemPlate::SetUp(const PromotionItemLine& line)
{
    bool isHeader = line.gold == 0 && line.items.Count() == 0;
    headerObject->SetActive(isHeader);
    goldObject->SetActive(line.gold > 0);
    itemContents->SetActive(line.items.Count() > 0);
    headerLabel->SetText(line.type == eInventoryType::Gold   ? eTextId::CONSUMPTION_GOLD
                         : line.type == eInventoryType::Item ? eTextId::CONSUMPTION_ITEM
                                                             : eTextId::CONSUMPTION_EQUIP);
    goldCostLabel->SetTextCurrency(line.gold);
    goldTotalLabel->SetTextCurrency(UserData::Instance()->TotalGold() - UserData::Instance()->SkillupCost);
    int place = 0;
    for (const auto& [id, count] : line.items) {
        ItemIcon& icon = icons.At(place++, itemContents);
        icon.SetId(id, line.type);
        icon.SetMode(ItemIcon::Mode::ONLY_POSSESSION_NUMBER);
        icon.SetPossessionNum(count);
    }
    // Icons that an earlier, fuller line left on this plate would otherwise stay. A heading or
    // gold line hides them from 0 on.
    icons.HideFrom(place);
}

void PartsPromotionItemScrollController::InitPromotionItemList(const UnitUtility::CraftPlan& needed)
{
    constexpr int HEADER_HEIGHT = 46, GOLD_HEIGHT = 62, ITEM_ONLY_HEIGHT = 98;
    itemList = PromotionItemLines(needed);
    List<int> sizeList;
    for (const PromotionItemLine& line : itemList)
        sizeList.Add(line.gold > 0 ? GOLD_HEIGHT : line.items.Count() > 0 ? ITEM_ONLY_HEIGHT : HEADER_HEIGHT);
    CreateVariable(eResourceId::SCROLL_ITEM_PARTS_PROMOTION_ITEM_PLATE, itemList.Count(), sizeList, true);
}

void PartsPromotionItemScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsPromotionItemPlate>(contents, dataIndex, itemList.Count(),
                                          [this](auto& plate, int index) { plate.SetUp(itemList[index]); });
}
