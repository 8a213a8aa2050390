/*
 * Derives the state of the player's own request and the limits on giving from the player's data,
 * the saved mark and the clock. Nothing here talks to the server. SetupEquipRequestData is the one
 * function that changes data; the others work out their result at each call, so it follows the
 * time and the latest answers.
 */
#include "outgame/clan/donation/DonationRules.h"

#include "data/ClanRecords.h"
#include "data/master/inventory/MasterEquipmentDonation.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/chat/ClanChatData.h"
#include "player/InitSettingParameter.h"
#include "player/Notification.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"

ClanDefine::eEquipRequestState ClanUtility::GetSelfEquipResuestStatus()
{
    using enum ClanDefine::eEquipRequestState;
    const Shared<UserClan>& clan = UserData::Instance()->UserClan;
    bool isOver = CanRequestDonation(), isWaiting = TempData::Instance()->NotReceivedEquipDonation,
         isFull = IsSelfRequestMaxDonation();
    // Comes before the other checks: without a request time, neither a waiting gift nor the saved
    // mark counts.
    if (!clan || clan->LatestRequestTime == 0)
        return NOT_ECEIVED;
    // Gifts that wait go before the saved mark, so he can still fetch them after a request that is
    // marked as seen. Within each group, time that is up wins over a full request.
    if (isWaiting)
        return isOver   ? NOT_RECEIVE_END_TIME
               : isFull ? NOT_RECEIVE_DONATE_MAX_NOT_END_TIME
                        : NOT_RECEIVE_NOT_DONATE_MAX_NOT_END_TIME;
    if (SaveDataManager::Instance()->IsEquipRequestFinishChecked())
        return END_REQUEST;
    return isOver   ? RECEIVED_END_TIME
           : isFull ? RECEIVED_DONATE_MAX_NOT_END_TIME
                    : RECEIVED_NOT_DONATE_MAX_NOT_END_TIME;
}

bool ClanUtility::IsSelfRequestMaxDonation()
{
    const Shared<EquipRequests>& own = TempData::Instance()->SelfEquipRequests;
    // A request for 0 pieces doesn't count as full, though 0 >= 0 would hold.
    // SetupEquipRequestData makes such a one when there are no limits.
    return own && own->RequestNum != 0 && own->DonationNum >= own->RequestNum;
}

void ClanUtility::SetupEquipRequestData(int equipmentId)
{
    auto limits = UserData::Instance()->EquipmentDonation();
    auto request = MakeShared<EquipRequests>();
    request->EquipId = equipmentId;
    request->RequestNum = limits ? limits->RequestNumOnce : 0;
    TempData::Instance()->SelfEquipRequests = request;
    // A mark left from the request before would turn the new one into END_REQUEST at once.
    SaveDataManager::Instance()->SetIsEquipRequestFinishChecked(false);
    SaveDataManager::Instance()->Save();
}

int64_t ClanUtility::EndOfRequest(int64_t requestTime)
{
    // In seconds: with an interval of 28800, a request of 1522540800 ends at 1522569600.
    return requestTime + UserData::Instance()->InitSettingParameter->ClanSetting->EquipmentRequestInterval;
}

bool ClanUtility::JudgeFinishRequest(const ClanChatData& row)
{
    // The last second still belongs to the request; it is over one second later.
    return EndOfRequest(row.Time) < UserData::Instance()->NowUnixTime() || row.DonationNum >= row.RequestNum;
}

bool ClanUtility::CanDonate(int viewerId, int equipmentId, int userDonationNum)
{
    auto user = UserData::Instance();
    auto limits = user->EquipmentDonation();
    // Looks at the player's side only. Whether the request is full or over is for
    // JudgeFinishRequest to tell.
    return viewerId != user->UserInfo->ViewerId && limits && user->UserClan &&
           user->SearchPossession(eInventoryType::Equip, equipmentId) >= 1 &&
           user->UserClan->DonationNum < limits->DonationNumDaily && userDonationNum < limits->DonationNumOnce;
}

int ClanUtility::CorrectDonationNum(const ClanChatData& row)
{
    auto user = UserData::Instance();
    auto limits = user->EquipmentDonation();
    if (!limits)
        return 0;
    // The tightest limit counts. With 9 of 10 given, 5 held, 12 left today and 2 for this request,
    // he can give 1. A limit that is already exceeded gives 0 and not a negative number. Once
    // there are limits, the player must be in a clan.
    return std::max(0, std::min({row.RequestNum - row.DonationNum,
                                 user->SearchPossession(eInventoryType::Equip, row.ItemId),
                                 limits->DonationNumDaily - user->UserClan->DonationNum,
                                 limits->DonationNumOnce - row.UserDonationNum}));
}
