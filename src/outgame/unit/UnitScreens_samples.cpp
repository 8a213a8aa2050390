#include "outgame/unit/PartsFreeSkillList.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "outgame/unit/UnitReleaseDialogs.h"
#include "player/TempData.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenRarityUpConfirm(100101, nullptr));
SAMPLE_DIALOG(OpenPromotionCompleteDialog(100101));
SAMPLE_DIALOG(OpenUnitRarityUpConfirm(100101, 1250, 310, {{.Id = 31001, .Type = eInventoryType::Item, .Count = 30}},
                                      20000, nullptr));
SAMPLE_DIALOG(OpenUnitRarityUpComplete(100101, 1560));
SAMPLE_DIALOG(OpenSkillDetail(1024001, 12, 90, 480));
SAMPLE_DIALOG(OpenFreeSkillSelect(100101, eSkillLocationCategory::FREE_SKILL_1, nullptr));
SAMPLE_DIALOG(OpenUnitReleaseDialog(102401, nullptr, nullptr));
SAMPLE_DIALOG(TempData::Instance()->RizuzuzTemp.SelectedEventId = 10023; TellOfUnit(100701));
SAMPLE_DIALOG(OpenUnitUnget(101401));
