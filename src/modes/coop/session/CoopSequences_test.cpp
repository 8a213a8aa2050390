// A quest's handshakes with another member who does what a test wants.
#include "battle/TestBattle.h"
#include "modes/coop/battle/CoopBattleProcessor.h"
#include "modes/coop/session/CoopQuestFinishSequence.h"
#include "modes/coop/session/CoopQuestRequests.h"
#include "modes/coop/session/CoopQuestResumeSequence.h"
#include "modes/coop/session/CoopQuestStartSequence.h"
#include "modes/coop/session/CoopWaveStartSequence.h"
#include "player/TempData.h"
#include "server/TestLobby.h"
#include "ui/dialog/DialogManager.h"

using Ready = eCoopWaveReadyState;

namespace {

// Nobody fights: one side just falls.
struct FallenSide {
    // Ends a battle at once by setting its result and taking the Hp of the losing side, so that a
    // test can go straight to the finish sequence.
    explicit FallenSide(eBattleResult result) : battle(Opening())
    {
        battle.Battle().GamePause(true);
        battle.Battle().BattleResult = result;
        // WIN fells the enemies; with any other result it is the player's own units that fall.
        bool isWon = result == eBattleResult::WIN;
        for (const Ref<UnitCtrl>& fallen : isWon ? battle.Battle().EnemyList : battle.Battle().UnitList)
            fallen->Hp = 0;
        BattleStage& stage = *TempData::Instance()->BattleStageData;
        // NumStartWave counts from 1, the finish sequence from 0: in the first wave 1 becomes 0.
        finish.InitQuestFinish(&battle.Battle(), stage.NumStartWave - 1, stage.CurrentCoopUnit);
    }
    static BattleOpening Opening()
    {
        // The usual co-op opening without its processor and partners, since only the finish
        // sequence is of interest here.
        BattleOpening opening = OpenCoopBattle();
        opening.createProcessor = nullptr;
        opening.partners = {};
        return opening;
    }

    TestBattle battle;
    CoopQuestFinishSequence finish;
};

// Plays the player's side with the real sequences and the other member's by hand, through Ann's
// messages. The steps build on each other: SetOut, StartQuest, then StartWave and EndWave for each
// wave. They use fatal assertions, so a test wraps them in ASSERT_NO_FATAL_FAILURE to stop at the
// first one that fails.
struct QuestOfTwo : LobbyOfServer {
    Companion ann;
    bool isAnnThere = true;
    bool isOver = false;   // the sequence

    // Opens a lobby, joins it, brings Ann in and lets both say that they are ready. It returns
    // only when the server has made the player the admin, because the sequences ask who the admin
    // is as they run.
    void SetOut()
    {
        ASSERT_EQ("", OpenLobby());
        Coop().QuestId = QUEST;
        Join();
        ASSERT_TRUE(WaitForJoin());
        Bring(ann);
        Coop().LobbyState = eCoopLobbyState::STARTING_FIRST_WAVE;
        Say(Ready::QUEST_START_READY);
        SocketIOManager::Instance()->CreateTask<CoopQuestTask>()->EmitWaveReady(Ready::QUEST_START_READY);
        ASSERT_TRUE(game.FramesUntil([this] { return Coop().AdminViewerId == self.viewerId; }));
    }
    // Lets Ann report a state. The frame stays 0 except in Lose, where a promotion is agreed on.
    void Say(Ready state, int frame = 0)
    {
        ann.Say(3001, {{"ready_state", static_cast<int>(state)}, {"frame", frame}});
    }
    // Runs frames until the text that Ann has received contains the state. HasHeard's own answer
    // is dropped here, as only `heard` is searched. Older messages count too, so whoever waits for
    // a state that may have come before has to clear `heard` first.
    bool HearsAllReady(Ready state)
    {
        std::string ready = "\"ready_state\":" + std::to_string(static_cast<int>(state));
        return game.FramesUntil([&] {
            ann.HasHeard(0);
            return ann.heard.find(ready) != std::string::npos;
        });
    }
    // Makes the callback that marks a sequence as ended, and clears the mark left by the one
    // before. It has to be called before StartSequence, or an early end would be wiped out.
    Action<> End()
    {
        isOver = false;
        return Bind(ViewManager::Instance(), [this] { isOver = true; });
    }
    // Lets the game run until the callback from End has come; false if it doesn't come in time.
    bool IsOver()
    {
        return game.FramesUntil([this] { return isOver; });
    }
    void StartQuest()
    {
        // Lives on the stack, which is long enough because the function waits for the end before
        // it returns.
        CoopQuestStartSequence start(false);
        start.OnSequenceEnd = End();
        start.StartSequence();
        Say(Ready::QUEST_START);
        ASSERT_TRUE(IsOver());
        // The next steps expect a quest that is being played, and no screen is here to set this.
        Coop().LobbyState = eCoopLobbyState::ON_PLAY;
    }
    void StartWave()
    {
        CoopWaveStartSequence start(nullptr);   // asked for only when the admin leaves
        start.OnSequenceEnd = End();
        start.StartSequence();
        Say(Ready::START_WAIT);
        ASSERT_TRUE(IsOver());
    }
    // Plays the finish of one wave and returns what OnQuestEnd was told. If only OnWaveEnd comes,
    // the quest goes on and the answer stays at the initial -1.
    eBattleResult EndWave(eBattleResult result)
    {
        FallenSide wave(result);
        eBattleResult told{-1};
        wave.finish.OnWaveEnd = End();
        wave.finish.OnQuestEnd = Bind(ViewManager::Instance(), [&](eBattleResult decided) {
            told = decided;
            isOver = true;
        });
        isOver = false;
        wave.finish.StartSequence();
        // Without Ann nobody answers, so the player's sequence has to come to its end alone.
        if (isAnnThere) {
            // WAVE_DECIDE comes once in each wave; without clearing, the one from the wave before
            // would be found, and Ann would say FINISH_WAIT too early.
            ann.heard.clear();
            Say(Ready::WAVE_DECIDE);
            EXPECT_TRUE(HearsAllReady(Ready::WAVE_DECIDE));
            Say(Ready::FINISH_WAIT);
        }
        EXPECT_TRUE(IsOver());
        return told;
    }
    // His session, but not the lobby. The other one reports from now on.
    void Lose()
    {
        // Kept in a local because DeleteInstance drops it. The lobby's and the quest's id are all
        // that the new data gets back, so the rest has to come through the resume.
        int lobbyId = Coop().LobbyId;
        SocketIOManager::DestroySocketIOManager();
        ASSERT_TRUE(game.FramesUntil([&] { return ann.HasHeard(1102); }));
        // Said only after Ann has heard of the loss, since the promotion begins with it.
        Say(Ready::ADMIN_PROMOTION_READY, 40);
        ASSERT_TRUE(HearsAllReady(Ready::ADMIN_PROMOTION_READY));
        CoopTempData::DeleteInstance();
        Coop().LobbyId = lobbyId;
        Coop().QuestId = QUEST;
    }
    // Answers as Ann once the player's wish to come back has reached her. The frame 77 is made up,
    // so that a test can find it again in ResumeFrame.
    void LetBack()
    {
        ASSERT_TRUE(game.FramesUntil([&] { return ann.HasHeard(3102); }));
        ann.Say(3102, {{"resume_viewer_id", self.viewerId}, {"frame", 77}, {"accept_wave", 1},
                       {"accept_battle_user", self.viewerId}});
    }
};

}

// Wins one wave and loses the next. A win moves NumStartWave from 1 to 2; a loss leaves it at 2
// and passes the turn on to Ann, who still has units.
TEST_F(QuestOfTwo, IsWonWaveByWave)
{
    ASSERT_NO_FATAL_FAILURE(SetOut());
    ASSERT_NO_FATAL_FAILURE(StartQuest());
    EXPECT_TRUE(Coop().IsReceivedWaveAllReady);
    const BattleStage& stage = *TempData::Instance()->BattleStageData;
    EXPECT_EQ("Moving Day for a Bear", stage.BattleName);
    EXPECT_EQ(3, stage.CurrentBattleWaves.Count());
    EXPECT_EQ(5, Coop().CoopBattle->UserUnit[ann.viewerId].Count());
    EXPECT_EQ(self.viewerId, Coop().CoopBattle->PlayingViewerId);
    ASSERT_NO_FATAL_FAILURE(StartWave());
    // The quest has three waves, so winning the first ends only the wave and OnQuestEnd isn't
    // called.
    EXPECT_EQ(eBattleResult::INVALID_VALUE, EndWave(eBattleResult::WIN));
    EXPECT_EQ(eCoopLobbyState::INTERVAL, Coop().LobbyState);
    EXPECT_EQ(2, TempData::Instance()->BattleStageData->NumStartWave);

    // The player falls, and she goes on.
    ASSERT_NO_FATAL_FAILURE(StartWave());
    EndWave(eBattleResult::LOSE);
    EXPECT_EQ(2, TempData::Instance()->BattleStageData->NumStartWave);
    EXPECT_EQ(ann.viewerId, Coop().CoopBattle->PlayingViewerId);
    EXPECT_TRUE(Coop().IsAllUnitDied(self.viewerId));
}

// Wins two waves together and the third after Ann's connection has closed. The quest must still
// end as won, and the server must have it as cleared for both accounts.
TEST_F(QuestOfTwo, RewardsAlsoWhoHasLostTheConnection)
{
    ASSERT_NO_FATAL_FAILURE(SetOut());
    ASSERT_NO_FATAL_FAILURE(StartQuest());
    for (int wave = 0; wave < 2; wave++) {
        ASSERT_NO_FATAL_FAILURE(StartWave());
        EndWave(eBattleResult::WIN);
    }
    ASSERT_NO_FATAL_FAILURE(StartWave());
    ann.session.Close();
    // Tells EndWave not to speak for her or wait for what she hears.
    isAnnThere = false;
    EXPECT_EQ(eBattleResult::WIN, EndWave(eBattleResult::WIN));
    EXPECT_EQ(eCoopLobbyState::ALL_CLEAR, Coop().LobbyState);
    EXPECT_EQ(2, Coop().RewardInfoList.Count());
    EXPECT_EQ(3, Coop().RewardInfoList[0].Count) << "the host's ticket";

    // Asks the server, not the local data, which quests the current account has cleared. It runs
    // once as the player and once more after Be has switched to Ann's account.
    auto look = [this] {
        EXPECT_EQ("", Ask<GetCoopUserInfoPostParam>({}, &ApiManager::AddGetCoopUserInfoPostParam));
        EXPECT_EQ(List<int>{QUEST}, Coop().ClearedQuestIdList);
    };
    look();
    Be(ann.account);
    look();
}

// Here the player is a guest in a lobby that the server's own company has opened. Its admin is
// lost in the middle of the start handshake, and the player has to take over and finish it.
TEST_F(QuestOfTwo, GoesOnWithAnotherAdmin)
{
    server.Obey("company 3 opens 41001001");
    EXPECT_EQ("", Ask<LobbyListPostParam>({QUEST, ""}, &ApiManager::AddLobbyListPostParam));
    const CoopListedLobbyInfo& lobby = Coop().CoopLobbyList->CoopLobbyList[0];
    Coop().LobbyId = lobby.LobbyId;
    Coop().LobbyScope = eCoopLobbyScope::ALL;
    // Join needs the node server that this answer brings, so the request is carried out by Exec
    // before it.
    ApiManager::Instance()->AddGetNodeInfoPostParam({Coop().LobbyId}, [](const GetNodeInfoReceiveParam& answer) {
        SocketIOManager::UpdateNodeSetInfo(*answer.NodeServer);
    });
    EXPECT_EQ("", Exec());
    Join(false);
    ASSERT_TRUE(WaitForJoin());
    Coop().LobbyState = eCoopLobbyState::STARTING_FIRST_WAVE;
    SocketIOManager::Instance()->CreateTask<CoopQuestTask>()->EmitWaveReady(Ready::QUEST_START_READY);
    Frames(10);
    server.Obey("company 3 is ready");
    Frames(10);

    CoopQuestStartSequence start(false);
    start.OnSequenceEnd = End();
    start.StartSequence();
    Frames(10);
    // Ten frames are not enough while the admin has yet to do his part; only his loss sets things
    // going again.
    EXPECT_FALSE(isOver);
    server.Obey("company 3 is lost");
    ASSERT_TRUE(IsOver());
    EXPECT_EQ(self.viewerId, Coop().AdminViewerId);
    // Only the player's own units are left in the battle, as the lost admin no longer takes part.
    EXPECT_EQ(1, Coop().CoopBattle->UserUnit.Count());
}

// Loses the session during the first wave and comes back with a resume sequence. The player has
// the turn again, but Ann, who was promoted meanwhile, stays admin.
TEST_F(QuestOfTwo, LetsThePlayerBackIntoTheWave)
{
    ASSERT_NO_FATAL_FAILURE(SetOut());
    ASSERT_NO_FATAL_FAILURE(StartQuest());
    ASSERT_NO_FATAL_FAILURE(StartWave());
    ASSERT_NO_FATAL_FAILURE(Lose());
    CoopQuestResumeSequence resume;
    resume.OnSequenceEnd = End();
    resume.StartSequence();
    // The screen is blocked from the start of the sequence until its end, or the player could act
    // in a battle that isn't there yet.
    EXPECT_TRUE(IsBlocked());
    ASSERT_NO_FATAL_FAILURE(LetBack());
    ASSERT_TRUE(IsOver());
    EXPECT_FALSE(IsBlocked());
    EXPECT_EQ(77, Coop().ResumeFrame);
    EXPECT_EQ(ann.viewerId, Coop().AdminViewerId);
    EXPECT_EQ(3, TempData::Instance()->BattleStageData->CurrentBattleWaves.Count());
    EXPECT_EQ(self.viewerId, Coop().CoopBattle->PlayingViewerId);
}

// Nobody looks at a battle that can't go on.
struct RefusedRequests : QuestOfTwo, testing::WithParamInterface<const char*> {
    // Closes whatever opens until the session is gone and the co-op top is the next view, for 1200
    // frames at most. Then nothing may block the screen, and Ann must have heard that he left.
    void LeadOut()
    {
        EXPECT_TRUE(game.FramesUntil([this] {
            // Taken out before the call, so that each callback runs once and one that is set
            // during the call is kept for the next frame.
            std::exchange(close, nullptr)();
            auto dialogs = DialogManager::Instance();
            // A dialog that is still opening or closing is left alone until it has finished.
            if (dialogs->IsOpen() && !dialogs->IsAnyProcess())
                dialogs->CloseBackKey();
            return !SocketIOManager::Instance() && ViewManager::Instance()->NextViewId() == eViewId::COOP_TOP;
        }, 1200));
        EXPECT_FALSE(IsBlocked());
        EXPECT_TRUE(game.FramesUntil([&] { return ann.HasHeard(1102); })) << "she needn't wait for him";
    }
};

// Makes the server refuse one request and plays just far enough for it to be sent. The parameter
// is the request's name and also selects the path: start, finish of a wave, or resume.
TEST_P(RefusedRequests, LeadOutOfTheQuest)
{
    const std::string request = GetParam();
    ASSERT_NO_FATAL_FAILURE(SetOut());
    // Set before the quest starts, as quest_start is the first of the requests; the others go
    // through until the named one comes.
    server.Obey("fault " + request + R"( code=102 {"server_error": {"status": 6, "title": "", "message": "Not now."}})");
    if (request == "quest_start") {
        CoopQuestStartSequence start(false);
        start.StartSequence();
        return LeadOut();
    }
    ASSERT_NO_FATAL_FAILURE(StartQuest());
    ASSERT_NO_FATAL_FAILURE(StartWave());
    if (request.starts_with("wave")) {
        FallenSide wave(eBattleResult::WIN);
        // The admin sends wave_finish and the other members wave_result, so the player has to lose
        // the role for the second one.
        if (request == "wave_result")   // somebody else has reported
            Coop().AdminViewerId = ann.viewerId;
        wave.finish.StartSequence();
        Say(Ready::WAVE_DECIDE);
        return LeadOut();
    }
    ASSERT_NO_FATAL_FAILURE(Lose());
    CoopQuestResumeSequence resume;
    resume.StartSequence();
    // check_resume is refused before Ann is asked, while quest_resume is sent only after she has
    // let him back.
    if (request == "quest_resume")
        LetBack();
    LeadOut();
}

INSTANTIATE_TEST_SUITE_P(, RefusedRequests,
                         testing::Values("quest_start", "wave_finish", "wave_result", "check_resume", "quest_resume"),
                         [](const auto& test) { return std::string(test.param); });
