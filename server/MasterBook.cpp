#include "server/MasterBook.h"

#include <filesystem>

MasterBook::MasterBook()
{
    auto program = std::filesystem::read_symlink("/proc/self/exe");
    if (!master.Open(program.parent_path() / "content/master.mdb"))
        throw DatabaseError("the server has no master data");
}

int MasterBook::NumberOf(const std::string& question, int value)
{
    Query row = master.Query(question + std::to_string(value));
    return row.Step() ? row.GetInt(0) : 0;
}
