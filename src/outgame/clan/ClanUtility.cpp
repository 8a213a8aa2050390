/*
 * Answers what the player may do in and around clans, and keeps his local clan data in step with
 * the server. The rules about time compare the server-given times in UserClan with the spans in
 * ClanSetting. Refused requests end in a fresh query, a change of view or the removal of his clan
 * data. Profiles of others stay in ClanTempData until the clan is asked about again or that data
 * is deleted. The gold of lent units is worked out place by place and then added up.
 */
#include "outgame/clan/ClanUtility.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattlePeriod.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/tower/MasterTowerSchedule.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/profile/ProfileDialogs.h"
#include "outgame/profile/ProfileRecords.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/SupportGold.h"
#include "rules/TowerUtility.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"

void ClanUtility::OnErrorClanApiRequest(int resultCode)
{
    // The first group drops the clan data and leads home, since what the game holds about his clan
    // no longer fits. A full clan only sends him back a screen and leaves his data alone. Other
    // codes change nothing here.
    switch (resultCode) {
    case RC_JOINED_CLAN_ALREADY:
    case RC_CLAN_NOT_EXISTS:
    case RC_CLAN_JOIN_REQUEST_REJECT_ALREADY:
    case RC_CLAN_JOIN_REQUEST_CANCEL_ALREADY:
    case RC_CLAN_BATTLE_SUPPORT_SETTING_ERROR:
        return ChangeViewHomeAndDeleteData();
    case RC_CLAN_MEMBER_NUM_LIMIT:
        return ViewManager::Instance()->ChangeViewReturn();
    default:
        return;
    }
}

Action<int> ClanUtility::ShowingNews(Action<> updateView)
{
    // If the clan still exists, its state is fetched again and updateView is handed on to run
    // after that, so the screen is not redrawn from old data.
    return Bind(ApiManager::Instance(), [updateView](int resultCode) {
        if (resultCode == RC_CLAN_NOT_EXISTS)
            ChangeViewHomeAndDeleteData();
        else
            UpdataClanInfo(updateView);
    });
}

void ClanUtility::ChangeViewHomeAndDeleteData()
{
    DeleteClanData();
    ViewManager::Instance()->ChangeView(eViewId::HOME);
}

void ClanUtility::DeleteClanData()
{
    auto save = SaveDataManager::Instance();
    UserData::Instance()->UserClan->ClanId = 0;
    save->SetClanSupportGetManaChecked(false);
    save->SetClanReadMessageId(0);
    save->SetClanRequestMessageId(0);
    // Ends with a Save(), which comes after the three values set above.
    ClearEquipRequestData();
    // The known profiles and the search conditions live in this instance and go with it.
    ClanTempData::DeleteInstance();
    ClanBattleTempData::DeleteInstance();
}

void ClanUtility::UpdataClanInfo(Action<> onFinish, Action<int> onRefused)
{
    auto api = ApiManager::Instance();
    // CreateInstance and not Instance, because DeleteClanData may have removed the store. Emptying
    // the dictionary makes OpenOtherUserProfile ask the server again.
    ClanTempData::CreateInstance()->OtherUserDataDic.Clear();   // they tell what he may do with the others
    api->AddClanInfoPostParam(ClanInfoPostParam::Of(0));
    api->Exec(std::move(onFinish), std::move(onRefused));
}

void ClanUtility::OpenOtherUserProfile(int viewerId, Action<> onRemove)
{
    if (UserUtil::IsNpcViewerId(viewerId))
        return;
    auto store = ClanTempData::CreateInstance();
    // A profile that is already known opens at once, without a request.
    if (const Shared<ProfileDataForView>* known = store->OtherUserDataDic.TryGet(viewerId))
        return Dialogs::OpenUserProfile(**known, nullptr, onRemove);
    auto api = ApiManager::Instance();
    api->AddProfileGetPostParam({.targetViewerId = viewerId},
                                Bind(api, [store, viewerId, onRemove](const ProfileGetReceiveParam& answer) {
                                    auto profile = MakeShared<ProfileDataForView>(answer);
                                    // The entry is made only when the answer comes, so a request
                                    // without one leaves nothing behind and the next call asks
                                    // again.
                                    store->OtherUserDataDic.Set(viewerId, profile);
                                    Dialogs::OpenUserProfile(*profile, nullptr, onRemove);
                                }));
    api->Exec();
}

// The moment up to which he is barred from clans. Having left at 1000000 with a restriction of
// 3600 gives 1003600. If he has not left one, or the setting is missing, it is 0, which lies in
// the past and bars nobody.
static int64_t NextClanTime()
{
    auto user = UserData::Instance();
    const Shared<ClanSetting>& setting = user->InitSettingParameter->ClanSetting;
    bool hasLeft = user->UserClan && user->UserClan->LeaveTime > 0 && setting;
    return hasLeft ? user->UserClan->LeaveTime + setting->RejoinRestrictionTime : 0;
}

// The comparison is strict: with a limit of 1003600 he is still barred in that second and free
// from 1003601 on.
bool ClanUtility::CheckClanLeaveTime() { return UserData::Instance()->NowUnixTime() > NextClanTime(); }

void ClanUtility::OpenAvailableTimeNotice(bool isOrganize)
{
    ViewManager::Instance()->OpenNoticeWindow(
        isOrganize ? eTextId::CLAN_ORGANIZING_RESTRICTION : eTextId::CLAN_JOINING_RESTRICTION,
        ToRemainingTimeText(UserData::Instance()->TimeData.GetTimeLeft(NextClanTime())));
}

const char* ClanUtility::GetRoleIconSpriteName(eClanRole role)
{
    switch (role) {
    case eClanRole::LEADER:
        return "icon_clan_leader";
    case eClanRole::SUB_LEADER:
        return "icon_clan_subleader";
    case eClanRole::MEMBER:
        return "icon_clan_member";
    default:
        return "";
    }
}

bool ClanUtility::CanRequestDonation()
{
    auto user = UserData::Instance();
    const Shared<ClanSetting>& setting = user->InitSettingParameter->ClanSetting;
    // The interval must have passed completely. With a request at 1000 and an interval of 60, 1060
    // is still too early and 1061 is the first second that will do. Without the setting the answer
    // is no.
    return user->UserClan && user->UserClan->ClanId >= 1 && setting &&
           user->UserClan->LatestRequestTime + setting->EquipmentRequestInterval < user->NowUnixTime();
}

bool ClanUtility::ExistRequestResult()
{
    auto user = UserData::Instance();
    // True in two cases: a donation waits to be received, or his last request has run out and he
    // has not looked at its end yet. A LatestRequestTime of 0 means there was no request that
    // could have ended.
    return (user->IsInClan() && TempData::Instance()->NotReceivedEquipDonation) ||
           (CanRequestDonation() && !SaveDataManager::Instance()->IsEquipRequestFinishChecked() &&
            user->UserClan->LatestRequestTime > 0);
}

void ClanUtility::ClearEquipRequestData()
{
    // LatestRequestTime is left as it is, so CanRequestDonation goes on counting from the last
    // request.
    auto temp = TempData::Instance();
    temp->SelfEquipRequests = nullptr;
    temp->NotReceivedEquipDonation = false;
    temp->SelfEquipRequestState = 0;
    SaveDataManager::Instance()->SetIsEquipRequestFinishChecked(false);
    SaveDataManager::Instance()->Save();
}

ClanUtility::eEquipRequestState ClanUtility::GetRequestState(int equipId)
{
    auto user = UserData::Instance();
    // The order of the checks decides which reason he is told when several apply: membership
    // first, then the equipment itself, then whether he has had it, and the waiting time last.
    if (!user->UserClan || user->UserClan->ClanId == 0)
        return eEquipRequestState::NOT_JOIN;
    auto equipment = MasterDataManager::Instance()->masterEquipmentData->Get(equipId);
    // An id that the master data does not know is treated like equipment that can't be donated.
    if (!equipment || equipment->EnableDonation <= 0)
        return eEquipRequestState::CAN_NOT_REQUEST;
    if (!user->HasBefore(eInventoryType::Equip, equipId))
        return eEquipRequestState::NEVER_HAD;
    return CanRequestDonation() ? eEquipRequestState::OK : eEquipRequestState::LIMIT_REQUEST;
}

void ClanUtility::OpenCanNotRequestNotice(eEquipRequestState requestState)
{
    // Indexed by the value of eEquipRequestState, so the entries must keep the order of that enum,
    // and a new state needs its entry at the same place.
    constexpr eTextId NOTICES[] = {eTextId::NONE, eTextId::NOTICE_NOT_JOIN_CLAN, eTextId::NOTICE_DIDNT_GET_ITEM,
                                   eTextId::NOTICE_LIMIT_REQUEST_COUNT, eTextId::NOTICE_CAN_NOT_REQUEST};
    if (requestState != eEquipRequestState::OK)
        ViewManager::Instance()->OpenNoticeWindow(NOTICES[static_cast<int>(requestState)]);
}

int ClanUtility::CountFreeSupportPlaces()
{
    auto user = UserData::Instance();
    bool isForBattles = ClanBattleUtil::IsClanBattleHeld() || TowerUtility::IsTowerOpened();
    // Places for battles count only while a clan battle or the tower is on. With 2 blank places of
    // each kind that makes 4, and 2 at other times.
    return user->DungeonDispatchUnitBlankNum + (isForBattles ? user->ClanBattleDispatchUnitBlankNum : 0);
}

bool ClanUtility::IsSupportGoldNoticeable()
{
    const Shared<ClanSetting>& setting = UserData::Instance()->InitSettingParameter->ClanSetting;
    // The setting is checked before the total is worked out, and gold that just reaches the border
    // is enough.
    return SaveDataManager::Instance()->ClanSupportGetManaDialogDisplay() && setting &&
           CalcSupportGetTotalGold() >= setting->NotifySupportGoldBorder;
}

// Of clan battles and the tower
int64_t ClanUtility::GetClanBattleDispatchTime(int64_t startTime, int64_t now)
{
    List<SupportGold::Span> spans;
    auto add = [&](const std::string& start, const std::string& end) {
        // An empty end stands for a period that still runs, so its span is closed at now.
        spans.Add({TimeUtil::ToUnixTime(start), end.empty() ? now : TimeUtil::ToUnixTime(end)});
    };
    auto master = MasterDataManager::Instance();
    for (auto period : master->masterClanBattlePeriod->dictionary())
        add(period->start_time, period->end_time);
    // Tower seasons join the same list, as units in these places earn during them too.
    for (auto season : master->masterTowerSchedule->dictionary())
        add(season->start_time, season->end_time);
    return SupportGold::SecondsWithin(spans, startTime, now);
}

std::string ClanUtility::GetClanBattleDispatchTimeText(int64_t startTime, int64_t now)
{
    // The helper takes two moments, so the earned seconds are laid end to end from startTime. A
    // start of 1000 with 5400 seconds earned is passed as 1000 and 6400, an hour and a half,
    // however long ago the unit was lent.
    return UserUtil::CalcDiffTimeForDayHourMinute(startTime, startTime + GetClanBattleDispatchTime(startTime, now));
}

int64_t ClanUtility::CalcSupportGetGold(int position)
{
    auto user = UserData::Instance();
    Shared<UnitDataForClanMember> lent = user->GetSelfDispatchUnits(position);
    const Shared<ClanSetting>& setting = user->InitSettingParameter->ClanSetting;
    const Shared<UnitParameter>* unit = lent ? user->UnitParameterDictionary.TryGet(lent->UnitId) : nullptr;
    // Zero if nothing is lent at this position, if the lent unit is not among the player's units,
    // or if the setting is missing.
    if (!unit || !setting)
        return 0;
    // Relies on the order of the enum: positions from this one on earn only within the scheduled
    // periods, the lower ones for the whole time since they were lent.
    bool isForClanBattle = position >= static_cast<int>(ClanDefine::eClanSupportMemberType::CLAN_BATTLE_SUPPORT_UNIT_1);
    int64_t now = user->NowUnixTime(), start = lent->DispatchStartTime;
    return SupportGold::Earned((*unit)->UniqueData->Power, lent->DispatchCount,
                               isForClanBattle ? GetClanBattleDispatchTime(start, now) : now - start, *setting);
}

int64_t ClanUtility::CalcSupportGetTotalGold()
{
    int64_t gold = 0;
    // Positions count from 1, and an empty one adds 0.
    for (int position = 1; position <= 4; position++)
        gold += CalcSupportGetGold(position);
    return gold;
}

std::string ClanUtility::GetLimitString(const TimeUtil::TimeLeftParam& left)
{
    // Days are folded into the hours: 1 day, 2 hours and 5 minutes become 26 hours and 5 minutes.
    // Under an hour the part for hours stays empty.
    int hours = left.day * 24 + left.hour;
    return ConstText::Format(eTextId::CHAT_TIME_LIMIT,
                             hours < 1 ? "" : ConstText::Format(eTextId::CLAN_BATTLE_REMAINING_HOURS, hours),
                             ConstText::Format(eTextId::CLAN_BATTLE_REMAINING_MINUTES, left.minute));
}
