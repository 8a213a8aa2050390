/*
 * Finds the pictures of rewards, currencies, skills, room items, music, emblems and units. Sprites
 * of the common atlas are given by name only, while textures are loaded at once, within the call.
 * On the way, the ids are turned into the index of a picture by fixed rules or by rows of the
 * master data. Where a needed row is missing, the result is null, so callers have to check it.
 */
#include "resource/RewardIcons.h"

#include "data/master/MasterDataManager.h"
#include "data/master/emblem/MasterEmblemMissionRewardData.h"
#include "data/master/emblem/MasterRizuzuzEmblemMissionReward.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/room/MasterRoomEffect.h"
#include "data/master/room/MasterRoomEffectRewardGet.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/player/UserData.h"
#include "engine/render/Texture.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "unit/UnitParameter.h"
#include "unit/UnitPresentation.h"
#include "unit/UnitSkin.h"

using ResourceDefine::eCommonAtlas;

// isNothingToError is turned off where a missing picture is expected and the caller has another
// one ready.
static Ref<Texture> Load(eResourceId resource, int64_t index = 0, bool isNothingToError = true)
{
    return ResourceManager::Instance()->LoadResourceImmediately<Texture>(resource, index, isNothingToError);
}

std::string ResourceDefine::Name(eCommonAtlas sprite)
{
    using enum eCommonAtlas;
    // Built at the first call and kept. MEMORY_PIECE_COIN and HISEKI share a sprite, so a name
    // can't always be traced back to one value.
    static const Dictionary<eCommonAtlas, std::string> NAMES = {
        {DUNGEON_COIN, "common_icon_dungeon_coin"},
        {ARENA_COIN, "common_icon_arena_coin"},
        {GRAND_ARENA_COIN, "common_icon_grandarena_coin"},
        {MEMORY_PIECE, "common_icon_piece"},
        {MEMORY_PIECE_COIN, "common_icon_hiseki"},
        {HISEKI, "common_icon_hiseki"},
        {GOLD, "common_icon_gold"},
        {JEWEL, "common_icon_jewel"},
        {ROOM_COIN, "common_icon_room_coin"},
        {COOP_COIN, "common_icon_coop_coin"},
        {IMG_COMMON_UNIT_BG, "common_unit_bg"},
        {IMG_COMMON_UNIT_BG_DISABLE, "common_unit_bg_disable"},
        {IMG_COMMON_STAR_OFF, "common_star_off"},
        {IMG_COMMON_STAR_ON, "common_star_on"},
        {IMG_COMMON_POSITION_FRONT, "common_unit_status_front"},
        {IMG_COMMON_POSITION_MIDDLE, "common_unit_status_middle"},
        {IMG_COMMON_POSITION_BACK, "common_unit_status_back"},
        {IMG_COMMON_BATTLESTYLE_FRONT, "common_unit_icon_front"},
        {IMG_COMMON_BATTLESTYLE_MIDDLE, "common_unit_icon_middle"},
        {IMG_COMMON_BATTLESTYLE_BACK, "common_unit_icon_back"},
        {IMG_COMMON_STAR_LARGE_OFF, "common_star_l_off"},
        {IMG_COMMON_STAR_LARGE_ON, "common_star_l_on"},
        {TICKET, "icon_ticket"},
        {TICKET_10, "icon_ticket_10consecutive"},
        {SKIP_TICKET, "icon_skipticket"},
        {COUNTUP, "common_icon_countup"},
        {COUNTDOWN, "common_icon_countdown"},
        {COUNTER_STOP_COIN, "common_icon_counter_stop_coin"},
    };
    // Values without a row, such as the INVALID_VALUE that CommonAtlasByCurrencyId may return,
    // give an empty name.
    return NAMES.Get(sprite, "");
}

eCommonAtlas ResourceDefine::CommonAtlasByCurrencyId(int currencyId)
{
    switch (currencyId) {
    case 91000:
    case 91001:
    case 91002:
        return eCommonAtlas::JEWEL;
    case 94000:
    case 94001:
    case 94002:
        return eCommonAtlas::GOLD;
    case 90002:
        return eCommonAtlas::DUNGEON_COIN;
    case 90003:
        return eCommonAtlas::ARENA_COIN;
    case 90004:
        return eCommonAtlas::GRAND_ARENA_COIN;
    case 90005:
        return eCommonAtlas::HISEKI;
    case 90006:
        return eCommonAtlas::COOP_COIN;
    case 90008:
        return eCommonAtlas::COUNTER_STOP_COIN;
    // The ids aren't a closed range: 90007, for one, has no case and ends here.
    default:
        return eCommonAtlas::INVALID_VALUE;
    }
}

// The gifts of a family have one picture for each of their two kinds.
int ResourceDefine::CalcRewardIconId(int itemId)
{
    constexpr int FIRST = 60000, LAST = 69999;
    int kind = itemId % 10;
    // 61232 ends in 2 and becomes 60002, and 61231 becomes 60001. 61235 is of neither kind and
    // 70001 is outside the range, so both stay as they are.
    return itemId >= FIRST && itemId <= LAST && (kind == 1 || kind == 2) ? FIRST + kind : itemId;
}

static int EmblemIcon(int rewardId)
{
    auto master = MasterDataManager::Instance();
    int icon = master->masterEmblemMissionRewardData->GetIconTypeIdFromRewardId(rewardId);
    // 0 means that the first table has no icon for the reward, and then the second one is asked.
    // Its answer is passed on as it is.
    return icon ? icon : master->masterRizuzuzEmblemMissionReward->GetIconTypeIdFromRewardId(rewardId);
}

// `rarity` counts only for units and `isInvalid` only for equipment, designs and pieces. Kinds
// with a fixed picture, such as gold or stamina, ignore the reward's id. A kind without a case
// gives null, with no attempt to load.
Ref<Texture> ResourceDefine::GetRewardIconTexture(int rewardId, eInventoryType rewardType, int rarity, bool isInvalid)
{
    switch (rewardType) {
    case eInventoryType::Unit:
        return UnitUtility::LoadUnitIconTexture(rewardId, rarity);
    case eInventoryType::Item:
        // The only case that goes through CalcRewardIconId: the others pass their ids unchanged.
        return Load(eResourceId::ICON_ITEM, CalcRewardIconId(rewardId));
    case eInventoryType::Equip:
    case eInventoryType::Design:
    case eInventoryType::Piece:
        return Load(isInvalid ? eResourceId::ICON_EQUIPMENT_INVALID : eResourceId::ICON_EQUIPMENT, rewardId);
    case eInventoryType::TeamExp:
        return Load(eResourceId::ICON_ITEM, 92001);
    case eInventoryType::Stamina:
        return Load(eResourceId::ICON_ITEM, 93001);
    case eInventoryType::RoomItem:
        return Load(eResourceId::ICON_ROOM_ITEM, rewardId);
    case eInventoryType::Jewel:
        return Load(eResourceId::ICON_ITEM, 91001);
    case eInventoryType::Gold:
        return Load(eResourceId::ICON_ITEM, 94001);
    case eInventoryType::ArenaBattleNumber:
        return Load(eResourceId::ICON_ITEM, 95001);
    case eInventoryType::GrandArenaBattleNumber:
        return Load(eResourceId::ICON_ITEM, 95002);
    case eInventoryType::Emblem:
        return Load(eResourceId::ICON_ITEM, EmblemIcon(rewardId));
    default:
        return nullptr;
    }
}

// Knows just two answers: an id that isn't in the equipment table counts as an item, even if no
// item has it.
eInventoryType ResourceDefine::GetResourceTypeFromRewardId(int rewardId)
{
    bool isEquipment = MasterDataManager::Instance()->masterEquipmentData->HasKey(rewardId);
    return isEquipment ? eInventoryType::Equip : eInventoryType::Item;
}

int ResourceDefine::GetResourceTypeFromItemType(int rewardId)
{
    auto item = MasterDataManager::Instance()->masterItemData->Get(rewardId);
    // -1 tells an unknown item apart from every real type.
    return item ? item->Type : -1;
}

Ref<Texture> ResourceDefine::LoadIconSkillImmediately(int skillId, bool isUnloadTemporary)
{
    auto skill = MasterDataManager::Instance()->masterSkillData->Get(skillId);
    if (!skill)
        return nullptr;
    // The flag is set on the bundle's handle, not on the texture, so this can come before the
    // load. It replaces the flag that was there: `false` sets None.
    ResourceManager::Instance()->SetRegistTemporaryAsset(isUnloadTemporary, eResourceId::ICON_SKILL_TEXTURE,
                                                         skill->icon_type);
    return Load(eResourceId::ICON_SKILL_TEXTURE, skill->icon_type);
}

Ref<Texture> ResourceDefine::LoadIconRoomItemLevelUpImmediately(int roomItemId)
{
    auto master = MasterDataManager::Instance();
    auto item = master->masterRoomItem->Get(roomItemId);
    // Each step may find no row and then hands a null on, so that the one check below covers the
    // item, its first effect and the reward of level 1.
    auto effect = item ? master->masterRoomEffect->Get(item->effectID1) : nullptr;
    auto reward = effect ? effect->GetRewardGet(1) : nullptr;
    if (!reward)
        return nullptr;
    // Asked only for rewards that are in the item table, so that the -1 of an unknown item never
    // gets into the index. Other rewards have kind 0.
    int kind = master->masterItemData->HasKey(reward->rewardId) ? GetResourceTypeFromItemType(reward->rewardId) : 0;
    // Type and kind share one index, the kind in the last two digits: type 2 and kind 11 make 211.
    return Load(eResourceId::ICON_ROOM_ITEM_LVUP, ResourceManager::CreateIndex(reward->rewardType, kind));
}

Ref<Texture> ResourceDefine::LoadThumbJukeboxImmediately(int musicId)
{
    // Many tracks may do without a picture of their own, so a miss isn't reported here. The common
    // picture at index 0 has to be there, and its load uses the default again.
    Ref<Texture> own = Load(eResourceId::JUKEBOX_MUSIC_TEXTURE, musicId, false);
    return own ? own : Load(eResourceId::JUKEBOX_MUSIC_TEXTURE);
}

Ref<Texture> ResourceDefine::LoadEmblemImmediately(int emblemId)
{
    // Asked beforehand, so that an emblem without a picture gives null without a failed load.
    bool isThere = ResourceManager::IsExistResource(eResourceId::ICON_APPELLATION_TEXTURE, emblemId);
    return isThere ? Load(eResourceId::ICON_APPELLATION_TEXTURE, emblemId) : nullptr;
}

Ref<Texture> ResourceDefine::LoadIconStoryCharaTopImmediately(int unitId)
{
    const Shared<UnitParameter>* own = UserData::Instance()->UnitParameterDictionary.TryGet(unitId);
    // A unit that the player doesn't own has no parameters and is shown with the skin for rarity
    // 1.
    int skin = UnitUtility::GetSkinId(unitId, own ? (*own)->UniqueData->UnitRarity : 1);
    return Load(eResourceId::ICON_STORY_CHARATOP_THUMBNAIL, skin);
}
