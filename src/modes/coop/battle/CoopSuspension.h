// The player hides the window while he fights along with others. They don't wait: his session ends, and when he is back he
// catches up with them, in the same battle or in another one. After the last battle only the stamps are missed.
#pragma once

#include "engine/app/Application.h"
#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class BattleManager;
class CoopQuestResumeSequence;
class TweenAlpha;
enum class eBattleGameState : int;

class CoopSuspension final : public Component, public ApplicationListener {
public:
    static Ref<CoopSuspension> Watch(BattleManager& battle);

    Action<> onLeave;    // the battle stands still
    Action<> onReturn;   // into the same wave: the battle goes on
    Action<> onChat;     // with a new session for the stamps

private:
    void OnApplicationPause(bool isPaused) override;
    void onCoopPause();
    void pauseCoop();
    void onCoopResume();
    Routine requestResumeCoroutine();
    void onCoopResumeCompleted();
    void reconnectOnChat();

    Ref<BattleManager> battleManager;
    Shared<CoopQuestResumeSequence> resume;
    Routine resumeCoroutine;
    Ref<TweenAlpha> onResumeText;
    bool isCoopResume = false, isCoopReconnect = false;   // he is away from the battle, or only from the stamps
    int resumeStartPlayer = 0, resumeStartWave = 0;
    eBattleGameState onSuspendBattleState{};
    int onSuspendFrame = 0;
};
