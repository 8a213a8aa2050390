/*
 * Plays the effects, numbers and drops of a battle at its units. Begin must run first, as it makes
 * the pool from which effects and numbers come and the routines that start things later. Effects
 * taken from the pool are placed and added to `effects`; each Step runs the routines, then these
 * effects, then the camera, and drops an effect once its _Update says that it is over. Numbers are
 * not in that list and are reached through the pool. What must be remembered for one unit, such as
 * its combo counters, burst sum and lasting effects, is kept in its UnitEffects.
 */
#include "modes/battle/BattleEffects.h"

#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "battle/FieldData.h"
#include "battle/action/Skill.h"
#include "battle/action/UnitActionController.h"
#include "battle/effect/SkillEffect.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitUtility.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "modes/battle/BattleCameraEffect.h"
#include "modes/battle/effects/FieldEffectCtrl.h"
#include "modes/battle/effects/TreasureEffectController.h"
#include "modes/battle/effects/UnitPlaces.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"

using enum eResourceId;
using BattleDefine::DELTA_TIME;
using Moment = BattleScreen::Moment;
using Weapon = SystemIdDefine::eWeaponSeType;

constexpr float COMBO_HEIGHT = 54;   // from one number to the next above it
// Counted in rows of COMBO_HEIGHT: HEALED puts a number 54 lower, ENERGY 108.
constexpr int HEALED = -1, ENERGY = -2;   // such numbers begin below those of hits, so that each can be read
constexpr int NUMBER_ORDER = 11250, NUMBER_ORDER_FRONT = 22750;

FIELDS(BattleEffects, playCamera, rewardGoal, skillCircle)

static Ref<SceneObject> TemplateOf(eResourceId id, int index = 0)
{
    return ResourceManager::Instance()->LoadResourceImmediately<SceneObject>(id, index);
}

static double Now() { return World::Current().Time(); }

void BattleEffects::Begin(BattleManager& battle)
{
    battleManager = &battle;
    playCamera->battle = &battle;
    pool = std::make_unique<BattleEffectPool>(sceneObject);
    routines = std::make_unique<CoroutineManager>(battle.BlackOutUnitList);
}

void BattleEffects::Step()
{
    // Routines go first, so an effect that one of them starts gets its first update in the same
    // step.
    routines->_Update();
    // Backwards, since RemoveAt moves up what lies behind the removed one, which has had its turn
    // already.
    for (int i = effects.Count() - 1; i >= 0; i--)
        if (!effects[i]->_Update())
            effects.RemoveAt(i);
    playCamera->Step();
}

void BattleEffects::TurnOffAllEffects()
{
    for (int i = 0; i < sceneObject->ChildCount(); i++)
        sceneObject->Child(i)->SetActive(false);
}

// A pause stops everything, but its end depends on the blackout. While somebody acts in one, only
// effects whose Owner is among the actors and numbers of units in front go on. Effects without an
// Owner, which is the default of Play, wait until this is called with false and nobody acts any
// more.
void BattleEffects::SetPause(bool isPaused)
{
    const CoroutineData::Units& actors = *battleManager->BlackOutUnitList;
    for (const Ref<SkillEffectCtrl>& effect : effects)
        if (isPaused)
            effect->Pause();
        else if (actors.IsEmpty() || (effect->Owner && actors.Contains(effect->Owner)))
            effect->Resume();
    pool->EachNumber([&](DamageEffectCtrlBase& number) {
        if (isPaused || actors.IsEmpty() || (number.Unit() && number.Unit()->IsFront))
            number.SetPause(isPaused);
    });
}

void BattleEffects::BeginCutIn()
{
    SetPause(true);
    // One below the blackout's order, so the darkness covers the numbers that are there already.
    // Numbers shown later get an order of their own.
    pool->EachNumber([](DamageEffectCtrlBase& number) { number.SetSortOrder(BattleDefine::BLACK_OUT_SORT_ORDER - 1); });
}

// Null if the pool has no effect for the original, so callers must test the result. SortTarget and
// Owner serve different ends: EndOf, SetSortOrderBack and the death of a unit go by SortTarget,
// SetPause by Owner.
Ref<SkillEffectCtrl> BattleEffects::Play(Ref<SceneObject> original, UnitCtrl& unit, Vector3 position,
                                         Ref<UnitCtrl> owner)
{
    Ref<SkillEffectCtrl> effect = pool->GetEffect(original);
    if (!effect)
        return nullptr;
    // Added to the position the object brings along, so an offset of its own is kept.
    effect->sceneObject->SetLocalPosition(effect->sceneObject->LocalPosition() + position);
    effect->SortTarget = &unit;
    effect->Owner = owner;
    effect->UpdateSortOrder();
    effect->PlaySe(unit.PrefabId, unit.IsLeftDir());
    effect->Begin(*playCamera);
    effects.Add(effect);
    return effect;
}

Ref<SkillEffectCtrl> BattleEffects::Play(eResourceId id, UnitCtrl& unit, Vector3 position)
{
    return Play(TemplateOf(id), unit, position);
}

static int NumberOrder(const UnitCtrl& unit, int offset)
{
    // With an offset of 3 a unit in front gets 22753 and another 11253, so numbers in front cover
    // the others as long as offsets differ by less than 11500.
    return offset + (unit.IsFront ? NUMBER_ORDER_FRONT : NUMBER_ORDER);
}

Ref<DamageEffectCtrlBase> BattleEffects::ShowNumber(eResourceId id, UnitCtrl& unit, const std::string& text,
                                                    eDamageEffectColor color, int above)
{
    auto number = pool->LoadNumberEffect(TemplateOf(id));
    if (!number)
        return nullptr;
    UnitEffects& own = UnitEffects::Of(unit);
    number->playCamera = playCamera;
    number->SetPosition(unit, own.centerHeight, COMBO_HEIGHT * static_cast<float>(above));
    // `orders` also counts the hit effects of ShowHit, so numbers and hits at one unit draw from
    // the same sequence.
    number->SetSortOrder(NumberOrder(unit, own.orders.Next(Now()) + 1));
    // Only this kind takes text and colour; for others both arguments have no effect.
    if (auto* digits = dynamic_cast<DamageEffectCtrl*>(number.Get()))
        digits->SetDamageText(text, color);
    return number;
}

// By somebody who is seen on the left
static bool IsOnEnemy(const UnitCtrl* source)
{
    // True for a source that looks right in an ordinary battle or left in defence mode. Without a
    // source it is false, and combos get the look of UNIT_COMBO.
    return source && source->IsLeftDir() == source->Battle().Stage->IsDefenceMode;
}

// How the number of a hit looks; combos of the side that comes from the left have a look of their own.
static eResourceId NumberOf(eDamageEffectType type, bool isOnEnemy, bool isCritical)
{
    // The side matters for COMBO alone; the other types look the same on both.
    switch (type) {
    case eDamageEffectType::COMBO:
        if (isOnEnemy)
            return isCritical ? ENEMY_COMBO_DAMAGE_EFFECT_CRITICAL : ENEMY_COMBO_DAMAGE_EFFECT;
        return isCritical ? UNIT_COMBO_DAMAGE_EFFECT_CRITICAL : UNIT_COMBO_DAMAGE_EFFECT;
    case eDamageEffectType::LARGE:
        return isCritical ? UNIT_DAMAGE_LARGE_EFFECT_CRITICAL : UNIT_DAMAGE_LARGE_EFFECT;
    default:
        return isCritical ? UNIT_DAMAGE_EFFECT_CRITICAL : UNIT_DAMAGE_EFFECT;
    }
}

void BattleEffects::ShowDamage(const DamageData& hit, int64_t landed, bool isCritical, const Skill* skill)
{
    // 0 is still shown as a number; only negative values are left out.
    if (landed < 0)
        return;
    UnitCtrl& unit = *hit.Target;
    UnitEffects& own = UnitEffects::Of(unit);
    bool isMagic = hit.DamageType == DamageData::eDamageType::MGC;
    if (skill && skill->BlackOutTime > 0) {
        // Summed up for ShowTotals: hits of 300 and 200 give a damage of 500 and 2 hits. The kind
        // of the latest hit decides the colour of the total.
        own.burst = {own.burst.damage + landed, own.burst.hits + 1, isMagic};
        own.hits.Restart();
    }
    // ShowMiss draws from the same counter, so hits and misses pile up in one column.
    int above = own.hits.Next(Now());
    auto number = ShowNumber(NumberOf(hit.DamegeEffectType, IsOnEnemy(hit.Source.Get()), isCritical), unit,
                             std::to_string(landed), isMagic ? eDamageEffectColor::PURPLE : eDamageEffectColor::YELLOW, above);
    if (number && skill && hit.Source)
        number->PlaySe(*skill, *hit.Source, hit.DamageSoundType);
    if (!own.DisableFlash)
        battleManager->AppendCoroutine(Flash(&unit), ePauseType::NO_DIALOG, nullptr);
}

Routine BattleEffects::Flash(Ref<UnitCtrl> unit)
{
    constexpr Color DAMAGE_FLASH_COLOR{1, 60 / 255.0f, 30 / 255.0f, 1};
    constexpr int DAMAGE_FLASH_FRAMES = 8;
    auto paint = [](const UnitCtrl& of, Color color) {
        auto figure = of.GetCurrentSkeletonCtrl();
        // Only the tint changes. The alpha stays, or a figure that is partly transparent would
        // flash up in full.
        figure->SetCurColor(color.WithAlpha(figure->CurColor().a));
    };
    // Ends early if the unit is gone or starts to act in a blackout. The colour is reset below in
    // both cases, as long as there is a unit.
    for (int i = 0; i < DAMAGE_FLASH_FRAMES && unit && !battleManager->BlackOutUnitList->Contains(unit); i++) {
        paint(*unit, DAMAGE_FLASH_COLOR);
        co_await NextFrame();
    }
    if (unit)
        unit->ResetColor();
}

// Must be called before the burst's hits land, or what is left of an earlier sum would be counted
// in.
void BattleEffects::BeginTotal(UnitCtrl& unit) { UnitEffects::Of(unit).burst = {}; }

void BattleEffects::SetSortOrderBack()
{
    // Effects at units in front keep their raised order; those without a SortTarget go back as
    // well.
    for (const Ref<SkillEffectCtrl>& effect : effects)
        if (!effect->SortTarget || !effect->SortTarget->IsFront)
            effect->SetSortOrderBack();
}

void BattleEffects::ShowTotals(List<Ref<UnitCtrl>> targets)
{
    constexpr float INTERVAL = 0.06f;
    // One hit has shown its number already, and a total would only repeat it.
    targets.RemoveAll([](const Ref<UnitCtrl>& target) {
        const auto& burst = UnitEffects::Of(*target).burst;
        return burst.hits < 2 || burst.damage == 0;
    });
    targets.Sort([](const Ref<UnitCtrl>& a, const Ref<UnitCtrl>& b) { return a->RespawnPos > b->RespawnPos; });
    // Counted after the sorting out: if three were hit but only one of them twice, that one gets
    // the large number. Several get small ones, 0, 0.06 and 0.12 seconds after the call.
    for (int i = 0; i < targets.Count(); i++)
        StartRoutine(ShowTotal(targets[i], targets.Count() == 1, INTERVAL * static_cast<float>(i)));
}

Routine BattleEffects::ShowTotal(Ref<UnitCtrl> unit, bool isLarge, float delay)
{
    // Taken out before the wait, so a burst that begins meanwhile starts from an empty sum and
    // doesn't change this one.
    auto burst = std::exchange(UnitEffects::Of(*unit).burst, {});
    co_await Seconds(delay);
    if (!unit)
        co_return;
    auto number = ShowNumber(isLarge ? UNIT_TOTAL_DAMAGE_EFFECT_L : UNIT_TOTAL_DAMAGE_EFFECT_S, *unit,
                             std::to_string(burst.damage),
                             burst.isMagic ? eDamageEffectColor::PURPLE : eDamageEffectColor::YELLOW, 0);
    // Replaces the order ShowNumber has just given it.
    if (number)   // whose unit stands nearer is in front
        number->SetSortOrder(NumberOrder(*unit, static_cast<int>(unit->RespawnPos)));
}

void BattleEffects::ShowMiss(UnitCtrl& unit, const UnitCtrl* source, eDamageEffectType type)
{
    bool isOnEnemy = IsOnEnemy(source);
    eResourceId id = type != eDamageEffectType::COMBO ? MISS_EFFECT
                     : isOnEnemy                      ? ENEMY_COMBO_MISS_EFFECT
                                                      : UNIT_COMBO_MISS_EFFECT;
    ShowNumber(id, unit, "", {}, UnitEffects::Of(unit).hits.Next(Now()));
}

void BattleEffects::ShowRecovery(UnitCtrl& unit, int value)
{
    // Heals have a counter apart from that of hits, so they don't push the next hit upwards.
    ShowNumber(RECOVERY_EFFECT, unit, std::to_string(value), eDamageEffectColor::GREEN,
               UnitEffects::Of(unit).heals.Next(Now()) + HEALED);
}

void BattleEffects::RecoveryEffect(UnitCtrl& unit, bool isEnergy, bool isRegenerate)
{
    UnitEffects& own = UnitEffects::Of(unit);
    // One effect for each interval, whatever its kind: healing right after energy shows no second
    // one. A negative lastHealEffect means that there was none yet.
    if (own.lastHealEffect >= 0 && Now() < own.lastHealEffect + UnitEffects::COMBO_DAMAGE_INTERVAL)
        return;
    own.lastHealEffect = Now();
    eResourceId id = isEnergy ? FX_SKILL_HEAL_ENERGY : isRegenerate ? FX_SKILL_HEAL3 : FX_SKILL_HEAL2;
    if (auto effect = Play(id, unit, UnitPlaces::Feet(unit)))
        effect->Follow(unit);
}

void BattleEffects::ShowEnergy(UnitCtrl& unit, int value)
{
    // A loss looks like a hit but stays blue, and its text keeps the minus sign.
    ShowNumber(value < 0 ? UNIT_DAMAGE_EFFECT : RECOVERY_EFFECT, unit, std::to_string(value), eDamageEffectColor::BLUE,
               UnitEffects::Of(unit).energies.Next(Now()) + ENERGY);
}

static eResourceId HitOf(const UnitCtrl& attacker, bool isLeft)
{
    switch (attacker.WeaponSeType) {
    case Weapon::SWORD:
    case Weapon::LONGSWORD:
        return isLeft ? FX_HIT2_L : FX_HIT2;
    case Weapon::SHORTSWORD:
        return isLeft ? FX_HIT3_L : FX_HIT3;
    default:
        return isLeft ? FX_HIT1_CENTER_L : FX_HIT1_CENTER;
    }
}

void BattleEffects::ShowHit(UnitCtrl& target, const UnitCtrl& attacker, const Skill& skill)
{
    auto effect = Play(HitOf(attacker, attacker.IsLeftDir()), target, UnitPlaces::Center(target));
    if (!effect)
        return;
    effect->SetSortOrderHit(UnitEffects::Of(target).orders.Next(Now()) + 1);
    // Otherwise the effect remains where the target was struck, even if the target moves on.
    if (skill.TrackDamageNum)
        effect->Follow(target, "Center");
}

void BattleEffects::ShowSummon(UnitCtrl& unit, int skillNum)
{
    UnitEffects::Effects wanted = UnitEffects::Of(unit).SummonEffects;
    wanted.RemoveAll([&](const Ref<PrefabWithTime>& effect) { return effect->SummonSkillIndex != skillNum; });
    Run(wanted, unit);
}

void BattleEffects::ShowField(const FieldDataBase& field)
{
    // The cast gives null both when the pool has nothing and when the effect is of another kind;
    // then no field is shown.
    auto effect = dynamic_cast<FieldEffectCtrl*>(pool->GetEffect(FieldEffectCtrl::OriginalOf(field)).Get());
    if (!effect)
        return;
    effect->Cover(field);
    effect->PlaySe(0, field.IsOther);
    // Kept twice: `effects` moves it, `fields` finds it again by its number.
    effects.Add(effect);
    fields.Set(field.fieldIndex, effect);
}

void BattleEffects::HideField(const FieldDataBase& field)
{
    if (auto effect = fields.TryGet(field.fieldIndex))
        (*effect)->FadeOut();
    // Forgotten only here. The effect is still in `effects`, where Step goes on with it while it
    // fades.
    fields.Remove(field.fieldIndex);
}

// Called when the state changes. Idle effects end with each call, even one from IDLE to IDLE, and
// begin anew if the unit is idle now. The dust is handled the other way: it stays as long as the
// calls say that the unit walks, so a second WALK doesn't add another cloud.
void BattleEffects::ShowState(UnitCtrl& unit, ActionState state)
{
    UnitEffects& own = UnitEffects::Of(unit);
    // The list is emptied before new effects start, so that it holds only those of the present
    // idle time. Entries may be empty, as an effect can be gone before its unit changes state.
    for (const Ref<SkillEffectCtrl>& effect : std::exchange(own.idle, {}))
        if (effect)
            effect->SetTimeToDie();
    if (state == ActionState::IDLE)
        Run(own.idleEffects, unit, &own.idle);

    bool makesDust = state == ActionState::WALK && !unit.IsMoveSpeedForceZero && UnitUtility::IsPersonUnit(unit.PrefabId);
    if (!makesDust && own.runSmoke) {
        own.runSmoke->FadeOut();
        own.runSmoke = nullptr;
    } else if (makesDust && !own.runSmoke) {
        own.runSmoke = Play(unit.IsOther ? FX_RUN_SMOKE_L : FX_RUN_SMOKE_R, unit, UnitPlaces::Feet(unit));
        if (own.runSmoke)
            own.runSmoke->Follow(unit);
    }
}

void BattleEffects::ShowMoment(UnitCtrl& unit, Moment moment)
{
    UnitEffects& own = UnitEffects::Of(unit);
    switch (moment) {
    case Moment::ENTRY:
        Run(own.gameStartEffects, unit);
        return Run(own.auraEffects, unit, &own.auras);
    case Moment::DAMAGE:
        return Run(own.damageEffects, unit);
    case Moment::DEATH:
        for (const Ref<SkillEffectCtrl>& aura : std::exchange(own.auras, {}))
            if (aura)
                aura->SetTimeToDie();
        // Of the skill effects at the dead unit only repeating ones are stopped, as they would not
        // end by themselves. What flies goes on to its goal.
        for (const Ref<SkillEffectCtrl>& effect : effects)
            if (effect->origin.skill && effect->IsRepeat() && !effect->IsFlying() && effect->SortTarget == &unit)
                effect->SetTimeToDie();
        Run(own.dieEffects, unit);
        // Gold and boxes fall only from the other side.
        if (!unit.IsOther)
            return;
        routines->AppendCoroutine(DropGold(&unit), ePauseType::IGNORE_BLACK_OUT);
        return routines->AppendCoroutine(DropTreasureBoxes(&unit), ePauseType::IGNORE_BLACK_OUT);
    case Moment::FADE:
        // The motion is checked too, so a figure that does something else than lie there isn't
        // faded.
        if (unit.IsOther && unit.GetCurrentSkeletonCtrl()->IsAnimation(UnitCtrl::Motion::DIE_LOOP))
            routines->AppendCoroutine(FadeAway(&unit), ePauseType::VISUAL, &unit);
        return;
    default:
        return;
    }
}

// For the battle it lies there from now on; but a field full of fallen enemies is hard to read.
Routine BattleEffects::FadeAway(Ref<UnitCtrl> unit)
{
    constexpr float DURATION = 0.3f;
    // Alpha falls in a straight line: half at 0.15 seconds, 0 at 0.3. It stops as soon as the unit
    // is gone or no longer dead.
    for (float time = DELTA_TIME; unit && unit->IsDead; time += DELTA_TIME) {
        unit->GetCurrentSkeletonCtrl()->SetCurColor(WHITE.WithAlpha(std::max(0.0f, 1 - time / DURATION)));
        if (time >= DURATION)
            co_return;
        co_await NextFrame();
    }
}

void BattleEffects::ShowDarkness(UnitCtrl& unit, int look)
{
    if (auto effect = Play(TemplateOf(FX_SP_SHADOW_SPAWN, look), unit, UnitPlaces::Feet(unit)))
        effect->Follow(unit);
}

void BattleEffects::ShowSkill(UnitCtrl& unit, const Shared<Skill>& skill)
{
    // Blurs before CutInSkipTime belong to the part the skill skips. With a CutInSkipTime of 1
    // second, one at 0.4 is left out and one at 1.5 comes half a second from now.
    for (const BlurEffectData& blur : skill->BlurEffects)
        if (blur.StartTime >= skill->CutInSkipTime)
            routines->AppendCoroutine(BlurLater(blur, &unit, skill), ePauseType::VISUAL,
                                      skill->BlackOutTime > 0 ? &unit : nullptr);
    // The zoom is entered at CutInSkipTime. BattleCutIn starts the same zoom at 0 when it plays
    // the motion from the beginning.
    if (skill->ZoomEffect.Enable)
        playCamera->StartZoomEffect(skill->ZoomEffect, &unit, skill->CutInSkipTime);
    // Plain attacks get their blur and zoom, but no circle.
    if (skill->AnimId == UnitCtrl::Motion::ATTACK)
        return;
    if (auto circle = Play(skillCircle, unit, UnitPlaces::Feet(unit))) {
        circle->Follow(unit);
        circle->sceneObject->SetLocalScale(UnitPlaces::ScaleOf(unit));
    }
}

void BattleEffects::ShowEffect(const SkillEffect& made)
{
    UnitCtrl& owner = made.owner;
    const std::string& name = made.effect.PrefabFor(owner.LooksLeft());
    Ref<SkillEffectCtrl> effect = pool->GetEffect(Template::Load(name));
    // A missing effect only costs a warning, and the battle goes on without it.
    if (!effect)
        return Log::Warning(
            Format("skill {0} has the effect '{1}', which nobody has drawn", made.skill->SkillId, name));
    // Takes the place of the position, SortTarget and Owner that Play sets.
    effect->Appear(made);
    effect->UpdateSortOrder();
    effect->PlaySe(owner.PrefabId, owner.IsLeftDir());
    effect->Begin(*playCamera);
    effects.Add(effect);
}

void BattleEffects::EndEffects(const Skill& skill, bool isOnlyLoop)
{
    // Skills are compared by address, so `skill` must be the very object the effects were made
    // from. With isOnlyLoop the looped ones end, without it those that don't repeat; flying ones
    // are spared either way. The effects stay in the list until Step finds them finished.
    for (const Ref<SkillEffectCtrl>& effect : effects)
        if (effect->origin.skill == &skill && (isOnlyLoop ? effect->origin.isLoop : !effect->IsRepeat()) &&
            !effect->IsFlying())
            effect->SetTimeToDie();
}

void BattleEffects::EndReaction(const std::string& name)
{
    for (const Ref<SkillEffectCtrl>& effect : effects)
        if (effect->origin.reaction == name)
            effect->SetTimeToDie();
}

void BattleEffects::EndOf(UnitCtrl& unit)
{
    // Unlike at a death, it makes no difference here whether an effect repeats or comes from a
    // skill.
    for (const Ref<SkillEffectCtrl>& effect : effects)
        if (effect->SortTarget == &unit && !effect->IsFlying())
            effect->SetTimeToDie();
}

void BattleEffects::Run(const UnitEffects::Effects& timed, UnitCtrl& unit, List<Ref<SkillEffectCtrl>>* lasting)
{
    for (const Ref<PrefabWithTime>& effect : timed)
        routines->AppendCoroutine(PlayLater(effect, &unit, lasting), ePauseType::VISUAL, &unit);
}

// `lasting` belongs to the unit, as does the effect.
Routine BattleEffects::PlayLater(Ref<PrefabWithTime> effect, Ref<UnitCtrl> unit, List<Ref<SkillEffectCtrl>>* lasting)
{
    // Waits by the unit's own time, which stands still whenever DeltaTimeForPause is 0. The unit
    // can vanish during any wait, so it is tested before it is used again.
    for (float time = unit->DeltaTimeForPause(); time <= effect->Time; time += unit->DeltaTimeForPause()) {
        co_await NextFrame();
        if (!unit)
            co_return;
    }
    // Idle effects are known by the address of their list. If the unit has left IDLE during the
    // wait, ShowState has already cleared that list, and an effect started now would run on in the
    // wrong state.
    bool isIdle = lasting == &UnitEffects::Of(*unit).idle;
    if (isIdle && unit->CurrentState != ActionState::IDLE)
        co_return;
    // Without a picture for the left the ordinary one is used on both sides.
    Ref<SceneObject> original = unit->IsLeftDir() && effect->PrefabLeft ? effect->PrefabLeft : Ref(effect->sceneObject);
    // The unit is the Owner too, so the effect goes on in a blackout in which the unit acts.
    auto playing = Play(original, *unit, UnitPlaces::BoneOf(*unit, effect->TargetBoneName), unit);
    if (!playing)
        co_return;
    playing->Follow(*unit, effect->TargetBoneName);
    // From this list ShowState and ShowMoment later end it.
    if (lasting)
        lasting->Add(playing);
}

Routine BattleEffects::BlurLater(BlurEffectData data, Ref<UnitCtrl> unit, Shared<Skill> skill)
{
    // StartTime counts from the beginning of the motion, so the clock starts at CutInSkipTime and
    // not at 0. A cancelled skill gets no blur.
    for (float time = skill->CutInSkipTime + unit->DeltaTimeForPause(); time <= data.StartTime;
         time += unit->DeltaTimeForPause()) {
        co_await NextFrame();
        if (!unit || skill->Cancel)
            co_return;
    }
    playCamera->StartBlurEffect(data);
}

Routine BattleEffects::DropGold(Ref<UnitCtrl> unit)
{
    constexpr float GOLD_EFFECT_DELAY = 0.2f;
    for (float time = DELTA_TIME; time <= GOLD_EFFECT_DELAY; time += DELTA_TIME)
        co_await NextFrame();
    // Looked up after the delay, so it is the Rupee of that moment that counts. Without any there
    // is neither coin nor sound.
    if (!unit || unit->Rupee <= 0)
        co_return;
    Play(FX_COIN_DROP, *unit, UnitPlaces::Feet(*unit));
    SoundManager::Instance()->PlaySe(eSE::BTL_DROP_MANA);
}

// Where boxes are what is fought for they open before the player's eyes.
static bool AreBoxesOpened(eBattleCategory category)
{
    using enum eBattleCategory;
    return category == RIZUZUZ_BOSS_BATTLE || category == RIZUZUZ_SPECIAL_BATTLE || category == TOWER ||
           category == TOWER_EX || category == TOWER_REHEARSAL;
}

// What is rare comes last.
static List<eBattleTreasureBoxType> BoxesOf(const UnitCtrl& unit)
{
    List<eBattleTreasureBoxType> types = unit.TreasureTypeList;
    types.Sort([](eBattleTreasureBoxType a, eBattleTreasureBoxType b) { return a < b; });
    return types;
}

// They pop out one after the other, a middle one and then a pair, each pair a little higher, and go when all are there.
Routine BattleEffects::DropTreasureBoxes(Ref<UnitCtrl> unit)
{
    constexpr float BESIDE[] = {0, 150, -150}, HIGHER = 45;
    constexpr float TREASURE_DROP_INTERVAL = 0.02f, TREASURE_DROP_INTERVAL_RARE = 0.06f,
                    TREASURE_MOVE_START_INTERVAL = 0.05f;
    List<eBattleTreasureBoxType> types = BoxesOf(*unit);
    if (types.IsEmpty())
        co_return;
    // The figure decides when its boxes come out. If the unit vanishes before that, none do.
    for (float time = DELTA_TIME; unit && time <= unit->GetCurrentSkeletonCtrl()->DropTreasureBoxTime;
         time += DELTA_TIME)
        co_await NextFrame();
    // The battle's processor says how much time a step counts for, so it can make the drops faster
    // or slower.
    auto step = [this] { return battleManager->Processor().GetDropTreasureBoxDeltaTime(); };
    bool isOpened = AreBoxesOpened(battleManager->BattleCategory);
    List<Ref<TreasureEffectController>> boxes;
    for (int i = 0, row = 0; unit && i < types.Count(); i++) {
        float interval =
            TreasureEffectController::IsRare(types[i]) ? TREASURE_DROP_INTERVAL_RARE : TREASURE_DROP_INTERVAL;
        // The first box doesn't wait. The pause depends on the box about to come, so a rare one is
        // held back for 0.06 seconds instead of 0.02.
        for (float time = 0; i > 0 && time < interval; time += step())
            co_await NextFrame();
        Vector3 beside{BESIDE[i % 3], HIGHER * static_cast<float>(row), 0};
        Vector3 place = UnitPlaces::Feet(*unit) + beside * (isOpened ? TreasureEffectController::SIZE_OF_PRIZES : 1);
        // The row rises after each box except the first of a pair. Places are (0, 0), then (150,
        // 45) and (-150, 45), then (0, 90), then (150, 135) and (-150, 135).
        row += i % 3 != 1;
        // The number of boxes can be smaller than that of types, as Play may give nothing.
        if (auto* box = dynamic_cast<TreasureEffectController*>(Play(FX_TREASURE, *unit, place).Get())) {
            box->ChangeTreasureType(types[i], i, isOpened);
            boxes.Add(box);
        }
    }
    // They popped out in order, so waiting for the last is enough. If the unit vanished halfway,
    // those that are out still go on to be counted.
    while (!boxes.IsEmpty() && !boxes.Last()->IsMotionFinished())
        co_await NextFrame();
    Action<> count = Bind(this, [this] { onReward(1); });
    // Each box reports itself once through `count`, whether it opens on the spot or flies to
    // rewardGoal. They start 0.05 seconds apart, by the processor's time.
    for (const Ref<TreasureEffectController>& box : boxes) {
        if (isOpened)
            box->Open(count);
        else
            box->StartMove(playCamera->Below(*rewardGoal), count);
        for (float time = 0; time < TREASURE_MOVE_START_INTERVAL; time += step())
            co_await NextFrame();
    }
}
