/*
 * Shows how much damage each report of the clan has dealt to one boss in one lap.
 * AskForClanBattleDamage fetches the reports, takes the highest hit as the full bar and passes
 * both to OpenClanBattleDamageRanking, which packs them into a param and opens the dialog.
 * InitializeParam then fills the labels and the list, whose controller keeps the reports and sets
 * up a plate by its index. The boss model comes later: FinishShow builds it from the stored param
 * and the depth that SetDepth left behind, and StartHide destroys it.
 */
#include "modes/clan_battle/top/PartsDialogClanBattleBossDamageRanking.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/UnitDataForView.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleBossGroup.h"
#include "data/master/clan_battle/MasterClanBattleMapData.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/clan_battle/ClanBattleLogRequests.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/top/ClanBattleDialogs.h"
#include "network/ApiManager.h"
#include "outgame/clan/FavoriteUnitIcon.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

// Members left out of these lists, such as bossDepth and bossUnitSkeletonCtrl, get their values
// from the code at run time.
FIELDS(PartsClanBattleBossDamageReportPlate, userInfo, damageValueLabel, rankingValueLabel, rankingPlaceLabel,
       damageProgress, unitIconParentTrans, rankingBgSprites)
FIELDS(PartsDialogClanBattleBossDamageRanking, bossNameLabel, periodLabel, lapCountLabel, bossThumbParent, alertObject,
       scrollContoller)

ParamDialogClanBattleBossDamageRanking::ParamDialogClanBattleBossDamageRanking()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CLAN_BATTLE_BOSS_DAMAGE_RANKING)
{
    SetTitle(eTextId::DAMAGE_REPORT);
    SetOneButtonParam(eTextId::OK, false);
}

// maxHp is the damage that makes a full bar; AskForClanBattleDamage passes the highest hit here,
// not the health of the boss.
void Dialogs::OpenClanBattleDamageRanking(int clanBattleId, int enemyId, int period, int lapCount, int maxHp,
                                          const List<DamageReport>& damageReport, int orderNum)
{
    auto param = MakeShared<ParamDialogClanBattleBossDamageRanking>();
    param->ClanBattleId = clanBattleId;
    param->EnemyId = enemyId;
    param->Period = period;
    param->LapCount = lapCount;
    param->MaxHp = maxHp;
    param->DamageReport = damageReport;
    param->OrderNum = orderNum;
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::CLAN_BATTLE_BOSS_DAMAGE_RANKING, param);
}

// The bars are as long as the hardest hit.
void Dialogs::AskForClanBattleDamage(int enemyId, int period, int lapNum, int orderNum)
{
    auto api = ApiManager::Instance();
    // Read once and captured below, so the dialog gets the same season that the reports were asked
    // for.
    int clanBattleId = ClanBattleTempData::Instance()->ClanBattleTopInfo.ClanBattleId;
    // Shared by the two callbacks: the first stores the answer, the second reads it. Both hold the
    // list by value of the pointer, so it outlives this function.
    auto reports = MakeShared<List<DamageReport>>();
    // The period is not part of the request; it only goes on to the dialog for its label.
    api->AddClanBattleDamageReportPostParam(
        {{UserData::Instance()->UserClan->ClanId, clanBattleId, lapNum, orderNum}},
        Bind(api, [reports](const ClanBattleDamageReportReceiveParam& answer) { *reports = answer.DamageReport; }));
    api->Exec(Bind(api,
                   [=] {
                       // Starts at 0, so an empty answer gives a full bar of 0, which the plate
                       // handles apart. Hits of 300, 1200 and 800 give 1200, and bars of 0.25, 1
                       // and about 0.67.
                       int highest = 0;
                       for (const DamageReport& report : *reports)
                           highest = std::max(highest, report.Damage);
                       OpenClanBattleDamageRanking(clanBattleId, enemyId, period, lapNum, highest, *reports, orderNum);
                   }),
              &ClanBattleUtil::OnErrorClanBattleApiRequest);
}

void PartsDialogClanBattleBossDamageRanking::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogClanBattleBossDamageRanking>();
    if (!param)
        return;
    // Kept because FinishShow needs the season, the lap and the order number once more, after this
    // call has ended.
    paramDamageRanking = param;
    // The enemy may be missing from the master data; the name is then left blank and the rest is
    // still filled in.
    auto boss = masterDataMgr->masterEnemyParameter->GetFromAllKind(param->EnemyId);
    bossNameLabel->SetText(boss ? boss->name : "");
    // In a season with a single period its number would tell nothing, so the label is hidden and
    // its text is not set.
    bool hasPeriods = !ClanBattleUtil::IsOnePeriodSeason(param->ClanBattleId);
    periodLabel->SetActive(hasPeriods);
    if (hasPeriods)
        periodLabel->SetText(eTextId::CLAN_BATTLE_PERIOD_NUM, ClanBattleUtil::CreateOrdinalNumberText(param->Period));
    lapCountLabel->SetText(eTextId::CLAN_BATTLE_LAP_NOW_NAME, param->LapCount);
    scrollContoller->Initialize(param->MaxHp, param->DamageReport);
    // Without reports the list is still created, with no rows, and the alert is shown with it.
    alertObject->SetActive(param->DamageReport.IsEmpty());
}

// Only the list is moved at once. The model's depth is stored, because the model does not exist
// before FinishShow. With depth 10 the list sorts at 11 and the boss is drawn at 60.
void PartsDialogClanBattleBossDamageRanking::SetDepth(int depth)
{
    constexpr int OVER_THE_LIST = 50;
    scrollContoller->SetSortOrder(depth + 1);
    bossDepth = depth + OVER_THE_LIST;
}

// Finds the size and height of the model in two steps: season and lap give the map, and the map's
// group id with the order number gives the boss's entry. If either step finds nothing, group is
// null and the defaults below apply.
void PartsDialogClanBattleBossDamageRanking::FinishShow()
{
    const ParamDialogClanBattleBossDamageRanking& param = *paramDamageRanking;
    auto map = ClanBattleUtil::GetMapData(param.ClanBattleId, param.LapCount);
    auto group = map ? masterDataMgr->masterClanBattleBossGroup->Get(map->clan_battle_boss_group_id, param.OrderNum)
                     : nullptr;
    bossUnitSkeletonCtrl = UnitSkeletonController::LoadCreateImmidiate(
        eSkeletonType::SD_NORMAL, UnitUtility::GetUnitResourceId(param.EnemyId), 0, bossThumbParent);
    // Loading can fail; the dialog then stays usable without a model, and StartHide checks for
    // that too.
    if (!bossUnitSkeletonCtrl)
        return;
    bossUnitSkeletonCtrl->SetDepth(bossDepth);
    // The animations have to be loaded before the idle one can be played in a loop.
    bossUnitSkeletonCtrl->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::BATTLE);
    bossUnitSkeletonCtrl->PlayAnime(eSkeletonCharacterAnimeId::IDLE, true);
    // Without a group entry the boss stands at half size and height 0.
    float size = group ? float(group->battle_report_monster_size) : 0.5f;
    bossUnitSkeletonCtrl->sceneObject->SetLocalScale({size, size, 1});
    bossUnitSkeletonCtrl->sceneObject->SetLocalPosition({0, group ? float(group->battle_report_monster_height) : 0});
}

// The reference is cleared after Destroy, so a second call finds nothing to destroy, and the next
// FinishShow starts afresh.
void PartsDialogClanBattleBossDamageRanking::StartHide()
{
    if (bossUnitSkeletonCtrl)
        bossUnitSkeletonCtrl->Destroy();
    bossUnitSkeletonCtrl = nullptr;
}

void PartsClanBattleBossDamageReportScrollController::Initialize(int fullBar, const List<DamageReport>& reports)
{
    // Both fields are set before Create, since callbackContentSetData reads them whenever a row is
    // filled.
    maxHp = fullBar;
    damageReportList = reports;
    Create(eResourceId::SCROLL_ITEM_CLAN_BATTLE_BOSS_DAMAGE_REPORT, reports.Count(), true);
    ForceItemUpdate();
}

// The plates hold no report of their own. Each call sets the bar, labels and rank sprites anew
// from the report at the index, so nothing of an earlier filling remains in them.
void PartsClanBattleBossDamageReportScrollController::callbackContentSetData(const ScrollContents& contents,
                                                                             int dataIndex)
{
    FillContents<PartsClanBattleBossDamageReportPlate>(
        contents, dataIndex, damageReportList.Count(),
        [this](auto& plate, int index) { plate.Initialize(maxHp, damageReportList[index]); });
}

void PartsClanBattleBossDamageReportPlate::Initialize(int maxHp, const DamageReport& report)
{
    constexpr eColor OUTLINES[] = {eColor::OUTLINE_CLAN_BATTLE_RANK_1ST, eColor::OUTLINE_CLAN_BATTLE_RANK_2ND,
                                   eColor::OUTLINE_CLAN_BATTLE_RANK_3RD, eColor::OUTLINE_CLAN_BATTLE_RANK_OTHER};
    userInfo->SetEmblemAndUserName(report.Name, report.Emblem);
    damageValueLabel->SetTextCurrency(report.Damage);
    // Both values are cast before the division, as whole numbers would give 0 for anything below
    // the full bar: 300 of 1200 is 0.25. A full bar of 0 skips the division and leaves the bar
    // empty.
    damageProgress->SetValue(maxHp > 0 ? Clamp01(float(report.Damage) / float(maxHp)) : 0);
    rankingValueLabel->SetTextNum(report.Rank);
    rankingPlaceLabel->SetText(ClanBattleUtil::GetOrdinalNumberSuffix(report.Rank));
    // Turns the rank, counted from 1, into an index of OUTLINES: ranks 1, 2 and 3 give 0, 1 and 2,
    // and 4 or 57 both give 3. A rank of 0 is lifted to index 0, so the lookup stays within the
    // array.
    int place = std::clamp(report.Rank - 1, 0, static_cast<int>(std::size(OUTLINES)) - 1);
    for (Ref<CustomUILabel> label : {rankingValueLabel, rankingPlaceLabel})
        label->SetEffectColor(ColorUtil::Color(OUTLINES[place]));
    // Turns on one sprite and turns off the others. If the template has fewer sprites than there
    // are outlines, the last one serves the remaining ranks: with three sprites, rank 4 has place
    // 3 and shows sprite 2. With no sprites the loop does not run.
    for (int i = 0; i < rankingBgSprites.Count(); i++)
        rankingBgSprites[i]->SetActive(i == std::min(place, rankingBgSprites.Count() - 1));
    // Has to come before the two calls below, because nothing else in this class gives unitIcon a
    // value.
    ShowFavoriteUnit(unitIcon, unitIconParentTrans, report.FavoriteUnit, report.ViewerId);
    unitIcon->SetScale(eUnitIconScale::SMALL);
    // The icon is only there to be looked at, so its button takes no taps.
    unitIcon->ButtonObject()->SetCollider(false);
}
