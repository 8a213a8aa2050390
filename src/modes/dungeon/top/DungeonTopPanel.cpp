/*
 * Fills a door of the dungeon's first screen, either with an area or with nothing. ShowArea and
 * ShowNothing switch the same door and button in opposite ways, so each undoes the other and a
 * panel can change between them. The difficulty comes from the area's id and goes to
 * DungeonTopDifficulty twice, as a text and as the name of a sprite.
 */
#include "modes/dungeon/top/DungeonTopPanel.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "engine/base/Format.h"
#include "engine/ui/UISprite.h"
#include "modes/dungeon/DungeonUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(DungeonTopDifficulty, difficultyLabel, difficultySprite)
FIELDS(DungeonTopPanel, areaButton, keySprite, picture, completeSprite, areaName, areaDescription, dungeonDifficulty,
       closedDoor)

void DungeonTopDifficulty::SetDifficultyLabel(eTextId text) { difficultyLabel->SetText(text); }
void DungeonTopDifficulty::SetDifficultySprite(int difficulty)
{
    difficultySprite->SetSpriteName(getDifficultySpriteName(difficulty));
}

const char* DungeonTopDifficulty::getDifficultySpriteName(int difficulty)
{
    switch (difficulty) {
    case 1: return "common_texticon_difficulty_normal";
    case 2: return "common_texticon_difficulty_hard";
    case 3: return "common_texticon_difficulty_veryhard";
    // Besides 4 and above, 0 and negative numbers end here too.
    default: return "common_texticon_difficulty_extreme";
    }
}

void DungeonTopPanel::ShowArea(const Master::DungeonAreaData& area, bool isReleased, bool isCompleted)
{
    int difficulty = DungeonUtility::GetDungeonDifficulty(area.DungeonAreaId);
    closedDoor->SetActive(false);
    areaButton->SetActive(true);
    // A locked area stays visible with its key. ViewDungeonTop gives the disabled button its own
    // click, which tells what opens the area.
    areaButton->SetEnabled(isReleased);
    keySprite->SetActive(!isReleased);
    completeSprite->SetActive(isCompleted);
    picture->SetSpriteName(Format("area_{0}", area.DungeonAreaId));
    areaName->SetText(area.DungeonName);
    areaDescription->SetText(area.Description);
    dungeonDifficulty->SetDifficultyLabel(DungeonUtility::GetDungeonDifficultyTextId(difficulty));
    dungeonDifficulty->SetDifficultySprite(difficulty);
}

void DungeonTopPanel::ShowNothing()
{
    closedDoor->SetActive(true);
    areaButton->SetActive(false);
}
