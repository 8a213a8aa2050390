// The lines of the grid, shown while the player moves something.
#pragma once

#include "core/Singleton.h"
#include "modes/room/data/RoomConstants.h"

class RoomMeshController;
class SceneObject;

class RoomGridManager final : public Singleton<RoomGridManager> {
public:
    void Create();   // in the scene's node for it

    void ShowGrid(RoomDefine::eItemType itemType);   // of the floor or of the walls; none for other types
    void ShowCharaGrid(bool isShow);                 // the floor's, and a mark under whom the player carries
    void UpdateCharaGridPos(RoomPos roomFloorPos);
    void Close();

private:
    Ref<RoomMeshController> gridFloor, gridWall, gridCharacter;
};
