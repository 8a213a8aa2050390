// What the last skipped runs have brought, and the material that the player is after. The answer of the server fills it;
// the screens that show it, or open again afterwards, come and go.
#pragma once

#include "core/Singleton.h"
#include "data/QuestRecords.h"
#include "outgame/item/ItemIcon.h"

class SkipTicketTempData final : public Singleton<SkipTicketTempData> {
public:
    // An answer replaces the last one. Bosses also give something for each that was crushed.
    void ParseRandomSearchTask(const List<QuestResult>& questResultList, const List<InventoryInfo>& bonusRewardList,
                               int levelUpgrade, const List<QuestResult>& crushRewardList = {});
    void Clear() { *this = {}; }
    static void LookFor(int itemId, int necessary, ItemIcon::Type type);   // runs that are skipped next count it
    eInventoryType MaterialInventoryType() const
    {
        return MaterialItemType == ItemIcon::Type::EQUIPMENT ? eInventoryType::Equip : eInventoryType::Item;
    }

    List<QuestResult> QuestResultList;   // of each run
    List<InventoryInfo> BonusRewardList;
    List<QuestResult> CrushRewardList;
    int LevelUpgrade = 0;                // levels that the player has risen

    List<InventoryInfo> TotalRewardList;   // one entry for each good
    int TotalGold = 0, TotalTeamExp = 0;

    int BeforeLevel = 0;   // set before the request, as the next ones
    int TargetMaterial = 0;
    int MaterialNumPossession = 0, MaterialNumNecessary = 1;   // needing 0: he only wants to know how many come
    ItemIcon::Type MaterialItemType = ItemIcon::Type::NORMAL;
};
