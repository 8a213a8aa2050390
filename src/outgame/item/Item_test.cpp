/*
 * Checks the rules for items from the bottom up: sorting, kinds of ids and offered amounts first,
 * then the icon, the inventory list and the sell dialog in a playing game. The fixtures build on
 * PlayingGame, some with their own rows in item_data. The tests then put stock into UserData and
 * read results from returned lists or from labels and buttons found by name. What is opened or
 * scrolled needs frames to pass before it can be checked.
 */
#include "TestPlayingGame.h"
#include "data/ItemUtil.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "outgame/item/ItemDetailInfo.h"
#include "outgame/item/ItemDialogs.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/item/ItemInventoryList.h"
#include "outgame/item/ItemListIcon.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSort.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

using namespace ItemListSort;
using UnitSort::eSortOrderType;

struct Items : testing::Test, PlayingGame {
    // Puts a space after each id, the last one too, so the expected texts end with a space.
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
    // 2 leads with 9. The other two both have 5, and their ids fall as well under DESC: 3 before
    // 1.
    EXPECT_EQ("2 3 1 ", Sorted(eSortType::POSSESSION, eSortOrderType::DESC, eTabIndex::ITEM, items));
    // Type 1 comes first with its ids rising, 2 before 3, then type 2 with id 1.
    EXPECT_EQ("2 3 1 ", Sorted(eSortType::ITEM_TYPE, eSortOrderType::ASC, eTabIndex::ITEM, items));

    // Parts of equipment (a 4 or 3 in the fifth place from the right) follow the whole pieces.
    List<SortItemParam> equipment = {{.ItemId = 131010}, {.ItemId = 102020}, {.ItemId = 141010}, {.ItemId = 121010}};
    // Inside the two groups the ids do not simply rise, although the order is ASC: 121010 stands
    // before 102020, and 141010 before 131010.
    EXPECT_EQ("121010 102020 141010 131010 ",
              Sorted(eSortType::ITEM_TYPE, eSortOrderType::ASC, eTabIndex::EQUIP, equipment));
}

TEST(ItemIds, TellPiecesFromTheirParts)
{
    using enum ItemUtil::eEquipItemType;
    struct Case {
        int id;
        ItemUtil::eEquipItemType kind;
        eItemFilterType filter;
    };
    // Kind and filter are separate answers, and one cannot be derived from the other: the kind
    // BLUEPRINT occurs here with the filters FRAGMENT, BLUEPRINT and NONE.
    for (auto [id, kind, filter] : {Case{101011, EQUIPMENT, eItemFilterType::EQUIPMENT},
                                    Case{110000, FRAGMENT, eItemFilterType::BLUEPRINT},
                                    Case{120000, BLUEPRINT, eItemFilterType::FRAGMENT},
                                    Case{130011, BLUEPRINT, eItemFilterType::BLUEPRINT},
                                    Case{140000, BLUEPRINT, eItemFilterType::NONE}}) {
        EXPECT_EQ(kind, ItemUtil::GetEquipmentDataType(id)) << id;
        EXPECT_EQ(filter, GetEquipmentTypeForSortFilter(id)) << id;
    }
}

TEST(ItemNumbers, AreOfferedInStepsUpToAll)
{
    EXPECT_EQ(List{1}, ItemUtil::GetActiveNumbers(1));
    EXPECT_EQ((List{1, 2, 3, 4, 5, 6, 7, 8, 9, 10}), ItemUtil::GetActiveNumbers(10));
    // Single steps up to 10, then steps of five.
    EXPECT_EQ((List{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 25}), ItemUtil::GetActiveNumbers(25));
    // A large stock does not make a long list: 5000 pieces give 30 numbers.
    EXPECT_EQ(30, ItemUtil::GetActiveNumbers(5000).Count());
}

TEST_F(Items, AreDisabledWhereThereAreTooFew)
{
    auto icon =
        ResourceManager::Instance()->InstantiateAndGetComponent<ItemIcon>(eResourceId::PARTS_ITEM_ICON, nullptr);
    // Describes the icon in one text: the number, or nothing if its label is hidden, and then
    // whether the button is disabled.
    auto shows = [&] {
        Ref<SceneObject> label = icon->sceneObject->FindDescendant("numberLabel");
        return (label->IsActive() ? label->GetComponent<UILabel>()->Text() : "") +
               (icon->Button()->IsEnabled() ? "" : " disabled");
    };
    icon->SetMode(ItemIcon::Mode::USE_OTHER);
    icon->SetUseNum(5);
    icon->SetPossessionNum(3);
    // The need stands before the stock. With 3 of 5 the text is coloured and the button is off.
    EXPECT_EQ("[FF7C4E,D62146]5/3[-] disabled", shows());
    // Having exactly as many as needed is enough.
    icon->SetPossessionNum(5);
    EXPECT_EQ("5/5", shows());
    icon->SetMode(ItemIcon::Mode::ONLY_USE_NUMBER);
    // In this mode the stock does not matter: even with 0 the button stays on and the need is
    // shown without colour.
    icon->SetPossessionNum(0);
    EXPECT_EQ("5", shows());
    icon->SetMode(ItemIcon::Mode::COMPOSITION);
    EXPECT_EQ("", shows());

    icon->SetStar(2, 5);
    EXPECT_EQ(2, icon->StarNum());
    // With 0 as the second number no star is left, whatever the first one says.
    icon->SetStar(2, 0);
    EXPECT_EQ(0, icon->StarNum());
}

// Empties item_data and fills it with nine rows, so that the lists below can be named in full. The
// rows differ in type, in end time and in whether the player gets any.
struct ItemAlbum : testing::Test, PlayingGame {
    ItemAlbum()
        : PlayingGame("DELETE FROM item_data;"
                      " INSERT INTO item_data (item_id, item_name, item_type, end_time) VALUES"
                      " (1, 'held', 2, ''), (2, 'used up', 2, ''), (3, 'never had', 2, ''),"
                      " (4, 'over', 2, '2000/01/01 00:00:00'), (5, 'coin', 12, ''), (6, 'memory', 11, ''),"
                      " (60001, 'ticket', 13, ''), (60011, 'next ticket', 13, ''), (60002, 'gacha ticket', 13, '')")
    {
    }
};

TEST_F(ItemAlbum, HasWhatThePlayerEverHeld)
{
    auto user = UserData::Instance();
    for (int id : {1, 4, 5, 6, 60011})
        user->updateUserInventory(eInventoryType::Item, id, 3);
    // Updating to 0 leaves a trace that the item was held, unlike 3, for which there is no update.
    user->updateUserInventory(eInventoryType::Item, 2, 0);
    // A question mark follows what is not entered as held. The time is fixed so that end times do
    // not depend on the clock.
    auto list = [](eTabIndex tab, bool isAlbum) {
        std::string text;
        for (const SortItemParam& item : CreateInventoryList(tab, isAlbum, TimeUtil::ToUnixTime("2018/04/02 13:00:00")))
            text += std::to_string(item.ItemId) + (item.Entry ? "" : "?") + " ";
        return text;
    };
    // 2 is used up, 4 ended in 2000, and neither the coin, the memory nor the held ticket 60011
    // belongs in this list.
    EXPECT_EQ("1 ", list(eTabIndex::ITEM, false));
    // The album adds 2, which was held once, and 3, which was not. 60001 counts as held through
    // 60011, which has no entry of its own. 60002 is unknown.
    EXPECT_EQ("1 2 3? 60001 60002? ", list(eTabIndex::ITEM, true));
    EXPECT_EQ("6 ", list(eTabIndex::MEMORY_PIECE, false));
}

// Which have no pictures here, and some no name
TEST_F(ItemAlbum, ShowsWhatItDoesNotKnow)
{
    // There is no row for 7. The details come out empty instead of failing.
    ItemDetailInfo unknown(7, eInventoryType::Item);
    EXPECT_EQ("", unknown.ItemName);
    EXPECT_EQ(0, unknown.SellPrice);
    UserData::Instance()->updateUserInventory(eInventoryType::Item, 1, 3);
    Go(eViewId::MENU_ITEM_LIST);
    // Nothing was clicked: the list chooses an entry by itself when it opens.
    EXPECT_EQ("held", world.Find("itemNameLabel")->GetComponent<UILabel>()->Text());
}

// Adds the ids 500001 to 500200 with stocks from 999 down to 800. The stock is given before the
// view is opened, as the list is to show it from the start.
struct ManyItems : testing::Test, PlayingGame {
    ManyItems()
        : PlayingGame("WITH RECURSIVE more(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM more WHERE n < 200)"
                      " INSERT INTO item_data (item_id, item_name, item_type) SELECT 500000 + n, 'Kind ' || n, 2 FROM more")
    {
        for (int i = 1; i <= 200; i++)
            UserData::Instance()->updateUserInventory(eInventoryType::Item, 500000 + i, 1000 - i);
        Go(eViewId::MENU_ITEM_LIST);
    }
};

TEST_F(ManyItems, GoRoundInFewCellsAndKeepTheChoice)
{
    constexpr int COLUMNS = 7, LINES_IN_SIGHT = 4;
    Ref<SceneObject> list = world.Find("itemListController"), cursor = world.Find("cursorObj");
    auto cells = list->GetComponentsInChildren<ItemListIcon>(true);
    // At most 7 * (4 + 2) = 42 cells for 200 items: the lines in sight and two more.
    EXPECT_GE(COLUMNS * (LINES_IN_SIGHT + 2), cells.Count());
    // Index 8 is the ninth cell, which holds 500009.
    cells[8]->sceneObject->GetComponent<CustomUIButton>()->OnClick();
    // The cursor hangs under the chosen cell, so its parent tells the item. 0 means that the
    // cursor is hidden.
    auto chosen = [&] { return cursor->IsActive() ? cursor->Parent()->GetComponent<ItemListIcon>()->ItemId : 0; };
    EXPECT_EQ(500009, chosen());
    auto view = list->GetComponentInChildren<UIScrollView>();
    view->MoveRelative({0, 2000});
    world.Frames(3);
    // The cell may show another item by now, so the cursor must not stay on it.
    EXPECT_EQ(0, chosen());
    view->MoveRelative({0, -2000});
    world.Frames(3);
    // The choice belongs to the item, not to the cell, and comes back with it.
    EXPECT_EQ(500009, chosen());
    EXPECT_EQ("Kind 9", world.Find("itemNameLabel")->GetComponent<UILabel>()->Text());
}

TEST_F(Items, AreSoldAsFarAsThereIsRoomForTheGold)
{
    constexpr int BUTTON = 21001, MOST = 999999999;   // three for 500 each
    auto dialogs = DialogManager::Instance();
    // A room of 5000 would do for ten, but there are three. 1499 / 500 gives 2. 499 / 500 gives 0:
    // the number stays at 1 and the button is off.
    for (auto [room, most] : {std::pair(5000, "3"), {1499, "2"}, {499, "1 refused"}}) {
        // Paid gold counts towards the total too, so it is set to 0 to leave exactly the wanted
        // room.
        UserData::Instance()->UpdatePaidGold(0);
        UserData::Instance()->UpdateFreeGold(MOST - room);
        Dialogs::OpenItemSell({BUTTON, eInventoryType::Item}, nullptr);
        EXPECT_TRUE(FramesUntil([&] { return dialogs->IsUse(eDialogId::ITEM_SELL) && !dialogs->IsProcess(); }));
        world.Find("maxButton")->GetComponent<CustomUIButton>()->OnClick();
        bool isEnabled = world.Find("twoRightButton")->GetComponent<CustomUIButton>()->IsEnabled();
        EXPECT_EQ(most, world.Find("numberLabel")->GetComponent<UILabel>()->Text() + (isEnabled ? "" : " refused"));
        dialogs->CloseAll();
        // The old dialog must be gone before the next round, which looks for its labels and
        // buttons by the same names.
        EXPECT_TRUE(FramesUntil([&] { return !dialogs->IsOpen() && !dialogs->IsProcess(); }));
    }
}
