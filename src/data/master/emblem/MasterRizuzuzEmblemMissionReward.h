// What the emblem missions of story events give.
#pragma once

#include "data/master/emblem/MasterEmblemMissionRewardData.h"

class MasterRizuzuzEmblemMissionReward final : public MasterEmblemMissionRewardData {};
