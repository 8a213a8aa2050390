/*
 * Shows the members' parties on one tab and the enemies of the quest's waves on another, and lets
 * the host choose a new battle order. The opener gathers both lists from CoopTempData and the
 * master data into a param, which the dialog keeps as partyParam and reads for as long as it is
 * open. The friend tab has two states, the plain list and the order change, and ChangeOrder moves
 * between them. Taps on plates go into battleOrder, whose numbers ShowOrder paints back onto the
 * plates. The order leaves the dialog as viewer ids through UpdateOrderCallback, and CoopTempData
 * isn't written here.
 */
#include "modes/coop/lobby/PartsDialogCoopPartyList.h"

#include "core/text/TextId.h"
#include "data/UserRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "engine/ui/UISprite.h"
#include "modes/coop/lobby/CoopPartyIcons.h"
#include "modes/quest/detail/EnemyIcon.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsCoopPartyListPlate, button, favoriteUnitIconParent, unitIconParents, userName, teamLv, power,
       readyDispSprite, orderSprite, plateSprite)
FIELDS(PartsCoopWavePlate, waveName, unitIconParents)
FIELDS(PartsDialogCoopPartyList, partsTabButton, friendListGroup, enemyListGroup, listGroup, orderChangeGroup, partyPlates,
       enemyPlates, closeButton, buttonOrderChange, cancelButton, decideButton)

static constexpr int FRIENDS = 0, ENEMIES = 1;   // the tabs

ParamDialogCoopPartyList::ParamDialogCoopPartyList()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_COOP_PARTY_LIST)
{
}

// Joins a member's profile with his units. Power is the sum of their UnitPower, so units of 1200
// and 800 give 2000, and a party without units gives 0, which the plate shows as unset.
static CoopUserPartyInfo PartyOf(const PartyUserInfo& member, const Dictionary<int, UserCoopUnitParam>& units)
{
    CoopUserPartyInfo party;
    party.ViewerId = member.ViewerId;
    party.UserName = member.UserName;
    party.FavoriteUnit = member.FavoriteUnit;
    party.TeamLv = member.TeamLv;
    party.IsFriend = true;
    // Only WAVE_READY counts as ready; a member in another online state is shown as still
    // preparing.
    party.IsReadied = member.UserOnlineState == eCoopUserOnlineState::WAVE_READY;
    for (const auto& [unitId, unit] : units) {
        party.PartyUnitList.Add(unit);
        party.Power += unit.UnitPower;
    }
    return party;
}

void Dialogs::OpenCoopPartyList(Action<> callback, Action<const List<int>&> orderChangeCallback)
{
    const CoopTempData& coop = *CoopTempData::Instance();
    auto param = MakeShared<ParamDialogCoopPartyList>();
    param->SetTitle(eTextId::ORGANIZATION_LIST);
    param->CloseCallback = std::move(callback);
    param->UpdateOrderCallback = std::move(orderChangeCallback);
    // The indexes from GetBattleOrderIndex point into PartyUserList, so the list comes out in
    // battle order. A member whose units aren't in CoopUnitDic is left out, which is why a
    // position in FriendPartyList need not be a position in PartyUserList.
    for (int index : coop.GetBattleOrderIndex())
        if (const PartyUserInfo& member = coop.PartyUserList[index]; auto units = coop.CoopUnitDic.TryGet(member.ViewerId))
            param->FriendPartyList.Add(PartyOf(member, *units));
    // Without master data for the quest the enemy list stays empty, and InitializeParam then hides
    // the wave plates.
    if (auto quest = MasterDataManager::Instance()->masterCooperationQuestData->Get(coop.QuestId))
        param->EnemyPartyList = quest->AllWaveEnemyImages();
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::COOP_PARTY_LIST, param);
}

// Zero stands for a value that isn't known or set, so it gets the unset label instead of a 0.
static void ShowNumber(CustomUILabel& label, int number)
{
    if (number == 0)
        label.SetText(eTextId::UNSET_LABEL);
    else
        label.SetTextCurrency(number);
}

void PartsCoopPartyListPlate::Initialize(const CoopUserPartyInfo& party, bool isMine)
{
    userName->SetText(party.UserName);
    ShowNumber(*teamLv, party.TeamLv);
    ShowNumber(*power, party.Power);
    // The icon is made on the first call and reused later, so a plate can be initialized again
    // without piling up icons.
    if (!favoriteUnitIcon) {
        favoriteUnitIcon = ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(
            eResourceId::PARTS_UNIT_ICON, favoriteUnitIconParent);
        // The collider is off so that a touch on the icon doesn't go to the icon's own button.
        favoriteUnitIcon->ButtonObject()->SetCollider(false);
    }
    favoriteUnitIcon->SetSimpleUnitIcon(party.FavoriteUnit, false, !isMine);
    ShowCoopParty(unitIcons, unitIconParents, party.PartyUnitList, !isMine);
    plateSprite->SetSpriteName(isMine ? "common_info_area_mine" : "common_info_area");
    readyDispSprite->SetSpriteName(party.IsReadied ? "prepare" : "icon_in_preparation");
}

// Order 0 hides the number. Others pick a sprite by name, so order 2 shows "battle_order_num_2".
void PartsCoopPartyListPlate::OrderSelect(int order)
{
    orderSprite->SetActive(order != 0);
    if (order != 0)
        orderSprite->SetSpriteName("battle_order_num_" + std::to_string(order));
}

void PartsCoopWavePlate::Initialize(int wave, const List<int>& enemyIds)
{
    waveName->SetText(eTextId::COOP_WAVE, wave);
    // The loop runs over the icon places, not the enemies. With five places and three ids, places
    // 0 to 2 get their enemy and 3 and 4 get id 0; ids beyond the number of places aren't shown.
    for (int i = 0; i < unitIconParents.Count(); i++) {
        // True only while the list is still growing: on the first call each place adds its icon
        // just before it is used, and later calls find them there.
        if (i == unitIcons.Count())
            unitIcons.Add(ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON,
                                                                                           unitIconParents[i]));
        ShowEnemyIcon(*unitIcons[i], i < enemyIds.Count() ? enemyIds[i] : 0);
    }
}

void PartsDialogCoopPartyList::InitOnAwake()
{
    closeButton->onClick = {Bind(this, &PartsDialogCoopPartyList::Close)};
    buttonOrderChange->onClick = {Bind(this, [this] {
        // Starts a fresh choice on each press, so taps from an attempt that was cancelled don't
        // come back. It must precede ChangeOrder(true), which paints the numbers from it.
        battleOrder = BattleOrderChoice(partyParam->FriendPartyList.Count());
        ShowSide(FRIENDS);
        ChangeOrder(true);
    })};
    cancelButton->onClick = {Bind(this, &PartsDialogCoopPartyList::ChangeOrder, false)};
    decideButton->onClick = {Bind(this, &PartsDialogCoopPartyList::onFinishOrderChange)};
    // The index is captured by value. It is both the plate's place and the party's place in
    // FriendPartyList, and battleOrder counts parties by it.
    for (int i = 0; i < partyPlates.Count(); i++)
        partyPlates[i]->button->onClick = {Bind(this, [this, i] {
            battleOrder.Touch(i);
            ShowOrder();
        })};
    partsTabButton->SetTabLabel(FRIENDS, eTextId::COOP_FRIENDS);
    partsTabButton->SetTabLabel(ENEMIES, eTextId::ENEMY);
    partsTabButton->SetTabButtonCallback(Bind(this, [this](int side) {
        // Changing the tab abandons an order change in progress, so the enemy page is never shown
        // with the order buttons in place of the list.
        ChangeOrder(false);
        ShowSide(side);
    }));
}

void PartsDialogCoopPartyList::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto given = param.As<ParamDialogCoopPartyList>();
    if (!given)
        return;
    // Must be set before ChangeOrder below, which writes the title into it.
    partyParam = given;
    // Plates beyond the number of parties are hidden. With two parties, plates 0 and 1 are filled
    // and the rest are switched off.
    for (int i = 0; i < partyPlates.Count(); i++) {
        bool isUsed = i < given->FriendPartyList.Count();
        partyPlates[i]->SetActive(isUsed);
        if (isUsed) {
            const CoopUserPartyInfo& party = given->FriendPartyList[i];
            partyPlates[i]->Initialize(party, party.ViewerId == UserData::Instance()->UserInfo->ViewerId);
        }
    }
    for (int i = 0; i < enemyPlates.Count(); i++) {
        bool isUsed = i < given->EnemyPartyList.Count();
        enemyPlates[i]->SetActive(isUsed);
        if (isUsed)
            enemyPlates[i]->Initialize(i + 1, given->EnemyPartyList[i]);
    }
    ShowSide(FRIENDS);
    ChangeOrder(false);
    // Order changes begin at this button alone, so hiding it from guests keeps them in the plain
    // list.
    buttonOrderChange->SetActive(CoopTempData::Instance()->IsHost());
}

void PartsDialogCoopPartyList::ShowSide(int side)
{
    partsTabButton->SetSelectedTab(side);
    friendListGroup->SetActive(side == FRIENDS);
    enemyListGroup->SetActive(side == ENEMIES);
}

// Enters or leaves the order change. Leaving sends nothing and touches neither list, so the cancel
// button and the back key use it to drop what was tapped.
void PartsDialogCoopPartyList::ChangeOrder(bool isOn)
{
    partyParam->SetTitle(isOn ? eTextId::CHANGE_BATTLE_ORDER : eTextId::BATTLE_ORDER);
    listGroup->SetActive(!isOn);
    orderChangeGroup->SetActive(isOn);
    for (int i = 0; i < partyPlates.Count(); i++) {
        // Plates react to touches only during the order change; in the plain list a tap must not
        // reach battleOrder.
        partyPlates[i]->button->SetCollider(isOn);
        // The parties are already in battle order, so place i fights as number i + 1. When the
        // change begins, ShowOrder replaces these numbers with the ones chosen so far.
        partyPlates[i]->OrderSelect(i + 1);
    }
    if (isOn)
        ShowOrder();
}

// Runs after each tap. The decide button opens only for a complete order, so onFinishOrderChange
// doesn't have to deal with a partial one.
void PartsDialogCoopPartyList::ShowOrder()
{
    for (int i = 0; i < partyParam->FriendPartyList.Count(); i++)
        partyPlates[i]->OrderSelect(battleOrder.OrderOf(i));
    decideButton->SetEnabled(battleOrder.IsComplete());
}

// Turns the chosen places into viewer ids: if the choice is places 2, 0, 1, the ids of those
// parties go out in that order. Ids still name the right people when the member list has changed
// meanwhile, which places would not.
void PartsDialogCoopPartyList::onFinishOrderChange()
{
    List<int> viewerIds;
    for (int party : battleOrder.Parties())
        viewerIds.Add(partyParam->FriendPartyList[party].ViewerId);
    dialogMgr->CloseOne();
    partyParam->UpdateOrderCallback(viewerIds);
}

void PartsDialogCoopPartyList::Close()
{
    dialogMgr->CloseOne();
    partyParam->CloseCallback();
}

// The back key undoes one step at a time: it first leaves the order change, and only from the
// plain list does it close the dialog.
void PartsDialogCoopPartyList::OnBackKey()
{
    if (orderChangeGroup->IsActiveSelf())
        ChangeOrder(false);
    else
        Close();
}
