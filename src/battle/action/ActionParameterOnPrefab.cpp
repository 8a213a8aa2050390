/*
 * Turns the authored times of an action into one sorted list of hits, from single times and from
 * combos.
 */
#include "battle/action/ActionParameterOnPrefab.h"

#include "battle/QuickSort.h"

FIELDS(ActionExecTimeCombo, StartTime, OffsetTime, Count, Optional(InterporationType), Optional(Curve))
FIELDS(ActionParameterOnPrefab, ExecTime, Optional(Weight), Optional(DamageNumType), Optional(ExecTimeCombo),
       Optional(ActionEffectList), Optional(EffectType), Optional(KnockAnimationCurve), Optional(KnockDownAnimationCurve))

void ActionExecTimeCombo::AddHits(List<ActionExecTime>& hits) const
{
    // A curve shifts the hits within the run: with Count 4, hit 2 asks for 0.5, and an answer of
    // 0.25 puts it at place 1.
    for (int i = 0; i < Count; i++) {
        bool isEven = InterporationType == eComboInterporationType::LINEAR;
        float place = isEven ? i : Curve.Evaluate(static_cast<float>(i) / Count) * Count;
        hits.Add({StartTime + OffsetTime * place, eDamageEffectType::COMBO, 1});
    }
}

List<ActionExecTime> ActionParameterOnPrefab::Hits() const
{
    List<ActionExecTime> hits;
    // Times without a weight of their own count as 1.
    for (int i = 0; i < ExecTime.Count(); i++)
        hits.Add({ExecTime[i], DamageNumType, i < Weight.Count() ? Weight[i] : 1});
    for (const ActionExecTimeCombo& combo : ExecTimeCombo)
        combo.AddHits(hits);
    // Combos are added behind the single times and may start earlier, so order comes only from
    // this.
    QuickSort(hits, [](const ActionExecTime& a, const ActionExecTime& b) { return a.Time < b.Time ? -1 : a.Time > b.Time; });
    return hits;
}
