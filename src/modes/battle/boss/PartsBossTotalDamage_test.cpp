/*
 * Checks the display first alone, loaded from its template and driven by frames, then within a
 * whole battle whose category is switched to a clan battle. The number is read back from the
 * sprites and not from the total that is kept, so a wrong picture is noticed too. The times in the
 * star test are chosen to fall between the waits of playLargeUBEffect.
 */
#include "modes/battle/boss/PartsBossTotalDamage.h"

#include "battle/action/ActionParameterOnPrefab.h"
#include "battle/action/Skill.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/scene/Template.h"
#include "engine/ui/UISprite.h"
#include "modes/battle/TestBattleOnScreen.h"
#include "modes/clan_battle/ClanBattleTempData.h"

#include <gtest/gtest.h>

using enum eDamageEffectType;

// Place 0 holds the last digit, so each further one goes in front. Cutting 4 characters takes num_
// off the sprite's name, and hidden places are left out.
static std::string Shown(const PartsBossTotalDamage& display)
{
    std::string number;
    for (int i = 0; Ref<SceneObject> place = display.sceneObject->FindDescendant(std::to_string(i)); i++)
        if (place->IsActiveSelf())
            number = place->Find("normal")->GetComponent<UISprite>()->SpriteName().substr(4) + number;
    return number;
}

static float PlaceOf(const PartsBossTotalDamage& display)
{
    return display.sceneObject->FindDescendant("digits")->LocalPosition().x;
}

struct TotalDamageDisplay : PlayingGame {
    TotalDamageDisplay()
    {
        auto made = SceneObject::Instantiate(*Template::Load("battle_ui/BOSS_TOTAL_DAMAGE"));
        display = made->GetComponent<PartsBossTotalDamage>();
        display->Init(0, false);
    }
    void Pass(float seconds)
    {
        // The condition never holds, so the full count of frames runs: 0.15 seconds are 9.
        FramesUntil([] { return false; }, static_cast<int>(std::lround(seconds * 60)));
    }
    int Particles() const   // the stars that fly, and the flashes at their end
    {
        return display->sceneObject->Find("particles")->ChildCount();
    }

    Ref<PartsBossTotalDamage> display;
};

TEST(BossTotalDamage, StandsInTheMiddleOfItsPlateAndLightsUpWhatChanges)
{
    TotalDamageDisplay game;
    EXPECT_EQ("0", Shown(*game.display));
    struct Case {
        int64_t from, to;
        int changed;
        float moved;
    };
    // From 999 to 1000 one more place is used, hence the 12 to the right. The last case goes past
    // what 32 bits with a sign can hold.
    for (auto [from, to, changed, moved] :
         {Case{999, 1000, 4, 12}, Case{12345, 12399, 2, 0}, Case{12345, 12345, 1, 0}, Case{99, 100, 3, 12},
          Case{0, 7, 1, 0}, Case{2147483647, 2147483650, 2, 0}}) {
        game.display->SetDamage(from);
        float before = PlaceOf(*game.display);
        game.display->SetDamageNormal(to);
        EXPECT_EQ(std::to_string(to), Shown(*game.display));
        EXPECT_EQ(moved, PlaceOf(*game.display) - before) << to;
        EXPECT_EQ(changed, PartsBossTotalDamage::getChangeDigit(from, to)) << to;
    }
}

TEST(BossTotalDamage, StaysAsItIsWhileItIsHidden)
{
    TotalDamageDisplay game;
    game.display->SetActive(false);
    game.display->SetDamageNormal(5);
    game.display->SetDamageUB(6, LARGE, nullptr, {});
    // Shown again, it must not catch up: the hits were dropped when they came, not put off.
    game.display->SetActive(true);
    game.Pass(1);
    EXPECT_EQ("0", Shown(*game.display));
}

TEST(BossTotalDamage, WaitsForEachStarAndThenShowsTheNewestNumber)
{
    TotalDamageDisplay game;
    game.display->SetDamageUB(100, LARGE, nullptr, {});
    game.Pass(0.1f);
    game.display->SetDamageUB(250, LARGE, nullptr, {});
    // At 0.4 seconds both stars are under way, made at 0.2 and 0.3, and neither has arrived.
    game.Pass(0.3f);
    EXPECT_EQ(2, game.Particles());
    EXPECT_EQ("0", Shown(*game.display));
    // At 0.55 only the first star has arrived, at 0.5, but the second hit had already set the
    // total to 250 at 0.3.
    game.Pass(0.15f);
    EXPECT_EQ("250", Shown(*game.display));

    // Long enough for both flashes to end, so that the next hit finds free particles.
    game.Pass(1);
    game.display->SetDamageUB(300, LARGE, nullptr, {});
    game.display->SetDamageNormal(310);   // is quicker, and counts
    game.Pass(1);
    EXPECT_EQ("310", Shown(*game.display));
    EXPECT_EQ(4, game.Particles());   // the first ones, used again
}

TEST(BossTotalDamage, IsSeenInBattlesThatAreScoredByIt)
{
    BattleOnScreen game("boss");
    EXPECT_FALSE(game.header->BossTotalDamage()->sceneObject->IsActive());

    BattleOpening scored = ReadBattle(Assets::ReadFile("content/battles/boss.battle"));
    scored.stage->CurrentBattleCategory = eBattleCategory::CLAN_BATTLE;
    ViewBattle::Open(std::move(scored), nullptr);
    game.FramesUntil([] { return !ViewManager::Instance()->IsChanging(); }, 3600);
    auto view = dynamic_cast<ViewBattle*>(ViewManager::Instance()->CurrentView().Get());
    BattleManager& battle = *view->Battle();
    auto display = view->sceneObject->GetComponentInChildren<PartsBossTotalDamage>();
    ASSERT_TRUE(display);
    EXPECT_EQ("0", Shown(*display));

    UnitCtrl &boss = *battle.EnemyList[0], &member = *battle.UnitList[0];
    DamageData hit{.Target = &boss, .Source = &member, .Damage = 40, .DamageType = DamageData::eDamageType::NONE};
    boss.SetDamage(hit, {.hasEffect = false});   // counts, too
    boss.SetDamage(hit, {});
    EXPECT_EQ("80", Shown(*display));

    Skill burst;
    burst.SkillId = member.UnionBurstSkillId;
    hit.DamegeEffectType = LARGE;
    boss.SetDamage(hit, {.skill = &burst});
    // No frame has been run since the large hit, so its star is still to come.
    EXPECT_EQ("80", Shown(*display));
}
