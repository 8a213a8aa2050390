/*
 * Opens content/master.mdb beside the running executable, whatever the working directory, or
 * throws a DatabaseError.
 */
#include "server/MasterData.h"

#include <filesystem>

void OpenMasterData(DBProxy& database)
{
    auto program = std::filesystem::read_symlink("/proc/self/exe");
    if (!database.Open(program.parent_path() / "content/master.mdb"))
        throw DatabaseError("the server has no master data");
}
