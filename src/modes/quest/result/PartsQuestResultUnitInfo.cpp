/*
 * Shows on one plate how a character's level and bond grow. Initialize stores the values from
 * before and after the battle and draws the earlier ones. AddRuns then hands gauge runs to the
 * caller's lists, and their callbacks change the numbers on the plate. FinishAnimation draws the
 * final values at once. SetSupportUnit hides the normal node, and while that is hidden AddRuns and
 * FinishAnimation do nothing.
 */
#include "modes/quest/result/PartsQuestResultUnitInfo.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "engine/animator/Animator.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/quest/result/GaugeRun.h"
#include "rules/UnitGrowth.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsQuestResultUnitInfo, plateAnimator, levelUpAnimator, unitLevelAnimator, unitLoveAnimator, unitLevel,
       unitLevelExpLabel, unitLove, unitLoveExpLabel, expProgressBar, loveProgressBar, loveMax, normalUnitInfoNode,
       supportUnitInfoNode)

void PartsQuestResultUnitInfo::Initialize(int id, const ExpStatus& exp, const LoveStatus& love,
                                          const TempBeforeUnitLevelData& before)
{
    unitId = id;
    expStatus = exp;
    loveStatus = love;
    beforeParam = before;
    supportUnitInfoNode->SetActive(false);
    ShowLevel(before.Level);
    GaugeRun::ShowRemaining(*unitLevelExpLabel, *expProgressBar,
                            UnitUtility::CalcRemainingUnitExp(before.Level, before.Exp),
                            UnitUtility::CalcExpRatio(before));

    // Judged by the bond before the battle and kept: a bond already full has no gauge, no run and
    // nothing to finish. One that fills up in this battle still gets its run.
    isLoveRankDefaultMax = UnitUtility::IsLoveRankMax(unitId, before.LoveExp);
    unitLoveExpLabel->SetActive(!isLoveRankDefaultMax);
    loveProgressBar->SetActive(!isLoveRankDefaultMax);
    loveMax->SetActive(isLoveRankDefaultMax);
    ShowLove(before.LoveLevel);
    // The label replaces the number just set, and the return leaves the hidden gauge alone.
    if (isLoveRankDefaultMax) {
        unitLove->SetText(eTextId::MAX_LABEL);
        return;
    }
    GaugeRun::ShowRemaining(*unitLoveExpLabel, *loveProgressBar,
                            UnitUtility::CalcRemainingLoveRankExp(unitId, before.LoveLevel, before.LoveExp),
                            UnitUtility::CalcLoveExpRatio(before));
}

// Has to come after Initialize, which switches the support node off.
void PartsQuestResultUnitInfo::SetSupportUnit()
{
    normalUnitInfoNode->SetActive(false);
    supportUnitInfoNode->SetActive(true);
}

void PartsQuestResultUnitInfo::ShowLevel(int level) { unitLevel->SetText(std::to_string(level)); }
void PartsQuestResultUnitInfo::ShowLove(int level) { unitLove->SetText(std::to_string(level)); }

GaugeRun PartsQuestResultUnitInfo::ExpRun()
{
    return {.Bar = expProgressBar,
            .End = expStatus.ExpRatio,
            .Upgrade = expStatus.Upgrade,
            .LevelUpCallback = Bind(this,
                                    [this](int levels) {
                                        // The levels are counted from the start of the run, not
                                        // from the last call: from level 10, a 2 shows 12.
                                        ShowLevel(beforeParam.Level + levels);
                                        unitLevelAnimator->Play("LevelUp_Num_anime", 0, 0);
                                        levelUpAnimator->Play("QUEST_anime_levelup_appear", 0, 0);
                                        onLevelUp();
                                    }),
            .ValueLabel = unitLevelExpLabel,
            .StartLevel = beforeParam.Level,
            .StartValue = beforeParam.Exp,
            .EndValue = expStatus.Exp,
            .Remaining = &UnitUtility::CalcRemainingUnitExp};
}

// Remaining is given only a level and a value, while the bond's calculation needs the character
// too, so the id is captured, as a copy.
GaugeRun PartsQuestResultUnitInfo::LoveRun()
{
    return {.Bar = loveProgressBar,
            .End = loveStatus.Ratio,
            .Upgrade = loveStatus.Upgrade,
            .LevelUpCallback = Bind(this,
                                    [this](int levels) {
                                        ShowLove(beforeParam.LoveLevel + levels);
                                        unitLoveAnimator->Play("LevelUp_Num_anime", 0, 0);
                                        loveMax->SetActive(UnitUtility::IsLoveRankMax(unitId, loveStatus.Total));
                                    }),
            .ValueLabel = unitLoveExpLabel,
            .StartLevel = beforeParam.LoveLevel,
            .StartValue = beforeParam.LoveExp,
            .EndValue = loveStatus.Total,
            .Remaining = [id = unitId](int level, int love) { return UnitUtility::CalcRemainingLoveRankExp(id, level, love); }};
}

// Experience and bonds go to separate lists, so the caller can play them apart.
void PartsQuestResultUnitInfo::AddRuns(List<GaugeRun>& experience, List<GaugeRun>& bonds)
{
    if (!normalUnitInfoNode->IsActive())
        return;
    experience.Add(ExpRun());
    if (!isLoveRankDefaultMax)
        bonds.Add(LoveRun());
}

void PartsQuestResultUnitInfo::FinishAnimation()
{
    if (!normalUnitInfoNode->IsActive())
        return;
    // Taken from the stored result instead of being counted up, so it comes out the same however
    // far the runs had got.
    ShowLevel(expStatus.Level);
    GaugeRun::ShowRemaining(*unitLevelExpLabel, *expProgressBar,
                            UnitUtility::CalcRemainingUnitExp(expStatus.Level, expStatus.Exp), expStatus.ExpRatio);
    if (isLoveRankDefaultMax)
        return;
    ShowLove(loveStatus.Level);
    GaugeRun::ShowRemaining(*unitLoveExpLabel, *loveProgressBar,
                            UnitUtility::CalcRemainingLoveRankExp(unitId, loveStatus.Level, loveStatus.Total),
                            loveStatus.Ratio);
    // Set here as well, since the callback that would have shown it may not have come.
    loveMax->SetActive(UnitUtility::IsLoveRankMax(unitId, loveStatus.Total));
}
