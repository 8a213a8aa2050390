/*
 * Asks the server for the chosen event's missions and shows them on the common mission panel.
 * StartView must choose the event first, since the requests here carry the selected event's id.
 * The answer leads to Show, which gives the panel its data and the means to reload and to accept;
 * a refusal at the start leads home.
 */
#include "modes/rizuzuz/top/ViewRizuzuzMission.h"

#include "data/eNaviComment.h"
#include "data/eSystemId.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "network/ApiManager.h"
#include "outgame/mission/PartsMissionMain.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/screen/NaviCommentOfView.h"
#include "ui/screen/ViewManager.h"

FIELDS_ON(ViewBase, ViewRizuzuzMission, missionParts)

using namespace RizuzuzUtility;

void ViewRizuzuzMission::StartView()
{
    ChooseEvent();
    Ask(Bind(this, &ViewRizuzuzMission::Show), Bind(this, [this](int) { viewMgr->ChangeView(eViewId::HOME); }));
}

void ViewRizuzuzMission::Ask(Action<> onAnswer, Action<int> onRefused)
{
    apiMgr->AddRizuzuzMissionIndexPostParam({SelectedEvent().SelectedEventId});
    apiMgr->Exec(std::move(onAnswer), std::move(onRefused));
}

void ViewRizuzuzMission::Accept(eMissionType type, int missionId, int buyId,
                                Action<const TaskImplUtility::ParamCommonMissionAccept&> onAccepted)
{
    // The panel only knows the answer that mission kinds have in common, so Common() is taken from
    // the event's own answer before it is passed on.
    apiMgr->AddRizuzuzMissionAcceptPostParam(
        {SelectedEvent().SelectedEventId, static_cast<int>(type), missionId, buyId},
        Bind(this, [onAccepted](const RizuzuzMissionAcceptReceiveParam& answer) { onAccepted(answer.Common()); }));
    apiMgr->Exec();
}

void ViewRizuzuzMission::Show()
{
    ViewDefine::SetNaviComment(eViewId::RIZUZUZ_MISSION, getNaviCharaComment());
    // The panel's reload goes through Ask without a refusal handler, so unlike StartView it names
    // no screen to fall back to.
    missionParts->Initialize(UserData::Instance()->RizuzuzMissionData,
                             Bind(this, [this](Action<> onAnswer) { Ask(std::move(onAnswer)); }),
                             Bind(this, &ViewRizuzuzMission::Accept),
                             IsBossExist(GetCurrentEventBossId(eRizuzuzBossDifficulity::SPECIAL)), true);
    if (!IsReleasedContent(eSystemId::RIZUZUZ_SPECIAL_BOSS))
        missionParts->LockSpecialTab();
    if (!IsReleasedContent(eSystemId::RIZUZUZ_NORMAL_BOSS))
        missionParts->LockEmblemTab();
    // Reached only after the answer has come and the panel is filled, not straight from StartView.
    callbackStartView();
}

eNaviComment ViewRizuzuzMission::getNaviCharaComment()
{
    if (SelectedEvent().GetSelectEventPeriod() != eEventPeriod::OPEN)
        return eNaviComment::RIZUZUZ_MISSION_RESULT;
    const MissionData& missions = *UserData::Instance()->RizuzuzMissionData;
    int waiting = 0;
    // Only these three types are added up; with 2, 0 and 1 to accept, waiting is 3 and the guide
    // speaks of rewards.
    for (eMissionType type : {eMissionType::Daily, eMissionType::Always, eMissionType::Special})
        waiting += missions.GetMissionAcceptNum(type);
    return waiting ? eNaviComment::RIZUZUZ_MISSION_HAS_RECEIVE : eNaviComment::RIZUZUZ_MISSION_NO_RECEIVE;
}

void ViewRizuzuzMission::FinishView()
{
    missionParts->Termination();
    callbackFinishView();
}
