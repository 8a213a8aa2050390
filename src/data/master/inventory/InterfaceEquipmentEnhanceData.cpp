/*
 * Stores the enhancement steps of each grade by level and answers from them which level a number
 * of points reaches and how many are missing. The tables' Setup fills the steps through AddLevel,
 * and the queries mostly read them through StepsOf, which turns an unknown grade into an empty
 * list.
 */
#include "data/master/inventory/InterfaceEquipmentEnhanceData.h"

#include <algorithm>

void InterfaceEquipmentEnhanceData::AddLevel(int grade, int level, int neededPoint, int totalPoint)
{
    if (!grades.ContainsKey(grade))
        grades.Add(grade, {});
    List<Step>& steps = grades[grade];
    // The list only grows, so rows may come in any order. Levels must be at least 1, as level 1 is
    // at index 0.
    steps.Resize(std::max(steps.Count(), level));
    steps[level - 1] = {neededPoint, totalPoint};
}

const List<InterfaceEquipmentEnhanceData::Step>& InterfaceEquipmentEnhanceData::StepsOf(int grade) const
{
    // Static, because a reference to it is returned.
    static const List<Step> none;
    const List<Step>* steps = grades.TryGet(grade);
    return steps ? *steps : none;
}

List<int> InterfaceEquipmentEnhanceData::operator[](int grade) const
{
    List<int> points;
    for (Step step : StepsOf(grade))
        points.Add(step.neededPoint);
    return points;
}

int InterfaceEquipmentEnhanceData::ResultLevel(int grade, int totalPoint) const
{
    // With no step reached, the result is 0 for ordinary equipment and 1 for unique equipment.
    int result = firstLevel, level = 0;
    for (Step step : StepsOf(grade)) {
        level++;
        if (step.totalPoint <= totalPoint)
            result = level;
    }
    return result;
}

int InterfaceEquipmentEnhanceData::RequirePt(int grade, int currentPoint, int targetLevel) const
{
    // For an unknown grade, -1 fails in LevelMax, while an explicit level gives 0.
    int level = targetLevel == -1 ? LevelMax(grade) : targetLevel;
    const List<Step>& steps = StepsOf(grade);
    int total = level >= 1 && level <= steps.Count() ? steps[level - 1].totalPoint : NEVER;
    return total == NEVER ? 0 : total - currentPoint;
}

List<int> InterfaceEquipmentEnhanceData::RequirePtList(int grade, int currentPoint, int targetLevel) const
{
    // Only the pages of unique equipment ask for fewer than all levels, and their lists begin with the present one.
    bool isUnique = firstLevel == 1;
    List<int> missing;
    if (isUnique)
        missing.Add(0);
    int total = 0, level = 0;
    for (Step step : StepsOf(grade)) {
        // The level is counted only when this limit applies.
        if (isUnique && targetLevel != -1 && ++level > targetLevel)
            break;
        // Adds up the steps instead of reading totalPoint, so a skipped level adds 0 and doesn't
        // bring NEVER into the sum.
        total += step.neededPoint;
        missing.Add(std::max(0, total - currentPoint));
    }
    return missing;
}
