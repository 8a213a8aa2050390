/*
 * Adds the hits of a combo to a list that already holds one, first at fixed intervals and then
 * along a curve, and compares the times in order.
 */
#include "battle/action/ActionParameterOnPrefab.h"

#include <gtest/gtest.h>

TEST(ActionExecTimeCombo, SpreadsItsHitsEvenlyOrAlongACurve)
{
    auto times = [](const ActionExecTimeCombo& combo) {
        List<ActionExecTime> hits{{.Time = 0.25f}};
        combo.AddHits(hits);
        std::vector<float> found;
        for (const ActionExecTime& hit : hits)
            found.push_back(hit.Time);
        return found;
    };
    ActionExecTimeCombo combo;
    combo.StartTime = 0.5f;
    combo.OffsetTime = 0.25f;
    combo.Count = 4;
    EXPECT_EQ((std::vector<float>{0.25f, 0.5f, 0.75f, 1, 1.25f}), times(combo));
    combo.InterporationType = eComboInterporationType::CURVE;
    combo.Curve = AnimationCurve::Linear(0, 0, 1, 2);
    // The line rises by 2 over its length, so quarter steps give 0, 0.5, 1 and 1.5, each after the
    // start at 0.5.
    EXPECT_EQ((std::vector<float>{0.25f, 0.5f, 1, 1.5f, 2}), times(combo));
}
