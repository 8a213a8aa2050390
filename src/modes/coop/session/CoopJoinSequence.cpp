/*
 * Runs a join as a chain of steps that share one Joining object. After pending API calls it checks
 * the lobby, opens the session and starts a time limit; Watch then waits frame by frame until the
 * join can be prepared and sent. The player's own join message ends it well, and errors go through
 * Fail. isOver makes sure that the first outcome counts and late answers change nothing.
 */
#include "modes/coop/session/CoopJoinSequence.h"

#include "modes/coop/session/CoopRequests.h"
#include "modes/coop/session/CoopUtility.h"
#include "modes/coop/session/SocketIOManager.h"
#include "network/ApiManager.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"

// The return type is deduced because the functions differ in what they take: nothing, an error
// code, a message or the time left.
template <class F>
static auto Always(F function)
{
    return Bind(ViewManager::Instance(), std::move(function));
}

// Lives as long as somebody may call it. All that is called belongs to the view manager, which outlives the screen: the
// touches come back in any case.
class CoopJoinSequence::Joining {
public:
    bool isHost, isSns;
    Ref<Component> owner;
    Action<> onSuccess;
    Action<int> onFailed;

    // Static, with the shared pointer passed along, so that each step's callback can hold a share
    // until the next step takes over.
    static void Begin(Shared<Joining> self)
    {
        // Only End lifts this block, so whatever finishes the join has to pass through it.
        BlockLayerManager::Instance()->SetBlockCommon(true);
        CoopTempData::Instance()->LobbyState = eCoopLobbyState::JOINING;
        CoopUtility::WaitForApiTaskEnd(Always([self] { CheckLobby(self); }));
    }

private:
    static void CheckLobby(Shared<Joining> self)
    {
        auto api = ApiManager::Instance();
        api->AddConnectionCheckPostParam({.lobbyId = CoopTempData::Instance()->LobbyId});
        api->Exec(Always([self] { OpenSession(self); }), Always([self](int code) { self->Fail(code, false); }));
    }

    static void OpenSession(Shared<Joining> self)
    {
        // The screen may have closed during the lobby check. Going through Fail still frees the
        // touches; code 0 stands for silence.
        if (!self->owner)
            return self->Fail(0, false);
        SocketIOManager::CreateSocketIOManager();
        auto session = SocketIOManager::Instance();
        session->CreateTask<CoopLobbyTask>();
        session->CreateTask<CoopQuestTask>();
        session->SetExecReconnect(false);
        session->SetUriResponseCallback(eSocketResponseUri::COOP_LOBBY_JOIN,
                                        Always([self](int viewerId, const SocketMessage&) { self->OnJoin(viewerId); }));
        // Only raises a flag: the notice can come while API calls are still running, and Watch
        // sends the join when everything fits.
        session->SetUriResponseCallback(eSocketResponseUri::COOP_LOBBY_CONNECT_NOTIFY,
                                        Always([self](int, const SocketMessage&) { self->canPostJoin = true; }));
        session->SetErrorCallback(Always([self](int code) { self->Fail(code, false); }));

        UserData& user = *UserData::Instance();
        // A point in time, not a duration: at 1000 with a ResumeTimeout of 30 the limit is 1030.
        // It covers everything from here to the join's answer.
        int64_t end = user.NowUnixTime() + user.InitSettingParameter->CoopSetting->ResumeTimeout;
        self->timeOut = user.TimeData.StartTimeLeft(ViewManager::Instance(), end,
                                                    Always([self](TimeUtil::TimeLeftParam left) {
                                                        // Calls before the end are ignored; only the expired
                                                        // limit fails the join.
                                                        if (left.isEnd)
                                                            self->Fail(0, true);
                                                    }));
        ViewManager::Instance()->StartRoutine(Watch(self));
    }

    // Until the player is in. A session that is lost meanwhile has told him so.
    static Routine Watch(Shared<Joining> self)
    {
        while (!self->isOver) {
            auto session = SocketIOManager::Instance();
            // Ends without onFailed: either the lost session was already reported or the waiting
            // screen is gone. The loop stops after the next frame, since End has set isOver.
            if (!session || !self->owner) {
                self->End();
                SocketIOManager::DestroySocketIOManager();
            } else if (session->IsOpen() && self->canPostJoin && ApiManager::Instance()->TaskCount() == 0) {
                // Taken back at once, or the following frames could post the same request again.
                self->canPostJoin = false;
                self->PrepareForJoin(self);
            }
            co_await NextFrame();
        }
    }

    // The server gets the scope that the player saw in the list along with the lobby's number,
    // both from CoopTempData.
    void PrepareForJoin(Shared<Joining> self) const
    {
        auto coop = CoopTempData::Instance();
        auto api = ApiManager::Instance();
        api->AddPrepareForJoinPostParam(
            {.lobbyId = coop->LobbyId,
             .type = static_cast<int>(isHost ? eCoopUserType::HOST : eCoopUserType::GUEST),
             .expectedSearchScope = static_cast<int>(coop->LobbyScope),
             .isSns = isSns});
        api->Exec(Always([self] {
                      // The limit may have run out or the session been lost while the request was
                      // under way; then no join is sent.
                      if (auto session = SocketIOManager::Instance(); session && !self->isOver)
                          session->CreateTask<CoopLobbyTask>()->EmitLobbyJoin();
                  }),
                  Always([self](int code) { self->Fail(code, false); }));
    }

    void OnJoin(int viewerId)
    {
        // Joins of other members arrive here, too, and must not let this player in.
        if (isOver || viewerId != UserData::Instance()->UserInfo->ViewerId)
            return;
        // Stops the time limit and frees the touches before the screen changes. The session stays
        // open for the lobby, without this sequence's error handler.
        End();
        SocketIOManager::Instance()->RemoveErrorCallback();
        onSuccess();
    }

    void End()
    {
        isOver = true;
        BlockLayerManager::Instance()->SetBlockCommon(false);
        ViewManager::Instance()->StopRoutine(std::exchange(timeOut, nullptr));   // which holds this, too
    }

    // The session is closed before the player is told, so onFailed can start over, for example
    // with a new search. It runs at once for ordinary codes, but after the dialog for a version
    // violation, code 3029, or an expired limit, which passes 0.
    void Fail(int resultCode, bool isTimeOut)
    {
        if (isOver)
            return;
        End();
        SocketIOManager::DestroySocketIOManager();
        auto tell = Always([callback = onFailed, resultCode] { callback(resultCode); });
        if (resultCode == CoopDefine::RC_COOP_VERSION_VIOLATION_ERROR)
            CoopUtility::OpenCoopVersionViolation(tell);
        else if (isTimeOut)
            DialogManager::Instance()->OpenFrontSubmit(DialogSubmit::eType::COOP_DISCONNECT, tell);
        else
            onFailed(resultCode);
    }

    bool canPostJoin = false;   // the server has noticed the session
    bool isOver = false;
    Routine timeOut;
};

CoopJoinSequence::CoopJoinSequence(bool isHost, bool isSns, Ref<Component> owner, Action<> onSuccess,
                                   Action<int> onFailed)
    : joining(MakeShared<Joining>())
{
    joining->isHost = isHost;
    joining->isSns = isSns;
    joining->owner = owner;
    joining->onSuccess = std::move(onSuccess);
    joining->onFailed = std::move(onFailed);
}

// The steps keep their own shares of the state, so this object needn't outlive the call.
void CoopJoinSequence::StartSequence() { Joining::Begin(joining); }
