// Makes the master database from the texts in content/master. The build runs it.
#include "data/master/pack/MasterPacker.h"

#include <iostream>

int main(int count, char** arguments)
{
    if (count != 3) {
        std::cerr << "tools/pack_master FOLDER FILE\n";
        return 2;
    }
    try {
        MasterPacker::PackFolder(arguments[1], arguments[2]);
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
