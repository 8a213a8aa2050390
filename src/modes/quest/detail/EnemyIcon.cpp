/*
 * Fills an icon with an enemy from the master data and ties a tap and a long touch to what tells
 * more of it.
 */
#include "modes/quest/detail/EnemyIcon.h"

#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "modes/battle/PartsDialogMonsterDetail.h"
#include "outgame/popup/PopUpDialogs.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"

bool ShowEnemyIcon(UnitIcon& icon, int enemyId)
{
    // An id that isn't found hides the icon. One that is found shows it again, so the same icon
    // can be used for one quest after another.
    auto enemy = MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(enemyId);
    icon.SetActive(bool(enemy));
    if (!enemy)
        return false;
    icon.SetUnitIconFromEnemyParameter(enemy, true);
    // Keeps the id alone, and the details are looked up when the icon is tapped.
    icon.ButtonObject()->onClick = {Bind(&icon, [enemyId] { Dialogs::OpenMonsterDetail(enemyId); })};
    // The popup takes units, so the enemy is dressed up as one, without a skin or unique
    // equipment.
    auto view = MakeShared<UnitDataForView>(UnitDataForView{.Id = enemyId,
                                                            .UnitLevel = enemy->level,
                                                            .UnitRarity = enemy->rarity,
                                                            .PromotionLevel = enemy->promotion_level,
                                                            .SkinData = nullptr,
                                                            .UniqueEquipSlot = {}});
    Dialogs::TellWhenHeld(icon, view, true);
    return true;
}
