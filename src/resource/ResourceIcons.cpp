/*
 * Loads the small pictures of the screens at once and gives them back, mostly by turning a number
 * of the game's data into a resource id and an index. The plain ones go straight through
 * LoadIcon(); skill and unit icons go through LoadSharedIcon(), which first tells the
 * ResourceManager how long to keep them. Where the picture depends on more than one number,
 * CreateIndex() joins them. The unload methods at the end have to work out the same resource and
 * index as the matching load, or they miss what was loaded.
 */
#include "resource/ResourceIcons.h"

#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/room/MasterRoomEffect.h"
#include "data/master/room/MasterRoomEffectRewardGet.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/render/Material.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSkin.h"

FIELDS(SimpleTextureAssetData, Width, Height)

static Ref<Texture> LoadIcon(eResourceId resource, int64_t index = 0, bool isNothingToError = true)
{
    // By default a missing picture counts as an error. Callers that can do without it pass false
    // and have to deal with null.
    return ResourceManager::Instance()->LoadResourceImmediately<Texture>(resource, index, isNothingToError);
}

// Many screens show these. A temporary one is closed once the next screen is there, others when it comes.
static Ref<Texture> LoadSharedIcon(eResourceId resource, int64_t index, bool isUnloadTemporary = false)
{
    // Said at each call, also when it is false, and before the load, with the same resource and
    // index as the load.
    ResourceManager::Instance()->SetRegistTemporaryAsset(isUnloadTemporary, resource, index);
    return LoadIcon(resource, index);
}

// In this group the id is the index itself, without a look at the master data.
Ref<Texture> ResourceIcons::LoadIconItemImmediately(int id) { return LoadIcon(eResourceId::ICON_ITEM, id); }
Ref<Texture> ResourceIcons::LoadIconRoomItemImmediaterly(int id) { return LoadIcon(eResourceId::ICON_ROOM_ITEM, id); }
Ref<Texture> ResourceIcons::LoadStampImmediately(int id) { return LoadIcon(eResourceId::ICON_STAMP, id); }
Ref<Texture> ResourceIcons::LoadIconJewelshopImmediately(int iconId)
{
    return LoadIcon(eResourceId::ICON_JEWELSHOP, iconId);
}
Ref<Texture> ResourceIcons::LoadFavPushNotifIconImmediately(int id)
{
    return LoadIcon(eResourceId::ICON_FAV_PUSH_NOTIF, id);
}
Ref<Texture> ResourceIcons::LoadWorldMapNamePlateImmediately(int mapId)
{
    return LoadIcon(eResourceId::WORLD_MAP_NAME_PLATE_TEXTURE, mapId);
}
Ref<Texture> ResourceIcons::LoadDefeatTipsImmediately(int id) { return LoadIcon(eResourceId::DEFEAT_TIPS, id); }
Ref<Texture> ResourceIcons::LoadDeviroQuizThumbImmediately(int quizId)
{
    return LoadIcon(eResourceId::RIZUZUZ_QUIZ_THUMB, quizId);
}
Ref<Texture> ResourceIcons::LoadIconQuestImmediately(int id) { return LoadIcon(eResourceId::ICON_QUEST, id); }
Ref<Texture> ResourceIcons::LoadIconQuestSpecialImmediately(int id)
{
    return LoadIcon(eResourceId::IMG_PATH_QUEST_SPECIAL_ICON, id);
}
Ref<Texture> ResourceIcons::LoadIconCoopQuestImmediately(int id)
{
    return LoadIcon(eResourceId::IMG_PATH_COOP_QUEST_ICON, id);
}
Ref<Texture> ResourceIcons::LoadIconUniqueEquipQuestImmediately(int targetQuestId)
{
    return LoadIcon(eResourceId::IMG_PATH_QUEST_UNIQUE_EQUIP_ICON, targetQuestId);
}
Ref<Texture> ResourceIcons::LoadIconStoryImmediately(int storyId)
{
    return LoadIcon(eResourceId::ICON_STORY_THUMBNAIL, storyId);
}
Ref<Texture> ResourceIcons::LoadIconUnknownStoryImmediately()
{
    // There is one picture for all unknown stories, so the index stays 0.
    return LoadIcon(eResourceId::ICON_STORY_UNKNOWN_THUMBNAIL);
}
Ref<Texture> ResourceIcons::LoadIconStoryGuildTopImmediately(int storyGroupId)
{
    return LoadIcon(eResourceId::ICON_STORY_GUILDTOP_THUMBNAIL, storyGroupId);
}
Ref<Texture> ResourceIcons::LoadIconStoryExtraTopImmediately(int storyGroupId)
{
    return LoadIcon(eResourceId::ICON_STORY_EXTRA_THUMBNAIL, storyGroupId);
}
Ref<Texture> ResourceIcons::LoadIconStoryEventTopImmediately(int storyGroupId)
{
    return LoadIcon(eResourceId::ICON_STORY_EVENTTOP_THUMBNAIL, storyGroupId);
}
Ref<Texture> ResourceIcons::LoadIconStoryTowerTopImmediately(int storyGroupId)
{
    return LoadIcon(eResourceId::ICON_STORY_TOWERTOP_THUMBNAIL, storyGroupId);
}

// The only one here that doesn't load at once: it joins the queue, and the picture comes through
// the callback after the ResourceManager's load has been started.
void ResourceIcons::AddLoadIconItem(int id, Action<Ref<Object>> callback)
{
    ResourceManager::Instance()->AddLoadResourceId(eResourceId::ICON_ITEM, id, std::move(callback));
}

Ref<Texture> ResourceIcons::LoadIconEquipmentImmediately(int equipmentId, bool isInvalid)
{
    return LoadIcon(isInvalid ? eResourceId::ICON_EQUIPMENT_INVALID : eResourceId::ICON_EQUIPMENT, equipmentId);
}

// For a picture that has a resource id of its own instead of an equipment's number.
Ref<Texture> ResourceIcons::LoadIconEquipmentImmediately(eResourceId id) { return LoadIcon(id); }

// The picture shows what the room item produces, not the item. The way leads from the item to its
// first effect and from there to reward 1; if a link is missing there is no picture.
Ref<Texture> ResourceIcons::LoadIconRoomItemLevelUpImmediately(int roomItemId)
{
    auto master = MasterDataManager::Instance();
    auto item = master->masterRoomItem->Get(roomItemId);
    auto effect = item ? master->masterRoomEffect->Get(item->effectID1) : nullptr;
    auto reward = effect ? effect->GetRewardGet(1) : nullptr;
    if (!reward)
        return nullptr;
    // A reward that isn't in the item table is no failure: its type then counts as 0, and the
    // index is made of the reward's type and 0.
    auto made = master->masterItemData->Get(reward->rewardId);
    return LoadIcon(eResourceId::ICON_ROOM_ITEM_LVUP,
                    ResourceManager::CreateIndex(reward->rewardType, made ? made->Type : 0));
}

Ref<Texture> ResourceIcons::LoadEmblemImmediately(int emblemId)
{
    // Asked first, because LoadIcon() would take a missing emblem for an error. Here it just gives
    // null.
    bool isThere = ResourceManager::IsExistResource(eResourceId::ICON_APPELLATION_TEXTURE, emblemId);
    return isThere ? LoadIcon(eResourceId::ICON_APPELLATION_TEXTURE, emblemId) : nullptr;
}

Ref<Texture> ResourceIcons::LoadIconCampaignImmediately(int category, bool isSmall)
{
    return LoadIcon(isSmall ? eResourceId::ICON_CAMPAIGN_SMALL : eResourceId::ICON_CAMPAIGN_MIDDLE, category);
}

Ref<Texture> ResourceIcons::LoadThumbJukeboxImmediately(int musicId)
{
    // Not every piece of music needs a picture: with false a missing one is no error, and the
    // picture with index 0 takes its place.
    Ref<Texture> own = LoadIcon(eResourceId::JUKEBOX_MUSIC_TEXTURE, musicId, false);
    return own ? own : LoadIcon(eResourceId::JUKEBOX_MUSIC_TEXTURE);
}

Ref<Texture> ResourceIcons::LoadIconSkillImmediately(int skillId, bool isUnloadTemporary)
{
    auto skill = MasterDataManager::Instance()->masterSkillData->Get(skillId);
    // Goes by the skill's icon_type, so skills of the same type share one picture. An unknown
    // skill gives null.
    return skill ? LoadSharedIcon(eResourceId::ICON_SKILL_TEXTURE, skill->icon_type, isUnloadTemporary) : nullptr;
}

Ref<Texture> ResourceIcons::LoadIconSkillNoneImmediately(bool isUnloadTemporary)
{
    return LoadSharedIcon(eResourceId::ICON_SKILL_NONE_TEXTURE, 0, isUnloadTemporary);
}

Ref<Texture> ResourceIcons::LoadIconUnitImmediately(int skinId)
{
    return LoadSharedIcon(eResourceId::ICON_UNIT, skinId);
}

Ref<Texture> ResourceIcons::LoadIconUnitImmediatelyWithEnemyColor(int skinId, int enemyColorId)
{
    // Skin and color both belong to the index, in this order.
    return LoadSharedIcon(eResourceId::ICON_UNIT_DIFF_COLOR, ResourceManager::CreateIndex(skinId, enemyColorId));
}

Ref<Texture> ResourceIcons::LoadIconUnitUnknownImmediately()
{
    return LoadSharedIcon(eResourceId::ICON_UNIT_UNKNOWN, 0);
}

Ref<Texture> ResourceIcons::LoadIconUnitShadowImmediately(int skinId)
{
    return LoadSharedIcon(eResourceId::ICON_UNIT_SHADOW, skinId);
}

Ref<Texture> ResourceIcons::LoadIconBossReportImmediately(int oddEven, int bossId)
{
    return LoadIcon(eResourceId::ICON_CLANBATTLE_BOSSREPORT, ResourceManager::CreateIndex(oddEven, bossId));
}

Ref<Texture> ResourceIcons::LoadIconGachaExchangeLineupImmediately(int unitId, int rarity)
{
    // These pictures are stored by skin, and the skin follows from unit and rarity. The two
    // methods below differ only in where they take the rarity from.
    return LoadIcon(eResourceId::ICON_STORY_CHARATOP_THUMBNAIL, UnitUtility::GetSkinId(unitId, rarity));
}

Ref<Texture> ResourceIcons::LoadIconStoryCharaTopImmediately(int unitId)
{
    const Shared<UnitParameter>* own = UserData::Instance()->UnitParameterDictionary.TryGet(unitId);
    // A unit that the player owns is shown with its present rarity, any other with rarity 1.
    return LoadIconGachaExchangeLineupImmediately(unitId, own ? (*own)->UniqueData->UnitRarity : 1);
}

Ref<Texture> ResourceIcons::LoadIconCharaVoteThumbImmediately(int unitId)
{
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId);
    // Here the rarity comes from the master data, whatever the player's own unit has. An unknown
    // unit counts as 1.
    return LoadIconGachaExchangeLineupImmediately(unitId, unit ? unit->Rarity : 1);
}

// Loads the material by id and sets shader and mask on the very object that the load returned, not
// on a copy. The mask has no index, so it is the same for all ids. Without a material it returns
// null before the mask is loaded.
Ref<Material> ResourceIcons::LoadThumbUnitProfileImmediately(int id, eResourceId mask)
{
    auto profile = ResourceManager::Instance()->LoadResourceImmediately<Material>(eResourceId::UNIT_PROFILE_MATERIAL, id);
    if (!profile)
        return nullptr;
    profile->SetShader(Shader::Find("Halvane/Unlit/Transparent Masked"));
    profile->SetTexture("_Mask", LoadIcon(mask));
    return profile;
}

Ref<Material> ResourceIcons::LoadThumbUnitProfileImmediately(int id)
{
    return LoadThumbUnitProfileImmediately(id, eResourceId::UNIT_PROFILE_ALPHA);
}

// Texture and size are two resources under the same index. The size may be missing without an
// error, so a caller has to check it for null before using it.
static SizedTexture LoadSized(eResourceId texture, eResourceId size, int64_t index)
{
    auto manager = ResourceManager::Instance();
    return {LoadIcon(texture, index), manager->LoadResourceImmediately<SimpleTextureAssetData>(size, index, false)};
}

SizedTexture ResourceIcons::LoadCharaNameTexture(int unitId)
{
    // Goes by the character, so all units of one character share the picture of the name.
    return LoadSized(eResourceId::UNIT_CHARA_NAME, eResourceId::UNIT_CHARA_NAME_ASSET, UnitUtility::GetCharaId(unitId));
}

SizedTexture ResourceIcons::LoadCharaSerifTexture(int unitId)
{
    return LoadSized(eResourceId::UNIT_CHARA_SERIF, eResourceId::UNIT_CHARA_SERIF_ASSET, unitId);
}

SizedTexture ResourceIcons::LoadCharaSerifTexture(int unitId, int rarity)
{
    // A separate pair of resources for lines that depend on the rarity; the pair above knows the
    // unit only.
    return LoadSized(eResourceId::UNIT_CHARA_SERIF_RARITY, eResourceId::UNIT_CHARA_SERIF_RARITY_ASSET,
                     ResourceManager::CreateIndex(unitId, rarity));
}

static void UnloadIcons(std::initializer_list<eResourceId> resources, int unitId, int64_t index)
{
    // Zero means that there is no unit. It is the unit that is tested and not the index, since an
    // index made from unit 0 and a rarity needn't be zero.
    if (unitId == 0)
        return;
    for (eResourceId resource : resources)
        ResourceManager::Instance()->UnloadResourceId(resource, index);
}

void ResourceIcons::UnloadIconUnit(int skinId) { UnloadIcons({eResourceId::ICON_UNIT}, skinId, skinId); }

void ResourceIcons::UnloadAllIconUnit()
{
    // Closes these with every index they were loaded with. Icons in an enemy's color have another
    // resource id and aren't touched.
    for (eResourceId icon : {eResourceId::ICON_UNIT, eResourceId::ICON_UNIT_UNKNOWN, eResourceId::ICON_UNIT_SHADOW})
        ResourceManager::Instance()->UnloadResourceAllEqualResourceId(icon);
}

void ResourceIcons::UnloadThumbUnitProfile(int id)
{
    // Only the material is given up here; the mask has its own resource id and isn't unloaded with
    // it.
    ResourceManager::Instance()->UnloadResourceId(eResourceId::UNIT_PROFILE_MATERIAL, id);
}

void ResourceIcons::UnloadCharaName(int unitId)
{
    // The index is the character's number, as in LoadCharaNameTexture(), while the test for zero
    // still looks at the unit. As units of one character share the picture, it goes for all of
    // them.
    UnloadIcons({eResourceId::UNIT_CHARA_NAME, eResourceId::UNIT_CHARA_NAME_ASSET}, unitId,
                UnitUtility::GetCharaId(unitId));
}

void ResourceIcons::UnloadCharaSerif(int unitId)
{
    UnloadIcons({eResourceId::UNIT_CHARA_SERIF, eResourceId::UNIT_CHARA_SERIF_ASSET}, unitId, unitId);
}

void ResourceIcons::UnloadCharaSerif(int unitId, int rarity)
{
    // Unit and rarity have to come in the same order as in the load, or the index is another one.
    // Texture and size go together.
    UnloadIcons({eResourceId::UNIT_CHARA_SERIF_RARITY, eResourceId::UNIT_CHARA_SERIF_RARITY_ASSET}, unitId,
                ResourceManager::CreateIndex(unitId, rarity));
}
