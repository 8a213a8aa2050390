/*
 * Works through lists of news and shows one entry at a time in a single sliding window. Open
 * starts the ShowNotices routine, which runs until nothing is left to show here or CancelOpen
 * stops it. Mission progress kept in UserData goes first; the text notices from TempData get their
 * turn only when FindMissionData finds nothing. An entry leaves its list once the labels are
 * filled from it, so what isn't shown waits for a later Open.
 */
#include "outgame/mission/PartsMissionNoticeWindow.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/CoopRecords.h"
#include "engine/ui/input/UIProgressBar.h"
#include "engine/ui/tween/TweenPosition.h"
#include "outgame/mission/MissionData.h"
#include "outgame/mission/MissionUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/screen/LayerDefine.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsMissionNoticeWindow, noticeWindow, twPos, questDetailLabel, progressCntLabel, gaugeParentObj, clearIconObj,
       progressMeter, multiTextLabel)

void PartsMissionNoticeWindow::Wake()
{
    FindManagers();
    sceneObject->ChangeChildObjectLayer(LayerDefine::LAYER_DIALOG);   // over dialogs, too
    noticeWindow->SetActive(false);
}

void PartsMissionNoticeWindow::Open(bool isObeyView)
{
    // Set before the check for a running routine, so a second Open still changes whether the
    // remaining notices heed the view.
    isViewCheck = isObeyView;
    if (!UserData::Instance() || notices.IsRunning())
        return;
    notices = ShowNotices();
    StartRoutine(notices);
}

bool PartsMissionNoticeWindow::isViewClanNotification(eViewId view)
{
    using enum eViewId;
    for (eViewId main : {HOME, UNIT_TOP, QUEST_TOP, GACHA_TOP, ROOM_TOP, STORY_TOP, MENU})
        if (view == main)
            return true;
    return false;
}

bool PartsMissionNoticeWindow::isViewEquipDonateNotification(eViewId view)
{
    return view == eViewId::CLAN_TOP || isViewClanNotification(view);
}

// With isViewCheck on, a view without permission holds all mission notices back, and the routine
// goes on to the texts. Usual missions go before Rizuzuz ones.
Shared<MissionData> PartsMissionNoticeWindow::FindMissionData() const
{
    auto user = UserData::Instance();
    if (!isViewCheck || viewMgr->IsMissionNoticePermission())
        for (const auto& missions : {user->UsualMissionData, user->RizuzuzMissionData})
            if (!missions->MissionNoticeList.IsEmpty())
                return missions;
    return nullptr;
}

Routine PartsMissionNoticeWindow::ShowNotices()
{
    for (;; co_await NextFrame()) {
        if (FindMissionData()) {
            // CancelOpen counts only during the one frame that follows: an earlier call is wiped
            // here. The notice it stops stays in its list.
            isCancelOpen = false;
            co_await NextFrame();
            if (std::exchange(isCancelOpen, false))
                break;
            Shared<MissionData> missions = FindMissionData();
            if (!missions)   // somebody has taken it back
                continue;
            // ShowMission gets a reference into the list, so the entry may be removed only
            // afterwards.
            ShowMission(*missions, missions->MissionNoticeList[0]);
            missions->MissionNoticeList.RemoveAt(0);
        } else if (!ShowNextText()) {
            break;
        }
        co_await SlideInAndOut();
    }
}

// Co-op calls go before donations. Entries that don't suit the current view stay in their lists,
// so false can also mean that there are some, but not for this view.
bool PartsMissionNoticeWindow::ShowNextText()
{
    auto temp = TempData::Instance();
    eViewId view = viewMgr->CurrentViewId();
    if (isViewClanNotification(view) && !temp->CoopNotificationList.IsEmpty()) {
        ShowText(ConstText::Format(eTextId::CLAN_COOP_NOTIFICATION_DETAIL, temp->CoopNotificationList[0].Name));
        temp->CoopNotificationList.RemoveAt(0);
        return true;
    }
    if (isViewEquipDonateNotification(view) && !temp->EquipDonateNotificationList.IsEmpty()) {
        ShowText(ConstText::Name(eTextId::EQUIPMENT_REQUEST_DONATED));
        temp->EquipDonateNotificationList.RemoveAt(0);
        return true;
    }
    return false;
}

void PartsMissionNoticeWindow::ShowMission(const MissionData& missions, const MissionNotice& notice)
{
    MasterMissionDataWrapper mission = missions.CreateMasterDataWrapper(notice.MissionId);
    int needed = std::max(1, mission.ConditionNum);   // 0: the master data don't know it
    // 3 of 8 gives 0.375, and the percent text says 37 because the cast drops the rest. 9 of 8 is
    // held at 1, though the count label still says 9.
    float part = std::clamp(static_cast<float>(notice.Count) / static_cast<float>(needed), 0.0f, 1.0f);
    questDetailLabel->SetText(TextUtil::ReplaceNewLine(mission.Description));
    if (MissionUtility::IsPercentProgress(mission))
        progressCntLabel->SetText(eTextId::PERCENT, static_cast<int>(part * 100));
    else
        progressCntLabel->SetText(eTextId::PROGRESS_PARAM, notice.Count, mission.ConditionNum);
    progressMeter->SetValue(part);
    clearIconObj->SetActive(part >= 1);
    questDetailLabel->SetActive(true);
    gaugeParentObj->SetActive(true);
    multiTextLabel->SetActive(false);
}

void PartsMissionNoticeWindow::ShowText(const std::string& text)
{
    multiTextLabel->SetText(text);
    multiTextLabel->SetActive(true);
    questDetailLabel->SetActive(false);
    gaugeParentObj->SetActive(false);
}

// ShowNotices awaits this to the end, so the next notice can't overwrite the labels while the
// window is still visible.
Routine PartsMissionNoticeWindow::SlideInAndOut()
{
    constexpr float WINDOW_HOLD_SECONDS = 2;
    noticeWindow->SetActive(true);
    twPos->ResetToBeginning();
    twPos->PlayForward();
    while (twPos->IsEnabled())
        co_await NextFrame();
    co_await Seconds(WINDOW_HOLD_SECONDS);
    twPos->PlayReverse();
    while (twPos->IsEnabled())
        co_await NextFrame();
    noticeWindow->SetActive(false);
}
