/*
 * Leads from a floor's button to the battle as a chain in which each step hands the next one to a
 * dialog: Begin opens the party screen, AskForRental deals with a borrowed unit, AskBeforeStart
 * puts the last question, and Start sends the request. The season is checked at both ends, because
 * it may run out while the dialogs are open.
 */
#include "modes/tower/top/TowerChallenge.h"

#include "core/SingletonTree.h"
#include "data/ePartyType.h"
#include "modes/battle/PartsDialogBattleStartConfirm.h"
#include "modes/tower/TowerRequests.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "modes/tower/battle/TowerBattle.h"
#include "modes/tower/top/PartsTowerObject.h"
#include "modes/tower/top/TowerPeriod.h"
#include "network/ApiManager.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/party/UnitParty.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "rules/QuestUtility.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"

// Each step fetches the shared data anew, so nothing has to be passed along through the dialogs.
static Shared<TowerTempData> Tower() { return CreateSingletonTree<PartsTowerObject>().Get<TowerTempData>(); }
// The saved flag means that the player wants no more questions, hence the negation.
static bool IsToAskBeforeStart() { return !SaveDataManager::Instance()->TowerStartConfirm(); }

// The same token says that the same start is asked for once more. One that was answered is used up.
static void Start()
{
    if (TowerUtility::LeaveWhenOver())
        return;
    // The token has to be there before the request below copies it. It is cleared only on success,
    // so a refused start leaves it as it is.
    QuestUtility::CreateQuestStartToken();
    auto api = ApiManager::Instance();
    auto tower = Tower();
    TowerBattleStartPostParam start{.questId = tower->CurrentQuestId,
                                    .token = TempData::Instance()->QuestStartToken,
                                    .ownerViewerId = tower->DispatchOwnerId,
                                    .supportUnitId = tower->DispatchUnitId};
    // A rehearsal sends the same start data, only wrapped in a request of its own.
    if (tower->IsRehearsal)
        api->AddTowerRehearsalStartPostParam({start});
    else
        api->AddTowerBattleStartPostParam(start);
    api->Exec(
        [] {
            TempData::Instance()->QuestStartToken.clear();
            TowerBattle::Open();
        },
        [](int) { TowerUtility::EnterAnew(); });
}

static void AskBeforeStart()
{
    if (Tower()->IsRehearsal || !IsToAskBeforeStart())
        return Start();
    Dialogs::OpenTowerStartConfirm(
        [](bool isNotToAskAgain) {
            // The wish is saved at once, before the start, so it holds even if the server then
            // refuses the battle.
            if (isNotToAskAgain) {
                SaveDataManager::Instance()->SetTowerStartConfirm(true);
                SaveDataManager::Instance()->Save();
            }
            Start();
        },
        false);
}

// Who was borrowed once stays for the season: that costs nothing any more.
static void AskForRental()
{
    SoundManager::Instance()->StopVoice();
    auto tower = Tower();
    auto lent = TowerUtility::GetDispatchUnit(tower->DispatchUnitList, tower->DispatchUnitId, tower->DispatchOwnerId);
    // No question is needed when the chosen unit isn't among those on offer, in a rehearsal, or
    // when somebody is already borrowed.
    if (!lent || tower->IsRehearsal || TowerUtility::GetCurrentDispatchUnit(*tower))
        return AskBeforeStart();
    // One answer goes on to the start; the other takes the borrowed unit out of the party and ends
    // the chain here.
    Dialogs::OpenTowerSupportUnitConfirmDialog(
        *lent, &AskBeforeStart, [] { UnitUtility::RemoveSupportUnitFromParty(ePartyType::TOWER); },
        !IsToAskBeforeStart());
}

void TowerChallenge::Begin()
{
    if (!TowerUtility::LeaveWhenOver())
        Dialogs::OpenPartyEditTower(IsToAskBeforeStart(), &AskForRental, nullptr);
}
