#include "outgame/clan/ClanRequests.h"

#include "data/ClanTempData.h"
#include "data/CurrencyRecords.h"
#include "network/Api.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"

FIELDS(ClanInfoPostParam, clanId, getUserEquip)
FIELDS(ClanInfoReceiveParam, Optional(Clan), Optional(ClanStatus), Optional(UserEquip), Optional(HaveJoinRequest),
       UnreadLikedCount, Optional(IsEquipRequestFinishChecked), Optional(AddPresentCount), Optional(UserGold),
       Optional(LatestRequestTime), Optional(CurrentPeriodRanking), Optional(LastTotalRanking), Optional(GradeRank),
       Optional(ClanPoint), Optional(RemainingCount))
FIELDS(OtherClanInfoPostParam, clanId)
FIELDS(OtherClanInfoReceiveParam, Clan)

DEFINE_API(ClanInfo)
DEFINE_API(OtherClanInfo)

static void updateClanInfo(ClanTempData& store, const ClanData& clan)
{
    auto user = UserData::Instance();
    store.InfoData = clan.Detail;
    store.MemberInfoList = clan.Members;
    user->UserClan->ClanId = clan.Detail->ClanId;
    user->UserClan->ClanMemberCount = clan.Members.Count();
    user->SelfDispatchUnits.Clear();
    for (const ClanMemberInfo& member : clan.Members)
        if (member.ViewerId == user->UserInfo->ViewerId)
            user->SelfDispatchUnits = member.DispatchUnits;
}

void ClanInfoReceiveParam::Apply()
{
    auto user = UserData::Instance();
    auto store = ClanTempData::CreateInstance();
    auto save = SaveDataManager::Instance();
    if (!user->UserClan)
        user->UserClan = MakeShared<UserClan>();
    store->UserStatus = ClanStatus;
    store->CurrentPeriodRanking = CurrentPeriodRanking;
    store->LastTotalRanking = LastTotalRanking;
    store->ClanGrade = GradeRank;
    store->ClanPoint = ClanPoint;
    store->RemainingCount = RemainingCount;
    user->UpdateUserInventoryByList(eInventoryType::Equip, UserEquip);
    TempData::Instance()->IsItemEquipDataListReceived = true;
    if (Clan && Clan->Detail)
        updateClanInfo(*store, *Clan);
    store->HaveJoinRequest = HaveJoinRequest > 0;
    store->UnreadLikePresentCount = UnreadLikedCount;
    save->SetIsEquipRequestFinishChecked(IsEquipRequestFinishChecked != 0);
    save->Save();
    user->UserClan->LatestRequestTime = LatestRequestTime;
    if (UserGold) {
        store->LikedRewardUserPayGold = UserGold->GoldIdPay;
        store->LikedRewardUserFreeGold = UserGold->GoldIdFree;
        user->UpdateCurrencyAndAddInventory(UserGold, {});
    }
    if (AddPresentCount > 0)
        user->PresentInfo->AddPresentCount(AddPresentCount);
    TempData::Instance()->IsSendPresent = AddPresentCount > 0;
}

void OtherClanInfoReceiveParam::Apply() { ClanTempData::CreateInstance()->OtherClanDetailInfo = Clan; }
