// From the finger to a cell, from a cell to its place in the picture, and what is drawn before what. Lengths are the
// room's own, before the player moves or zooms it: the floor is a diamond of 1024 x 512 around (0, 0).
#pragma once

#include "modes/room/data/RoomItemSetupData.h"

class SceneObject;

namespace RoomUtil {

using RoomDefine::DirType;

// The finger. `scaling` is the object that the player moves and zooms.
Vector3 TouchWorldPos(Vector3 screenPos, const SceneObject& scaling);
Vector3 TouchWorldCenterPos(const SceneObject& scaling);   // between the first two fingers
Vector3 ScreenWorldPointMax();                             // the screen's far corner in the world
RoomPos TouchWorldPosToFloorPos(Vector2 vec2);
RoomPos TouchWorldPosToWallPos(Vector2 vec2);
RoomPos ClampTouchFloorPos(RoomPos roomPos);   // invalid when it is none
RoomPos ClampTouchWallPos(RoomPos roomPos);
RoomPos TouchXYToFloorPos(RoomPos pos, DirType dirType, int itemWidth, int itemHeight);   // the whole item stays inside
RoomPos TouchXYToWallPos(RoomPos pos, int itemWidth, int itemHeight);                     // and on one wall
RoomPos TouchXYToFloorPosChara(RoomPos floorPos, Vector3 worldPos);
bool IsMoveTempWallPos(RoomPos pos, int gridWidth, int gridHeight);
Vector3 ToCenterPos(Vector3 posA, Vector3 posB);

// Places
Vector2 FloorPosToVec2(RoomPos pos);
Vector2 WallPosToVec2(RoomPos pos);
Vector2 WallPosToVec2Ex(RoomPos pos, int sizeX);   // on the right wall its other end
Vector2 WallXYToVec2Right(int x, int y);
DirType WallPosToDirType(RoomPos pos);
Vector2 CalcFloorOffset(const RoomItemSetupData::OffsetData& offsetData, float texHeight);
Vector2 CalcWallLeftOffset(const RoomItemSetupData::OffsetData& offsetData, float texWidth);
Vector2 CalcWallRightOffset(const RoomItemSetupData::OffsetData& offsetData, float texWidth);

// What is drawn before what: the larger depth. On the line of one depth, items are told apart by where they stand.
Vector3 DepthToPos(Vector3 basePos, int depth);
int WallPosToDepth(RoomPos pos);
int ItemSizeToSortOrder(int itemWidth, int itemHeight);
int ItemSizeToSortX(DirType dirType, int itemWidth, int itemHeight);
int ItemPosNoToSortX(RoomPos pos, DirType dirType, int itemWidth, int itemHeight);
int FloorItemPosToDepth(RoomPos pos, int itemWidth, int itemHeight);
int ObjectPosToDepth(float pos, int diff);
int CharaPosToDepth(float charaPos);

void RotateRoomObj(SceneObject& targetObj, DirType dir);
void RotateRoomObj(SceneObject& targetObj, eRoomAnimeDir dir);
Color ToColor(eRoomColor roomColor);
float Linear(const AnimationCurve& curve, float time);   // straight from key to key

}
