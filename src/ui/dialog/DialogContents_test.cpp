/*
 * Checks what dialog contents show and how they react, mostly by opening real dialogs in a booted
 * game and reading their widgets. A test fills a parameter object, hands it to DialogManager, lets
 * frames pass where needed and then looks up the cloned plates by name. The pull-down test and the
 * radio label test need no open dialog. The parameter object stays in use after opening, as the
 * way to the rows on the screen.
 */
#include "TestPlayingGame.h"
#include "data/InventoryInfo.h"
#include "engine/ui/UISprite.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogPullDown.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/dialog/PartsDialogCommonListing.h"
#include "ui/dialog/PartsDialogCommonRadio.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

// Expects a number between two entries to pick the lower one: 15 lies between 10 and 20 and gives
// key 1. Above the last entry there is no such fallback, as 35 gives key 0 and not 3. Empty or
// unmatched text gives 0 too.
TEST(PullDown, BeginsWithTheEntryThatTheLabelShows)
{
    const PullDownItems levels{{0, "1"}, {1, "10"}, {2, "20"}, {3, "30"}}, words{{0, "Any"}, {1, "Few"}, {2, "3"}};
    struct Case {
        const char* text;
        const PullDownItems& items;
        bool isKeyIndex;
        int expected;
    };
    // Each case is copied, but its items stay a reference to one of the two lists above, which
    // outlive the loop. The text is printed on failure to tell the cases apart.
    for (auto [text, items, isKeyIndex, expected] :
         {Case{"10", levels, false, 1}, Case{"15", levels, false, 1}, Case{"30", levels, false, 3},
          Case{"35", levels, false, 0}, Case{"", levels, false, 0}, Case{"2", levels, true, 2},
          Case{"Few", words, false, 1}, Case{"5", words, false, 0}, Case{"3", words, true, 2}})
        EXPECT_EQ(expected, DialogPullDown::KeyOf(text, items, isKeyIndex)) << text;
}

// Base classes are constructed before members, so the game is booted by the time the manager is
// fetched.
struct DialogContents : testing::Test, BootedGame {
    Ref<DialogManager> dialogs = DialogManager::Instance();
};

// Equal values, 1100 and 1100, are expected in the colour of an increment, and an index past the
// last item gives an empty row instead of an error. Row objects exist only once the dialog is
// open, so the check for a missing one must come before opening.
TEST_F(DialogContents, ListValuesInTheColourOfTheirChange)
{
    auto param = MakeShared<ParamDialogListing>();
    param->AddItem("loss", 1200, 1100, true);
    param->AddItem("same", 1100, 1100, false);
    param->AddItem("owner", "Lissel", eDialogTextColor::None);
    EXPECT_EQ("1,200", param->FetchParam(0).LeftText);
    EXPECT_EQ(eDialogTextColor::Decrement, param->FetchParam(0).RightTextColor);
    EXPECT_EQ(eDialogTextColor::Increment, param->FetchParam(1).RightTextColor);
    EXPECT_EQ("", param->FetchParam(3).TitleText);
    EXPECT_FALSE(param->FecthListItemObject(0));

    dialogs->OpenSmallCommon(eDialogId::COMMON_SMALL_ITEMLISTING, param);
    // The owner row was added with a single value, so its left label is switched off.
    EXPECT_FALSE(param->FecthListItemObject(2)->LeftText()->sceneObject->IsActiveSelf());
    param->FecthListItemObject(0)->UpdateText({.TitleText = "changed"});   // while it is open
    EXPECT_EQ("changed", param->FecthListItemObject(0)->TitleText()->Text());
}

// An empty string means no change: the second call replaces the first label with "c", leaves "b"
// alone and adds "d". A label that was never set reads as empty.
TEST_F(DialogContents, KeepAnOptionsTextUntilItGetsAnother)
{
    auto param = MakeShared<ParamsDialogCommonRadio>();
    param->SetLabels("a", "b");
    param->SetLabels("c", "", "d");
    EXPECT_EQ("c", param->LabelOf(0));
    EXPECT_EQ("b", param->LabelOf(1));
    EXPECT_EQ("d", param->LabelOf(2));
    EXPECT_EQ("", param->LabelOf(3));
}

// Both kinds of row go through SetCommonParam: with two amounts it fills a DOUBLE plate, with one
// a SINGLE plate.
TEST(DialogRows, TellWhatThingsTakeInTheSameWords)
{
    PlayingGame game;
    auto param = MakeShared<ParamDialogBulkConfirm>();
    param->SetCommonParam(PartsDialogCommonItems::USE_CHARGE_JEWEL, 1500, 300);
    param->SetCommonParam(PartsDialogCommonItems::UNIT_POWER, 12345);
    List<InventoryInfo> items(6, {.Id = 20001, .Type = eInventoryType::Item, .Count = 2});
    param->SetItems(items);
    param->SetHeaderText("before");
    param->UpdateHeaderText("after");
    DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_CONFIRM_BIG, param);
    game.world.Frames(30);
    // Ends every label with a bar, so that one comparison covers the number of labels, their order
    // and any empty ones.
    auto labels = [&](const char* plate) {
        std::string texts;
        for (auto label : game.world.Find(plate)->GetComponentsInChildren<CustomUILabel>())
            texts += label->Text() + "|";
        return texts;
    };
    EXPECT_EQ("Takes jewels|1,500|Paid Jewels|300|", labels("DOUBLE(Clone)"));
    auto icons = game.world.Find("DOUBLE(Clone)");
    EXPECT_EQ("common_icon_jewel", icons->Find("icon0")->GetComponent<UISprite>()->SpriteName());
    EXPECT_EQ("", icons->Find("icon1")->GetComponent<UISprite>()->SpriteName());
    EXPECT_EQ("Power|12,345|", labels("SINGLE(Clone)"));
    EXPECT_EQ("×2|×2|×2|×2|×2|", labels("ITEM_ARRAY(Clone)")) << "the last one stands on a line of its own";
    EXPECT_EQ("after|", labels("SUB_TITLE(Clone)"));
}

// Starts at 3 with a step of 5. Plus gives 8, then 13 is cut to 12; minus gives 7, which the
// callback turns into 6. With the limit lowered to 9, maximum gives 9, minus gives 4, and the next
// minus would give -1 but stops at 1.
TEST_F(DialogContents, StepANumberOnlyAsFarAsItCanGo)
{
    int possible = 12;
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Middle);
    param->SetTransaction({.ResetNumber = 1, .StartNumber = 3, .TransactionValue = 5,
                           .CalcMaxTransaction = Bind(dialogs, [&] { return possible; }),
                           .UpdateCurrentNum = Bind(dialogs, [](int number) { return number == 7 ? 6 : number; })});
    dialogs->OpenMiddleCommon(eDialogId::BULK_CONFIRM_MIDDLE, param);
    world.Frames(30);
    auto row = world.Find("TRANSACTION(Clone)")->GetComponent<PartsDialogPlateObjectTransaction>();
    auto press = [&](const char* button) {
        row->sceneObject->Find(button)->GetComponent<CustomUIButton>()->OnClick();
        world.Frames(20);
        return row->CurrentNumber();
    };
    EXPECT_EQ(8, press("plusButton"));
    EXPECT_EQ(12, press("plusButton"));
    EXPECT_EQ(12, press("plusButton")) << "it is as high as it can be";
    EXPECT_EQ(6, press("minusButton")) << "whoever watches it has the last word";
    // The callback captured this variable by reference, so the open dialog meets the new limit at
    // the next press.
    possible = 9;
    EXPECT_EQ(9, press("maxButton"));
    EXPECT_EQ(4, press("minusButton"));
    EXPECT_EQ(1, press("minusButton"));
    EXPECT_EQ(9, press("maxButton"));
    EXPECT_EQ(1, press("resetButton"));
}
