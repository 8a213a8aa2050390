/*
 * Asks the server for home's news and turns the answer, the save and the running modes into badges
 * and banners. AskForHomeIndex comes first, HomeIndexInitCommon takes the answer, and
 * RequestHomeIndexCommon tidies up after it. Two flags in TempData tie them together: one says
 * whether a clan record has arrived yet, the other whether the read tips have been dealt with.
 * Both are read while asking and set only later, so the order of the calls matters.
 */
#include "outgame/home/HomeUtility.h"

#include "data/ShopRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentDonation.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/sekai/SekaiUtility.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/home/HomeRequests.h"
#include "outgame/home/PartsHomeBanner.h"
#include "outgame/mission/MissionData.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/PresentInfo.h"
#include "rules/StoryUtility.h"
#include "rules/TowerUtility.h"
#include "rules/TutorialState.h"
#include "rules/UnitNotification.h"
#include "ui/header/FooterController.h"
#include "ui/screen/ViewManager.h"

// Whether the clan's chat holds something to act on
static bool checkClanChatRequest(const HomeIndexReceiveParam& answer)
{
    // A donation to the player counts at once, whatever his own limits are.
    if (answer.NewEquipDonation)
        return true;
    if (!answer.UnreadMessageList)
        return false;
    auto user = UserData::Instance();
    auto limits = user->EquipmentDonation();
    // Requests for equipment only matter while he can still donate today. Another member's request
    // with 2 of 5 pieces given counts; his own, or one with 5 of 5, doesn't.
    if (limits && user->UserClan && user->UserClan->DonationNum < limits->DonationNumDaily)
        for (const EquipRequests& request : answer.UnreadMessageList->EquipRequests)
            if (request.ViewerId != user->UserInfo->ViewerId && request.DonationNum < request.RequestNum)
                return true;
    // A quest on standby counts even when today's donations are used up.
    for (const CooperationData& quest : answer.UnreadMessageList->CooperationData)
        if (quest.IsStandby)
            return true;
    return false;
}

static void checkClanRequestExist(const HomeIndexReceiveParam& answer)
{
    auto user = UserData::Instance();
    // The answer may hold -1 for "not told", so the flag is read back from the user below and not
    // from the answer.
    user->SetHaveClanInvitation(answer.HaveClanInvitation);
    user->HaveClanJoinRequest = answer.HaveJoinRequest > 0;
    bool hasNewsInClan = ClanUtility::ExistRequestResult() || checkClanChatRequest(answer) ||
                         user->HaveClanJoinRequest || ClanUtility::CountFreeSupportPlaces() > 0;
    // News in the clan needs a clan, but the support's gold and an invitation also count without
    // one.
    user->IsClanNotification = (user->IsInClan() && hasNewsInClan) || ClanUtility::IsSupportGoldNoticeable() ||
                               user->HaveClanInvitation;
}

void HomeUtility::AskForHomeIndex(Action<const HomeIndexReceiveParam&> onAnswer, Action<> onEnd)
{
    auto temp = TempData::Instance();
    auto save = SaveDataManager::Instance();
    // The saved tips go along until RequestHomeIndexCommon has run once. It empties the list and
    // sets the flag, so later requests send an empty one.
    List<int> readTips;
    if (!temp->IsExecHomeApiFromAppStartup)
        readTips = save->NewReadedTipsIdList();
    auto api = ApiManager::Instance();
    // The save knows the last message read, and the server wants the first unread one: after 7 it
    // is asked from 8. isFirst stays 1 until an answer has brought a clan record.
    api->AddHomeIndexPostParam({.messageId = save->ClanReadMessageId() + 1,
                                .tipsIdList = readTips,
                                .isFirst = !temp->IsExecHomeApiFromTitle,
                                .goldHistory = save->GoldShopGetBuyHistoryListFlag()},
                               std::move(onAnswer));
    api->Exec(std::move(onEnd));
}

void HomeUtility::HomeIndexInitCommon(const HomeIndexReceiveParam& answer)
{
    auto user = UserData::Instance();
    auto temp = TempData::Instance();
    // Kept in a variable because the flag may change below, while the footer still needs the old
    // value at the end.
    bool isFirst = !temp->IsExecHomeApiFromTitle;
    if (isFirst) {
        StoryUtility::UpdateAllStoryStatusDictionary(nullptr, true);
        TutorialUtility::UpdateContentReleaseList(false);
    }
    // Without a clan record the old one stays, and the flag isn't set, so the next request counts
    // as the first again.
    if (answer.UserClan) {
        user->UserClan = answer.UserClan;
        temp->IsExecHomeApiFromTitle = true;
    }
    user->HaveClanBattleReward = answer.HaveClanBattleReward;
    // Needs the new clan record in place: the donations made today and the membership are read
    // from the user.
    checkClanRequestExist(answer);
    if (Ref<FooterController> footer = ViewManager::Instance()->Footer()) {
        footer->UpdateFooterNoticeIcon(eViewCategory::QUEST);
        footer->CheckFooterIconLockedFlag(isFirst);
        footer->UpdateNewIcon();
    }
}

bool HomeUtility::RequestHomeIndexCommon()
{
    auto user = UserData::Instance();
    auto temp = TempData::Instance();
    auto save = SaveDataManager::Instance();
    // No answer may have come, so an empty record stands in and ClanId can be read below.
    if (!user->UserClan)
        user->UserClan = MakeShared<UserClan>();
    if (user->UserClan->ClanId == 0 && save->ClanReadMessageId() >= 1)
        ClanUtility::DeleteClanData();   // he has left it, or it is gone
    // Only now are the tips dropped, since AskForHomeIndex still had to send them.
    if (!temp->IsExecHomeApiFromAppStartup) {
        save->SetNewReadedTipsIdList({});
        temp->IsExecHomeApiFromAppStartup = true;
    }
    // True without a saved time, or if that time is before the next change of day; a later one
    // holds the announcement back.
    std::string announced = save->GachaExchangeAnnounceDatetime();
    return announced.empty() || TimeUtil::ToUnixTime(announced) < user->TimeData.GetNextDayTime().unixTime;
}

void HomeUtility::SetupDisplayCommon()
{
    UserData::Instance()->UsualMissionData->LoadMissionSaveData();
    UnitUtility::UpdateUnitNotification(UnitDefine::UnitNotificationType::ALL);
    Ref<FooterController> footer = ViewManager::Instance()->Footer();
    // The start of the tutorial leaves the footer's marks alone.
    if (footer && !TutorialState::IsStartTutorial())
        footer->UpdateFooterNoticeIconAll();
}

bool HomeUtility::IsHomeNotification()
{
    auto user = UserData::Instance();
    if (user->UsualMissionData->EnableReceiveMissionCount >= 1 || user->PresentInfo->PresentCount >= 1 ||
        user->IsClanNotification)
        return true;
    // A shop counts up to the second before it closes: at CloseTime itself it is over.
    for (const Shared<LimitedShop>& shop : user->LimitedShopList)
        if (user->NowUnixTime() < shop->CloseTime)
            return true;
    return SaveDataManager::Instance()->TutorialLimitedShopOpen();
}

// One for each mode that runs
List<Ref<PartsHomeBanner>> HomeUtility::CreateHomeBannerList(Ref<SceneObject> parent)
{
    List<Ref<PartsHomeBanner>> banners;
    // Creates a banner and notes it in the list but doesn't initialize it, so that a caller can
    // give it its data first.
    auto add = [&](eResourceId resource) {
        auto banner = ResourceManager::Instance()->InstantiateAndGetComponent<PartsHomeBanner>(resource, parent);
        banners.Add(banner);
        return banner;
    };
    for (const Shared<EventStatus>& status : TempData::Instance()->RizuzuzTemp.EventStatusList)
        if (PartsEventBanner::IsShown(*status)) {
            auto banner = add(eResourceId::PARTS_EVENT_HOME_BANNER);
            // The event has to be set before Initialize, which would otherwise run on a banner
            // without one.
            banner->GetComponent<PartsEventBanner>()->SetRizuzuzEvent(status);
            banner->Initialize();
        }
    // Events may add several banners; the tower, the clan battle and the raid add one each at
    // most, after them and in this order.
    if (TowerUtility::GetCurrentSchedule())
        add(eResourceId::PARTS_TOWER_HOME_BANNER)->Initialize();
    if (ClanBattleUtil::GetCurrentPeriod())
        add(eResourceId::PARTS_CLAN_BATTLE_HOME_BANNER)->Initialize();
    if (SekaiUtility::GetCurrentSchedule(UserData::Instance()->NowUnixTime()))
        add(eResourceId::PARTS_GLOBAL_RAID_HOME_BANNER)->Initialize();
    return banners;
}
