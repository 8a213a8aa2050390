// One mission in its list: what is to be done, how far the player is, and what he gets for it. The rewards of a season
// pack look the same.
#pragma once

#include "engine/base/Callback.h"
#include "outgame/mission/MissionData.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UIProgressBar;
class UISprite;
class UITexture;
namespace TaskImplUtility {
struct ParamCommonMissionAccept;
}

// Asks the server for one reward, or for all of a kind with a mission id of 0.
using MissionAcceptFunction =
    Action<eMissionType, int, int, Action<const TaskImplUtility::ParamCommonMissionAccept&>>;

struct MissionListActions {
    MissionAcceptFunction missionAcceptApiExecFunc;
    Action<const TaskImplUtility::ParamCommonMissionAccept&> onReceivedReward;
    Action<const MasterMissionDataWrapper&> onChallenge;   // the player wants to do it now
};

class PartsMissionReward final : public Component {
public:
    void Initialize(const InventoryInfo& reward);
    void InitializeRoomItem(int missionId, int index);   // it reaches another level

    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> iconButton;
    Ref<UITexture> rewardTexture;
    Ref<CustomUILabel> label;
};

class PartsMissionList final : public CustomUIScrollContentObject {
public:
    void Initialize(Shared<MissionData> missions, int id, const MissionListActions& actions);
    void InitializeSeasonPack(Shared<MissionData> missions, const UserSeasonPackInfo& pack,
                              const MissionListActions& actions);

    // Whether a button can lead to the place where such a mission is done.
    static bool isChangeViewId(const MasterMissionDataWrapper& mission);

    void Fields(FieldList& list) override;

private:
    void Wake() override;

    void Begin(Shared<MissionData> missions, int id, int buyId, const MissionListActions& actions);
    void ShowCategory(int category);
    void ShowStatus(eMissionStatusType status);
    void ShowProgress(int current, int maximum, bool isPercent);
    void ShowRewards(const List<InventoryInfo>& rewards);
    void onClickAccepting();
    void onDisabledClickAccepting();
    void onSucceededAccepting(const TaskImplUtility::ParamCommonMissionAccept& result);
    void onDisabledClickChallenge();

    Ref<CustomUILabel> description, categoryLabel;
    Ref<UISprite> categoryIcon;
    Ref<CustomUIButton> acceptButton, challengeButton;
    Ref<UISprite> badgeDailyNoticeIcon;   // one of today's that is still to be done
    Ref<UIProgressBar> progressBar;
    Ref<CustomUILabel> progressLabel;
    Ref<SceneObject> completeObj, clear_mask;
    List<Ref<PartsMissionReward>> missionRewards;

    Shared<MissionData> missionData;
    int missionId = 0;
    int seasonPackBuyId = -1;   // -1: an ordinary mission
    eMissionReceiveStatus receiveStatus{};
    eMissionStatusType currentMissionStatus{};
    MasterMissionDataWrapper masterDataWrapper;
    MissionListActions functions;
};

// The missions of one tab: first the season packs whose reward waits, last those that were received.
class PartsMissionListController final : public CustomUIScrollContentController {
public:
    void MissionListCreate(eMissionType type, int filter, Shared<MissionData> missions, MissionListActions actions);
    void SetFilter(int filter);   // an eSortFilterType: those come first
    void SetDisplayedMissionIdtoUserData();   // what was shown counts as seen

private:
    void sortList();
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    eMissionType missionType{};
    int sortFilterType = 0;
    Shared<MissionData> missionData;
    MissionListActions functions;
    List<Shared<UserMissionInfo>> userMissionInfoList;
    List<Shared<UserSeasonPackInfo>> userSeasonPackInfoList, userSeasonPackInfoListReceived;
    Dictionary<int, eMissionType> newCheckedMissionIdList;   // first shown during this visit
};
