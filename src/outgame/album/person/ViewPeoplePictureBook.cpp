/*
 * Lists the characters of the selected tab and gives the list the ids of units whose pages were
 * opened. A change of tab builds the list anew. A tap records the unit as viewed, then leaves for
 * its album page and hands the current tab to TempData, from which StartView takes it on the way
 * back.
 */
#include "outgame/album/person/ViewPeoplePictureBook.h"

#include "data/UnitUtility.h"
#include "outgame/album/person/AlbumUtil.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "sound/SoundManager.h"
#include "story/menus/PartsStoryGroupPlate.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/TabObject.h"

#include <utility>

FIELDS_ON(ViewBase, ViewPeoplePictureBook, tabButtons, peopleBookListController)

void ViewPeoplePictureBook::StartView()
{
    soundMgr->RemoveAllCueSheetIgnoreLastPlayed();
    albumViewedIdList = saveDataMgr->CharacterAlbumViewed();
    albumViewedIdList.RemoveAll([](int unitId) { return unitId == 0; });   // places that were never written
    int tab = std::exchange(TempData::Instance()->PeoplePicturebookSlectTabType, 0);   // once, on the way back
    tabButtons->SetTabButtonCallback(Bind(this, &ViewPeoplePictureBook::buttonChange));
    tabButtons->SetSelectedTab(tab);
    // Fills the list for the first tab; later calls arrive through the callback set above.
    buttonChange(tab);
    callbackStartView();
}

void ViewPeoplePictureBook::buttonChange(int tab)
{
    peopleBookListController->Show(
        AlbumUtil::CreatePeopleBook(StoryDefine::CharacterStorySort(tab), albumViewedIdList),
        Bind(this, &ViewPeoplePictureBook::onClickPlate));
}

void ViewPeoplePictureBook::onClickPlate(int charaId)
{
    // The plate reports a character, but the saved list holds unit ids, so the id is converted
    // before the lookup.
    int unitId = UnitUtility::GetUnitId(charaId, 1);
    if (!albumViewedIdList.Contains(unitId)) {
        albumViewedIdList.Add(unitId);
        saveDataMgr->SetCharacterAlbumViewed(albumViewedIdList);
        saveDataMgr->Save();
    }
    TempData::Instance()->PeoplePicturebookSlectTabType = tabButtons->CurSelectedTab();
    UnitUtility::GotoCharacterAlbum(unitId);
}
