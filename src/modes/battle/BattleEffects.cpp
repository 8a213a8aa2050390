#include "modes/battle/BattleEffects.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/scene/World.h"
#include "modes/battle/BattleCameraEffect.h"
#include "modes/battle/effects/TreasureEffectController.h"
#include "modes/battle/effects/UnitPlaces.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

using enum eResourceId;
using BattleDefine::DELTA_TIME;
using Moment = BattleScreen::Moment;
using Weapon = SystemIdDefine::eWeaponSeType;

constexpr double COMBO_DAMAGE_INTERVAL = 0.45;   // what follows so soon is stacked
constexpr double SORT_OFFSET_RESET_TIME = 0.6;
constexpr float COMBO_HEIGHT = 54;
constexpr int NUMBER_ORDER = 11250, NUMBER_ORDER_FRONT = 22750;

FIELDS(BattleEffects, playCamera, rewardGoal)

void BattleEffects::Begin(BattleManager& battle)
{
    battleManager = &battle;
    pool = std::make_unique<BattleEffectPool>(sceneObject);
    routines = std::make_unique<CoroutineManager>(battle.BlackOutUnitList);
}

void BattleEffects::Step()
{
    routines->_Update();
    for (int i = effects.Count() - 1; i >= 0; i--)
        if (!effects[i]->_Update())
            effects.RemoveAt(i);
    playCamera->UpdateShake();
}

void BattleEffects::SetPause(bool isPaused)
{
    for (const Ref<SkillEffectCtrl>& effect : effects)
        isPaused ? effect->Pause() : effect->Resume();
}

Ref<SkillEffectCtrl> BattleEffects::Play(eResourceId id, UnitCtrl& unit, Vector3 position)
{
    Ref<SkillEffectCtrl> effect = pool->GetEffect(ResourceManager::Instance()->LoadResourceImmediately<SceneObject>(id));
    if (!effect)
        return nullptr;
    effect->sceneObject->SetLocalPosition(effect->sceneObject->LocalPosition() + position);
    effect->SortTarget = &unit;
    unit.IsFront ? effect->SetSortOrderFront() : effect->SetSortOrderBack();
    effect->PlaySe(unit.PrefabId, unit.IsLeftDir());
    effects.Add(effect);
    return effect;
}

BattleEffects::Pile& BattleEffects::PileOf(const UnitCtrl& unit)
{
    Pile* pile = piles.TryGet(unit.UnitInstanceId);
    return pile ? *pile : piles.Add(unit.UnitInstanceId, {});
}

int BattleEffects::Stack(double& last, int& count)
{
    double now = World::Current().Time();
    count = last >= 0 && now - std::exchange(last, now) <= COMBO_DAMAGE_INTERVAL ? count + 1 : 0;
    last = now;
    return count;
}

int BattleEffects::NextOrder(UnitCtrl& unit)
{
    Pile& pile = PileOf(unit);
    double now = World::Current().Time();
    if (now - std::exchange(pile.lastOrder, now) > SORT_OFFSET_RESET_TIME)
        pile.order = 0;
    return ++pile.order;
}

void BattleEffects::ShowNumber(eResourceId id, UnitCtrl& unit, const std::string& text, eDamageEffectColor color, int height)
{
    auto number = pool->LoadNumberEffect(ResourceManager::Instance()->LoadResourceImmediately<SceneObject>(id));
    if (!number)
        return;
    number->playCamera = playCamera;
    number->SetPosition(unit, {0, COMBO_HEIGHT * static_cast<float>(height), 0});
    number->SetSortOrder(NextOrder(unit) + (unit.IsFront ? NUMBER_ORDER_FRONT : NUMBER_ORDER));
    if (auto* digits = dynamic_cast<DamageEffectCtrl*>(number.Get()))
        digits->SetDamageText(text, color);
}

// How the number of a hit looks; enemies' hits have combos of their own.
static eResourceId NumberOf(eDamageEffectType type, bool isByEnemy, bool isCritical)
{
    switch (type) {
    case eDamageEffectType::COMBO:
        if (isByEnemy)
            return isCritical ? ENEMY_COMBO_DAMAGE_EFFECT_CRITICAL : ENEMY_COMBO_DAMAGE_EFFECT;
        return isCritical ? UNIT_COMBO_DAMAGE_EFFECT_CRITICAL : UNIT_COMBO_DAMAGE_EFFECT;
    case eDamageEffectType::LARGE:
        return isCritical ? UNIT_DAMAGE_LARGE_EFFECT_CRITICAL : UNIT_DAMAGE_LARGE_EFFECT;
    default:
        return isCritical ? UNIT_DAMAGE_EFFECT_CRITICAL : UNIT_DAMAGE_EFFECT;
    }
}

void BattleEffects::ShowDamage(const DamageData& hit, int64_t landed, bool isCritical)
{
    if (landed < 0)
        return;
    UnitCtrl& unit = *hit.Target;
    Pile& pile = PileOf(unit);
    bool isByEnemy = hit.Source && hit.Source->IsLeftDir();
    ShowNumber(NumberOf(hit.DamegeEffectType, isByEnemy, isCritical), unit, std::to_string(landed),
               hit.DamageType == DamageData::eDamageType::MGC ? eDamageEffectColor::PURPLE : eDamageEffectColor::YELLOW,
               Stack(pile.lastHit, pile.hits));
    StartRoutine(Flash(&unit));
}

Routine BattleEffects::Flash(Ref<UnitCtrl> unit)
{
    constexpr Color DAMAGE_FLASH_COLOR{1, 60 / 255.0f, 30 / 255.0f, 1};
    constexpr float DURATION = 8 * DELTA_TIME;
    auto paint = [&](Color color) {
        auto figure = unit->GetCurrentSkeletonCtrl();
        figure->SetCurColor(color.WithAlpha(figure->CurColor().a));
    };
    for (float time = 0; time < DURATION && unit && !battleManager->BlackOutUnitList->Contains(unit);
         time += World::Current().DeltaTime()) {
        paint(DAMAGE_FLASH_COLOR);
        co_await NextFrame();
    }
    if (unit)
        paint(WHITE);
}

void BattleEffects::ShowMiss(UnitCtrl& unit, eMissLogType)
{
    Pile& pile = PileOf(unit);
    ShowNumber(MISS_EFFECT, unit, "", eDamageEffectColor::YELLOW, Stack(pile.lastHit, pile.hits));
}

void BattleEffects::ShowRecovery(UnitCtrl& unit, int value)
{
    Pile& pile = PileOf(unit);
    ShowNumber(RECOVERY_EFFECT, unit, std::to_string(value), eDamageEffectColor::GREEN, Stack(pile.lastHeal, pile.heals));
    if (double now = World::Current().Time(); pile.lastEffect < 0 || now - pile.lastEffect >= COMBO_DAMAGE_INTERVAL) {
        pile.lastEffect = now;
        if (auto effect = Play(FX_SKILL_HEAL2, unit, UnitPlaces::Feet(unit)))
            effect->Follow(unit);
    }
}

void BattleEffects::ShowEnergy(UnitCtrl& unit, int value)
{
    Pile& pile = PileOf(unit);
    ShowNumber(RECOVERY_EFFECT, unit, std::to_string(value), eDamageEffectColor::BLUE, Stack(pile.lastEnergy, pile.energies));
}

static eResourceId HitOf(const UnitCtrl& attacker)
{
    switch (attacker.WeaponSeType) {
    case Weapon::SWORD:
    case Weapon::LONGSWORD:
        return attacker.IsLeftDir() ? FX_HIT2_L : FX_HIT2;
    case Weapon::SHORTSWORD:
        return attacker.IsLeftDir() ? FX_HIT3_L : FX_HIT3;
    default:
        return attacker.IsLeftDir() ? FX_HIT1_CENTER_L : FX_HIT1_CENTER;
    }
}

void BattleEffects::ShowHit(UnitCtrl& target, const UnitCtrl& attacker)
{
    if (auto effect = Play(HitOf(attacker), target, UnitPlaces::Center(target)))
        effect->SetSortOrderHit(NextOrder(target));
}

void BattleEffects::ShowMoment(UnitCtrl& unit, Moment moment)
{
    if (moment == Moment::ENTRY) {
        if (auto smoke = Play(unit.IsLeftDir() ? FX_RUN_SMOKE_L : FX_RUN_SMOKE_R, unit, UnitPlaces::Feet(unit)))
            smoke->Follow(unit);
    } else if (moment == Moment::DEATH && unit.IsOther) {
        routines->AppendCoroutine(DropGold(&unit), ePauseType::IGNORE_BLACK_OUT);
        routines->AppendCoroutine(DropTreasureBoxes(&unit), ePauseType::IGNORE_BLACK_OUT);
    }
}

Routine BattleEffects::DropGold(Ref<UnitCtrl> unit)
{
    constexpr float GOLD_EFFECT_DELAY = 0.2f;
    for (float time = 0; time <= GOLD_EFFECT_DELAY; time += DELTA_TIME)
        co_await NextFrame();
    if (unit && unit->Rupee > 0)
        Play(FX_COIN_DROP, *unit, UnitPlaces::Feet(*unit));
}

// They pop out one after the other, a middle one and then a pair, each pair a little higher, and fly up when all are there.
Routine BattleEffects::DropTreasureBoxes(Ref<UnitCtrl> unit)
{
    constexpr float BESIDE[] = {0, 150, -150}, HIGHER = 45;
    constexpr float DROP_INTERVAL = 0.02f, MOVE_INTERVAL = 0.05f;
    for (float time = 0; unit && time <= unit->GetCurrentSkeletonCtrl()->DropTreasureBoxTime; time += DELTA_TIME)
        co_await NextFrame();
    if (!unit)
        co_return;
    List<Ref<TreasureEffectController>> boxes;
    for (int i = 0, count = unit->RewardCount, row = 0; i < count && unit; i++) {
        Vector3 place = UnitPlaces::Feet(*unit) + Vector3{BESIDE[i % 3], HIGHER * static_cast<float>(row), 0};
        row += i % 3 != 1;
        if (auto* box = dynamic_cast<TreasureEffectController*>(Play(FX_TREASURE, *unit, place).Get()))
            boxes.Add(box);
        for (float time = 0; time < DROP_INTERVAL; time += DELTA_TIME)
            co_await NextFrame();
    }
    while (!boxes.IsEmpty() && !boxes.Last()->IsMotionFinished())
        co_await NextFrame();
    for (const Ref<TreasureEffectController>& box : boxes) {
        box->StartMove(playCamera->Below(*rewardGoal), Bind(this, [this] { onReward(1); }));
        for (float time = 0; time < MOVE_INTERVAL; time += DELTA_TIME)
            co_await NextFrame();
    }
}
