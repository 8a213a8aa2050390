#include "outgame/party/PartsPartyEditTower.h"

#include "core/SingletonTree.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/tower/TowerTempData.h"
#include "outgame/party/PartsPartyEditTopicLabel.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "ui/unit/UnitIcon.h"

using enum eUnitIconBottomLabel;

PartsPartyEditTower::PartsPartyEditTower() : PartsPartyEditWithSupport(ePartyEdit::TOWER) {}

void PartsPartyEditTower::Init(bool needsConfirm)
{
    isNeedConfirm = needsConfirm;
    towerTempData = CreateSingletonTree<PartsPartyEditTower>().Get<TowerTempData>();
    LoadParties({{ePartyType::TOWER, eSelectParty::PARTY_1}});
}

void PartsPartyEditTower::onInit()
{
    bool isRehearsal = towerTempData->IsRehearsal;
    InitBattleParty(PartsPartyEditPlate::eType::UnitIconGauges, isNeedConfirm && !isRehearsal);
    if (isRehearsal)
        SayRehearsal();
    InitSupport();
}

PartsPartyEditWithSupport::Choice PartsPartyEditTower::Chosen()
{
    return {towerTempData->DispatchUnitId, towerTempData->DispatchOwnerId};
}
List<Shared<ClanDispatchUnit>> PartsPartyEditTower::LentUnits() { return towerTempData->DispatchUnitList; }

int PartsPartyEditTower::onSortScrollView(const UnitSort::Order& order)
{
    UnitSort::States states{{UnitSort::ePriorityItem::USED, towerTempData->UsedUnitIdList},
                            {UnitSort::ePriorityItem::KNOCKED_OUT, towerTempData->KnockedOutUnitIdList},
                            {UnitSort::ePriorityItem::LV_SHORTAGE, towerTempData->LvShortageUnitIdList}};
    scrollUnitIdArray.Clear();
    for (const auto& unit : UnitSort::SortUnit(order, UserData::Instance()->UnitParameterDictionary, &states))
        scrollUnitIdArray.Add(unit.key);
    return scrollUnitIdArray.Count();
}

int PartsPartyEditTower::UsedNum()
{
    int used = towerTempData->UsedUnitIdList.Count();
    for (int unitId : nowPartyUnitIdList())
        used += unitId != UnitDefine::DISPATCH_UNIT_ID && !towerTempData->UsedUnitIdList.Contains(unitId);
    return used;
}

int PartsPartyEditTower::MaxTowerUnitNum() const
{
    auto user = UserData::Instance();
    if (int limit = user->InitSettingParameter->TowerSetting->UsableUnitCount)
        return limit;
    int count = 0;
    for (const auto& [unitId, unit] : user->UnitParameterDictionary)
        count += unit->UniqueData->UnitLevel >= ClanBattleUtil::BorderUnitLevel();
    return count;
}

eUnitIconBottomLabel PartsPartyEditTower::WhyNot(int unitId)
{
    if (LevelOf(unitId) < ClanBattleUtil::BorderUnitLevel())
        return LOWER_LIMIT_LEVEL_TOWER;
    auto unit = towerTempData->MyUnitsDictionary.Get(unitId, nullptr);   // who hasn't fought there is unharmed
    if (unit && unit->Hp < 1)
        return RETIRE;
    return !towerTempData->UsedUnitIdList.Contains(unitId) && UsedNum() >= MaxTowerUnitNum() ? USED_LIMIT : NONE;
}

eUnitIconBottomLabel PartsPartyEditTower::WhyNotLent(const ClanDispatchUnit& unit)
{
    return unit.Hp < 1 ? RETIRE : PartsPartyEditWithSupport::WhyNotLent(unit);
}

void PartsPartyEditTower::ShowState(UnitIcon& icon)
{
    auto unit = towerTempData->MyUnitsDictionary.Get(icon.UnitId(), nullptr);
    if (unit && towerTempData->UsedUnitIdList.Contains(icon.UnitId()))
        icon.SetGaugeValues(unit->Hp, unit->MaxHp, unit->Energy);
    else
        icon.SetDisplayText(ConstText::Name(eTextId::UNORGANIZED_UNIT));
}

void PartsPartyEditTower::updateDecideButton()
{
    PartsPartyEditWithSupport::updateDecideButton();
    buttonTopTopicLabel->SetText(ConstText::Name(eTextId::TOWER_USED_UNIT_NUM),
                                 ConstText::Format(eTextId::PROGRESS_PARAM, UsedNum(), MaxTowerUnitNum()));
}
