/*
 * Tests the enchant dialog by pressing its buttons and reading its labels. The cases cover the
 * limit on points, the limit set by the player's gold, and a request that the server refuses. Open
 * counts successful enhancements through the callback, and Press plays frames so that labels are
 * read after they have settled.
 */
#include "data/UnitUtility.h"
#include "outgame/equipment/EnchantDialogs.h"
#include "outgame/equipment/PartsEquipmentIconController.h"
#include "server/TestQuests.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

// She wears a staff that can have two stars, for 20 and 40 points. Each costs 200 gold.
struct EnchantDialog : QuestsOfServer {
    static constexpr int UNIT = 100101, WAXED_THREAD = 1, SILVER_THREAD = 2;   // worth 10 and 50

    int enhancements = 0;

    void Open()
    {
        Dialogs::OpenEquipEnchant(UNIT, 0, Bind(DialogManager::Instance(), [this] { enhancements++; }));
        game.world.Frames(40);
    }
    Ref<SceneObject> Part(const char* name) { return game.world.Find(name); }
    std::string Text(const char* name) { return Part(name)->GetComponent<CustomUILabel>()->Text(); }
    bool IsEnabled(const char* name) { return Part(name)->GetComponent<CustomUIButton>()->IsEnabled(); }
    void Press(const Ref<SceneObject>& button)
    {
        auto pressed = button->GetComponent<CustomUIButton>();
        // Follows the button's state as a real tap would, so pressing a disabled one runs its
        // other handlers.
        for (const Action<>& action : pressed->IsEnabled() ? pressed->onClick : pressed->onDisabledClick)
            action();
        game.world.Frames(20);   // until the gauge stands still
    }
    Ref<SceneObject> Material(int place)
    {
        // Looked up afresh for each use, so no icon is held across a redraw.
        return game.world.Find("materials")->GetComponentsInChildren<PartsEquipmentItemIcon>()[place]->sceneObject;
    }
    void Add(int place) { Press(Material(place)->Find("curUIButton")); }
};

TEST_F(EnchantDialog, TakesMaterialsUpToTheTopAndBack)
{
    Open();
    EXPECT_FALSE(IsEnabled("runEnchantButton"));
    Add(WAXED_THREAD);
    EXPECT_EQ("10/20", Text("progressPointLabel"));
    // 10 points at 200 gold each.
    EXPECT_EQ("2,000", Text("useGoldLabel"));
    EXPECT_TRUE(IsEnabled("runEnchantButton"));
    Add(SILVER_THREAD);
    // 10 and 50 make 60, which is cut to the 40 of the second star.
    EXPECT_EQ("40/40", Text("progressPointLabel"));
    Add(SILVER_THREAD);
    EXPECT_EQ("40/40", Text("progressPointLabel")) << "more than the top isn't taken";
    Press(Material(WAXED_THREAD)->Find("minusButton"));
    // The 10 come off the capped 40. Taken off the full 60 they would leave 50, and the label
    // would still say 40/40.
    EXPECT_EQ("30/40", Text("progressPointLabel"));
    Press(Part("resetMaterialsButton"));
    EXPECT_EQ("0/20", Text("progressPointLabel"));
    EXPECT_FALSE(IsEnabled("runEnchantButton"));
}

TEST_F(EnchantDialog, OffersNothingThatTheGoldDoesNotReach)
{
    // Exactly the price of one waxed thread, 10 times 200. A silver thread costs 8,000 even if
    // just 40 of its points count.
    user()->UpdateFreeGold(2000);
    Open();
    auto isOffered = [&](int place) {
        return Material(place)->Find("curUIButton")->GetComponent<CustomUIButton>()->IsEnabled();
    };
    EXPECT_TRUE(isOffered(WAXED_THREAD));
    EXPECT_FALSE(isOffered(SILVER_THREAD));
    Add(WAXED_THREAD);
    // The first thread has used up the gold, so a second press must change nothing.
    EXPECT_FALSE(isOffered(WAXED_THREAD));
    Add(WAXED_THREAD);
    EXPECT_EQ("10/20", Text("progressPointLabel"));
}

TEST_F(EnchantDialog, KeepsWhatWasChosenWhenItIsRefused)
{
    Open();
    Add(WAXED_THREAD);
    // Makes the server answer the enhancement with an error; the second attempt below is expected
    // to succeed.
    server.Obey(
        R"(fault equipment/enhance code=102 {"server_error": {"status": 6, "title": "", "message": "Not now."}})");
    Press(Part("runEnchantButton"));
    game.FramesUntil([&] { return bool(close); });
    // Emptying close before calling it keeps a used handler from being taken for a new one.
    std::exchange(close, nullptr)();
    game.world.Frames(10);
    EXPECT_EQ("10/20", Text("progressPointLabel"));
    // The refusal must leave the chosen thread in place and not run the callback.
    EXPECT_EQ(0, enhancements);
    Press(Part("runEnchantButton"));
    game.FramesUntil([&] { return enhancements > 0; });
    game.world.Frames(5);
    EXPECT_EQ("10/20", Text("progressPointLabel"));
    // 10 points fall short of the 20 for the first star, so there is no bonus yet.
    EXPECT_EQ("+0", Text("additionalPointTotal"));
}
