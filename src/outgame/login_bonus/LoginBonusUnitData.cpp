/*
 * Lists the fields of the layout and animation assets and looks up their groups by condition id.
 * The three getters share one search, so they treat missing and duplicate ids alike.
 */
#include "outgame/login_bonus/LoginBonusUnitData.h"

FIELDS(LoginBonusUnitLayoutData::ClipParam, enable, center, size)
FIELDS(LoginBonusUnitLayoutData::UnitParam, UnitId, Depth, position, scale, clipParam)
FIELDS(LoginBonusUnitLayoutData::UnitLayoutGroup, ConditionId, UnitLayoutParams)
FIELDS(LoginBonusUnitLayoutData, UnitAnimationGroups)

FIELDS(LoginBonusUnitAnimationGroupData::UnitParam, UnitId, Depth)
FIELDS(LoginBonusUnitAnimationGroupData::UnitIdParam, ConditionId, UnitParams)
FIELDS(LoginBonusUnitAnimationGroupData::UnitAnimationParam, UnitIndex, AnimeId, AnimeName, Flip, Loop)
FIELDS(LoginBonusUnitAnimationGroupData::UnitAnimationGroup, ConditionId, AnimationParams)
FIELDS(LoginBonusUnitAnimationGroupData, UnitIdParams, UnitAnimationGroups)

template <class T>
static const T* WithCondition(const List<T>& groups, int conditionId)
{
    // The first match wins: a second group with the same id is never reached.
    for (const T& group : groups)
        if (group.ConditionId == conditionId)
            return &group;
    // A condition without a group is a normal case, which callers have to check for.
    return nullptr;
}

const LoginBonusUnitLayoutData::UnitLayoutGroup* LoginBonusUnitLayoutData::GetUnitLayoutParam(int conditionId) const
{
    // The list is named after animations, but in this class its groups hold layouts.
    return WithCondition(UnitAnimationGroups, conditionId);
}

const LoginBonusUnitAnimationGroupData::UnitIdParam*
LoginBonusUnitAnimationGroupData::GetUnitIdParam(int conditionId) const
{
    return WithCondition(UnitIdParams, conditionId);
}

const LoginBonusUnitAnimationGroupData::UnitAnimationGroup*
LoginBonusUnitAnimationGroupData::GetUnitAnimationGroup(int conditionId) const
{
    return WithCondition(UnitAnimationGroups, conditionId);
}
