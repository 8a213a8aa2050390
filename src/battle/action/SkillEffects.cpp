/*
 * Turns the effects of a skill into things on the screen and, where an effect carries an action,
 * into the moment that starts it. BindEffects has to run first, because the later steps follow the
 * TargetAction and FireAction it sets. CreateNormalPrefabWithTargetMotion then starts a routine
 * for each effect of a motion; it waits for the due times, CreateEffects picks the units, and
 * createNormalEffectPrefab shows the effect and launches projectiles. One that arrives comes back
 * through onFirearmHit, which starts the action and the end effects. Camera shakes run beside this
 * in their own routines.
 */
#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/QuickSort.h"
#include "battle/action/UnitActionController.h"
#include "battle/effect/SkillEffect.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/Template.h"

using Behavior = eEffectBehavior;

// Resolves the action ids of the effects into pointers, also for the effects at the end of a
// projectile's flight, through recursion. An unknown target id falls back to the skill's first
// action.
void UnitActionController::BindEffects(const Skill& skill, List<NormalSkillEffect>& effects)
{
    if (skill.ActionParameters.IsEmpty())
        return;
    Shared<ActionParameter> first = skill.ActionParameters[0];
    for (NormalSkillEffect& effect : effects) {
        effect.TargetAction = skill.FindAction(effect.TargetActionId);
        if (!effect.TargetAction)
            effect.TargetAction = first;
        BindEffects(skill, effect.FireArmEndEffects);
        if (!effect.IsFirearm() && !effect.IsSeries())
            continue;
        // The normal attack starts its first action whatever id the effect names. Elsewhere an id
        // of -1 means that the effect starts nothing, which is no reason for a warning.
        effect.FireAction = skill.SkillId == ATTACK_ID ? first : skill.FindAction(effect.FireActionId);
        if (effect.FireAction)
            effect.FireAction->ReferencedByEffect = true;
        else if (effect.FireActionId != -1)
            Log::Warning(Format("an effect of skill {0} is to start the action {1}, which the skill doesn't have",
                                skill.SkillId, effect.FireActionId));
    }
}

// An effect that can start an action pauses with the battle's system, one that is only seen with
// the visuals. At the end of a mode change the effects are treated like those after a hit: the
// cut-in leaves none of them out.
void UnitActionController::CreateNormalPrefabWithTargetMotion(const Shared<Skill>& skill, int motion, bool first,
                                                              bool isModeChangeEnd)
{
    for (const NormalSkillEffect& effect : skill->SkillEffects)
        if (effect.TargetMotionIndex == motion)
            AppendCoroutine(createNormalPrefabWithDelay(skill, effect, first, false, isModeChangeEnd), *skill,
                            effect.IsFirearm() || effect.IsSeries() ? ePauseType::SYSTEM : ePauseType::VISUAL);
}

// What flies or falls by chance must not depend on what one of several devices has shown.
bool UnitActionController::IsCutInSeen(const NormalSkillEffect& effect) const
{
    // In a shared battle these count as seen on every device, so that all of them launch the same
    // projectiles and draw the same random numbers.
    bool changesBattle = effect.IsFirearm() || effect.IsSeries() || effect.EffectBehavior == Behavior::SKILL_AREA_RANDOM;
    if (battleManager->coop.IsShared() && changesBattle)
        return true;
    return Owner->PlayCutInFlag && (Owner->MovieId != 0 || Owner->IsCoopUnit);
}

// When the effect is there for the `num`-th time. Where there are more targets than times, the last interval goes on.
float UnitActionController::TimeOf(const NormalSkillEffect& effect, const Skill& skill, int num) const
{
    // A normal attack without attack times of its own takes the moment of its shot from the kind
    // of weapon, if that has one, and ignores ExecTime.
    const float* shot = BattleDefine::WEAPON_EFFECT_DELAY(Owner->WeaponMotionType);
    if (skill.AnimId == UnitCtrl::Motion::ATTACK && AttackTimes.IsEmpty() &&
        effect.EffectBehavior == Behavior::FIREARM && shot)
        return *shot;
    const List<float>& times = effect.ExecTime;
    int count = times.Count();
    if (num < count)
        return times[num];
    if (count < 2)
        return count == 0 ? 0 : times[0];
    // Times of 0.2 and 0.3 give the third target 0.3 + 0.1 * 1 = 0.4 and the fourth 0.3 + 0.1 * 2
    // = 0.5.
    return times[count - 1] + (times[count - 1] - times[count - 2]) * static_cast<float>(num + 1 - count);
}

namespace {

// Keeps the name of an effect of which there may only be one, from when it is due until it is there, or never comes.
class ReactionPlace {
public:
    ReactionPlace(BattleManager& battle, const std::string& name) : battle(&battle), name(name)
    {
        battle.PendingReactions.Add(name);
    }
    // Runs when the place is reset and also when the routine that holds it ends early, so a
    // cancelled effect doesn't block its name for good.
    ~ReactionPlace()
    {
        if (battle)
            battle->PendingReactions.Remove(name);
    }
    // A copy would take the name off the list when it goes, while the first holder still waits.
    ReactionPlace(const ReactionPlace&) = delete;

private:
    Ref<BattleManager> battle;
    std::string name;
};

}

// Waits for each due time of one effect and creates it there. Skill and effect are taken by value,
// because the routine goes on after its caller has returned.
Routine UnitActionController::createNormalPrefabWithDelay(Shared<Skill> skill, NormalSkillEffect effect, bool first,
                                                          bool isDuringCutIn, bool isAfterHit)
{
    const std::string& name = effect.PrefabFor(Owner->LooksLeft());
    // This has to come before the place is taken, or a reaction would find its own name and give
    // up. An effect that is no reaction also gives way to a pending one of the same name.
    if (battleManager->PendingReactions.Contains(name))
        co_return;
    battleManager->Screen().EndReaction(name);
    std::optional<ReactionPlace> place;
    if (effect.IsReaction)
        place.emplace(*battleManager, name);

    // The first motion begins at CutInSkipTime, so its clock does too: with a skip of 1 s, an
    // effect due at 1.1 s comes after 0.1 s.
    float time = first ? skill->CutInSkipTime : 0;
    // A series comes once for each target, even without times of its own; other effects come once
    // for each time, so with none they never appear.
    int count = effect.IsSeries() ? effect.TargetAction->TargetList.Count() : effect.ExecTime.Count();
    for (int num = 0; num < count; num++) {
        float due = TimeOf(effect, *skill, num), startTime = 0;
        if (isDuringCutIn) {
            if (due >= skill->CutInSkipTime || BattleUtil::Approximately(due, skill->CutInSkipTime))
                continue;   // the use proper shows it
        } else if (due < skill->CutInSkipTime && !isAfterHit) {
            if (!effect.PlayWithCutIn || !IsCutInSeen(effect))
                continue;
            // An effect due at 0.5 s with a skip of 1 s is shown late, but 0.5 s into its course.
            startTime = skill->CutInSkipTime - due;
        }
        // The wait comes before the test, so each turn takes at least one step and two times of 0
        // fall in successive steps.
        do {
            co_await NextFrame();
            time += BattleDefine::DELTA_TIME;
            if (skill->Cancel)
                co_return;
        } while (time < due);
        if (!CreateEffects(skill, effect, num, startTime))
            co_return;
        // The name is free after the first appearance; the later times of this effect no longer
        // hold it.
        place.reset();
    }
}

// The foremost or the last of the targets that the action reaches.
static Ref<UnitCtrl> OutermostTarget(const ActionParameter& action, bool isFirst)
{
    // Sorted as a list of its own, so the order of the action's targets stays as it is. A
    // TargetNum of 0 leaves the list empty.
    List<Ref<UnitCtrl>> targets;
    for (int i = 0; i < std::min(action.TargetNum, action.TargetList.Count()); i++)
        targets.Add(action.TargetList[i]);
    QuickSort(targets,
              [](const Ref<UnitCtrl>& a, const Ref<UnitCtrl>& b) { return a->X() < b->X() ? -1 : a->X() > b->X(); });
    if (targets.IsEmpty())
        return nullptr;
    return isFirst ? targets[0] : targets.Last();
}

Ref<UnitCtrl> UnitActionController::TargetOfEffect(const NormalSkillEffect& effect, eEffectTarget target, int num) const
{
    using enum eEffectTarget;
    const ActionParameter& action = *effect.TargetAction;
    switch (target) {
    case OWNER:
        return Owner;
    case ALL_TARGET:
        return num < action.TargetList.Count() ? action.TargetList[num] : nullptr;
    case FORWARD_TARGET:
    case BACK_TARGET:
        // Sides look at each other, so the meaning of first turns round: for the near side the
        // foremost target has the lowest X, for the other side the highest.
        return OutermostTarget(action, (target == FORWARD_TARGET) != Owner->IsOther);
    default:
        // The kinds that mean several units come here; CreateEffects goes through those itself.
        return nullptr;
    }
}

// False: there is nobody left for whom it could come again.
bool UnitActionController::CreateEffects(const Shared<Skill>& skill, const NormalSkillEffect& effect, int num,
                                         float startTime)
{
    using enum eEffectTarget;
    Ref<UnitCtrl> fireTarget;
    if (effect.IsFirearm()) {
        fireTarget = TargetOfEffect(effect, effect.FireArmEndTarget, num);
        // An absolute shot flies a set distance and so needs nobody to aim at.
        if (!fireTarget && !effect.IsAbsoluteFireArm)
            return false;
    }
    auto create = [&](const Ref<UnitCtrl>& target, bool startsAction) {
        if (target)
            createNormalEffectPrefab(skill, effect, *target, fireTarget, startsAction, startTime);
    };
    const List<Ref<UnitCtrl>> targets = effect.TargetAction->TargetList;
    switch (effect.EffectTarget) {
    case ALL_OTHER:
        for (const Ref<UnitCtrl>& unit : battleManager->OpponentsOf(*Owner))
            if (unit->Hp != 0)
                create(unit, true);
        break;
    case ALL_UNIT_EXCEPT_OWNER:
        for (const Ref<UnitCtrl>& unit : battleManager->SideOf(*Owner))
            if (unit != Owner && !unit->IsDead)
                create(unit, true);
        break;
    case ALL_TARGET:
        if (effect.IsSeries()) {
            create(TargetOfEffect(effect, ALL_TARGET, num), true);
            break;
        }
        // Each target gets its effect, but only the first may start the action. Otherwise three
        // arrows at three targets would start it three times for all of them.
        for (int i = 0; i < std::min(effect.TargetAction->TargetNum, targets.Count()); i++)
            create(targets[i], i == 0);
        break;
    default:
        create(TargetOfEffect(effect, effect.EffectTarget, num), true);
    }
    // True even if nothing was created: a series whose target is gone goes on to the next.
    return true;
}

// Shows one effect at one unit. For a projectile, `target` is the unit it starts from and
// `fireTarget` the one it flies at.
void UnitActionController::createNormalEffectPrefab(const Shared<Skill>& skill, const NormalSkillEffect& effect,
                                                    UnitCtrl& target, Ref<UnitCtrl> fireTarget, bool startsAction,
                                                    float startTime)
{
    // A branch id of 0 belongs to every branch. A series left out here doesn't start its action
    // either.
    if (effect.TargetBranchId != 0 && effect.TargetBranchId != skill->EffectBranchId)
        return;
    if (effect.TargetMotionIndex == 1 && skill->LoopEffectAlreadyDone)
        return;
    SkillEffect made{effect, skill, *Owner, target, startTime};
    made.fireTarget = fireTarget;
    if (effect.IsFirearm())
        made.flight = Launch(skill, effect, target, fireTarget, startsAction);
    else if (effect.EffectBehavior == Behavior::TARGET_CENTER)
        made.place = MiddleOf(effect.TargetAction->TargetList);
    else if (effect.EffectBehavior == Behavior::SKILL_AREA_RANDOM)
        made.place = SomewhereInArea(effect);
    battleManager->Screen().ShowEffect(made);
    // A series without projectiles has no hit to wait for, so its action starts now, for this
    // target alone.
    if (effect.EffectBehavior == Behavior::SERIES && effect.FireAction)
        AppendCoroutine(ExecActionWithDelayAndTarget(skill, effect.FireAction, &target, 0, false), *skill);
}

Vector3 UnitActionController::MiddleOf(const List<Ref<UnitCtrl>>& units)
{
    // The average of their places: x of 300, 400 and 500 gives 400. Without units the loop doesn't
    // run, so nothing is divided by zero.
    Vector3 middle;
    for (const Ref<UnitCtrl>& unit : units)
        middle = middle + unit->transform().LocalPosition() * (1 / static_cast<float>(units.Count()));
    return middle;
}

Vector3 UnitActionController::SomewhereInArea(const NormalSkillEffect& effect) const
{
    const ActionParameter& action = *effect.TargetAction;
    bool isOnlyFront = action.Direction == DirectionType::FRONT;
    bool isAtTarget = action.ActionType == eActionType::REFLEXIVE && !action.TargetList.IsEmpty();
    float base = isAtTarget ? action.TargetList[0]->X() : Owner->X();
    // Facing right with FRONT, a base of -500 and a width of 400, the area runs from -500 to -100.
    // Facing left, it runs from -900 to -500, before the field's edges cut it.
    float from = base - (isOnlyFront && !Owner->IsLeftDir() ? 0 : action.TargetWidth);
    float to = base + (isOnlyFront && Owner->IsLeftDir() ? 0 : action.TargetWidth);
    from = std::max(from, -BattleDefine::BATTLE_FIELD_SIZE);
    to = std::min(to, BattleDefine::BATTLE_FIELD_SIZE);
    // Both numbers come from the battle's own sequence. Another count or order of draws would
    // change everything drawn afterwards.
    float along = battleManager->random.Float(0, 1);
    float above = battleManager->random.Float(-1, 1);
    return {from + (to - from) * along, effect.CenterY + effect.DeltaY * above, 0};
}

// It starts at the middle of whoever lets it go, not at his hand: that moves with every picture of his figure.
Shared<FirearmCtrl> UnitActionController::Launch(const Shared<Skill>& skill, const NormalSkillEffect& effect,
                                                 UnitCtrl& source, Ref<UnitCtrl> fireTarget, bool startsAction)
{
    const std::string& name = effect.PrefabFor(Owner->LooksLeft());
    Ref<SceneObject> original = Template::Load(name);
    Ref<Firearm> kind = original ? original->GetComponent<Firearm>() : nullptr;
    if (!kind) {   // one that goes there only to be seen
        if (effect.FireAction)
            Log::Warning(Format("'{0}' can't hit anybody: its template is missing, or has no Firearm", name));
        return nullptr;
    }
    auto placeOf = [](const UnitCtrl& unit, bool isAtFeet) {
        Vector3 feet{unit.FootX(), unit.transform().LocalPosition().y, 0};
        return isAtFeet ? feet : feet + unit.FixedCenterPos();
    };
    // The offset in the template is meant for one direction, so its x is turned round when the
    // unit looks left without a template for that side.
    bool isMirrored = Owner->LooksLeft() && effect.PrefabLeft.empty();
    FirearmCtrl::Shot shot;
    shot.from =
        placeOf(source, effect.TargetBone == eTargetBone::BOTTOM && effect.EffectBehavior == Behavior::FIREARM) +
        original->LocalPosition() * Vector3{isMirrored ? -1.0f : 1.0f, 1, 1};
    shot.height = effect.Height;
    shot.target = fireTarget;
    shot.isAbsolute = effect.IsAbsoluteFireArm;
    float ahead = Owner->IsLeftDir() ? -effect.AbsoluteFireDistance : effect.AbsoluteFireDistance;
    // Only an absolute shot can do without a fireTarget here; any other aims at its feet or its
    // middle.
    shot.to = shot.isAbsolute ? Owner->transform().LocalPosition() + Vector3{ahead, 0, 0}
                              : placeOf(*fireTarget, effect.FireArmEndTargetBone == eTargetBone::BOTTOM);
    auto flight = MakeShared<FirearmCtrl>(*kind, shot);
    // The effect is captured as a copy, because the hit comes many steps after the caller's one
    // may be gone.
    flight->OnHitAction = Bind(this, [this, skill, effect, fireTarget, startsAction] {
        onFirearmHit(skill, effect, fireTarget, startsAction);
    });
    AppendCoroutine(Fly(flight), *skill);
    return flight;
}

Routine UnitActionController::Fly(Shared<FirearmCtrl> flight)
{
    // Step moves the projectile once for each step of the battle until it says that the flight is
    // over.
    while (flight->Step())
        co_await NextFrame();
}

// One that stands for many starts its action for all whom the action reaches; each of a series for its own target.
void UnitActionController::onFirearmHit(const Shared<Skill>& skill, const NormalSkillEffect& effect,
                                        Ref<UnitCtrl> target, bool startsAction)
{
    // An absolute shot that was aimed at nobody ends without effect.
    if (!target)
        return;
    for (const ShakeEffect& shake : effect.ShakeEffects)
        if (shake.TargetMotion == 0)
            AppendCoroutine(StartShakeWithDelay(shake, skill, false), *skill, ePauseType::VISUAL);
    bool isSeries = effect.EffectBehavior == Behavior::SERIES_FIREARM;
    // The shakes above come with every arrow, the action and the end effects only with the one
    // that may start them.
    if (!isSeries && !startsAction)
        return;
    if (effect.FireAction && isSeries)
        AppendCoroutine(ExecActionWithDelayAndTarget(skill, effect.FireAction, target, 0, false), *skill);
    else if (effect.FireAction)
        ExecUnitActionWithDelay(skill, effect.FireAction, false);
    // End effects of a series belong to the unit that was hit. The others pick their own targets
    // and pass as after a hit, so that CutInSkipTime doesn't leave them out.
    for (const NormalSkillEffect& end : effect.FireArmEndEffects)
        AppendCoroutine(isSeries ? createNormalPrefabWithDelayAndTarget(skill, end, target)
                                 : createNormalPrefabWithDelay(skill, end, false, false, true),
                        *skill, ePauseType::VISUAL);
}

Routine UnitActionController::createNormalPrefabWithDelayAndTarget(Shared<Skill> skill, NormalSkillEffect effect,
                                                                   Ref<UnitCtrl> target)
{
    // Comes once and at once, whatever times the effect has. Any target but OWNER means the unit
    // that was hit.
    if (!skill->Cancel && target)
        createNormalEffectPrefab(skill, effect, effect.EffectTarget == eEffectTarget::OWNER ? *Owner : *target, nullptr,
                                 false, 0);
    co_return;
}

void UnitActionController::StartShakes(const Shared<Skill>& skill, int motion, bool first)
{
    // On the first motion the shakes that the cut-in has covered are left out.
    for (const ShakeEffect& shake : skill->ShakeEffects)
        if (shake.TargetMotion == motion && (!first || shake.StartTime >= skill->CutInSkipTime))
            AppendCoroutine(StartShakeWithDelay(shake, skill, first), *skill, ePauseType::VISUAL);
}

void UnitActionController::StartShakes(const List<ShakeEffect>& shakes)
{
    // These belong to no skill, so the battle runs them and no cancelled skill stops them.
    for (const ShakeEffect& shake : shakes)
        battleManager->AppendCoroutine(StartShakeWithDelay(shake, nullptr, false), ePauseType::VISUAL, Owner);
}

Routine UnitActionController::StartShakeWithDelay(ShakeEffect shake, Shared<Skill> skill, bool first)
{
    for (float time = first ? skill->CutInSkipTime : 0;; co_await NextFrame()) {
        // The time is added before the test, so a StartTime of 0 doesn't cost a further step.
        time += Owner->DeltaTimeForPause();
        if (skill && skill->Cancel)
            co_return;
        if (time > shake.StartTime)
            break;
    }
    battleManager->cameraShakes.StartShake(shake, Owner, skill);
}
