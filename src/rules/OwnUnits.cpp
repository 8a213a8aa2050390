/*
 * These functions answer from the player's dictionary of units, his characters and his saved
 * settings what he owns. Units are looked up by unit id and characters by the id derived from it.
 * Only UpdateSameCharaPossession changes anything: it sets a flag in the user's state that it
 * never takes back.
 */
#include "rules/OwnUnits.h"

#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/eBattleCategory.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterCharaIdentity.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"

UnitData& UnitUtility::OwnUnit(int unitId)
{
    return *UserData::Instance()->UnitParameterDictionary[unitId]->UniqueData;
}

Shared<UserChara> UnitUtility::SearchCharaParamByUnitId(int unitId)
{
    auto user = UserData::Instance();
    // Before there is a user the answer is empty, so this one may be asked early.
    return user ? user->SearchCharaParam(GetCharaId(unitId)) : nullptr;
}

static bool IsCheckSupportChara(eBattleCategory battle)
{
    using enum eBattleCategory;
    return battle == DUNGEON || battle == CLAN_BATTLE || battle == GLOBAL_RAID || battle == TOWER || battle == TOWER_EX ||
           battle == TOWER_REHEARSAL;
}

bool UnitUtility::IsLent(const Shared<UnitParameter>& unit, eBattleCategory battle)
{
    // The party's unit is compared with his own entry under the same id. A borrowed one differs
    // from it even if he has that unit too, and without an entry null differs as well.
    return IsCheckSupportChara(battle) &&
           UserData::Instance()->UnitParameterDictionary.Get(unit->UniqueData->Id, nullptr) != unit;
}

UnitDefine::eUnitClassId UnitUtility::GetMaxClassId(int unitId) { return GetMaxClassIdFromCharaId(GetCharaId(unitId)); }

UnitDefine::eUnitClassId UnitUtility::GetMaxClassIdFromCharaId(int charaId)
{
    int classId = 0;
    // Counting ends at the first gap: with forms 1 and 3 the answer is 1, and without the first
    // form it is 0.
    while (UserData::Instance()->IsMyUnit(GetUnitId(charaId, classId + 1)))
        classId++;
    return UnitDefine::eUnitClassId(classId);
}

// Whoever has seen the introduction of the option must have had two such units once.
void UnitUtility::UpdateSameCharaPossession(bool isCheckUnit)
{
    auto user = UserData::Instance();
    auto characters = MasterDataManager::Instance()->masterCharaIdentity;
    if (user->IsSameCharaHave)
        return;
    if (!SaveDataManager::Instance()->IsFirstTimeSameCharaSetting())
        user->IsSameCharaHave = true;
    else if (isCheckUnit) {
        // Going through all units is left to callers that ask for it; for the others the flag
        // stays false for now.
        List<int> unitIds;
        for (const auto& [unitId, unit] : user->UnitParameterDictionary)
            unitIds.Add(unitId);
        user->IsSameCharaHave = !characters->GetSameCharaList(unitIds, 0).IsEmpty();
    }
}
