/*
 * Places units on the field and answers questions about direction and distance. At the start of a
 * wave the player's units are put at negative x and the enemies at positive x, then both walk
 * towards each other. The direction a unit faces sets its mirrored figure, its moveRate and the
 * side on which it looks for targets.
 */
#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/unit/TargetOrder.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitUtility.h"

FixedTransform& UnitCtrl::transform()
{
    if (!transformRaw)
        transformRaw.emplace(sceneObject);
    return *transformRaw;
}

void UnitCtrl::SetLeftDirection(bool isLeft)
{
    isLeftDir = isLeft;
    // A negative width mirrors the figure. The height below takes the absolute value, so a
    // negative Scale doesn't turn it upside down.
    float width = LooksLeft() ? -Scale : Scale;
    GetCurrentSkeletonCtrl()->sceneObject->SetLocalScale({width, std::abs(Scale), 0});
    moveRate = IsMoveSpeedForceZero ? 0 : MoveSpeedZero() * (isLeft ? -1 : 1);
}

bool UnitCtrl::isNearestEnemyLeft()
{
    // The comparison reads BaseX, so it must be set before sorting.
    BaseX = X();
    enemyListForSort = IsConfusionOrConvert() ? battleManager->SideOf(*this) : battleManager->OpponentsOf(*this);
    TargetOrder::Sort(enemyListForSort, [this](const UnitCtrl& a, const UnitCtrl& b) {
        return TargetOrder::CompareDistanceAsc(a, b, BaseX);
    });
    // The first one that can be fought decides. A confused unit searches its own side, where it
    // would find itself at distance 0. If nobody is left, enemies look left and the player's units
    // right.
    for (const Ref<UnitCtrl>& other : enemyListForSort)
        if (other->SummonType != eSummonType::PHANTOM && other->IsStanding() && !other->IsStealth && other != this)
            return other->X() < X();
    return IsOther;
}

bool UnitCtrl::judgeFrontAreaTarget(const UnitCtrl& target, float distance) const
{
    // Distances run between centres, so half of both bodies is added. Widths of 100 and 60 make
    // 80: facing right with a distance of 200 covers -80 to 280, facing left -280 to 80. Whoever
    // overlaps the unit from behind still counts.
    float away = target.X() - X(), half = (BodyWidth + target.BodyWidth) * 0.5f;
    float from = isLeftDir ? -distance - half : -half, to = isLeftDir ? half : half + distance;
    if ((away < from || away > to) && !BattleUtil::Approximately(away, from) && !BattleUtil::Approximately(away, to))
        return false;
    return (target.IsStanding() || target.HasUnDeadTime) && target.SummonType != eSummonType::PHANTOM && !target.IsStealth;
}

void UnitCtrl::SetSortOrder(bool newIsFront)
{
    IsFront = newIsFront;
    sortOrder = BattleDefine::GetUnitSortOrder(*this) + (IsFront ? BattleDefine::BLACK_OUT_SORT_ORDER : 0);
    GetCurrentSkeletonCtrl()->SetDepth(sortOrder);
    for (const AttachmentChangeData& change : SortFrontDiappearAttachmentChangeDataList)
        change.Apply(UnitSkeletonCtrl->GetSkeleton(), IsFront);
}

void UnitCtrl::SetOverlapPos(float offset)
{
    // Shifts only the figure; the unit's own place, by which distances are measured, stays the
    // same.
    OverlapPosX = offset;
    GetCurrentSkeletonCtrl()->sceneObject->SetLocalPosX(offset);
}

float UnitCtrl::BossEntryDistance() const
{
    if (!battleManager->IsBossBattle)
        return 0;
    // How far a unit runs during the boss's UnitAppearDelay. Starting that much farther back makes
    // up for it.
    return MoveSpeed * battleManager->GetBossUnit()->UnitAppearDelay * BattleDefine::RUN_MOVE_RATE;
}

void UnitCtrl::resetPosForEnemyUnit()
{
    using namespace BattleDefine;
    float x = BATTLE_START_POS, y = RESPAWN_POS(RespawnPos);
    if (IsBoss) {
        x += BossDeltaX * BATTLE_SCALE - BOSS_DEFAULT_DELTA_X;
        y = RESPAWN_POS(eUnitRespawnPos::MAIN_POS_5) + BossDeltaY * BATTLE_SCALE;
    } else {
        // The first enemy (index 0) stands at BATTLE_START_POS itself, and each further one a
        // space behind it.
        x += BATTLE_UNIT_SPACE_X * static_cast<float>(IndexOfRespawnPos(RespawnPos)) + BossEntryDistance();
        if (auto entry = battleManager->Processor().GetEntry(*this)) {
            x = entry->x;
            BeginAtPlace(*entry);
        } else if (IsShadow && battleManager->IsBossBattle) {   // waits until the boss has shown itself
            x = SearchAreaSize + 100;
            IsMoveSpeedForceZero = true;
            AppendCoroutine(waitBossMotionEnd(), ePauseType::SYSTEM);
        }
    }
    transform().SetLocalPosition({x, y, 0});
}

void UnitCtrl::ResetPosForUserUnit()
{
    using namespace BattleDefine;
    // Counts from 1, so even the first unit keeps one space more than the start position.
    float place = static_cast<float>(IndexOfRespawnPos(RespawnPos) + 1);
    float x = -BATTLE_UNIT_SPACE_X * place - BATTLE_START_POS - BossEntryDistance();
    transform().SetLocalPosX(IsCoopUnit ? INVISIBLE_X : x);
}

void UnitCtrl::MoveToNext()
{
    if (IsDead)
        return;
    // Other summoned units keep IdleOnly, which also ends their seals.
    if (!UnitUtility::JudgeIsSummon(UnitId) || IsDivision())   // parts without their source fight on
        IdleOnly = false;
    ModeChangeEnd = false;
    SetState(ActionState::WALK);
    SetLeftDirection(false);
}
