/*
 * Trades the points from the player's draws for a unit. The dialog reads the exchange from the
 * player's data, and its scroll controller picks the matching units from the master data and sets
 * up a plate for each. From there the plate leads on alone: a question, the request to the server,
 * the closing of the line-up, and then either the result at once or, for a character who is new, a
 * download and an entrance before the result. The result is read from the temporary data, not
 * passed along.
 */
#include "outgame/gacha/PartsDialogGachaCeilingExchangeLineup.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/gacha/MasterGachaExchangeLineup.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/ui/UITexture.h"
#include "motion/presentation/CharacterMovie.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "network/ApiManager.h"
#include "outgame/gacha/GachaRequests.h"
#include "outgame/gacha/PartsDialogGachaUnitDetail.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/GachaUtility.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/download/DownloadManager.h"
#include "ui/download/DownloadUtil.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/StarIconCtrl.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

using ExchangeConfirm = ParamDialogBulkConfirm;

FIELDS(PartsGachaCeilingExchangeLineupPlate, thumNail, characterInfoButton, exchangeButton, rarityStarCtrl,
       characterNameLabel, ownedLabel, exchangeButtonLabel)
FIELDS(PartsDialogGachaCeilingExchangeLineup, tabObject, lineupObject, informationObject, tabModeExchangeInfoTextLabel,
       exchangeDateTimeLabel, tabModeScrollController)

ParamDialogGachaCeilingExchangeLineup::ParamDialogGachaCeilingExchangeLineup()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_GACHA_CEILING_EXCHANGE_LINEUP)
{
}

void PartsDialogGachaCeilingExchangeLineup::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto lineup = param.As<ParamDialogGachaCeilingExchangeLineup>();
    // Another kind of parameter leaves the dialog as it is, without a list or a working tab.
    if (!lineup)
        return;
    const GachaCeilingPointInfo& points = *UserData::Instance()->CeilingPointInfo;
    // In spite of its name the next call sets nothing in points, which is const here; it fills
    // these two.
    int64_t from = 0, to = 0;
    points.SetExchangeUnixTime(from, to);
    tabModeExchangeInfoTextLabel->SetText(eTextId::DIALOG_GACHA_EXCHANGE_LINEUP_TEXT, points.MaxPoint);
    exchangeDateTimeLabel->SetText(
        GachaUtility::PeriodText(eTextId::DIALOG_GACHA_EXCHANGE_DATETIME_TEXT, from, to));
    tabModeScrollController->Init(points.ExchangeId, lineup->ExchangeFinishAction);
    tabObject->SetTabButtonCallback(Bind(this, &PartsDialogGachaCeilingExchangeLineup::onClickTabButton));
    tabObject->SetSelectedTab(0);
    // Called by hand so that the pages match the first tab even if selecting it in code doesn't
    // run the callback.
    onClickTabButton(0);
}

// One above the dialog, so that the list isn't covered by it: depth 10 gives 11.
void PartsDialogGachaCeilingExchangeLineup::SetDepth(int depth) { tabModeScrollController->SetSortOrder(depth + 1); }

void PartsDialogGachaCeilingExchangeLineup::onClickTabButton(int tabIndex)
{
    lineupObject->SetActive(tabIndex == 0);
    informationObject->SetActive(tabIndex == 1);
}

void PartsGachaCeilingExchangeLineupScrollController::Init(int exchangeId, Action<> exchangeFinishAction)
{
    onExchanged = std::move(exchangeFinishAction);
    isExchange = UserData::Instance()->CeilingPointInfo->IsExchange();
    lineupUnitIdList.Clear();
    for (auto unit : MasterDataManager::Instance()->masterGachaExchangeLineup->dictionary())
        if (unit->exchange_id == exchangeId)
            lineupUnitIdList.Add({unit->unit_id, unit->rarity});
    // Comes last, since the callback that fills the plates reads the list, isExchange and
    // onExchanged.
    Create(eResourceId::SCROLL_ITEM_PARTS_GACHA_CEILING_EXCHANGE_LINEUP_PLATE, lineupUnitIdList.Count(), true);
}

void PartsGachaCeilingExchangeLineupScrollController::callbackContentSetData(const ScrollContents& contents,
                                                                             int dataIndex)
{
    FillContents<PartsGachaCeilingExchangeLineupPlate>(contents, dataIndex, lineupUnitIdList.Count(),
                                                       [this](auto& plate, int index) {
                                                           auto [unitId, rarity] = lineupUnitIdList[index];
                                                           plate.Setup(unitId, rarity, isExchange, onExchanged);
                                                       });
}

// The handlers look at the plate's members when they are clicked, not when they are attached.
// Setup can therefore give the plate another unit without touching them.
void PartsGachaCeilingExchangeLineupPlate::Wake()
{
    exchangeButton->onClick = {Bind(this, &PartsGachaCeilingExchangeLineupPlate::Confirm)};
    // A disabled button still answers, with a notice about the missing points.
    exchangeButton->onDisabledClick = {Bind(ViewManager::Instance(), [] {
        ViewManager::Instance()->OpenNoticeWindow(eTextId::GACHA_EXCHANGE_POINT_SHORTAGE_NOTIFICATION);
    })};
    characterInfoButton->onClick = {Bind(this, [this] {
        auto param = MakeShared<ParamDialogGachaUnitDetail>();
        param->SetPickUpUnitDataSingle({{exChagngeUnitId, 1}});
        param->SetTitle(eTextId::GACHA_UNIT_DETAIL_TITLE);
        param->SetOneButtonParam(eTextId::OK, false);
        DialogManager::Instance()->OpenFullSizeCommon(eDialogId::GACHA_UNIT_DETAIL, param);
    })};
}

void PartsGachaCeilingExchangeLineupPlate::Setup(int unitId, int rarity, bool isExchange, Action<> exchangeFinishAction)
{
    exChagngeUnitId = unitId;
    unitRarity = rarity;
    onExchanged = std::move(exchangeFinishAction);
    // Asked by character, not by unit, so another form of the same character counts as owned. The
    // answer is kept from before the exchange; Show needs it, because afterwards the player's data
    // may already include the unit.
    isMyCharacter = UserData::Instance()->IsMyCharacter(UnitUtility::GetCharaId(unitId));
    thumNail->SetMaterial(UnitUtility::LoadUnitProfileThumbnailMaterial(unitId, rarity));
    rarityStarCtrl->SetStar(rarity);
    characterNameLabel->SetText(MasterDataManager::Instance()->masterUnitData->Get(unitId)->UnitName);
    ownedLabel->SetActive(isMyCharacter);
    exchangeButtonLabel->SetText(isMyCharacter ? eTextId::GACHA_EXCHANGE_LINEUP_HAVE_CHARACTER_BUTTON_TEXT
                                               : eTextId::EXCHANGE);
    exchangeButton->SetEnabled(isExchange);
}

void PartsGachaCeilingExchangeLineupPlate::Confirm()
{
    const GachaCeilingPointInfo& points = *UserData::Instance()->CeilingPointInfo;
    auto param = MakeShared<ExchangeConfirm>(eDialogSize::Middle);
    param->SetTitle(eTextId::DIALOG_GACHA_EXCHANGE_CONFIRM_TITLE);
    param->SetBlank(ExchangeConfirm::SMALL);
    param->SetText(ConstText::Format(eTextId::DIALOG_GACHA_EXCHANGE_CONFIRM_TEXT, points.MaxPoint));
    param->SetBlank(ExchangeConfirm::MINIMUM);
    param->SetRewardIcon(exChagngeUnitId, eInventoryType::Unit, unitRarity);
    param->SetNamePlate(characterNameLabel->Text());
    // Points before and after: 250 with a price of 200 show 250 and 50. The points themselves
    // don't change here.
    param->SetTransition(eTextId::POSSESSION_GACHA_EXCHANGE_POINT, std::to_string(points.CurrentPoint),
                         std::to_string(points.CurrentPoint - points.MaxPoint), ExchangeConfirm::TablePos::TOP);
    // He has the character already, so he is warned before he pays.
    if (isMyCharacter)
        param->SetAlertPlate(eTextId::DIALOG_GACHA_EXCHANGE_CONFIRM_ALERT_TOP);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK,
                             Bind(this, &PartsGachaCeilingExchangeLineupPlate::Exchange));
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::BULK_CONFIRM_MIDDLE, param);
}

// The question has closed by then; the line-up goes, too.
void PartsGachaCeilingExchangeLineupPlate::Exchange()
{
    // Read again rather than kept from the question, so the request carries the points as they are
    // now.
    const GachaCeilingPointInfo& points = *UserData::Instance()->CeilingPointInfo;
    auto api = ApiManager::Instance();
    api->AddGachaExchangePointPostParam(
        {.exchangeId = points.ExchangeId, .unitId = exChagngeUnitId, .currentPoint = points.CurrentPoint});
    api->Exec(Bind(this, [this] {
        // The order matters: CloseOne names no dialog, so it has to run before Show opens one, or
        // it could close the result instead of the line-up.
        DialogManager::Instance()->CloseOne();
        onExchanged();
        Show();
    }));
}

// Tells what the last exchange brought. It takes no arguments, so it can be called directly or
// bound as what follows the entrance. Without a result nothing opens.
static void OpenExchangeResult()
{
    const auto& results = TempData::Instance()->GachaTemp.ExchangeCeilinPointResultList;
    if (results.IsEmpty())
        return;
    const GachaRewardInfo& reward = results[results.Count() - 1];
    auto master = MasterDataManager::Instance();
    auto param = MakeShared<ExchangeConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::DIALOG_GACHA_EXCHANGE_CONFIRM_TITLE);
    param->SetBlank(ExchangeConfirm::MINIMUM);
    if (reward.RewardType == eInventoryType::Unit)
        param->SetText(ConstText::Format(eTextId::USE_UNIT_MATERIAL_GET_UNIT,
                                         master->masterUnitData->Get(reward.RewardId)->UnitName));
    else
        param->SetText(ConstText::Format(eTextId::GACHA_EXCHANGE_GET_ITEM,
                                         master->masterItemData->Get(reward.RewardId)->Name, reward.RewardReceived));
    param->SetBlank(ExchangeConfirm::SMALL);
    // A rarity of 0 is raised to 1 for the icon; 3 stays 3.
    param->SetRewardIcon(reward.RewardId, reward.RewardType, std::max(reward.Rarity, 1));
    // With 10 received and a count of 4 the notice appears; with 10 and 10 it doesn't.
    if (reward.RewardCount < reward.RewardReceived)
        param->SetAlertPlate(eTextId::GACHA_ITEM_CEILING_INFOMATION_GOLD);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

// Somebody new speaks when he comes.
void PartsGachaCeilingExchangeLineupPlate::Show()
{
    if (isMyCharacter)
        return OpenExchangeResult();
    // Asked for before the voice, so that the movie is already in line when the download starts.
    CharacterMovie::AddDownload(exChagngeUnitId);
    auto downloads = DownloadManager::Instance();
    downloads->StartRoutine(
        DownloadUtil::DownloadCharaCmnVoice({exChagngeUnitId}, Bind(downloads, [unitId = exChagngeUnitId](bool) {
                                                Dialogs::OpenAlbumGachaAnimation(
                                                    unitId, Bind(DialogManager::Instance(), &OpenExchangeResult));
                                            }), false));
}
