/*
 * Shows a character's moments or her voices in the same dialog and plays the one that is tapped.
 * The two Dialogs functions differ only in a flag, which travels in the param to InitializeParam
 * and on to CreateData, where it chooses the list. After that the flag isn't needed: PlayAgain
 * tells the kinds apart by the fields of the record. The sheets of the voices are asked for when
 * the list is made and given back in FinishHide, so contentsDataList has to stay the same in
 * between.
 */
#include "outgame/album/person/PartsDialogCharacterAlbumContents.h"

#include "core/text/TextId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/MemoryPiece.h"
#include "outgame/album/person/PersonDialogs.h"
#include "outgame/unit/UnitCollection.h"
#include "resource/ResourceIcons.h"
#include "resource/ResourceId.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsCharacterAlbumContentsPlate, thumbnailTexture, contentsTitleLabel, contentsPlayButton)
FIELDS(PartsDialogCharacterAlbumContents, scrollViewController, alertObject)

ParamDialogCharacterAlbumContents::ParamDialogCharacterAlbumContents(int selectUnitId, bool isProductMode)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CHARACTER_ALBUM_CONTENTS), SelectUnitId(selectUnitId),
      IsProductMode(isProductMode)
{
    SetTitle(isProductMode ? eTextId::PERFORMANCE_BUTTON_LABEL : eTextId::UNIT_PROFILE_VOICE);
    SetOneButtonParam(eTextId::OK, false);
}

static void OpenContents(int unitId, bool isProductMode)
{
    DialogManager::Instance()->OpenBigCommon(eDialogId::CHARACTER_ALBUM_CONTENTS,
                                             MakeShared<ParamDialogCharacterAlbumContents>(unitId, isProductMode));
}
void Dialogs::OpenLoveRankDialog(int unitId) { OpenContents(unitId, true); }
void Dialogs::OpenCharacterVoices(int unitId) { OpenContents(unitId, false); }

void PartsDialogCharacterAlbumContents::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogCharacterAlbumContents>();
    // A param of another type leaves the dialog as it was.
    if (!param)
        return;
    // The list is active while it is being filled; afterwards either the list or the alert is
    // shown, not both.
    scrollViewController->SetActive(true);
    bool hasContents = scrollViewController->CreateData(param->SelectUnitId, param->IsProductMode);
    scrollViewController->SetActive(hasContents);
    alertObject->SetActive(!hasContents);
}

// One above the dialog's own depth, so that the list doesn't end up behind it.
void PartsDialogCharacterAlbumContents::SetDepth(int depth) { scrollViewController->SetSortOrder(depth + 1); }

void PartsDialogCharacterAlbumContents::FinishHide() { scrollViewController->GiveBackVoices(); }

bool PartsCharacterAlbumContentsPlateController::CreateData(int unitId, bool isProductMode)
{
    contentsDataList = isProductMode ? AlbumUtil::CreateProductData(unitId) : AlbumUtil::CreateVoiceData(unitId);
    auto downloads = DownloadManager::Instance();
    for (const CharacterAlbumContentsData& contents : contentsDataList)
        downloads->AddDownloadVoice(contents.CueSheet);
    downloads->ExecuteDownloadAssetBundle(nullptr);
    // Without contents no plates are created, and the false that is returned brings up the alert.
    if (!contentsDataList.IsEmpty())
        Create(eResourceId::PARTS_CHARACTER_ALBUM_CONTENTS_PLATE, contentsDataList.Count(), true);
    return !contentsDataList.IsEmpty();
}

void PartsCharacterAlbumContentsPlateController::GiveBackVoices()
{
    // Moments carry no cue sheet and are passed over.
    for (const CharacterAlbumContentsData& contents : contentsDataList)
        if (!contents.CueSheet.empty())
            SoundManager::Instance()->RemoveCueSheet(contents.CueSheet);
}

void PartsCharacterAlbumContentsPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsCharacterAlbumContentsPlate>(
        contents, dataIndex, contentsDataList.Count(),
        [this](auto& plate, int index) { plate.SetData(contentsDataList[index]); });
}

static void ComeAgain(int unitId)
{
    // The entrance is looked up inside the callback, since type and pattern depend on what has
    // been downloaded by then. The callback is bound to the dialog manager, not to the plate, and
    // does the same for either value of its bool.
    UnitCollection::DownloadEntrance(unitId, Bind(DialogManager::Instance(), [unitId](bool) {
        auto entrance = Dialogs::GetMemoryPieceVexelType(unitId);   // her movie is there now
        Dialogs::OpenVexelPlayerWithParam(entrance.type, nullptr, unitId, entrance.pattern);
    }));
}

static void PlayAgain(const CharacterAlbumContentsData& contents)
{
    // A cue name marks a voice. The line before is stopped first, so a second tap starts over
    // instead of speaking over it.
    if (!contents.CueName.empty()) {
        SoundManager::Instance()->StopVoice();
        SoundManager::Instance()->PlayVoice(contents.CueSheet, contents.CueName);
    } else if (!DialogVexelPlayer::IsPlayed()) {
        DialogManager::Instance()->StopVoice();
        // A level of 3 shows the rise to level 3 again; 0 means that she comes, which needs her
        // entrance downloaded first.
        if (contents.LoveLevel)
            Dialogs::OpenDearLevelUp(contents.UnitId, contents.LoveLevel, {}, nullptr);
        else
            ComeAgain(contents.UnitId);
    }
}

void PartsCharacterAlbumContentsPlate::SetData(const CharacterAlbumContentsData& contentsData)
{
    thumbnailTexture->SetMainTexture(ResourceIcons::LoadIconStoryCharaTopImmediately(contentsData.UnitId));
    contentsTitleLabel->SetText(contentsData.Title);
    // contentsData is only lent for this call, so the handler keeps a copy of its own.
    contentsPlayButton->onClick = {Bind(this, [contentsData] { PlayAgain(contentsData); })};
}
