/*
 * Carries out the skill actions that put further units into a battle. A summon goes from
 * Initialize, which prepares the unit, to ExecAction, which turns the action's values into a
 * request, keeps the result under the action's id and has a routine follow its presence. A
 * division asks for three parts whose damage is passed on to their hidden source; the timer, the
 * count of fallen parts or OnDivisionWon then leads to unDoDivision. Its callbacks and routines
 * share source, skillId and the part lists, so ExecAction sets these before it makes the first
 * part.
 */
#include "battle/action/SummonAction.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/SummonData.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

using BattleUtil::Truncate;
using enum eValueNumber;

// The direction comes from source, even when the place is counted from another unit: 150 ahead of
// a target is x - 150 if source looks left. A negative distance lies behind.
static Vector3 Ahead(const UnitCtrl& unit, const UnitCtrl& source, float distance)
{
    return unit.transform().LocalPosition() + Vector3{source.IsLeftDir() ? -distance : distance, 0};
}

void SummonAction::Initialize(UnitCtrl& owner) { owner.Battle().PrepareSummon(ActionDetail2); }

void SummonAction::ExecAction(const ActionExecution& execution)
{
    constexpr float UNUSE_RESPAWNPOS_NUM = 99;
    UnitCtrl& source = execution.source;
    BattleManager& battle = source.Battle();
    const ActionValues& values = execution.values;
    // The lane is relative to the summoner's and held within 0 to 9. The special value 99 also
    // ends up as 9 here, but then UseRespawnPos goes out as false.
    int lane = std::clamp(static_cast<int>(source.RespawnPos) + Truncate(values[VALUE_2]), 0, 9);
    Ref<UnitCtrl> summoned = battle.Summon({
        .SummonId = ActionDetail2,
        .Owner = source,
        .Skill = *execution.skill,
        .SummonSide = static_cast<eSummonSide>(ActionDetail3),
        .SummonType = static_cast<eSummonType>(Truncate(values[VALUE_5])),
        .TargetPosition = Ahead(execution.target, source, values[VALUE_7]),
        .FromPosition = Ahead(source, source, values[VALUE_6]),
        .MoveSpeed = values[VALUE_1],
        .UseRespawnPos = values[VALUE_2] != UNUSE_RESPAWNPOS_NUM,
        .RespawnPos = BattleUtil::SearchRespawnPos(static_cast<eUnitRespawnPos>(lane), battle.SideOf(source)),
    });
    if (!summoned)
        return;
    // This comes before the check for lateness, so even a summon that is too late replaces the
    // former one.
    Register(source, summoned);
    if (source.IdleOnly || battle.GameState != eBattleGameState::PLAY) {   // it comes too late
        summoned->IdleOnly = true;
        battle.UnitList.Remove(summoned);
    }
    PrepareAttachment(source);
}

void SummonAction::Register(UnitCtrl& source, Ref<UnitCtrl> summoned) const
{
    // The key is the action's id, so summons of different actions don't push each other out. A
    // dead one is left as it is.
    if (auto before = source.SummonUnitDictionary.TryGet(ActionId); before && *before && !(*before)->IsDead)
        (*before)->IdleOnly = true;
    source.SummonUnitDictionary.Set(ActionId, summoned);
}

void SummonAction::PrepareAttachment(UnitCtrl& source)
{
    // A name that is already filled in shows that the routine was started by an earlier summon; a
    // second routine would do the same work twice.
    if (source.SummonTargetAttachmentName.empty() || !attachment.TargetAttachmentName.empty())
        return;
    attachment.TargetAttachmentName = source.SummonTargetAttachmentName;
    attachment.AppliedAttachmentName = source.SummonAppliedAttachmentName;
    attachment.Find(source.UnitSkeletonCtrl->GetSkeleton());
    source.StartRoutine(updateAttachmentChange(&source));
}

Routine SummonAction::updateAttachmentChange(Ref<UnitCtrl> source)
{
    for (bool attachmentChanged = false; source; co_await NextFrame()) {
        // The dictionary is read anew in each frame, so a replacement is followed without a new
        // routine.
        bool isThere = source->Battle().SideOf(*source).Contains(source->SummonUnitDictionary[ActionId]);
        if (isThere != attachmentChanged)
            attachment.Apply(source->UnitSkeletonCtrl->GetSkeleton(), attachmentChanged = isThere);
    }
}

// VALUE_1 holds one of these, and it decides how VALUE_2 is read: as seconds for TIME, as a number
// of fallen parts for DEFEAT.
enum eReleaseType { TIME = 1, DEFEAT = 3 };
enum { UNDO_MOTION_NUM = 1, UNDO_ERROR_MOTION_NUM };   // it becomes whole as it wants, or by force

void DivisionAction::Initialize(UnitCtrl& owner)
{
    if (ActionDetail1 != 0)
        owner.Battle().PrepareSummon(ActionDetail1);
}

void DivisionAction::ExecAction(const ActionExecution& execution)
{
    bool isTooLate = execution.source.Battle().GameState != eBattleGameState::PLAY;
    // A unit that is still divided must not divide again, since the fields below would be
    // overwritten while its parts and routines use them.
    if (ActionDetail1 == 0 || execution.source.IsDivisionSourceForDamage || isTooLate)
        return;
    source = &execution.source;
    skillId = execution.skill->SkillId;
    divisionList.Clear();
    fallen.Clear();
    for (eValueNumber place : {VALUE_3, VALUE_4, VALUE_5})
        AddPart(execution, Value[place]);
    // Without a single part the unit has to stay whole, so it is marked and taken off the field
    // only after this.
    if (divisionList.IsEmpty())
        return;
    source->IsDivisionSourceForDamage = source->IsDivisionSourceForDie = true;
    source->OnStartErrorUndoDivision = Bind(source, [this](bool) { Play(UNDO_ERROR_MOTION_NUM); });
    source->OnDivisionWon = Bind(source, [this] { unDoDivision(); });
    source->DisappearForDivision(false, false);
    // Both routines start together, so the time includes the motion of falling apart.
    source->AppendCoroutine(waitMotionEnd(), ePauseType::SYSTEM);
    if (Truncate(execution.values[VALUE_1]) == TIME)
        source->AppendCoroutine(waitTime(execution.values[VALUE_2]), ePauseType::SYSTEM);
}

// The place tells both how far ahead and in which lane: -1234 is 123.4 behind the target, in lane 4.
void DivisionAction::AddPart(const ActionExecution& execution, float place)
{
    constexpr float POSITION_DIGID = 10;
    constexpr int PARTS = 3;
    // The sign has to go first, as fmod keeps it: -1234 would give lane -4.
    auto lane = static_cast<eUnitRespawnPos>(Truncate(std::fmod(std::abs(place), POSITION_DIGID)));
    BattleManager& battle = source->Battle();
    Ref<UnitCtrl> part = battle.Summon({
        .SummonId = ActionDetail1,
        .Owner = *source,
        .Skill = *execution.skill,
        .SummonType = eSummonType::DIVISION,
        .TargetPosition = Ahead(execution.target, *source, place / POSITION_DIGID),
        .FromPosition = Ahead(*source, *source, 1),
        .RespawnPos = BattleUtil::SearchRespawnPos(lane, battle.SideOf(*source)),
    });
    if (!part)
        return;
    // With 1000 left, 1002 / 3 gives each part 334, together 1002. The divisor stays 3 even if a
    // part couldn't be summoned.
    part->MaxHp = part->Hp = (source->Hp + PARTS - 1) / PARTS;   // together never less than it has
    bool endsByDefeat = execution.values[VALUE_1] == static_cast<float>(DEFEAT);
    // A limit of 0 can't be met, because the count is at least 1 when it is compared.
    float limit = endsByDefeat ? execution.values[VALUE_2] : 0;
    part->OnDamageForDivision =
        Bind(part, [this, part = part.Get(), limit](bool, float damage, bool) { OnPartDamaged(part, damage, limit); });
    divisionList.Add(part);
}

void DivisionAction::OnPartDamaged(Ref<UnitCtrl> part, float damage, float limit)
{
    if (!source)
        return;
    // The source is hurt before the fall is counted. If this kills it, unDoDivision finds it dead
    // and leaves the other parts alone.
    source->SetDamage({.Target = source,
                       .Source = nullptr,
                       .Damage = static_cast<int64_t>(damage),
                       .DamageType = DamageData::eDamageType::NONE,
                       .IsDivisionDamage = true},
                      {.byAttack = false, .hasEffect = false});
    // A further hit on a fallen part must not count as another fall.
    if (part->Hp > 0 || fallen.Contains(part))
        return;
    fallen.Add(part);
    if (static_cast<float>(fallen.Count()) == limit)
        unDoDivision();
}

void DivisionAction::Play(int motion) const
{
    UnitActionController& controller = *source->unitActionController;
    Shared<Skill> skill = controller.skillDictionary[skillId];
    source->PlaySkillAnime(skill->AnimId, skill->SkillNum, motion, 0);
    controller.CreateNormalPrefabWithTargetMotion(skill, motion);
}

void DivisionAction::unDoDivision()
{
    if (!source->IsDivisionSourceForDamage || source->IsDead)
        return;   // it is whole already, or its parts fight on without it
    source->ReturnFromDivision();
    Play(UNDO_MOTION_NUM);
    source->AppendCoroutine(updateUndoMotion(), ePauseType::SYSTEM, source);
    for (const Ref<UnitCtrl>& part : divisionList)
        part->DisappearForDivision(true, false);
}

// A true answer has effects: it clears both cancel flags and cancels the skill in the controller.
// The waiting routines ask in each frame and stop on it.
bool DivisionAction::isActionCancel() const
{
    if (!source->IsUnableActionState() && !source->IsCancelActionState(skillId == source->UnionBurstSkillId))
        return false;
    source->CancelByAwake = source->CancelByConvert = false;
    source->unitActionController->CancelAction(skillId);
    return true;
}

// It hides once it is seen to have fallen apart.
Routine DivisionAction::waitMotionEnd()
{
    for (;; co_await NextFrame()) {
        // Leaving here skips the hiding below, which would otherwise make a unit vanish that is
        // already whole.
        if (!source || isActionCancel() || !source->IsDivisionSourceForDamage)
            co_return;
        if (source->CurrentState == ActionState::IDLE || !source->IsPlayingBattleMotion())
            break;
    }
    source->sceneObject->SetActive(false);
}

Routine DivisionAction::waitTime(float seconds)
{
    // Counts battle steps: a time of two and a half steps waits two frames, and one shorter than a
    // step doesn't wait at all.
    while ((seconds -= BattleDefine::DELTA_TIME) >= 0) {
        co_await NextFrame();
        if (!source || !source->IsDivisionSourceForDamage)
            co_return;   // nor may it end the next one
    }
    unDoDivision();
}

Routine DivisionAction::updateUndoMotion()
{
    while (!isActionCancel() && source->IsPlayingBattleMotion())
        co_await NextFrame();
    // This mark outlasts the return to the field and falls only here, after the motion has ended
    // or was cancelled.
    source->IsDivisionSourceForDie = false;
    // Also when something has stopped it: else nothing could hurt it any more.
    source->IdleOnly = source->Battle().GameState != eBattleGameState::PLAY;
    // An idle unit needs its looping motion again after the skill's. One in DAMAGE is left to
    // finish that state, and the others are sent back to IDLE.
    if (source->CurrentState == ActionState::IDLE)
        source->PlayAnime(UnitCtrl::Motion::IDLE, true);
    else if (source->CurrentState != ActionState::DAMAGE)
        source->SetState(ActionState::IDLE);
}
