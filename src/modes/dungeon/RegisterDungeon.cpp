#include "modes/dungeon/RegisterDungeon.h"

#include "engine/scene/Class.h"
#include "modes/dungeon/DungeonDialogs.h"
#include "modes/dungeon/DungeonScript.h"
#include "modes/dungeon/PartsDungeonDetail.h"
#include "modes/dungeon/battle/PartsDungeonWin.h"
#include "modes/dungeon/course/DungeonCourse.h"
#include "modes/dungeon/course/DungeonCourseController.h"
#include "modes/dungeon/course/DungeonSilhouette.h"
#include "modes/dungeon/course/PartsDungeonItemIcon.h"
#include "modes/dungeon/map/PartsDungeonSkip.h"
#include "modes/dungeon/map/PartsDungeonUI.h"
#include "modes/dungeon/map/ViewDungeonMap.h"
#include "modes/dungeon/top/DungeonTopPanel.h"
#include "modes/dungeon/top/ViewDungeonTop.h"

void RegisterDungeon()
{
    REGISTER(DungeonCourse);
    REGISTER(DungeonCourseController);
    REGISTER(DungeonSilhouette);
    REGISTER(DungeonTopDifficulty);
    REGISTER(DungeonTopPanel);
    REGISTER(PartsDialogQuestGotoDungeonConfirm);
    REGISTER(PartsDungeonDetail);
    REGISTER(PartsDungeonItemIcon);
    REGISTER(PartsDungeonSkip);
    REGISTER(PartsDungeonSkipReward);
    REGISTER(PartsDungeonUI);
    REGISTER(PartsDungeonWin);
    REGISTER(PartsQuestDungeonUITitle);
    REGISTER(ViewDungeonMap);
    REGISTER(ViewDungeonTop);
    AddDungeonPrint();
}
