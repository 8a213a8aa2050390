// What the player is asked before a draw. The questions offer to buy what he lacks.
#pragma once

#include "engine/base/Callback.h"

struct GachaPullParameter;

namespace GachaUtility {

// The last callback comes when he has bought something meanwhile.
void OpenGoldGachaPullDialog(const GachaPullParameter& pull, Action<> buyOkCallBack,
                             Action<> buyResourceDialogEndCallBack);
void OpenJewelGachaPullDialog(const GachaPullParameter& pull, Action<> buyOkCallBack,
                              Action<> buyResourceDialogEndCallBack);

// The units that his points buy
void OpenCeilingExchangeLineupDialog(Action<> exchangeFinishAction);

}
