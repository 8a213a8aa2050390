/*
 * Runs the mission screen: tabs, badges, the filter for emblems, the daily countdown, and what
 * follows when rewards are received. Initialize sets up the tabs, and changeTab and
 * updateMissionList then draw from the shared MissionData. Receiving a single reward and receiving
 * all of a tab both pass through openRewardDialogAndUpdateMissionInfo, which shows what was gained
 * and goes on to checkLevelUp. That step either redraws the list or, after a level up, asks the
 * server for the missions again before redrawing. The requests themselves are functions given by
 * the owner, so the same screen serves usual and event missions.
 */
#include "outgame/mission/PartsMissionMain.h"

#include "core/SingletonTree.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/TutorialRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterEventGachaData.h"
#include "data/master/room/MasterRoomItem.h"
#include "engine/ui/UISprite.h"
#include "outgame/emblem/EmblemDialogs.h"
#include "outgame/emblem/EmblemTempData.h"
#include "outgame/emblem/SortUtility.h"
#include "outgame/mission/MissionAnswers.h"
#include "outgame/mission/MissionUtility.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/reward/PartsDialogMissionRewardAccept.h"
#include "outgame/reward/RewardDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/FooterController.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS(MissionNotification, AchievementConutSprite, AchievementCountLabel, NoticeIconSprite, Optional(LockIconSprite))
FIELDS(PartsMissionMain, useTabObject, missionNotifications, missionList, allGetButton, filterButton,
       filterButtonLabel, resetTimeLabel, missionClearNumLabel)

using SortDefine::eSortFilterType;
using TaskImplUtility::ParamCommonMissionAccept;

static eTextId NameOfTab(eMissionType type)
{
    return type == eMissionType::Daily     ? eTextId::MISSION_TYPE_DAILY
           : type == eMissionType::Always  ? eTextId::MISSION_TYPE_ALWAYS
           : type == eMissionType::Special ? eTextId::MISSION_TYPE_SPECIAL
                                           : eTextId::EMBLEM_TITLE;
}

void PartsMissionMain::Initialize(Shared<MissionData> missions, RefreshFunction refresh, MissionAcceptFunction accept,
                                  bool useSpecialTab, bool isEvent)
{
    FindManagers();
    missionData = std::move(missions);
    missionIndexApiExecFunc = std::move(refresh);
    missionAcceptApiExecFunc = std::move(accept);
    isEventMission = isEvent;
    // Needed before changeTab below, because SetFilter reads the player's emblems from it.
    tempData = CreateSingletonTree<PartsMissionMain>().Get<EmblemTempData>();
    // The level to compare with in checkLevelUp; it has to be read before any reward can raise it.
    beforeTeamLevel = UserData::Instance()->UserInfo->TeamLevel;
    allGetButton->onClick = {Bind(this, &PartsMissionMain::onClickAllGetButton)};
    filterButton->onClick = {Bind(this, &PartsMissionMain::onClickFilter)};
    // The tabs have to be known first: FirstTab goes through their list, and changeTab looks up
    // the position of its type there.
    SetUpTabs(useSpecialTab);
    changeTab(FirstTab());
    tutorialMgr->SetTutorialButtonInfo({TutorialDefine::SceneID::MISSION_ALL_RECEVE, allGetButton});
}

void PartsMissionMain::SetUpTabs(bool useSpecialTab)
{
    // The position in this list is also the index of the tab button and of its notification, so
    // the order here is the order on screen.
    tabSettingMissionTypeList = {eMissionType::Daily, eMissionType::Always};
    if (useSpecialTab)
        tabSettingMissionTypeList.Add(eMissionType::Special);
    // An emblem tab needs both the feature to be released and at least one mission to show in it.
    if (UserUtil::IsReleaseEmblem() && missionData->EmblemMissionData.Count() > 0)
        tabSettingMissionTypeList.Add(eMissionType::Emblem);
    // Goes through the buttons rather than the types, so that buttons without a type are hidden.
    // Locks and badges start switched off; LockTab and updateMissionBadge turn on what is needed.
    for (int i = 0; i < useTabObject->Buttons().Count(); i++) {
        bool isUsed = i < tabSettingMissionTypeList.Count();
        useTabObject->Buttons()[i].button->SetActive(isUsed);
        SetActiveWithCheck(missionNotifications[i].LockIconSprite, false);
        missionNotifications[i].AchievementConutSprite->SetActive(false);
        missionNotifications[i].NoticeIconSprite->SetActive(false);
        if (isUsed)
            useTabObject->SetTabLabel(i, NameOfTab(tabSettingMissionTypeList[i]));
    }
    // The first callback is for choosing a tab, the second explains one that is locked. Both turn
    // the button's index back into a type.
    useTabObject->SetTabButtonCallback(
        Bind(this, [this](int tab) { changeTab(tabSettingMissionTypeList[tab]); }),
        Bind(this, [this](int tab) { TellWhyLocked(tabSettingMissionTypeList[tab]); }));
}

void PartsMissionMain::LockTab(eMissionType type)
{
    int tab = tabSettingMissionTypeList.IndexOf(type);
    // The type may have no tab on this screen, and then there is nothing to lock.
    if (tab < 0)
        return;
    SetActiveWithCheck(missionNotifications[tab].LockIconSprite, true);
    useTabObject->SetForceDisableButton(tab);
}

// An event's special missions come with its special boss, after the boxes of prizes that aren't repeated.
void PartsMissionMain::TellWhyLocked(eMissionType type)
{
    // The number told is one less than repeat_step of the selected event's gacha: a repeat_step of
    // 6 makes the text say 5. Without a gacha for that event the text below is shown instead.
    if (type == eMissionType::Special)
        for (auto gacha : masterDataMgr->masterEventGachaData->dictionary())
            if (gacha->event_id == TempData::Instance()->RizuzuzTemp.SelectedEventId)
                return viewMgr->OpenNoticeWindow(
                    ConstText::Format(eTextId::RIZUZUZ_SPECIAL_MISSION_LOCK_TEXT, gacha->repeat_step - 1));
    viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_EMBLEM_MISSION_LOCK_TEXT);
}

// Season packs are listed with the daily missions.
static int CountToReceive(const MissionData& missions, eMissionType type)
{
    return missions.GetMissionAcceptNum(type) + (type == eMissionType::Daily ? missions.GetSeasonPackAcceptNum() : 0);
}

// Where something waits, or else where something is still to be done; for emblems nobody is sent there.
eMissionType PartsMissionMain::FirstTab() const
{
    const MissionData& missions = *missionData;
    // The tutorials come before any count, as they need a certain tab to be open.
    if (TutorialState::IsStartTutorial())
        return eMissionType::Always;
    if (TutorialState::IsLogin2DayTutorial())
        return eMissionType::Daily;
    // Takes the first tab in screen order that has something to receive.
    for (eMissionType type : tabSettingMissionTypeList)
        if (CountToReceive(missions, type) > 0)
            return type;
    if (missions.NoClearDailyCount > 0)
        return eMissionType::Daily;
    // The special tab opens just when the stationary missions have nothing left to do and the
    // special ones do. If nothing is open anywhere, the stationary tab is the fallback.
    return missions.NoClearStationaryCount == 0 && missions.NoClearSpecialCount > 0 ? eMissionType::Special
                                                                                    : eMissionType::Always;
}

void PartsMissionMain::changeTab(eMissionType type)
{
    // Set first, because updateMissionList and the steps below it read the selected type from this
    // field.
    selectedMissionTab = type;
    useTabObject->SetSelectedTab(tabSettingMissionTypeList.IndexOf(type));
    // The saved filter is restored each time the emblem tab opens, but not for the emblem missions
    // of an event.
    bool hasFilter = type == eMissionType::Emblem && !isEventMission;
    filterButton->SetActive(hasFilter);
    if (hasFilter)
        SetFilter(static_cast<eSortFilterType>(saveDataMgr->ViewStationaryMissionSortFilterTypeEmblem()));
    updateMissionList();
}

void PartsMissionMain::SetFilter(eSortFilterType filter)
{
    auto filters = SortUtility::GetSortFilterDic(tempData->MyEmblemList, true);
    // A saved filter may not be on offer with the emblems the player has now; the screen then
    // falls back to NONE, so that the lookup for the label uses a key that was checked or this
    // one.
    missionFilterType = filters.ContainsKey(filter) ? filter : eSortFilterType::NONE;
    filterButtonLabel->SetText(filters[missionFilterType]);
}

void PartsMissionMain::onClickFilter()
{
    Dialogs::OpenSortDialog(missionFilterType, Bind(this, [this](eSortFilterType filter) {
                                // The filter has to be set before the list is rebuilt, since
                                // updateMissionList passes missionFilterType on. The choice is
                                // also saved, so that it returns when the tab is next opened.
                                SetFilter(filter);
                                saveDataMgr->SetViewStationaryMissionSortFilterTypeEmblem(static_cast<int>(filter));
                                saveDataMgr->Save();
                                updateMissionList();
                            }));
}

void PartsMissionMain::updateMissionList()
{
    // Brings badges, countdown and buttons in line with the data before the list is built.
    updateStatus();
    // The functions are handed over anew with each rebuild. Receiving from a single card comes
    // back to this screen by way of onReceivedReward.
    missionList->MissionListCreate(
        selectedMissionTab, static_cast<int>(missionFilterType), missionData,
        {.missionAcceptApiExecFunc = missionAcceptApiExecFunc,
         .onReceivedReward = Bind(this, &PartsMissionMain::openRewardDialogAndUpdateMissionInfo),
         .onChallenge = Bind(this, &PartsMissionMain::onChallengeChangeView)});
    // The footer can be absent, so its icon is refreshed just when there is one.
    if (auto footer = viewMgr->Footer())
        footer->UpdateFooterNoticeIcon(eViewCategory::HOME);
}

void PartsMissionMain::updateStatus()
{
    updateMissionBadge();
    bool isDaily = selectedMissionTab == eMissionType::Daily;
    // A countdown still running from the tab before would go on writing to the label, over the
    // text for no limit or beside a second countdown.
    StopRoutine(timerIE);
    if (isDaily)
        timerIE = UserData::Instance()->TimeData.StartTimeLeft(this, missionData->DailyResetTime,
                                                               Bind(this, &PartsMissionMain::ShowTimeLeft));
    else
        resetTimeLabel->SetText(eTextId::NO_TIME_LIMIT);
    missionClearNumLabel->SetText(eTextId::PROGRESS_PARAM,
                                  missionData->GetMissionNum(selectedMissionTab, eMissionStatusType::AlreadyReceive),
                                  missionData->GetMissionAchievementNum(selectedMissionTab));
    // Uses the same count as the badge, so on the daily tab a waiting season pack is enough to
    // enable the button.
    allGetButton->SetEnabled(CountToReceive(*missionData, selectedMissionTab) > 0);
}

void PartsMissionMain::ShowTimeLeft(const TimeUtil::TimeLeftParam& left)
{
    // At the end the label stays at zero, and the player is told that the date has changed, as the
    // daily missions shown belong to the day before.
    if (left.isEnd) {
        resetTimeLabel->SetText(eTextId::TIME_ZERO);
        viewMgr->ShowDialogDateChanged();
    } else if (left.day > 0 || left.hour > 0)
        resetTimeLabel->SetText(eTextId::TIME_HOUR_MINUTE, left.day * 24 + left.hour, left.minute);
    else
        resetTimeLabel->SetText(eTextId::TIME_MINUTE_SECOND, left.minute, left.second);
}

void PartsMissionMain::updateMissionBadge()
{
    // Both counts are refreshed first, since the rows may have changed after a reward and the
    // badges below depend on them.
    missionData->UpdateEnableReceiveMissionCount();
    missionData->UpdateDailyChallengeCount();
    for (int i = 0; i < tabSettingMissionTypeList.Count(); i++) {
        eMissionType type = tabSettingMissionTypeList[i];
        int count = CountToReceive(*missionData, type);
        missionNotifications[i].AchievementConutSprite->SetActive(count > 0);
        missionNotifications[i].AchievementCountLabel->SetTextNum(count);
        // The notice gives way to the number: it appears on the daily tab when nothing waits there
        // but something can still be done today.
        missionNotifications[i].NoticeIconSprite->SetActive(type == eMissionType::Daily && count == 0 &&
                                                            missionData->DailyChallengeCount > 0);
    }
}

void PartsMissionMain::onClickAllGetButton()
{
    // The tutorial receives its rewards through its own step update. The stored answer is
    // converted to the common form, so that both ways end in onSucceededAccepting.
    if (TutorialState::IsStartTutorial()) {
        tutorialMgr->SetTutorialApiTask(TutorialDefine::eApiTask::MISSION_ACCEPT, true);
        TutorialUtility::ExecTaskUpdateStep(Bind(this, [this] {
            // When what is left can't be received at the moment, a notice is shown and no request
            // is sent.
            onSucceededAccepting(TaskImplUtility::CommonOf(*UserData::Instance()->TutorialMissionAccept));
        }));
    } else if (missionData->IsMissionDisableReceiveOnly(selectedMissionTab))
        viewMgr->OpenNoticeWindow(eTextId::MISSION_DISABLE_RECEIVE_NOTICE);
    else
        missionAcceptApiExecFunc(selectedMissionTab, 0, 0, Bind(this, &PartsMissionMain::onSucceededAccepting));
}

// Those that would have been too much stamina together can still be received one by one.
void PartsMissionMain::onSucceededAccepting(const ParamCommonMissionAccept& result)
{
    // The rows are changed here without loading the list again. This has to happen before the
    // dialog opens, because what follows the dialog redraws from them. Rows with another receive
    // status stay waiting.
    for (const auto& [missionId, info] : *missionData->GetMissionInfo(selectedMissionTab))
        if (info->MissionStatus == static_cast<int>(eMissionStatusType::EnableReceive) &&
            info->ReceiveStatus == static_cast<int>(eMissionReceiveStatus::BothEnable))
            info->MissionStatus = static_cast<int>(eMissionStatusType::AlreadyReceive);
    missionData->SetUserSeasonPackReceivedAll(1);
    soundMgr->PlaySe(eSE::SYS_RECIEVE_GIFT);
    openRewardDialogAndUpdateMissionInfo(result);
    if (selectedMissionTab == eMissionType::Emblem)
        appearNewIcon(true);
}

void PartsMissionMain::openRewardDialogAndUpdateMissionInfo(const ParamCommonMissionAccept& result)
{
    // Emblems are noted before the dialog opens, and the icons show something new just when the
    // answer holds rewards.
    if (selectedMissionTab == eMissionType::Emblem) {
        AddObtainedEmblems(result.Rewards);
        appearNewIcon(!result.Rewards.IsEmpty());
    }
    // Each branch below has to end in this step, or the list would keep its old state and a level
    // up would go unnoticed.
    Action<> goOn = Bind(this, &PartsMissionMain::checkLevelUp);
    // A lone room item without other rewards gets a dialog of its own with its levels. Any other
    // gain goes to the common reward dialog, which also takes the room item missions; with no gain
    // the flow goes straight on.
    if (result.Rewards.IsEmpty() && result.RoomItemLvUpMissionIdList.Count() == 1)
        openRoomItemLevelUpDialog(result.RoomItemLvUpMissionIdList[0]);
    else if (!result.Rewards.IsEmpty() || !result.RoomItemLvUpMissionIdList.IsEmpty())
        Dialogs::OpenRewardAccept(eAcceptType::MISSION, RewardUtility::CreateRewardinfoListForDisplay(result.Rewards),
                                  result.AddPresentCount > 0, result.FlagExchangeTeamExp, "", "", goOn,
                                  result.RoomItemLvUpMissionIdList);
    else
        goOn();
}

void PartsMissionMain::openRoomItemLevelUpDialog(int missionId)
{
    // The list may be empty, so its first entry is read just after that check. Just this first
    // entry is used for the item and the levels in the text.
    List<MissionRoomLevelUpInfo> infos = MissionUtility::ListUpMissionRoomLevelUpInfo(missionId);
    auto item = infos.IsEmpty() ? nullptr : masterDataMgr->masterRoomItem->Get(infos[0].RoomItemId);
    if (!item)   // the server knows furniture that this device doesn't
        return checkLevelUp();
    dialogMgr->OpenSubmit(
        ConstText::Name(eTextId::MISSION_ROOM_ITEM_LVUP_TITLE),
        ConstText::Format(eTextId::MISSION_ROOM_ITEM_LVUP_TEXT, item->name, infos[0].MinLevel, infos[0].MaxLevel),
        {.alert = ConstText::Format(eTextId::MISSION_ROOM_ITEM_LVUP_ALERT, item->name),
         .label = DialogSubmit::eButtonLabel::CLOSE,
         .onClose = Bind(this, &PartsMissionMain::checkLevelUp)});
}

// Their screen marks them as new.
void PartsMissionMain::AddObtainedEmblems(const List<InventoryInfo>& rewards)
{
    // Other kinds of reward are passed over, and an emblem already noted isn't added twice.
    for (const InventoryInfo& reward : rewards)
        if (reward.Type == eInventoryType::Emblem)
            tempData->ObtainEmblemIdList.AddIfNoContains(reward.Id);
}

// The menu leads to the emblems.
void PartsMissionMain::appearNewIcon(bool hasNew)
{
    // Both flags are set before the footer redraws, and false takes the icons away again. They are
    // saved at once, so the state outlasts this screen.
    saveDataMgr->SetIsAppearFooterMenuNewIcon(hasNew);
    saveDataMgr->SetIsAppearMenuEmblemNewIcon(hasNew);
    viewMgr->Footer()->UpdateNewIcon();
    saveDataMgr->Save();
}

// Another level may bring other missions, and open features.
void PartsMissionMain::checkLevelUp()
{
    int level = UserData::Instance()->UserInfo->TeamLevel;
    // The new level is stored at the same time as the old one is read, so the same rise isn't
    // announced again after the next reward.
    int before = std::exchange(beforeTeamLevel, level);
    // Without a rise the local rows are still right, and redrawing them is enough.
    if (before >= level)
        return updateMissionList();
    // Going from 14 to 16 passes 16 as the new level and 2 as the gain. The check for released
    // features waits until this dialog calls back.
    Dialogs::OpenPlayerLevelUp(level, level - before,
                               Bind(this, [] { Dialogs::CheckAndOpenContentRelease(nullptr); }));
    // The list is redrawn when the refreshed missions have arrived, not before; this request
    // doesn't depend on the dialog's callback.
    missionIndexApiExecFunc(Bind(this, &PartsMissionMain::updateMissionList));
}

void PartsMissionMain::Termination()
{
    // Without missionData the screen was never initialised, and there is nothing shown to record.
    // Otherwise the missions that were shown are saved as seen on leaving.
    if (missionData)
        missionList->SetDisplayedMissionIdtoUserData();
}
