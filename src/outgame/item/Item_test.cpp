#include "TestPlayingGame.h"
#include "engine/ui/UILabel.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/item/ItemListSort.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSort.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

using namespace ItemListSort;
using UnitSort::eSortOrderType;

struct Items : testing::Test, PlayingGame {
    static std::string Sorted(eSortType type, eSortOrderType order, eTabIndex tab, const List<SortItemParam>& items)
    {
        std::string ids;
        for (const SortItemParam& item : SortItemList(type, order, items, tab))
            ids += std::to_string(item.ItemId) + " ";
        return ids;
    }
};

TEST_F(Items, AreSortedWithTheirIdsAsTheLastWord)
{
    List<SortItemParam> items = {{.ItemId = 3, .Possession = 5, .ItemType = 1},
                                 {.ItemId = 1, .Possession = 5, .ItemType = 2},
                                 {.ItemId = 2, .Possession = 9, .ItemType = 1}};
    EXPECT_EQ("2 3 1 ", Sorted(eSortType::POSSESSION, eSortOrderType::DESC, eTabIndex::ITEM, items));
    EXPECT_EQ("2 3 1 ", Sorted(eSortType::ITEM_TYPE, eSortOrderType::ASC, eTabIndex::ITEM, items));

    // Parts of equipment (a 4 or 3 in the fifth place from the right) follow the whole pieces.
    List<SortItemParam> equipment = {{.ItemId = 131010}, {.ItemId = 102020}, {.ItemId = 141010}, {.ItemId = 121010}};
    EXPECT_EQ("121010 102020 141010 131010 ",
              Sorted(eSortType::ITEM_TYPE, eSortOrderType::ASC, eTabIndex::EQUIP, equipment));
}

TEST_F(Items, AreDisabledWhereThereAreTooFew)
{
    auto icon =
        ResourceManager::Instance()->InstantiateAndGetComponent<ItemIcon>(eResourceId::PARTS_ITEM_ICON, nullptr);
    auto shows = [&] {
        Ref<SceneObject> label = icon->sceneObject->FindDescendant("numberLabel");
        return (label->IsActive() ? label->GetComponent<UILabel>()->Text() : "") +
               (icon->Button()->IsEnabled() ? "" : " disabled");
    };
    icon->SetMode(ItemIcon::Mode::USE_OTHER);
    icon->SetUseNum(5);
    icon->SetPossessionNum(3);
    EXPECT_EQ("[FF7C4E,D62146]5/3[-] disabled", shows());
    icon->SetPossessionNum(5);
    EXPECT_EQ("5/5", shows());
    icon->SetMode(ItemIcon::Mode::ONLY_USE_NUMBER);
    icon->SetPossessionNum(0);
    EXPECT_EQ("5", shows());
    icon->SetMode(ItemIcon::Mode::COMPOSITION);
    EXPECT_EQ("", shows());

    icon->SetStar(2, 5);
    EXPECT_EQ(2, icon->StarNum());
    icon->SetStar(2, 0);
    EXPECT_EQ(0, icon->StarNum());
}
