/*
 * Joins a unit, in full or as others see it, with its master rows, and has a full unit's status
 * worked out where it is still missing. Units may be made before the master data are ready;
 * SetMasterData then has to be called later.
 */
#include "data/UnitParameter.h"

#include "data/UnitDataForView.h"
#include "data/UnitStatus.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitSkillData.h"

static bool IsMasterDataThere()
{
    return MasterDataManager::Instance() && MasterDataManager::Instance()->IsSetupFinished();
}

UnitParameter::UnitParameter(const Shared<UnitData>& uniqueData) : UniqueData(uniqueData)
{
    if (IsMasterDataThere())
        SetMasterData();
    // The result goes into the shared UnitData, so a second UnitParameter for it finds the status
    // there. A power other than -1 is kept.
    if (!UniqueData->UnitParam)
        UnitUtility::CalcParamAndSkill(*UniqueData, nullptr, UniqueData->Power == UnitDefine::UNIT_INITIALIZE_POWER);
}

UnitParameter::UnitParameter(const Shared<UnitDataForView>& uniqueDataForView) : UniqueDataForView(uniqueDataForView)
{
    if (IsMasterDataThere())
        SetMasterData();
}

void UnitParameter::SetMasterData()
{
    // One of the two must be set; UniqueData wins if both are.
    int id = UnitUtility::GetUnitResourceId(UniqueData ? UniqueData->Id : UniqueDataForView->Id);
    MasterData = MasterDataManager::Instance()->masterUnitData->Get(id);
    SkillData = MasterDataManager::Instance()->masterUnitSkillData->Get(id);
}

void UnitParameter::CalcUnitData() { UnitUtility::CalcParamAndSkill(*UniqueData, nullptr, false); }
