/*
 * Makes the manager known to the engine and adds the script command that prints one row. Each
 * thing that can be missing, from the open database to the row, ends in a ScriptError of its own.
 */
#include "data/master/RegisterMaster.h"

#include "data/master/MasterDataManager.h"
#include "data/master/table/AbstractMasterData.h"
#include "engine/app/ScriptRunner.h"

#include <sstream>

// `print master unit_data 100101`
static std::string PrintMaster(const std::string& arguments)
{
    std::string name, key;
    // Words that are left out leave their string empty.
    std::istringstream(arguments) >> name >> key;
    auto tables = MasterDataManager::Instance();
    if (!tables || !tables->IsSetupFinished())
        throw ScriptError("the master data isn't open yet");
    AbstractMasterData* table = tables->Find(name);
    if (!table)
        throw ScriptError("there is no table '" + name + "'");
    std::string row = table->Print(key);
    if (row.empty())
        throw ScriptError("the table has no row '" + key + "'");
    return row;
}

void RegisterMaster()
{
    REGISTER(MasterDataManager);
    ScriptRunner::AddPrint("master", &PrintMaster);
}
