// How many points it takes to enhance equipment from level to level. Ordinary equipment of the same grade shares its
// levels, which begin with 0; unique equipment shares those of its slot, which begin with 1. Here a slot is a grade, too,
// and grades are counted from 0. A grade that can't be enhanced has no steps, and no highest level.
#pragma once

#include "engine/base/Dictionary.h"
#include "engine/base/List.h"

#include <limits>

class InterfaceEquipmentEnhanceData {
public:
    List<int> operator[](int grade) const;   // the points of each step
    int LevelMax(int grade) const { return grades[grade].Count(); }
    int ResultLevel(int grade, int totalPoint) const;

    // The points that are still missing, below 0 when there are more than enough. A target of -1 is the highest level.
    int RequirePt(int grade, int currentPoint, int targetLevel) const;
    List<int> RequirePtList(int grade, int currentPoint, int targetLevel) const;   // up to each level, never below 0

protected:
    explicit InterfaceEquipmentEnhanceData(int firstLevel) : firstLevel(firstLevel) {}
    void AddLevel(int grade, int level, int neededPoint, int totalPoint);

private:
    static constexpr int NEVER = std::numeric_limits<int>::max();
    struct Step {
        int neededPoint = 0, totalPoint = NEVER;   // a level that the tables skip can't be reached
    };
    const List<Step>& StepsOf(int grade) const;

    int firstLevel;
    Dictionary<int, List<Step>> grades;   // the step to level 1 comes first
};
