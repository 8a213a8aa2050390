// Fills the icon from all the records that tell of a unit.
#include "data/ClanRecords.h"
#include "data/CoopPartyRecords.h"
#include "data/DungeonRecords.h"
#include "data/TowerRecords.h"
#include "data/UnitParameter.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "rules/UnitEquipment.h"
#include "rules/UnitSkin.h"
#include "ui/unit/UnitIcon.h"

using UnitDefine::eSkinType;

static constexpr auto LEVEL = eUnitIconTopLeftSprite::LEVEL;

// Finds the unit among the player's own. An id he doesn't have gives null, which is handed down
// through the next two methods and ends as the empty icon.
void UnitIcon::SetUnitIconForUserUnit(int newUnitId)
{
    auto unit = UserData::Instance()->UnitParameterDictionary.Get(newUnitId, nullptr);
    SetUnitIconFromUnitData(unit ? unit->UniqueData : nullptr);
}

// Turns the stored record into the form for viewing, so that both kinds share one way of filling
// the icon. Null is passed on and not handled here.
void UnitIcon::SetUnitIconFromUnitData(const Shared<UnitData>& unit, bool isShadow, bool isOther)
{
    SetUnitIconFromUnitDataForView(unit ? unit->CreateUnitDataForView() : nullptr, isShadow, isOther);
}

void UnitIcon::SetUnitIconFromUnitDataForView(const Shared<UnitDataForView>& unit, bool isShadow, bool isOther)
{
    if (!unit)
        return SetNonCharacter();
    // Here isOther only has a say in which skin is shown; rarity, rank and equipment are read the
    // same way for everybody.
    SetUnitIcon(unit->Id, unit->UnitRarity, UnitUtility::GetSetSkinNo(*unit, eSkinType::Icon, isOther),
                unit->PromotionLevel, UnitUtility::GetUniqueEquipInfo(*unit), isShadow);
    SetTopLeftValue(LEVEL, std::to_string(unit->UnitLevel));
}

void UnitIcon::SetUnitIconFromClanDispatchUnit(const ClanDispatchUnit& unit, eUnitIconTopLeftSprite kind)
{
    SetUnitIconFromUnitData(unit.UnitData, false, true);
    // The call above has already put the level into the corner. This replaces it with the value
    // that the list is about, so it has to come second.
    SetTopLeftValue(kind, UnitSort::GetUnitDataTopLeftSpriteValue(kind, unit.UnitData));
    // What is left of the HP comes from the dispatch record, but the maximum is worked out from
    // the unit's own data.
    SetGaugeValues(unit.Hp, static_cast<int>(unit.UnitData->TotalHp()), unit.Energy);
    OtherUserViewerId = unit.OwnerViewerId;
}

void UnitIcon::SetUnitIconFromEnemyParameter(Ref<const Master::EnemyParameter> enemy, bool isShadow)
{
    if (!enemy)
        return SetNonCharacter();
    // An enemy record gives no skin and no unique equipment, hence the 0 and the false.
    SetUnitIcon(enemy->enemy_id, enemy->rarity, 0, enemy->promotion_level, false, isShadow);
    SetTopLeftValue(LEVEL, std::to_string(enemy->level));
}

void UnitIcon::SetUnitIconFromEnemyParameterWithEnemyColor(Ref<const Master::EnemyParameter> enemy, int enemyColorId)
{
    if (!enemy)
        return SetNonCharacter();
    // The coloured picture is chosen by id and colour alone; the enemy's rarity and rank aren't
    // passed on.
    SetUnitIconWithEnemyColor(enemy->enemy_id, enemyColorId);
    SetTopLeftValue(LEVEL, std::to_string(enemy->level));
}

// Of the player's own units these two modes only tell HP and TP.
template <class Unit>
static bool IsOwn(const Unit& unit)
{
    // One 0 is enough: rarity 3 with rank 0 counts as the player's own, and so does rarity 0 with
    // rank 9. Only a record with both filled in describes the unit by itself.
    return unit.Rarity == 0 || unit.PromotionLevel == 0;
}

void UnitIcon::SetUnitIconFromDungeonUnit(const Shared<DungeonUnit>& unit, bool isShadow)
{
    if (!unit)
        return SetNonCharacter();
    // The look and level of an own unit are taken from the user's data, since the record may hold
    // zeros for them.
    if (IsOwn(*unit))
        SetUnitIconForUserUnit(unit->UnitId);
    else {
        SetUnitIcon(unit->UnitId, unit->Rarity, UnitUtility::GetSetSkinNo(*unit, eSkinType::Icon), unit->PromotionLevel,
                    UnitUtility::GetUniqueEquipInfo(*unit), isShadow);
        SetTopLeftValue(LEVEL, std::to_string(unit->Level));
    }
    // Both branches meet here: even for an own unit, HP and energy are those of the dungeon and
    // not of the user's data.
    SetGaugeValues(unit->Hp, unit->MaxHp, unit->Energy);
}

void UnitIcon::SetUnitIconFromTowerUnit(const Shared<TowerUnit>& unit, bool isShadow)
{
    if (!unit)
        return SetNonCharacter();
    if (IsOwn(*unit))
        SetUnitIconForUserUnit(unit->UnitId);
    else {
        // A colour other than 0 selects the enemy's coloured picture. With 0 the unit is drawn
        // like any other, with its rarity, skin and rank.
        if (unit->EnemyColor != 0)
            SetUnitIconWithEnemyColor(unit->UnitId, unit->EnemyColor);
        else
            SetUnitIcon(unit->UnitId, unit->Rarity, UnitUtility::GetSetSkinNo(*unit, eSkinType::Icon), unit->PromotionLevel,
                        false, isShadow);
        SetTopLeftValue(LEVEL, std::to_string(unit->Level));
    }
    SetGaugeValues(unit->Hp, unit->MaxHp, unit->Energy);
}

void UnitIcon::SetUnitIconFromUserCoopUnitParam(const Shared<UserCoopUnitParam>& unit, bool isOther)
{
    // An empty place can come as a record with unit 0 as well as null, and both give the empty
    // icon.
    if (!unit || unit->UnitId == 0)
        return SetNonCharacter();
    // The player's own units show their skin in any case. Those of others do so only if he has
    // allowed it in the settings; otherwise skin 0 is passed.
    bool showsSkin = !isOther || SaveDataManager::Instance()->ApplySkinSettingsFromOtherUsers();
    SetUnitIcon(unit->UnitId, unit->UnitRarity, showsSkin ? unit->SkinData.IconSkinId : 0, unit->PromotionLevel, false);
    SetTopLeftValue(LEVEL, std::to_string(unit->UnitLevel));
}

void UnitIcon::SetUnitIconFromClanMember(const Shared<UnitDataForClanMember>& unit)
{
    // A missing member's unit hides the icon altogether, where the other methods here show the
    // empty one.
    if (!unit)
        return SetActive(false);
    // In this record the rarity is called Evolution; it goes where the others pass theirs.
    SetUnitIcon(unit->UnitId, unit->Evolution, UnitUtility::GetSetSkinNo(*unit, eSkinType::Icon), unit->PromotionLevel,
                unit->UniqueEquippedList.Contains(1));
    SetTopLeftValue(LEVEL, std::to_string(unit->Level));
}

void UnitIcon::SetSimpleUnitIcon(const UnitDataForView& unit, bool isShadow, bool isOther)
{
    // The rank comes before the rarity here, the other way round than in SetUnitIcon. Take care
    // not to swap the two.
    SetSimpleUnitIcon(unit.Id, unit.PromotionLevel, unit.UnitRarity,
                      UnitUtility::GetSetSkinNo(unit, eSkinType::Icon, isOther), isShadow);
}

void UnitIcon::SetSimpleUnitIcon(const NodeFavoriteUnitInfo& unit, bool isShadow, bool isOther)
{
    SetSimpleUnitIcon(unit.UnitId, unit.PromotionLevel, unit.UnitRarity,
                      UnitUtility::GetSetSkinNo(unit, eSkinType::Icon, isOther), isShadow);
}
