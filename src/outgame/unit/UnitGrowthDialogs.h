// Dialogs about what a unit can become.
#pragma once

#include "data/InventoryInfo.h"
#include "data/UnitData.h"
#include "engine/base/Callback.h"

namespace UnitUtility {
struct CraftPlan;
}

namespace Dialogs {

// These show what would be used up: to put on all that fits, to rise in rank with it, and to do all that helps.
void OpenBulkEquipment(int unitId, Action<> onOk);
void OpenBulkEquipPromotion(int unitId, Action<> onOk);
void OpenBulkCraftEquip(int unitId, int slot, Action<> onOk);   // one piece, made if need be
void OpenRecommendedEnhance(const UnitUtility::CraftPlan& needed, Action<> onOk);

// A unit has a new rank: how strong it was and is, and the skills that it has learnt.
void OpenDialogPromotionResult(const UnitData& before, const UnitData& after, Action<> onClose);

// Asks before it gets another star, or says what is missing for that.
void OpenRarityUpConfirm(int unitId, Action<> okCallback);
void OpenPromotionCompleteDialog(int unitId);   // once it has got it: how strong it is now

// The same in few words, for who works out the price himself
void OpenUnitRarityUpConfirm(int unitId, int currentPower, int plusPower, const List<InventoryInfo>& useItem, int useGold,
                             Action<> onOk);
void OpenUnitRarityUpComplete(int unitId, int power);

// The attack values are those of whoever uses it: the numbers follow from them.
void OpenSkillDetail(int skillId, int skillLevel, int atk, int magicAtk);

// The skills of its character's other forms, for one of its free places. The callback gets the unit, whose skill it is, and
// which of his; INVALID_VALUE: the place is to be empty.
void OpenFreeSkillSelect(int unitId, eSkillLocationCategory place,
                         Action<int, int, eSkillLocationCategory> onFreeSkillSelected);

}
