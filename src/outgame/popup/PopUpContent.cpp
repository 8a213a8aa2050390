/*
 * Gathers what a sheet says about one thing, with a function for each kind of thing. Names, texts
 * and pictures come from the master data, numbers and wearers from the player's own data. The
 * result is a plain value that DialogPopUp draws later. Without a row for the odds, skill or unit
 * the name stays empty, which keeps a held sheet from opening. A unit's icon isn't made here: the
 * content carries a function that fills one.
 */
#include "outgame/popup/PopUpContent.h"

#include "battle/SkillUtility.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/DungeonRecords.h"
#include "data/ItemUtil.h"
#include "data/UnitDataForView.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/eCurrencyId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterOddsNameData.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitEnemyData.h"
#include "engine/render/Texture.h"
#include "outgame/item/ItemDetailInfo.h"
#include "outgame/mission/MissionUtility.h"
#include "player/UserData.h"
#include "resource/ResourceIcons.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/unit/UnitIcon.h"

#include <tuple>

// Money can stand among the items, which have no row for it.
static eInventoryType KindOf(int itemId, eInventoryType type)
{
    // Only the type Item is ever changed, and only for an id without an item row. An id that is
    // neither an item nor money keeps its type, and IsCounted then gives it no number.
    if (type != eInventoryType::Item || MasterDataManager::Instance()->masterItemData->Get(itemId))
        return type;
    switch (static_cast<eCurrencyId>(itemId)) {
    case eCurrencyId::GoldIdAll:
    case eCurrencyId::GoldIdPay:
    case eCurrencyId::GoldIdFree: return eInventoryType::Gold;
    case eCurrencyId::PaidJewel: return eInventoryType::Jewel;
    default: return type;
    }
}

// What is used up at once, and the goods of events, have no number that says anything.
static bool IsCounted(int itemId, eInventoryType type)
{
    constexpr int UNCOUNTED_ITEM_ID = 99002, RIZUZUZ_ITEM_DIGIT = 10000, RIZUZUZ_ITEM_PREFIX = 6;
    switch (type) {
    case eInventoryType::Item:
        // The division drops the last four digits: 61234 / 10000 = 6 isn't counted, 71234 / 10000
        // = 7 can be. The row is asked for as well, so an unknown id shows no number.
        return itemId != UNCOUNTED_ITEM_ID && itemId / RIZUZUZ_ITEM_DIGIT != RIZUZUZ_ITEM_PREFIX &&
               MasterDataManager::Instance()->masterItemData->Get(itemId);
    case eInventoryType::Equip:
    case eInventoryType::Design:
    case eInventoryType::Piece: return true;
    default: return false;
    }
}

// The strongest of the player's units that have a place for it
static List<Shared<UnitParameter>> UnitsThatWear(int equipmentId)
{
    constexpr int EQUIP_MAX_UNIT = 5;
    List<Shared<UnitParameter>> units;
    for (const auto& [id, unit] : UserData::Instance()->UnitParameterDictionary)
        for (const EquipSlot& slot : unit->UniqueData->EquipSlot)
            if (slot.Id == equipmentId) {
                units.Add(unit);
                // One unit can have the same equipment in two slots, and would be listed twice
                // without this.
                break;
            }
    // Level counts first, then power, then id: level 50 with power 900 stands before level 49 with
    // power 2000. The id settles ties, so the order doesn't hang on that of the dictionary.
    auto rank = [&units](int i) {
        const UnitData& unit = *units[i]->UniqueData;
        return std::tuple(unit.UnitLevel, unit.Power, unit.Id);
    };
    List<Shared<UnitParameter>> strongest;
    // Sorts indices and not the units, which must stay in place because rank looks them up by
    // index. With fewer than five units, all of them are taken.
    for (int i : SortedOrder(units.Count(), [&](int a, int b) { return rank(a) > rank(b); }))
        if (strongest.Count() < EQUIP_MAX_UNIT)
            strongest.Add(units[i]);
    return strongest;
}

PopUpContent PopUpContent::OfItem(int itemId, eInventoryType givenType)
{
    // Everything below goes by the corrected type, so money given as an Item isn't treated as one.
    eInventoryType type = KindOf(itemId, givenType);
    ItemDetailInfo info(itemId, type);
    PopUpContent content{.picture = info.ItemIcon, .name = info.ItemName, .description = info.Description};
    // Keeps the picture and replaces both texts. Returning here also leaves out the number, the
    // level and the wearers.
    if (type == eInventoryType::Equip && itemId == UnitDefine::UNKNOWN_EQUIPMENT_ID) {
        content.name = ConstText::Name(eTextId::UNKNOWN_EQUIPMENT_NAME);
        content.description = ConstText::Name(eTextId::NOTICE_UNKNOWN_ITEM);
        return content;
    }
    if (IsCounted(itemId, type))
        content.possession = info.PossessionNum;
    if (type != eInventoryType::Equip)
        return content;
    // A required level of 0 adds no line. From 1 on, the line stands above the description, which
    // is kept.
    if (auto equipment = ItemUtil::GetEquipmentData(itemId); equipment && equipment->RequireLevel >= 1)
        content.description =
            ConstText::Format(eTextId::REQUIRE_LEVEL, equipment->RequireLevel) + "\n" + content.description;
    content.subHeader = ConstText::Name(eTextId::EQUIP_POSSIBLE_UNIT_LABEL);
    content.units = UnitsThatWear(itemId);
    return content;
}

PopUpContent PopUpContent::OfUnopenedEquipment(int textureId)
{
    // Only the picture depends on the id; name and description are the same for all of these.
    return {.picture = ResourceManager::Instance()->LoadResourceImmediately<Texture>(
                eResourceId::ICON_EQUIPMENT_RANDOMREWARD_TEXTURE, textureId),
            .name = ConstText::Name(eTextId::CLAN_BATTLE_RANDOM_EQUIP_TITLE),
            .description = ConstText::Name(eTextId::CLAN_BATTLE_RANDOM_EQUIP_DETAIL)};
}

PopUpContent PopUpContent::OfRoomItemLevels(int missionId, int index)
{
    List<MissionRoomLevelUpInfo> levels = MissionUtility::ListUpMissionRoomLevelUpInfo(missionId);
    // The index is a place in the mission's list, not an id. Outside the list the content is
    // empty, so no sheet opens.
    if (index < 0 || index >= levels.Count())
        return {};
    const MissionRoomLevelUpInfo& level = levels[index];
    auto item = MasterDataManager::Instance()->masterRoomItem->Get(level.RoomItemId);
    std::string name = item ? item->name : "";
    return {.picture = ResourceIcons::LoadIconRoomItemLevelUpImmediately(level.RoomItemId),
            .name = ConstText::Format(eTextId::ROOM_ITEM_LEVEL_UP_TITLE, name),
            .description = ConstText::Format(eTextId::ROOM_ITEM_LEVEL_UP_DETAIL, name, level.MinLevel, level.MaxLevel)};
}

PopUpContent PopUpContent::OfOdds(int oddsNameId)
{
    auto odds = MasterDataManager::Instance()->masterOddsNameData->Get(oddsNameId);
    if (!odds)
        return {};
    return {.picture = ResourceIcons::LoadIconItemImmediately(odds->icon_type),
            .name = odds->name,
            .description = TextUtil::ReplaceNewLine(odds->description)};
}

PopUpContent PopUpContent::OfSkill(int skillId, int skillLevel, int atk, int magicAtk)
{
    // Level and attack values go only into the effect text, so one skill can read differently for
    // two units. Picture and effect text are asked for even without a row.
    auto skill = MasterDataManager::Instance()->masterSkillData->Get(skillId);
    return {.picture = ResourceIcons::LoadIconSkillImmediately(skillId),
            .name = skill ? skill->name : "",
            .description = skill ? skill->description : "",
            .subHeader = ConstText::Name(eTextId::SKILL_EFFECT_LABEL),
            .subDescription = SkillUtility::EffectTextOf(skillId, skillLevel, atk, magicAtk)};
}

PopUpContent PopUpContent::OfOwnUnit(int unitId)
{
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId);
    // The function runs only when the sheet is filled, after this one has returned, so it keeps a
    // copy of the id.
    return {.fillUnitIcon = [unitId](UnitIcon& icon) { icon.SetUnitIconForUserUnit(unitId); },
            .name = unit ? unit->UnitName : "",
            .description = unit ? TextUtil::DeleteNewLine(unit->Comment) : ""};
}

PopUpContent PopUpContent::OfUnit(const Shared<UnitDataForView>& shown, bool isShadow)
{
    // The row is looked up by the id that GetUnitResourceId gives, while the icon gets the unit
    // itself. The function holds its own Shared, so the unit lives as long as the content does.
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(UnitUtility::GetUnitResourceId(shown->Id));
    return {.fillUnitIcon = [=](UnitIcon& icon) { icon.SetUnitIconFromUnitDataForView(shown, isShadow); },
            .name = unit ? unit->UnitName : "",
            .description = unit ? TextUtil::ReplaceNewLine(unit->Comment) : ""};
}

PopUpContent PopUpContent::OfDungeonUnit(const Shared<DungeonUnit>& shown, bool isShadow)
{
    // These names come from the enemies' table, by the id that GetShadowUnitId gives. isShadow
    // changes only the icon, not the texts.
    auto unit = MasterDataManager::Instance()->masterUnitEnemyData->Get(UnitUtility::GetShadowUnitId(shown->UnitId));
    return {.fillUnitIcon = [=](UnitIcon& icon) { icon.SetUnitIconFromDungeonUnit(shown, isShadow); },
            .name = unit ? unit->unit_name : "",
            .description = unit ? TextUtil::ReplaceNewLine(unit->comment) : ""};
}
