/*
 * Fills two columns, the unit as it is and a preview built with one more star. The preview is unit
 * data made for viewing, so the owned unit is read and not changed. At the highest rarity the
 * second column and the arrows are hidden.
 */
#include "outgame/unit/detail/PartsUnitDetailStatusEvolution.h"

#include "data/UnitData.h"
#include "data/eParamType.h"
#include "engine/ui/UISprite.h"
#include "rules/OwnUnits.h"
#include "rules/UnitGrowth.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

FIELDS(PartsUnitDetailStatusEvolution, spritesRarityEvolution, spritesRarityEvolutionPlus, labelPowerEvolution,
       labelHpEvolution, labelPowerEvolutionPlus, labelHpEvolutionPlus, evolutionArrowObjects)

static void ShowStars(const List<Ref<UISprite>>& stars, int rarity, int maxRarity)
{
    // The maximum decides how many stars are visible, the rarity how many are lit: 3 of 5 shows
    // five stars with three lit.
    for (int i = 0; i < stars.Count(); i++) {
        stars[i]->SetActive(i < maxRarity);
        stars[i]->SetSpriteName(i < rarity ? PartsStarControl::SPRITE_COMMON_STAR_ON_NAME
                                           : PartsStarControl::SPRITE_COMMON_STAR_OFF_NAME);
    }
}

// With its last star there is nothing to compare with.
void PartsUnitDetailStatusEvolution::SetUnitEvolutionParameter(int unitId)
{
    const UnitData& now = UnitUtility::OwnUnit(unitId);
    // The cap keeps the preview within the unit's maximum: 3 of 5 previews 4, while 5 of 5 stays
    // at 5.
    int maxRarity = UnitUtility::GetUnitMaxRarity(unitId), nextRarity = std::min(now.UnitRarity + 1, maxRarity);
    Shared<UnitData> next = now.CreateRarityUpUnitDataForView(nextRarity);
    bool isMax = now.UnitRarity >= maxRarity;
    ShowStars(spritesRarityEvolution, now.UnitRarity, maxRarity);
    // A maximum of 0 hides the whole second row.
    ShowStars(spritesRarityEvolutionPlus, nextRarity, isMax ? 0 : maxRarity);
    labelPowerEvolution->SetTextCurrency(now.Power);
    labelHpEvolution->SetTextCurrency(now.GetTotalParam(eParamType::HP));
    labelPowerEvolutionPlus->SetTextCurrency(next->Power);
    labelHpEvolutionPlus->SetTextCurrency(next->GetTotalParam(eParamType::HP));
    for (const Ref<CustomUILabel>& label : {labelPowerEvolutionPlus, labelHpEvolutionPlus})
        label->SetActive(!isMax);
    for (const Ref<SceneObject>& arrow : evolutionArrowObjects)
        arrow->SetActive(!isMax);
}
