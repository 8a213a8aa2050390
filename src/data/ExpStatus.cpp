/*
 * Works out levels and gauges from the totals that a result reports. LevelParameter::Parse hands
 * each report to ExpStatus or LoveStatus, and both leave the search through the level table to
 * FillGauge.
 */
#include "data/ExpStatus.h"

#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterExperienceTeam.h"
#include "data/master/exp/MasterExperienceUnit.h"
#include "data/master/exp/MasterLoveChara.h"

#include <algorithm>

struct FilledGauge {
    int level, progress;
    float ratio;
};

// Experience never reaches the last level of its table: the gauge stops a point before it.
static FilledGauge FillGauge(const ExpLevels& levels, const GaugeInfo& report, bool reachesLastLevel)
{
    // The highest key is sought, so the order of the table doesn't matter.
    int last = 1;
    for (const auto& [level, row] : levels.ExpTableDic())
        last = std::max(last, level);
    // With totals 0, 10, 30, 60 and 100 for levels 1 to 5, a report of 250 becomes 99 and the last
    // level 4. That gives level 4 with 39 points.
    int total = std::min(report.Total, levels[last]->total_exp - !reachesLastLevel);
    last -= !reachesLastLevel;

    int level = std::clamp(report.StartLevel, 1, last);
    // The search climbs from the starting level and never goes below it. It needs a row for every
    // level on its way.
    while (level < last && levels[level + 1]->total_exp <= total)
        level++;
    const UnitExpTable& row = *levels[level];
    // A total below the starting level's own threshold would give negative progress; it counts as
    // 0.
    int progress = std::max(0, total - row.total_exp);
    // A row whose next_exp is 0 has an empty gauge, which also avoids dividing by zero.
    return {level, progress, row.next_exp ? static_cast<float>(progress) / static_cast<float>(row.next_exp) : 0};
}

void ExpStatus::Parse(const GaugeInfo& report, NextExpType type)
{
    auto master = MasterDataManager::Instance();
    auto [level, progress, ratio] = type == NextExpType::TEAM ? FillGauge(*master->masterExperienceTeam, report, false)
                                                              : FillGauge(*master->masterExperienceUnit, report, false);
    *this = {level, progress, level - report.StartLevel, ratio, report.UnitId, report.Total};
}

// Unlike experience, a bond can reach the last level of its table.
void LoveStatus::Parse(const GaugeInfo& report)
{
    auto [level, progress, ratio] = FillGauge(*MasterDataManager::Instance()->masterLoveChara, report, true);
    *this = {level, progress, level - report.StartLevel, ratio, report.CharaId, report.Total};
}

template <class Status, class... Type>
static void FillSlots(std::array<Shared<Status>, 5>& slots, const List<GaugeInfo>& reports, Type... type)
{
    // Checked before the first write, so a list that is too long leaves the slots untouched.
    if (reports.Count() > static_cast<int>(slots.size()))
        throw std::runtime_error("a result tells of " + std::to_string(reports.Count()) + " levels, for a party of 5");
    for (int i = 0; i < reports.Count(); i++) {
        slots[i] = MakeShared<Status>();
        slots[i]->Parse(reports[i], type...);
    }
}

void LevelParameter::Parse(const LevelInfo& report)
{
    if (report.Team) {
        Team = MakeShared<ExpStatus>();
        Team->Parse(*report.Team, ExpStatus::NextExpType::TEAM);
    }
    FillSlots(Unit, report.Unit, ExpStatus::NextExpType::UNIT);
    FillSlots(Love, report.Love);
}
