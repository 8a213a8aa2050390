// The master data, for what the server decides by it: the same file that players download.
#pragma once

#include "engine/database/DBProxy.h"

struct MasterBook {
    MasterBook();

    int NumberOf(const std::string& question, int value);   // the first number of the answer, or 0

    DBProxy master;
};
