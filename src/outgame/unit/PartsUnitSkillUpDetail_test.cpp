/*
 * Builds the skill panel from its template in a running game and presses its buttons, to check
 * that both the unit's level and the player's gold limit the rise.
 */
#include "outgame/unit/PartsUnitSkillUpDetail.h"

#include "TestPlayingGame.h"
#include "engine/scene/Template.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

TEST(SkillsOfManyLevels, RiseAsFarAsTheirUnitAndTheGoldAllow)
{
    constexpr int SOLENNE = 102301;
    PlayingGame game;
    auto panel = SceneObject::Instantiate(*Template::Parse("panel", "Top\n    panel template=unit/SKILL_UP_DETAIL\n"))
                     ->GetComponentInChildren<PartsUnitSkillUpDetail>();
    auto button = [&](const char* name) { return panel->sceneObject->FindDescendant(name)->GetComponent<CustomUIButton>(); };
    auto press = [&](const char* name) {
        button(name)->OnClick();
        game.world.Frames(20);
    };
    int unitLevel = UnitUtility::OwnUnit(SOLENNE).UnitLevel;
    SkillLevelInfo skill = UnitUtility::OwnUnit(SOLENNE).UnionBurst[0];
    // Two levels below the unit, so the counter ends at 2.
    skill.SkillLevel = unitLevel - 2;

    int decided = 0;
    panel->SetSkill(SOLENNE, skill, Bind(panel, [&] { decided = panel->AddSkillLevel(); }));
    // SetSkill starts the counter at 1, so this is the price of a single level.
    int price = panel->UseGoldNum();
    press("maxButton");
    EXPECT_GT(panel->UseGoldNum(), price);
    EXPECT_FALSE(button("plusButton")->IsEnabled());
    press("enhanceButton");
    EXPECT_EQ(2, decided);

    // Leaves enough for one level but not for two.
    UserData::Instance()->UpdateFreeGold(price);
    panel->SetSkill(SOLENNE, skill, nullptr);
    EXPECT_TRUE(button("enhanceButton")->IsEnabled());
    press("plusButton");
    EXPECT_FALSE(button("enhanceButton")->IsEnabled());

    // The counter now has 1 as both start and maximum, so plus is off, and the level itself
    // forbids the rise.
    skill.SkillLevel = unitLevel;
    panel->SetSkill(SOLENNE, skill, nullptr);
    EXPECT_FALSE(button("enhanceButton")->IsEnabled());
    EXPECT_FALSE(button("plusButton")->IsEnabled());
}
