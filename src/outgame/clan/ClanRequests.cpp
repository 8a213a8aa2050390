/*
 * Names the fields of the clan requests, registers them, and spreads their answers over the stores
 * that screens read. ClanTempData holds the clan being shown, UserData what belongs to the player,
 * and the save data what the device remembers. An answer that founds, joins, leaves or ends a clan
 * also wipes what was kept of the one before. UserStatus decides whether a clan that arrives
 * counts as the player's own, so it has to be set before the clan is filed.
 */
#include "outgame/clan/ClanRequests.h"

#include "data/ClanTempData.h"
#include "data/CurrencyRecords.h"
#include "network/Api.h"
#include "outgame/clan/ClanUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"

// Requests bring a choice as its number alone, not packed as an enumeration.
template <class Enum>
static FieldValue AsNumber(Enum& value)
{
    // Looks at the enumeration's own memory as an int, without a copy. The enumeration must be as
    // wide as an int, and the value must outlive the FieldValue. A leader's role thus travels as
    // 40.
    return {&value, TypeOf<int>()};
}

FIELDS(ClanInfoPostParam, clanId, getUserEquip)
FIELDS(ClanInfoReceiveParam, Optional(Clan), Optional(ClanStatus), Optional(UserEquip), Optional(HaveJoinRequest),
       UnreadLikedCount, Optional(IsEquipRequestFinishChecked), Optional(AddPresentCount), Optional(UserGold),
       Optional(LatestRequestTime), Optional(CurrentPeriodRanking), Optional(LastTotalRanking), Optional(GradeRank),
       Optional(ClanPoint), Optional(RemainingCount))
FIELDS(OtherClanInfoPostParam, clanId)
FIELDS(OtherClanInfoReceiveParam, Clan)
FIELDS(ClanCreatePostParam, clanName, description, AsNumber(joinCondition), AsNumber(activity))
FIELDS(ClanCreateReceiveParam, ClanId, ClanStatus)
FIELDS(ClanUpdatePostParam, clanId, clanName, description, AsNumber(joinCondition), AsNumber(activity))
FIELDS(ClanUpdateReceiveParam, Clan)
FIELDS(ClanBreakUpPostParam, clanId)
FIELDS(ClanBreakUpReceiveParam, Optional(AddPresentCount))
FIELDS(ClanLeavePostParam, clanId)
FIELDS(ClanJoinPostParam, clanId, fromInvite)
FIELDS(ClanJoinReceiveParam, ClanStatus)
FIELDS(ClanJoinRequestCancelPostParam, clanId)
FIELDS(ClanRemovePostParam, clanId, removeViewerId)
FIELDS(ClanSearchPostParam, clanName, AsNumber(joinCondition), AsNumber(memberConditionRange), AsNumber(activity))
FIELDS(ClanSearchReceiveParam, List)
FIELDS(ClanSearchUserPostParam, levelGroupId)
FIELDS(ClanSearchUserReceiveParam, SearchUserList)
FIELDS(ClanJoinRequestListPostParam, clanId, page, oldestTime)
FIELDS(ClanJoinRequestListReceiveParam, List, OldestTime)
FIELDS(ClanJoinRequestAcceptPostParam, requestViewerId, clanId)
FIELDS(ClanJoinRequestRejectPostParam, requestViewerId, clanId)
FIELDS(ClanSetDispatchStatusPostParam, clanId, unitId, position, action)
FIELDS(ClanSetDispatchStatusReceiveParam, DispatchUnits, Optional(DispatchTimeBonus), Optional(DispatchCountBonus),
       Optional(AddPresentCount))
FIELDS(RoleInfo, viewerId, AsNumber(roleId))
FIELDS(ChangeRolePostParam, roleInfo)
FIELDS(ChangeRoleReceiveParam, Optional(Members))
FIELDS(ClanLikePostParam, clanId, targetViewerId)
FIELDS(ClanLikeReceiveParam, Optional(StaminaInfo))

DEFINE_API(ClanInfo)
DEFINE_API(OtherClanInfo)
DEFINE_API(ClanCreate)
DEFINE_API(ClanUpdate)
DEFINE_API(ClanBreakUp)
DEFINE_API(ClanLeave)
DEFINE_API(ClanJoin)
DEFINE_API(ClanJoinRequestCancel)
DEFINE_API(ClanRemove)
DEFINE_API(ClanSearch)
DEFINE_API(ClanSearchUser)
DEFINE_API(ClanJoinRequestList)
DEFINE_API(ClanJoinRequestAccept)
DEFINE_API(ClanJoinRequestReject)
DEFINE_API(ClanSetDispatchStatus)
DEFINE_API(ChangeRole)
DEFINE_API(ClanLike)
DEFINE_API(CheckExistClan)

ClanInfoPostParam ClanInfoPostParam::Of(int clanId)
{
    // Gives 1 until the first ClanInfo answer sets the flag in its Apply, and 0 from then on.
    return {.clanId = clanId, .getUserEquip = !TempData::Instance()->IsItemEquipDataListReceived};
}

static void addSendPresentCount(int addedCount)
{
    if (addedCount > 0)
        UserData::Instance()->PresentInfo->AddPresentCount(addedCount);
    // Set on each call, so an answer with 0 presents also takes back the mark that an earlier one
    // left.
    TempData::Instance()->IsSendPresent = addedCount > 0;
}

// What the device remembers of the clan before
static void ForgetFormerClan()
{
    SaveDataManager::Instance()->SetClanSupportGetManaChecked(false);
    ClanUtility::ClearEquipRequestData();
    UserData::Instance()->SelfDispatchUnits.Clear();
    UserData::Instance()->UpdateDispatchSpace({});
}

// Makes the record on first need and gives back the same one later, so callers need no null check.
static Shared<UserClan> Own()
{
    auto user = UserData::Instance();
    if (!user->UserClan)
        user->UserClan = MakeShared<UserClan>();
    return user->UserClan;
}

// Relies on two steps of the caller: UserStatus is already the new one, and Own has made
// user->UserClan, which is used here unchecked.
static void updateClanInfo(ClanTempData& store, const ClanData& clan)
{
    auto user = UserData::Instance();
    store.InfoData = clan.Detail;
    store.MemberInfoList = clan.Members;
    if (store.UserStatus != eUserClanJoinStatus::JOINING)   // it is the one whose answer he waits for
        return;
    user->UserClan->ClanId = clan.Detail->ClanId;
    user->UserClan->ClanMemberCount = clan.Members.Count();
    // Cleared first, so that nothing stays lent if the player isn't among the members.
    user->SelfDispatchUnits.Clear();
    for (const Shared<ClanMemberInfo>& member : clan.Members)
        if (member->ViewerId == user->UserInfo->ViewerId)
            user->SelfDispatchUnits = member->DispatchUnits;
}

void ClanInfoReceiveParam::Apply()
{
    auto user = UserData::Instance();
    auto store = ClanTempData::CreateInstance();
    auto save = SaveDataManager::Instance();
    // Called for its effect as well: updateClanInfo below needs the record to exist.
    Shared<UserClan> own = Own();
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
    own->LatestRequestTime = LatestRequestTime;
    // The amounts are totals, not additions. They are also kept apart in the clan store, paid and
    // free.
    if (UserGold) {
        store->LikedRewardUserPayGold = UserGold->GoldIdPay;
        store->LikedRewardUserFreeGold = UserGold->GoldIdFree;
        user->UpdateCurrencyAndAddInventory(UserGold, {});
    }
    addSendPresentCount(AddPresentCount);
}

void OtherClanInfoReceiveParam::Apply()
{
    // A new object takes the place of the old one instead of changing it. Clan and its Detail must
    // both be present. The InviteId kept here later decides whether a join counts as answering an
    // invitation.
    auto other = MakeShared<OthersClanInfoDetail>();
    other->ClanInfo = Clan->Detail;
    other->InviteId = Clan->InviteId;
    other->BlockId = Clan->BlockId;
    other->OwnerViewerId = Clan->Detail->LeaderViewerId;
    other->clanMemberList = Clan->Members;
    ClanTempData::CreateInstance()->OtherClanDetailInfo = other;
}

void ClanCreateReceiveParam::Apply()
{
    Own()->ClanId = ClanId;
    ClanTempData::CreateInstance()->UserStatus = ClanStatus;
    ForgetFormerClan();
}

void ClanUpdateReceiveParam::Apply() { ClanTempData::CreateInstance()->InfoData = Clan; }

// Leaving a clan ends here too, since its answer derives from this one. A ClanId of 0 stands for
// no clan.
void ClanBreakUpReceiveParam::Apply()
{
    Own()->ClanId = 0;
    addSendPresentCount(AddPresentCount);
    Own()->LeaveTime = UserData::Instance()->NowUnixTime();
    ForgetFormerClan();
}

// The answer brings no clan id. The player's ClanId is filled by the next ClanInfo answer whose
// status is JOINING.
void ClanJoinReceiveParam::Apply()
{
    ForgetFormerClan();
    ClanTempData::CreateInstance()->UserStatus = ClanStatus;
}

// A new search replaces the result of the last one, unlike the lists of invitations, which grow by
// pages.
void ClanSearchReceiveParam::Apply() { ClanTempData::CreateInstance()->ClanInfoList = List; }
void ClanJoinRequestListReceiveParam::Apply() { ClanTempData::CreateInstance()->JoinRequestUserInfoList = List; }

// The bonuses are in the gold already: each tells how much there is after it.
static InventoryInfo TakeBonus(const Shared<InventoryInfo>& bonus)
{
    // A missing bonus and one of the invalid type both mean nothing was earned. The empty record
    // returned then overwrites the bonus of the time before.
    if (!bonus || bonus->Type == eInventoryType::INVALID_VALUE)
        return {};
    UserData::Instance()->UpdateFreeGold(bonus->Stock);
    return *bonus;
}

void ClanSetDispatchStatusReceiveParam::Apply()
{
    auto user = UserData::Instance();
    auto store = ClanTempData::CreateInstance();
    user->UpdateDispatchSpace(DispatchUnits);
    // The answer holds only the units, not the members, so the player's own entry in the member
    // list is brought up to date by hand. Otherwise it would differ from SelfDispatchUnits.
    for (const Shared<ClanMemberInfo>& member : store->MemberInfoList)
        if (member->ViewerId == user->UserInfo->ViewerId)
            member->DispatchUnits = DispatchUnits;
    user->SelfDispatchUnits = DispatchUnits;
    // Each bonus sets the free gold to its Stock. When both come, the second call has the last
    // word, so the count bonus must stay after the time bonus.
    store->ClanTimeBonusInfo = TakeBonus(DispatchTimeBonus);
    store->ClanCountBonusInfo = TakeBonus(DispatchCountBonus);
    addSendPresentCount(AddPresentCount);
}
