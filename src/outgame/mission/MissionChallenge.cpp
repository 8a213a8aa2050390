// Where the missions are done. Their button leads there.
#include "core/text/TextId.h"
#include "data/eSystemId.h"
#include "outgame/home/HomeQuestions.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/mission/MissionUtility.h"
#include "outgame/mission/PartsMissionMain.h"
#include "outgame/vote/VoteUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/TowerUtility.h"
#include "ui/dialog/DialogManager.h"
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
    case SEKAI:
    case JUKEBOX:
    case COUNTER_STOP_SHOP:
    case EQUIPMENT_DONATION:
    case ROOM_2F:
    case ROOM_3F:
    case CARTOON:
        return false;
    default:
        return NamesOf(eSystemId()).NameOf(mission.SystemId) != nullptr;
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

void PartsMissionMain::GoAsClanMember(Action<> go, Action<> join)
{
    if (UserData::Instance()->IsInClan())
        go();
    else
        dialogMgr->OpenConfirm(DialogConfirm::eType::CLAN_NOT_JOIND_ON_MISSION, std::move(join));
}

void PartsMissionMain::changeView(eSystemId systemId)
{
    using enum eSystemId;
    auto temp = TempData::Instance();
    switch (systemId) {
    case NORMAL_QUEST:
    case HARD_QUEST:
        temp->SelectedAreaType =
            systemId == HARD_QUEST ? SystemIdDefine::AreaType::HARD : SystemIdDefine::AreaType::NORMAL;
        temp->SelectedAreaId = -1;
        return viewMgr->ChangeView(eViewId::QUEST_MAP);
    case UNIQUE_EQUIPMENT:
        return viewMgr->ChangeView(eViewId::QUEST_UNIQUE_EQUIP);
    case NORMAL_SHOP:
    case LIMITED_SHOP:
    case MEMORY_PIECE_SHOP:
        return viewMgr->ChangeView(eViewId::HOME);
    case ARENA_SHOP:
        return ViewUtil::ChangeToNormalArena();
    case GRAND_ARENA_SHOP:
        return ViewUtil::ChangeToGrandArena();
    case EXPEDITION_SHOP:
        return ViewUtil::ChangeToDungeon();
    case CLAN_BATTLE:
    case CLAN_BATTLE_SHOP:
        return GoAsClanMember([] { ViewUtil::ChangeToClanBattle(); }, [] { ViewUtil::ChangeToClanTop(); });
    case CLAN_MEMBER_LIST:
        return GoAsClanMember(&ViewUtil::JumpToClanMemberList, &ViewUtil::JumpToClanMemberList);
    case GOLD_SHOP:
        return HomeQuestions::OpenChargesGold(Bind(this, [this] {   // buying counts for some missions
            missionIndexApiExecFunc(Bind(this, &PartsMissionMain::updateMissionList));
        }));
    case UNIT_GET:
        return viewMgr->ChangeView(eViewId::UNIT_TOP);
    case DATA_LINK:
        return viewMgr->ChangeView(eViewId::MENU);
    default:
        if (eViewId view = ViewUtil::ChangeViewFromSystemId(systemId); view != eViewId::NONE)
            viewMgr->ChangeView(view);
    }
}
