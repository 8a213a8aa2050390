/*
 * One test builds the skill panel from its template and works it as a player would, by calling the
 * first click handler of its named buttons. After each press it reads the panel's public numbers
 * and which buttons are enabled, then gives it a skill at its limit and one not yet learnt.
 */
#include "outgame/unit/detail/PartsUnitSkillUpDetail.h"

#include "TestPlayingGame.h"
#include "data/UnitData.h"
#include "engine/scene/Template.h"
#include "rules/OwnUnits.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

// Solenne has level 5, and her union burst level 3.
TEST(LevelsOfASkill, AreChosenUpToItsUnitsAndPaidTogether)
{
    constexpr int SOLENNE = 102301, LEVEL_4 = 464, LEVEL_5 = 600;
    PlayingGame game;
    auto panel = SceneObject::Instantiate(*Template::Load("parts/PartsUnitSkillUpDetail"))
                     ->GetComponent<PartsUnitSkillUpDetail>();
    auto button = [&](const char* name) { return panel->sceneObject->FindDescendant(name)->GetComponent<CustomUIButton>(); };
    const UnitData& solenne = UnitUtility::OwnUnit(SOLENNE);
    static int enhanced;
    enhanced = 0;
    // One gold less than both levels cost, 464 + 600 - 1 = 1063, so that one level can be paid and
    // two cannot.
    UserData::Instance()->UpdateFreeGold(LEVEL_4 + LEVEL_5 - 1);
    panel->SetSkill(SOLENNE, 101, solenne.UnionBurst[0], [] { enhanced++; });

    struct Case {
        const char* pressed;
        int levels, gold;
        bool canHaveMore, canBeTrained;
    };
    // The order matters, as each press starts from the choice the last one left: minus takes 2
    // down to 1, and a second minus stays at 1.
    for (auto [pressed, levels, gold, canHaveMore, canBeTrained] :
         {Case{"resetButton", 1, LEVEL_4, true, true}, Case{"maxButton", 2, LEVEL_4 + LEVEL_5, false, false},
          Case{"minusButton", 1, LEVEL_4, true, true}, Case{"minusButton", 1, LEVEL_4, true, true},
          Case{"plusButton", 2, LEVEL_4 + LEVEL_5, false, false}}) {
        button(pressed)->onClick[0]();
        EXPECT_EQ(levels, panel->AddSkillLevel) << pressed;
        EXPECT_EQ(gold, panel->UseGoldNum) << pressed;
        EXPECT_EQ(canHaveMore, button("plusButton")->IsEnabled()) << pressed;
        EXPECT_EQ(canBeTrained, button("enhanceButton")->IsEnabled()) << pressed;
    }
    button("enhanceButton")->onClick[0]();
    EXPECT_EQ(1, enhanced);
    panel->SetSkill(SOLENNE, 101, {solenne.UnionBurst[0].SkillId, 5, 0}, nullptr);
    EXPECT_FALSE(button("enhanceButton")->IsEnabled()) << "no skill rises above its unit";
    panel->SetUnlockSkill(SOLENNE, 202, solenne.UnionBurst[0].SkillId);
    EXPECT_EQ(0, panel->UseGoldNum);
    EXPECT_FALSE(button("plusButton")->IsEnabled());
}
