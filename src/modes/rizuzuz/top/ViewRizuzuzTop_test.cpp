/*
 * Opens the event screen as on a first visit, for an event whose movie cannot be found, and
 * expects the tutorial to come up as a screen all the same.
 */
#include "TestPlayingGame.h"
#include "engine/app/ScriptNames.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "rules/RizuzuzReserves.h"
#include "server/TestGameServer.h"

#include <gtest/gtest.h>

TEST(EventTop, ExplainsItselfAlsoWithoutItsMovie)
{
    constexpr int FAIR = 10023;
    TestGameServer server;
    // Set before the login, so that the session starts at this time.
    server.Obey("time 2019/04/06 12:00:00");
    PlayingGame game("UPDATE rizuzuz_schedule SET original_event_id = 10099");   // whose movie nobody has
    game.LogIn();
    RizuzuzUtility::SelectedEvent().InitializeRizuzuzData(FAIR);
    RizuzuzUtility::SetRizuzuzSave(RizuzuzUtility::eSaveType::FIRST_TRANSITION_RESERVE);
    game.Go(eViewId::RIZUZUZ_TOP);
    EXPECT_TRUE(game.FramesUntil([] { return ScriptNames::Find("TUTORIAL").isScreen; }));
}
