/*
 * Lets a battle on the screen run until the winners change over to the user interface, and
 * compares where they are seen just before and just after. Later it checks that they have arrived
 * where PlaceOf() wants them. Only the horizontal places are measured.
 */
#include "battle/unit/UnitCtrl.h"
#include "modes/battle/BattleCameraEffect.h"
#include "modes/battle/ResultLineUp.h"
#include "modes/battle/TestBattleOnScreen.h"
#include "ui/screen/LayerDefine.h"

#include <gtest/gtest.h>

TEST(ResultLineUp, BringsTheWinnersOutOfTheFieldWithoutALeap)
{
    BattleOnScreen game;
    BattleManager& battle = *game.view->Battle();
    auto playCamera = game.view->sceneObject->GetComponentInChildren<BattleCameraEffect>();
    // The first of the row speaks for all, since Form() changes their layers in one loop.
    auto isInField = [&] { return ResultLineUp::Row(battle)[0]->sceneObject->layer == LayerDefine::LAYER_DEFAULT; };
    auto placesOnScreen = [&] {
        List<float> places;
        for (const Ref<UnitCtrl>& unit : ResultLineUp::Row(battle)) {
            Vector3 place = unit->transform().LocalPosition();
            // In the field a place goes through the same conversion as in Form(); afterwards the
            // local x can be compared directly.
            places.Add(isInField() ? unit->sceneObject->Parent()->ToLocal().Point(playCamera->OnScreen(place)).x : place.x);
        }
        return places;
    };
    List<float> before;
    ASSERT_TRUE(game.FramesUntil(
        [&] {
            // Overwritten each time as long as they are in the field, so that in the end it holds
            // the last places before the change.
            if (isInField())
                before = placesOnScreen();
            return !isInField();
        },
        7200));
    List<float> now = placesOnScreen();
    for (int i = 0; i < now.Count(); i++)
        EXPECT_NEAR(before[i], now[i], 20) << i;

    game.Wait(30);
    now = placesOnScreen();
    for (int i = 0; i < now.Count(); i++)
        EXPECT_NEAR(ResultLineUp::PlaceOf(i, now.Count()), now[i], 0.1f) << i;
}
