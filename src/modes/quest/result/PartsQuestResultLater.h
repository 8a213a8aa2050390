// The second page after a victory: what it has brought, and where to go from here.
#pragma once

#include "engine/base/Callback.h"
#include "modes/quest/result/PartsResultRewardController.h"

class Animator;
class CustomUIButton;
class CustomUILabel;
class UIGrid;
enum class eTextId : int;

class PartsQuestResultLater final : public Component {
public:
    void Initialize(int depth, eTextId nextLabel);   // over a dialog of that depth
    void InitializeTower(int depth);                 // which leads nowhere but on
    void InitializeCoop(int depth);                  // with a report in their place
    void StartAnimation();

    // After a boss of an event his dialog tells the ways on.
    struct Ways {
        bool hasRematch, canRematch, hasDetail;
    };
    void InitializeBoss(int depth, const PartsResultRewardController::Rewards& rewards);
    void SetWays(const Ways& ways);
    void TellNews() const;   // of a shop that has just opened, and then of missions

    Action<> onNext, onRematch;
    Action<> onDetail, onShown;   // of bosses

    void Fields(FieldList& list) override;

private:
    void Begin(int depth, eTextId nextLabel, const PartsResultRewardController::Rewards& rewards);
    Routine Present();
    void Finish();
    void ShowButtons();
    void OpenQuestDetail();
    void OnSkipped();
    void OnDisabled();

    Ref<Animator> ribbonAnimator, rewardAreaAnimator, buttonAnimator;
    Ref<CustomUIButton> nextButton, rematchButton, questDetailButton, reportButton, touchArea;
    Ref<UIGrid> buttonGrid;
    Ref<CustomUILabel> nextButtonText;
    Ref<SceneObject> rewardMaxAlert;
    Ref<PartsResultRewardController> rewardController;

    Routine presentation;
    bool isOfBoss = false;
    bool isContentRelease = false;   // something new is to be looked at first
};
