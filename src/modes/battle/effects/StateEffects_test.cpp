/*
 * Checks the icons and effects of states, mostly on a unit in a battle on screen. States are set
 * and cured on the unit itself, and the tests then look at what has come of it: the list in its
 * UnitEffects, whether the effect's object is active, and the sprites on panels and gauges.
 * SetState gives no action, so the table of StateEffects alone decides what is seen.
 */
#include "battle/unit/UnitCtrl.h"
#include "engine/base/Format.h"
#include "engine/render/Atlas.h"
#include "engine/scene/Template.h"
#include "engine/ui/UISprite.h"
#include "modes/battle/AbromalStateIconController.h"
#include "modes/battle/BattleEffects.h"
#include "modes/battle/BattleUnitPanel.h"
#include "modes/battle/LifeGaugeController.h"
#include "modes/battle/TestBattleOnScreen.h"
#include "modes/battle/effects/UnitEffects.h"

#include <gtest/gtest.h>

static void SetState(UnitCtrl& unit, eAbnormalState state)
{
    unit.SetAbnormalState(state, {.Source = &unit, .Duration = 100, .MainValue = 1, .Action = nullptr});
}

// The icons below an object that can be seen, by their numbers
static std::string IconsOf(const Component& owner)
{
    std::string numbers;
    // Each number gets a blank behind it, so two icons read as "01 35 ". A sprite name shorter
    // than the prefix would make substr throw.
    for (const Ref<UISprite>& sprite :
         owner.sceneObject->GetComponentInChildren<AbromalStateIconController>(true)->sceneObject->GetComponentsInChildren<UISprite>())
        numbers += sprite->SpriteName().substr(std::string("icon_status_").size()) + " ";
    return numbers;
}

TEST(StateIcon, OfEveryKindIsDrawn)
{
    BootedGame game;
    // Two digits, so kind 1 is looked up as icon_status_01.
    for (int i = 1; i < static_cast<int>(eStateIconType::NUM); i++)
        EXPECT_TRUE(Assets::Load<Atlas>("battle")->Find(Format("icon_status_{0:D2}", i))) << i;
}

TEST(StateEffects, AreSeenAsLongAsTheState)
{
    using enum eAbnormalState;
    BattleOnScreen game;
    UnitCtrl& unit = *game.view->Battle()->UnitList[0];
    for (int i = 1; i < static_cast<int>(NUM); i++) {
        auto state = static_cast<eAbnormalState>(i);
        // These four have no row in the table of StateEffects. A new state without a row fails
        // here until it is named too.
        bool isSeen = state != NO_EFFECT_SLIP_DAMAGE && state != ACCUMULATIVE_DAMAGE && state != WARDING && state != STONE;
        SetState(unit, state);
        // Only repeating effects are filed, so this also fails when a state's template does not
        // repeat.
        EXPECT_EQ(isSeen, !UnitEffects::Of(unit).states.IsEmpty()) << i;
        // Whatever stayed behind would make the next state look seen, so each round must end with
        // an empty list.
        unit.CureAllAbnormalState();
        EXPECT_TRUE(UnitEffects::Of(unit).states.IsEmpty()) << i;
    }
}

TEST(StateEffects, VanishWithTheirUnitAndComeBackWithIt)
{
    BattleOnScreen game;
    UnitCtrl& unit = *game.view->Battle()->UnitList[0];
    SetState(unit, eAbnormalState::DARK);
    // Reads the first entry anew each time, so the state has to last until the final check.
    auto isSeen = [&] { return UnitEffects::Of(unit).states[0].effect->sceneObject->IsActive(); };
    auto hiding = Template::Parse("test", R"(Hiding
    .ChangeColorEffect startDuration=0.1 duration=0.2 endDuration=0.1 multiplyColor=#ffffff00)");
    game.view->sceneObject->GetComponentInChildren<BattleEffects>()->Play(hiding, unit, {});
    EXPECT_TRUE(isSeen());
    // The two waits hang on the durations in the template above: the first must end while the
    // figure is hidden, the second after it has come back.
    game.Wait(15);
    EXPECT_FALSE(isSeen());
    game.Wait(20);
    EXPECT_TRUE(isSeen());
}

TEST(StateIcon, StandsOverTheUnitAndOnItsPanelUntilTheStateEnds)
{
    BattleOnScreen game;
    UnitCtrl& unit = *game.view->Battle()->UnitList[0];
    game.Wait(60);
    SetState(unit, eAbnormalState::SILENCE);
    unit.SetBuffParam({.Kind = BuffParamKind::ATK, .Value = 5, .Time = 100, .Source = nullptr});
    game.Wait(2);
    int panels = 0, gauges = 0;
    auto count = [&](const std::string& icons) {
        panels = gauges = 0;
        for (const Ref<BattleUnitPanel>& panel : game.view->sceneObject->GetComponentsInChildren<BattleUnitPanel>())
            panels += IconsOf(*panel) == icons;
        // The whole row must match, so one icon too many or another order counts as none.
        for (const Ref<LifeGaugeController>& gauge : game.view->sceneObject->GetComponentsInChildren<LifeGaugeController>())
            gauges += IconsOf(*gauge) == icons;
    };
    count("01 35 ");
    EXPECT_EQ(1, panels);
    EXPECT_EQ(1, gauges);
    unit.CureAllAbnormalState();
    game.Wait(2);
    // Curing takes the state's 35 but leaves the buff's 01.
    count("01 ");
    EXPECT_EQ(1, panels);
    EXPECT_EQ(1, gauges);
}
