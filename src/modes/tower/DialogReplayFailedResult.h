// A battle of the tower that was fought again has been lost, as it was then: the parties that took part, what they have
// done, and the way back.
#pragma once

#include "data/eBattleCategory.h"
#include "ui/dialog/DialogBase.h"

class CustomUIButton;
class DefeatAnimation;
class UIGrid;
struct ReplayTempData;
template <class T>
class Shared;

class DialogReplayFailedResult final : public DialogBase {
public:
    void InitializeReplay(eBattleCategory category);
    void OnBackKey() override {}   // only the button leads back
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    void Init() override;
    void startShow() override;
    void ShowParty(int party, const ReplayTempData& replay);
    void OnNext() const;

    Ref<DefeatAnimation> resultText;
    List<Ref<SceneObject>> partyParentArray;             // one for each possible party
    List<Ref<SceneObject>> ribbonObjects, labelObjects;   // one of the two names it
    Ref<UIGrid> uiGrid;
    Ref<CustomUIButton> nextButton, reportButton, partyDetailButton;

    eBattleCategory battleCategory = eBattleCategory::ARENA;
};

namespace Dialogs {

void OpenReplayFailed(eBattleCategory battleCategory);

}
