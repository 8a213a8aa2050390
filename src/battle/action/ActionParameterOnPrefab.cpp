#include "battle/action/ActionParameterOnPrefab.h"

FIELDS(ActionExecTime, Time, Optional(DamageNumType), Optional(Weight))
FIELDS(ActionExecTimeCombo, StartTime, OffsetTime, Optional(Weight), Count, Optional(InterporationType), Optional(Curve))
FIELDS(ActionParameterOnPrefabDetail, Optional(ExecTimeForPrefab), Optional(ExecTimeCombo),
       Optional(ActionEffectList))
FIELDS(ActionParameterOnPrefab, ActionType, Details, Optional(KnockAnimationCurve), Optional(KnockDownAnimationCurve),
       Optional(EffectType))

void ActionExecTimeCombo::AddHits(List<ActionExecTime>& hits) const
{
    for (int i = 0; i < Count; i++) {
        bool isEven = InterporationType == eComboInterporationType::LINEAR;
        float place = isEven ? i : Curve.Evaluate(static_cast<float>(i) / Count) * Count;
        hits.Add({StartTime + OffsetTime * place, eDamageEffectType::COMBO, 1});
    }
}
