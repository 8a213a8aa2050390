/*
 * Shows the parties of a failed replay and leads back to the view that BattleReport names. The
 * dialog is opened, filled from the shared ReplayTempData and only then shown, which starts the
 * result animation. Each party has its own place with a row of unit icons, while the damage report
 * and party details are opened through TowerReplay.
 */
#include "modes/tower/DialogReplayFailedResult.h"

#include "battle/ReplayTempData.h"
#include "core/SingletonTree.h"
#include "data/ArenaParameters.h"
#include "data/UnitDataForView.h"
#include "engine/ui/UIGrid.h"
#include "modes/battle/BattleReport.h"
#include "modes/battle/DefeatAnimation.h"
#include "modes/tower/replay/TowerReplay.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(DialogBase, DialogReplayFailedResult, resultText, partyParentArray, ribbonObjects, labelObjects, uiGrid,
          nextButton, reportButton, partyDetailButton)

void Dialogs::OpenReplayFailed(eBattleCategory battleCategory)
{
    // The cast is to a reference, so a dialog of another type under this id would throw
    // std::bad_cast.
    auto& dialog =
        dynamic_cast<DialogReplayFailedResult&>(*DialogManager::Instance()->Open(eDialogId::REPLAY_FAILED_RESULT));
    dialog.InitializeReplay(battleCategory);
    dialog.Show();
}

void DialogReplayFailedResult::Init()
{
    // The back key would pass by OnNext, which clears the enemy index and changes the view.
    SetIsCloseBackKey(false);
    nextButton->onClick = {Bind(this, &DialogReplayFailedResult::OnNext)};
    reportButton->onClick = {&TowerReplay::OpenDamageReport};
    partyDetailButton->onClick = {&TowerReplay::OpenPartyDetail};
}

void DialogReplayFailedResult::SetDepth(int depth)
{
    DialogBase::SetDepth(depth);
    resultText->SetDepth(depth + 1);
}

void DialogReplayFailedResult::InitializeReplay(eBattleCategory category)
{
    // Stored before the loop, as ShowParty reads it to choose between ribbon and label.
    battleCategory = category;
    auto replay = CreateSingletonTree<DialogReplayFailedResult>().Get<ReplayTempData>();
    for (int i = 0; i < partyParentArray.Count(); i++) {
        // A party needs an entry in both lists: with 3 seeds and 2 parties, two places are shown.
        // This also keeps ShowParty's index within the party list.
        bool isThere = i < replay->seedList.Count() && i < replay->replayPartyListForView.Count();
        partyParentArray[i]->SetActive(isThere);
        if (isThere)
            ShowParty(i, *replay);
    }
    // Done after the loop, when it is settled which places are active.
    uiGrid->Reposition();
}

void DialogReplayFailedResult::ShowParty(int party, const ReplayTempData& replay)
{
    constexpr int UNITS = 5;
    constexpr float FIRST = -50, STEP = 106;
    bool isExtra = battleCategory == eBattleCategory::TOWER_EX_REPLAY;
    ribbonObjects[party]->SetActive(isExtra);
    labelObjects[party]->SetActive(!isExtra);
    const SceneObject& place = *partyParentArray[party];
    auto icons = place.GetComponentsInChildren<UnitIcon>();
    const auto& units = replay.replayPartyListForView[party];
    for (int i = 0; i < UNITS; i++) {
        // Icons already in the place are used first. A missing one is added at exactly index i,
        // since i equals the count here; new ones stand at x = -50, 56, 162, 268 and 374.
        if (i == icons.Count()) {
            icons.Add(resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON,
                                                                        partyParentArray[party]));
            icons[i]->sceneObject->SetLocalPosition({FIRST + i * STEP, 0});
        }
        // A party of fewer than five units fills the remaining icons as empty ones, so a reused
        // icon doesn't keep its old unit.
        if (i < units.Count())
            icons[i]->SetUnitIconFromUnitDataForView(UnitUtility::ConvertReplayUnitData(*units[i]));
        else
            icons[i]->SetNonCharacter();
        icons[i]->SetScale(eUnitIconScale::NORMAL);
    }
}

void DialogReplayFailedResult::startShow() { resultText->Play(Depth() + 1); }

void DialogReplayFailedResult::OnNext() const
{
    eViewId view = BattleReport::ReturnView();
    UserData::Instance()->ArenaParameters->ClearEnemyIndex();
    viewMgr->ChangeViewReturnId(view);
}
