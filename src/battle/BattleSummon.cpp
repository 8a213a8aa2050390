/*
 * Brings summoned units into a battle and keeps the fields laid in it. Summon makes the parameter
 * and the figure, places and initializes the unit, finds it a lane, adds it to its side's list and
 * then lets it appear. The lane comes from SearchRespawnPos, which tries lanes in an order that
 * depends on the owner's. Fields are kept in lists by action ID, which ExecField fills and
 * ExistsField searches.
 */
#include "battle/BattleManager.h"
#include "battle/FieldData.h"
#include "battle/SummonData.h"
#include "battle/action/Skill.h"
#include "battle/unit/CreateUnitParameter.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/base/Log.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

void BattleManager::PrepareSummon(int unitId)
{
    if (auto row = MasterDataManager::Instance()->masterUnitData->Get(UnitUtility::GetUnitResourceId(unitId)))
        ResourceManager::Instance()->LoadResourceImmediately(eResourceId::UNIT_BATTLE, row->PrefabId);
}

// A quest monster's parameter is made from its own ID; another unit's is derived from its owner's
// and the skill's level. A std::runtime_error becomes null, and Summon gives up before it has
// changed either list.
static Shared<UnitParameter> ParameterOf(const SummonData& summon)
{
    try {
        if (UnitUtility::IsQuestMonsterUnit(summon.SummonId))
            return UnitUtility::CreateUnitParameterFromEnemyParameter(summon.SummonId);
        return UnitUtility::CreateSummonUnitParameter(*summon.Owner.UnitParameter, summon.SummonId, summon.Skill.Level);
    } catch (const std::runtime_error& error) {   // of master data that lack something
        Log::Warning(error.what());
        return nullptr;
    }
}

Ref<UnitCtrl> BattleManager::Summon(const SummonData& summon)
{
    UnitCtrl& owner = summon.Owner;
    Shared<UnitParameter> parameter = ParameterOf(summon);
    Ref<UnitCtrl> unit = parameter ? CreateFigure(parameter, enemyParent, false) : nullptr;
    if (!unit)
        return nullptr;
    unit->transform().SetLocalPosition(summon.IsFlying() ? summon.FromPosition : summon.TargetPosition);
    // The side is relative to the owner: an enemy who summons for OURS gets another enemy (true !=
    // false), while any other SummonSide turns it round (true != true gives a unit of the
    // player's).
    unit->Initialize(*this, parameter, owner.IsOther != (summon.SummonSide != eSummonSide::OURS));
    if (unit->IsOther)
        unit->OnDieForZeroHp += Bind(this, &BattleManager::onDieEnemy);
    List<Ref<UnitCtrl>>& side = unit->IsOther ? EnemyList : UnitList;
    bool isChosen = summon.UseRespawnPos || summon.SummonType == eSummonType::DIVISION;
    // Searched before the unit joins the list, so that it can't find itself in a lane. A chosen
    // lane is taken even if somebody stands there.
    unit->SummonRespawnPos = isChosen ? summon.RespawnPos : SearchRespawnPos(owner.RespawnPos, side, summon.SummonId);
    side.Add(unit);
    unit->ExecActionOnStartAndDetermineInstanceID();
    unit->SummonType = summon.SummonType;
    unit->SummonSource = &owner;
    unit->SetLeftDirection(owner.IsLeftDir());
    screen->ShowSummon(*unit, summon.Skill.SkillNum);
    unit->ComeAsSummon(summon);
    return unit;
}

// Where a summoned unit comes best, by its owner's lane. The lanes stand in pairs.
static const List<int>& SUMMON_RESPAWN_PRIORITY(eUnitRespawnPos owner)
{
    using enum eUnitRespawnPos;
    static const Dictionary<eUnitRespawnPos, List<int>> LANES{
        {MAIN_POS_1, {9, 8, 5, 4, 7, 6, 3, 2, 1, 0}}, {MAIN_POS_2, {9, 8, 5, 4, 7, 6, 1, 0, 3, 2}},
        {MAIN_POS_3, {9, 8, 1, 0, 7, 6, 3, 2, 5, 4}}, {MAIN_POS_4, {0, 1, 4, 5, 6, 7, 2, 3, 0, 1}},
        {MAIN_POS_5, {0, 1, 4, 5, 2, 3, 8, 9, 6, 7}}, {SUB_POS_5, {0, 1, 4, 5, 2, 3, 8, 9, 6, 7}}};
    auto lanes = LANES.TryGet(owner);
    return lanes ? *lanes : LANES[MAIN_POS_3];   // a summoned unit may have called it, from any lane
}

static Ref<UnitCtrl> FindIn(eUnitRespawnPos lane, const List<Ref<UnitCtrl>>& side)
{
    // The whole side is searched by SummonRespawnPos before RespawnPos counts. Null means that the
    // lane is free.
    for (auto place : {&UnitCtrl::SummonRespawnPos, &UnitCtrl::RespawnPos})
        for (const Ref<UnitCtrl>& unit : side)
            if ((*unit).*place == lane)
                return unit;
    return nullptr;
}

// Two of a kind don't share a pair of lanes.
eUnitRespawnPos BattleManager::SearchRespawnPos(eUnitRespawnPos owner, const List<Ref<UnitCtrl>>& side, int summonId)
{
    const List<int>& lanes = SUMMON_RESPAWN_PRIORITY(owner);
    for (int i = 0; i < lanes.Count(); i++) {
        auto lane = static_cast<eUnitRespawnPos>(lanes[i]);
        // An odd index is reached only when the lane before it is taken, as a free one would have
        // been returned, so this FindIn isn't null. For an owner in MAIN_POS_1 with a unit of the
        // same kind in lane 9, lane 8 is passed over and 5 comes next.
        bool isBesideItsLike = i % 2 == 1 && FindIn(static_cast<eUnitRespawnPos>(lanes[i - 1]), side)->UnitId == summonId;
        if (!isBesideItsLike && !FindIn(lane, side))
            return lane;
    }
    // With no lane left the unit shares this one.
    return eUnitRespawnPos::MAIN_POS_3;
}

void BattleManager::ExecField(const Shared<FieldDataBase>& field)
{
    int actionId = field->Action->ActionId;
    if (!fields.ContainsKey(actionId))
        fields.Add(actionId, {});
    fields[actionId].Add(field);
    field->StartField(++FieldIndex);
}

// Being listed isn't enough: a field must also be enabled and of the side asked for.
bool BattleManager::ExistsField(int actionId, bool isOther) const
{
    if (auto laid = fields.TryGet(actionId))
        for (const Shared<FieldDataBase>& field : *laid)
            if (field->Enable && field->IsOther == isOther)
                return true;
    return false;
}
