#include "outgame/mission/RegisterMission.h"

#include "engine/scene/Class.h"
#include "outgame/mission/AchievementImpl.h"

void RegisterMission() { REGISTER(AchievementImpl); }
