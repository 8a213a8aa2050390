// All tables of the master data. The table `unit_data` is the member masterUnitData, of the class MasterUnitData.
#pragma once

#include "engine/base/List.h"

#include <memory>
#include <string>

class AbstractMasterData;
class DBProxy;

#define TABLE(group, Name) class Master##Name;
#include "data/master/MasterTables.inc"

class MasterTables {
public:
    MasterTables();
    ~MasterTables();
    MasterTables(const MasterTables&) = delete;

#define TABLE(group, Name) Master##Name* master##Name = nullptr;
#include "data/master/MasterTables.inc"

    // From now on they read this database; without one, each look-up is an error.
    void SetMasterDB(std::unique_ptr<DBProxy> masterDbProxy);

    DBProxy& Database() const { return *database; }   // once there is one
    const std::vector<std::unique_ptr<AbstractMasterData>>& All() const { return tables; }
    AbstractMasterData* Find(const std::string& name) const;   // "unit_data", or null
    static List<std::string> GetKnownMasterGroups();

private:
    void Add(const char* name, AbstractMasterData* table);

    std::unique_ptr<DBProxy> database;
    std::vector<std::unique_ptr<AbstractMasterData>> tables;
};
