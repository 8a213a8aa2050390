// The event's bosses on its first screen, one for each difficulty: how strong they are, what is left of those who were
// challenged, and what a battle costs. The special one isn't seen before he has come.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "modes/rizuzuz/top/EventTopButtons.h"

class UIScrollView;
class UnlockContentsAnimationController;
enum class eRizuzuzBossDifficulity : int;

class PartsEventTopBosses final : public Component, private ManagerReferences {
public:
    using Difficulity = eRizuzuzBossDifficulity;

    PartsEventTopBosses();
    ~PartsEventTopBosses() override;

    void Init(Func<bool> isStillAsShown, Action<> onSkip);   // asked before a tap counts; battles were skipped
    void Show();   // as they stand now
    void OpenBoss(Difficulity difficulty);
    void UnlockBoss(Difficulity difficulty, Action<> onEnd);   // its lock breaks open
    Ref<CustomUIButton> ButtonOf(Difficulity difficulty) const;
    void SetIsBossButtonTutorial(bool isLed) { isBossButtonTutorial = isLed; }   // taps are the tutorial's

    void Fields(FieldList& list) override;

private:
    void SetBossData(int index);
    bool IsReady(int index) const;
    void UpdateNoticeBadge(int index);
    void ScrollTo(int index);
    void OnSkipped();
    void onClickBossBattleButton(Difficulity difficulty);
    void onDisabledClickBossBattleButton(Difficulity difficulty);

    List<BossBattleInfo> bossBattleInfo;   // by difficulty
    Ref<UITexture> BossThumbTexture;
    Ref<UIScrollView> bossBattleScrollView;

    Func<bool> isUpToDate;
    Action<> onSkipCallback;
    bool isBossButtonTutorial = false;
    std::unique_ptr<UnlockContentsAnimationController> unlocking;
};
