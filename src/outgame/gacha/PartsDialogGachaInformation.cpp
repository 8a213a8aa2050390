/*
 * Shows web pages about a gacha behind three tabs. The tab's index picks the page from
 * GACHA_PAGES, and descriptionGachaId supplies the id that goes with it. The web view opens after
 * the dialog has appeared and closes as soon as the dialog starts to hide, so it is there while
 * the dialog stands still.
 */
#include "outgame/gacha/PartsDialogGachaInformation.h"

#include "core/text/TextId.h"
#include "outgame/web/WebViewManager.h"
#include "outgame/web/WebViewScreen.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsDialogGachaInformation, gachaDetailTab, webViewScreen)

static constexpr eUrlId GACHA_PAGES[] = {eUrlId::GACHA_DESCRIPTION, eUrlId::GACHA_NOTICE,
                                         eUrlId::GACHA_PROVIDES_PERCENTAGE};

ParamDialogGachaInformation::ParamDialogGachaInformation()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_GACHA_INFORMATION)
{
}

void Dialogs::OpenGachaDetail(int gachaId, GachaDefine::eGachaType type)
{
    if (WebViewManager::Instance()->IsDisconnectNetwork())
        return;
    auto param = MakeShared<ParamDialogGachaInformation>();
    param->InfoGachaId = gachaId;
    param->GachaType = type;
    param->SetTitle(eTextId::DIALOG_GACHA_DETAIL_TITTLE);
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::GACHA_INFOMATION, param);
}

void PartsDialogGachaInformation::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    paramGachaInfo = param.As<ParamDialogGachaInformation>();
    // Without the right parameter the tabs get no callback, which keeps descriptionGachaId from
    // reading a null pointer.
    if (!paramGachaInfo)
        return;
    // Index 2 is the page of the odds in GACHA_PAGES; tabs and pages have to keep the same order.
    gachaDetailTab->Buttons()[2].button->SetActive(paramGachaInfo->GachaType != GachaDefine::eGachaType::NORMAL);
    gachaDetailTab->SetTabButtonCallback(Bind(this, &PartsDialogGachaInformation::onClickGachaInfoTabButtons));
    gachaDetailTab->SetSelectedTab(0);
    webViewScreen->Clear();
}

void PartsDialogGachaInformation::SetDepth(int depth) { webViewScreen->SetDepth(depth + 1); }

// Starts with page 0, which matches the tab selected in InitializeParam.
void PartsDialogGachaInformation::FinishShow()
{
    if (paramGachaInfo)
        webViewMgr->OpenWebView(GACHA_PAGES[0], webViewScreen, descriptionGachaId(GACHA_PAGES[0]));
}

void PartsDialogGachaInformation::StartHide() { webViewMgr->CloseWebView(); }

void PartsDialogGachaInformation::onClickGachaInfoTabButtons(int tab)
{
    webViewMgr->ChangeUrl(GACHA_PAGES[tab], descriptionGachaId(GACHA_PAGES[tab]));
}

// The odds of the gacha for beginners have a page of another number.
std::string PartsDialogGachaInformation::descriptionGachaId(eUrlId page) const
{
    // For START_DASH and the page of the odds the value comes from the temporary data; the same
    // gacha's other two pages use its own id, as text.
    bool isOther =
        page == eUrlId::GACHA_PROVIDES_PERCENTAGE && paramGachaInfo->GachaType == GachaDefine::eGachaType::START_DASH;
    return isOther ? TempData::Instance()->GachaTemp.StartDashGachaUrlParam
                   : std::to_string(paramGachaInfo->InfoGachaId);
}
