/*
 * Plays through the unit screens and checks what they show and what they change. The tests of
 * screens go to a view, some after setting TempData, click on buttons found by name, let frames
 * pass, and read labels, open dialogs or the player's data. The lists of free skills and of used
 * materials are tested by calling their functions directly, without a view. The equipment tests
 * share a fixture built on a quest server, while the test of a refund signs in at a server whose
 * answer it writes itself.
 */
#include "TestPlayingGame.h"
#include "data/UnitParameter.h"
#include "engine/app/ScriptNames.h"
#include "network/AnsweringServer.h"
#include "outgame/unit/PartsFreeSkillList.h"
#include "outgame/unit/PartsPromotionItemScrollController.h"
#include "outgame/unit/detail/UnitLvUpPlates.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "rules/eUnitDetailStatus.h"
#include "server/TestQuests.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

struct UnitScreens : testing::Test, PlayingGame {
    std::string Text(const char* name) { return world.Find(name)->GetComponent<CustomUILabel>()->Text(); }
    void Press(const Ref<SceneObject>& object)
    {
        // The handler is called straight on the button, so nothing has to hit it on the screen.
        // Two frames then let the view take up the change before a test reads it.
        object->GetComponent<CustomUIButton>()->OnClick();
        world.Frames(2);
    }
    Ref<SceneObject> Sweet(int place)
    {
        // The place is an index into the plates in the order of the children, counted from 0, and
        // not an item id.
        auto plates = world.Find("UnitLvup(Clone)")->GetComponentsInChildren<PartsItemDecidePlate>();
        return plates[place]->sceneObject->Find("plusButton");
    }
};

TEST_F(UnitScreens, LeadFromTheListToAUnit)
{
    Go(eViewId::UNIT_TOP);
    Press(ScriptNames::Find("unit100101/uiButton").object);
    EXPECT_TRUE(FramesUntil([] { return ViewManager::Instance()->CurrentViewId() == eViewId::UNIT_DETAIL; }));
}

// From a quest that was recommended there, and not from what it lacked
TEST_F(UnitScreens, ForgetOnceHeIsBackThatThePlayerWasInAQuest)
{
    // The flag is set by hand, as if a quest had led here. Going to the view must be enough to
    // clear it, since nothing is pressed.
    TempData::Instance()->IsFromMainQuest = true;
    TempData::Instance()->PreviousUnitDetailStatus = static_cast<int>(eUnitDetailStatus::NONE);
    Go(eViewId::UNIT_DETAIL);
    EXPECT_FALSE(TempData::Instance()->IsFromMainQuest);
}

TEST_F(UnitScreens, ShowHowFarSweetsWouldBringAUnitButNotAboveThePlayer)
{
    constexpr int SOLENNE = 102301, JAM_BISCUITS = 0, CAKES = 2;
    SaveDataManager::Instance()->SetTutorialUnitLevelLimit(true);   // which nobody explains to him again
    TempData::Instance()->SelectedUnitId = SOLENNE;
    Go(eViewId::UNIT_DETAIL);
    Press(world.Find("tabObject")->Find("buttons1/button"));
    EXPECT_EQ("5", Text("labelLevel"));
    Press(Sweet(CAKES));
    world.Frames(20);
    // One cake takes the shown level from 5 to 11, while the owned unit still has level 5:
    // choosing sweets is only a preview.
    EXPECT_EQ("11", Text("labelLevel"));
    EXPECT_EQ(5, UnitUtility::OwnUnit(SOLENNE).UnitLevel);
    Press(Sweet(CAKES));
    world.Frames(20);
    // The second cake stops at 12, the highest that the player's own level allows. There the label
    // for the next level can't be found any more, and pressing another sweet brings the warning.
    EXPECT_EQ("12", Text("labelLevel"));
    EXPECT_FALSE(world.Find("nextExpLabel"));
    Press(Sweet(JAM_BISCUITS));
    EXPECT_EQ("Raise your player level first.", Text("warningLabel"));
}

TEST_F(UnitScreens, OfferTheSkillsOfOtherFormsOnceForAFreePlace)
{
    using enum eSkillLocationCategory;
    // Puts a unit with these ex skills among the player's units and returns its data, so that free
    // skills can still be given to it afterwards.
    auto add = [](int unitId, const List<int>& exSkills) {
        UnitData unit;
        unit.Id = unitId;
        for (int skillId : exSkills)
            unit.ExSkill.Add({skillId, 1, 0});
        auto parameter = MakeShared<UnitParameter>(MakeShared<UnitData>(unit));
        UserData::Instance()->UnitParameterDictionary.Set(unitId, parameter);
        return parameter->UniqueData;
    };
    Shared<UnitData> unit = add(100101, {1});
    unit->FreeSkill = {{11, 1, static_cast<int>(FREE_SKILL_1)}, {12, 1, static_cast<int>(FREE_SKILL_2)}};
    add(100102, {11, 12, 13});
    add(100103, {13, 14});
    add(100201, {15});   // another character
    std::string skills;
    for (const FreeSkill& skill : FreeSkillsFor(100101, FREE_SKILL_1))
        skills += std::to_string(skill.SkillId) + " ";
    // 11 sits in the place that is asked for and stays in the list, 12 sits in the other place and
    // drops out, 13 is known to two forms but comes once, and 14 comes from the third form. The
    // unit's own ex skill 1 and the other character's 15 don't appear.
    EXPECT_EQ("11 13 14 ", skills) << "its own can be taken out, that of the other place not";
}

// He has mastered an island, and found some equipment there.
struct WornEquipment : QuestsOfServer {
    WornEquipment() : QuestsOfServer(11002001) {}

    void Show(int unitId)
    {
        TempData::Instance()->SelectedUnitId = unitId;
        game.Go(eViewId::UNIT_DETAIL);
    }
    void Press(const char* name, int times = 1)
    {
        // The button is looked up once and clicked without a frame in between, so a second click
        // comes before anything that the first one left to later frames.
        auto button = ScriptNames::Find(name).object->GetComponent<CustomUIButton>();
        for (int i = 0; i < times; i++)
            button->OnClick();
        game.world.Frames(60);
    }
    bool IsWorn(int unitId, int slot)
    {
        // Waits for the player's data instead of a widget, as the slot may be filled only some
        // frames after the press. It gives false if that doesn't happen in the frames that are
        // allowed.
        return game.FramesUntil([&] { return UnitUtility::OwnUnit(unitId).EquipSlot[slot].IsSlot; });
    }
};

TEST_F(WornEquipment, IsTakenOnceHoweverOftenTheButtonIsPressed)
{
    constexpr int SOLENNE = 102301, CAP = 100015;
    Show(SOLENNE);
    // Counted before the cap is worn, so the last check doesn't depend on how many there are at
    // the start: two clicks must cost exactly one.
    int caps = user()->SearchPossession(eInventoryType::Equip, CAP);
    Press("slotParent/2/button");
    Press("equipmentContentsButton", 2);
    EXPECT_TRUE(IsWorn(SOLENNE, 2));
    // The count alone would also be right if a second request had been sent and turned down, so
    // the refusal is checked as well.
    EXPECT_EQ("", refusal);
    EXPECT_EQ(caps - 1, user()->SearchPossession(eInventoryType::Equip, CAP));
}

TEST_F(WornEquipment, LeadsToTheNextRankWhoseEquipmentMayNeedSweetsFirst)
{
    constexpr int TUMBLE = 102001, STAFF = 0;
    Show(TUMBLE);
    // The last check wants at least level 9, which proves a rise only from here. With another
    // level at the start the test stops at once.
    ASSERT_EQ(8, UnitUtility::OwnUnit(TUMBLE).UnitLevel);
    Press("rankUpButton");
    Press("BULK_PROMOTION_CONFIRM/twoRightButton");
    EXPECT_TRUE(game.FramesUntil([] { return DialogManager::Instance()->IsUse(eDialogId::BULK_CONFIRM_SMALL); }));
    EXPECT_EQ(2, UnitUtility::OwnUnit(TUMBLE).PromotionLevel);
    // Gives the dialog time to settle before its button is pressed.
    game.world.Frames(60);
    Press("BULK_CONFIRM_SMALL/oneButtonBlue");

    Press("slotParent/0/button");
    Press("equipmentContentsButton");
    // The dialog that confirmed the new rank now confirms the staff. Wearing it raises the level
    // too, which is why both the slot and the level are checked.
    Press("BULK_PROMOTION_CONFIRM/twoRightButton");
    EXPECT_TRUE(IsWorn(TUMBLE, STAFF));
    EXPECT_LE(9, UnitUtility::OwnUnit(TUMBLE).UnitLevel);
}

TEST(UnitsOfAnyServer, ShowTheirNewRankFirstAndThenWhatComesBack)
{
    // Declared before the game, so it is built first and destroyed last.
    AnsweringServer server;
    PlayingGame game;
    server.SignIn();
    // The answer to a promotion: rank 2 with six empty slots, and 12 pieces of item 22001 given
    // back, which makes 17 in stock.
    server.Answer("unit/promotion", R"({"unit_data": {
        "id": 100801, "get_time": 1522540800, "start_rarety": 1, "unit_rarity": 2, "unit_level": 9, "unit_exp": 1258,
        "promotion_level": 2, "union_burst": [], "main_skill": [], "ex_skill": [], "free_skill": [], "equip_slot": [
            {"id": 100021, "is_slot": false, "enhancement_level": 0, "enhancement_pt": 0},
            {"id": 100023, "is_slot": false, "enhancement_level": 0, "enhancement_pt": 0},
            {"id": 100025, "is_slot": false, "enhancement_level": 0, "enhancement_pt": 0},
            {"id": 100026, "is_slot": false, "enhancement_level": 0, "enhancement_pt": 0},
            {"id": 100027, "is_slot": false, "enhancement_level": 0, "enhancement_pt": 0},
            {"id": 100028, "is_slot": false, "enhancement_level": 0, "enhancement_pt": 0}], "unique_equip_slot": []},
        "refund_items": [{"id": 22001, "type": 2, "count": 12, "stock": 17, "received": 12}]})");
    TempData::Instance()->SelectedUnitId = 100801;
    game.Go(eViewId::UNIT_DETAIL);
    auto press = [&](const char* name) {
        game.world.Frames(60);
        ScriptNames::Find(name).object->GetComponent<CustomUIButton>()->OnClick();
    };
    auto opens = [&](eDialogId id) { return game.FramesUntil([=] { return DialogManager::Instance()->IsUse(id); }); };
    press("rankUpButton");
    EXPECT_TRUE(opens(eDialogId::BULK_CONFIRM_SMALL));
    // Checked while the dialog about the new rank is open: the one about the returned items must
    // wait until the first is closed with its button.
    EXPECT_FALSE(DialogManager::Instance()->IsUse(eDialogId::RETURN_ITEM));
    press("BULK_CONFIRM_SMALL/oneButtonBlue");
    EXPECT_TRUE(opens(eDialogId::RETURN_ITEM));
    // 17 is the stock from the answer, the total after the refund, and not the 12 that came back.
    EXPECT_EQ(17, UserData::Instance()->SearchPossession(eInventoryType::Item, 22001));
}

TEST_F(UnitScreens, ListWhatIsUsedUpUnderHeadings)
{
    constexpr int THREAD = 22001, BLADE = 100011, BETTER_BLADE = 100021;
    UnitUtility::CraftPlan needed{{{BLADE, 3}, {THREAD, 1}, {BETTER_BLADE, 2}}, 500};
    std::string text;
    for (const PromotionItemLine& line : PromotionItemLines(needed)) {
        // A gold of 0 is left blank, so headings and lines of items print no amount.
        text += NameOf(line.type) + ":" + (line.gold ? std::to_string(line.gold) : "");
        for (const auto& [id, count] : line.items)
            text += std::to_string(id) + "x" + std::to_string(count) + " ";
        text += "\n";
    }
    // Each kind starts with a heading line that holds nothing, and its contents follow. Gold comes
    // first, then items, then equipment, where 100021 stands before 100011 although the plan names
    // it later.
    EXPECT_EQ("Gold:\nGold:500\nItem:\nItem:22001x1 \nEquip:\nEquip:100021x2 100011x3 \n", text);

    // Sets the eight ids from 100011 to 100018, the first of which was there already, and 100021
    // makes nine. Two lines for gold, two for the item, and a heading with two lines of equipment
    // add up to seven.
    for (int id = BLADE; id < BLADE + 8; id++)
        needed.materials.Set(id, 1);
    EXPECT_EQ(7, PromotionItemLines(needed).Count()) << "nine pieces take two lines";
}
