#include "data/master/inventory/InterfaceEquipmentEnhanceData.h"

#include <algorithm>

void InterfaceEquipmentEnhanceData::AddLevel(int grade, int level, int neededPoint, int totalPoint)
{
    if (!grades.ContainsKey(grade))
        grades.Add(grade, {});
    List<Step>& steps = grades[grade];
    steps.Resize(std::max(steps.Count(), level));
    steps[level - 1] = {neededPoint, totalPoint};
}

List<int> InterfaceEquipmentEnhanceData::operator[](int grade) const
{
    List<int> points;
    for (Step step : grades[grade])
        points.Add(step.neededPoint);
    return points;
}

int InterfaceEquipmentEnhanceData::ResultLevel(int grade, int totalPoint) const
{
    int result = firstLevel;
    for (int level = 1; level <= LevelMax(grade); level++)
        if (grades[grade][level - 1].totalPoint <= totalPoint)
            result = level;
    return result;
}

int InterfaceEquipmentEnhanceData::RequirePt(int grade, int currentPoint, int targetLevel) const
{
    int level = targetLevel == -1 ? LevelMax(grade) : targetLevel;
    int total = level >= 1 && level <= LevelMax(grade) ? grades[grade][level - 1].totalPoint : NEVER;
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
    for (Step step : grades[grade]) {
        if (isUnique && targetLevel != -1 && ++level > targetLevel)
            break;
        total += step.neededPoint;
        missing.Add(std::max(0, total - currentPoint));
    }
    return missing;
}
