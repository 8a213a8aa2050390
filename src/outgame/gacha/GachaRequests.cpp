/*
 * Declares the fields of the gacha requests and brings their answers into the player's data. Each
 * Apply hands the common part to a shared task and then updates what depends on it: points,
 * campaign, beginner and legend gachas, and the footer's marks. The index answer replaces the
 * offer, so later draws and dialogs build on it. The draw answer also looks at the pull prepared
 * in TempData to learn which kind was drawn.
 */
#include "outgame/gacha/GachaRequests.h"

#include "data/eCurrencyId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/gacha/MasterGachaData.h"
#include "network/Api.h"
#include "outgame/gacha/GachaAnswers.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/GachaUtility.h"
#include "rules/PresentInfo.h"
#include "rules/UnitNotification.h"
#include "ui/header/FooterController.h"

// Optional fields may be missing from an answer. They then keep their defaults, and Apply takes a
// null pointer as none.
FIELDS(GachaIndexReceiveParam, GachaInfo, Optional(Nngtime), Optional(CampaignInfo), Optional(SdgUrlParam),
       Optional(GachaPointReset))
FIELDS(GachaExecPostParam, gachaId, gachaTimes, exchangeId, drawType, currentCostNum, campaignId)
FIELDS(GachaExecReceiveParam, RewardInfoList, Optional(GachaPointInfo), Optional(AddPresentCount))
FIELDS(GachaExchangePointPostParam, exchangeId, unitId, currentPoint)
FIELDS(GachaExchangePointReceiveParam, RewardInfoList, GachaPointInfo)

DEFINE_API(GachaIndex)
DEFINE_API(GachaExec)
DEFINE_API(GachaExchangePoint)

static void UpdateFooterBalloon()
{
    // The footer may not exist at the moment, so it is looked up each time.
    if (auto footer = FooterController::Instance())
        footer->UpdateGachaBallon();
}

// He is told on the gacha's screen, and a present makes up for them.
static void NoteLostPoints(const Shared<GachaPointReset>& reset)
{
    auto& gacha = TempData::Instance()->GachaTemp;
    // Written even without a reset, so that a loss told earlier isn't shown again.
    gacha.ResetCeilingPointInfo = reset ? *reset : GachaPointReset();
    if (!reset)
        return;
    SaveDataManager::Instance()->SetGachaExchangeAnnounceDatetime("");
    SaveDataManager::Instance()->Save();
    // This asks the record stored just above, so it has to come after the assignment.
    if (gacha.IsResetGachaExchange())
        UserData::Instance()->PresentInfo->AddPresentCount(1);
}

// What is free now marks the footer. Of several normal gachas the last one counts.
static void NoteFreeGachas()
{
    auto user = UserData::Instance();
    bool hasFree = false, hasCampaign = false;
    // Cleared before the loop, which can only set it. Otherwise a festival that has ended would
    // stay in session.
    user->FestivalGachaInSession = false;
    for (const auto& [id, gacha] : user->GachaInfo->GachaDictionary) {
        auto type = GachaUtility::GetGachaType(id);
        if (type == GachaDefine::eGachaType::NORMAL) {
            // A gacha without a master row leaves the flags as they are.
            if (auto row = MasterDataManager::Instance()->masterGachaData->Get(id)) {
                // With 10 free draws a day's count of 9 leaves one and a count of 10 none.
                hasFree = gacha->FreeExecTimes < row->free_gacha_count;
                // The setter takes true when no free draw is left, hence the negation.
                user->SetIsCanFreeGacha(!hasFree);
            }
        } else if (user->CampaignGachaInfo->IsCampaignTarget(id)) {
            // One campaign gacha is enough for the mark, so the results are joined and not
            // overwritten.
            hasCampaign |= user->IsCanCampaignGacha();
            user->FestivalGachaInSession |= type == GachaDefine::eGachaType::FESTIVAL;
        }
    }
    if (auto footer = FooterController::Instance())
        footer->SetFooterNoticeIcon(eViewCategory::GACHA, hasCampaign || hasFree);
}

// The order matters: the offer and the campaign have to be in place before the flags and footer
// marks that are worked out from them.
void GachaIndexReceiveParam::Apply()
{
    auto user = UserData::Instance();
    auto temp = TempData::Instance();
    NoteLostPoints(GachaPointReset);
    TaskImplUtility::CommonGachaIndexTask({GachaInfo, Nngtime}, false, true);

    // An answer without a campaign ends the old one; its counts would otherwise go on offering
    // free draws.
    if (CampaignInfo)
        user->CampaignGachaInfo->SetCampaignGachaInfo(*CampaignInfo);
    else
        user->CampaignGachaInfo->Reset();
    user->SetIsCanCampaignGacha();

    // An empty address is stored only if the banner was tapped, and so clears the old one. Without
    // a tap the old one is kept.
    if (!SdgUrlParam.empty() || temp->IsStartdashGachaBannerTap)
        temp->GachaTemp.StartDashGachaUrlParam = SdgUrlParam;
    if (SdgUrlParam.empty())
        temp->IsStartdashGachaBannerTap = false;
    // An id of 0 means that no such gacha is in session, so its term is cleared.
    if (user->GachaInfo->InSessionStartDashGachaID == 0)
        user->StartDashGachaStartUnixTime = user->StartDashGachaEndUnixTime = 0;
    if (user->GachaInfo->InSessionStarLegendGachaID == 0) {
        user->SetCanPullStarLegendGacha(true);   // there is none to be pulled
        temp->IsLegendGachaBannerTap = false;
        UpdateFooterBalloon();
    }
    // Comes last, as it reads the new dictionary and the campaign flag set above.
    NoteFreeGachas();
}

void GachaExecReceiveParam::Apply()
{
    auto user = UserData::Instance();
    TaskImplUtility::CommonGachaExecTask({RewardInfoList, AddPresentCount});
    if (GachaPointInfo) {
        // Has to be read before SetParam overwrites it. Going from 30 points to 40 gives an
        // AddPoint of 10.
        int before = user->CeilingPointInfo->CurrentPoint;
        user->CeilingPointInfo->SetParam(*GachaPointInfo);
        user->CeilingPointInfo->AddPoint = GachaPointInfo->CurrentPoint - before;
    }
    // With no prepared draw the type is MAX, which matches neither case below.
    const auto& gacha = TempData::Instance()->GachaTemp.PullParameter.GachaParameter;
    auto type = gacha ? GachaUtility::GetGachaType(gacha->Id) : GachaDefine::eGachaType::MAX;
    // The legend gacha has now been pulled, and true marks it as no longer open.
    if (type == GachaDefine::eGachaType::LEGEND)
        user->SetCanPullStarLegendGacha(true);
    // A draw from the beginners' gacha ends its term at once, without waiting for the next index
    // answer.
    if (type == GachaDefine::eGachaType::START_DASH)
        user->StartDashGachaStartUnixTime = user->StartDashGachaEndUnixTime = 0;
}

// Takes over what was bought with points. Units and memory piece coins change the player's data
// here, while each reward, of whatever type, goes into the result list for display.
void GachaExchangePointReceiveParam::Apply()
{
    auto user = UserData::Instance();
    for (const InventoryInfo& reward : RewardInfoList) {
        if (reward.Type == eInventoryType::Unit) {
            user->UpdateUnitParameter(reward.UnitData);
            UnitUtility::UpdateUnitNotification(UnitDefine::UnitNotificationType::SPECIFIC_EQUIP, reward.Id, -1, true);
        } else if (reward.Type == eInventoryType::Item && eCurrencyId{reward.Id} == eCurrencyId::MemoryPieceCoin)
            user->UpdateUserInventoryByList({reward});
        TempData::Instance()->GachaTemp.ExchangeCeilinPointResultList.Add(GachaRewardInfo(reward));
    }
    // The server's new total replaces the old one; nothing is subtracted here. AddPoint stays as
    // the last draw left it.
    if (GachaPointInfo)
        user->CeilingPointInfo->SetParam(*GachaPointInfo);
    UpdateFooterBalloon();
}
