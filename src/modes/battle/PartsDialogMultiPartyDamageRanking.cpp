/*
 * Fills a scrolling report with one plate for each party: a heading and, below it, a damage board.
 * Dialogs::OpenMultiPartyDamageRanking packs the histories into a param, the dialog hands this to
 * the plate controller, and the controller works out the plate heights before it creates the list
 * and fills it. The bars wait for StartAnimation, which is called when the dialog starts to show.
 * The player's history decides how many parties there are; the enemy lists may be shorter.
 */
#include "modes/battle/PartsDialogMultiPartyDamageRanking.h"

#include "core/text/TextId.h"
#include "engine/base/Format.h"
#include "engine/ui/UISprite.h"
#include "modes/battle/DamageBoard.h"
#include "modes/battle/ReportDialogs.h"
#include "resource/ResourceId.h"
#include "rules/UnitDamageInfo.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsMultiPartyDamageRankingPlate, partyRibbon, partyLabel, ribbonLabel, board)
FIELDS(PartsDialogMultiPartyDamageRanking, plateController)

static constexpr int HEADING_HEIGHT = 60;

ParamDialogMultiPartyDamageRanking::ParamDialogMultiPartyDamageRanking()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_MULTI_PARTY_DAMAGE_RANK)
{
}

List<Shared<UnitDamageInfo>> ParamDialogMultiPartyDamageRanking::EnemiesOf(int party) const
{
    // With two lists, party 1 gets the second and party 2 an empty one, so callers needn't check
    // the index.
    return party < EnemyDamageHistoryList.Count() ? EnemyDamageHistoryList[party] : List<Shared<UnitDamageInfo>>();
}

List<int> ParamDialogMultiPartyDamageRanking::EnemyColorsOf(int party) const
{
    return party < EnemyColorIdHistoryList.Count() ? EnemyColorIdHistoryList[party] : List<int>();
}

void Dialogs::OpenMultiPartyDamageRanking(const List<List<Shared<UnitDamageInfo>>>& unitDamage,
                                          const List<List<Shared<UnitDamageInfo>>>& enemyDamage,
                                          const List<List<int>>& enemyColorIds, bool isEnemyShadow, bool isRibbon)
{
    auto param = MakeShared<ParamDialogMultiPartyDamageRanking>();
    param->SetTitle(eTextId::DAMAGE_REPORT);
    param->SetOneButtonParam(eTextId::OK, false);
    param->PlayerDamageHistoryList = unitDamage;
    param->EnemyDamageHistoryList = enemyDamage;
    param->EnemyColorIdHistoryList = enemyColorIds;
    param->IsEnemyShadow = isEnemyShadow;
    param->IsRibbon = isRibbon;
    DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_DAMAGE_RANKING_BIG, param);
}

void PartsDialogMultiPartyDamageRanking::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    if (auto report = param.As<ParamDialogMultiPartyDamageRanking>())
        plateController->Initialize(report);
}

void PartsMultiPartyDamageRankingPlateController::Initialize(Shared<ParamDialogMultiPartyDamageRanking> report)
{
    // Kept because plates are also filled later, whenever the list asks for an index.
    param = std::move(report);
    List<int> heights;
    // The list takes the heights up front, as a board's height depends on how many units it shows.
    for (int i = 0; i < param->PlayerDamageHistoryList.Count(); i++)
        heights.Add(PartsMultiPartyDamageRankingPlate::HeightFor(*param, i));
    CreateVariable(eResourceId::SCROLL_ITEM_PARTS_MULTI_PARTY_DAMAGE_RANK_PLATE, heights.Count(), heights, true);
    ForceItemUpdate();
}

void PartsMultiPartyDamageRankingPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsMultiPartyDamageRankingPlate>(contents, dataIndex, param->PlayerDamageHistoryList.Count(),
                                                    [this](auto& plate, int index) { plate.Initialize(*param, index); });
}

void PartsMultiPartyDamageRankingPlateController::StartAnimation()
{
    for (auto plate : sceneObject->GetComponentsInChildren<PartsMultiPartyDamageRankingPlate>())
        plate->StartAnimation();
}

int PartsMultiPartyDamageRankingPlate::HeightFor(const ParamDialogMultiPartyDamageRanking& report, int party)
{
    // The party must be a valid index of the player's list; just the enemy side may be missing,
    // and then counts as 0 units.
    return HEADING_HEIGHT +
           DamageBoard::HeightFor(report.PlayerDamageHistoryList[party].Count(), report.EnemiesOf(party).Count());
}

void PartsMultiPartyDamageRankingPlate::Initialize(const ParamDialogMultiPartyDamageRanking& report, int party)
{
    constexpr eTextId NAMES[] = {eTextId::UNIT_PARTY1, eTextId::UNIT_PARTY2, eTextId::UNIT_PARTY3};
    // Positions are counted from the middle of the plate. With a board of 240 the plate is 300
    // high, so top is 150, the middle of the heading lies at 120 and the board is put at 90.
    float top = static_cast<float>(HeightFor(report, party)) / 2;
    partyRibbon->sceneObject->SetLocalPosY(top - HEADING_HEIGHT / 2);
    partyLabel->sceneObject->SetLocalPosY(top - HEADING_HEIGHT / 2);
    board->sceneObject->SetLocalPosY(top - HEADING_HEIGHT);
    partyRibbon->SetActive(report.IsRibbon);
    partyLabel->SetActive(!report.IsRibbon);
    // There are names for three parties, and party 0 gets "ribbon_order_1_tower_ex". A higher
    // index would read past NAMES, so the plate then keeps the text and sprite it has.
    if (party < 3) {
        partyLabel->SetText(NAMES[party]);
        ribbonLabel->SetText(NAMES[party]);
        partyRibbon->SetSpriteName(Format("ribbon_order_{0}_tower_ex", party + 1));
    }
    board->Show(report.PlayerDamageHistoryList[party], report.EnemiesOf(party), report.EnemyColorsOf(party),
                report.IsEnemyShadow);
    // A plate whose bars have grown once shows new contents without growing again, as the list can
    // hand it another party while scrolling. Before that the bars are left to StartAnimation.
    if (isInitialized)
        board->ShowDamages(false);
}

void PartsMultiPartyDamageRankingPlate::StartAnimation()
{
    board->ShowDamages(true);
    isInitialized = true;
}
