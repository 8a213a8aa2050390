/*
 * Shows how often the player's defence was put to the test, with the parties that defend now.
 * OpenArenaYesterdayResult gathers the count, the unit ids and their powers into a parameter, and
 * InitializeParam later puts them on the plates. The index ties it together: party i fills plate
 * i.
 */
#include "modes/arena/PartsDialogBulkArenaYesterdayResult.h"

#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "modes/arena/ArenaDialogs.h"
#include "outgame/party/MyPartyUtility.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/eUnitIcon.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogBulkArenaYesterdayResult::DefensePlate, icons, power)
FIELDS(PartsDialogBulkArenaYesterdayResult, arenaDefenseCount, defenseParty)

// Whoever the player has no more doesn't count.
static int PowerOf(const List<int>& unitIds)
{
    int power = 0;
    // An id missing from the dictionary adds nothing, so an empty party has a power of 0.
    for (int unitId : unitIds)
        if (const Shared<UnitParameter>* unit = UserData::Instance()->UnitParameterDictionary.TryGet(unitId))
            power += (*unit)->UniqueData->Power;
    return power;
}

void Dialogs::OpenArenaYesterdayResult(bool isGrand, int defenceCount, Action<> onEdit)
{
    using enum ePartyType;
    auto param = MakeShared<ParamDialogBulkArenaYesterdayResult>(
        isGrand ? eResourceId::PARTS_DIALOG_BULK_GRAND_ARENA_YESTERDAY_RESULT
                : eResourceId::PARTS_DIALOG_BULK_ARENA_YESTERDAY_RESULT);
    param->SetTitle(eTextId::DEFENSE_RESULT);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::DEFENSE_EDIT, std::move(onEdit));
    param->DefenseCount = defenceCount;
    // One party for the arena, three for the grand arena; their order is that of the plates.
    for (ePartyType party : isGrand ? List<ePartyType>{GRAND_ARENA_DEF_1, GRAND_ARENA_DEF_2, GRAND_ARENA_DEF_3}
                                    : List<ePartyType>{ARENA_DEF}) {
        param->UnitIds.Add(UserData::Instance()->FindPartyUnitIdArray(party));
        // Worked out from the ids just added, so both lists keep the same length.
        param->Powers.Add(PowerOf(param->UnitIds.Last()));
    }
    if (isGrand)
        DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_GRAND_ARENA_YESTERDAY_RESULT, param);
    else
        DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_ARENA_YESTERDAY_RESULT, param);
}

void PartsDialogBulkArenaYesterdayResult::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogBulkArenaYesterdayResult>();
    if (!param)
        return;
    // Zero has a sentence of its own, without a number.
    if (param->DefenseCount)
        arenaDefenseCount->SetText(eTextId::DEFENSE_RESULT_TEXT, param->DefenseCount);
    else
        arenaDefenseCount->SetText(eTextId::DEFENSE_RESULT_TEXT_0);
    // The layout needs a plate for each party: one or three, as the chosen resource has it.
    for (int i = 0; i < param->UnitIds.Count(); i++) {
        MyPartyUtility::SetUnitIconData(
            MyPartyUtility::CreateUnitIcons(defenseParty[i].icons, eUnitIconScale::ARENA_DEFENCE_RESULT),
            param->UnitIds[i]);
        defenseParty[i].power->SetTextCurrency(param->Powers[i]);
    }
}
