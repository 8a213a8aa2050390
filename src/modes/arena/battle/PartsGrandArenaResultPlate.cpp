/*
 * Fills one plate of a grand arena result with the win or lose mark, the party's icons, and
 * buttons for the damage report and for saving the party. Initialize can run again on the same
 * plate: it replaces the mark and reuses the icons. The mark stays hidden until ShowMark, so the
 * caller decides when the result is revealed. Both buttons read TempData when they are pressed,
 * not when they are set up.
 */
#include "modes/arena/battle/PartsGrandArenaResultPlate.h"

#include "battle/BattleDefine.h"
#include "data/UnitParameter.h"
#include "data/eBattleCategory.h"
#include "modes/battle/ReportDialogs.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "outgame/party/MyPartyUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitDamageInfo.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsGrandArenaResultPlate, winOrLose, unitIconParent, damageRankButton, myPartySaveButton)

void PartsGrandArenaResultPlate::Initialize(int battleNo, eBattleResult result, const List<int>& party)
{
    // The earlier mark has to go first, or a second Initialize would leave two of them under
    // winOrLose.
    if (mark)
        mark->Destroy();
    mark = nullptr;
    bool isFought = result != eBattleResult::INVALID_VALUE;
    if (isFought) {
        mark = ResourceManager::Instance()->LoadImmediately(result == eBattleResult::WIN
                                                                ? eResourceId::ANIM_GRAND_ARENA_RESULT_WIN
                                                                : eResourceId::ANIM_GRAND_ARENA_RESULT_LOSE,
                                                            winOrLose);
        mark->SetActive(false);
    }
    if (unitIcons.IsEmpty())
        unitIcons = MyPartyUtility::CreateUnitIcons(unitIconParent, eUnitIconScale::NORMAL);
    MyPartyUtility::SetUnitIconData(unitIcons, party);
    damageRankButton->SetEnabled(isFought);
    damageRankButton->onClick = {Bind(this, [battleNo] {
        const TempData& temp = *TempData::Instance();
        Dialogs::OpenDamageRanking(temp.UnitDamageHistoryList[battleNo], temp.EnemyDamageHistoryList[battleNo], {},
                                   eClanChatBattleType::NONE, eBattleCategory::INVALID_VALUE, true);
    })};
    // The party is captured by value, since the caller's list needn't outlive this call.
    myPartySaveButton->onClick = {Bind(this, [this, battleNo, party] { SaveParty(battleNo, party); })};
}

void PartsGrandArenaResultPlate::ShowMark()
{
    if (mark)
        mark->SetActive(true);
}

// Who has fought, or else who would have
void PartsGrandArenaResultPlate::SaveParty(int battleNo, const List<int>& party) const
{
    auto user = UserData::Instance();
    List<int> units;
    const List<List<Shared<UnitDamageInfo>>>& fought = TempData::Instance()->UnitDamageHistoryList;
    // With two battles on record, battleNo 2 has no entry, so the units come from the party, where
    // a 0 is an empty place. From a recorded battle only units with the player's own viewer id are
    // taken.
    if (battleNo < fought.Count()) {
        for (const Shared<UnitDamageInfo>& unit : fought[battleNo])
            if (unit->viewerId == user->UserInfo->ViewerId)
                units.Add(unit->unitId);
    } else
        for (int unitId : party)
            if (unitId)
                units.Add(unitId);
    // Sums the power from the player's current unit data, so each id has to be in
    // UnitParameterDictionary.
    int power = 0;
    for (int unitId : units)
        power += user->UnitParameterDictionary[unitId]->UniqueData->Power;
    MyPartyUtility::SaveMyPartyCommon(units, eBattleCategory::GRAND_ARENA, power);
}
