/*
 * Edits the one party for an arena attack, or the three for attack or defence in the grand arena.
 * InitArena or InitGrandArena has to come first, since it sets type, on which the enemy plate, the
 * timer, the compared ranks and the button's text depend. onInit then fills the dialog, and
 * OnStartShow starts the timer, whose end cancels the edit.
 */
#include "outgame/party/PartsPartyEditArena.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/ArenaParameters.h"
#include "data/ePartyType.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/MyPartyUtility.h"
#include "outgame/party/PartsPartyEditEnemyPlate.h"
#include "outgame/party/PartsPartyEditLabel.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "outgame/party/PartsPartyEditTimer.h"
#include "outgame/popup/PopUpDialogs.h"
#include "player/UserData.h"
#include "ui/dialog/DialogDefine.h"
#include "ui/unit/UnitIcon.h"

void PartsPartyEditArena::InitArena(const Shared<SearchOpponent>& opponent)
{
    type = eType::ARENA;
    arenaSearchOpponent = opponent;
    parties = {{ePartyType::ARENA, eSelectParty::PARTY_1}};
    setPartyUnitIdList(ePartyType::ARENA, eSelectParty::PARTY_1);
}

void PartsPartyEditArena::InitGrandArena(const Shared<GrandArenaSearchOpponent>& opponent)
{
    type = opponent ? eType::GRAND_ARENA : eType::GRAND_ARENA_DEF;
    grandArenaSearchOpponent = opponent;
    // The three types of a kind must follow one another in ePartyType, as the later ones are
    // reached by adding i: the third party that attacks is GRAND_ARENA_1 + 2.
    ePartyType first = opponent ? ePartyType::GRAND_ARENA_1 : ePartyType::GRAND_ARENA_DEF_1;
    parties.Clear();
    for (int i = 0; i < 3; i++) {
        parties.Add(ePartyType(static_cast<int>(first) + i), eSelectParty(i));
        setPartyUnitIdList(ePartyType(static_cast<int>(first) + i), eSelectParty(i), true);
    }
}

void PartsPartyEditArena::onInit()
{
    bool isDefence = type == eType::GRAND_ARENA_DEF;
    dialog->SetTitleText(eTextId::TEAM_EDIT_TITLE);
    editPlate->Init(PartsPartyEditPlate::eType::UnitIcons);
    editPlate->SetTitle(eTextId::NOW_MEMBER);
    scrollController->isBattlePos = true;
    enemyPlate->SetActive(!isDefence);
    enemyPlate->onLongPressUnitIconCallback = Bind(this, [](UnitIcon& icon, const Shared<UnitDataForView>& unit) {
        Dialogs::OpenDialogPopUpOthersUnit(icon, unit);
    });
    if (type == eType::ARENA) {
        enemyPlate->Init(arenaSearchOpponent);
        // The arena opponent has a single party, at index 0. The grand arena's parties count from
        // 1, so none is picked here.
        enemyPlate->SetParty(0);
    } else if (!isDefence)
        enemyPlate->Init(grandArenaSearchOpponent);
    InitParties(isDefence ? eTextId::PARTY_EDIT_DECIDE : eTextId::TEAM_EDIT_BUTTON);
    buttonTopLabel->SetText({IsRankKept() ? ConstText::Name(eTextId::BATTLE_RANK_NO_CHANGE) : "",
                             eColorGradation::Alert, true, PartsPartyEditLabel::eTextSize::S});
}

// Tells whether a win would leave the rank as it is. A smaller number is the better rank: 2
// against 5 gives true, while 2 against 1 and 4 against 9 give false.
bool PartsPartyEditArena::IsRankKept() const
{
    constexpr int UNDER_RANK_MATCH_MAX_RANK = 3;
    // The defence has no opponent, so the pointer read below would be null.
    if (type == eType::GRAND_ARENA_DEF)
        return false;
    auto user = UserData::Instance();
    int own = type == eType::ARENA ? user->ArenaParameters->ArenaInfo->Rank : user->GrandArenaParameters->Info->Rank;
    int other = type == eType::ARENA ? arenaSearchOpponent->Rank : grandArenaSearchOpponent->Rank;
    return own <= UNDER_RANK_MATCH_MAX_RANK && own < other;
}

void PartsPartyEditArena::OnStartShow()
{
    PartsPartyEditThreeParties::OnStartShow();
    timer->SetActive(type != eType::GRAND_ARENA_DEF);
    // A dialog of saved parties may lie over the edit, so it is dealt with before the edit is
    // cancelled.
    timer->Init(type, Bind(this, [this] {
        MyPartyUtility::ArenaTimeUpCloseMyPartyDialog();
        CancelExec();
    }));
}

void PartsPartyEditArena::OnHide() { timer->Stop(); }

// After the time is up nothing is saved any more: its message cancels the edit.
void PartsPartyEditArena::OnClickDecide()
{
    bool isTimed = type != eType::GRAND_ARENA_DEF;
    if (isTimed && !timer->IsActiveTimer())
        return;
    PartsPartyEditThreeParties::OnClickDecide();
}
