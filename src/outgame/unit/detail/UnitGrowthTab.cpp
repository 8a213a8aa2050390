#include "outgame/unit/detail/UnitGrowthTab.h"

#include "network/ApiManager.h"

void UnitGrowthTab::SendChosen(Action<> then)
{
    if (!isSending && !HasChosen())
        return then();
    waiting.Add(std::move(then));
    if (!std::exchange(isSending, true))
        StartRoutine(Send());
}

// A request would join a batch that is under way, and its answer would be told to that one.
Routine UnitGrowthTab::Send()
{
    while (apiMgr->TaskCount() > 0)
        co_await NextFrame();
    AddRequest();
    apiMgr->Exec(Bind(this, &UnitGrowthTab::End), Bind(this, [this](int) { End(); }));
}

void UnitGrowthTab::End()
{
    isSending = false;
    ForgetChosen();
    OnAnswered();
    for (const Action<>& then : std::exchange(waiting, {}))
        then();
}
