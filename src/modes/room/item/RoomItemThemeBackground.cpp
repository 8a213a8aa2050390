/*
 * Builds the surroundings of the room in one of two ways that exclude each other: a house made of
 * several sprites, or one flat texture. Change picks the way from the item's background data, and
 * each way clears away what the other has left. The current floor matters as much as the item,
 * since it moves the house and selects the outer wall and the roof. CollectNeedResourceForChange
 * works without an instance and reports the resources by the same sprite types.
 */
#include "modes/room/item/RoomItemThemeBackground.h"

#include "engine/ui/UITexture.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomItemBackgroundData.h"
#include "modes/room/data/RoomRules.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/ScreenWrapper.h"

#include <algorithm>

using eRoomSpriteType = RoomSpriteController::eRoomSpriteType;
using enum eRoomSpriteType;

static constexpr eRoomSpriteType OUTER_WALLS[] = {OuterWall1, OuterWall2, OuterWall3};   // by floor
static constexpr int ANY_FLOOR = 0;
static constexpr int TOP_FLOOR = static_cast<int>(eRoomFloor::MAX_FLOOR);

// Floors count from 1 and the array from 0: floor 2 gives entry 1, and floor 0 is treated as floor
// 1. TOP_FLOOR must not exceed the number of entries.
static eRoomSpriteType OuterWallOf(int floorId) { return OUTER_WALLS[std::clamp(floorId, 1, TOP_FLOOR) - 1]; }

void RoomItemThemeBackground::Change(Ref<const Master::RoomItem> changeRoomItem)
{
    int newFloorId = std::clamp(RoomAllDataManager::Instance()->FloorID, 1, TOP_FLOOR);
    // The floor is compared too, because the same item needs another height, outer wall and
    // perhaps roof there.
    if (roomItem && roomItem->id == changeRoomItem->id && floorId == newFloorId)
        return;
    roomItem = changeRoomItem;
    floorId = newFloorId;
    auto data = RoomResourceManager::Instance()->LoadRoomItemBackgroundData(roomItem->id);
    // Must come before ShowPicture, which loads a resource of this same id.
    ResourceManager::Instance()->UnloadResourceAllEqualResourceId(eResourceId::BG, false, true);
    // An item without background data is shown as a house.
    if (!data || data->isHouse)
        ShowHouse();
    else
        ShowPicture(data->GetBgId(RoomUtil::GetTimeZone()));
}

void RoomItemThemeBackground::ShowHouse()
{
    constexpr float LOWEST = 414, STOREY = 318;   // the house sinks while the player climbs
    int id = roomItem->id;
    createSpriteController(mainSprite).ChangeMaterialBg(id, Bg, ANY_FLOOR);
    // Floor 1 gives 414, floor 2 gives 96 and floor 3 gives -222.
    mainSprite->sceneObject->SetLocalPosition({0, LOWEST - STOREY * static_cast<float>(floorId - 1)});
    createSpriteController(spritePoleRight).ChangeMaterialBg(id, PoleRight, ANY_FLOOR);
    createSpriteController(spritePoleLeft).ChangeMaterialBg(id, PoleLeft, ANY_FLOOR);
    // The outer wall is made anew each time, while the background and the poles keep their
    // controllers and only change material.
    destroySpriteController(spriteOuterWall);
    createSpriteController(spriteOuterWall).ChangeMaterialBg(id, OuterWallOf(floorId), floorId);
    if (floorId == TOP_FLOOR)
        createSpriteController(spriteRoof).ChangeMaterialBg(id, Roof, ANY_FLOOR);
    else
        destroySpriteController(spriteRoof);

    Ref<UITexture> picture = RoomResourceManager::Instance()->NormalBgTexture();
    // Drops the flat picture's texture as well as hiding it, so it neither shows with the house
    // nor holds on to the old image.
    picture->SetMainTexture(nullptr);
    picture->SetActive(false);
}

void RoomItemThemeBackground::ShowPicture(int pictureId)
{
    constexpr int WIDTH = 1536, HEIGHT = 1152;
    constexpr float LARGER = 1.1f;
    Ref<UITexture> picture = RoomResourceManager::Instance()->NormalBgTexture();
    picture->SetMainTexture(ResourceManager::Instance()->LoadResourceImmediately<Texture>(eResourceId::BG, pictureId));
    float size = ScreenWrapper::GetUiSafeAreaRate() * LARGER;
    // At a safe area rate of 1 this is 1689 by 1267, as the fractions are cut off.
    picture->SetSize(static_cast<int>(WIDTH * size), static_cast<int>(HEIGHT * size));
    picture->SetActive(true);
    // Goes by pointer so that the members themselves become null; ShowHouse relies on that to make
    // new ones. Those already null are passed over.
    for (auto* sprite : {&mainSprite, &spriteOuterWall, &spritePoleLeft, &spritePoleRight, &spriteRoof})
        destroySpriteController(*sprite);
}

void RoomItemThemeBackground::SetActivePoleRoof(bool active)
{
    // Copies of the handles are enough here, as nothing is reassigned. A missing roof is simply
    // skipped.
    for (const auto& sprite : {spritePoleLeft, spritePoleRight, spriteRoof})
        RoomItemTheme::SetActive(sprite, active);
}

void RoomItemThemeBackground::CollectNeedResourceForChange(
    const Master::RoomItem& roomItem, const std::function<void(const ResourceIdAndIndex&)>& setResourceAction)
{
    // Reports only what exists for this item and floor number, so a sprite type may lack some of
    // its resources without a failed request.
    auto collect = [&](eRoomSpriteType spriteType, int floorNumber) {
        int64_t index = ResourceManager::CreateIndex(roomItem.id, floorNumber);
        for (eResourceId id : RoomSpriteController::ResourceIdsOf(spriteType))
            if (ResourceManager::IsExistResource(id, index))
                setResourceAction({id, index});
    };
    auto data = RoomAllDataManager::Instance();
    // Reported without the check for existence that collect makes.
    setResourceAction({eResourceId::ROOM_DATA_BG, roomItem.id});
    for (eRoomSpriteType spriteType : {Bg, PoleLeft, PoleRight})
        collect(spriteType, ANY_FLOOR);
    collect(OuterWallOf(data->FloorID), data->FloorID);
    if (data->FloorID == data->FloorMax)
        collect(Roof, ANY_FLOOR);
}
