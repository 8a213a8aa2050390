/*
 * Fills the player's state from the server's load answers. A full load goes through
 * InitializeAllData, which replaces profile, money, units and parties; after a change of day
 * InitializeAllDataForNextDay renews only the daily part of the same player. Both meet in
 * initUserDataCommon, which also ends the IsNextDayReset state that made the title keep the
 * instance. Parts of both answers go on to TempData and the save, so those change along with the
 * player.
 */
#include "player/UserData.h"

#include "data/ArenaParameters.h"
#include "data/ClanBattleRecords.h"
#include "data/ClanRecords.h"
#include "data/DeckRecords.h"
#include "data/GachaInfo.h"
#include "data/GachaResult.h"
#include "data/MusicIdData.h"
#include "data/MyPartyInfo.h"
#include "data/QuestRecords.h"
#include "data/ShopRecords.h"
#include "data/TowerRecords.h"
#include "data/TutorialRecords.h"
#include "data/UnitParameter.h"
#include "data/VoteRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentDonation.h"
#include "player/InitSettingParameter.h"
#include "player/LoadRequests.h"
#include "player/Notification.h"
#include "player/PlayerEvents.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "rules/CampaignData.h"
#include "rules/GachaRecords.h"
#include "rules/PresentInfo.h"
#include "rules/UnitNotificationInfo.h"

UserData::UserData() { InitTutorialUserData(); }
UserData::~UserData() = default;

Shared<UserData> UserData::DeleteInstanceAndCreateInstance()
{
    // A player whose day has changed is kept, because InitializeAllDataForNextDay fills in no
    // units or money and relies on those already here.
    if (!Instance() || !Instance()->IsNextDayReset)
        DeleteInstance();
    return CreateInstance();
}

void UserData::PreNextDayResetSetting()
{
    // Without a running session the flag is not raised, and the title then begins a new player,
    // who needs a full load.
    if (TimeData.IsOnGoingServerSession())
        IsNextDayReset = true;
    TimeData.InitNextDayTime();
}

// Each pointer gets a new default object of its own type, so TutorialUnitEquip1 and
// TutorialUnitEquip2 never share one. Whoever still holds an old record keeps the old values.
template <class... Record>
static void RenewEach(Shared<Record>&... records)
{
    ((records = MakeShared<Record>()), ...);
}

void UserData::InitTutorialUserData()
{
    RenewEach(TutorialStoryQuestStart, TutorialHomeIndex, TutorialQuestStart, TutorialQuestFinish, TutorialUnitEquip1,
              TutorialUnitEquip2, TutorialGachaIndex, TutorialGachaExec, TutorialMissionIndex, TutorialMissionAccept);
}

void UserData::InitializeAllData(const LoadIndexReceiveParam& param)
{
    // initUserDataCommon clears UnitNotification, IsSameCharaHave and IsUpdateUserInventory, so it
    // goes before the units and goods are taken in; later it would wipe whatever that had set
    // there.
    initUserData(param);
    initUserDataCommon(param);
    initUnitData(param);

    // The leading :: is needed because inside the class the member hides the type of the same
    // name.
    QuestParameters = MakeShared<::QuestParameters>();
    QuestStageParameter = MakeShared<::QuestStageParameter>();
    ArenaParameters = MakeShared<::ArenaParameters>();
    GrandArenaParameters = MakeShared<::GrandArenaParameters>();
    TrainingQuestCountExp = TrainingQuestCountGold = 0;
    QuestMapParameterDictionary.Clear();
    EventQuestMapParameterDictionary.Clear();

    UpdateUserInventoryByList(eInventoryType::Equip, param.UserEquip);
    UpdateUserInventoryByList(eInventoryType::Item, param.ItemList);
    ViewingStoryIdList.Clear();
    for (int storyId : param.ReadStoryIds)
        ViewingStoryIdList.Add(storyId);
    EventUnlockStoryIdList.Clear();
    for (int storyId : param.UnlockStoryIds)
        EventUnlockStoryIdList.Add(storyId);
    CooperationQuestResume = param.CooperationQuestResume;
    // This also writes the stock of donated equipment into the inventory, so it runs after the
    // equipment list.
    TempData::CreateInstance()->InitNotification(param.Notification);
}

void UserData::initUserData(const LoadIndexReceiveParam& param)
{
    InitSettingParameter = param.IniSetting;
    const ::InitSettingParameter& setting = *InitSettingParameter;
    AccuracyReleaseTime = setting.Acctime;
    MaxBossBattleSkipNum = setting.MaxBossBattleSkipNum;
    MaxEventGachaPullCount = setting.MaxGachaCount;
    // Without a cartoon setting the time is 0, which counts as closed. With an opening time of
    // 1000 the result is false at 999 and true at 1000; it is stored, not worked out again at each
    // read.
    int64_t cartoonOpenTime = setting.CartoonSetting ? setting.CartoonSetting->OpenTimeSp : 0;
    IsCartoonOpenSP = cartoonOpenTime > 0 && NowUnixTime() >= cartoonOpenTime;
    IsCartoonOpenDMM = false;

    UserInfo = param.UserInfo;
    userGold = param.UserGold;
    userJewel = param.UserJewel;
    UserClan = nullptr;
    MaxStorageNum = param.MaxStorageNum;
    DailyClanLikeCount = param.ClanLikeCount;
    UpdateDispatchSpace(param.DispatchUnits);

    GachaInfo = MakeShared<::GachaInfo>();
    GachaResult = MakeShared<::GachaResult>();
    CampaignGachaInfo = MakeShared<PaymentGachaCampaignInfo>();
    CeilingPointInfo = MakeShared<GachaCeilingPointInfo>();
    // Only the GachaPointInfo part is copied; what GachaCeilingPointInfo adds keeps its defaults.
    // Without point info the whole record stays at its defaults.
    if (param.GachaPointInfo)
        static_cast<GachaPointInfo&>(*CeilingPointInfo) = *param.GachaPointInfo;
    canStarLegendGacha = param.CanGuaranteeGacha;
    isNormalGachaMorePullEnable = false;

    // Whatever runs here sees the new profile and money, but the units and parties from before
    // this load, since initUnitData comes later.
    PlayerEvents::OnBegin(*this);
    PresentInfo = MakeShared<::PresentInfo>(false);
    PresentHistory = MakeShared<::PresentInfo>(true);
    DailyResetJewel = param.Drj;
    DailyJewelPackExpiredUnixTime = 0;
    DailyJewelAlert = 0;

    TowerUnlockStoryIdList.Clear();
    for (auto* stories : {&MainStoryStatusDictionary, &CharacterStoryStatusDictionary, &GuildStoryStatusDictionary,
                          &ExtraStoryStatusDictionary, &EventStoryStatusDictionary, &TowerStoryStatusDictionary})
        stories->Clear();
    UnViewedMainStory = UnViewedCharacterStory = UnViewedGuildStory = UnViewedExtraStory = UnViewedEventStory =
        UnViewedTowerStory = false;

    // -1 is not equal to 1, so IsInterbalClanBattleNow() is false for it, but a plain test for
    // non-zero would take it for a yes.
    ClanBattleNowOpen = param.ClanBattle ? param.ClanBattle->NowOpen : -1;
    IntervalClanBattle = param.ClanBattle ? param.ClanBattle->IsInterval : -1;
    ClannBattleNextOpenTime = param.ClanBattle ? param.ClanBattle->NextOpenTime : -1;
    // Without a tower status both numbers keep what they had, which is 0 in a new player.
    if (param.TowerStatus) {
        ClearedTowerFloorNum = param.TowerStatus->ClearedFloorNum;
        TowerLastLoginScheduleId = param.TowerStatus->LastLoginScheduleId;
    }
    BirthDay = param.Voice ? param.Voice->Birthday : 0;
    birthDayVoicePeriod = param.Voice ? param.Voice->BirthdayPeriod : 0;

    // 0 keeps a feature closed. A negative time depends on the check that reads it: -1 in As opens
    // the arena shuffle at once through IsReached, while -1 in Pfm never opens the profile card
    // through IsReachedIfAny.
    TowerOpenTime = param.Tq;
    arenaShuffleReleaseTime = param.As;
    grandArenaShuffleReleaseTime = param.Gs;
    StartDashGachaStartUnixTime = param.SdgStart;
    StartDashGachaEndUnixTime = param.SdgEnd;
    GachaCeilingReleaseUnixTime = param.Gl;
    gachaMultipullTicketReleaseUnixTime = param.Tt;
    JukeboxReleaseTime = param.Jb;
    Room3FReleaseTime = param.Tf;
    specialVoiceReleaseTime = param.Sv;
    uniqueEquipReleaseTime = param.Ue;
    birthDayVoiceReleaseTime = param.Bv;
    ClanChatBattleLogReleaseTime = param.Ccb;
    EmblemReleaseUnixTime = param.Em;
    ReleaseTimeOfProfileCard = param.Pfm;
    counterStopShopReleaseTime = param.Ns;
    counterStopCoinReleaseTime = param.Ex;

    JukeboxDataDic.Clear();
    for (const Shared<MusicIdData>& music : param.Bgm)
        JukeboxDataDic.Add(music->bgmKey, music);
    initUserMyParty(param.UserMyPartyTab, param.UserMyParty);
}

void UserData::initUnitData(const LoadIndexReceiveParam& param)
{
    UnitParameterDictionary.Clear();
    for (const Shared<UnitData>& unit : param.UnitList)
        UnitParameterDictionary.Add(unit->Id, MakeShared<UnitParameter>(unit));

    CharaParameterDictionary.Clear();
    for (const Shared<UserChara>& chara : param.UserCharaInfo)
        CharaParameterDictionary.Add(chara->CharaId, chara);
    // Comes after the characters of the answer, so that AddCharacterOf finds those already in
    // place.
    for (const auto& [unitId, unit] : UnitParameterDictionary)
        AddCharacterOf(unitId);

    // AddDeckData takes only the first party of a type, so without the clearing the parties of an
    // earlier load would win over the new ones.
    partyDictionary.Clear();
    for (const DeckData& deck : param.DeckList)
        AddDeckData(deck);
    UpdateUserInventoryByList(eInventoryType::Item, param.MaterialList);
}

// Needs a player who has been through a full load: CampaignGachaInfo is made in initUserData and
// is used here without a check.
void UserData::InitializeAllDataForNextDay(const LoadNextDayIndexReceiveParam& param)
{
    DailyClanLikeCount = 0;
    CampaignGachaInfo->Reset();
    initUserDataCommon(param);

    auto temp = TempData::CreateInstance();
    temp->IsNextDayFirstClanBattleTop = true;
    // Home has to be asked again after this visit to the title. IsExecHomeApiFromAppStartup is
    // left alone, as the program has not started anew.
    temp->IsExecHomeApiFromTitle = false;
    temp->RizuzuzTemp.IsGachaIndexAccess = false;
}

// The shop, its alchemy and the login bonus list must be present in the answer, as they are
// dereferenced unchecked; the maintenance status may be empty.
void UserData::initUserDataCommon(const LoadCommonReceiveParam& param)
{
    const Alchemy& alchemy = *param.Shop->Alchemy;
    Shop = param.Shop;
    DailyGoldShopBuyCount = alchemy.ExecCount;
    GoldShopBuyCountMax = alchemy.MaxCount;
    ShopInfo.Clear();
    LimitedShopList.Clear();

    LoginBonusTempData& loginBonus = TempData::CreateInstance()->LoginBonusTemp;
    loginBonus.SetData(*param.LoginBonusList, NowUnixTime());
    loginBonus.AnniversaryLoginBonusInfo = param.Cf;
    // The flag moves into the save, which does not go away with TempData, and is dropped here so
    // that it is acted on only once.
    if (loginBonus.IsTutorialLogin2Day) {
        SaveDataManager::Instance()->SetReserveTutorialLogin2DayExec(true);
        loginBonus.IsTutorialLogin2Day = false;
    }

    canFreeGacha = param.CanFreeGacha;
    canCampaignGacha = param.CanCampaignGacha;
    CanReceiveClanBattleReward = param.CanReceiveClanBattleReward;
    DailyResetTime = param.DailyResetTime;
    IsNextDayReset = false;
    CampaignData = MakeShared<::CampaignData>();
    CampaignData->SetCampaignData(param.CampaignList);

    IsClanNotification = IsClanBattleTopAccessed = false;
    LastAcquireClanBattleId = LastAcquirePeriod = ClanBattleHpResetCount = 0;
    IsUpdateUserInventory = false;
    UnitNotification.Clear();
    IsSameCharaHave = false;
    SetEventStatus(param.EventStatuses);
    SelfDispatchUnits = param.DispatchUnits;
    TowerTopConnectingCount = 0;
    initMaintenanceStatus(param.MaintenanceStatus);
}

// A new maintenance is worth new warnings.
void UserData::initMaintenanceStatus(const Shared<MaintenanceStatus>& status)
{
    Maintenance = status;
    int64_t start = status ? status->From : 0;
    // Moves the end by one second, say from 3600 to 3601, in the very object that the answer
    // holds. Running this twice on one status would move it twice.
    if (start)
        status->To++;

    auto save = SaveDataManager::Instance();
    // The start time identifies a maintenance: the same start keeps the marks of warnings already
    // given, another one clears them. With none announced, 0 is saved, so one that is called off
    // and later announced again for the same time warns afresh.
    if (start && start == save->LatestMaintenanceUnixTime())
        return;
    save->SetLatestMaintenanceUnixTime(start);
    save->SetIsMaintenanceNotifyFiveMinute(false);
    save->SetIsMaintenanceNotifyOneHour(false);
}

// Looks the entry up at each call, so it follows the team level. UserInfo must be filled and the
// master data open.
Ref<const Master::EquipmentDonation> UserData::EquipmentDonation() const
{
    return MasterDataManager::Instance()->masterEquipmentDonation->GetFromTeamLevel(UserInfo->TeamLevel);
}
