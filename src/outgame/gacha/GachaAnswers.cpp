/*
 * Carries the answers about gachas over into UserData and TempData. CommonGachaIndexTask rebuilds
 * the set of gachas on offer and, for each one, notes special kinds, a new exchange and the
 * featured units, in the tutorial also the free draws. CommonGachaExecTask takes in what a draw
 * gave. The static helpers each handle one such matter, and tell the footer only if there is one.
 */
#include "outgame/gacha/GachaAnswers.h"

#include "data/GachaInfo.h"
#include "data/GachaResult.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/gacha/MasterGachaData.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/GachaRecords.h"
#include "rules/GachaUtility.h"
#include "rules/PresentInfo.h"
#include "ui/header/FooterController.h"

#include <tuple>

static void UpdateBalloon()
{
    if (auto footer = FooterController::Instance())
        footer->UpdateGachaBallon();
}

// Some are offered only for a while, and the player is told of them elsewhere, too.
static void NoteSpecialGacha(int gachaId)
{
    using enum GachaDefine::eGachaType;
    auto user = UserData::Instance();
    switch (GachaUtility::GetGachaType(gachaId)) {
    case START_DASH:
        user->GachaInfo->InSessionStartDashGachaID = gachaId;
        break;
    case LEGEND:
        user->GachaInfo->InSessionStarLegendGachaID = gachaId;
        if (!user->CanPullStarLegendGacha()) {
            user->SetCanPullStarLegendGacha(false);   // not pulled yet
            UpdateBalloon();
        }
        break;
    default:
        break;
    }
}

static void NoteFreeDraws(const GachaParameter& gacha)
{
    if (GachaUtility::GetGachaType(gacha.Id) != GachaDefine::eGachaType::NORMAL)
        return;
    auto row = MasterDataManager::Instance()->masterGachaData->Get(gacha.Id);
    // Without a master row the limit is unknown, so flag and footer stay as they were.
    if (!row)
        return;
    bool isPlayed = gacha.FreeExecTimes >= row->free_gacha_count;
    UserData::Instance()->SetIsCanFreeGacha(isPlayed);
    if (auto footer = FooterController::Instance())
        footer->SetFooterNoticeIcon(eViewCategory::GACHA, !isPlayed);
}

// Groups units by character. A unit already listed is skipped, so its first entry wins and keeps
// its place.
static void entryRecommendUnitDic(const RecommendUnit& unit, GachaTempData::PickupUnits& pickups)
{
    int charaId = UnitUtility::GetCharaId(unit.UnitId);
    auto* units = pickups.TryGet(charaId);
    if (!units)
        units = &pickups.Add(charaId, {});
    for (const RecommendUnit& known : *units)
        if (known.UnitId == unit.UnitId)
            return;
    units->Add(unit);
}

static void EntryPickups(const GachaParameter& gacha)
{
    if (gacha.RecommendUnit.IsEmpty())
        return;
    auto& ofAll = TempData::Instance()->GachaTemp.PickupUnitDataDictionary;
    // Earlier entries of this gacha are kept: a later answer only adds units, behind those already
    // known.
    auto* pickups = ofAll.TryGet(gacha.Id);
    if (!pickups)
        pickups = &ofAll.Add(gacha.Id, {});

    // Sorts a copy, because the gacha itself is shared with GachaDictionary.
    List<RecommendUnit> sorted = gacha.RecommendUnit;
    sorted.Sort([](const RecommendUnit& a, const RecommendUnit& b) {
        // The id decides between equal orders, which keeps the result independent of the order in
        // the answer.
        return std::tie(a.DisplayOrder, a.UnitId) < std::tie(b.DisplayOrder, b.UnitId);
    });
    for (const RecommendUnit& unit : sorted)
        entryRecommendUnitDic(unit, *pickups);
}

void TaskImplUtility::CommonGachaIndexTask(const ParamCommonGachaIndex& param, bool isTutorial, bool isExchangeIdReset)
{
    auto user = UserData::Instance();
    GachaCeilingPointInfo& points = *user->CeilingPointInfo;
    bool mayReset = isExchangeIdReset && !isTutorial;
    // Must come before the loop: it drops gachas no longer offered along with the special ids,
    // which NoteSpecialGacha then sets anew.
    user->GachaInfo->Clear();
    for (const Shared<GachaParameter>& gacha : param.GachaInfo) {
        user->GachaInfo->GachaDictionary.Add(gacha->Id, gacha);
        NoteSpecialGacha(gacha->Id);
        if (isTutorial)
            NoteFreeDraws(*gacha);
        // An ExchangeId of 0 means no exchange. With points for 7 and gachas with 0, 7, 8 and 9,
        // the points move to 8; without mayReset, 9 would then reset them once more.
        if (mayReset && gacha->ExchangeId > 0 && gacha->ExchangeId != points.ExchangeId) {
            points.Reset(gacha->ExchangeId);
            UpdateBalloon();
            mayReset = false;   // the first one counts
        }
        EntryPickups(*gacha);
    }
    user->SetNormalGachaMorePullSetting(param.NormalGachaMorePullReleaseTime);
}

void TaskImplUtility::CommonGachaExecTask(const ParamCommonGachaExec& param)
{
    auto user = UserData::Instance();
    // Parsing comes first, as it fills the result list that is sorted next.
    GachaUtility::ParseGachaResult(param.RewardInfoList);
    user->GachaResult->SortGachaResultList();
    user->PresentInfo->AddPresentCount(param.AddPresentCount);
}
