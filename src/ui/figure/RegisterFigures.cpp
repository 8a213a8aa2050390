#include "ui/figure/RegisterFigures.h"

#include "resource/BuiltInResources.h"
#include "ui/figure/LipSyncOthersData.h"

void RegisterFigures() { RegisterDataAsset<LipSyncOthersData>("LipSyncOthersData"); }
