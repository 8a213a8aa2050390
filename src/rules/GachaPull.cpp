/*
 * Prepares a draw for a button, decides what it is paid with and books the payment.
 * CreateGachaPullParameter fixes count, price and flags; IsGachaResourceEnable and PayGachaCost
 * then both ask PaymentFor, so the check and the charge follow the same order of payment.
 * PaymentFor counts campaign draws and tickets afresh, so PayGachaCost must run before anything
 * else changes those holdings for the same draw.
 */
#include "rules/GachaPull.h"

#include "data/InventoryInfo.h"
#include "data/master/MasterDataManager.h"
#include "data/master/gacha/MasterGachaData.h"
#include "player/PlayerEvents.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/GachaRecords.h"

using GachaDefine::eGachaPullType;

static int TicketsHeld(int ticketId)
{
    return ticketId > 0 ? UserData::Instance()->SearchPossession(eInventoryType::Item, ticketId) : 0;
}

bool GachaPullParameter::IsPaidJewelOnly() const
{
    return PullType == eGachaPullType::Limited || PullType == eGachaPullType::StartDash ||
           PullType == eGachaPullType::Legend;
}

static bool IsFreeByCampaign(int gachaId, eGachaPullType pullType)
{
    const PaymentGachaCampaignInfo& campaign = *UserData::Instance()->CampaignGachaInfo;
    return campaign.IsCampaignTarget(gachaId) && campaign.IsCheckState(gachaId, pullType) &&
           campaign.RemainCount(pullType) > 0;
}

GachaPullParameter GachaUtility::CreateGachaPullParameter(const Shared<GachaParameter>& gacha, eGachaPullType pullType)
{
    constexpr int MANY = GachaDefine::GACHA_PULL_MAX_COUNT;
    // What a case below leaves alone keeps its default: price 0 and not enabled. That is the whole
    // result for None, and for Limited on a gacha that is neither Payment nor FreeOnly.
    GachaPullParameter pull{.GachaParameter = gacha, .PullType = pullType};
    switch (pullType) {
    case eGachaPullType::Limited:
        if (gacha->Type == eGachaType::Payment) {
            pull.PullCount = 1;
            pull.PullCost = gacha->DiscountPrice;
            pull.PullEnable = gacha->DiscountExecTimes == 0;
        } else if (gacha->Type == eGachaType::FreeOnly) {
            auto row = MasterDataManager::Instance()->masterGachaData->Get(gacha->Id);
            pull.PullCount = row ? row->free_gacha_count : 0;
            pull.PullEnable = gacha->FreeExecTimes < pull.PullCount;
        }
        break;
    case eGachaPullType::Single:
    case eGachaPullType::Multi:
        pull.PullCount = pullType == eGachaPullType::Single ? 1 : MANY;
        pull.PullCost = gacha->CostNumSingle * pull.PullCount;
        // Enabled even when the player can't pay; IsGachaResourceEnable answers that.
        pull.PullEnable = true;
        pull.IsJewelGachaCampaign = IsFreeByCampaign(gacha->Id, pullType);
        pull.IsUseTicket = pullType == eGachaPullType::Single && TicketsHeld(gacha->TicketId) > 0;
        pull.IsUseMultiPullTicket = pullType == eGachaPullType::Multi && TicketsHeld(gacha->TicketId10) > 0;
        break;
    case eGachaPullType::StartDash:
    case eGachaPullType::Legend:
        pull.PullCount = MANY;
        // The price is for the whole draw here and isn't multiplied by the count as it is for
        // Multi.
        pull.PullCost = gacha->CostNumSingle;
        pull.PullEnable = gacha->DiscountExecTimes == 0;
        break;
    case eGachaPullType::None:
        break;
    }
    return pull;
}

int64_t GachaUtility::GetGachaHaveCurrency(const GachaPullParameter& pull)
{
    auto user = UserData::Instance();
    if (pull.GachaParameter->Type == eGachaType::Gold)
        return user->TotalGold();
    if (pull.GachaParameter->Type != eGachaType::Payment)
        return -1;
    if (pull.IsPaidJewelOnly())
        return user->PaidJewel();
    // With a campaign this is a number of draws, not jewels, and must not be compared with
    // PullCost: 3 draws left against a price of 150 would look like too little.
    int campaign = pull.IsJewelGachaCampaign ? user->CampaignGachaInfo->RemainCount(pull.PullType) : 0;
    return campaign > 0 ? campaign : user->TotalJewelNum();
}

GachaUtility::GachaPayment GachaUtility::PaymentFor(const GachaPullParameter& pull)
{
    const GachaParameter& gacha = *pull.GachaParameter;
    const PaymentGachaCampaignInfo& campaign = *UserData::Instance()->CampaignGachaInfo;
    int64_t money = GetGachaHaveCurrency(pull);
    if (pull.PullType == eGachaPullType::StartDash)
        return {eGachaDrawType::StartDash, money};
    if (pull.PullType == eGachaPullType::Legend)
        return {eGachaDrawType::Legend, money};
    if (pull.PullType == eGachaPullType::Limited && gacha.Type == eGachaType::Payment)
        return {eGachaDrawType::Discount, money};
    // Comes before campaigns and tickets, so a draw without a price doesn't use one up.
    if (pull.PullCost == 0)
        return {eGachaDrawType::Free, money};
    if (pull.IsJewelGachaCampaign && campaign.RemainCount(pull.PullType) > 0)
        return {pull.PullType == eGachaPullType::Single ? eGachaDrawType::CampaignSingle
                                                        : eGachaDrawType::Campaign10Shot,
                campaign.RemainCount(pull.PullType)};
    // If neither flag is set the id is 0, which counts as no tickets, and the draw falls through
    // to currency. The same happens when the last ticket has gone since the draw was prepared.
    if (int tickets = TicketsHeld(pull.IsUseMultiPullTicket ? gacha.TicketId10 : pull.IsUseTicket ? gacha.TicketId : 0))
        return {eGachaDrawType::Ticket, tickets};
    return {eGachaDrawType::Payment, money};
}

bool GachaUtility::IsGachaResourceEnable(const GachaPullParameter& pull)
{
    switch (PaymentFor(pull).type) {
    case eGachaDrawType::Ticket:
    case eGachaDrawType::CampaignSingle:
    case eGachaDrawType::Campaign10Shot:
        return true;
    default:
        // The test for 0 is needed because GetGachaHaveCurrency gives -1 for gachas that take
        // neither gold nor jewels, and -1 >= 0 would refuse a free draw.
        return pull.PullCost == 0 || GetGachaHaveCurrency(pull) >= pull.PullCost;
    }
}

static void UseTicket(int ticketId)
{
    int held = TicketsHeld(ticketId);
    // One ticket pays for the whole draw, also for a Multi. The entry carries the stock that
    // remains: 3 held gives Stock 2.
    if (held > 0)
        UserData::Instance()->UpdateUserInventoryByList(
            {{.Id = ticketId, .Type = eInventoryType::Item, .Count = 0, .Received = 0, .Stock = held - 1}});
}

static void UseCampaign(eGachaPullType pullType)
{
    auto user = UserData::Instance();
    PaymentGachaCampaignInfo& campaign = *user->CampaignGachaInfo;
    (pullType == eGachaPullType::Single ? campaign.SinglePullExecCount : campaign.MultiPullExecCount)--;
    // The state is derived from the counts, so this has to follow the decrement. With one draw
    // left for each button, a single draw moves the state on to the one for tens.
    campaign.UpdateCampaignState();
    user->SetIsCanCampaignGacha();
    PlayerEvents::OnChange(PlayerEvents::eChange::FREE_GACHA);
}

void GachaUtility::PayGachaCost()
{
    const GachaPullParameter& pull = TempData::Instance()->GachaTemp.PullParameter;
    auto user = UserData::Instance();
    int price = pull.PullCost;
    // PaymentFor reads through GachaParameter, so an empty draw must leave here.
    if (!pull.GachaParameter || price == 0)
        return;
    switch (PaymentFor(pull).type) {
    case eGachaDrawType::CampaignSingle:
    case eGachaDrawType::Campaign10Shot:
        return UseCampaign(pull.PullType);
    case eGachaDrawType::Ticket:
        return UseTicket(pull.IsUseTicket ? pull.GachaParameter->TicketId : pull.GachaParameter->TicketId10);
    default:
        break;
    }
    // What came for nothing goes first.
    if (pull.GachaParameter->Type == eGachaType::Gold) {
        // With 300 free gold and a price of 500, free is 300 and the paid gold falls by 200; with
        // 800 free gold the paid gold stays as it is.
        int free = std::min(user->FreeGold(), price);
        user->UpdateFreeGold(user->FreeGold() - free);
        user->UpdatePaidGold(user->PaidGold() - (price - free));
    } else if (pull.GachaParameter->Type == eGachaType::Payment) {
        // Draws for paid jewels take the whole price from those, matching what
        // GetGachaHaveCurrency counted for them.
        int free = pull.IsPaidJewelOnly() ? 0 : std::min(user->FreeJewel(), price);
        user->UpdateFreeJewel(user->FreeJewel() - free);
        user->UpdatePaidJewel(user->PaidJewel() - (price - free));
        if (pull.PullType == eGachaPullType::Legend)
            user->SetCanPullStarLegendGacha(true);
    }
}
