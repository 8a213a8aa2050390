/*
 * Carries out the prepared draw. A normal or jewel draw first goes to the server with the way of
 * paying that the rules choose; once the answer is there, the cost is taken from the local player
 * data and the view changes. Jewel draws fetch movies and voices in between and may show a dummy
 * loading bar. The tutorial draw skips both the ordinary request and the payment. The steps are
 * chained by callbacks and share the pull in TempData and the result in UserData.
 */
#include "outgame/gacha/GachaDraw.h"

#include "motion/presentation/CharacterMovie.h"
#include "network/ApiManager.h"
#include "outgame/gacha/GachaRequests.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "sound/SoundManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/download/DownloadUtil.h"
#include "ui/header/FooterController.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

// A reference to the shared draw, not a copy. It is read for the request and again after the
// answer, so it mustn't be replaced before the cost is paid.
static GachaPullParameter& PreparedDraw() { return TempData::Instance()->GachaTemp.PullParameter; }

// Sends one draw. The draw type is also kept in TempData, and the campaign's id goes along only if
// the draw is paid by that campaign; otherwise it is 0, even while a campaign runs.
void GachaUtility::RequestGachaRun(int gachaId, int number, int currentCostNum, Action<> callBack,
                                   eGachaDrawType gachaDrawType)
{
    auto user = UserData::Instance();
    bool isCampaign =
        gachaDrawType == eGachaDrawType::CampaignSingle || gachaDrawType == eGachaDrawType::Campaign10Shot;
    TempData::Instance()->GachaDrawType = static_cast<int>(gachaDrawType);
    auto api = ApiManager::Instance();
    api->AddGachaExecPostParam({.gachaId = gachaId,
                                .gachaTimes = number,
                                .exchangeId = user->CeilingPointInfo->ExchangeId,
                                .drawType = static_cast<int>(gachaDrawType),
                                .currentCostNum = currentCostNum,
                                .campaignId = isCampaign ? user->CampaignGachaInfo->CampaignId : 0});
    api->Exec(std::move(callBack));
}

// The payment is worked out before anything is spent, so the server gets the stock as it was
// before the draw.
static void RequestPreparedDraw(Action<> onDrawn)
{
    const GachaPullParameter& pull = PreparedDraw();
    auto [type, held] = GachaUtility::PaymentFor(pull);
    GachaUtility::RequestGachaRun(pull.GachaParameter->Id, pull.PullCount, static_cast<int>(held), std::move(onDrawn),
                                  type);
}

void GachaUtility::PlayNormalGachaAnimation()
{
    auto views = ViewManager::Instance();
    RequestPreparedDraw(Bind(views, [views] {
        auto user = UserData::Instance();
        // A free draw uses up the turn. The setter takes true for none left, as where the gacha
        // list is read, and the footer's mark is refreshed after it.
        if (PreparedDraw().PullCost == 0 && user->IsCanFreeGacha()) {
            user->SetIsCanFreeGacha(true);
            if (auto footer = FooterController::Instance())
                footer->UpdateFooterNoticeIcon(eViewCategory::GACHA);
        }
        PayGachaCost();
        views->ChangeView(eViewId::GACHA_RESULT_NORMAL, true);
    }));
}

// Only units that are new to the player, so the list is empty when a draw brought nothing but
// duplicates. It has to be called after the answer has filled GachaResult.
static List<int> DrawnUnits()
{
    List<int> units;
    for (const GachaRewardInfo& reward : UserData::Instance()->GachaResult->GachaResultList)
        if (reward.IsNew())
            units.Add(reward.UnitId);
    return units;
}

static void ShowPresentation()
{
    SoundManager::Instance()->StopFadeBgm();
    ViewManager::Instance()->ChangeView(eViewId::GACHA_ANIMATION, true);
}

// New units speak when they appear, so their voices have to be there, and the movies.
static void FetchVoicesThen(const List<int>& units, bool withUnionBurst, Action<> goOn)
{
    auto downloads = DownloadManager::Instance();
    // Both intros are fetched, since either may be played; the movie type serves as its number
    // too.
    for (eMovieType intro : {eMovieType::VIEW_GACHA_ANIMATION, eMovieType::VIEW_GACHA_ANIMATION_SP})
        downloads->AddDownloadMovie(intro, static_cast<int>(intro));
    // This runs over all rewards and not just the new units, as a duplicate of high rarity has its
    // movie as well.
    for (const GachaRewardInfo& reward : UserData::Instance()->GachaResult->GachaResultList)
        if (reward.Rarity >= UnitDefine::SKIN_CHANGE_RARITY)
            CharacterMovie::AddDownload(reward.UnitId);
    // The flag from the download is ignored: the draw is already made on the server, so the flow
    // goes on whatever it says.
    downloads->StartRoutine(
        DownloadUtil::DownloadCharaCmnVoice(units, Bind(downloads, [goOn](bool) { goOn(); }), withUnionBurst));
}

static void PayAndShow()
{
    GachaUtility::PayGachaCost();
    ShowPresentation();
}

// Some like it when a bar builds up before they see whom they've drawn.
static void RaiseSuspense(bool hasNewUnits)
{
    using GachaDefine::eDummyDLBarState;
    auto state = static_cast<eDummyDLBarState>(SaveDataManager::Instance()->GachaDummyDownloadBarState());
    // Without a new unit, or with another setting, there is no bar and the payment follows at
    // once.
    if (!hasNewUnits || state != eDummyDLBarState::GetNewUnit)
        return PayAndShow();
    auto block = BlockLayerManager::Instance();
    // Input stays blocked while the bar runs. The callback has to lift the block before it goes
    // on, or the next view couldn't be used.
    block->SetBlockCommon(true);
    LoadingManager::Instance()->StartDummyLoadingBar(Bind(block, [block] {
        block->SetBlockCommon(false);
        PayAndShow();
    }));
}

// The order is request, downloads, perhaps the bar, then payment and presentation.
void GachaUtility::PlayJewelGachaAnimation()
{
    RequestPreparedDraw(Bind(ViewManager::Instance(), [] {
        // The units are read inside the callback because the result exists only after the answer.
        // Later steps need just whether there were any, so only that is captured.
        List<int> units = DrawnUnits();
        FetchVoicesThen(units, false,
                        Bind(ViewManager::Instance(), [hasNew = !units.IsEmpty()] { RaiseSuspense(hasNew); }));
    }));
}

// The result comes with the tutorial step instead of RequestGachaRun. Union burst voices are
// fetched too, and the presentation starts directly, without PayGachaCost.
void GachaUtility::PlayTutorialGachaAnimation()
{
    TutorialUtility::ExecTaskUpdateStep(Bind(ViewManager::Instance(), [] {
        TutorialManager::Instance()->SetTutorialApiTask(TutorialDefine::eApiTask::GACHA_EXEC, true);
        FetchVoicesThen(DrawnUnits(), true, &ShowPresentation);
    }));
}
