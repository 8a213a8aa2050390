/*
 * Describes the requests for presents and carries their answers into UserData. Each Apply changes
 * the stored lists and passes rewards and counts on to the user. PresentResult keeps what the
 * dialogs need to tell of the outcome.
 */
#include "outgame/present/PresentRequests.h"

#include "data/ArenaRecords.h"
#include "data/CurrencyRecords.h"
#include "network/Api.h"
#include "player/UserData.h"

FIELDS(PresentIndexPostParam, timeFilter, typeFilter, descFlag, offset)
FIELDS(PresentIndexReceiveParam, PresentInfoList, Optional(PresentCount))
FIELDS(PresentReceiveSinglePostParam, presentId)
FIELDS(PresentReceiveSingleReceiveParam, Rewards, Optional(StaminaInfo), FlagOverLimit, FlagExpiration,
       Optional(ArenaCountInfo), Optional(GrandArenaCountInfo))
FIELDS(PresentReceiveAllPostParam, timeFilter, typeFilter, descFlag)
FIELDS_ON(PresentReceiveSingleReceiveParam, PresentReceiveAllReceiveParam, Optional(PresentInfoList))
FIELDS(PresentHistoryPostParam, page)
FIELDS(PresentHistoryReceiveParam, PresentHistory)

DEFINE_API(PresentIndex)
DEFINE_API(PresentReceiveSingle)
DEFINE_API(PresentReceiveAll)
DEFINE_API(PresentHistory)

void PresentIndexReceiveParam::Apply()
{
    auto& box = *UserData::Instance()->PresentInfo;
    box.UpdatePresentCount(PresentCount);
    // AddPage, not a plain append: a page may repeat presents that are already in the list.
    box.AddPage(PresentInfoList);
}

void PresentReceiveSingleReceiveParam::ApplyCounts() const
{
    auto user = UserData::Instance();
    // The server sends these counts only when it has something to say about them; null leaves the
    // user's value as it is.
    if (StaminaInfo)
        user->UpdateStaminaInfo(StaminaInfo->UserStamina, StaminaInfo->StaminaFullRecoveryTime);
    if (ArenaCountInfo)
        user->UpdateArenaBattleNumber(ArenaCountInfo->BattleNumber);
    if (GrandArenaCountInfo)
        user->UpdateGrandArenaBattleNumber(GrandArenaCountInfo->BattleNumber);
}

void PresentReceiveSingleReceiveParam::Apply()
{
    auto user = UserData::Instance();
    // Without a reward nothing was taken, so the present stays in the list and in the count.
    if (!Rewards.IsEmpty()) {
        // The answer doesn't name the present, so PresentIndex must still point at the one
        // requested, in an unchanged list.
        user->PresentInfo->PresentList.RemoveAt(user->PresentInfo->PresentIndex);
        user->UpdateCurrencyAndAddInventory(nullptr, {{Rewards[0]}});
        user->PresentInfo->ReducePresentCount(1);
    }
    ApplyCounts();
}

void PresentReceiveAllReceiveParam::Apply()
{
    auto user = UserData::Instance();
    if (!PresentInfoList.IsEmpty())
        user->PresentInfo->PresentList = PresentInfoList;
    if (!Rewards.IsEmpty())
        user->UpdateCurrencyAndAddInventory(nullptr, {Rewards});
    ApplyCounts();
}

void PresentHistoryReceiveParam::Apply()
{
    auto& history = *UserData::Instance()->PresentHistory;
    // Set even if no present came, so that an empty history also counts as loaded.
    history.IsPresentListStored = true;
    for (const PresentHistoryInfo& received : PresentHistory)
        history.PresentList.Add({received});
}

PresentResult::PresentResult(const PresentReceiveSingleReceiveParam& answer, const PresentParameter& selected)
    : IsOverLimit(answer.FlagOverLimit == 1), IsExpiration(answer.FlagExpiration == 1)
{
    // Over the limit wins: the present is kept as the one not received, and rewards are ignored.
    // If it merely expired and no reward came, both optionals stay empty and IsExpiration alone
    // tells why.
    if (IsOverLimit)
        NotReceiveData = selected;
    else if (!answer.Rewards.IsEmpty())
        ReceiveSingleData = answer.Rewards[0];
}

// Flags here speak for the whole batch; no single present is named as left behind.
PresentResult::PresentResult(const PresentReceiveAllReceiveParam& answer)
    : ReceiveAllData(answer.Rewards), IsOverLimit(answer.FlagOverLimit == 1), IsExpiration(answer.FlagExpiration == 1)
{
}
