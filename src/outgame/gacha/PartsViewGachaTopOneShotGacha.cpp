/*
 * Fills the banner of a start dash or legend gacha and keeps its countdown running. SetUp builds
 * the pull parameter once, for the price, for whether the button is enabled and for what a tap
 * hands to the owner. A timer then calls ShowTimeLeft, which writes the time that is left; at the
 * end it locks the button and tells the owner.
 */
#include "outgame/gacha/PartsViewGachaTopOneShotGacha.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitDefine.h"
#include "engine/base/Format.h"
#include "engine/ui/UITexture.h"
#include "player/UserData.h"
#include "rules/GachaUtility.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsViewGachaTopOneShotGacha, balloonObject, pullButton, pullCostLabel, pullableRemainDateTimeLabel, characters,
       onerousJewelLabel, freeJewelLabel)

void PartsViewGachaTopOneShotGacha::SetUp(int gachaId, Action<> onTimeEnd,
                                          Action<const GachaPullParameter&> pullButtonAction)
{
    auto user = UserData::Instance();
    auto type = GachaUtility::GetGachaType(gachaId);
    const Shared<GachaParameter>* gacha = user->GachaInfo->GachaDictionary.TryGet(gachaId);
    bool isLegend = type == GachaDefine::eGachaType::LEGEND;
    // An unknown id or another type leaves the banner as it is, with its old countdown still
    // running.
    if (!gacha || (!isLegend && type != GachaDefine::eGachaType::START_DASH))
        return;
    pullParameter = GachaUtility::CreateGachaPullParameter(*gacha, isLegend ? GachaDefine::eGachaPullType::Legend
                                                                            : GachaDefine::eGachaPullType::StartDash);

    for (int i = 0; i < characters.Count(); i++) {
        // With six recommended units, places 0 to 5 get a picture and the rest are hidden.
        bool isUsed = i < (*gacha)->RecommendUnit.Count();
        characters[i]->SetActive(isUsed);
        if (isUsed)
            characters[i]->SetMainTexture(ResourceDefine::GetRewardIconTexture(
                (*gacha)->RecommendUnit[i].UnitId, eInventoryType::Unit, UnitDefine::SKIN_CHANGE_RARITY));
    }
    onerousJewelLabel->SetTextCurrency(user->PaidJewel());
    freeJewelLabel->SetTextCurrency(user->FreeJewel());
    pullCostLabel->SetTextCurrency(pullParameter.PullCost);
    pullButton->SetEnabled(pullParameter.PullEnable);
    pullButton->onClick = {Bind(this, [this, pullButtonAction] { pullButtonAction(pullParameter); })};

    timeEndAction = std::move(onTimeEnd);
    // SetUp can run again for the same banner. Without this stop, two countdowns would write to
    // one label.
    StopRemainDateTimeIE();
    remainDateTimeIE =
        user->TimeData.StartTimeLeft(this, (*gacha)->EndTime, Bind(this, &PartsViewGachaTopOneShotGacha::ShowTimeLeft));
}

// "2d 5h", "2d 1m" for less than a minute, "05:04:03" on the last day
static std::string TextOf(const TimeUtil::TimeLeftParam& left)
{
    if (left.day < 1)
        return ConstText::Format(eTextId::INTERVAL_TIMER_HMS, left.hour, left.minute, left.second);
    // Full hours win over minutes: 2 days, 5 hours and 40 minutes show only days and hours. Below
    // an hour the minutes count, and mere seconds are raised to one minute. With exactly whole
    // days the rest is empty.
    std::string rest = left.hour > 0 ? ConstText::Format(eTextId::HOURS_FOR_FORMAT, left.hour)
                       : left.minute > 0 || left.second > 0
                           ? ConstText::Format(eTextId::MINUTES_FOR_FORMAT, std::max(left.minute, 1))
                           : "";
    return Format("{0} {1}", ConstText::Format(eTextId::DAYS_FOR_FORMAT, left.day), rest);
}

void PartsViewGachaTopOneShotGacha::ShowTimeLeft(const TimeUtil::TimeLeftParam& left)
{
    pullableRemainDateTimeLabel->SetText(TextOf(left));
    if (!left.isEnd)
        return;
    // The button is locked before the owner is told, so the owner finds the banner already closed.
    pullButton->SetEnabled(false);
    timeEndAction();
}
