#include "outgame/unit/PartsFreeSkillList.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "outgame/unit/UnitReleaseDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenRarityUpConfirm(100101, nullptr));
SAMPLE_DIALOG(OpenPromotionCompleteDialog(100101));
SAMPLE_DIALOG(OpenSkillDetail(1024001, 12, 90, 480));
SAMPLE_DIALOG(OpenFreeSkillSelect(100101, eSkillLocationCategory::FREE_SKILL_1, nullptr));
SAMPLE_DIALOG(OpenUnitReleaseDialog(102401, nullptr, nullptr));
SAMPLE_DIALOG(OpenUnitUnget(101401));
