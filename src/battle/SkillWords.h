// Single words about what an action does, by the details of its row.
#pragma once

enum class eTextId : int;

namespace SkillUtility {

eTextId GetTargetBuffType(int type);      // whom it strengthens or weakens
eTextId GetTargetPassiveType(int type);   // the same for what always works
eTextId GetUpDownText(float change, bool isLevelUp);
eTextId GetBarrierTypeText(int barrier);
eTextId GetBarrierEffectText(int barrier, bool isLevelUp);
eTextId GetValueFormat(int valueType);
eTextId GetDamageAttributeText(int damageType);
eTextId GetDurationDodgeText(int kind);
eTextId GetStatusTypeBuff(int statusType);   // which value it changes

}
