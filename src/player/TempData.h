// What one screen hands to the next: the quest that was chosen, the battle that comes, what it brought. None of it
// is the server's affair. Who leaves a screen sets it, who arrives reads it.
#pragma once

#include "core/Singleton.h"
#include "data/BattleStage.h"
#include "data/CoopRecords.h"
#include "data/InventoryInfo.h"
#include "data/StoryTempData.h"
#include "data/SystemIdDefine.h"
#include "data/eSystemId.h"
#include "engine/base/Callback.h"
#include "player/RizuzuzTempData.h"
#include "rules/GachaTempData.h"
#include "rules/LoginBonusTempData.h"

class XorShift128Random;
struct EquipDonateNotification;
struct EquipRequests;
struct GrandArenaHistoryDetailInfo;
struct GrandArenaHistoryInfo;
struct Notification;
struct QuestReplayData;
struct UnitDamageInfo;
struct UnitHpInfo;
struct UnitParameter;
struct VersusResult;
struct VersusResultDetail;

// A unit before a quest, so that the result can show how it grew
struct TempBeforeUnitLevelData {
    int Level = 0, Exp = 0;
    int LoveLevel = 0, LoveExp = 0;
};

// One round of the game of timing
struct MinigamePctTempData {
    int TotalPoint = 0;
    Dictionary<int, int> UnitPoint;   // by the unit's id
    int UnitId = 0;                   // who plays
    int UseItemId = 0, UseItemCount = 0;
    List<int> RewardIdList;
    int PctPlayId = 0;
};

// What Clear() resets
struct TempFlow {
    // Where somebody comes from, and how it went
    bool IsExpeditionVictory = false, IsArenaVictory = false, IsGrandArenaVictory = false, IsStoryViewing = false,
         IsReplayArenaBattle = false, IsSendPresent = false, IsAlreadyCleared = false, IsClearThreeStar = false,
         IsExchangeTeamExp = false, IsFromMainQuest = false, IsRecreateCharacterStory = false,
         IsRecreateGuildStory = false, IsQuestReplayEnd = false, IsStartdashGachaBannerTap = false,
         IsLegendGachaBannerTap = false, IsIgoreStoryMaintenanceCheckAPI = false,
         IsChangeViewChallengeEmblemMission = false;

    // Quests
    int SelectedQuestId = -1, SelectedAreaId = -1;
    int CurrentNormalTabQuestId = -1, CurrentHardTabQuestId = -1;
    int ViewQuestMapStartId = -1;
    SystemIdDefine::AreaType SelectedAreaType = SystemIdDefine::AreaType::NORMAL;
    int NewFirstClearQuestId = 0;
    int SelectedRoomFloor = 1;
    bool IsFirstReleaseRoom3F = false;

    // The battle, and what it brought
    Shared<BattleStage> BattleStageData = MakeShared<BattleStage>();
    List<InventoryInfo> CurrentAdditionalBattleReward;
    List<Shared<UnitDamageInfo>> UnitDamageInfoList, EnemyDamageInfoList;
    List<int> EnemyColorIdList;   // for each enemy of the list before
    Dictionary<int, TempBeforeUnitLevelData> BeforeUnitParameters;   // by the unit's id
    int BeforeTeamLevel = 0, BeforeTeamExp = 0, BeforeRupee = 0;
    int SelectedPartyType = -1;   // an ePartyType
    int SelectedUnitId = 0;
    Shared<XorShift128Random> XorShiftRandom;   // for voices

    // Arenas: one entry for each battle of a fight
    List<eBattleResult> GrandArenaResult;
    List<int> GrandArenaMiliLimitTimeList;   // milliseconds left
    List<List<Shared<UnitDamageInfo>>> UnitDamageHistoryList, EnemyDamageHistoryList;
    List<List<int>> EnemyColorHistoryList;
    List<List<Shared<UnitHpInfo>>> UnitRemainingHpInfoList;
    List<Shared<GrandArenaHistoryInfo>> GrandArenaHistoryList;
    List<Shared<VersusResult>> VersusResultList;
    Shared<VersusResultDetail> ArenaHistoryDetail;   // the fight that is replayed
    Shared<GrandArenaHistoryDetailInfo> GrandArenaHistoryDetail;

    // Home
    bool IsExecHomeApiFromAppStartup = false, IsExecHomeApiFromTitle = false;   // whether home has been asked for since
    bool IsLoginHomeAccess = false;               // a story of the login leads there
    List<int> NewCharacterIntroductionIdList;     // the gacha ids of characters to introduce
    int CharacterVoteOpenningId = 0;
    int RetainDailyJewelAlert = 0;
    int64_t RetainDailyJewelPackExpiredUnixTime = 0;
    bool IsItemEquipDataListReceived = false, IsItemAllListReceived = false;

    // The clan's equipment requests
    Shared<EquipRequests> SelfEquipRequests;
    bool NotReceivedEquipDonation = false;
    int SelfEquipRequestState = 0;

    // Tabs, filters and the rest
    int PeoplePicturebookSlectTabType = 0, MemoryListSelectTabType = 4, MemoryListFilterType = 0,
        MemoryListTargetCharaId = 0;
    int AdvChoiceButtonAffectParam = 0;
    Vector3 StoryCharacterLastGlobalPosition;
    bool IsTutorialTransition = false;
    int TutorialGachaGetUnitId = 0;
};

class TempData final : public Singleton<TempData>, public TempFlow {
public:
    TempData();
    ~TempData();

    // For the title. Only whether home was asked for since the program began stays.
    static Shared<TempData> DeleteInstanceAndCreateInstance();
    void Clear() { TempFlow::operator=({}); }

    LoginBonusTempData LoginBonusTemp;
    RizuzuzTempData RizuzuzTemp;   // story events
    GachaTempData GachaTemp;
    MinigamePctTempData MinigamePctTemp;

    // The story that plays, and one that a dialog shows
    enum class eStoryType { NORMAL, DIALOG };
    StoryTempData StoryTemp, DialogStoryTemp;
    StoryTempData& GetStoryTempData(eStoryType type) { return type == eStoryType::NORMAL ? StoryTemp : DialogStoryTemp; }

    // Story menus
    int SelectStoryCategoryID = 0, SelectStoryGuildIndex = 0, SelectStoryEventGroupID = 0, SelectStoryTowerGroupID = 0;
    int SelectStoryID = 0, ViewingStoryID = 0;
    int CharacterStorySortType = 0;
    List<Shared<UnitData>> GuestUnitParameter;                          // of a story's battle
    Dictionary<int, Shared<UnitParameter>> StoryQuestPartyParameter;   // by position
    List<InventoryInfo> StoryRewardData;
    Action<Action<>> EventTeaserStoryReturnCallback;   // goes on with what it is given

    // Quests
    std::string QuestStartToken;
    int LatestClearStarNum = 0;
    Dictionary<int, bool> DeadDictionary;   // the units that fell in a replay
    Shared<QuestReplayData> SelectedQuestReplayData;
    int ReturnViewOnRematch = 0;   // an eViewId
    int SelectedClanId = 0;

    // What the last quest has released
    List<eSystemId> ContentReleaseSystemID;
    List<int> ReleaseUserStory, ReleaseQuestAreaID, ReleaseDungeonID, FirstReleaseTrainingQuestId,
        FirstReleaseCoopQuestId, ReleaseUniqueEquipQuestId;
    bool IsContentReleaseMove = false;
    int ContentReleaseMoveViewId = 0;
    bool IsInitReleaseDungeonId = false;

    // Units and equipment
    int SelectedSlotId = 0, SelectedItemId = 0, SelectedItemNecessaryNum = 0;
    int SelectedCraftEquipmentId = 0, SelectedCraftEquipmentLayer = 0;
    List<int> SelectedCraftEquipmentIdArray;
    int PreviousUnitDetailStatus = 0;
    List<int> PossibleChangeSkinList;
    List<int> TutorialbackUpPartyList;

    std::string EnemyUserName;
    int GrandArenaBattleNo = 0;   // from 1 to 3
    int SelectedReplayWave = 0;
    int ReplayBattleId = 0;
    int GachaDrawType = -1;
    eSystemId OpeningShopSystemId = eSystemId::NORMAL_SHOP;
    bool IsNextDayFirstClanBattleTop = false;

    void InitXorShiftRandom(int seed);
    // The battle fills the record.
    Shared<UnitDamageInfo> CreateDamageData(int unitId, int viewerId, int rarity, bool isEnemy, int enemyColorId);
    void ArenaBattleWaveStart(int battleCount);   // the next battle of a grand arena fight, from 1
    List<Shared<UnitDamageInfo>> GetGrandArenaWaveDamageInfo(int waveIndex) const;
    int GrandArenaWinCount() const;

    // News that came along with an answer
    List<CoopNotification> CoopNotificationList;
    Shared<CoopNotification> TempCoopNotification;   // of the last answer
    List<Shared<EquipDonateNotification>> EquipDonateNotificationList;
    void InitNotification(const Shared<Notification>& notification);   // with the player's whole state
    void UpdateNotification(const Shared<Notification>& notification);
};
