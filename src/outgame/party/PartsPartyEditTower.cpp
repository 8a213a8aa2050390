/*
 * Edits the one party for a tower floor, with the state of the units and the borrowed member read
 * from TowerTempData. Init has to run before onInit: it fetches that data, loads the saved party
 * and notes whether a confirmation follows. The base class does the choosing, while the overrides
 * here supply the tower's lists, its reasons against a unit and what the icons show.
 */
#include "outgame/party/PartsPartyEditTower.h"

#include "core/SingletonTree.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsPartyEditCost.h"
#include "outgame/party/PartsPartyEditTopicLabel.h"
#include "outgame/party/PartyCondition.h"
#include "player/UserData.h"
#include "ui/unit/UnitIcon.h"

using enum eUnitIconBottomLabel;

PartsPartyEditTower::PartsPartyEditTower() : PartsPartyEditWithSupport(ePartyEdit::TOWER) {}

void PartsPartyEditTower::Init(bool needsConfirm)
{
    isNeedConfirm = needsConfirm;
    // LoadParties reaches this data through Chosen and LentUnits, so it must be fetched first.
    towerTempData = CreateSingletonTree<PartsPartyEditTower>().Get<TowerTempData>();
    LoadParties({{ePartyType::TOWER, eSelectParty::PARTY_1}});
}

void PartsPartyEditTower::onInit()
{
    bool isRehearsal = towerTempData->IsRehearsal;
    InitBattleParty(PartsPartyEditPlate::eType::UnitIconGauges, isNeedConfirm && !isRehearsal);
    // Comes after InitBattleParty, which sets the same button and label and would overwrite these
    // texts.
    if (isRehearsal)
        SayRehearsal();
    InitSupport();
    cost->SetActive(!isRehearsal);   // that costs nothing
    constexpr Vector2 BESIDE_MEMBERS{-190, -146};
    buttonTopTopicLabel->sceneObject->SetLocalPosition(BESIDE_MEMBERS);
}

PartsPartyEditWithSupport::Choice PartsPartyEditTower::Chosen()
{
    // Remember writes through this result, so the choice is kept in the tower's data and not in
    // this object.
    return {towerTempData->DispatchUnitId, towerTempData->DispatchOwnerId};
}
List<Shared<ClanDispatchUnit>> PartsPartyEditTower::LentUnits() { return towerTempData->DispatchUnitList; }

int PartsPartyEditTower::onSortScrollView(const UnitSort::Order& order)
{
    // The sort gets these lists along with the units, as the states aren't part of the unit
    // parameters.
    UnitSort::States states{{UnitSort::ePriorityItem::USED, towerTempData->UsedUnitIdList},
                            {UnitSort::ePriorityItem::KNOCKED_OUT, towerTempData->KnockedOutUnitIdList},
                            {UnitSort::ePriorityItem::LV_SHORTAGE, towerTempData->LvShortageUnitIdList}};
    // The place in this list is the icon's index, by which onUpdateUnitIcon finds the unit again.
    scrollUnitIdArray.Clear();
    for (const auto& unit : UnitSort::SortUnit(order, UserData::Instance()->UnitParameterDictionary, &states))
        scrollUnitIdArray.Add(unit.key);
    return scrollUnitIdArray.Count();
}

eUnitIconBottomLabel PartsPartyEditTower::WhyNotLent(const ClanDispatchUnit& unit)
{
    // RETIRE goes before other reasons. LastLent relies on it to give up a unit that is paid for
    // but has fallen.
    return unit.Hp < 1 ? RETIRE : PartsPartyEditWithSupport::WhyNotLent(unit);
}

void PartsPartyEditTower::ShowState(UnitIcon& icon)
{
    auto unit = towerTempData->MyUnitsDictionary.Get(icon.UnitId(), nullptr);
    // Only a unit already used shows gauges; one that is unknown here or unused gets the text
    // instead.
    if (unit && towerTempData->UsedUnitIdList.Contains(icon.UnitId()))
        icon.SetGaugeValues(unit->Hp, unit->MaxHp, unit->Energy);
    else
        icon.SetDisplayText(ConstText::Name(eTextId::UNORGANIZED_UNIT));
}

void PartsPartyEditTower::updateDecideButton()
{
    using eButtonSE = CustomUIButton::eButtonSE;
    PartsPartyEditWithSupport::updateDecideButton();
    // True when somebody is chosen but the tower has no current borrowed unit yet.
    bool isRentalNext = Chosen().unitId != 0 && !TowerUtility::GetCurrentDispatchUnit(*towerTempData);
    // In a rehearsal the text set by SayRehearsal has to stay.
    if (!towerTempData->IsRehearsal)   // the battle begins at once, unless there is something to ask
        dialog->SetDecideButtonText(eTextId::TEAM_EDIT_BUTTON,
                                    isNeedConfirm || isRentalNext ? eButtonSE::OK : eButtonSE::LARGE);
    int count = PartyCondition::CountTowerUnits(nowPartyUnitIdList(), *towerTempData);
    std::string used = ConstText::Format(eTextId::PROGRESS_PARAM, count, PartyCondition::MaxTowerUnits());
    // Name and count go into the first label together, so the second is emptied.
    buttonTopTopicLabel->SetText(ConstText::Name(eTextId::TOWER_USED_UNIT_NUM) + " " + used, "");
}
