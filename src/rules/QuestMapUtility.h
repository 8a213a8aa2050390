// Rules of the quest map: which quests can be played, and which world an area lies on. What leads to other screens stands
// in modes/quest/map/QuestMapWays.h.
#pragma once

#include "data/SystemIdDefine.h"
#include "data/WorldMapDefine.h"

namespace Master {
struct Worldmap;
}

namespace QuestMapUtility {

using SystemIdDefine::AreaType;

List<int> GetPlayableQuestIdList(AreaType type);
// The newest quest of this kind that the player can reach there; -1 for none, 0 for kinds that lie on no map
int GetNewQuestIdFromAreaId(int areaId, AreaType type, eWorldMapQuestIdGetType range);
int GetFirstQuestId(int areaId);   // whether or not he can reach it; -1 for none

int GetNormalAreaId(int areaId);   // hard areas lie on the same maps, under a number of their own
int GetHardAreaId(int areaId);

Ref<const Master::Worldmap> GetWorldMapData(int areaId);   // null for an area outside of every world
int GetWorldMapType(int areaId);   // an eWorldMapType; the area itself when nobody knows it
bool IsChangeWorldMap(int areaIdNow, int areaIdNext);
bool IsSameMap(int worldMapIndex, int areaId);
bool IsMasterExistQuest(int areaId);   // its time has come

bool IsHardQuestRelease();
bool IsWorldMap2Released();
bool IsWorldMap2TutorialFinished();
bool IsStartWorldMap2Tutorial();

}
