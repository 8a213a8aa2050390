/*
 * Names the members of units and their parts that are passed on, and derives from a unit its total
 * status, a short form for display and a preview with other stars. The totals need UnitParam,
 * which has to be worked out first.
 */
#include "data/UnitData.h"

#include "data/UnitDataForView.h"
#include "data/UnitRequests.h"
#include "data/UnitStatus.h"

// UnitParam and a slot's Status are left out on purpose, since they are worked out on the device.
FIELDS(SkillLevelInfo, SkillId, SkillLevel, Optional(SlotNumber))
FIELDS(EquipSlot, Id, IsSlot, EnhancementLevel, EnhancementPt, Optional(Rank))
FIELDS(SkinData, Optional(IconSkinId), Optional(SdSkinId), Optional(StillSkinId), Optional(MotionId))
FIELDS(UnitData, Id, Optional(GetTime), Optional(StartRarety), UnitRarity, UnitLevel, Optional(UnitExp), PromotionLevel,
       UnionBurst, MainSkill, ExSkill, FreeSkill, EquipSlot, Optional(UniqueEquipSlot), Optional(BonusParam),
       Optional(ResistStatusId), Optional(Power), Optional(SkinData), Optional(IdentifyNum))
FIELDS(UnitDataForView, Id, Optional(UnitLevel), Optional(UnitRarity), Optional(PromotionLevel), Optional(Power),
       Optional(SkinData), Optional(UniqueEquipSlot))

FIELDS(SkinDataForRequest, unitId, iconSkinId, sdSkinId, stillSkinId, motionId)
FIELDS(SkillLevelUpDetail, location, step, currentLevel)

int64_t UnitData::GetTotalParam(eParamType type) const
{
    // Without UnitParam the answer is 0 even if there is a bonus from stories, so that nobody
    // takes the bonus alone for the status.
    if (!UnitParam)
        return 0;
    // With 100 from the level, 20 from equipment and 5 from stories this gives 125, or 120 without
    // a bonus.
    return UnitParam->BaseParam.GetParam(type) + UnitParam->EquipParam.GetParam(type) +
           (BonusParam ? BonusParam->GetParam(type) : 0);
}

Shared<UnitDataForView> UnitData::CreateUnitDataForView() const
{
    // The values are matched by position, so their order must follow the members of
    // UnitDataForView.
    return MakeShared<UnitDataForView>(
        UnitDataForView{Id, UnitLevel, UnitRarity, PromotionLevel, Power, SkinData, UniqueEquipSlot});
}

Shared<UnitData> UnitData::CreateRarityUpUnitDataForView(int nextRarity) const
{
    // The lists are copied, but what is Shared is still the same object as this unit's. Replace
    // such a part in the copy instead of writing into it, or this unit changes too.
    auto next = MakeShared<UnitData>(*this);
    next->UnitRarity = nextRarity;
    // Has to come after the new stars are set, because the copy still carries the status for the
    // old ones.
    UnitUtility::CalcParamAndSkill(*next, nullptr, true);
    return next;
}
