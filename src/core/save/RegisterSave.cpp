/*
 * Registers two separate classes whose names differ in one letter's case.
 */
#include "core/save/RegisterSave.h"

#include "core/save/SaveDataManager.h"
#include "core/save/SavedataManager.h"

void RegisterSave()
{
    REGISTER(SavedataManager);
    REGISTER(SaveDataManager);
}
