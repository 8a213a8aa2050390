/*
 * Decides which look and which motions a unit is shown with, and turns a look into a picture id.
 * The overloads for the different records pick out stars and choices and end in the one
 * GetSetSkinNo that weighs a choice against the stars and the setting for other players. Choices
 * that come with an answer are written into the player's own units, where the lookups by unit id
 * find them.
 */
#include "rules/UnitSkin.h"

#include "data/ClanRecords.h"
#include "data/CoopPartyRecords.h"
#include "data/DungeonRecords.h"
#include "data/TowerRecords.h"
#include "data/UnitParameter.h"
#include "data/UnitRequests.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitMotionList.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "rules/UnitSort.h"

using UnitDefine::eSkinType;

// A look of 1 or 3 comes through GetSkinIdFromRarity unchanged, so stars and looks both work here:
// unit 100101 with 4 stars or with look 3 gives 100101 + 30 = 100131.
int UnitUtility::GetSkinId(int unitId, int rarity)
{
    return IsUnitTypePersonOnly(unitId) ? unitId + 10 * GetSkinIdFromRarity(rarity) : unitId;
}

int UnitUtility::GetSkinId(int unitId, eSkinType skinType) { return GetSkinId(unitId, GetSetSkinNo(unitId, skinType)); }

static bool IsHidden(bool isOtherUser)
{
    return isOtherUser && !SaveDataManager::Instance()->ApplySkinSettingsFromOtherUsers();
}

bool UnitUtility::IsChangeSkin(int rarity, bool isOtherUser)
{
    return !IsHidden(isOtherUser) && rarity >= UnitDefine::SKIN_CHANGE_RARITY;
}

bool UnitUtility::IsChangeSkinFromUnitId(int unitId) { return IsChangeSkin(OwnUnit(unitId).UnitRarity); }

bool UnitUtility::IsChangeMotion(int unitId, bool isOtherUser)
{
    return !IsHidden(isOtherUser) && (*MasterDataManager::Instance()->masterUnitMotionList)[unitId];
}

int UnitUtility::GetSetSkinData(const Shared<SkinData>& skins, eSkinType type)
{
    if (!skins)
        return 0;
    switch (type) {
    case eSkinType::Icon:
        return skins->IconSkinId;
    case eSkinType::Sd:
        return skins->SdSkinId;
    case eSkinType::Still:
        return skins->StillSkinId;
    case eSkinType::Motion:
        return skins->MotionId;
    default:
        return 0;
    }
}

int UnitUtility::GetSetSkinNo(int rarity, const Shared<SkinData>& skins, eSkinType type, bool isOtherUser)
{
    int chosen = GetSetSkinData(skins, type);
    // Motion ids aren't looks, so they go back as chosen and 0 stays 0. For pictures, a 0 or a
    // choice that doesn't count falls through to the look of the stars.
    if (type == eSkinType::Motion || (chosen != 0 && IsChangeSkin(rarity, isOtherUser)))
        return chosen;
    return GetSkinIdFromRarity(rarity);
}

int UnitUtility::GetSetSkinNo(const UnitDataForClanMember& unit, eSkinType type, bool isOtherUser)
{
    return GetSetSkinNo(unit.Evolution, unit.SkinData, type, isOtherUser);
}

int UnitUtility::GetSetSkinNo(const DungeonUnit& unit, eSkinType type)
{
    // Skin data on the record marks the unit as another player's; without it nothing is chosen and
    // pictures go by the stars.
    return GetSetSkinNo(unit.Rarity, unit.SkinData, type, bool(unit.SkinData));
}

int UnitUtility::GetSetSkinNo(const TowerUnit& unit, eSkinType type)
{
    return GetSetSkinNo(unit.Rarity, unit.SkinData, type, bool(unit.SkinData));
}

int UnitUtility::GetSetSkinNo(const NodeFavoriteUnitInfo& unit, eSkinType type, bool isOtherUser)
{
    auto skins = MakeShared<SkinData>();
    skins->IconSkinId = unit.SkinData.IconSkinId;
    skins->SdSkinId = unit.SkinData.SdSkinId;
    skins->MotionId = unit.SkinData.MotionId;
    return GetSetSkinNo(unit.UnitRarity, skins, type, isOtherUser);
}

int UnitUtility::GetSetSkinNo(int unitId, eSkinType type) { return GetSetSkinNo(OwnUnit(unitId), type); }

void UnitUtility::UpdateSkinData(const List<SkinDataForRequest>& skins)
{
    for (const SkinDataForRequest& skin : skins)
        if (UserData::Instance()->IsMyUnit(skin.unitId))
            OwnUnit(skin.unitId)
                .UpdateSkinData({skin.iconSkinId, skin.sdSkinId, skin.stillSkinId, skin.motionId});
}

void UnitUtility::UpdatePossibleChangeSkinList()
{
    // Refilled in place, in the order of the ids in the storage, which SortUnit fills when isKept
    // is set.
    List<int>& unitIds = TempData::Instance()->PossibleChangeSkinList;
    unitIds.Clear();
    for (int unitId : UnitSortStorage::CreateInstance()->List)
        if (IsChangeSkinFromUnitId(unitId) || IsChangeMotion(unitId))
            unitIds.Add(unitId);
}
