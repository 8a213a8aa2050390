/*
 * Shows two dialogs of the tower with fixed data: the members of the clan who have cleared floor
 * 7, and the confirmation before a support unit is borrowed. Two helpers fill one record each, and
 * the samples at the end hand these records to the functions that open the dialogs.
 */
#include "data/ClanRecords.h"
#include "data/TowerDefine.h"
#include "data/UnitDataForView.h"
#include "data/UnitParameter.h"
#include "modes/tower/top/PartsDialogFloorArrivedMember.h"
#include "outgame/party/PartyDialogs.h"
#include "player/UserData.h"
#include "ui/dialog/DialogSamples.h"

static TowerClanMemberInfo Member(const std::string& name, int unitId, int64_t time)
{
    TowerClanMemberInfo member;
    member.ClearedData.ViewerId = 100000001;
    member.ClearedData.UserName = name;
    member.ClearedData.TeamLevel = 31;
    member.ClearedData.ClearedTime = time;
    member.ClearedData.FavoriteUnit = MakeShared<UnitDataForView>(UnitDataForView{
        .Id = unitId, .UnitLevel = 30, .UnitRarity = 3, .PromotionLevel = 4, .SkinData = {}, .UniqueEquipSlot = {}});
    return member;
}

static ClanDispatchUnit Lent(int unitId)
{
    ClanDispatchUnit lent;
    lent.OwnerViewerId = 100000001;
    lent.OwnerName = "Dov";
    // The figures come from the player's own units, so the id has to be a key of his dictionary,
    // as 100101 must be for the sample below.
    lent.UnitData = UserData::Instance()->UnitParameterDictionary[unitId]->UniqueData;
    return lent;
}

SAMPLE_DIALOG(OpenFloorArrivedClanMember(7, TowerDefine::INVALID_EX_QUEST_ID,
                                         {Member("Dov", 100101, 1522700000), Member("Shy Reed", 100201, 1522600000)},
                                         nullptr));
SAMPLE_DIALOG(OpenTowerSupportUnitConfirmDialog(Lent(100101), nullptr, nullptr, true));
