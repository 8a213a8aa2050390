/*
 * Checks the unit list in two ways: by calling UnitCollection::Sorted and reading its lists, and
 * by opening views in a running game and pressing buttons by their script names. The fixtures
 * build on one another, and the derived ones hand SQL to the base to change the master data before
 * the test begins. Waiting is done in frames of the game, since dialogs and answers from the
 * server take some.
 */
#include "outgame/unit/UnitCollection.h"

#include "data/UnitUtility.h"
#include "engine/app/ScriptNames.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "rules/OwnUnits.h"
#include "rules/eUnitDetailStatus.h"
#include "server/TestQuests.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

// A player with memories of some who aren't there yet
struct Newcomers : QuestsOfServer {
    static constexpr int LISSEL = 100101, PICO = 100301, MARZI = 100401, FENNA = 101001, HADDER = 101101, DAY_DORMI = 101202,
                         VIONNE = 101401;

    explicit Newcomers(const std::string& masterChanges = "") : QuestsOfServer(0, {}, masterChanges) {}

    // Writes ids in list order and marks those that aren't owned yet: a ready 101101 and an owned
    // 100701 give "101101! 100701 ". A list shorter than count is simply written to its end.
    static std::string Names(const List<UnitListPlates::Unit>& units, int count)
    {
        std::string names;
        for (int i = 0; i < std::min(count, units.Count()); i++)
            names += std::to_string(units[i].unitId) + (units[i].type == UnitListPlate::UnitPlateType::NONE ? " " : "! ");
        return names;
    }
    static bool Has(const List<UnitListPlates::Unit>& units, int unitId)
    {
        for (const auto& unit : units)
            if (unit.unitId == unitId)
                return true;
        return false;
    }
    // A failed ASSERT_TRUE leaves this helper but not the test that called it, so the steps after
    // a missing button still run. The 60 frames let the press take effect before the next step.
    void Press(const std::string& name)
    {
        auto found = ScriptNames::Find(name);
        ASSERT_TRUE(found.object) << name << ": " << found.problem;
        found.object->GetComponent<CustomUIButton>()->OnClick();
        game.world.Frames(60);
    }
    // Waits for the dialog for up to 3600 frames, and is false only if it hasn't come by then.
    bool IsOpen(eDialogId id)
    {
        return game.FramesUntil([=] { return DialogManager::Instance()->IsUse(id); }, 3600);
    }
};

TEST_F(Newcomers, StandBeforeAllOthersOnceTheirMemoriesAreThere)
{
    using enum eUnitBattlePos;
    UnitCollection::Lists all = UnitCollection::Sorted({ALL});
    EXPECT_EQ("101101! 100401! 100701 100101 ", Names(all.first, 4)) << "whatever the order is";
    EXPECT_EQ("100301! 100901! 101501! ", Names(all.locked, 3)) << "by their stars";
    EXPECT_EQ(DAY_DORMI, all.locked[all.locked.Count() - 1].unitId) << "other forms come last";

    // Hadder was among the first and Pico among the locked when all positions were asked for. The
    // position filter has to take them out of both lists, and leave Marzi.
    UnitCollection::Lists front = UnitCollection::Sorted({FRONT});
    EXPECT_TRUE(Has(front.first, MARZI));
    EXPECT_FALSE(Has(front.first, HADDER));
    EXPECT_FALSE(Has(front.locked, PICO));

    // 101201 is the form that has to be owned before 101202 is offered. Taking it away must remove
    // the other from the next result.
    user()->UnitParameterDictionary.Remove(101201);
    EXPECT_FALSE(Has(UnitCollection::Sorted({ALL}).locked, DAY_DORMI)) << "without her first form";
}

// Two separate reasons to be hidden: for Pico the end time has passed, for Vionne the flag is 1
// where CanBeMet wants less than 1.
struct HiddenNewcomers : Newcomers {
    HiddenNewcomers()
        : Newcomers("UPDATE unit_data SET end_time = '2016/01/01 00:00:00' WHERE unit_id = 100301;"
                    "UPDATE unit_data SET only_disp_owned = 1 WHERE unit_id = 101401")
    {
    }
};

TEST_F(HiddenNewcomers, AreThoseWhoseTimeIsOver)
{
    UnitCollection::Lists all = UnitCollection::Sorted({eUnitBattlePos::ALL});
    EXPECT_FALSE(Has(all.locked, PICO));
    EXPECT_FALSE(Has(all.locked, VIONNE));
    // Shows that the list still has others, so the two checks above can't pass merely because it
    // is empty.
    EXPECT_TRUE(Has(all.locked, DAY_DORMI));
}

// Neither her voice nor her presentation is there.
struct SilentNewcomers : Newcomers {
    SilentNewcomers()
        : Newcomers("UPDATE unit_data SET rarity = 3 WHERE unit_id = 100401;"
                    "UPDATE unlock_unit_condition SET release_effect_type = 9")
    {
    }
};

TEST_F(SilentNewcomers, AreWelcomedAllTheSame)
{
    game.Go(eViewId::UNIT_TOP);
    auto button = ScriptNames::Find("unit100401/uiButton").object->GetComponent<CustomUIButton>();
    EXPECT_FALSE(button->IsEnabled());
    // A unit that isn't owned has a disabled button, yet a tap on it is still handled, and this is
    // what opens the release dialog.
    button->OnClick();
    ASSERT_TRUE(IsOpen(eDialogId::UNIT_RELEASE));
    game.world.Frames(60);
    Press("UNIT_RELEASE/twoRightButton");
    ASSERT_TRUE(IsOpen(eDialogId::BULK_CONFIRM_SMALL));
    game.world.Frames(60);
    Press("BULK_CONFIRM_SMALL/oneButtonBlue");
    // Looked up anew, as plates are renamed when they get another unit. An enabled button means
    // that the unit is owned now.
    EXPECT_TRUE(ScriptNames::Find("unit100401/uiButton").object->GetComponent<CustomUIButton>()->IsEnabled());
}

TEST_F(Newcomers, AreLookedForInQuestsAndTheListGoesOnThere)
{
    TutorialUtility::CreateContentReleaseIds();   // he has been told of all that is open
    SaveDataManager::Instance()->ClearContentReleaseSystemIds();
    // All of this has to be set before the view opens, which then brings up the dialog by itself
    // and clears the flag, so that it happens once.
    auto temp = TempData::Instance();
    temp->IsFromMainQuest = true;
    temp->PreviousUnitDetailStatus = static_cast<int>(eUnitDetailStatus::UNIT_RELEASE);
    temp->SelectedItemId = 31014;
    temp->SelectedItemNecessaryNum = 135;
    game.Go(eViewId::UNIT_TOP);
    EXPECT_TRUE(IsOpen(eDialogId::BULK_CONFIRM_BIG));
    EXPECT_FALSE(temp->IsFromMainQuest);
}

TEST_F(Newcomers, AndAllOthersStandAsThePlayerLeftThem)
{
    SaveDataManager::Instance()->SetViewUnitTopSortOrder(UnitSort::eSortOrderType::ASC);
    game.Go(eViewId::UNIT_TOP);
    Ref<SceneObject> weakest = ScriptNames::Find("unit105901").object;
    ASSERT_TRUE(weakest) << "they come first";
    float place = weakest->Position().y;
    // This turns the order round. The weakest unit is then either further down, with a smaller y,
    // or has no plate at all, because plates are made for the lines near the view.
    Press("orderButton/button");
    weakest = ScriptNames::Find("unit105901").object;
    EXPECT_TRUE(!weakest || weakest->Position().y < place);
    EXPECT_EQ(UnitSort::eSortOrderType::DESC, SaveDataManager::Instance()->ViewUnitTopSortOrder());
}

TEST_F(Newcomers, LooksAreKeptOnlyOnceTheServerHasTakenThem)
{
    TempData::Instance()->SelectedUnitId = LISSEL;
    TempData::Instance()->PossibleChangeSkinList = {LISSEL, FENNA};
    game.Go(eViewId::SELECT_SKIN);
    // Makes the server refuse the first change. The same change is tried again further down and is
    // then expected to succeed.
    server.Obey(R"(fault unit/change_skin code=102 {"server_error": {"status": 6, "title": "", "message": "Not now."}})");
    Press("iconRadio/radioObject1/button");
    Press("rightArrowButton");
    EXPECT_TRUE(game.FramesUntil([&] { return bool(close); }));
    // After the refusal the player's unit must be as before. Closing the message still moves on to
    // the next unit.
    EXPECT_FALSE(UnitUtility::OwnUnit(LISSEL).SkinData);
    close();
    EXPECT_TRUE(game.FramesUntil([] { return TempData::Instance()->SelectedUnitId == FENNA; }));

    game.world.Frames(60);
    Press("leftArrowButton");
    Press("iconRadio/radioObject1/button");
    Press("rightArrowButton");
    EXPECT_TRUE(game.FramesUntil([] { return bool(UnitUtility::OwnUnit(LISSEL).SkinData); }));
    // Only the icon was chosen, but what is kept must hold the SD look too.
    EXPECT_EQ(1, UnitUtility::OwnUnit(LISSEL).SkinData->IconSkinId);
    EXPECT_EQ(3, UnitUtility::OwnUnit(LISSEL).SkinData->SdSkinId);
}
