/*
 * Finds the units that an action reaches and puts them in the order in which it takes them.
 * searchAndSortTarget leads: searchTargetUnit refills the action's TargetList from one side or
 * from the owner's summons, sortTargetListByTargetPattern orders it, and only then are the first
 * ones skipped and the list perhaps replaced by a decoy or by a single other unit. judgeIsTarget
 * decides, for the search and for that other unit, who can be hit at all. The orders by nearness,
 * distance and boss also leave in the owner's BaseX where they measured from, and the default
 * order reads it later.
 */
#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/SkillDefine.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/TargetOrder.h"
#include "battle/unit/UnitCtrl.h"

#include <cmath>

using SkillDefine::eCoopOwnerBehaviour;

// Who brings it is gone in a moment: then it serves somebody else.
static bool IsUnionBurstOnlyOwner(const Skill& skill)
{
    // One action that looks beyond the owner, or whose type is to REMAIN, rules the whole skill
    // out.
    for (const Shared<ActionParameter>& action : skill.ActionParameters)
        if (action->TargetSort != PriorityPattern::OWNER ||
            SkillDefine::SkillActionCoopOwner(action->ActionType) == eCoopOwnerBehaviour::REMAIN)
            return false;
    return true;
}

static List<Ref<UnitCtrl>> Foremost(List<Ref<UnitCtrl>> units, const std::function<bool(const UnitCtrl&)>& isTarget)
{
    units.RemoveAll([&](const Ref<UnitCtrl>& unit) { return !isTarget(*unit); });
    units.Sort([](const Ref<UnitCtrl>& a, const Ref<UnitCtrl>& b) { return a->X() > b->X(); });
    // When nobody passes, the empty list goes back, and the action is left without targets.
    return units.IsEmpty() ? units : List<Ref<UnitCtrl>>{units[0]};
}

void UnitActionController::searchAndSortTarget(const Skill& skill, ActionParameter& action, float baseX,
                                               bool considersBodyWidth)
{
    searchTargetUnit(skill, action, baseX, considersBodyWidth);
    sortTargetListByTargetPattern(action);

    List<Ref<UnitCtrl>>& targets = action.TargetList;
    // Skips the first TargetNth targets, but never the last one left: with a TargetNth of 2 and
    // two targets, one goes and the second is taken.
    for (int i = 0; i < action.TargetNth && targets.Count() > 1; i++)
        targets.RemoveAt(0);

    // A decoy in reach takes the place of the single target, even where the search found nobody.
    // Reach is measured between centres: with a TargetWidth of 200 and both bodies 100 wide it is
    // 300.
    if (action.TargetAssignment == eTargetAssignment::OTHER_SIDE && action.TargetNum == 1) {
        // Confusion swaps the decoys: an owner without IsOther looks at DecoyOther, but at
        // DecoyUnit while it is confused or converted.
        Ref<UnitCtrl> decoy =
            Owner->IsOther != Owner->IsConfusionOrConvert() ? battleManager->DecoyUnit : battleManager->DecoyOther;
        if (decoy && std::abs(decoy->X() - Owner->X()) <=
                         action.TargetWidth + decoy->BodyWidth * 0.5f + Owner->BodyWidth * 0.5f)
            targets = {decoy};
    }
    // This stands after the decoy, so it has the last word on the list.
    if (Owner->IsCoopUnit && skill.SkillId == Owner->UnionBurstSkillId && IsUnionBurstOnlyOwner(skill) &&
        SkillDefine::SkillActionCoopOwner(action.ActionType) == eCoopOwnerBehaviour::FORWERD)
        targets = Foremost(battleManager->UnitList, [&](const UnitCtrl& unit) { return judgeIsTarget(unit, action); });
    action.IsSearchAndSorted = true;
}

// Whom the pattern asks for at all
static bool IsAskedFor(const UnitCtrl& unit, PriorityPattern pattern)
{
    constexpr int PHYSICAL = 1, MAGIC = 2;
    switch (pattern) {
    case PriorityPattern::SUMMON:
    case PriorityPattern::ALL_SUMMON_RANDOM: return unit.IsSummonOrPhantom();
    case PriorityPattern::OWN_SUMMON_RANDOM: return !unit.IdleOnly && !unit.IsDead;
    case PriorityPattern::ATK_PHYSICS: return unit.AtkType == PHYSICAL;
    case PriorityPattern::ATK_MAGIC: return unit.AtkType == MAGIC;
    default: return true;
    }
}

void UnitActionController::searchTargetUnit(const Skill& skill, ActionParameter& action, float baseX,
                                            bool considersBodyWidth)
{
    action.TargetList.Clear();
    List<Ref<UnitCtrl>> candidates;
    // Confusion turns an action against the other side onto the owner's own; one meant for its own
    // side stays there. judgeIsTarget then keeps the owner from hitting itself.
    bool isOtherSide = action.TargetAssignment == eTargetAssignment::OTHER_SIDE && !Owner->IsConfusionOrConvert();
    if (action.TargetSort == PriorityPattern::OWN_SUMMON_RANDOM)
        for (const auto& [id, unit] : Owner->SummonUnitDictionary)
            candidates.Add(unit);
    else
        candidates = isOtherSide ? battleManager->OpponentsOf(*Owner) : battleManager->SideOf(*Owner);

    // An action without a width of its own takes the unit's search area for the normal attack, and
    // the skill's width otherwise.
    float width = action.TargetWidth;
    if (width <= 0)
        width = skill.SkillId == ATTACK_ID ? Owner->SearchAreaSize : skill.skillAreaWidth;
    bool isOnlyFront = action.Direction == DirectionType::FRONT;
    // Bounds relative to baseX: with a width of 400, FRONT gives 0 to 400, or -400 to 0 for a unit
    // turned left. Otherwise it is -400 to 400.
    float from = isOnlyFront && !Owner->IsLeftDir() ? 0 : -width, to = isOnlyFront && Owner->IsLeftDir() ? 0 : width;
    bool hasRange = action.TargetSort != PriorityPattern::FORWARD && action.TargetSort != PriorityPattern::BACK;

    Ref<UnitCtrl> justFallen;   // better to hit the air than to stand there
    for (const Ref<UnitCtrl>& unit : candidates) {
        if (!IsAskedFor(*unit, action.TargetSort))
            continue;
        float away = unit->X() - baseX;
        // Bodies widen the range at both ends: with two bodies 100 wide, half is 100, and 0 to 400
        // becomes -100 to 500. Approximately keeps a unit right on the edge from being lost to
        // rounding.
        float half = (unit->BodyWidth + (considersBodyWidth ? Owner->BodyWidth : 0)) * 0.5f;
        bool isInRange = (away >= from - half && away <= to + half) || BattleUtil::Approximately(away, from - half) ||
                         BattleUtil::Approximately(away, to + half);
        if (hasRange && !isInRange && action.Direction != DirectionType::ALL)
            continue;
        // A fallen unit has passed the same range test as the others. If there are several, the
        // last candidate is kept.
        if (judgeIsTarget(*unit, action))
            action.TargetList.Add(unit);
        else if (unit->Hp == 0)
            justFallen = unit;
    }
    if (action.TargetSort == PriorityPattern::NEAR && action.TargetList.IsEmpty() && justFallen &&
        !Owner->IsConfusionOrConvert())
        action.TargetList.Add(justFallen);
}

bool UnitActionController::judgeIsTarget(const UnitCtrl& unit, const ActionParameter& action) const
{
    if (unit.IsStealth)
        return false;
    if (unit.SummonType == eSummonType::PHANTOM && action.TargetSort != PriorityPattern::OWN_SUMMON_RANDOM)
        return false;
    // A unit that no longer stands can still be hit during its undead time; TriggerAction counts
    // such hits.
    if (!unit.IsStanding() && !unit.HasUnDeadTime)
        return false;
    return action.TargetAssignment != eTargetAssignment::OTHER_SIDE || Owner.Get() != &unit;
}

// Those for whom the test holds come first; otherwise they stay as they are.
static void MoveToFront(List<Ref<UnitCtrl>>& units, const std::function<bool(const UnitCtrl&)>& comesFirst)
{
    // Two units that both pass or both fail compare as equal, so their earlier order lasts only if
    // Sort leaves equal elements in place.
    units.Sort([&](const Ref<UnitCtrl>& a, const Ref<UnitCtrl>& b) { return comesFirst(*a) && !comesFirst(*b); });
}

void UnitActionController::sortTargetListByTargetPattern(ActionParameter& action)
{
    using namespace TargetOrder;
    using enum PriorityPattern;
    List<Ref<UnitCtrl>>& units = action.TargetList;
    UnitCtrl& owner = *Owner;
    auto reversed = [](int (*compare)(const UnitCtrl&, const UnitCtrl&)) {
        return [compare](const UnitCtrl& a, const UnitCtrl& b) { return compare(b, a); };
    };
    // BaseX is read at each comparison, not here, so NEAR can still set it below and sort from the
    // new place.
    auto nearest = [&](const UnitCtrl& a, const UnitCtrl& b) { return CompareDistanceAsc(a, b, owner.BaseX); };

    switch (action.TargetSort) {
    case RANDOM:
    case RANDOM_ONCE:
    case ALL_SUMMON_RANDOM:
    case OWN_SUMMON_RANDOM:
        return Shuffle(units, battleManager->random);
    // Whatever the search found is replaced: the owner is the target even if the list was empty.
    case OWNER:
    case ABSOLUTE_POSITION:
        units = {Owner};
        return;
    case NEAR:
        owner.BaseX = owner.FootX();
        return Sort(units, nearest);
    case FAR:
        owner.BaseX = owner.FootX();
        return Sort(units, [&](const UnitCtrl& a, const UnitCtrl& b) { return CompareDistanceDec(a, b, owner.BaseX); });
    case BOSS:
        owner.BaseX = owner.FootX();
        return Sort(units, [&](const UnitCtrl& a, const UnitCtrl& b) { return CompareBoss(a, b, owner); });
    case FORWARD:
    case BACK: {
        // An unconfused owner without IsOther gets the smallest X first for FORWARD and the
        // greatest first for BACK. IsOther turns this round, and confusion turns it round again.
        bool isAscending = (action.TargetSort == FORWARD) != (owner.IsOther != owner.IsConfusionOrConvert());
        return Sort(units, [isAscending](const UnitCtrl& a, const UnitCtrl& b) {
            // Only the sign goes back. Returned as an int, a difference of 0.5 would become 0, and
            // two places would count as one.
            float ahead = isAscending ? a.X() - b.X() : b.X() - a.X();
            return ahead < 0 ? -1 : ahead > 0;
        });
    }
    case HP_ASC: return Sort(units, CompareLifeAsc);
    case HP_DEC: return Sort(units, reversed(CompareLifeAsc));
    case ENERGY_ASC: return Sort(units, CompareEnergyAsc);
    case ENERGY_DEC:   // a full gauge needs nothing more
        // Highest first, then the full ones go behind the rest: 300, full and 900 become 900, 300,
        // full.
        Sort(units, reversed(CompareEnergyAsc));
        return MoveToFront(units, [](const UnitCtrl& unit) { return unit.Energy() != BattleDefine::SKILL_ENERGY_MAX; });
    case ENERGY_REDUCING:
        Sort(units, CompareEnergyAsc);
        return MoveToFront(units, [](const UnitCtrl& unit) { return unit.GetIsReduceEnergy(); });
    case ATK_ASC: return Sort(units, CompareAtkAsc);
    case ATK_DEC: return Sort(units, reversed(CompareAtkAsc));
    case MAGIC_STR_ASC: return Sort(units, CompareMagicStrAsc);
    case MAGIC_STR_DEC: return Sort(units, reversed(CompareMagicStrAsc));
    default: return Sort(units, nearest);   // from where it looked last
    }
}
