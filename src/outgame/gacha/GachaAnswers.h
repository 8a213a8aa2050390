// What the answers about the gacha change in the player's state. The tutorial brings answers of its own.
#pragma once

#include "data/InventoryInfo.h"

struct GachaParameter;

namespace TaskImplUtility {

struct ParamCommonGachaIndex {
    List<Shared<GachaParameter>> GachaInfo;
    int NormalGachaMorePullReleaseTime = 0;   // from when on there are new free draws within a day; 0: never
};
// The player's points are lost when the gachas have a new exchange, which isExchangeIdReset allows.
void CommonGachaIndexTask(const ParamCommonGachaIndex& param, bool isTutorial, bool isExchangeIdReset);

struct ParamCommonGachaExec {
    List<InventoryInfo> RewardInfoList;
    int AddPresentCount = 0;
};
void CommonGachaExecTask(const ParamCommonGachaExec& param);

}
