// What the game knows of its player: all that he has and has done, as the server's answers tell it. Features ask it
//
//     auto user = UserData::Instance();
//     if (user->IsMyUnit(unitId) && user->TotalGold() >= price) ...
//
// and the answers to their requests change it. The title begins a new one, which load/index fills; what needs the
// master data, such as the states of the stories, follows once that is open (DataUtility::InitializeMasterData).
// All times are the server's, in seconds since 1970.
#pragma once

#include "core/Singleton.h"
#include "core/time/TimeData.h"
#include "data/UserRecords.h"
#include "player/InventoryController.h"

class CampaignData;
class MissionData;
class PresentInfo;
enum class eBGMKey : int;
enum class eCurrencyId : int;
enum class ePartyType : int;
enum class eSystemId : int;
struct Alchemy;
struct AnniversaryLoginBonusInfo;
struct ArenaParameters;
struct CampaignDate;
struct CooperationQuestResume;
struct DeckData;
struct EventStatus;
struct GachaCeilingPointInfo;
struct GachaInfo;
struct GachaResult;
struct GrandArenaParameters;
struct InitSettingParameter;
struct InventoryInfo;
struct LimitedShop;
struct LoadCommonReceiveParam;
struct LoadIndexReceiveParam;
struct LoadNextDayIndexReceiveParam;
struct LoginBonusList;
struct MaintenanceStatus;
struct MusicIdData;
struct MusicPurchasedData;
struct MyPartyInfo;
struct PaymentGachaCampaignInfo;
struct QuestParameters;
struct QuestStageParameter;
struct ReleaseContentData;
struct Shop;
struct ShopInfo;
struct ShopItem;
struct TrainingQuestCount;
struct TutorialGachaExec;
struct TutorialGachaIndex;
struct TutorialHomeIndex;
struct TutorialMissionAccept;
struct TutorialMissionIndex;
struct TutorialQuestFinish;
struct TutorialQuestStart;
struct TutorialStoryQuestStart;
struct TutorialUnitEquip;
struct UnitData;
struct UnitDataForClanMember;
struct UnitNotificationInfo;
struct UnitParameter;
struct VoteRanking;
struct VotedUnit;
namespace Master {
struct EquipmentDonation;
struct QuestConditionData;
}
namespace StoryDefine {
enum class StoryDetailType : int;
}
namespace UnitDefine {
enum class UnitContentsCategory : int;
enum class UniqueEquipOverLimitStatus : int;
}
namespace UserDefine {
enum class eLimitType : int;
}

class UserData final : public Singleton<UserData>, public InventoryController {
public:
    UserData();
    ~UserData();

    // For the title. The player stays whom the day's change has sent there: he only asks for what is new.
    static Shared<UserData> DeleteInstanceAndCreateInstance();
    void PreNextDayResetSetting();   // the player has read that the day has changed
    bool IsNextDayReset = false;     // until the title has asked

    void InitializeAllData(const LoadIndexReceiveParam& param);
    void InitializeAllDataForNextDay(const LoadNextDayIndexReceiveParam& param);

    ::TimeData TimeData;
    DateTime NowDateTime() const { return TimeData.GetNowTime(); }
    int64_t NowUnixTime() const { return TimeData.GetNowTime().unixTime; }

    // Profile
    Shared<::UserInfo> UserInfo;                           // empty before the first load
    Shared<::InitSettingParameter> InitSettingParameter;   // what the server sets for all
    Shared<MaintenanceStatus> Maintenance;                 // empty when none is announced
    Shared<::UserClan> UserClan;                           // empty until home has asked
    bool IsInClan() const;
    int BirthDay = 0;                                      // month x 100 + day; 0: not told
    void UpdateStaminaInfo(int stamina, int64_t fullRecoverTime);
    void UpdateTeamLevel(int teamLevel, int exp);
    void SetFavoriteUnitId(int unitId);
    void UpdateCurrentEmblmeData(int emblemId, int exValue);
    void GetBirthdayYearMonth(int& year, int& month) const;
    int CalcPlayerAge() const;
    Ref<const Master::EquipmentDonation> EquipmentDonation() const;   // empty above the last level of the table

    // Money
    int FreeJewel() const;
    int PaidJewel() const;
    int64_t TotalJewelNum() const { return int64_t(FreeJewel()) + PaidJewel(); }
    int FreeGold() const;
    int PaidGold() const;
    int64_t TotalGold() const { return int64_t(FreeGold()) + PaidGold(); }
    int DungeonCoin() const { return SearchPossession(eInventoryType::Item, 90002); }
    int ArenaCoin() const { return SearchPossession(eInventoryType::Item, 90003); }
    int GrandArenaCoin() const { return SearchPossession(eInventoryType::Item, 90004); }
    int MemoryPieceCoin() const { return SearchPossession(eInventoryType::Item, 90005); }
    int ClanCoin() const { return SearchPossession(eInventoryType::Item, 90006); }
    int RoomCoin() const { return SearchPossession(eInventoryType::Item, 90007); }
    int CounterStopCoin() const { return SearchPossession(eInventoryType::Item, 90008); }

    // As the server tells them
    void UpdatePaidJewel(int number);
    void UpdateFreeJewel(int number);
    void UpdatePaidGold(int number);
    void UpdateFreeGold(int number);
    void UpdateUserJewel(const Shared<UserJewel>& jewel);
    void updateCurrency(const Shared<UserGold>& gold);
    void addCurrency(eCurrencyId id, int count);   // what would go over the limit is not added at all

    // Goods of which an answer tells how many there are now (Stock), or how many come to them (Count). The base class
    // finds and lists them.
    void UpdateUserInventory(eInventoryType type, const InventoryInfo& info);
    void updateUserInventory(eInventoryType type, int id, int setNumber, int64_t createTime = 0);
    void UpdateUserInventoryByList(eInventoryType type, const List<InventoryInfoShort>& list);
    void UpdateUserInventoryByList(eInventoryType type, const List<InventoryInfo>& list);
    void UpdateUserInventoryByList(const List<InventoryInfo>& list);
    void UpdateRoomCoin(const InventoryInfo& coin) { UpdateUserInventory(eInventoryType::Item, coin); }
    int addUserInventory(eInventoryType type, int id, int count);
    void UpdateCurrencyAndInventory(const Shared<UserGold>& gold, const List<InventoryInfo>& items);
    void UpdateCurrencyAndAddInventory(const Shared<UserGold>& gold, const List<List<InventoryInfo>>& lists);
    int GetLimitValue(UserDefine::eLimitType limitType, int itemId) const;
    bool IsUpdateUserInventory = false;   // something came or went since somebody cleared this

    // Units and characters
    Dictionary<int, Shared<UnitParameter>> UnitParameterDictionary;   // by the unit's id
    Dictionary<int, Shared<UserChara>> CharaParameterDictionary;      // by the character's
    bool IsMyUnit(int unitId) const { return UnitParameterDictionary.ContainsKey(unitId); }
    bool IsMyCharacter(int charaId) const { return CharaParameterDictionary.ContainsKey(charaId); }
    Shared<UserChara> SearchCharaParam(int charaId) const { return CharaParameterDictionary.Get(charaId, nullptr); }
    void UpdateUnitParameter(const Shared<UnitData>& unitData);   // as an answer brings it, also a new one
    void ApplyMasterData();
    void DeleteGuestUnitData();
    bool IsSameCharaHave = false;   // two units of one character
    int SkillupCost = 0;

    // What can be done with the units now: their badges
    Dictionary<int, Shared<UnitNotificationInfo>> UnitNotification;
    bool IsNotificationUnitExist() const;
    bool IsNotificationUnit(int unitId) const;
    bool IsNotificationUnitCategory(int unitId, UnitDefine::UnitContentsCategory category) const;
    bool IsNotificationClassUnlock(int classId) const;
    bool IsUnlockUnit(int unitId) const;
    bool IsLowSkillLevel(int unitId, int skillId, int checkLevel) const;
    List<int> GetTutorialEnhanceSlot(int unitId) const;
    bool IsEquipEnhanceSlot(int unitId, int slotIndex, bool isUnique) const;
    UnitDefine::UniqueEquipOverLimitStatus IsOverLimitEnhanceSlot(int unitId, int slotIndex) const;
    bool IsSelecSlotUniqueEquip(int unitId, int slotIndex) const;

    // Parties: the ids of their units, 0 for an empty place. Some modes fall back to the quest's party.
    List<int> FindPartyUnitIdArray(ePartyType type);
    template <class T, class Make>
    void FindPartyUnitIdList(ePartyType type, List<T>& list, Make make)
    {
        list.Clear();
        for (int unitId : FindPartyUnitIdArray(type))
            if (unitId)
                list.Add(make(unitId));
    }
    bool IsPartyRegistered(ePartyType type) const;
    void SetPartyUnitIdArray(ePartyType type, const List<int>& unitIds);
    void SetDeckData(const DeckData& deck);
    void AddDeckData(const DeckData& deck);   // only the first party of a type
    void UpdateDeckList(const List<DeckData>& decks);
    void ClearPartyUnitIdArray(ePartyType type);
    int CalcTotalPower(ePartyType type);
    bool CheckSameParty(ePartyType type, const List<int>& unitIds);
    bool IsExistDeckRoom3F() const;
    Dictionary<int, Shared<MyPartyInfo>> UserMyPartyDic;   // the saved ones, by tab from 1 to 5
    Dictionary<int, List<int>> UserMyPartyEmptyDic;        // the numbers of those that are blank

    // Quests
    Dictionary<int, UserQuestInfo> QuestMapParameterDictionary;   // those that are open
    Dictionary<int, UserQuestInfo> EventQuestMapParameterDictionary;
    int MainStoryArrivalNormalQuestId = 0;   // -1: none
    void InitQuestInfo(const List<UserQuestInfo>& questList, const Shared<TrainingQuestCount>& trainingCount);
    void InitEventQuestInfo(const UserQuestInfo& info, bool isUnlocked);
    bool IsConditionQuestCleared(int questId) const;
    Shared<::QuestParameters> QuestParameters;
    Shared<::QuestStageParameter> QuestStageParameter;   // of the quest that is fought
    int TrainingQuestCountExp = 0, TrainingQuestCountGold = 0;   // today
    int TrainingQuestMaxCountExp = 0, TrainingQuestMaxCountGold = 0;
    int64_t TrainingQuestPackEndUnixTime = 0;
    Shared<::CooperationQuestResume> CooperationQuestResume;   // one that was interrupted

    // Stories, by their ids
    HashSet<int> ViewingStoryIdList;   // those that he has read
    HashSet<int> EventUnlockStoryIdList, TowerUnlockStoryIdList;
    Dictionary<int, UserStory> MainStoryStatusDictionary, CharacterStoryStatusDictionary, GuildStoryStatusDictionary,
        ExtraStoryStatusDictionary, EventStoryStatusDictionary, TowerStoryStatusDictionary;
    bool UnViewedMainStory = false, UnViewedCharacterStory = false, UnViewedGuildStory = false,
         UnViewedExtraStory = false, UnViewedEventStory = false, UnViewedTowerStory = false;
    void CreateStoryViewingStatus();
    void InitTowerStory();
    bool CheckStoryIsAlreadyViewing(int storyId) const;
    bool CheckStoryIsAlreadyUnlock(int storyId) const;
    bool CheckStoryTypeAlreadyUnlock(StoryDefine::StoryDetailType type) const;
    bool CheckEventStoryAlreadyUnlock() const;
    bool IsUnViewedStory(StoryDefine::StoryDetailType type) const;   // NONE: of any kind but the tower's
    bool IsUnViewedAnyStory() const;
    int LatestViewingMainId() const;   // the group of the main story that he has read last

    // The features that have been announced to him. TutorialUtility finds the new ones.
    List<eSystemId> ReleaseContentIds;
    bool IsContentRelease(eSystemId systemId) const { return ReleaseContentIds.Contains(systemId); }
    void UpdateReleaseContentData(const List<ReleaseContentData>& releaseList);

    // Home, presents and missions
    Shared<::PresentInfo> PresentInfo, PresentHistory;
    Shared<MissionData> UsualMissionData, RizuzuzMissionData, EmblemMissionData;
    Shared<::CampaignData> CampaignData;
    Shared<CampaignDate> DailyResetJewel;      // the time of a jewel pack
    int64_t DailyResetTime = 0;
    int64_t DailyJewelPackExpiredUnixTime = 0;
    int DailyJewelAlert = 0;                   // an eSeasonPackAlertType
    List<Shared<::EventStatus>> EventStatus;
    void SetEventStatus(const List<Shared<::EventStatus>>& statuses);
    Dictionary<eBGMKey, Shared<MusicIdData>> JukeboxDataDic;          // the music that he has chosen
    Dictionary<int, Shared<MusicPurchasedData>> JukeboxPurchasedDic;   // that he may choose, by its id
    List<int> JukeboxBgmKeyList;                                       // for these places: an eBGMKey each
    Shared<::VotedUnit> VotedUnit;       // empty until a vote's screen has asked
    Shared<::VoteRanking> VoteRanking;   // empty until the results are out

    // Shops
    Shared<::Shop> Shop;
    List<Shared<::ShopInfo>> ShopInfo;
    List<Shared<LimitedShop>> LimitedShopList;
    int DailyGoldShopBuyCount = 0, GoldShopBuyCountMax = 0;
    Shared<::ShopInfo> findShopInfo(eSystemId systemId) const;
    Shared<ShopItem> findShopItem(eSystemId systemId, int slotId) const;
    void SetShopInfo(const Shared<::ShopInfo>& info);
    void BuyShopItem(eSystemId systemId, int slotId, int buyCount);
    void SetShopInfoCloseTime(eSystemId systemId, int64_t targetCloseTime, int64_t updateCloseTime);
    void SetLimitedShopCloseTime(eSystemId systemId, int64_t targetCloseTime, int64_t updateCloseTime);
    void SetAlchemyInfo(const Shared<Alchemy>& alchemy);

    // Gacha
    Shared<::GachaInfo> GachaInfo;       // what is offered, once the gacha's screen has asked
    Shared<::GachaResult> GachaResult;   // of the last draw
    bool IsCanFreeGacha() const { return canFreeGacha == 1; }
    void SetIsCanFreeGacha(bool isPlayed) { canFreeGacha = !isPlayed; }
    bool IsCanCampaignGacha() const { return canCampaignGacha == 1; }
    void SetIsCanCampaignGacha();
    bool CanPullStarLegendGacha() const { return canStarLegendGacha == 1; }
    void SetCanPullStarLegendGacha(bool isPulled) { canStarLegendGacha = !isPulled; }
    void SetNormalGachaMorePullSetting(int releaseTime);
    bool TryGetNextNormalGachaResetTime(DateTime& resetTime) const;
    void SetFestivalGachaInSessionFromMasterData();
    bool FestivalGachaInSession = false;
    Shared<PaymentGachaCampaignInfo> CampaignGachaInfo;
    Shared<GachaCeilingPointInfo> CeilingPointInfo;
    int64_t StartDashGachaStartUnixTime = 0, StartDashGachaEndUnixTime = 0;

    // Clan and clan battle
    bool HaveClanInvitation = false, HaveClanJoinRequest = false, IsClanNotification = false;
    void SetHaveClanInvitation(int count);   // -1: not told
    int DailyClanLikeCount = 0;
    List<Shared<UnitDataForClanMember>> SelfDispatchUnits;   // lent to the clan
    int DungeonDispatchUnitBlankNum = 0, ClanBattleDispatchUnitBlankNum = 0;
    void UpdateDispatchSpace(const List<Shared<UnitDataForClanMember>>& dispatchUnits);
    Shared<UnitDataForClanMember> GetSelfDispatchUnits(int position) const;
    int ClanSupportRentalCost = 0;
    bool IsAvailableNewRentalCost() const;
    void UpdateClanSupportRentalCost();
    int HaveClanBattleReward = 0;
    bool IsQuestNotification() const { return HaveClanBattleReward != 0; }
    bool IsClanBattleNotification() const { return HaveClanBattleReward != 0; }
    int CanReceiveClanBattleReward = 0;
    bool IsCanReceiveClanBattleReward() const { return CanReceiveClanBattleReward == 1; }
    void SetIsCanReceiveClanBattleReward(bool isAccept) { CanReceiveClanBattleReward = !isAccept; }
    int ClanBattleNowOpen = 0, IntervalClanBattle = 0;   // 1: yes; -1: not told
    int64_t ClannBattleNextOpenTime = 0;
    bool IsInterbalClanBattleNow() const { return IntervalClanBattle == 1; }
    bool IsClanBattleTopAccessed = false;
    int LastAcquireClanBattleId = 0, LastAcquirePeriod = 0, ClanBattleHpResetCount = 0;

    // Arenas, tower, events and the room
    Shared<::ArenaParameters> ArenaParameters;
    Shared<::GrandArenaParameters> GrandArenaParameters;
    void UpdateArenaBattleNumber(int number);
    void UpdateGrandArenaBattleNumber(int number);
    int ClearedTowerFloorNum = 0, TowerLastLoginScheduleId = 0, TowerTopConnectingCount = 0;
    int64_t TowerOpenTime = 0;
    int MaxBossBattleSkipNum = 0, MaxEventGachaPullCount = 0;
    int MaxStorageNum = 0;
    bool CheckRoomWarehouseExpandEnable() const;

    // When features open; 0: not yet known
    int64_t arenaShuffleReleaseTime = 0, grandArenaShuffleReleaseTime = 0, specialVoiceReleaseTime = 0,
            uniqueEquipReleaseTime = 0, AccuracyReleaseTime = 0, JukeboxReleaseTime = 0, Room3FReleaseTime = 0,
            EmblemReleaseUnixTime = 0, ReleaseTimeOfProfileCard = 0, counterStopShopReleaseTime = 0,
            counterStopCoinReleaseTime = 0, ClanChatBattleLogReleaseTime = 0, GachaCeilingReleaseUnixTime = 0,
            gachaMultipullTicketReleaseUnixTime = 0, birthDayVoiceReleaseTime = 0;
    bool JudgeAccuracyRelease() const { return IsReached(AccuracyReleaseTime); }
    bool IsReleaseArenaShuffle(bool isNomalArena = true) const
    {
        return IsReached(isNomalArena ? arenaShuffleReleaseTime : grandArenaShuffleReleaseTime);
    }
    bool IsReleaseGrandArenaShuffle() const { return IsReleaseArenaShuffle(false); }
    bool IsReleaseSpecialVoice() const { return IsReached(specialVoiceReleaseTime); }
    bool IsReleaseUniqueEquip() const { return IsReached(uniqueEquipReleaseTime); }
    bool IsReleaseTimeOfProfileCard() const { return IsReachedIfAny(ReleaseTimeOfProfileCard); }
    bool IsCounterStopShopRelease() const { return IsReachedIfAny(counterStopShopReleaseTime); }
    bool IsCounterStopCoinRelease() const { return IsReachedIfAny(counterStopCoinReleaseTime); }
    bool IsReleaseGachaCeiling() const;
    bool IsReleaseMultiPullGachaTiket() const;
    bool IsCartoonOpenSP = false, IsCartoonOpenDMM = false;

    // The characters' congratulations on his birthday
    int birthDayVoicePeriod = 0;   // in seconds
    void SetBirthDay(int birthDay, int period);
    bool IsBirthDaySystemEnable() const { return IsReachedIfAny(birthDayVoiceReleaseTime); }
    bool IsBirthDayDateEnable() const;
    bool IsBirthDayInputPossible() const { return IsBirthDaySystemEnable() && !IsBirthDayDateEnable(); }
    bool IsBirthDayVoiceEnable() const;

    // What the present step of the first tutorial has brought for the screens that follow; never empty
    void InitTutorialUserData();
    Shared<::TutorialStoryQuestStart> TutorialStoryQuestStart;
    Shared<::TutorialHomeIndex> TutorialHomeIndex;
    Shared<::TutorialQuestStart> TutorialQuestStart;
    Shared<::TutorialQuestFinish> TutorialQuestFinish;
    Shared<TutorialUnitEquip> TutorialUnitEquip1, TutorialUnitEquip2;
    Shared<::TutorialGachaIndex> TutorialGachaIndex;
    Shared<::TutorialGachaExec> TutorialGachaExec;
    Shared<::TutorialMissionIndex> TutorialMissionIndex;
    Shared<::TutorialMissionAccept> TutorialMissionAccept;

private:
    // Some features count a time before 1970 as "at once", the others as "never".
    bool IsReached(int64_t releaseTime) const { return releaseTime != 0 && NowUnixTime() >= releaseTime; }
    bool IsReachedIfAny(int64_t releaseTime) const { return releaseTime > 0 && IsReached(releaseTime); }

    void initUserData(const LoadIndexReceiveParam& param);
    void initUnitData(const LoadIndexReceiveParam& param);
    void AddCharacterOf(int unitId);
    void initMaintenanceStatus(const Shared<MaintenanceStatus>& status);
    void initUserDataCommon(const LoadCommonReceiveParam& param);
    void initUserMyParty(const List<UserMyPartyTab>& tabs, const List<UserMyParty>& parties);

    void updateCurrency(eCurrencyId id, int stock, int addCount);
    void initGrandArenaParty(ePartyType first, bool isFirstWanted);
    void unlockQuest();

    Shared<UserJewel> userJewel;
    Shared<UserGold> userGold;
    Dictionary<ePartyType, List<int>> partyDictionary;
    int canFreeGacha = 0, canCampaignGacha = 0, canStarLegendGacha = 0;   // 1: yes
    bool isNormalGachaMorePullEnable = false;
};
