/*
 * Shows one past fight with both players and a plate for each battle. The param's constructors
 * bring the records of both arenas into one form, a list of battles: one for a normal fight, three
 * for a grand one. InitializeParam then fills the players and the plates from it, and each plate
 * leaves the two parties to its Sides. The plates' buttons hold on to the param and call its
 * actions, which the opener must have set before a press.
 */
#include "modes/arena/history/PartsDialogGrandArenaHistoryDetail.h"

#include "core/text/TextId.h"
#include "data/ArenaParameters.h"
#include "data/UnitDataForView.h"
#include "engine/ui/UISprite.h"
#include "modes/arena/ArenaStage.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "outgame/party/MyPartyUtility.h"
#include "outgame/party/UnitParty.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogGrandArenaHistoryDetail::Side, unitIconParents, power, mark, markLabel)
FIELDS(PartsDialogGrandArenaHistoryDetail::BattlePlate, unitGroup, teamName, player, opponent, damageRankButton,
       replayButton)
FIELDS(PartsDialogGrandArenaHistoryDetail, playerInfo, opponentInfo, challenge, battlePlates)

using Battle = ParamDialogArenaCommonHistoryDetail::Battle;

// Takes over what both records name alike; the public constructors differ in how they obtain the
// battles. A further record type would need the same members.
template <class Detail>
ParamDialogArenaCommonHistoryDetail::ParamDialogArenaCommonHistoryDetail(const Detail& detail, List<Battle> battles)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_GRAND_ARENA_BATTLE_HISTORY_DETAIL),
      IsChallenge(detail.IsChallenge), VsUserName(detail.VsUserName), VsUserTeamLevel(detail.VsUserTeamLevel),
      VsUserEmblem(detail.Emblem), Battles(std::move(battles))
{
    SetTitle(eTextId::BATTLE_HISTORY_DETAIL);
    SetOneButtonParam(eTextId::OK, false);
}

// A normal fight becomes a list with one battle, and by that count the dialog recognises it later.
ParamDialogArenaCommonHistoryDetail::ParamDialogArenaCommonHistoryDetail(const VersusResultDetail& detail)
    : ParamDialogArenaCommonHistoryDetail(
          detail, {{detail.WinOrLose, detail.UserArenaDeck, detail.VsUserArenaDeck, detail.DamageList}})
{
}

static List<Battle> BattlesOf(const GrandArenaHistoryDetailInfo& detail)
{
    // A missing deck or damage list is replaced by an empty one, so there are three battles in any
    // case and the code below needs no null checks.
    const GrandArenaDeck own = detail.UserGrandArenaDeck ? *detail.UserGrandArenaDeck : GrandArenaDeck(),
                         others = detail.VsUserGrandArenaDeck ? *detail.VsUserGrandArenaDeck : GrandArenaDeck();
    const GrandArenaDamageInfo damages = detail.DamageList ? *detail.DamageList : GrandArenaDamageInfo();
    // The 0 holds the place of the result, which the loop below fills in.
    List<Battle> battles{{0, own.First, others.First, damages.FirstResult},
                         {0, own.Second, others.Second, damages.SecondResult},
                         {0, own.Third, others.Third, damages.ThirdResult}};
    // The record may have fewer results than battles. If a fight was decided after two, WinOrLose
    // has two entries, and the third battle gets RESULT_NO_GAME, which hides its plate.
    for (int i = 0; i < battles.Count(); i++)
        battles[i].WinOrLose = i < detail.WinOrLose.Count() ? detail.WinOrLose[i] : ArenaDefine::RESULT_NO_GAME;
    return battles;
}

ParamDialogArenaCommonHistoryDetail::ParamDialogArenaCommonHistoryDetail(const GrandArenaHistoryDetailInfo& detail)
    : ParamDialogArenaCommonHistoryDetail(detail, BattlesOf(detail))
{
}

void PartsDialogGrandArenaHistoryDetail::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogArenaCommonHistoryDetail>();
    if (!param)
        return;
    ShowPlayers(*param);
    // Goes by the plates of the layout, not by the battles, so that plates without a battle are
    // visited too and get hidden.
    for (int i = 0; i < battlePlates.Count(); i++)
        ShowBattle(battlePlates[i], param, i);

    // The frame for a single battle is lower.
    constexpr float SINGLE_BATTLE = -158;
    sceneObject->SetLocalPosY(param->Battles.Count() == 1 ? SINGLE_BATTLE : 0);
}

// The player's own name, emblem and level are today's, from UserData, while the opponent's come
// from the record of the fight.
void PartsDialogGrandArenaHistoryDetail::ShowPlayers(const ParamDialogArenaCommonHistoryDetail& param)
{
    const UserInfo& own = *UserData::Instance()->UserInfo;
    playerInfo->SetEmblemAndUserName(own.UserName, own.Emblem);
    playerInfo->SetUserLevel(own.TeamLevel);
    opponentInfo->SetEmblemAndUserName(param.VsUserName, param.VsUserEmblem);
    opponentInfo->SetUserLevel(param.VsUserTeamLevel);
    challenge->SetText(param.IsChallenge ? eTextId::ARENA_ATTACK : eTextId::ARENA_DEFENCE);
}

void PartsDialogGrandArenaHistoryDetail::ShowBattle(BattlePlate& plate,
                                                    const Shared<ParamDialogArenaCommonHistoryDetail>& param,
                                                    int number)
{
    // The count is tested before the list is indexed. With one battle, plates 1 and 2 stop at the
    // first test.
    bool isFought = number < param->Battles.Count() && param->Battles[number].WinOrLose != ArenaDefine::RESULT_NO_GAME;
    plate.unitGroup->SetActive(isFought);
    if (!isFought)
        return;
    const Battle& battle = param->Battles[number];
    bool isWon = battle.WinOrLose == ArenaDefine::RESULT_WIN;
    plate.teamName->SetText(eTextId::PARTY_PLUS_NO, number + 1);
    plate.player.Show(battle.UserDeck, isWon, false);
    // The opponent's result is the reverse of the player's. That holds because battles that
    // weren't fought have returned above.
    plate.opponent.Show(battle.VsUserDeck, !isWon, true);
    // The lambdas share ownership of the param, so its battles and actions are still there when a
    // button is pressed.
    plate.damageRankButton->onClick = {
        Bind(this, [param, number] { param->OnPushDamageRanking(param->Battles[number]); })};
    plate.replayButton->onClick = {Bind(this, [param, number] { param->OnPushReplay(number); })};
}

void PartsDialogGrandArenaHistoryDetail::Side::Show(const List<Shared<UnitDataForView>>& party, bool isWon,
                                                    bool isOther)
{
    // The icons are created on the first call and reused afterwards; otherwise each call would add
    // another set under the same parents.
    if (icons.IsEmpty())
        icons = MyPartyUtility::CreateUnitIcons(unitIconParents, eUnitIconScale::SMALL);
    // Sorted as a copy, since the party belongs to the param, which later hands the same battle to
    // the report.
    List<Shared<UnitDataForView>> units = party;
    bool areKnown = true;   // newer games than this one know more units
    int sum = 0;
    for (const Shared<UnitDataForView>& unit : units) {
        areKnown &= ArenaStage::IsKnown(unit->Id);
        sum += unit->Power;
    }
    // A single unknown unit is enough to skip the sorting, and the party then keeps the order of
    // the record.
    if (areKnown)
        UnitUtility::SortPartyByPosition(units);
    // Runs over the icons, so places without a unit are cleared: with five icons and three units
    // the last two become empty. An unknown unit gets a placeholder icon, though its power is
    // still part of the sum.
    for (int i = 0; i < icons.Count(); i++) {
        if (i >= units.Count())
            icons[i]->SetNonCharacter();
        else if (ArenaStage::IsKnown(units[i]->Id))
            icons[i]->SetUnitIconFromUnitDataForView(units[i], false, isOther);
        else
            icons[i]->SetUnknownIcon();
    }
    power->SetTextCurrency(sum);
    mark->SetSpriteName(isWon ? "result_won" : "result_lost");
    markLabel->SetText(isWon ? eTextId::ARENA_WON : eTextId::ARENA_LOST);
}
