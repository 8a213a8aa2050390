/*
 * Builds three grid meshes, keeps them hidden, and afterwards switches them on and off or moves
 * one of them. Create must run first, since the other methods use the meshes directly. The floor
 * mesh serves both item placement and character carrying, so the later of ShowGrid and
 * ShowCharaGrid decides whether it is seen.
 */
#include "modes/room/data/RoomGridManager.h"

#include "modes/room/RoomMeshController.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

using eMeshType = RoomMeshController::eMeshType;

static void CreateHidden(Ref<RoomMeshController>& grid, eMeshType type)
{
    // A mesh that exists is kept, so a repeated Create adds no second one.
    if (grid)
        return;
    grid = ResourceManager::Instance()->InstantiateAndGetComponent<RoomMeshController>(
        eResourceId::ROOM_MESH_CONTROLLER, RoomResourceManager::Instance()->GridMgrObj());
    grid->Init(type, 1, 1);
    grid->SetActive(false);
}

void RoomGridManager::Create()
{
    CreateHidden(gridFloor, eMeshType::FloorGrid);
    CreateHidden(gridWall, eMeshType::WallGrid);
    CreateHidden(gridCharacter, eMeshType::FloorItemGrid);
    gridCharacter->SetCurColor(RoomUtil::ToColor(eRoomColor::GREEN));
}

void RoomGridManager::ShowGrid(RoomDefine::eItemType itemType)
{
    // The character's mark is not touched here.
    gridFloor->SetActive(itemType == RoomDefine::eItemType::Floor);
    gridWall->SetActive(itemType == RoomDefine::eItemType::Wall);
}

void RoomGridManager::ShowCharaGrid(bool isShow)
{
    gridFloor->SetActive(isShow);
    gridCharacter->SetActive(isShow);
}

void RoomGridManager::UpdateCharaGridPos(RoomPos roomFloorPos)
{
    gridCharacter->sceneObject->SetLocalPosition(RoomUtil::FloorPosToVec2(roomFloorPos));
}

void RoomGridManager::Close()
{
    for (const auto& grid : {gridFloor, gridWall, gridCharacter})
        grid->SetActive(false);
}
