// The whole state of the player, asked for at the title; only what a new day brings, when that has sent him there.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/DeckRecords.h"
#include "data/InventoryInfo.h"
#include "data/UserRecords.h"

struct AnniversaryLoginBonusInfo;
struct CampaignDate;
struct ClanBattleData;
struct CooperationQuestResume;
struct EventStatus;
struct GachaPointInfo;
struct InitSettingParameter;
struct LoginBonusList;
struct MaintenanceStatus;
struct MusicIdData;
struct Shop;
struct TowerStatus;
struct UnitDataForClanMember;
struct UserGold;
struct UserJewel;

struct LoadIndexPostParam {
    void Fields(FieldList& list);

    std::string carrier;
};

// What both answers bring
struct LoadCommonReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    int64_t DailyResetTime = 0;
    int PresentCount = 0;
    Shared<::LoginBonusList> LoginBonusList;
    int CanFreeGacha = 0, CanCampaignGacha = 0, CanReceiveClanBattleReward = 0;   // 1: yes
    List<int> CampaignList;
    Shared<::Shop> Shop;
    List<Shared<EventStatus>> EventStatuses;
    List<Shared<UnitDataForClanMember>> DispatchUnits;
    Shared<AnniversaryLoginBonusInfo> Cf;
    Shared<::MaintenanceStatus> MaintenanceStatus;
};

struct LoadIndexReceiveParam : LoadCommonReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UserInfo> UserInfo;
    Shared<::UserJewel> UserJewel;
    Shared<::UserGold> UserGold;
    List<Shared<UnitData>> UnitList;
    List<Shared<UserChara>> UserCharaInfo;
    List<DeckData> DeckList;
    List<InventoryInfo> MaterialList, ItemList, UserEquip;
    List<int> TipsIdList;   // the tips that he has read
    Shared<InitSettingParameter> IniSetting;
    Shared<::CooperationQuestResume> CooperationQuestResume;
    int MaxStorageNum = 0;
    List<int> ReadStoryIds, UnlockStoryIds;
    int ClanLikeCount = 0;
    Shared<ClanBattleData> ClanBattle;
    Shared<::TowerStatus> TowerStatus;
    List<Shared<MusicIdData>> Bgm;
    int CanGuaranteeGacha = 0;
    Shared<CampaignDate> Drj;   // of the daily jewel pack
    Shared<::GachaPointInfo> GachaPointInfo;
    Shared<UserBirthDayVoice> Voice;
    List<::UserMyParty> UserMyParty;
    List<::UserMyPartyTab> UserMyPartyTab;

    // When features open
    int64_t Tq = 0;                     // the tower
    int As = 0, Gs = 0;                 // new opponents in the arenas
    int64_t SdgStart = 0, SdgEnd = 0;   // the gacha for beginners
    int64_t Jb = 0;                     // the jukebox
    int64_t Tf = 0;                     // the room's third floor
    int Sv = 0;                         // special voices
    int Ue = 0;                         // unique equipment
    int64_t Gl = 0, Tt = 0;             // exchange points and ten-draw tickets of the gacha
    int Bv = 0;                         // birthday voices
    int64_t Ccb = 0;                    // battle logs in the clan's chat
    int64_t Em = 0;                     // emblems
    int64_t Pfm = 0;                    // profile cards
    int64_t Ns = 0, Ex = 0;             // the shop for what is over the limits, and its coin
};

struct LoadNextDayIndexPostParam {
    void Fields(FieldList& list);

    std::string carrier;
};
struct LoadNextDayIndexReceiveParam : LoadCommonReceiveParam {
    void Apply();
};
