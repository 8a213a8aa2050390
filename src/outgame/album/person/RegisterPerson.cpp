/*
 * Hands the component classes of the album's person pages to REGISTER: the places and plates of
 * the lists, their controllers, the contents dialog and the two views.
 */
#include "outgame/album/person/RegisterPerson.h"

#include "outgame/album/person/PartsCharacterAlbumInfo.h"
#include "outgame/album/person/PartsDialogCharacterAlbumContents.h"
#include "outgame/album/person/ViewCharacterAlbum.h"
#include "outgame/album/person/ViewPeoplePictureBook.h"

void RegisterPerson()
{
    REGISTER(PartsCharacterAlbumContentObject);
    REGISTER(PartsCharacterAlbumInfoController);
    REGISTER(PartsCharacterAlbumContentsPlate);
    REGISTER(PartsCharacterAlbumContentsPlateController);
    REGISTER(PartsDialogCharacterAlbumContents);
    REGISTER(ViewCharacterAlbum);
    REGISTER(ViewPeoplePictureBook);
}
