// A draw that is prepared: from which gacha, by which button, how many and for what. Screens keep one for each button.
#pragma once

#include "data/GachaDefine.h"
#include "data/GachaInfo.h"

struct GachaPullParameter {
    Shared<::GachaParameter> GachaParameter;
    GachaDefine::eGachaPullType PullType = GachaDefine::eGachaPullType::None;
    int PullCount = 0;
    int PullCost = 0;   // 0: free
    bool PullEnable = false;
    bool IsUseTicket = false, IsUseMultiPullTicket = false;   // there is one for it
    bool IsJewelGachaCampaign = false;                        // a campaign pays for it

    bool IsPaidJewelOnly() const;   // jewels that came for nothing don't count
};

namespace GachaUtility {

GachaPullParameter CreateGachaPullParameter(const Shared<GachaParameter>& gacha, GachaDefine::eGachaPullType pullType);
int64_t GetGachaHaveCurrency(const GachaPullParameter& pull);   // as far as it counts for the price
bool IsGachaResourceEnable(const GachaPullParameter& pull);     // the player can pay for it
void PayGachaCost();                                            // for the draw in TempData, once the server has made it

// What a draw is paid with, and how much of that there is, as the server compares it.
struct GachaPayment {
    eGachaDrawType type;
    int64_t held;
};
GachaPayment PaymentFor(const GachaPullParameter& pull);

}
