// What is celebrated and announced once the quest map is open.
#include "modes/quest/map/ViewQuestMap.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/TempData.h"
#include "ui/screen/BlockLayerManager.h"

void ViewQuestMap::checkAndStartContentRelease()
{
    TempData::Instance()->NewFirstClearQuestId = 0;
    blockLayerMgr->SetBlockContentRelease(false);
    tutorialMgr->SetTutorialBlockObject(false);
}

void ViewQuestMap::getTutorialUseButton() {}
void ViewQuestMap::worldMap2TutorialCallback(Action<> callback) { callback(); }
