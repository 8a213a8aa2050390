#include "modes/dungeon/battle/PartsDungeonWin.h"

#include "data/DungeonTempData.h"
#include "data/eBattleCategory.h"
#include "engine/animator/Animator.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/battle/SavePartyButton.h"
#include "modes/dungeon/DungeonUtility.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDungeonWin, buttonAnimator, dungeonFloorDisplayLabel, nextButton, reportButton, savePartyButton)

static void GoToMap()
{
    LoadingManager::Instance()->DisableTips();
    ViewManager::Instance()->ChangeViewReturnId(eViewId::DUNGEON_MAP);
}

void PartsDungeonWin::Initialize()
{
    dungeonFloorDisplayLabel->SetText(
        DungeonUtility::GetFloorText(DungeonTempData::CreateInstance()->FinishQuestId));
    nextButton->onClick = {&GoToMap};
    reportButton->onClick = {
        [] { Dialogs::OpenDamageRanking(eClanChatBattleType::NONE, eBattleCategory::DUNGEON, true); }};
    SetUpSavePartyButton(*savePartyButton, eBattleCategory::DUNGEON);
}

void PartsDungeonWin::StartAnimation()
{
    SetActive(true);
    StartRoutine(ShowButtons());
}

Routine PartsDungeonWin::ShowButtons()
{
    co_await NextFrame();   // where they come from
    buttonAnimator->Play("QUEST_anime_button_appear", 0, 0);
}
