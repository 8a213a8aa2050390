#include "server/MasterBook.h"

#include "server/MasterData.h"

MasterBook::MasterBook() { OpenMasterData(master); }

int MasterBook::NumberOf(const std::string& question, int value)
{
    Query row = master.Query(question + std::to_string(value));
    return row.Step() ? row.GetInt(0) : 0;
}
