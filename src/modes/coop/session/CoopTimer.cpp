/*
 * Keeps one countdown to the end of the lobby's accept time; the routine lives in a file-wide
 * handle, so a new start first ends the old one.
 */
#include "modes/coop/session/CoopTimer.h"

#include "modes/coop/session/CoopTempData.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"

static Routine coroutineLobbyTimer;

void CoopTimer::StartLobbyTimer(Action<TimeUtil::TimeLeftParam> callback)
{
    StopLobbyTimer();
    auto coop = CoopTempData::Instance();
    coroutineLobbyTimer = UserData::Instance()->TimeData.StartTimeLeft(
        ViewManager::Instance(), coop->CreateTime + coop->AcceptTime, std::move(callback));
}

void CoopTimer::StopLobbyTimer()
{
    // The view manager runs the routine; the handle is cleared even without it.
    if (auto views = ViewManager::Instance())
        views->StopRoutine(coroutineLobbyTimer);
    coroutineLobbyTimer = nullptr;
}
