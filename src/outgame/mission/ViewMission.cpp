/*
 * Runs the missions screen by getting the missions first and only then filling the panel.
 * StartView asks for them, Show hands the panel the usual missions together with this view's two
 * request functions, and FinishView shuts the panel down again. The panel thus reaches the server
 * through the view.
 */
#include "outgame/mission/ViewMission.h"

#include "network/ApiManager.h"
#include "outgame/mission/MissionRequests.h"
#include "outgame/mission/PartsMissionMain.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/UserData.h"

FIELDS_ON(ViewBase, ViewMission, missionParts)

void ViewMission::StartView()
{
    if (TutorialState::IsStartTutorial())
        tutorialMgr->SetTutorialApiTask(TutorialDefine::eApiTask::MISSION_INDEX, true);
    missionIndexApiExecFunc(Bind(this, &ViewMission::Show));
}

void ViewMission::Show()
{
    missionParts->Initialize(UserData::Instance()->UsualMissionData, Bind(this, &ViewMission::missionIndexApiExecFunc),
                             Bind(this, &ViewMission::missionAcceptApiExecFunc), false, false);
    // Reported only now, when the panel has its missions, and not at the end of StartView.
    callbackStartView();
}

void ViewMission::missionIndexApiExecFunc(Action<> finished)
{
    if (TutorialState::IsStartTutorial()) {   // it has brought them
        finished();
        return;
    }
    Shared<MissionData> missions = UserData::Instance()->UsualMissionData;
    // The handler holds on to missions, so the flag is cleared on the same object it was read
    // from, and not before the answer is in.
    apiMgr->AddMissionIndexPostParam(
        {.requestFlag = missions->GetMissionRequestFlag()},
        Bind(this, [missions](const MissionIndexReceiveParam&) { missions->ResetMissionRequestFlag(); }));
    apiMgr->Exec(std::move(finished));
}

void ViewMission::missionAcceptApiExecFunc(eMissionType type, int missionId, int buyId,
                                           Action<const TaskImplUtility::ParamCommonMissionAccept&> onAccepted)
{
    apiMgr->AddMissionAcceptPostParam(
        {.type = static_cast<int>(type), .id = missionId, .buyId = buyId},
        Bind(this, [onAccepted](const MissionAcceptReceiveParam& answer) { onAccepted(answer.Common()); }));
    apiMgr->Exec();
}

void ViewMission::FinishView()
{
    missionParts->Termination();
    callbackFinishView();
}
