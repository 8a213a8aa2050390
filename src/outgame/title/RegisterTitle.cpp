/*
 * Registers the classes of splash, title and first download, and gives ScreenQuestions its way to
 * ask which movie a screen plays.
 */
#include "outgame/title/RegisterTitle.h"

#include "outgame/title/PartsAssetsDownload.h"
#include "outgame/title/PartsDialogDownloadSetting.h"
#include "outgame/title/PartsDialogSelectionDownloadMethod.h"
#include "outgame/title/PartsDialogTitleAgreementConfirm.h"
#include "outgame/title/PartsDialogTitleMenu.h"
#include "outgame/title/PartsTitleUI.h"
#include "outgame/title/ViewAssetsDownload.h"
#include "outgame/title/ViewSplash.h"
#include "outgame/title/ViewTitle.h"
#include "outgame/title/VisualCustomizeManager.h"
#include "sound/movie/MovieUtility.h"
#include "ui/screen/ScreenQuestions.h"

void RegisterTitle()
{
    // Set as a hook so that code asking through ScreenQuestions need not include
    // VisualCustomizeManager. The type and id that come back are unpacked and passed on as the
    // MovieData the asker expects.
    ScreenQuestions::ChangeMovie = [](eMovieType ofScreen) {
        auto [type, id] = VisualCustomizeManager::ChangeMovie(ofScreen);
        return MovieData{type, id};
    };
    REGISTER(PartsAssetsDownload);
    REGISTER(PartsDialogDownloadSetting);
    REGISTER(PartsDialogSelectionDownloadMethod);
    REGISTER(PartsDialogTitleAgreementConfirm);
    REGISTER(PartsDialogTitleMenu);
    REGISTER(PartsTitleUI);
    REGISTER(ViewAssetsDownload);
    REGISTER(ViewSplash);
    REGISTER(ViewTitle);
}
