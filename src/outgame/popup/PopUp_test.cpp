/*
 * Plays the item pop-up with simulated fingers and checks what it leaves behind, then checks the
 * content it would show. HeldIcon opens the pop-up in its constructor, so its tests begin with an
 * icon that has already left its list. Hold and Release are a pair that can be repeated, and both
 * run frames until the change they wait for has happened. The PopUps tests call PopUpContent
 * directly and need no finger or icon.
 */
#include "TestPlayingGame.h"
#include "data/UnitParameter.h"
#include "data/eInventoryType.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/popup/PopUpContent.h"
#include "outgame/popup/PopUpDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"

#include <gmock/gmock.h>

// A finger holds the second of three icons.
struct HeldIcon : testing::Test, PlayingGame {
    Ref<SceneObject> list = SceneObject::Create("list");
    Ref<ItemIcon> icon;

    // Builds a list whose scale and icon positions aren't the defaults, so that an icon put back
    // without regard to its parent would show up as a wrong local position or scale.
    HeldIcon()
    {
        world.onInput = &Input::BeginFrame;
        for (float x : {-140, 0, 140}) {
            auto added = ResourceManager::Instance()->InstantiateAndGetComponent<ItemIcon>(eResourceId::PARTS_ITEM_ICON, list);
            added->sceneObject->SetLocalPosition({x, 20});
            // Keeps the icon at x = 0, which is the second one added and so Child(1) of the list.
            icon = x == 0 ? added : icon;
        }
        list->SetLocalScale({0.5f, 0.5f, 1});
        Hold();
    }

    // The finger must be down for two frames before the dialog is asked for. The wait ends when
    // the icon has another parent, which is how the tests tell that it is held.
    void Hold()
    {
        Input::FingerDown(0, {640, 360});
        world.Frames(2);
        Dialogs::OpenDialogPopUpItem(*icon, 20001, eInventoryType::Item);
        FramesUntil([this] { return icon->sceneObject->Parent() != list; });
    }

    // Lifts the finger and waits until the pop-up is no longer in use. The 30 frames after that
    // let whatever is still moving come to rest before a test looks at the icon.
    void Release()
    {
        Input::FingerUp(0, {640, 360});
        // One case puts a second finger down. It is lifted here for all of them, so that it can't
        // reach into the next case.
        Input::FingerUp(1, {100, 100});
        FramesUntil([] { return !DialogManager::Instance()->IsUse(eDialogId::POP_UP); });
        world.Frames(30);
    }
};

// The cases share one fixture and run in order, so a list scrolled to y = 300 stays there for
// those that follow. The expected position is local to the list and therefore the same each time.
TEST_F(HeldIcon, IsBackInItsPlaceWhateverHappensMeanwhile)
{
    struct Case {
        const char* meanwhile;
        std::function<void()> happens;
    };
    for (const Case& event : std::initializer_list<Case>{
             {"nothing", [] {}},
             {"the list scrolls", [this] { list->SetLocalPosition({0, 300}); }},
             {"the list is hidden and shown again", [this] { list->SetActive(false); list->SetActive(true); }},
             {"a second finger comes", [] { Input::FingerDown(1, {100, 100}); }},
             {"the program is put away",
              [] { ApplicationListener::TellAll([](ApplicationListener& all) { all.OnApplicationPause(true); }); }},
             {"another finger wants another icon",
              [this] { Dialogs::OpenDialogPopUpItem(*list->Child(0)->GetComponent<ItemIcon>(), 1, eInventoryType::Item); }}}) {
        SCOPED_TRACE(event.meanwhile);
        // The constructor already holds the icon for the first case. Later cases find it back in
        // the list and have to take it again.
        if (icon->sceneObject->Parent() == list)
            Hold();
        EXPECT_TRUE(DialogManager::Instance()->IsUse(eDialogId::POP_UP));
        event.happens();
        world.Frames(30);
        Release();
        EXPECT_FALSE(DialogManager::Instance()->IsOpen());
        EXPECT_EQ(3, list->ChildCount());
        // The same place among its siblings matters as much as the position: the icon must be the
        // second child again, not the last.
        EXPECT_EQ(list->Child(1), icon->sceneObject);
        EXPECT_EQ((Vector3{0, 20, 0}), icon->sceneObject->LocalPosition());
        EXPECT_EQ((Vector3{1, 1, 1}), icon->sceneObject->LocalScale());
        EXPECT_TRUE(icon->sceneObject->IsActive());
    }
}

// The held icon has another parent when the list is destroyed, yet it must be gone too and the
// dialog must still close.
TEST_F(HeldIcon, GoesWithItsList)
{
    list->Destroy();
    Release();
    EXPECT_FALSE(icon);
    EXPECT_FALSE(DialogManager::Instance()->IsOpen());
}

TEST_F(HeldIcon, LeavesNothingBehind)
{
    auto countObjects = [] { return DialogManager::Instance()->sceneObject->GetComponentsInChildren<Component>(true).Count(); };
    Release();
    // Counted after the first round, so that objects made once and kept for later use aren't taken
    // for a leak. Inactive ones are counted as well.
    int before = countObjects();
    for (int i = 0; i < 100; i++) {
        Hold();
        Release();
    }
    EXPECT_EQ(before, countObjects());
}

struct PopUps : testing::Test, PlayingGame {};

// A possession of 0 or more is a count, even if the player owns none; a negative one means that
// there is nothing to count. Id 94002 has no count even when it is asked for as an Item.
TEST_F(PopUps, CountWhatThePlayerCanHave)
{
    struct Case {
        int id;
        eInventoryType type;
        bool isCounted;
    };
    for (auto [id, type, isCounted] : {Case{20001, eInventoryType::Item, true}, Case{100011, eInventoryType::Equip, true},
                                       Case{999999, eInventoryType::Equip, false}, Case{94002, eInventoryType::Item, false},
                                       Case{94002, eInventoryType::Gold, false}, Case{123, eInventoryType::Item, false},
                                       Case{0, eInventoryType::Stamina, false}, Case{987654, eInventoryType::RoomItem, false}})
        EXPECT_EQ(isCounted, PopUpContent::OfItem(id, type).possession >= 0) << id;
    EXPECT_EQ("Gold", PopUpContent::OfItem(94002, eInventoryType::Item).name);
}

TEST_F(PopUps, NameTheFiveStrongestWhoCanWearAPiece)
{
    constexpr int PIECE = 100011;
    auto& units = UserData::Instance()->UnitParameterDictionary;
    // Without the units of the test player, the seven below are the only candidates.
    units.Clear();
    struct Case {
        int id, level, power;
    };
    // The order is by level, then power, then id, each from high to low. Unit 2 leads with level
    // 30 despite its power of 100; at level 20 comes 5 with power 900, then 4 before 3 by id; unit
    // 1 is fifth, and 6 and 7 are cut off.
    for (auto [id, level, power] : {Case{1, 10, 500}, Case{2, 30, 100}, Case{3, 20, 100}, Case{4, 20, 100}, Case{5, 20, 900},
                                    Case{6, 5, 1}, Case{7, 4, 1}}) {
        auto unit = MakeShared<UnitParameter>();
        unit->UniqueData = MakeShared<UnitData>();
        unit->UniqueData->Id = id;
        unit->UniqueData->UnitLevel = level;
        unit->UniqueData->Power = power;
        // The piece is in two slots, but the unit must be named once.
        unit->UniqueData->EquipSlot = {{.Id = PIECE}, {.Id = PIECE}};
        units.Add(id, unit);
    }
    std::vector<int> ids;
    for (const auto& unit : PopUpContent::OfItem(PIECE, eInventoryType::Equip).units)
        ids.push_back(unit->UniqueData->Id);
    EXPECT_THAT(ids, testing::ElementsAre(2, 5, 4, 3, 1));
}
