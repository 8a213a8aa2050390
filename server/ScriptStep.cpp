/*
 * Lets scripts give orders to the local server and disturb a shared battle, and makes several
 * programs take turns. Orders, turns and reports of waves all go through OrderServer, which blocks
 * until it is answered. RegisterServer connects the parts and sets WaitForTurn as the clock's
 * pacer, where each turn first reports a new wave result and then asks to go on.
 */
#include "server/ScriptStep.h"

#include "core/device/CustomPreference.h"
#include "engine/app/Clock.h"
#include "engine/app/LaunchSettings.h"
#include "engine/app/ScriptRunner.h"
#include "engine/net/HttpRequest.h"
#include "modes/battle/ViewBattle.h"
#include "modes/coop/session/CoopTempData.h"
#include "server/ClanBattle.h"
#include "server/Players.h"
#include "server/Raid.h"
#include "ui/screen/ViewManager.h"

static LaunchSetting<int> player("player", 0, "which one this program is of several that play scripts together");

// No frame passes meanwhile.
static void OrderServer(const std::string& order)
{
    std::string server = CustomPreference::GetOwnServerURL();
    if (server.empty())
        throw ScriptError("this program has no server of its own; start it with ./play");
    HttpRequest request = HttpRequest::Post(server + "control", {}, order);
    // Whoever gives an order goes on only after the answer, so a server that holds back its answer
    // to a turn holds this program too.
    while (!request.Update())
        Clock::WaitForWork();
    // The server's own words come first; the request's error is used only if there are none.
    if (!request.IsOk())
        throw ScriptError("the server refuses: " + (request.Body().empty() ? request.Error() : request.Body()));
}

static Ref<BattleManager> SharedBattle()
{
    auto views = ViewManager::Instance();
    // A missing manager or another kind of view ends up as null here, and so as no shared battle.
    auto* view = views ? dynamic_cast<ViewBattle*>(views->CurrentView().Get()) : nullptr;
    return view && view->Battle() && view->Battle()->coop.IsShared() ? view->Battle() : nullptr;
}

// All who fight a wave together must see it end alike. Whose turn it was follows from who only helped.
static void CompareWave()
{
    // What was reported last, so that the same result isn't sent again at every turn.
    static std::string last;
    Ref<BattleManager> battle = SharedBattle();
    // The cast to a reference can't fail, because SharedBattle() has just found this view to be a
    // ViewBattle.
    std::string seen = battle ? dynamic_cast<ViewBattle&>(*ViewManager::Instance()->CurrentView()).Course() : "";
    if (seen.empty())
        return;
    // With lobby 7, wave 2 and helpers 11 and 12 this gives "wave lobby 7 wave 2 with help of 11
    // 12".
    std::string wave = "wave lobby " + std::to_string(CoopTempData::Instance()->LobbyId) + " wave " +
                       std::to_string(battle->Stage->NumStartWave) + " with help of";
    for (const auto& [viewerId, units] : battle->coop.CoopUnitsDictionary)
        wave += " " + std::to_string(viewerId);
    if (last != wave + seen)
        OrderServer(last = wave + seen);
}

// As if something that is only to be seen took part in the battle
static void DisturbBattle(const std::string&)
{
    if (Ref<BattleManager> battle = SharedBattle())
        battle->random.Int(0, 100);
    else
        throw ScriptError("there is no battle with others");
}

// Each plays for a tenth of a second of its own time.
static void WaitForTurn()
{
    constexpr double TURN = 0.1;
    static double next = 0;
    if (*player == 0 || Clock::Now() < next)
        return;
    // A turn taken at 5.0 lets calls return at once until 5.1. The wave is reported before the
    // turn is asked for, so the server has the result first.
    next = Clock::Now() + TURN;
    CompareWave();
    OrderServer("turn " + std::to_string(*player) + " " + std::to_string(Clock::Now()));
}

void RegisterServer()
{
    LaunchSettings::Add(player);
    Clock::SetPacer(&WaitForTurn);
    LaunchSettings::Add(Players::firstStep);
    LaunchSettings::Add(Players::firstQuest);
    LaunchSettings::Add(Players::firstClan);
    LaunchSettings::Add(ClanBattle::bossLife);
    LaunchSettings::Add(Raid::life);
    ScriptRunner::AddStep("server", OrderServer);
    ScriptRunner::AddStep("disturb", DisturbBattle);
}
