#include "data/master/RegisterMaster.h"

#include "data/master/MasterDataManager.h"

void RegisterMaster() { REGISTER(MasterDataManager); }
