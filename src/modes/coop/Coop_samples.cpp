#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "modes/coop/lobby/PartsDialogCoopPartyConfirm.h"
#include "modes/coop/lobby/PartsDialogCoopPartyList.h"
#include "modes/coop/lobby/PartsDialogLobbyConfig.h"
#include "modes/coop/result/CoopResult.h"
#include "modes/coop/search/PartsDialogCoopJoinConfirm.h"
#include "modes/coop/session/CoopTempData.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/UnitDamageInfo.h"
#include "ui/dialog/DialogSamples.h"

static void SampleLobby()
{
    constexpr int ANOTHER_PLAYER = 100000002;
    CoopTempData::DeleteInstance();
    auto coop = CoopTempData::CreateInstance();
    coop->QuestId = 41001001;
    coop->UserType = eCoopUserType::HOST;
    int own = UserData::Instance()->UserInfo->ViewerId;
    for (int viewerId : {own, ANOTHER_PLAYER}) {
        PartyUserInfo member;
        member.Position = coop->PartyUserList.Count();
        member.ViewerId = viewerId;
        member.UserName = viewerId == own ? "Ada" : "Ben";
        member.TeamLv = 16;
        member.FavoriteUnit.UnitId = 100101;
        member.FavoriteUnit.UnitRarity = member.FavoriteUnit.PromotionLevel = 1;
        member.UserOnlineState = eCoopUserOnlineState::ONLINE;
        member.IsInitialized = true;
        coop->PartyUserList.Add(member);
    }
    coop->InitQuestData(false);
    coop->CreateCoopUnitData();
    coop->UpdateUserUnitInfo(ANOTHER_PLAYER, coop->CoopUnitDic[own]);
}

SAMPLE_DIALOG(SampleLobby(); OpenDialogLobbyConfigOnCreate(nullptr));
SAMPLE_DIALOG(SampleLobby(); OpenCoopPartyConfirm(nullptr, nullptr));
SAMPLE_DIALOG(SampleLobby(); OpenCoopPartyList(nullptr, nullptr));

static void SampleDamages()
{
    SampleLobby();
    auto& damages = TempData::Instance()->UnitDamageInfoList;
    damages.Clear();
    for (const PartyUserInfo& member : CoopTempData::Instance()->PartyUserList)
        damages.Add(MakeShared<UnitDamageInfo>(member.ViewerId, 100101, 12500 + member.Position * 30000, 1, nullptr));
}
SAMPLE_DIALOG(SampleDamages(); CoopResult::OpenDamageReport());

static LobbyInfo SampleLobbyInfo()
{
    LobbyInfo lobby;
    lobby.QuestId = 41001001;
    lobby.LobbyComment = "Bring cake";
    lobby.SearchScope = static_cast<int>(eCoopLobbyScope::ALL);
    lobby.CreateTime = UserData::Instance()->NowUnixTime();
    CoopMemberInfo host;
    host.UserName = "Ben";
    host.TeamLevel = 16;
    host.Avatar = MakeShared<UnitDataForView>();
    host.Avatar->Id = 100101;
    lobby.Members.Add(host);
    return lobby;
}
SAMPLE_DIALOG(OpenCoopJoinConfirm(SampleLobbyInfo(), nullptr));
