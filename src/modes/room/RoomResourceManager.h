// What the room is made of: the places in its scene under which everything hangs, and what must be downloaded and
// loaded for a floor, as long as it is needed.
#pragma once

#include "core/Singleton.h"
#include "engine/base/Callback.h"
#include "modes/room/RoomItemCache.h"
#include "modes/room/RoomSpriteController.h"
#include "resource/ResourceManager.h"

class Camera;
class RoomItemBackgroundData;
class RoomResourceData;
class RoomScaling;
class UIPanel;
class UITexture;

class RoomResourceManager final : public SingletonComponent<RoomResourceManager> {
public:
    using eRoomSpriteType = RoomSpriteController::eRoomSpriteType;

    // Places in the scene
    Ref<Camera> RoomCamera() const { return roomCamera; }
    Ref<RoomScaling> CurRoomScaling() const { return curRoomScaling; }
    Ref<SceneObject> MapGameObj() const;   // the player moves and zooms it, with all but the picture behind
    Ref<SceneObject> BalloonMgrObj() const { return balloonMgrObj; }
    Ref<SceneObject> ItemMgrObj() const { return itemMgrObj; }
    Ref<SceneObject> CharaMgrObj() const { return charaMgrObj; }
    Ref<SceneObject> GridMgrObj() const { return gridMgrObj; }
    Ref<SceneObject> EffectMgrObj() const { return effectMgrObj; }
    Ref<SceneObject> MapObjectMgrObj() const { return mapObjectMgrObj; }   // the building
    Ref<UITexture> NormalBgTexture() const { return normalBgTexture; }     // where there is no building

    // Before a floor is shown: the list of what items need, the downloads, and the end of what the last floor had.
    // Downloads are only collected; the caller starts them.
    void LoadRoomResourceData();
    void AddDownloadForFloorChange();
    void AddDownloadItemAsset(int itemId, int itemLevel);
    void AddDownloadSkeletonUnit();   // who lives there, and their voices
    void UnloadByRoomLoadBefore(Action<> finishCallback);

    // At once
    Ref<Object> LoadRoomItemImmediately(eResourceId resourceId, int itemId, int level, eRoomSpriteType roomSpriteType);
    Ref<Object> LoadBgWallImmediately(eResourceId resourceId, int64_t resourceIndex, eRoomSpriteType roomSpriteType);
    void UnloadRoomItemRsourceBySpriteType(eRoomSpriteType roomSpriteType);
    Ref<RoomItemBackgroundData> LoadRoomItemBackgroundData(int roomItemId);   // the one before is gone then

    // After items have left the floor or changed their level
    void UnloadUnusedRoomItemResource();
    void UnloadByReceiptItem() { UnloadUnusedRoomItemResource(); }
    void UnloadByExecReceiptItem();
    void UnloadByExecReceiptAllItem();

    // For those who load by themselves
    void RegisterForLoadEffect(int effectId) { effectLoadedDictionary.Add(effectId); }
    void RegisterForPlayItemSe(int cueSheetNameHash, const std::string& cueSheetName);

    void Fields(FieldList& list) override;

private:
    using EffectCounts = Dictionary<int, int>;   // by the effects' ids

    void AddDownloadOnce();
    void UnloadItems(const List<int64_t>& keys);
    void UnloadEffects(const EffectCounts& needed);
    void UnloadItemSe(bool isAll);
    EffectCounts EffectsInUse() const;

    Ref<Camera> roomCamera;
    Ref<RoomScaling> curRoomScaling;
    Ref<SceneObject> balloonMgrObj, itemMgrObj, charaMgrObj, gridMgrObj, effectMgrObj, mapObjectMgrObj;
    Ref<UITexture> normalBgTexture;

    Ref<RoomResourceData> roomResourceData;
    RoomItemCache itemCache;
    HashSet<int> effectLoadedDictionary;
    Dictionary<int, std::string> cueSheetLoadedDictionary;      // by the hash of the name
    Dictionary<eRoomSpriteType, ResourceIdAndIndex> resourceAndIndexArray;   // of the building
    int beforRoomBackgroundItemId = -1;
    int currentFloorIndexOrigin0 = 0;
    bool isRoomFirstDownloadFinish = false;
};
