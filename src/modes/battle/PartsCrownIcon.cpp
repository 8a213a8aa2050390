/*
 * Sets every flag anew from the results of the grand arena so far, whose count is also the index
 * of the next battle.
 */
#include "modes/battle/PartsCrownIcon.h"

#include "engine/ui/UISprite.h"
#include "player/TempData.h"

FIELDS(PartsCrownIcon, undicidedFlags, winLoseFlagSprites, arrows)

void PartsCrownIcon::UpdateStatus()
{
    constexpr Vector3 FUTURE_BATTLE_FLAG_POS{0, 16, 0};
    const List<eBattleResult>& results = TempData::Instance()->GrandArenaResult;
    int next = results.Count();
    // With one result and three flags, the first shows its outcome, the second stands at the
    // origin under the arrow, and the third sits 16 higher.
    for (int i = 0; i < undicidedFlags.Count(); i++) {
        bool isOver = i < next;
        arrows[i]->SetActive(i == next);
        undicidedFlags[i]->SetActive(!isOver);
        undicidedFlags[i]->SetLocalPosition(i == next ? Vector3{} : FUTURE_BATTLE_FLAG_POS);
        winLoseFlagSprites[i]->SetActive(isOver);
        if (isOver)
            winLoseFlagSprites[i]->SetSpriteName(results[i] == eBattleResult::WIN ? "battle_flag_win"
                                                                                  : "battle_flag_lose");
    }
}
