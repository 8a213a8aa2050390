// The missions in their tabs: what can be received, how far the player is, and how long today's still last. The missions
// of story events are shown by the same panel on a screen of their own.
#pragma once

#include "core/ManagerSingleton.h"
#include "core/time/TimeUtil.h"
#include "outgame/mission/PartsMissionList.h"

class TabObject;
struct EmblemTempData;
enum class eSystemId : int;
namespace SortDefine {
enum class eSortFilterType : int;
}

// What a tab tells of its missions
struct MissionNotification {
    void Fields(FieldList& list);

    Ref<UISprite> AchievementConutSprite;       // the badge behind the number
    Ref<CustomUILabel> AchievementCountLabel;   // of those that can be received
    Ref<UISprite> NoticeIconSprite;             // there is something to do
    Ref<UISprite> LockIconSprite;
};

class PartsMissionMain final : public Component, private ManagerReferences {
public:
    using RefreshFunction = Action<Action<>>;   // asks the server how the missions stand, and calls back

    void Initialize(Shared<MissionData> missions, RefreshFunction refresh, MissionAcceptFunction accept,
                    bool useSpecialTab, bool isEvent);
    void Termination();
    void LockSpecialTab() { LockTab(eMissionType::Special); }
    void LockEmblemTab() { LockTab(eMissionType::Emblem); }

    void Fields(FieldList& list) override;

private:
    void SetUpTabs(bool useSpecialTab);
    void LockTab(eMissionType type);
    void TellWhyLocked(eMissionType type);
    eMissionType FirstTab() const;
    void changeTab(eMissionType type);
    void onClickFilter();
    void SetFilter(SortDefine::eSortFilterType filter);
    void updateMissionList();
    void updateStatus();
    void updateMissionBadge();
    void ShowTimeLeft(const TimeUtil::TimeLeftParam& left);

    // Receiving
    void onClickAllGetButton();
    void onSucceededAccepting(const TaskImplUtility::ParamCommonMissionAccept& result);
    void openRewardDialogAndUpdateMissionInfo(const TaskImplUtility::ParamCommonMissionAccept& result);
    void openRoomItemLevelUpDialog(int missionId);
    void AddObtainedEmblems(const List<InventoryInfo>& rewards);
    void appearNewIcon(bool hasNew);
    void checkLevelUp();

    // Going there: MissionChallenge.cpp
    void onChallengeChangeView(const MasterMissionDataWrapper& mission);
    void changeView(eSystemId systemId);

    Ref<TabObject> useTabObject;                      // four tabs, of which the last ones may be hidden
    List<MissionNotification> missionNotifications;   // one for each
    Ref<PartsMissionListController> missionList;
    Ref<CustomUIButton> allGetButton, filterButton;
    Ref<CustomUILabel> resetTimeLabel, missionClearNumLabel, filterButtonLabel;

    Shared<MissionData> missionData;
    RefreshFunction missionIndexApiExecFunc;
    MissionAcceptFunction missionAcceptApiExecFunc;
    bool isEventMission = false;
    List<eMissionType> tabSettingMissionTypeList;   // the tabs that there are
    eMissionType selectedMissionTab = eMissionType::Daily;
    SortDefine::eSortFilterType missionFilterType{};   // of emblem missions
    Shared<EmblemTempData> tempData;
    int beforeTeamLevel = 0;
    Routine timerIE;
};
