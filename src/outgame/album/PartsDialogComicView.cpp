/*
 * Opens a big dialog with a single close button and shows one comic in it. The unit and the
 * comic's number travel as one packed index in the parameter, and the dialog splits it again to
 * set up its loader.
 */
#include "outgame/album/PartsDialogComicView.h"

#include "core/text/TextId.h"
#include "data/master/etc/MasterTips.h"
#include "engine/ui/UITexture.h"
#include "outgame/album/AlbumDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"

FIELDS(PartsDialogComicView, comicTexture)

ParamDialogComicView::ParamDialogComicView() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_COMIC_VIEW) {}

void ParamDialogComicView::SetComicTextureId(int unitId, int tipsIndex)
{
    // SeparateIndex undoes this in InitializeParam, so the order of the two numbers must be the
    // same in both places.
    ComicTextureId = ResourceManager::CreateIndex(unitId, tipsIndex);
}

void Dialogs::OpenComicViewing(const Master::Tips& comic)
{
    auto param = MakeShared<ParamDialogComicView>();
    param->SetComicTextureId(comic.value, comic.tips_index);
    param->SetTitle(comic.title);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::COMIC_VIEW, param);
}

void PartsDialogComicView::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    // The parameter has to be a ParamDialogComicView, as OpenComicViewing makes it.
    auto [unitId, tipsIndex] = ResourceManager::SeparateIndex(param.As<ParamDialogComicView>()->ComicTextureId);
    comicLoader.Setup(eResourceId::COMIC_L, comicTexture, unitId, tipsIndex, false, false);
    // Needs the Setup above, which tells the loader what to fetch and where to show it.
    comicLoader.DownloadAndLoadAndDisplay();
}
