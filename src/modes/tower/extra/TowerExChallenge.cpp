/*
 * Leads from the party editor to the first battle of an extra floor. Begin opens the editor, which
 * goes on to AskForRental; that has a new loan confirmed where needed and then calls Start. Start
 * sends the request and opens the battle once the answer has come. All of them share the tower's
 * temporary data, which must already hold the floor in CurrentExQuestId.
 */
#include "modes/tower/extra/TowerExChallenge.h"

#include "core/SingletonTree.h"
#include "data/ePartyType.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "modes/tower/extra/TowerExBattle.h"
#include "modes/tower/extra/TowerExRequests.h"
#include "modes/tower/top/PartsTowerObject.h"
#include "modes/tower/top/TowerPeriod.h"
#include "network/ApiManager.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/party/UnitParty.h"
#include "player/TempData.h"
#include "rules/QuestUtility.h"
#include "sound/SoundManager.h"

static Shared<TowerTempData> TowerOfChallenge()
{
    return CreateSingletonTree<PartsTowerObject>().Get<TowerTempData>();
}

static void Start()
{
    // Begin has asked this too, but the tower may have closed while the player was in the editor
    // or the dialog.
    if (TowerUtility::LeaveWhenOver())
        return;
    // Has to come before the request is built, which copies the token into its parameters.
    QuestUtility::CreateQuestStartToken();
    auto api = ApiManager::Instance();
    auto tower = TowerOfChallenge();
    api->AddTowerExBattleStartPostParam({{.questId = tower->CurrentExQuestId,
                                          .token = TempData::Instance()->QuestStartToken,
                                          .ownerViewerId = tower->ExDispatchOwnerId,
                                          .supportUnitId = tower->ExDispatchUnitId}});
    api->Exec(
        [] {
            // This token has served its start; the next one creates its own.
            TempData::Instance()->QuestStartToken.clear();
            TowerExBattle::Open();
        },
        [](int) { TowerUtility::EnterAnew(); });
}

// Who was borrowed once stays for the season: that costs nothing any more.
static void AskForRental()
{
    SoundManager::Instance()->StopVoice();
    auto tower = TowerOfChallenge();
    auto lent =
        TowerUtility::GetExDispatchUnit(tower->ExDispatchUnitList, tower->ExDispatchUnitId, tower->ExDispatchOwnerId);
    // There is nothing to confirm if no lent unit fits the chosen id and owner, or if one is
    // already borrowed for the extra floors.
    if (!lent || TowerUtility::GetCurrentExDispatchUnit(*tower))
        return Start();
    Dialogs::OpenTowerSupportUnitConfirmDialog(*lent, &Start, [] {
        using enum ePartyType;
        // Whoever declines gets no battle, and the borrowed unit leaves all three parties,
        // whichever of them it was in.
        UnitUtility::RemoveSupportUnitFromParty({TOWER_EX_1, TOWER_EX_2, TOWER_EX_3});
    }, true);
}

void TowerExChallenge::Begin()
{
    if (!TowerUtility::LeaveWhenOver())
        Dialogs::OpenPartyEditTowerEx(&AskForRental, nullptr);
}
