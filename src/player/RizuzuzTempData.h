// What the screens of story events hand to each other, and how the chosen event stands for the player.
#pragma once

#include "data/EventStatus.h"
#include "data/InventoryInfo.h"
#include "data/SystemIdDefine.h"
#include "engine/base/Dictionary.h"
#include "player/BoxGachaTempData.h"

struct ContinuousUnit;
struct EventEnemyInfo;
struct EventQuizInfo;
struct RizuzuzBossBattleFinishReceiveParam;
struct RizuzuzBossBattleStartReceiveParam;
struct RizuzuzEventBossStatus;
struct RizuzuzQuestFinishReceiveParam;
struct RizuzuzSpecialBattleFinishReceiveParam;
struct RizuzuzSpecialBattleStartReceiveParam;
struct RizuzuzTopReceiveParam;
struct RizuzuzUserEventQuest;
struct UnitDamageInfo;
enum class eRizuzuzBossDifficulity : int;
namespace Master {
struct RizuzuzBoss;
struct RizuzuzDescription;
struct RizuzuzQuest;
struct RizuzuzQuestArea;
struct RizuzuzQuestCondition;
}
namespace RizuzuzDefine {
enum class eEventTutorialId : int;
}

// Something that the event's map explains at the next visit. The device keeps it.
struct EventTutorialData {
    void Fields(FieldList& list);

    int Param1ToInt() const;   // 0 if it is no number

    int EventId = 0;
    RizuzuzDefine::eEventTutorialId TutorialId{};
    std::string Param1, Param2;
};

struct SpecialBattleGauge {
    int MinHp = 0, MaxHp = 0;
    int ColorIndex = 0;
};

struct RizuzuzTempData : BoxGachaTempData {
    // The events that run
    void InitEventStatus(const List<Shared<EventStatus>>& statuses);
    bool IsEventEnable(int eventId) const;
    eEventPeriod GetEventPeriod(int eventId) const;
    eEventPeriod GetSelectEventPeriod() const { return GetEventPeriod(SelectedEventId); }
    void SetEventPeriod(int eventId, eEventPeriod period) { eventPeriodDictionary.Set(eventId, period); }
    List<Shared<EventStatus>> EventStatusList;

    // The chosen one. Whoever enters an event calls this; another event begins with nothing chosen.
    void InitializeRizuzuzData(int eventId);
    int SelectedEventId = 0;
    Dictionary<int, Ref<const Master::RizuzuzQuest>> MasterRizuzuzQuestDic;   // its rows, by their keys
    Dictionary<int, Ref<const Master::RizuzuzQuestArea>> MasterRizuzuzQuestAreaDic;
    Dictionary<int, Ref<const Master::RizuzuzQuestCondition>> MasterRizuzuzQuestConditionDic;
    Dictionary<int, Ref<const Master::RizuzuzBoss>> MasterRizuzuzBossDic;
    Dictionary<int, Ref<const Master::RizuzuzDescription>> MasterRizuzuzDescriptionDic;

    // How it stands, by the server's last answers
    bool IsExecutedRizuzuzTopApi = false;             // the next screen needn't ask again
    Shared<RizuzuzTopReceiveParam> TopReceiveParam;   // empty before the first visit
    void SetQuests(const List<RizuzuzUserEventQuest>& quests);
    bool IsAreaUnlock(int areaId) const;
    Dictionary<int, Shared<RizuzuzUserEventQuest>> RizuzuzUserEventQuestDic;
    Dictionary<SystemIdDefine::AreaType, List<int>> RizuzuzAreaTypeQuestAreaIdDic;   // those that are open, in order
    void SetBosses(const List<RizuzuzEventBossStatus>& bosses);
    Ref<const Master::RizuzuzBoss> GetBossData(eRizuzuzBossDifficulity difficulty) const;
    List<Shared<RizuzuzEventBossStatus>> RizuzuzEventBossStatusList;
    void SetRizuzuzQuizInfo(const EventQuizInfo& quiz);
    void SetRizuzuzQuizInfos(const List<EventQuizInfo>& quizzes);
    Shared<EventQuizInfo> GetQuizInfo(int quizId) const { return quizInfoDic.Get(quizId, nullptr); }
    bool IsQuizClear(int quizId) const;

    // Where the player is
    int SelectedQuestId = -1, SelectedAreaId = -1, SelectedQuizId = -1;
    int ViewRizuzuzMapStartId = -1;   // the quest at which the map opens
    SystemIdDefine::AreaType SelectedAreaType{};
    int PlayerUnitId = 0;             // who walks on the map; 0: the player's favourite
    bool IsOpenStoryDialog = false;   // the event's top is to open its stories
    int UnlockStoryId = -1;           // a story that is new, until it was announced
    bool SelectedQuizClear = false;   // it had been answered before
    bool IsHardUnlockPerform = false, IsHardTutorialPerform = false;   // both were shown

    // The boss that he fights
    void SetSelectedBoss(int bossId);
    int SelectedBossId = 0;
    int BeforeSelectedBossKillNum = 0, BeforeTotalBossKillNum = 0;
    int SelectedBossSkipCount = 0;
    int ForceOpenBossDialogDifficulity = -1;   // whose panel opens by itself
    bool BossSkipReleaseCheckEnable = false;   // the result is to tell whether he can be skipped now
    List<InventoryInfo> BossQuestRewardInfoList, BossFirstRewardInfoList, BossWinRewardInfoList;
    Shared<RizuzuzQuestFinishReceiveParam> QuestFinishReceiveParam;
    Shared<RizuzuzBossBattleStartReceiveParam> BossBattleStartReceiveParam;
    Shared<RizuzuzBossBattleFinishReceiveParam> BossBattleFinishReceiveParam;

    // The special one: what a battle takes along from mode to mode
    int CurrentSpecialBattleMode = 0;
    bool PlayNextMode = false;
    int BossHp = 0;
    bool IsSpecialBossTutorialReserve = false;
    std::string SpecialBattleBattleLog;
    List<Shared<UnitDamageInfo>> SpecialBattleDamageInfo;
    List<Shared<ContinuousUnit>> SpecialBattleHpInfo;
    List<Shared<EventEnemyInfo>> SpecialFinishEnemyInfoList;
    Dictionary<int, SpecialBattleGauge> SpecialBattleGaugeDic;   // by mode
    Shared<RizuzuzSpecialBattleStartReceiveParam> SpecialBattleStartReceiveParam;
    Shared<RizuzuzSpecialBattleFinishReceiveParam> SpecialBattleFinishReceiveParam;

    // What the map explains next. Each event remembers one thing.
    void SetTutorial(RizuzuzDefine::eEventTutorialId tutorialId, const std::string& param1,
                     const std::string& param2 = "");
    bool LoadTutorialReserve();   // false: there is none
    void ResetTutorial();
    bool IsCustomTutorialReserveMap() const;   // a new area
    EventTutorialData TutorialData;
    int TutorialAdvId = 0;   // which of the event's stories explains something next, by its last three digits

private:
    void AllClear();

    Dictionary<int, eEventPeriod> eventPeriodDictionary;
    Dictionary<int, Shared<EventQuizInfo>> quizInfoDic;
};
