/*
 * Runs one character's page and switches it between her forms and her two worlds. StartView takes
 * the unit from TempData, settles whether the other world is open, fills the row of forms and
 * shows the chosen one; the start callback is handed to the download. A tap on a form leads to
 * setUnitProfile, a tap on the button to onClickTabButton, and both go through ShowWorld, which
 * keeps isRealityUnit, the name and the button's label in step.
 */
#include "outgame/album/person/ViewCharacterAlbum.h"

#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/album/MasterActualUnitBackground.h"
#include "data/master/unit/MasterUnitProfile.h"
#include "outgame/album/person/AlbumUtil.h"
#include "outgame/album/person/PartsCharacterAlbumInfo.h"
#include "outgame/profile/PartsUnitPortrait.h"
#include "outgame/profile/PartsUnitprofileInformation.h"
#include "outgame/profile/ProfileDialogs.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/OwnUnits.h"
#include "rules/UnitSkin.h"
#include "ui/download/DownloadManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewCharacterAlbum, unitPortrait, characterNameLabel, information, selectButton, selectButtonLabel,
          forms)

void ViewCharacterAlbum::StartView()
{
    int unitId = TempData::Instance()->SelectedUnitId, charaId = UnitUtility::GetCharaId(unitId);
    if (AlbumUtil::IsRealityReleased(charaId))
        realityUnitId = AlbumUtil::RealityUnitOf(charaId);
    // realityUnitId stays 0 until the story is read, and then the button is hidden; so the other
    // world can't be reached without a unit to show.
    selectButton->SetActive(realityUnitId != 0);
    selectButton->onClick = {Bind(this, &ViewCharacterAlbum::onClickTabButton)};
    forms->Initialize(charaId, Bind(this, &ViewCharacterAlbum::setUnitProfile),
                      [](int formId) { Dialogs::OpenUnitProfileDialog(formId); });
    // Counts the forms in the master data, owned or not; a single one leaves nothing to choose.
    forms->SetActive(forms->FormCount() > 1);
    setUnitProfile(unitId);
    if (realityUnitId)
        downloadMgr->AddDownload(eBundleId::SKELETON_STORY_FULL, realityUnitId);
    downloadMgr->ExecuteDownloadAssetBundle(callbackStartView);
}

void ViewCharacterAlbum::FinishView()
{
    callbackFinishView();
    unitPortrait->GiveBackVoices();
}

// Each of her forms has a page of its own.
void ViewCharacterAlbum::setUnitProfile(int unitId)
{
    selectUnitId = unitId;
    bool isOwned = UserData::Instance()->IsMyUnit(unitId);
    // OwnUnit is asked only for a unit that the player has; any other is shown with skin 1.
    bool hasOtherLook = isOwned && UnitUtility::OwnUnit(unitId).UnitRarity >= UnitDefine::SKIN_CHANGE_RARITY;
    unitPortrait->Show(unitId, isOwned ? UnitUtility::GetSetSkinNo(unitId, UnitDefine::eSkinType::Still) : 1,
                       hasOtherLook);
    information->SetData(unitId, true);
    // Another form always starts in her own world, even if the other one was shown before.
    ShowWorld(false);
}

void ViewCharacterAlbum::onClickTabButton()
{
    // ShowWorld comes first, because it flips isRealityUnit and the next line reads the new value.
    ShowWorld(!isRealityUnit);
    unitPortrait->ShowReality(isRealityUnit ? realityUnitId : 0);
}

void ViewCharacterAlbum::ShowWorld(bool isReality)
{
    isRealityUnit = isReality;
    auto profile = masterDataMgr->masterUnitProfile->Get(selectUnitId);
    std::string name = profile ? profile->UnitNameOnly() : "";
    // The other world's entry is read without a check, so isReality may be true only while
    // realityUnitId is set.
    characterNameLabel->SetText(isReality ? masterDataMgr->masterActualUnitBackground->Get(realityUnitId)->unitName
                                          : name);
    // The button names the world that isn't shown: her own name while the other world is open,
    // else the general label.
    if (isReality)
        selectButtonLabel->SetText(name);
    else
        selectButtonLabel->SetText(eTextId::PEOPLE_PICTURE_BOOK_REALTY_PART_BUTTON_LABEL);
}
