/*
 * Registers the components of the album and adds the script step "comics", which marks every comic
 * of the master table as read. RegisterAlbum only hands the step over; ReadComics runs when a
 * script reaches it.
 */
#include "outgame/album/RegisterAlbum.h"

#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterTips.h"
#include "engine/app/ScriptRunner.h"
#include "outgame/album/PartsDialogComicView.h"
#include "outgame/album/ViewCartoon.h"
#include "outgame/album/ViewTermBook.h"
#include "outgame/album/memory/PartsMemoryExtraPlate.h"
#include "outgame/album/memory/PartsMemoryMovie.h"
#include "outgame/album/memory/PartsMemoryStill.h"
#include "outgame/album/memory/UnitStillClip.h"
#include "outgame/album/memory/ViewMemoryList.h"
#include "player/SaveDataManager.h"

// He has met all of them while the game loaded.
static void ReadComics(const std::string&)
{
    List<int> comics;
    // The master data must be loaded by the time the step runs, since the ids come from its table.
    for (auto comic : MasterDataManager::Instance()->masterTips->dictionary())
        comics.Add(comic->id);
    // Both lists get the same ids and are set as a whole, so what they held before doesn't matter.
    SaveDataManager::Instance()->SetReadedTipsIdList(comics);
    SaveDataManager::Instance()->SetNewReadedTipsIdList(comics);
}

void RegisterAlbum()
{
    ScriptRunner::AddStep("comics", &ReadComics);
    REGISTER(PartsDialogComicView);
    REGISTER(PartsMemoryExtraPlate);
    REGISTER(PartsMemoryExtraPlateController);
    REGISTER(PartsMemoryExtraPlateHeader);
    REGISTER(PartsMemoryLogoPlate);
    REGISTER(PartsMemoryMovie);
    REGISTER(PartsMemoryPlateController);
    REGISTER(PartsMemoryPlateList);
    REGISTER(PartsMemoryPlates);
    REGISTER(PartsMemoryStill);
    REGISTER(UnitStillClip);
    REGISTER(ViewCartoon);
    REGISTER(ViewMemoryList);
    REGISTER(ViewTermBook);
}
