/*
 * Types a series of texts into the ID search dialog and checks after each whether OK is enabled,
 * then presses OK and checks which ID reaches the callback.
 */
#include "TestPlayingGame.h"
#include "engine/app/ScriptNames.h"
#include "outgame/clan/ClanDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUIInput.h"

#include <gtest/gtest.h>

// A number that was typed before would find somebody whom nobody looks for any more.
TEST(PlayerSearch, LooksForNobodyWithoutANumber)
{
    PlayingGame game;
    // Static, so that the lambda can write to it without a capture.
    static int sought;
    sought = 0;
    Dialogs::OpenIDSearchPlayer([](ClanDefine::eClanPlayerSearchCondition, int, int id) { sought = id; }, 2,
                                ClanDefine::eClanMemberViewType::SEARCH_PLAYER_ID_LIST);
    game.FramesUntil([] { return bool(DialogManager::Instance()->ObjectOf(eDialogId::ID_SEARCH_PLAYER)); });
    auto input = ScriptNames::Find("ID_SEARCH_PLAYER/idInput").object->GetComponent<CustomUIInput>();
    auto ok = ScriptNames::Find("ID_SEARCH_PLAYER/twoRightButton").object->GetComponent<CustomUIButton>();
    struct Case {
        const char* text;
        bool isEnough;
    };
    // "99999999999" is a number but too big for an int. "4321" must stay last, since its ID is the
    // one expected after the click.
    for (auto [text, isEnough] :
         {Case{"", false}, Case{"1234", true}, Case{"12x", false}, Case{"99999999999", false}, Case{"4321", true}}) {
        input->SetValue(text);
        EXPECT_EQ(isEnough, ok->IsEnabled()) << text;
    }
    ok->OnClick();
    // Gives the dialog some frames to deliver its answer.
    game.world.Frames(60);
    EXPECT_EQ(4321, sought);
}
