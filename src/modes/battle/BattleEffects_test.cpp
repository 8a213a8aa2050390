#include "battle/BattleDefine.h"
#include "battle/BattleManager.h"
#include "battle/BattleState.h"
#include "battle/action/Skill.h"
#include "battle/effect/CircleEffectChild.h"
#include "battle/effect/SkillEffect.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/audio/SoundSource.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/scene/Template.h"
#include "engine/ui/UISprite.h"
#include "modes/battle/BattleCameraEffect.h"
#include "modes/battle/BattleEffects.h"
#include "modes/battle/PlainBattle.h"
#include "modes/battle/TestBattleOnScreen.h"
#include "modes/battle/effects/DamageEffectCtrl.h"
#include "modes/battle/effects/SkeletonFireArm.h"
#include "modes/battle/effects/TreasureEffectController.h"
#include "modes/battle/effects/UnitEffects.h"
#include "modes/battle/effects/UnitPlaces.h"
#include "ui/dialog/DialogManager.h"

#include <gtest/gtest.h>

// Whatever is seen and heard of it, the battle goes as without a screen: the same hash when each wave is decided.
TEST(BattleScreen, DoesNotChangeTheCourseOfABattle)
{
    auto decisionsOf = [](BattleManager& battle, List<std::string>& hashes) {
        battle.onDecided = Bind(&battle, [&] { hashes.Add(HashOfState(battle)); });
    };
    List<std::string> seen, unseen;
    {
        BattleOnScreen game;
        decisionsOf(*game.view->Battle(), seen);
        game.FramesUntil([&] { return game.view->Battle()->BattleResult != eBattleResult::INVALID_VALUE; }, 7200);
    }
    PlayingGame game;
    PlainBattle battle(ReadBattle(Assets::ReadFile("content/battles/first-quest.battle")));
    decisionsOf(battle.Battle(), unseen);
    battle.Play();
    EXPECT_EQ(3, seen.Count());
    EXPECT_EQ(unseen, seen);
}

TEST(StrikeBacks, GoAroundTheirBearerUntilTheyHaveStruck)
{
    BattleOnScreen game;
    BattleManager& battle = *game.view->Battle();
    UnitCtrl &bearer = *battle.UnitList[0], &attacker = *battle.EnemyList[0];
    auto seen = [&] {
        int count = 0;
        for (const auto& piece : game.view->sceneObject->GetComponentsInChildren<CircleEffectChild>())
            count += piece->sceneObject->IsActive();
        return count;
    };
    bearer.AddStrikeBacks({.StrikeBackType = StrikeBackData::eStrikeBackType::BOTH_GUARD,
                           .EffectType = eStrikeBackEffectType::TOY,
                           .Damage = 1},
                          3);
    game.Wait(2);
    EXPECT_EQ(3, seen());
    bearer.SetDamage({&bearer, &attacker, 10, DamageData::eDamageType::NONE}, {});
    EXPECT_EQ(2, seen());
    bearer.CureAllAbnormalState();
    game.Wait(5);
    EXPECT_EQ(0, seen());
}

TEST(DamageNumber, StandsInTheMiddleOfItsPlaces)
{
    PlayingGame game;
    auto number =
        SceneObject::Instantiate(*Template::Load("effects/unit_damage_effect"))->GetComponent<DamageEffectCtrl>();
    auto shown = [&] {   // from the left
        std::string sprites;
        for (int i = 7; i >= 0; i--)
            if (auto place = number->sceneObject->FindDescendant("NumSprites" + std::to_string(i));
                place->IsActiveSelf())
                sprites += " " + place->GetComponent<UISprite>()->SpriteName().substr(15);
        return sprites;
    };
    struct Case {
        const char* text;
        eDamageEffectColor color;
        const char* sprites;
        float x;
    };
    constexpr float PLACE = 33.75f;
    for (auto [text, color, sprites, x] :
         {Case{"407", eDamageEffectColor::YELLOW, " yellow_4 yellow_0 yellow_7", 2.5f * PLACE},
          Case{"-50", eDamageEffectColor::BLUE, " blue_minus blue_5 blue_0", 2.5f * PLACE},
          Case{"123456789", eDamageEffectColor::GREEN, " blue_minus blue_5 blue_0", 0}}) {   // too long
        number->ResetParameter(*Template::Load("effects/unit_damage_effect"));
        number->SetDamageText(text, color);
        EXPECT_EQ(sprites, shown()) << text;
        EXPECT_EQ(x, number->sceneObject->FindDescendant("NumContainer")->LocalPosition().x) << text;
    }
}

TEST(TotalDamage, IsShownOfWhomABurstHasHitMoreThanOnce)
{
    BattleOnScreen game;
    auto effects = game.view->sceneObject->GetComponentInChildren<BattleEffects>();
    const List<Ref<UnitCtrl>>& targets = game.view->Battle()->UnitList;
    Skill burst;
    burst.BlackOutTime = 1;
    auto hit = [&](int target, int damage) {
        DamageData data;
        data.Target = targets[target];
        effects->ShowDamage(data, damage, false, &burst);
    };
    auto totals = [&] {
        std::string sprites;
        for (const Ref<TotalDamageEffectCtrl>& total : effects->sceneObject->GetComponentsInChildren<TotalDamageEffectCtrl>())
            for (const Ref<UISprite>& digit : total->sceneObject->GetComponentsInChildren<UISprite>())
                if (digit->SpriteName().starts_with("ui_btl_numbers_yellow_total_"))
                    sprites = digit->SpriteName().back() + sprites;
        return sprites;
    };
    hit(0, 100);
    hit(0, 23);
    hit(1, 7);
    effects->ShowTotals(targets);
    game.Wait(2);
    EXPECT_EQ("123", totals());
    effects->ShowTotals(targets);   // the next burst begins with nothing
    game.Wait(2);
    EXPECT_EQ("123", totals());
}

// Poison is heard, too, but not as another blow. A weapon's own blow is heard of the weapon.
TEST(Blows, AreSeenOfSkillsButNotOfThePoisonThatTheyLeave)
{
    using enum DamageData::eDamageSoundType;
    BattleOnScreen game;
    BattleManager& battle = *game.view->Battle();
    auto effects = game.view->sceneObject->GetComponentInChildren<BattleEffects>();
    auto seen = [&] {
        int count = 0;
        for (const auto& effect : effects->sceneObject->GetComponentsInChildren<SkillEffectCtrl>())
            count += effect->sceneObject->IsActive();
        return count;
    };
    auto isHeard = [&](const std::string& cue) {
        for (const auto& source : effects->sceneObject->GetComponentsInChildren<SoundSource>())
            if (source->cueSheet == "se_btl_100201" && source->cueName == cue)
                return true;
        return false;
    };
    Skill skill;
    struct Case {
        UnitCtrl::Motion motion;
        DamageData::eDamageSoundType kind;
        int blows;
        const char* sound;
    };
    for (auto [motion, kind, blows, sound] : {Case{UnitCtrl::Motion::ATTACK, HIT, 0, ""},
                                              {UnitCtrl::Motion::SKILL, HIT, 1, "100201_skill2_hit"},
                                              {UnitCtrl::Motion::SKILL, SLIP, 0, "100201_skill2_slip"}}) {
        skill.AnimId = motion;
        skill.SkillNum = 2;
        int before = seen();
        EXPECT_FALSE(isHeard(sound));
        battle.Screen().ShowDamage(
            {.Target = battle.EnemyList[0], .Source = battle.UnitList[0], .DamageSoundType = kind}, 10, false, &skill);
        EXPECT_EQ(blows, seen() - before) << NameOf(kind);
        EXPECT_EQ(*sound != 0, isHeard(sound)) << sound;
    }
}

TEST(Succession, BeginsAnewAfterAPause)
{
    Succession hits(0.45);
    int expected[] = {0, 1, 2, 0, 1};
    double times[] = {0, 0.4, 0.8, 1.3, 1.4};
    for (int i = 0; i < 5; i++)
        EXPECT_EQ(expected[i], hits.Next(times[i])) << times[i];
}

// It flies to the header, or opens where it lies when it is what the battle was fought for.
TEST(TreasureBox, IsCountedOnceAndWaitsWhileTheBattleIsPaused)
{
    using enum eBattleTreasureBoxType;
    for (eBattleCategory category : {eBattleCategory::QUEST, eBattleCategory::TOWER}) {
        BattleOnScreen game;
        auto count = [&] { return game.view->sceneObject->FindDescendant("rewardsObject")->FindDescendant("label"); };
        auto counted = [&] { return count()->GetComponent<CustomUILabel>()->Text(); };
        game.view->Battle()->BattleCategory = category;
        UnitCtrl& enemy = *game.view->Battle()->EnemyList[0];
        enemy.TreasureTypeList = {SpinRed, Copper};
        enemy.SetCurrentHp(0);
        game.Wait(45);   // they lie there; what is rare comes last
        std::string looks;
        for (const auto& box : game.view->sceneObject->GetComponentsInChildren<TreasureEffectController>())
            looks += box->sceneObject->FindDescendant("box")->GetComponent<UISprite>()->SpriteName() + " ";
        EXPECT_EQ("treasure_2 treasure_6 ", looks);
        game.view->OnBackKey();
        game.Wait(200);
        EXPECT_EQ("0", counted());
        DialogManager::Instance()->CloseBackKey();
        game.Wait(200);
        EXPECT_EQ("2", counted());
    }
}

TEST(BattleCamera, ZoomsToWhoeverActsAndBackWithoutLookingPastThePicture)
{
    BattleOnScreen game;
    UnitCtrl& unit = *game.view->Battle()->UnitList[0];
    unit.transform().SetLocalPosition({-1000, 0, 0});
    ZoomEffect effect;
    effect.To = 0.6f;
    effect.StartDelay = 0.1f;
    effect.Duration = 1;
    CameraZoom zoom(effect, unit, {}, {}, {1000, 600});
    EXPECT_EQ(CameraView(), zoom.At(0.05f));
    EXPECT_FLOAT_EQ(0.6f, zoom.At(0.5f).size);
    EXPECT_FLOAT_EQ(-400, zoom.At(0.5f).offset.x);
    EXPECT_FALSE(zoom.IsOver(1.3f));
    EXPECT_TRUE(zoom.IsOver(1.4f));
    EXPECT_EQ(CameraView(), zoom.At(1.4f));
}

TEST(BattleCamera, FollowsTheStrongestShakeUntilAllAreOver)
{
    BattleOnScreen game;
    auto camera = game.view->sceneObject->GetComponentInChildren<BattleCameraEffect>();
    game.Wait(2);
    Vector3 home = camera->sceneObject->LocalPosition();
    auto farthest = [&](int frames) {
        Vector2 reached;
        for (int i = 0; i < frames; i++) {
            game.Wait(1);
            Vector3 away = camera->sceneObject->LocalPosition() - home;
            reached = {std::max(reached.x, std::abs(away.x)), std::max(reached.y, std::abs(away.y))};
        }
        return reached;
    };
    CameraShakes& shakes = game.view->Battle()->cameraShakes;
    shakes.StartShake({.Duration = 1, .StartAmplitude = 10, .EndAmplitude = 10, .StartFrequency = 5, .EndFrequency = 5},
                      nullptr);
    shakes.StartShake({.Duration = 0.5f,
                       .StartAmplitude = 30,
                       .EndAmplitude = 30,
                       .StartFrequency = 5,
                       .EndFrequency = 5,
                       .Rotation = 90},
                      nullptr);
    Vector2 first = farthest(25);
    EXPECT_NEAR(30, first.y, 2);
    EXPECT_NEAR(0, first.x, 0.1f);
    farthest(10);
    Vector2 second = farthest(15);
    EXPECT_NEAR(10, second.x, 1);
    EXPECT_NEAR(0, second.y, 0.1f);
    farthest(30);
    EXPECT_EQ(home, camera->sceneObject->LocalPosition());
}

TEST(ChangeColorEffect, LeavesTheFigureAsItFoundIt)
{
    BattleOnScreen game;
    auto effects = game.view->sceneObject->GetComponentInChildren<BattleEffects>();
    UnitCtrl& unit = *game.view->Battle()->UnitList[0];
    auto color = [&] { return unit.GetCurrentSkeletonCtrl()->CurColor(); };
    auto original = Template::Parse("test", R"(Tint
    .ChangeColorEffect startDuration=0.1 duration=0.2 endDuration=0.1 multiplyColor=#0000ff)");
    effects->Play(original, unit, {});
    game.Wait(15);
    EXPECT_EQ(Color(0, 0, 1, 1), color());
    game.Wait(20);
    EXPECT_EQ(WHITE, color());
}

TEST(SkillEffectCtrl, CreaturesWalkToTheirTargetStrikeAndVanish)
{
    BattleOnScreen game;
    BattleManager& battle = *game.view->Battle();
    UnitCtrl &master = *battle.UnitList[0], &target = *battle.EnemyList[0];
    target.IsMoveSpeedForceZero = true;
    auto effects = game.view->sceneObject->GetComponentInChildren<BattleEffects>();
    NormalSkillEffect effect;
    effect.Prefab = "effects/fx_cloud_walk";
    effect.EffectBehavior = eEffectBehavior::FIREARM;
    auto skill = MakeShared<Skill>();
    effects->ShowEffect({.effect = effect, .skill = skill, .owner = master, .target = master, .fireTarget = &target});
    auto creature = effects->sceneObject->GetComponentInChildren<SkeletonFireArm>();
    ASSERT_TRUE(creature);
    auto away = [&] { return std::abs(creature->sceneObject->LocalPosition().x - target.FootX()); };
    float atFirst = away();
    EXPECT_TRUE(game.FramesUntil([&] { return away() < 150; }, 120));
    EXPECT_GT(atFirst, 300);
    EXPECT_TRUE(creature->IsPlaying());
    EXPECT_TRUE(game.FramesUntil([&] { return !creature->IsPlaying(); }, 120));
}

// Only the middle of the body, from which it flies, stands still in each motion.
TEST(SkillEffectCtrl, ProjectilesAreSeenToLeaveTheBone)
{
    BattleOnScreen game;
    UnitCtrl& archer = *game.view->Battle()->UnitList[0];
    archer.middle = {};
    auto effects = game.view->sceneObject->GetComponentInChildren<BattleEffects>();
    NormalSkillEffect effect;
    effect.Prefab = "effects/fx_arrow";
    effect.EffectBehavior = eEffectBehavior::FIREARM;
    auto skill = MakeShared<Skill>();
    Firearm arrow;
    Vector3 chest = UnitPlaces::Center(archer) - UnitPlaces::Feet(archer);
    ASSERT_GT(chest.y, 10);
    for (auto [bone, expected] : {std::pair{eTargetBone::CENTER, chest}, {eTargetBone::BOTTOM, Vector3()}}) {
        effect.TargetBone = bone;
        auto flight = MakeShared<FirearmCtrl>(arrow, FirearmCtrl::Shot{.to = {1000, 0, 0}});
        effects->ShowEffect({.effect = effect, .skill = skill, .owner = archer, .target = archer, .flight = flight});
        Ref<SceneObject> shaft = effects->sceneObject->FindDescendant("shaft");
        EXPECT_EQ(expected, shaft->LocalPosition()) << NameOf(bone);
        shaft->Parent()->GetComponent<SkillEffectCtrl>()->SetTimeToDie();   // the next one is the same object
        game.Wait(2);
    }
}

TEST(FieldEffectCtrl, LiesBelowEverybodyButABossThatIsDrawnBehindAll)
{
    BattleOnScreen game;
    BattleManager& battle = *game.view->Battle();
    auto effects = game.view->sceneObject->GetComponentInChildren<BattleEffects>();
    int boss = BattleDefine::GetUnitSortOrder(*battle.GetBossUnit());
    for (bool isBossBehind : {false, true}) {
        battle.IsSortBackBossBattle = isBossBehind;
        auto field = effects->Play(Template::Load("effects/heal_field_effect_170"), *battle.UnitList[0], {});
        EXPECT_EQ(isBossBehind, field->sceneObject->GetComponentInChildren<ParticleSystem>()->SortingOrder() > boss);
    }
}
