/*
 * Gathers what was chosen into one request and lets several callers wait for its answer.
 * SendChosen puts them into waiting and the first one starts Send, which holds on until no other
 * request is running. End then follows success and refusal alike.
 */
#include "outgame/unit/detail/UnitGrowthTab.h"

#include "core/dispatch/DelayExecManager.h"
#include "network/ApiManager.h"
#include "outgame/unit/detail/UnitDetailEffectManager.h"

void UnitGrowthTab::Wake()
{
    constexpr int DELAY_EXEC_RECYCLE_LIST_SIZE = 16;
    UnitDetailPart::Wake();
    delayExecManager = sceneObject->AddComponent<DelayExecManager>();
    delayExecManager->CreateRecycleList(DELAY_EXEC_RECYCLE_LIST_SIZE);
}

void UnitGrowthTab::Initialize(Ref<UnitDetailEffectManager> effects, Action<> onAnswered,
                               Action<const UnitData&> onPreview)
{
    effectManager = effects;
    callbackAnswered = std::move(onAnswered);
    callbackPreview = std::move(onPreview);
}

void UnitGrowthTab::OnDisable()
{
    if (!delayExecManager || !effectManager)
        return;   // the whole screen goes
    delayExecManager->Clear();
    effectManager->StopGrowthEffects();
}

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
    callbackAnswered();
    // The list is emptied before the calls, so that one of them may call SendChosen again without
    // changing the list being walked.
    for (const Action<>& then : std::exchange(waiting, {}))
        then();
}
