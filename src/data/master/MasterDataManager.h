// The read-only definition of the game, from one downloaded database. Features reach its tables through this manager:
//     auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId);
//     if (unit) ... unit->UnitName
#pragma once

#include "core/ManagerSingleton.h"
#include "data/master/MasterTables.h"

class MasterDataManager final : public ManagerSingleton<MasterDataManager>, public MasterTables {
public:
    // Opens the database and prepares what several tables make up together. False when it is damaged or too old; the
    // game must start anew then.
    bool Initialize();
    bool IsSetupFinished() const { return isSetupFinished; }

    void Initialize(std::unique_ptr<DBProxy> masterDbProxy);   // with this one; throws what is wrong with it

private:
    void onInit() override {}

    bool isSetupFinished = false;
};
