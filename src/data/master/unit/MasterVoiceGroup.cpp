/*
 * Resolves a voice group in steps: the nonzero ids of the group, then the VoiceGroupChara rows
 * they name, then the units within those rows.
 */
#include "data/master/unit/MasterVoiceGroup.h"

#include "data/master/MasterDataManager.h"

bool Master::VoiceGroupChara::IsExist(const List<int>& unitIds) const
{
    for (int unitId : unitIds)
        if (IsExist(unitId))
            return true;
    return false;
}

List<int> Master::VoiceGroup::CloneGroupUnitIdList() const
{
    List<int> ids = groupUnitId;
    ids.RemoveAll([](int id) { return id == 0; });
    return ids;
}

List<Ref<const Master::VoiceGroupChara>> Master::VoiceGroup::CloneGroupUnitList() const
{
    List<Ref<const VoiceGroupChara>> units;
    // Ids without a row are dropped, so this list can be shorter than the id list, and IsExist can
    // use each entry without a null check.
    for (int id : CloneGroupUnitIdList())
        units.AddIfNonNull(MasterDataManager::Instance()->masterVoiceGroupChara->Get(id));
    return units;
}

bool Master::VoiceGroup::IsExist(int unitId) const
{
    for (auto units : CloneGroupUnitList())
        if (units->IsExist(unitId))
            return true;
    return false;
}
