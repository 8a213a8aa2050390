/*
 * Draws one floor of the tower on a plate that can be used again for another floor. Setup records
 * the floor number by which the owner finds the plate, decides whether the extra view applies, and
 * leaves the wall, the number and the state icons to its helpers. Each part is switched explicitly
 * on or off, so nothing remains from the floor shown before. Off hides the plate and gives it
 * back.
 */
#include "modes/tower/top/PartsTowerFloorObject.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UISprite.h"
#include "player/UserData.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsTowerFloorObject, wall, additionalParts, bossFront, lockLayer, lockIcon, clearIcon, floorBackNormal,
       floorBackNow, floorBackExtra, floorNumLabel, floorTextLabel, extraLabel, playerIcon, reachedClanMemeberNumLabel,
       storyIcon, bossIcon, extraIcon, newFurnitureIcon, furnitureLvUpIcon, iconGrid, glitterEffectParent)

using eState = TowerFloorData::eState;

void PartsTowerFloorObject::Off()
{
    // PartsTowerObject looks for this number when it needs a free plate, so hiding alone would not
    // release it.
    linkFloorNum = INVAILD_LINK_FLOOR_NUM;
    SetActive(false);
}

void PartsTowerFloorObject::Setup(const TowerFloorData& floor, float rate, bool isExtraMode, bool isExtraCleared)
{
    SetActive(true);
    linkFloorNum = floor.FloorNum;
    sceneObject->SetLocalPosition(floor.Pos);
    // On the extra tab a floor still keeps its normal look if it has no extra quest or is not yet
    // cleared. With 20 floors cleared, floor 20 can change but floor 21 cannot.
    bool isExtraView =
        isExtraMode && floor.IsExistExtra && UserData::Instance()->ClearedTowerFloorNum >= floor.FloorNum;
    ShowStone(floor, rate);
    ShowNumber(floor);
    floorNumLabel->SetActive(!isExtraView);
    floorTextLabel->SetActive(!isExtraView);
    extraLabel->SetActive(isExtraView);
    int members = isExtraView ? floor.ReachedExClanMemeberNum : floor.ReachedClanMemeberNum;
    playerIcon->SetActive(members > 0);
    reachedClanMemeberNumLabel->SetText(eTextId::NUM, members);
    ShowState(floor, isExtraView, isExtraCleared);
}

// Fieldstone at the ground, then brick, and marble where the air is thin. Within each it grows lighter.
void PartsTowerFloorObject::ShowStone(const TowerFloorData& floor, float rate)
{
    constexpr const char* WALLS[] = {"wall_field", "wall_brick", "wall_marble"};
    constexpr Color LIGHTS[] = {{0.80f, 0.78f, 0.86f, 1}, {1, 0.97f, 0.92f, 1}, {0.97f, 0.98f, 1, 1},
                                {0.78f, 0.80f, 1, 1}};   // dawn, noon, thin air, stars
    constexpr int KINDS = std::size(WALLS);
    // The rate runs from 0 to 1. At 0.5 the product is 1.5, which gives brick, lit halfway between
    // the second and third light. At 1 the product is 3, so the kind is held at 2 and the blend
    // reaches the last light; hence one more light than walls.
    int kind = std::min(static_cast<int>(rate * KINDS), KINDS - 1);
    wall->SetSpriteName(WALLS[kind]);
    wall->SetColor(Lerp(LIGHTS[kind], LIGHTS[kind + 1], rate * KINDS - static_cast<float>(kind)));
    // An index of -1 matches no part and leaves the wall plain.
    for (int i = 0; i < additionalParts.Count(); i++)
        additionalParts[i]->SetActive(i == floor.AdditionalPartsIdx);
    bossFront->SetActive(floor.IsBossFloor);
}

void PartsTowerFloorObject::ShowNumber(const TowerFloorData& floor)
{
    bool isNext = floor.State == eState::Challenge;
    auto gradation = isNext ? eColorGradation::TowerChallaengeFloor : eColorGradation::TowerNotChallaengeFloor;
    Color outline = ColorUtil::Color(isNext ? eColor::OUTLINE_TOWER_CHALLAENGE_FLOOR
                                            : eColor::OUTLINE_TOWER_NOT_CHALLAENGE_FLOOR);
    floorNumLabel->SetText(ColorUtil::EnchantCode(gradation, floor.FloorNum));
    floorTextLabel->SetText(ColorUtil::EnchantCode(gradation, ConstText::Name(eTextId::FLOOR_TEXT)));
    floorNumLabel->SetEffectColor(outline);
    floorTextLabel->SetEffectColor(outline);
}

void PartsTowerFloorObject::ShowState(const TowerFloorData& floor, bool isExtraView, bool isExtraCleared)
{
    bool isCleared = floor.State == eState::Clear, isNext = floor.State == eState::Challenge;
    bool isLocked = floor.State == eState::Lock, isKnown = isLocked || isNext;
    bool isDone = isCleared && (!isExtraView || isExtraCleared);
    // Outside the extra view a cleared floor is always done. isExtraOpen therefore means that the
    // extra view is shown and its quest is not yet cleared.
    bool isExtraOpen = isCleared && !isDone;
    lockLayer->SetActive(!isCleared && !isNext);
    lockIcon->SetActive(isLocked);
    clearIcon->SetActive(isDone);
    storyIcon->SetActive(isKnown && floor.IsExistStory);
    bossIcon->SetActive(isKnown && floor.IsBossFloor);
    extraIcon->SetActive(isKnown && floor.IsExistExtra);
    // Each icon has two sources: the floor's own reward until it is cleared, then the extra
    // quest's reward while that is open.
    newFurnitureIcon->SetActive((isKnown && floor.IsExistNewFurniture) || (isExtraOpen && floor.IsExistExNewFurniture));
    furnitureLvUpIcon->SetActive((isKnown && floor.IsExistFurnitureLvUp) ||
                                 (isExtraOpen && floor.IsExistExFurnitureLvUp));
    // At most one of the three backs is on, and a locked floor has none.
    floorBackNormal->SetActive(isCleared && !isExtraView);
    floorBackNow->SetActive(isNext && !isExtraView);
    floorBackExtra->SetActive((isCleared || isNext) && isExtraView);
    glitterEffectParent->SetActive(isNext || isExtraOpen);
    // Runs last, so that the grid is laid out with the icons as they were just switched.
    iconGrid->Reposition();
}
