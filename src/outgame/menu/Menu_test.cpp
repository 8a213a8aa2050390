/*
 * Opens the menu twice in a running game, and checks that the first-time question comes only once
 * and that the optional buttons fill the places from the front.
 */
#include "TestPlayingGame.h"
#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/app/ScriptRunner.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"

#include <gtest/gtest.h>

struct Menu : testing::Test, PlayingGame {
    Menu()
    {
        Screen::SetResolution(1280, 720, false);
        Application::Connect(world);
    }

    std::string PlaceOf(const char* button) { return world.Find(button)->Parent()->name; }
};

TEST_F(Menu, AsksOnceAndLeavesNoGapsForWhatAPlayerLacks)
{
    auto dialogs = DialogManager::Instance();
    Go(eViewId::MENU);
    EXPECT_TRUE(FramesUntil([&] { return dialogs->IsUse(eDialogId::FIRST_ENABLE_SETTING) && !dialogs->IsProcess(); }));
    // The cartoon button is hidden, so data transfer gets place 0, account transfer 1 and
    // performance 2.
    EXPECT_EQ("buttonPositionList0", PlaceOf("dataTransferButton"));
    EXPECT_EQ("buttonPositionList2", PlaceOf("performanceButton"));
    dialogs->CloseAll();
    EXPECT_TRUE(FramesUntil([&] { return !dialogs->IsOpen() && !dialogs->IsProcess(); }));
    EXPECT_EQ(1, SaveDataManager::Instance()->NotificationFavoriteCharaPush());

    UserData::Instance()->IsCartoonOpenSP = true;
    // The buttons are placed in StartView, so the menu has to be left and entered again before the
    // changed flag shows.
    Go(eViewId::MENU_ALBUM_TOP);
    Go(eViewId::MENU);
    world.Frames(60);
    EXPECT_FALSE(dialogs->IsOpen());
    EXPECT_EQ("buttonPositionList0", PlaceOf("cartoonButton"));
    EXPECT_EQ("buttonPositionList1", PlaceOf("dataTransferButton"));
}
