// The read-only definition of the game, from one downloaded database. Features reach its tables through this manager:
//     auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId);
//     if (unit) ... unit->UnitName
#pragma once

#include "core/ManagerSingleton.h"
#include "data/master/MasterTables.h"

class MasterDataManager final : public ManagerSingleton<MasterDataManager>, public MasterTables {
public:
    // Takes this database and prepares what several tables make up together. Throws what is wrong with it.
    void Initialize(std::unique_ptr<DBProxy> masterDbProxy);
    bool IsSetupFinished() const { return isSetupFinished; }

private:
    void onInit() override {}

    bool isSetupFinished = false;
};
