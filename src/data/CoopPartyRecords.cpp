/*
 * Lists the fields of the unit that a player is shown with, builds UserCoopUnitParam from either
 * of two sources, and decides which states count as online.
 */
#include "data/CoopPartyRecords.h"

#include "data/UnitParameter.h"

FIELDS(NodeSkinData, IconSkinId, SdSkinId, Optional(MotionId))
FIELDS(NodeFavoriteUnitInfo, UnitId, UnitRarity, PromotionLevel, Optional(SkinData))

UserCoopUnitParam::UserCoopUnitParam(const CoopEnemyUnitData& unit)
{
    UnitId = unit.UnitId;
    UnitPower = unit.UnitPower;
    UnitLevel = unit.UnitLevel;
    UnitRarity = unit.UnitRarity;
    PromotionLevel = unit.PromotionLevel;
}

UserCoopUnitParam::UserCoopUnitParam(const UnitParameter& unit)
{
    // UniqueData must be set, as it is read unchecked. Energy isn't copied and stays 0.
    const UnitData& own = *unit.UniqueData;
    UnitId = own.Id;
    CurrentHp = static_cast<int>(own.TotalHp());
    UnitPower = own.Power;
    UnitLevel = own.UnitLevel;
    UnitRarity = own.UnitRarity;
    PromotionLevel = own.PromotionLevel;
    // A unit without a skin keeps the default SkinData, since the target is a value and can't be
    // null.
    if (own.SkinData)
        SkinData = *own.SkinData;
}

bool PartyUserInfo::IsOnline() const
{
    // A new PartyUserInfo holds 0, which is SUBSTITUTED, and so counts as online. NONE, LEAVING,
    // KICKED and DISCONNECTED don't.
    switch (UserOnlineState) {
    case eCoopUserOnlineState::SUBSTITUTED:
    case eCoopUserOnlineState::ONLINE:
    case eCoopUserOnlineState::QUEST_SELECTED:
    case eCoopUserOnlineState::WAVE_READY:
    case eCoopUserOnlineState::RESUME:
        return true;
    default:
        return false;
    }
}
