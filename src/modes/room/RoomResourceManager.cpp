/*
 * Collects a floor's downloads, loads pictures and background data, and unloads what is no longer
 * needed. Unloading relies on records made while loading: the item cache, the registered effects
 * and cue sheets, and the building's resource for each sprite type. LoadRoomResourceData should
 * run first, because the other steps look up effects, sounds and motions in its list and pass over
 * them while it is null. Before a floor is loaded, needs are taken from its item data; after a
 * change on the floor, from the items that stand there.
 */
#include "modes/room/RoomResourceManager.h"

#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomEmotionIcon.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/room/MasterRoomSetup.h"
#include "engine/render/Camera.h"
#include "engine/ui/UITexture.h"
#include "modes/room/RoomEffectManager.h"
#include "modes/room/RoomResourceData.h"
#include "modes/room/RoomScaling.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomItemBackgroundData.h"
#include "modes/room/event/RoomEventManager.h"
#include "modes/room/event/RoomItemSyncAnimeData.h"
#include "modes/room/item/RoomItemManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/RoomUtil.h"
#include "rules/UnitSkin.h"
#include "skeleton/SkeletonManager.h"
#include "sound/SoundManager.h"
#include "ui/download/DownloadManager.h"

FIELDS(RoomResourceManager, roomCamera, curRoomScaling, balloonMgrObj, itemMgrObj, charaMgrObj, gridMgrObj,
       effectMgrObj, mapObjectMgrObj, normalBgTexture)

using enum eResourceId;

// All that can lie in an item's bundle
static constexpr eResourceId ITEM_RESOURCES[] = {
    ROOM_ITEM_SKELETON_BACK,  ROOM_ITEM_SKELETON_BACK_RIGHT,  ROOM_ITEM_SKELETON_BACK_LEFT,
    ROOM_ITEM_SKELETON_FRONT, ROOM_ITEM_SKELETON_FRONT_RIGHT, ROOM_ITEM_SKELETON_FRONT_LEFT,
    ROOM_ITEM_SPRITE_BACK,    ROOM_ITEM_SPRITE_BACK_RIGHT,    ROOM_ITEM_SPRITE_BACK_LEFT,
    ROOM_ITEM_SPRITE_FRONT,   ROOM_ITEM_SPRITE_FRONT_RIGHT,   ROOM_ITEM_SPRITE_FRONT_LEFT,
};

static int64_t IndexOf(int64_t itemKey)
{
    // The cache packs item and level in its own way, so a key has to be taken apart before the
    // resource manager can use it.
    return ResourceManager::CreateIndex(RoomItemCache::ItemIdOf(itemKey), RoomItemCache::LevelOf(itemKey));
}

// "none" stands for none in the assets.
static bool IsCueSheet(const std::string& name) { return !name.empty() && name.find("none") == name.npos; }

Ref<SceneObject> RoomResourceManager::MapGameObj() const { return curRoomScaling->sceneObject; }

void RoomResourceManager::LoadRoomResourceData()
{
    roomResourceData = ResourceManager::Instance()->LoadResourceImmediately<RoomResourceData>(ROOM_RESOURCE_DATA);
}

void RoomResourceManager::AddDownloadOnce()
{
    // The flag is set before anything is collected. If the resource list is still null at the
    // first call, its effects and sets are not caught up on by a later one.
    if (std::exchange(isRoomFirstDownloadFinish, true))
        return;
    auto downloads = DownloadManager::Instance();
    downloads->AddDownloadSe(SoundTables::SE_ROOM_CUESHEET);
    // These are named here and don't depend on the resource list.
    for (auto effect : {RoomDefine::eEffectID::LevelUp, RoomDefine::eEffectID::SetUp, RoomDefine::eEffectID::GiveHeart})
        downloads->AddDownload(eBundleId::ROOM_EFFECT, static_cast<int>(effect));
    if (roomResourceData) {
        for (int effectId : roomResourceData->EffectIdHash())
            downloads->AddDownload(eBundleId::ROOM_EFFECT, effectId);
        // The effects of the sets are already in EffectIdHash; data, motion and sound are still to
        // come.
        for (const RoomResourceData::SyncParam& set : roomResourceData->SyncDataList) {
            downloads->AddDownload(ROOM_SYNC_DATA, set.syncAnimeId);
            downloads->AddDownload(ROOM_SYNC_ANIME, set.syncAnimeId);
            if (IsCueSheet(set.soundCueSheet))
                downloads->AddDownloadSe(set.soundCueSheet);
        }
    }
    for (eBundleId bundle : {eBundleId::ROOM_FINGER, eBundleId::ROOM_GRID, eBundleId::ROOM_BALLOON_ICON})
        downloads->AddDownload(bundle);
    for (Ref<const Master::RoomEmotionIcon> icon : MasterDataManager::Instance()->masterRoomEmotionIcon->dictionary())
        downloads->AddDownload(eBundleId::ROOM_EMOTION_ICON, icon->id);
    for (eResourceId resource : {ROOM_SKELETONUNIT_ANIMATION_BASE, ROOM_SKELETONUNIT_ANIMATION_COMMON})
        downloads->AddDownload(resource);
}

void RoomResourceManager::AddDownloadSkeletonUnit()
{
    auto downloads = DownloadManager::Instance();
    // The model goes by skin, the voice by unit, so both ids are needed.
    auto add = [&](int unitId, int skinId) {
        downloads->AddDownload(eBundleId::ROOM_SKELETONUNIT, skinId);
        downloads->AddDownloadVoice(unitId, true);
    };
    // Asked for whether or not it is among the characters collected below.
    add(RoomDefine::VUDIRE_UNIT_ID, UnitUtility::GetSkinId(RoomDefine::VUDIRE_UNIT_ID, 0));
    for (const UnitDataForView& unit : RoomCharacterManager::CollectCharacterList())
        add(unit.Id, RoomSkeletonController::UnitDataForViewToSkinId(unit));
}

void RoomResourceManager::AddDownloadForFloorChange()
{
    AddDownloadOnce();
    auto current = RoomCurrentDataManager::Instance();
    auto downloads = DownloadManager::Instance();
    for (const auto& [serialId, item] : current->ItemSetDataDic())
        AddDownloadItemAsset(item->ItemID, item->Level);
    // Themes are not among the placed items' data here and come at the default level, whereas
    // items come at their own.
    for (const Shared<RoomItemWarehouseData>& theme : {current->FloorTheme(), current->WallTheme()})
        downloads->AddDownload(eBundleId::ROOM_ITEM, theme->ItemID, RoomDefine::ITEM_DEFAULT_LEVEL);
    // The background names its own resources, and can do so only if its master data was found.
    if (Shared<RoomItemWarehouseData> background = RoomAllDataManager::Instance()->BgData; background->MasterItem)
        RoomItemThemeBackground::CollectNeedResourceForChange(
            *background->MasterItem, [&](const ResourceIdAndIndex& need) {
                downloads->AddDownloadWithPreloadBundle(need.ResourceId, need.ResourceIndex);
            });
    AddDownloadSkeletonUnit();
}

void RoomResourceManager::AddDownloadItemAsset(int itemId, int itemLevel)
{
    auto downloads = DownloadManager::Instance();
    // Setup and background data go by the item alone, the pictures by item and level.
    downloads->AddDownload(ROOM_DATA_SETUP, itemId);
    downloads->AddDownload(eBundleId::ROOM_ITEM, itemId, itemLevel);
    downloads->AddDownload(ROOM_DATA_BG, itemId);
    auto item = MasterDataManager::Instance()->masterRoomItem->Get(itemId);
    if (auto setup = item ? item->SetupParam() : nullptr; setup && setup->unitId > 0)
        downloads->AddDownloadVoice(setup->unitId, true);   // it speaks for somebody
    const RoomResourceData::Param* param = roomResourceData ? roomResourceData->Find(itemId) : nullptr;
    // Without an entry the item has no further needs, so its downloads are complete.
    if (!param)
        return;
    // AddDownloadOnce asks for these too, but this method can also be called without it.
    for (int effectId : param->effectIdList)
        downloads->AddDownload(eBundleId::ROOM_EFFECT, effectId);
    if (IsCueSheet(param->soundCueSheet))
        downloads->AddDownloadSe(param->soundCueSheet);
    // An entry that names no motion keeps the default of -1.
    if (param->animeId > 0)
        downloads->AddDownload(ROOM_SKELETONUNIT_ANIMATION_EACH, param->animeId);
}

void RoomResourceManager::UnloadByRoomLoadBefore(Action<> finishCallback)
{
    auto all = RoomAllDataManager::Instance();
    HashSet<int64_t> needed;
    EffectCounts neededEffects;
    for (const auto& [serialId, item] : RoomCurrentDataManager::Instance()->ItemSetDataDic()) {
        needed.Add(RoomItemCache::Key(item->ItemID, item->Level));
        // Counts how many items want each effect: two items that share effect 7 give 7 -> 2.
        // UnloadEffects passes the counts on to the effect manager.
        if (const RoomResourceData::Param* param = roomResourceData ? roomResourceData->Find(item->ItemID) : nullptr)
            for (int effectId : param->effectIdList)
                neededEffects.Set(effectId, neededEffects.Get(effectId, 0) + 1);
    }
    // Floors count from 1 outside and from 0 in the cache, so FloorID has to lie between 1 and
    // RoomItemCache::FLOORS. UnloadUnusedRoomItemResource uses the stored index later and relies
    // on this having run for the shown floor.
    currentFloorIndexOrigin0 = all->FloorID - 1;
    itemCache.Keep(all->OtherRoomViewerId, currentFloorIndexOrigin0, needed, [](int64_t key) {
        return ResourceManager::GetAssetDataSize(eBundleId::ROOM_ITEM, IndexOf(key));
    });
    // Has to follow Keep, which decides what of the other floors may stay.
    UnloadItems(itemCache.TakeUnused());
    // Sounds have no budget like the pictures: all registered sheets go, those of kept floors too.
    UnloadItemSe(true);
    UnloadEffects(neededEffects);
    // UnloadItems may have kicked an unload already, but only this one carries the callback, and
    // it runs even if no item went.
    ResourceManager::Instance()->KickUnloadUnusedAssets(finishCallback);
}

// All levels of an item share its setup data, and the motions of those who use it.
void RoomResourceManager::UnloadItems(const List<int64_t>& keys)
{
    auto resources = ResourceManager::Instance();
    for (int64_t key : keys) {
        // The cache knows only item and level, not which of these were loaded, so it goes through
        // them all.
        for (eResourceId id : ITEM_RESOURCES)
            resources->UnloadResourceId(id, IndexOf(key));
        resources->UnloadBundleId(eBundleId::ROOM_ITEM, IndexOf(key));
        int itemId = RoomItemCache::ItemIdOf(key);
        // If item 100 went from level 1 to 2, the pictures of level 1 go, but the setup data
        // stays, as a key of level 2 is still kept.
        if (itemCache.IsNeeded(itemId))
            continue;
        resources->UnloadResourceId(ROOM_DATA_SETUP, itemId);
        if (const RoomResourceData::Param* param = roomResourceData ? roomResourceData->Find(itemId) : nullptr)
            SkeletonManager::Instance()->UnloadAnimationResourceImmediately(eSkeletonBinaryAnimationId::ROOM_ITEM,
                                                                            param->animeId);
    }
    if (!keys.IsEmpty())
        resources->KickUnloadUnusedAssets();
}

void RoomResourceManager::UnloadUnusedRoomItemResource()
{
    HashSet<int64_t> needed;
    RoomItemManager::Instance()->EachUsingItemId(
        [&](RoomItemBase& item) { needed.Add(RoomItemCache::Key(item.ItemID(), item.Level())); });
    // Replaces the needs of the shown floor only. The other floors keep their sets, and their
    // shares are not worked out again.
    itemCache.KeepOnly(currentFloorIndexOrigin0, needed);
    UnloadItems(itemCache.TakeUnused());
}

void RoomResourceManager::UnloadByExecReceiptItem()
{
    // Keeps the sounds of items still in use. Pictures are left alone here;
    // UnloadByExecReceiptAllItem drops them first.
    UnloadItemSe(false);
    UnloadEffects(EffectsInUse());
}

void RoomResourceManager::UnloadByExecReceiptAllItem()
{
    UnloadUnusedRoomItemResource();
    UnloadByExecReceiptItem();
}

RoomResourceManager::EffectCounts RoomResourceManager::EffectsInUse() const
{
    // Counts like UnloadByRoomLoadBefore, but from the setup data of the items in use instead of
    // the resource list. An item without setup data adds nothing.
    EffectCounts needed;
    RoomItemManager::Instance()->EachUsingItemId([&](RoomItemBase& item) {
        if (item.SetupData())
            for (int effectId : item.SetupData()->animeData.effectIdList)
                needed.Set(effectId, needed.Get(effectId, 0) + 1);
    });
    return needed;
}

void RoomResourceManager::UnloadEffects(const EffectCounts& needed)
{
    // Gathered first, since removing ids would change the set while it is walked through.
    List<int> unused;
    for (int effectId : effectLoadedDictionary)
        if (!needed.ContainsKey(effectId))
            unused.Add(effectId);
    // Effects in the scene are dealt with before the resources they are made of are unloaded.
    RoomEffectManager::Instance()->DestroyUnneededItemEffect(needed, RoomDefine::ROOM_CHARA_MAX);
    for (int effectId : unused) {
        ResourceManager::Instance()->UnloadResourceIdWithAttachedBundle(ROOM_EFFECT, effectId);
        effectLoadedDictionary.Remove(effectId);
    }
}

void RoomResourceManager::RegisterForPlayItemSe(int cueSheetNameHash, const std::string& cueSheetName)
{
    // Playing the same sheet again only overwrites its entry, so it is removed once.
    cueSheetLoadedDictionary.Set(cueSheetNameHash, cueSheetName);
}

void RoomResourceManager::UnloadItemSe(bool isAll)
{
    // Stays empty for isAll, which makes every registered sheet unused.
    HashSet<int> needed;
    if (!isAll)
        RoomItemManager::Instance()->EachUsingItemId([&](RoomItemBase& item) {
            // Leaves only this item out; the walk goes on with the next.
            if (!item.SetupData())
                return;
            needed.Add(item.SetupData()->animeData.cueSheetNameHash);
            // What items do together has a sheet of its own, which must stay as long as one of
            // them is there.
            if (auto set = RoomEventManager::Instance()->GetSyncAnimeData(item.SetupData()->syncAnimeId))
                needed.Add(set->cueSheetNameHash);
        });
    List<int> unused;
    for (const auto& [hash, name] : cueSheetLoadedDictionary)
        if (!needed.Contains(hash))
            unused.Add(hash);
    for (int hash : unused) {
        // The sheet is removed by name, so the entry has to be read before it is dropped.
        SoundManager::Instance()->RemoveCueSheet(cueSheetLoadedDictionary[hash]);
        cueSheetLoadedDictionary.Remove(hash);
    }
}

Ref<Object> RoomResourceManager::LoadRoomItemImmediately(eResourceId resourceId, int itemId, int level,
                                                         eRoomSpriteType roomSpriteType)
{
    int64_t index = ResourceManager::CreateIndex(itemId, level);
    // Only Tex is counted in the item cache. Other sprite types have a single place each, where a
    // new resource replaces the old one.
    if (roomSpriteType != eRoomSpriteType::Tex)
        return LoadBgWallImmediately(resourceId, index, roomSpriteType);
    // Noted before loading and whatever the load returns, so that the key can turn up in
    // TakeUnused later.
    itemCache.Loaded(RoomItemCache::Key(itemId, level));
    return ResourceManager::Instance()->LoadResourceImmediately(resourceId, index);
}

Ref<Object> RoomResourceManager::LoadBgWallImmediately(eResourceId resourceId, int64_t resourceIndex,
                                                       eRoomSpriteType roomSpriteType)
{
    // The old resource must go before the new one is entered, because the entry is the only record
    // of what to unload. Asking for the same one again unloads and reloads it.
    UnloadRoomItemRsourceBySpriteType(roomSpriteType);
    resourceAndIndexArray.Set(roomSpriteType, {resourceId, resourceIndex});
    return ResourceManager::Instance()->LoadResourceImmediately(resourceId, resourceIndex);
}

void RoomResourceManager::UnloadRoomItemRsourceBySpriteType(eRoomSpriteType roomSpriteType)
{
    const ResourceIdAndIndex* loaded = resourceAndIndexArray.TryGet(roomSpriteType);
    if (!loaded)
        return;
    // `loaded` points into the dictionary, so the entry is removed only after its last use.
    ResourceManager::Instance()->UnloadResourceIdWithAttachedBundle(loaded->ResourceId, loaded->ResourceIndex);
    resourceAndIndexArray.Remove(roomSpriteType);
}

Ref<RoomItemBackgroundData> RoomResourceManager::LoadRoomItemBackgroundData(int roomItemId)
{
    auto resources = ResourceManager::Instance();
    // -1 means that no background was asked for yet. The same id again is also unloaded and loaded
    // anew.
    if (beforRoomBackgroundItemId != -1)
        resources->UnloadResourceIdWithAttachedBundle(ROOM_DATA_BG, beforRoomBackgroundItemId);
    beforRoomBackgroundItemId = roomItemId;
    return resources->LoadResourceImmediately<RoomItemBackgroundData>(ROOM_DATA_BG, roomItemId);
}
