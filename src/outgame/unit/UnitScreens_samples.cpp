/*
 * Registers dialogs about units as samples, with fixed ids and amounts, and null where a dialog
 * takes a callback. Where a dialog depends on the player's state, the sample sets that in UserData
 * or TempData first.
 */
#include "data/UnitParameter.h"
#include "outgame/unit/PartsFreeSkillList.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "outgame/unit/UnitReleaseDialogs.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/dialog/DialogSamples.h"

// The second form brings three ex skills into the player's units before the dialog opens for the
// first form, so that the choice has skills of another form to offer.
static void OpenFreeSkillsOfTwoForms()
{
    constexpr int FORM = 101201, OTHER_FORM = 101202;
    auto other = MakeShared<UnitData>();
    other->Id = OTHER_FORM;
    other->ExSkill = {{1001501, 1, 0}, {1002501, 1, 0}, {1003501, 1, 0}};
    UserData::Instance()->UnitParameterDictionary.Set(OTHER_FORM, MakeShared<UnitParameter>(other));
    Dialogs::OpenFreeSkillSelect(FORM, eSkillLocationCategory::FREE_SKILL_1, nullptr);
}

SAMPLE_DIALOG(OpenRarityUpConfirm(100101, nullptr));
SAMPLE_DIALOG(OpenPromotionCompleteDialog(100101));
SAMPLE_DIALOG(OpenUnitRarityUpConfirm(100101, 1250, 310, {{.Id = 31001, .Type = eInventoryType::Item, .Count = 30}},
                                      20000, nullptr));
SAMPLE_DIALOG(OpenUnitRarityUpComplete(100101, 1560));
SAMPLE_DIALOG(OpenSkillDetail(1024001, 12, 90, 480));
SAMPLE_DIALOG(OpenFreeSkillsOfTwoForms());
SAMPLE_DIALOG(OpenUnitReleaseDialog(102401, nullptr, nullptr));
SAMPLE_DIALOG(TempData::Instance()->RizuzuzTemp.SelectedEventId = 10023; TellOfUnit(100701));
SAMPLE_DIALOG(OpenUnitUnget(101401));
