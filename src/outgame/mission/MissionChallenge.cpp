// Where the missions are done. Their button leads there.
#include "core/text/TextId.h"
#include "data/eSystemId.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/mission/MissionUtility.h"
#include "outgame/mission/PartsMissionMain.h"
#include "outgame/store/StoreDialogs.h"
#include "outgame/vote/VoteUtility.h"
#include "player/UserData.h"
#include "rules/TowerUtility.h"
#include "ui/screen/ViewManager.h"

static bool IsVoteOpen()
{
    return VoteUtility::GetInSessionVoteId(UserData::Instance()->NowUnixTime(), VoteDefine::eVotePeriodType::VOTE) != 0;
}

bool PartsMissionList::isChangeViewId(const MasterMissionDataWrapper& mission)
{
    using enum eSystemId;
    switch (static_cast<eSystemId>(mission.SystemId)) {
    case TOWER:
        return TowerUtility::IsTowerOpened();
    case VOTE:
        return IsVoteOpen();
    case eSystemId(0): {
        using enum MissionDefine::eMissionRewardTypeHeaderId;
        int kind = MissionUtility::GetMissionRewardTypeHederId(mission.MissionRewardId);
        return kind == static_cast<int>(NORMAL_EMBLEM_MISSION) || kind == static_cast<int>(EVENT_EMBLEM_MISSION);
    }
    default:
        return NamesOf(eSystemId()).NameOf(mission.SystemId) && ViewUtil::HasChallenge(eSystemId(mission.SystemId));
    }
}

void PartsMissionMain::onChallengeChangeView(const MasterMissionDataWrapper& mission)
{
    if (MissionData::IsChallengePeriodEnd(mission)) {   // since the list was made
        viewMgr->OpenNoticeWindow(eTextId::NOTICE_MISSION_CHALLENGE_END);
        missionData->CheckChallengePeriodEnd();
        return updateMissionList();
    }
    bool isPlainEmblem = selectedMissionTab == eMissionType::Emblem && mission.SystemId == 0;
    changeView(isPlainEmblem ? eSystemId::NORMAL_QUEST : static_cast<eSystemId>(mission.SystemId));
}

void PartsMissionMain::changeView(eSystemId systemId)
{
    if (systemId != eSystemId::GOLD_SHOP)
        return ViewUtil::ChangeToChallenge(systemId);
    Dialogs::OpenChargesGold(Bind(this, [this] {   // buying counts for some missions
        missionIndexApiExecFunc(Bind(this, &PartsMissionMain::updateMissionList));
    }));
}
