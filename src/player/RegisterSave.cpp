/*
 * Registers the store, then the game's data in it.
 */
#include "player/RegisterSave.h"

#include "core/save/SavedataManager.h"
#include "player/SaveDataManager.h"

void RegisterSave()
{
    REGISTER(SavedataManager);
    REGISTER(SaveDataManager);
}
