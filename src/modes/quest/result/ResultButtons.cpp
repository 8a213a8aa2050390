/*
 * Brings in the buttons of a result page and, during the first tutorial, hands it the button to
 * point at, chosen by its current step.
 */
#include "modes/quest/result/ResultButtons.h"

#include "engine/animator/Animator.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"

using TutorialDefine::SceneID;

void ResultButtons::TellTutorial(Ref<CustomUIButton> next, SceneID first, SceneID second)
{
    if (TutorialState::IsStartTutorial())
        TutorialManager::Instance()->SetTutorialButtonInfo(
            {TutorialUtility::CheckCurrentStep(TutorialDefine::TutorialStep::EQUIP) ? first : second, next});
}

Routine ResultButtons::Appear(Ref<Animator> row, std::string state)
{
    row->Play(state, 0, 0);
    if (!TutorialState::IsStartTutorial())
        co_return;
    auto tutorials = TutorialManager::Instance();
    // Input stays blocked until the buttons have come to rest; the tutorial goes on only after
    // that.
    tutorials->SetTutorialBlockObject(true);
    co_await Animator::EndOf(row);
    tutorials->SetTutorialBlockObject(false);
    tutorials->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}
