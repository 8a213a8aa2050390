/*
 * Fills the shared co-op session by hand and opens dialogs, results and battles from it.
 * SampleLobby lays the ground with a new session of two members, the player as host and an
 * invented partner. SampleDamages and OpenSharedBattle build on it, and BeginSharedQuest turns a
 * battle text into the record of a started quest and applies it. SendHelper and SendStamps act for
 * the members in a battle that is already open.
 */
#include "data/UnitDataForView.h"
#include "data/UnitParameter.h"
#include "data/UserRecords.h"
#include "engine/app/Clock.h"
#include "modes/battle/BattleFile.h"
#include "modes/battle/ViewBattle.h"
#include "battle/unit/UnitCtrl.h"
#include "modes/coop/battle/CoopBattleChatController.h"
#include "modes/coop/battle/CoopBattleHud.h"
#include "modes/coop/battle/CoopBattleProcessor.h"
#include "modes/coop/lobby/PartsDialogCoopPartyConfirm.h"
#include "modes/coop/lobby/PartsDialogCoopPartyList.h"
#include "modes/coop/lobby/PartsDialogLobbyConfig.h"
#include "modes/coop/result/CoopResult.h"
#include "modes/coop/search/PartsDialogCoopJoinConfirm.h"
#include "modes/coop/session/CoopQuestRequests.h"
#include "modes/coop/session/CoopTempData.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/UnitDamageInfo.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/screen/ViewManager.h"

static void SampleLobby()
{
    constexpr int ANOTHER_PLAYER = 100000002;
    // The old session goes first, so that no members or units of an earlier sample are left in the
    // lists.
    CoopTempData::DeleteInstance();
    auto coop = CoopTempData::CreateInstance();
    coop->QuestId = 41001001;
    coop->UserType = eCoopUserType::HOST;
    coop->CreateTime = UserData::Instance()->NowUnixTime();
    coop->AcceptTime = 1800;
    int own = UserData::Instance()->UserInfo->ViewerId;
    for (int viewerId : {own, ANOTHER_PLAYER}) {
        PartyUserInfo member;
        // Counted before the member is added: 0 for the player, 1 for the partner.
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
    // The partner gets the units entered for the player, so CreateCoopUnitData has to come before.
    coop->UpdateUserUnitInfo(ANOTHER_PLAYER, coop->CoopUnitDic[own]);
}

// Each of these three calls SampleLobby itself, so none depends on what another has left in the
// session.
SAMPLE_DIALOG(SampleLobby(); OpenDialogLobbyConfigOnCreate(nullptr));
SAMPLE_DIALOG(SampleLobby(); OpenCoopPartyConfirm(nullptr, nullptr));
SAMPLE_DIALOG(SampleLobby(); OpenCoopPartyList(nullptr, nullptr));

static void SampleDamages()
{
    SampleLobby();
    auto& damages = TempData::Instance()->UnitDamageInfoList;
    // The list belongs to TempData, not to the session, so SampleLobby doesn't empty it and a
    // second opening would show each member twice.
    damages.Clear();
    // The position sets the damages apart: 12500 for the player, 42500 for the partner.
    for (const PartyUserInfo& member : CoopTempData::Instance()->PartyUserList)
        damages.Add(MakeShared<UnitDamageInfo>(member.ViewerId, 100101, 12500 + member.Position * 30000, 1, nullptr));
}
SAMPLE_DIALOG(SampleDamages(); CoopResult::OpenDamageReport());

// Shows a lobby from outside, with its host as the only member. It travels in the record alone,
// without a CoopTempData.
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

// A battle with somebody who only exists here. Two waves are left after this one.
static void BeginSharedQuest(int fighter)
{
    constexpr char BATTLE[] = R"(quest 11001008
        unit 100401 level=30 rarity=3 rank=2
        unit 101401 level=30 rarity=3 rank=2
        unit 101001 level=30 rarity=3 rank=2
        unit 100801 level=30 rarity=3 rank=2
        unit 101901 level=30 rarity=3 rank=2)";
    BattleOpening battle = ReadBattle(BATTLE);
    auto coop = CoopTempData::Instance();
    CoopStartReceiveParam quest;
    quest.Seed = 5;
    // Both members bring the same five units, each under his own ViewerId.
    for (const PartyUserInfo& member : coop->PartyUserList) {
        CoopMemberUnit party{member.ViewerId, {}};
        for (const Shared<UnitParameter>& unit : battle.party)
            party.UnitList.Add(*unit->UniqueData);
        quest.MemberUnitList.Add(party);
    }
    // Each enemy is entered twice: briefly in its wave and in full in one list for all waves.
    // Index begins at 0 in each wave, so waves of 3 and 2 give 0, 1, 2, 0, 1 beside five entries
    // in EnemyList.
    for (const List<Shared<UnitParameter>>& wave : battle.stage->CurrentBattleWaves) {
        CoopWaveInfo info;
        for (const Shared<UnitParameter>& enemy : wave) {
            int hp = static_cast<int>(enemy->UniqueData->TotalHp());
            info.EnemyList.Add({.Index = info.EnemyList.Count(), .UnitId = enemy->UniqueData->Id, .CurrentHp = hp,
                                .SkillLimitCounter = {}});
            quest.EnemyList.Add(*enemy->UniqueData);
        }
        quest.WaveInfo.Add(info);
    }
    // Applied before the lines below, which add what the record isn't given here: who fights, and
    // that all are ready for the wave.
    quest.Apply();
    coop->CoopBattle->PlayingViewerId = fighter;
    coop->IsReceivedWaveAllReady = true;
}

static void OpenSharedBattle(bool isHelping)
{
    SampleLobby();
    auto coop = CoopTempData::Instance();
    // Member 0 is the player and member 1 the partner. If the partner fights, the player is the
    // one who helps.
    BeginSharedQuest(coop->PartyUserList[isHelping ? 1 : 0].ViewerId);
    coop->ResumeFrame = 0;   // nobody has to give the sign
    coop->ResumeStartTime = static_cast<float>(Clock::Now());
    ViewBattle::Open(OpenCoopBattle(), &CoopResult::Show);
}
// What the other one does meanwhile. Whose party doesn't fight helps.
static Ref<BattleManager> RunningBattle()
{
    // The cast to a reference throws std::bad_cast when another view is current, so the battle has
    // to be open.
    return dynamic_cast<ViewBattle&>(*ViewManager::Instance()->CurrentView()).Battle();
}
static void SendHelper()
{
    Ref<BattleManager> battle = RunningBattle();
    // For each member the first unit is announced, answered and then invoked, 30 frames ahead: at
    // frame 100 for frame 130. No unit list may be empty.
    for (const auto& [viewerId, units] : battle->coop.CoopUnitsDictionary) {
        battle->coop.NoticeSkill(units[0]->UnitId, viewerId);
        battle->coop.AnswerNotices();
        battle->coop.InvokeSkill({units[0]->UnitId, viewerId, battle->FrameCount + 30});
    }
}
static void SendStamps()
{
    // The player's own id is in the list as well, so his stamp is sent, too.
    for (int viewerId : CoopTempData::Instance()->BattleOrderViewerIdList)
        CoopBattleChatController::Instance()->IndicateChatText(viewerId, eTypeChatText::CHAT, "", 2);
}
// The first four of these need a battle that is open already. The last two open one, with the
// player fighting for false and helping for true.
SAMPLE_ASKING_DIALOG(SendHelper());
SAMPLE_ASKING_DIALOG(SendStamps());
SAMPLE_ASKING_DIALOG(CoopResult::Show(*RunningBattle(), eBattleResult::LOSE));
SAMPLE_ASKING_DIALOG(CoopBattleHud::Instance()->DispMyTurn());
SAMPLE_ASKING_DIALOG(OpenSharedBattle(false));
SAMPLE_ASKING_DIALOG(OpenSharedBattle(true));
