// Where the missions are done. Their button leads there.
#include "core/text/TextId.h"
#include "data/eSystemId.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/mission/MissionUtility.h"
#include "outgame/mission/PartsMissionMain.h"
#include "outgame/store/StoreDialogs.h"
#include "outgame/vote/VoteUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/TowerUtility.h"
#include "ui/screen/ViewManager.h"

static bool IsVoteOpen()
{
    return VoteUtility::GetInSessionVoteId(UserData::Instance()->NowUnixTime(), VoteDefine::eVotePeriodType::VOTE) != 0;
}

// Tells whether the button of a mission has somewhere to lead now. Systems that open and close are
// asked themselves, the others must be known to ViewUtil.
bool PartsMissionList::isChangeViewId(const MasterMissionDataWrapper& mission)
{
    using enum eSystemId;
    switch (static_cast<eSystemId>(mission.SystemId)) {
    case TOWER:
        return TowerUtility::IsTowerOpened();
    case VOTE:
        return IsVoteOpen();
    case RIZUZUZ_GACHA_TICKET_COLLECTION:
        return RizuzuzUtility::IsUnlockQuest();
    // Without a system, only emblem missions have a target, and the kind of their reward tells
    // them apart. On the emblem tab, onChallengeChangeView then replaces the 0 by NORMAL_QUEST.
    case eSystemId(0): {
        using enum MissionDefine::eMissionRewardTypeHeaderId;
        int kind = MissionUtility::GetMissionRewardTypeHederId(mission.MissionRewardId);
        return kind == static_cast<int>(NORMAL_EMBLEM_MISSION) || kind == static_cast<int>(EVENT_EMBLEM_MISSION);
    }
    default:
        // The name is looked up first, so a number that has no name in the enum gives false and
        // never reaches HasChallenge.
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
    bool isEmblem = selectedMissionTab == eMissionType::Emblem;
    auto systemId = static_cast<eSystemId>(mission.SystemId);
    // Written at each change of view, so that a false also wipes out what an earlier challenge has
    // left.
    TempData::Instance()->IsChangeViewChallengeEmblemMission = isEmblem && systemId == eSystemId::ROOM_1F;
    changeView(isEmblem && mission.SystemId == 0 ? eSystemId::NORMAL_QUEST : systemId);
}

void PartsMissionMain::changeView(eSystemId systemId)
{
    if (systemId != eSystemId::GOLD_SHOP)
        return ViewUtil::ChangeToChallenge(systemId);
    // The gold shop is a dialog and no view of its own. Its callback asks for the missions again
    // and updates the list when that is done.
    Dialogs::OpenChargesGold(Bind(this, [this] {   // buying counts for some missions
        missionIndexApiExecFunc(Bind(this, &PartsMissionMain::updateMissionList));
    }));
}
