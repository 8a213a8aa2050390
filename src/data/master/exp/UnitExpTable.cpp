/*
 * Turns the rows of three experience tables into levels, all through AddLevel, which derives each
 * step from two neighbouring totals.
 */
#include "data/master/exp/UnitExpTable.h"

#include "data/master/exp/MasterExperienceTeam.h"
#include "data/master/exp/MasterExperienceUnit.h"
#include "data/master/exp/MasterLoveChara.h"

void ExpLevels::AddLevel(int level, int totalExp, int unlockedClass)
{
    // A step is known only once the level above arrives: totals 10 and 30 give level 2 a next_exp
    // of 20. Without a direct predecessor nothing is filled in.
    if (UnitExpTable* before = expTableDic.TryGet(level - 1))
        before->next_exp = totalExp - before->total_exp;
    expTableDic.Add(level, {level, 0, totalExp, unlockedClass});
}

void MasterExperienceUnit::Setup()
{
    for (auto row : dictionary())
        AddLevel(row->unit_level, row->total_exp);
}

void MasterExperienceTeam::Setup()
{
    for (auto row : dictionary())
        AddLevel(row->team_level, row->total_exp);
}

void MasterLoveChara::Setup()
{
    for (auto row : dictionary())
        AddLevel(row->love_level, row->total_love, row->unlocked_class);
}
